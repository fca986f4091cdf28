// All skills: those of heroes, monsters and talismans, and the normal attacks. The descriptions that players read are
// written from the effects. After changing a skill, `npm run bench -- features/battle` tells whether fights stay
// balanced.
import { skillJumpType, startingType } from '../common/enums/battle.ts';
import { Aim, Camp, EffectType, type skillTable, Trigger } from '../common/tables/battle.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { buffWords } from './battle-buffs.ts';
import { Career, type CatName, cast } from './hero-cast.ts';
import { type MonsterName, monsters } from './monster-cast.ts';
import { type TalismanName, talismans } from './treasure-cast.ts';

type Skill = NonNullable<DraftOf<typeof skillTable>['skills']>[number];

/** Each style of fighting with the ids of its animations: that of the blow, and that on whoever is hit. */
const ATTACK_STYLES = {
  claw: [204001, 205001],
  fist: [204002, 205002],
  pan: [204003, 205002],
  water: [204004, 205003],
  arrow: [204005, 205001],
  spark: [204006, 205002],
  bubble: [204007, 205003],
  ice: [204008, 205004],
  fire: [204009, 205005],
  thunder: [204010, 205006],
  music: [204011, 205007],
  sweep: [204012, 205008],
  heart: [204013, 205011],
  yarn: [204014, 205012],
  page: [204015, 205008],
  steam: [204016, 205013],
} as const;
type AttackStyle = keyof typeof ATTACK_STYLES;

interface Effect {
  type: number;
  camp: number;
  aim: number;
  value: number;
  /** Percent. */
  chance: number;
  /** The number of targets, when they are picked at random. */
  count: number;
  /** The effect on a target, as players read it. */
  words(target: string): string;
}

const ENEMIES: Readonly<Record<number, string>> = {
  [Aim.Front]: '最前面的敌人',
  [Aim.FrontLine]: '敌方前排',
  [Aim.BackLine]: '敌方后排',
  [Aim.All]: '所有敌人',
  [Aim.Weakest]: '最虚弱的敌人',
};

const FRIENDS: Readonly<Record<number, string>> = {
  [Aim.FrontLine]: '我方前排',
  [Aim.BackLine]: '我方后排',
  [Aim.All]: '全队',
  [Aim.Weakest]: '最虚弱的队友',
  [Aim.Self]: '自己',
};

const targetWords = (camp: number, aim: number, count: number) =>
  aim === Aim.Random
    ? `随机${count}个${camp === Camp.Enemy ? '敌人' : '队友'}`
    : (camp === Camp.Enemy ? ENEMIES : FRIENDS)[aim]!;
const chanceWords = (chance: number) => (chance < 100 ? `有${chance}%几率` : '');

const damage = (aim: number, percent: number, count = 0): Effect => ({
  type: EffectType.Damage,
  camp: Camp.Enemy,
  aim,
  value: percent * 100,
  chance: 100,
  count,
  words: target => `对${target}造成攻击${percent}%的伤害`,
});

const heal = (aim: number, percent: number, count = 0): Effect => ({
  type: EffectType.Heal,
  camp: Camp.Own,
  aim,
  value: percent * 100,
  chance: 100,
  count,
  words: target => `为${target}恢复攻击${percent}%的生命`,
});

const giveBuff = (camp: number, id: number, aim: number, chance = 100, count = 0): Effect => ({
  type: EffectType.Buff,
  camp,
  aim,
  value: id,
  chance,
  count,
  words: target => `${chanceWords(chance)}让${target}${buffWords(id)}`,
});

const buff = (id: number, aim: number, chance?: number, count?: number) => giveBuff(Camp.Own, id, aim, chance, count);
const debuff = (id: number, aim: number, chance?: number, count?: number) =>
  giveBuff(Camp.Enemy, id, aim, chance, count);

const addAnger = (aim: number, points: number): Effect => ({
  type: EffectType.Anger,
  camp: Camp.Own,
  aim,
  value: points,
  chance: 100,
  count: 0,
  words: target => `给${target}加${points}点怒气`,
});

const reduceAnger = (aim: number, points: number): Effect => ({
  type: EffectType.Anger,
  camp: Camp.Enemy,
  aim,
  value: -points,
  chance: 100,
  count: 0,
  words: target => `让${target}少${points}点怒气`,
});

/** How long a missile flies. */
const FLIGHT_MS = 500;

const TRIGGERS: Readonly<Record<number, string>> = {
  [Trigger.FightStart]: '开战时，',
  [Trigger.Hurt]: '挨打后，',
  [Trigger.Kill]: '击倒敌人后，',
  [Trigger.Attack]: '每次出手后，',
};

/** Where a fighter goes for an effect. A melee fighter (`near`) walks up to its target, the others shoot. */
function movement(effect: Effect, near: boolean): { jump: number; starting: number; effect_delay: number } {
  const { side, middle, otherSide, row } = skillJumpType;
  if (effect.camp === Camp.Own) return { jump: side, starting: startingType.other, effect_delay: 0 };
  if (effect.aim === Aim.FrontLine || effect.aim === Aim.BackLine)
    return { jump: near ? row : side, starting: startingType.row, effect_delay: 0 };
  if (effect.aim === Aim.All || effect.aim === Aim.Random)
    return { jump: middle, starting: startingType.otherSide, effect_delay: 0 };
  return near
    ? { jump: otherSide, starting: startingType.other, effect_delay: 0 }
    : { jump: side, starting: startingType.self, effect_delay: FLIGHT_MS };
}

const effectRows = (effects: readonly Effect[], style: AttackStyle, near: boolean, trigger: number) =>
  effects.map((effect, index) => {
    const [blow, hit] = ATTACK_STYLES[style];
    const hurts = effect.type === EffectType.Damage;
    const heals = effect.type === EffectType.Heal;
    return {
      id: index + 1,
      effectid: hurts && trigger === Trigger.None ? blow : 0,
      hitid: hurts ? hit : heals ? 205009 : 0,
      ...(trigger === Trigger.None ? movement(effect, near) : {}),
      color: hurts ? 1 : heals ? 2 : 3,
      effect_type: effect.type,
      effect_value: effect.value,
      camp: effect.camp,
      aims: effect.aim,
      aims_extra: effect.count,
      success_rate: effect.chance * 100,
      passive_cond_type: trigger,
    };
  });

/** The sentence about the effects. An enemy who was named just before becomes a pronoun. */
function describe(effects: readonly Effect[]): string {
  let named = '';
  const parts = effects.map(effect => {
    const target = targetWords(effect.camp, effect.aim, effect.count);
    const words = effect.words(target === named && effect.camp === Camp.Enemy ? '其' : target);
    named = target;
    return words;
  });
  return `${parts.join('，')}。`;
}

/** A skill that a fighter casts when its anger is full. */
const active = (
  id: number,
  name: string,
  prepare: number,
  near: boolean,
  style: AttackStyle,
  effects: Effect[],
): Skill => ({
  id,
  name,
  type: 1,
  description: `主动技能\n${describe(effects)}`,
  icon: `${id}`,
  prepare_effect: prepare,
  effects: effectRows(effects, style, near, Trigger.None),
});

/** A skill that a trigger sets off. */
const passive = (
  id: number,
  name: string,
  prepare: number,
  trigger: number,
  style: AttackStyle,
  effects: Effect[],
): Skill => ({
  id,
  name,
  type: 2,
  description: `被动天赋\n${TRIGGERS[trigger]}${describe(effects)}`,
  icon: `${id}`,
  prepare_effect: prepare,
  effects: effectRows(effects, style, false, trigger),
});

const { Front, FrontLine, BackLine, All, Weakest, Self, Random } = Aim;
const { FightStart, Hurt, Kill, Attack } = Trigger;

type ActiveSkill = [name: string, style: AttackStyle, ...effects: Effect[]];
type PassiveSkill = [name: string, trigger: number, ...effects: Effect[]];

/** An active and a passive skill, a stronger active one, and a passive one for five stars. */
const heroSkills: Record<CatName, [ActiveSkill, PassiveSkill, ActiveSkill, PassiveSkill]> = {
  box: [
    ['鱼骨斩', 'claw', damage(Front, 180)],
    ['纸盾墙', FightStart, buff(1014, FrontLine)],
    ['群鱼舞', 'sweep', damage(FrontLine, 170), buff(1010, Self)],
    ['王者吼', FightStart, buff(1012, FrontLine)],
  ],
  fisher: [
    ['梦里甩竿', 'water', damage(Weakest, 190)],
    ['呼噜护体', Hurt, buff(1011, Self, 30)],
    ['整塘端走', 'sweep', damage(BackLine, 160), debuff(2008, BackLine, 30)],
    ['越睡越强', Attack, buff(1023, Self)],
  ],
  umbrella: [
    ['雨后晴天', 'spark', heal(All, 70)],
    ['撑好伞', FightStart, buff(1014, Weakest)],
    ['局部雷暴', 'thunder', damage(All, 110), debuff(2007, All, 20)],
    ['彩虹加油', Attack, heal(Weakest, 40)],
  ],
  boxer: [
    ['左勾爪', 'fist', damage(Front, 250)],
    ['越挫越勇', Hurt, buff(1001, Self, 50)],
    ['连环喵拳', 'fist', damage(Front, 360), debuff(2007, Front, 50)],
    ['冠军腰带', FightStart, buff(1012, Self), buff(1013, Self)],
  ],
  post: [
    ['纸飞机群', 'sweep', damage(FrontLine, 110)],
    ['顺风出发', FightStart, buff(1008, Self)],
    ['加急快件', 'sweep', damage(BackLine, 180), reduceAnger(BackLine, 10)],
    ['使命必达', Kill, addAnger(Self, 20)],
  ],
  librarian: [
    ['嘘', 'page', damage(Front, 160), debuff(2011, Front, 60)],
    ['逾期罚款', Attack, debuff(2001, Random, 40, 1)],
    ['闭馆铃声', 'music', damage(All, 100), debuff(2011, All, 35)],
    ['知识就是盾', FightStart, buff(1015, Self)],
  ],
  chef: [
    ['平底锅拍', 'pan', damage(Front, 180), debuff(2003, Front)],
    ['先尝一口', Hurt, heal(Self, 45)],
    ['满汉全席', 'pan', damage(FrontLine, 160), heal(All, 50)],
    ['围裙很厚', FightStart, buff(1013, FrontLine)],
  ],
  cowboy: [
    ['双枪滋水', 'water', damage(Random, 130, 2)],
    ['拔枪更快', FightStart, buff(1006, Self)],
    ['高压水柱', 'water', damage(BackLine, 180), debuff(2009, BackLine, 50)],
    ['正午决斗', Kill, buff(1002, Self)],
  ],
  icecream: [
    ['冰棍敲头', 'ice', damage(Front, 170), debuff(2007, Front, 25)],
    ['甜甜护罩', FightStart, buff(1014, BackLine)],
    ['圣代雪崩', 'ice', damage(All, 110), debuff(2002, All, 30)],
    ['再加一勺', Attack, heal(Weakest, 50)],
  ],
  pirate: [
    ['抛锚', 'fist', damage(Front, 190), debuff(2007, Front, 25)],
    ['海上老猫', FightStart, buff(1007, FrontLine)],
    ['全员开炮', 'fire', damage(FrontLine, 180), debuff(2005, FrontLine, 40)],
    ['宝藏分红', Kill, addAnger(All, 10)],
  ],
  diver: [
    ['泡泡弹', 'bubble', damage(Weakest, 170), debuff(2010, Weakest)],
    ['玻璃头盔', FightStart, buff(1010, Self)],
    ['深海漩涡', 'bubble', damage(All, 110), debuff(2004, All, 30)],
    ['憋气冠军', Hurt, buff(1021, Self, 10)],
  ],
  sage: [
    ['热茶泼洒', 'steam', damage(FrontLine, 90), debuff(2005, FrontLine, 30)],
    ['第一泡', FightStart, buff(1011, FrontLine)],
    ['云顶大红袍', 'steam', heal(All, 90), buff(1016, All)],
    ['慢慢来', Attack, addAnger(Weakest, 10)],
  ],
  lion: [
    ['采青', 'fist', damage(Front, 180), buff(1001, Self)],
    ['锣鼓开场', FightStart, addAnger(All, 10)],
    ['狮子滚绣球', 'fist', damage(All, 120), debuff(2001, All, 50)],
    ['狮王在此', FightStart, buff(1012, FrontLine), buff(1013, FrontLine)],
  ],
  cupid: [
    ['爱心一箭', 'heart', damage(Weakest, 190), debuff(2002, Weakest, 50)],
    ['小鹿乱撞', Attack, debuff(2009, Random, 30, 1)],
    ['万箭穿心', 'heart', damage(All, 120), heal(All, 50)],
    ['再爱一次', FightStart, buff(1022, Weakest)],
  ],
  disco: [
    ['彩虹球', 'music', damage(Random, 140, 2)],
    ['节奏带起来', FightStart, buff(1018, BackLine)],
    ['周六狂热夜', 'music', damage(All, 110), debuff(2007, All, 20)],
    ['全场最亮', Kill, buff(1002, All)],
  ],
  dumpling: [
    ['滚过去', 'fist', damage(FrontLine, 130)],
    ['皮薄馅大', FightStart, buff(1015, Self)],
    ['芝麻喷发', 'steam', damage(All, 130), debuff(2009, All, 30)],
    ['弹性十足', FightStart, buff(1017, Self), buff(1013, Self)],
  ],
  ninja: [
    ['鱼干飞镖', 'arrow', damage(BackLine, 110)],
    ['闭眼隐身', FightStart, buff(1019, Self)],
    ['臭袜封喉', 'yarn', damage(Weakest, 340), debuff(2006, Weakest)],
    ['另一只袜子', Kill, buff(1019, Self), buff(1002, Self)],
  ],
  monk: [
    ['扫堂腿', 'sweep', damage(FrontLine, 120)],
    ['清静自在', FightStart, buff(1016, Self), buff(1010, Self)],
    ['尘归尘', 'sweep', damage(All, 120), reduceAnger(All, 10)],
    ['深藏不露', FightStart, buff(1012, Self), buff(1006, Self)],
  ],
  courier: [
    ['筷子突刺', 'claw', damage(BackLine, 140)],
    ['准时送达', FightStart, addAnger(Self, 20), buff(1020, Self), buff(1002, Self)],
    ['撞箱冲锋', 'fist', damage(FrontLine, 170), heal(Weakest, 80)],
    ['好评如潮', Kill, buff(1001, All), addAnger(Self, 10)],
  ],
  reporter: [
    ['闪光灯', 'spark', damage(Front, 160), debuff(2009, Front)],
    ['躲进草丛', Hurt, buff(1019, Self, 25)],
    ['头条连拍', 'spark', damage(All, 110), debuff(2012, All, 50)],
    ['独家猛料', FightStart, debuff(2012, Random, 100, 2)],
  ],
  seer: [
    ['金鱼眼神', 'bubble', damage(Weakest, 170), debuff(2012, Weakest)],
    ['早就算到', FightStart, buff(1008, BackLine)],
    ['命里缺鱼', 'spark', damage(BackLine, 180), debuff(2008, BackLine, 30)],
    ['锦鲤附体', FightStart, buff(1022, Self), buff(1006, All)],
  ],
  panda: [
    ['竹棍敲敲', 'fist', damage(Front, 230)],
    ['国宝待遇', FightStart, buff(1010, Self)],
    ['拍照收费', 'spark', damage(FrontLine, 150), debuff(2002, FrontLine)],
    ['谁敢打国宝', FightStart, buff(1013, All)],
  ],
  knitter: [
    ['毛线球弩', 'yarn', damage(Front, 170), debuff(2007, Front, 30)],
    ['围巾三圈', FightStart, buff(1003, Self), buff(1014, Self)],
    ['天罗地网', 'yarn', damage(All, 110), debuff(2004, All, 40)],
    ['越缠越紧', Attack, debuff(2003, Random, 60, 1)],
  ],
  sparky: [
    ['握个手吧', 'thunder', damage(Front, 180), debuff(2007, Front, 25)],
    ['别摸我', FightStart, buff(1017, Self)],
    ['满屋噼啪', 'thunder', damage(All, 130)],
    ['炸毛', Hurt, buff(1023, Self)],
  ],
  dinosaur: [
    ['尾巴横扫', 'fist', damage(FrontLine, 110)],
    ['充满气', FightStart, buff(1015, Self)],
    ['史前咆哮', 'music', damage(All, 110), debuff(2002, All, 40)],
    ['不倒恐龙', FightStart, buff(1022, Self)],
  ],
  badminton: [
    ['后场扣杀', 'arrow', damage(BackLine, 110)],
    ['手腕灵活', FightStart, buff(1005, Self), buff(1007, Self)],
    ['叼走比赛球', 'arrow', damage(Weakest, 320)],
    ['赛点心态', Kill, buff(1006, Self), addAnger(Self, 20)],
  ],
  conductor: [
    ['三点起床号', 'music', damage(FrontLine, 100), debuff(2001, FrontLine)],
    ['全体注意', FightStart, buff(1005, All)],
    ['午夜交响曲', 'music', damage(All, 120), buff(1002, All)],
    ['安可', Kill, addAnger(All, 15)],
  ],
  mop: [
    ['拖把横扫', 'water', damage(FrontLine, 140)],
    ['一尘不染', FightStart, buff(1016, FrontLine), buff(1004, FrontLine)],
    ['小心地滑', 'water', damage(All, 110), debuff(2007, All, 20)],
    ['洁癖发作', Hurt, buff(1001, Self), buff(1003, Self)],
  ],
  firework: [
    ['窜天猴', 'fire', damage(Random, 140, 2)],
    ['先捂耳朵', FightStart, buff(1009, BackLine)],
    ['除夕全放', 'fire', damage(All, 130), debuff(2005, All, 35)],
    ['还有一箱', Kill, buff(1023, Self), addAnger(Self, 20)],
  ],
  herbalist: [
    ['薄荷一吸', 'steam', heal(Random, 110, 2)],
    ['以身试药', FightStart, buff(1011, Self), buff(1016, Self)],
    ['忘忧大雾', 'steam', debuff(2008, All, 35), heal(All, 100)],
    ['嘿嘿嘿', Attack, debuff(2006, Random, 50, 1)],
  ],
};

const SKILL_WINDUP = { [Career.Warrior]: 202001, [Career.Archer]: 202002, [Career.Mage]: 202003 };

const heroes: Skill[] = cast.flatMap(({ cat, career }, n) => {
  const [first, second, third, fourth] = heroSkills[cat];
  const id = 801001 + n * 4;
  const windup = SKILL_WINDUP[career];
  // The postman is an archer, but runs after his letters.
  const near = career === Career.Warrior || cat === 'post';
  const toActive = (skillID: number, [name, style, ...effects]: ActiveSkill) =>
    active(skillID, name, windup, near, style, effects);
  const toPassive = (skillID: number, [name, trigger, ...effects]: PassiveSkill) =>
    passive(skillID, name, windup, trigger, first[1], effects);
  return [toActive(id, first), toPassive(id + 1, second), toActive(id + 2, third), toPassive(id + 3, fourth)];
});

/** The normal attacks, which need no anger: three for the heroes' careers, and five for monsters. */
const normalAttackRows = {
  scratch: ['抓一下', '上去就是一爪子。', 'claw', skillJumpType.middle],
  throw: ['丢一下', '有什么丢什么。', 'arrow', skillJumpType.side],
  magic: ['变一下', '胡子一抖，火花就来。', 'spark', skillJumpType.side],
  ram: ['撞一下', '闭着眼睛往前冲。', 'fist', skillJumpType.middle],
  vacuum: ['吸一下', '把猫毛都吸走了。', 'sweep', skillJumpType.middle],
  spray: ['喷一下', '专挑没擦干的地方喷。', 'water', skillJumpType.side],
  noise: ['吵一下', '在耳朵边上响个不停。', 'music', skillJumpType.side],
  squash: ['压一下', '整个坐上来。', 'fist', skillJumpType.middle],
} satisfies Record<string, [name: string, description: string, style: AttackStyle, jump: number]>;
export type NormalAttack = keyof typeof normalAttackRows;
export const normalAttackID = (name: NormalAttack) => 800001 + Object.keys(normalAttackRows).indexOf(name);

const normalAttacks = Object.values(normalAttackRows).map(([name, description, style, jump], index): Skill => {
  const [blow] = effectRows([damage(Front, 100)], style, false, Trigger.None);
  return {
    id: 800001 + index,
    name,
    is_normalattack: 1,
    type: 1,
    description,
    icon: '',
    prepare_effect: 203001 + index,
    effects: [{ ...blow!, jump, starting: startingType.self, effect_delay: FLIGHT_MS }],
  };
});

const monsterActives: Record<MonsterName, ActiveSkill> = {
  cucumber: ['背后出现', 'fist', damage(Front, 190), debuff(2007, Front, 30)],
  sprayBottle: ['说了不许上桌', 'water', damage(FrontLine, 110), debuff(2001, FrontLine, 40)],
  alarmClock: ['该起床了', 'music', damage(All, 80), debuff(2007, All, 15)],
  vacuumCleaner: ['一键吸毛', 'sweep', damage(FrontLine, 130), debuff(2003, FrontLine)],
  rubberDuck: ['捏一下叫三声', 'music', damage(BackLine, 120)],
  bathtub: ['全身打泡沫', 'bubble', damage(All, 110), debuff(2009, All, 30)],
  hairDryer: ['最大风力', 'fire', damage(BackLine, 120), debuff(2005, BackLine, 30)],
  washingMachine: ['深层脱水', 'water', damage(All, 100), debuff(2004, All, 30)],
  pill: ['拌在饭里', 'steam', damage(Weakest, 170), debuff(2006, Weakest)],
  clipperCrab: ['剪到肉了', 'claw', damage(Front, 220)],
  balloon: ['砰', 'fire', damage(Random, 150, 2)],
  orangePeel: ['酸味弥漫', 'steam', damage(FrontLine, 110), debuff(2009, FrontLine, 40)],
  petCarrier: ['进来吧你', 'fist', damage(Front, 180), debuff(2011, Front)],
  scales: ['又胖了', 'thunder', damage(Weakest, 190), debuff(2002, Weakest)],
  thundercloud: ['轰隆隆', 'thunder', damage(All, 100), debuff(2007, All, 15)],
  stickyTape: ['粘住尾巴', 'yarn', damage(BackLine, 110), debuff(2007, BackLine, 25)],
  vetCollar: ['戴着别动', 'page', damage(FrontLine, 120), debuff(2011, FrontLine, 50)],
  emptyBowl: ['饭呢', 'spark', damage(All, 120), reduceAnger(All, 10)],
};

export const BOSS_PASSIVES = [802101, 802102];
const monsterSkills: Skill[] = [
  ...monsters.map(({ key, skillID }) => {
    const [name, style, ...effects] = monsterActives[key];
    return active(skillID, name, 202005, false, style, effects);
  }),
  passive(BOSS_PASSIVES[0]!, '皮糙肉厚', 202005, FightStart, 'fist', [buff(3001, Self)]),
  passive(BOSS_PASSIVES[1]!, '气急败坏', 202005, Kill, 'fist', [buff(3002, Self)]),
];

/** `chance` and `more` grow at steps 5 and 10. */
type TalismanPassive = [
  name: string,
  trigger: number,
  style: AttackStyle,
  effect: (chance: number, more: number) => Effect,
];

const talismanPassives: Record<TalismanName, TalismanPassive> = {
  sunBow: ['追日一箭', Attack, 'arrow', (chance, more) => withChance(damage(Weakest, 50 + more), chance)],
  dagger: ['暗处一刀', Kill, 'claw', (chance, more) => withChance(damage(Front, 80 + more), chance)],
  crossbow: ['十连发', Attack, 'arrow', (chance, more) => withChance(damage(Random, 30 + more, 3), chance)],
  heartPearl: ['心跳呼噜', Hurt, 'heart', (chance, more) => withChance(heal(Self, 40 + more), chance)],
  umbrella: ['撑伞', Hurt, 'water', chance => buff(1014, Self, chance)],
  featherFan: ['扇风点火', Attack, 'fire', chance => debuff(2005, Random, chance, 1)],
  robe: ['喵神保佑', Hurt, 'spark', chance => buff(1016, Self, chance)],
  cloudWand: ['搅搅云', Attack, 'steam', chance => debuff(2009, Random, chance, 1)],
  flute: ['催眠小调', Attack, 'music', chance => debuff(2008, Random, chance, 1)],
  fireBook: ['烧掉一页', Attack, 'fire', (chance, more) => withChance(damage(BackLine, 30 + more), chance)],
  shield: ['以火还火', Hurt, 'fire', (chance, more) => withChance(damage(Front, 60 + more), chance)],
  axe: ['再来一斧', Attack, 'claw', (chance, more) => withChance(damage(Front, 80 + more), chance)],
  lute: ['烧弦', Attack, 'music', (chance, more) => withChance(damage(All, 20 + more), chance)],
  jadePendant: ['玉暖', Attack, 'heart', (chance, more) => withChance(heal(Weakest, 50 + more), chance)],
  scroll: ['贴你脑门', Attack, 'page', chance => debuff(2011, Random, chance, 1)],
};
function withChance(effect: Effect, chance: number): Effect {
  return { ...effect, chance, words: target => `${chanceWords(chance)}${effect.words(target)}` };
}

const STAGES = [
  { suffix: '', chance: 15, more: 0 },
  { suffix: '·改', chance: 25, more: 20 },
  { suffix: '·极', chance: 40, more: 40 },
];

/** The ids of a talisman's skill at steps 0, 5 and 10. */
export const talismanSkillIDs = (name: TalismanName) => {
  const place = talismans.findIndex(({ key }) => key === name);
  return STAGES.map((_, stage) => 803001 + place * STAGES.length + stage);
};
const talismanSkills: Skill[] = talismans.flatMap(({ key }) => {
  const [name, trigger, style, effect] = talismanPassives[key];
  return STAGES.map(({ suffix, chance, more }, stage) =>
    passive(talismanSkillIDs(key)[stage]!, `${name}${suffix}`, 202004, trigger, style, [effect(chance, more)]),
  );
});

export const skill: DraftOf<typeof skillTable> = {
  angerDic: [20, 20, 20, 0, 0, 0].map((anger, index) => [index + 1, anger]),
  skills: [...normalAttacks, ...heroes, ...monsterSkills, ...talismanSkills],
};

/** The description of a skill without its first line, which names the kind of skill. */
export function skillWords(id: number): string {
  const found = skill.skills?.find(one => one.id === id);
  return found?.description?.split('\n')[1] ?? '';
}
