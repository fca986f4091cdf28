// Every skill by name, look and effect; the line that tells what it does is written from the effects themselves.
import { skillJumpType, startingType } from '../common/enums/battle.ts';
import { Aim, Camp, EffectType, type skillTable, Trigger } from '../common/tables/battle.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { buffWords } from './battle-buffs.ts';
import { Career, cast } from './hero-cast.ts';
import { talismans } from './treasure-cast.ts';

type Skill = NonNullable<DraftOf<typeof skillTable>['skills']>[number];

/** The blow and the hit of each manner of fighting. */
const MANNERS = {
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
type Manner = keyof typeof MANNERS;

interface Deed {
  type: number;
  camp: number;
  aim: number;
  value: number;
  /** Of a hundred. */
  chance: number;
  /** How many, when they are picked at random. */
  count: number;
  /** What is done to whom. */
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

const whom = (camp: number, aim: number, count: number) =>
  aim === Aim.Random
    ? `随机${count}个${camp === Camp.Enemy ? '敌人' : '队友'}`
    : (camp === Camp.Enemy ? ENEMIES : FRIENDS)[aim]!;
const chanceWords = (chance: number) => (chance < 100 ? `有${chance}%几率` : '');

const hurt = (aim: number, percent: number, count = 0): Deed => ({
  type: EffectType.Damage,
  camp: Camp.Enemy,
  aim,
  value: percent * 100,
  chance: 100,
  count,
  words: target => `对${target}造成攻击${percent}%的伤害`,
});

const heal = (aim: number, percent: number, count = 0): Deed => ({
  type: EffectType.Heal,
  camp: Camp.Own,
  aim,
  value: percent * 100,
  chance: 100,
  count,
  words: target => `为${target}恢复攻击${percent}%的生命`,
});

const lay = (camp: number, buff: number, aim: number, chance = 100, count = 0): Deed => ({
  type: EffectType.Buff,
  camp,
  aim,
  value: buff,
  chance,
  count,
  words: target => `${chanceWords(chance)}让${target}${buffWords(buff)}`,
});

const help = (buff: number, aim: number, chance?: number, count?: number) => lay(Camp.Own, buff, aim, chance, count);
const harm = (buff: number, aim: number, chance?: number, count?: number) => lay(Camp.Enemy, buff, aim, chance, count);

const cheer = (aim: number, points: number): Deed => ({
  type: EffectType.Anger,
  camp: Camp.Own,
  aim,
  value: points,
  chance: 100,
  count: 0,
  words: target => `给${target}加${points}点怒气`,
});

const calm = (aim: number, points: number): Deed => ({
  type: EffectType.Anger,
  camp: Camp.Enemy,
  aim,
  value: -points,
  chance: 100,
  count: 0,
  words: target => `让${target}少${points}点怒气`,
});

/** Milliseconds that a missile is under way. */
const FLIGHT = 500;

const TRIGGERS: Readonly<Record<number, string>> = {
  [Trigger.FightStart]: '开战时，',
  [Trigger.Hurt]: '挨打后，',
  [Trigger.Kill]: '击倒敌人后，',
  [Trigger.Attack]: '每次出手后，',
};

/** A fighter near its target goes there; the others throw. */
function movement(deed: Deed, near: boolean): { jump: number; starting: number; effect_delay: number } {
  const { side, middle, otherSide, row } = skillJumpType;
  if (deed.camp === Camp.Own) return { jump: side, starting: startingType.other, effect_delay: 0 };
  if (deed.aim === Aim.FrontLine || deed.aim === Aim.BackLine)
    return { jump: near ? row : side, starting: startingType.row, effect_delay: 0 };
  if (deed.aim === Aim.All || deed.aim === Aim.Random)
    return { jump: middle, starting: startingType.otherSide, effect_delay: 0 };
  return near
    ? { jump: otherSide, starting: startingType.other, effect_delay: 0 }
    : { jump: side, starting: startingType.self, effect_delay: FLIGHT };
}

const effects = (deeds: readonly Deed[], manner: Manner, near: boolean, trigger: number) =>
  deeds.map((deed, index) => {
    const [blow, hit] = MANNERS[manner];
    const hurts = deed.type === EffectType.Damage;
    const heals = deed.type === EffectType.Heal;
    return {
      id: index + 1,
      effectid: hurts && trigger === Trigger.None ? blow : 0,
      hitid: hurts ? hit : heals ? 205009 : 0,
      ...(trigger === Trigger.None ? movement(deed, near) : {}),
      color: hurts ? 1 : heals ? 2 : 3,
      effect_type: deed.type,
      effect_value: deed.value,
      camp: deed.camp,
      aims: deed.aim,
      aims_extra: deed.count,
      success_rate: deed.chance * 100,
      passive_cond_type: trigger,
    };
  });

/** An enemy who was named just before is not named again. */
function tell(deeds: readonly Deed[]): string {
  let named = '';
  const parts = deeds.map(deed => {
    const target = whom(deed.camp, deed.aim, deed.count);
    const words = deed.words(target === named && deed.camp === Camp.Enemy ? '其' : target);
    named = target;
    return words;
  });
  return `${parts.join('，')}。`;
}

/** An active skill waits for full anger. */
const active = (id: number, name: string, prepare: number, near: boolean, manner: Manner, deeds: Deed[]): Skill => ({
  id,
  name,
  type: 1,
  description: `主动技能\n${tell(deeds)}`,
  icon: `${id}`,
  prepare_effect: prepare,
  effects: effects(deeds, manner, near, Trigger.None),
});

const passive = (id: number, name: string, prepare: number, trigger: number, manner: Manner, deeds: Deed[]): Skill => ({
  id,
  name,
  type: 2,
  description: `被动天赋\n${TRIGGERS[trigger]}${tell(deeds)}`,
  icon: `${id}`,
  prepare_effect: prepare,
  effects: effects(deeds, manner, false, trigger),
});

const { Front, FrontLine, BackLine, All, Weakest, Self, Random } = Aim;
const { FightStart, Hurt, Kill, Attack } = Trigger;

type Act = [name: string, manner: Manner, ...deeds: Deed[]];
type Habit = [name: string, trigger: number, ...deeds: Deed[]];

/** In the order of the cast: a first skill, a habit, a great skill, and the habit of a five-star cat. */
const heroSkills: [Act, Habit, Act, Habit][] = [
  [
    ['鱼骨斩', 'claw', hurt(Front, 180)],
    ['纸盾墙', FightStart, help(1014, FrontLine)],
    ['群鱼舞', 'sweep', hurt(FrontLine, 170), help(1010, Self)],
    ['王者吼', FightStart, help(1012, FrontLine)],
  ],
  [
    ['梦里甩竿', 'water', hurt(Weakest, 190)],
    ['呼噜护体', Hurt, help(1011, Self, 30)],
    ['整塘端走', 'sweep', hurt(BackLine, 160), harm(2008, BackLine, 30)],
    ['越睡越强', Attack, help(1023, Self)],
  ],
  [
    ['雨后晴天', 'spark', heal(All, 70)],
    ['撑好伞', FightStart, help(1014, Weakest)],
    ['局部雷暴', 'thunder', hurt(All, 110), harm(2007, All, 20)],
    ['彩虹加油', Attack, heal(Weakest, 40)],
  ],
  [
    ['左勾爪', 'fist', hurt(Front, 250)],
    ['越挫越勇', Hurt, help(1001, Self, 50)],
    ['连环喵拳', 'fist', hurt(Front, 360), harm(2007, Front, 50)],
    ['冠军腰带', FightStart, help(1012, Self), help(1013, Self)],
  ],
  [
    ['纸飞机群', 'sweep', hurt(FrontLine, 110)],
    ['顺风出发', FightStart, help(1008, Self)],
    ['加急快件', 'sweep', hurt(BackLine, 180), calm(BackLine, 10)],
    ['使命必达', Kill, cheer(Self, 20)],
  ],
  [
    ['嘘', 'page', hurt(Front, 160), harm(2011, Front, 60)],
    ['逾期罚款', Attack, harm(2001, Random, 40, 1)],
    ['闭馆铃声', 'music', hurt(All, 100), harm(2011, All, 35)],
    ['知识就是盾', FightStart, help(1015, Self)],
  ],
  [
    ['平底锅拍', 'pan', hurt(Front, 180), harm(2003, Front)],
    ['先尝一口', Hurt, heal(Self, 45)],
    ['满汉全席', 'pan', hurt(FrontLine, 160), heal(All, 50)],
    ['围裙很厚', FightStart, help(1013, FrontLine)],
  ],
  [
    ['双枪滋水', 'water', hurt(Random, 130, 2)],
    ['拔枪更快', FightStart, help(1006, Self)],
    ['高压水柱', 'water', hurt(BackLine, 180), harm(2009, BackLine, 50)],
    ['正午决斗', Kill, help(1002, Self)],
  ],
  [
    ['冰棍敲头', 'ice', hurt(Front, 170), harm(2007, Front, 25)],
    ['甜甜护罩', FightStart, help(1014, BackLine)],
    ['圣代雪崩', 'ice', hurt(All, 110), harm(2002, All, 30)],
    ['再加一勺', Attack, heal(Weakest, 50)],
  ],
  [
    ['抛锚', 'fist', hurt(Front, 190), harm(2007, Front, 25)],
    ['海上老猫', FightStart, help(1007, FrontLine)],
    ['全员开炮', 'fire', hurt(FrontLine, 180), harm(2005, FrontLine, 40)],
    ['宝藏分红', Kill, cheer(All, 10)],
  ],
  [
    ['泡泡弹', 'bubble', hurt(Weakest, 170), harm(2010, Weakest)],
    ['玻璃头盔', FightStart, help(1010, Self)],
    ['深海漩涡', 'bubble', hurt(All, 110), harm(2004, All, 30)],
    ['憋气冠军', Hurt, help(1021, Self, 10)],
  ],
  [
    ['热茶泼洒', 'steam', hurt(FrontLine, 90), harm(2005, FrontLine, 30)],
    ['第一泡', FightStart, help(1011, FrontLine)],
    ['云顶大红袍', 'steam', heal(All, 90), help(1016, All)],
    ['慢慢来', Attack, cheer(Weakest, 10)],
  ],
  [
    ['采青', 'fist', hurt(Front, 180), help(1001, Self)],
    ['锣鼓开场', FightStart, cheer(All, 10)],
    ['狮子滚绣球', 'fist', hurt(All, 120), harm(2001, All, 50)],
    ['狮王在此', FightStart, help(1012, FrontLine), help(1013, FrontLine)],
  ],
  [
    ['爱心一箭', 'heart', hurt(Weakest, 190), harm(2002, Weakest, 50)],
    ['小鹿乱撞', Attack, harm(2009, Random, 30, 1)],
    ['万箭穿心', 'heart', hurt(All, 120), heal(All, 50)],
    ['再爱一次', FightStart, help(1022, Weakest)],
  ],
  [
    ['彩虹球', 'music', hurt(Random, 140, 2)],
    ['节奏带起来', FightStart, help(1018, BackLine)],
    ['周六狂热夜', 'music', hurt(All, 110), harm(2007, All, 20)],
    ['全场最亮', Kill, help(1002, All)],
  ],
  [
    ['滚过去', 'fist', hurt(FrontLine, 130)],
    ['皮薄馅大', FightStart, help(1015, Self)],
    ['芝麻喷发', 'steam', hurt(All, 130), harm(2009, All, 30)],
    ['弹性十足', FightStart, help(1017, Self), help(1013, Self)],
  ],
  [
    ['鱼干飞镖', 'arrow', hurt(BackLine, 110)],
    ['闭眼隐身', FightStart, help(1019, Self)],
    ['臭袜封喉', 'yarn', hurt(Weakest, 340), harm(2006, Weakest)],
    ['另一只袜子', Kill, help(1019, Self), help(1002, Self)],
  ],
  [
    ['扫堂腿', 'sweep', hurt(FrontLine, 120)],
    ['清静自在', FightStart, help(1016, Self), help(1010, Self)],
    ['尘归尘', 'sweep', hurt(All, 120), calm(All, 10)],
    ['深藏不露', FightStart, help(1012, Self), help(1006, Self)],
  ],
  [
    ['筷子突刺', 'claw', hurt(BackLine, 140)],
    ['准时送达', FightStart, cheer(Self, 20), help(1020, Self), help(1002, Self)],
    ['撞箱冲锋', 'fist', hurt(FrontLine, 170), heal(Weakest, 80)],
    ['好评如潮', Kill, help(1001, All), cheer(Self, 10)],
  ],
  [
    ['闪光灯', 'spark', hurt(Front, 160), harm(2009, Front)],
    ['躲进草丛', Hurt, help(1019, Self, 25)],
    ['头条连拍', 'spark', hurt(All, 110), harm(2012, All, 50)],
    ['独家猛料', FightStart, harm(2012, Random, 100, 2)],
  ],
  [
    ['金鱼眼神', 'bubble', hurt(Weakest, 170), harm(2012, Weakest)],
    ['早就算到', FightStart, help(1008, BackLine)],
    ['命里缺鱼', 'spark', hurt(BackLine, 180), harm(2008, BackLine, 30)],
    ['锦鲤附体', FightStart, help(1022, Self), help(1006, All)],
  ],
  [
    ['竹棍敲敲', 'fist', hurt(Front, 230)],
    ['国宝待遇', FightStart, help(1010, Self)],
    ['拍照收费', 'spark', hurt(FrontLine, 150), harm(2002, FrontLine)],
    ['谁敢打国宝', FightStart, help(1013, All)],
  ],
  [
    ['毛线球弩', 'yarn', hurt(Front, 170), harm(2007, Front, 30)],
    ['围巾三圈', FightStart, help(1003, Self), help(1014, Self)],
    ['天罗地网', 'yarn', hurt(All, 110), harm(2004, All, 40)],
    ['越缠越紧', Attack, harm(2003, Random, 60, 1)],
  ],
  [
    ['握个手吧', 'thunder', hurt(Front, 180), harm(2007, Front, 25)],
    ['别摸我', FightStart, help(1017, Self)],
    ['满屋噼啪', 'thunder', hurt(All, 130)],
    ['炸毛', Hurt, help(1023, Self)],
  ],
  [
    ['尾巴横扫', 'fist', hurt(FrontLine, 110)],
    ['充满气', FightStart, help(1015, Self)],
    ['史前咆哮', 'music', hurt(All, 110), harm(2002, All, 40)],
    ['不倒恐龙', FightStart, help(1022, Self)],
  ],
  [
    ['后场扣杀', 'arrow', hurt(BackLine, 110)],
    ['手腕灵活', FightStart, help(1005, Self), help(1007, Self)],
    ['叼走比赛球', 'arrow', hurt(Weakest, 320)],
    ['赛点心态', Kill, help(1006, Self), cheer(Self, 20)],
  ],
  [
    ['三点起床号', 'music', hurt(FrontLine, 100), harm(2001, FrontLine)],
    ['全体注意', FightStart, help(1005, All)],
    ['午夜交响曲', 'music', hurt(All, 120), help(1002, All)],
    ['安可', Kill, cheer(All, 15)],
  ],
  [
    ['拖把横扫', 'water', hurt(FrontLine, 140)],
    ['一尘不染', FightStart, help(1016, FrontLine), help(1004, FrontLine)],
    ['小心地滑', 'water', hurt(All, 110), harm(2007, All, 20)],
    ['洁癖发作', Hurt, help(1001, Self), help(1003, Self)],
  ],
  [
    ['窜天猴', 'fire', hurt(Random, 140, 2)],
    ['先捂耳朵', FightStart, help(1009, BackLine)],
    ['除夕全放', 'fire', hurt(All, 130), harm(2005, All, 35)],
    ['还有一箱', Kill, help(1023, Self), cheer(Self, 20)],
  ],
  [
    ['薄荷一吸', 'steam', heal(Random, 110, 2)],
    ['以身试药', FightStart, help(1011, Self), help(1016, Self)],
    ['忘忧大雾', 'steam', harm(2008, All, 35), heal(All, 100)],
    ['嘿嘿嘿', Attack, harm(2006, Random, 50, 1)],
  ],
];

const SKILL_WINDUP = { [Career.Warrior]: 202001, [Career.Archer]: 202002, [Career.Mage]: 202003 };

const heroes: Skill[] = heroSkills.flatMap(([first, habit, great, last], n) => {
  const id = 801001 + n * 4;
  const { career } = cast[n]!;
  const windup = SKILL_WINDUP[career];
  // The postman runs after his letters.
  const near = career === Career.Warrior || cast[n]!.names[0] === '飞机邮差';
  const act = (at: number, [name, manner, ...deeds]: Act) => active(at, name, windup, near, manner, deeds);
  const keep = (at: number, [name, trigger, ...deeds]: Habit) => passive(at, name, windup, trigger, first[1], deeds);
  return [act(id, first), keep(id + 1, habit), act(id + 2, great), keep(id + 3, last)];
});

/** The blow that needs no anger: three for cats, five for what cats are afraid of. */
const strikes: Skill[] = (
  [
    ['抓一下', '上去就是一爪子。', 'claw', skillJumpType.middle],
    ['丢一下', '有什么丢什么。', 'arrow', skillJumpType.side],
    ['变一下', '胡子一抖，火花就来。', 'spark', skillJumpType.side],
    ['撞一下', '闭着眼睛往前冲。', 'fist', skillJumpType.middle],
    ['吸一下', '把猫毛都吸走了。', 'sweep', skillJumpType.middle],
    ['喷一下', '专挑没擦干的地方喷。', 'water', skillJumpType.side],
    ['吵一下', '在耳朵边上响个不停。', 'music', skillJumpType.side],
    ['压一下', '整个坐上来。', 'fist', skillJumpType.middle],
  ] as const
).map(([name, description, manner, jump], index) => {
  const [blow] = effects([hurt(Front, 100)], manner, false, Trigger.None);
  return {
    id: 800001 + index,
    name,
    is_normalattack: 1,
    type: 1,
    description,
    icon: '',
    prepare_effect: 203001 + index,
    effects: [{ ...blow!, jump, starting: startingType.self, effect_delay: FLIGHT }],
  };
});

/** In the order of the monsters' looks. */
const monsterActs: Act[] = [
  ['背后出现', 'fist', hurt(Front, 190), harm(2007, Front, 30)],
  ['说了不许上桌', 'water', hurt(FrontLine, 110), harm(2001, FrontLine, 40)],
  ['该起床了', 'music', hurt(All, 80), harm(2007, All, 15)],
  ['一键吸毛', 'sweep', hurt(FrontLine, 130), harm(2003, FrontLine)],
  ['捏一下叫三声', 'music', hurt(BackLine, 120)],
  ['全身打泡沫', 'bubble', hurt(All, 110), harm(2009, All, 30)],
  ['最大风力', 'fire', hurt(BackLine, 120), harm(2005, BackLine, 30)],
  ['深层脱水', 'water', hurt(All, 100), harm(2004, All, 30)],
  ['拌在饭里', 'steam', hurt(Weakest, 170), harm(2006, Weakest)],
  ['剪到肉了', 'claw', hurt(Front, 220)],
  ['砰', 'fire', hurt(Random, 150, 2)],
  ['酸味弥漫', 'steam', hurt(FrontLine, 110), harm(2009, FrontLine, 40)],
  ['进来吧你', 'fist', hurt(Front, 180), harm(2011, Front)],
  ['又胖了', 'thunder', hurt(Weakest, 190), harm(2002, Weakest)],
  ['轰隆隆', 'thunder', hurt(All, 100), harm(2007, All, 15)],
  ['粘住尾巴', 'yarn', hurt(BackLine, 110), harm(2007, BackLine, 25)],
  ['戴着别动', 'page', hurt(FrontLine, 120), harm(2011, FrontLine, 50)],
  ['饭呢', 'spark', hurt(All, 120), calm(All, 10)],
];

export const BOSS_HABITS = [802101, 802102];
const monsters: Skill[] = [
  ...monsterActs.map(([name, manner, ...deeds], index) => active(802001 + index, name, 202005, false, manner, deeds)),
  passive(BOSS_HABITS[0]!, '皮糙肉厚', 202005, FightStart, 'fist', [help(3001, Self)]),
  passive(BOSS_HABITS[1]!, '气急败坏', 202005, Kill, 'fist', [help(3002, Self)]),
];

/** What a talisman does on its own: at the start, from the fifth step and at the last, each time more often. */
const talismanHabits: [name: string, trigger: number, manner: Manner, deed: (chance: number, more: number) => Deed][] =
  [
    ['追日一箭', Attack, 'arrow', (chance, more) => often(hurt(Weakest, 50 + more), chance)],
    ['暗处一刀', Kill, 'claw', (chance, more) => often(hurt(Front, 80 + more), chance)],
    ['十连发', Attack, 'arrow', (chance, more) => often(hurt(Random, 30 + more, 3), chance)],
    ['心跳呼噜', Hurt, 'heart', (chance, more) => often(heal(Self, 40 + more), chance)],
    ['撑伞', Hurt, 'water', chance => help(1014, Self, chance)],
    ['扇风点火', Attack, 'fire', chance => harm(2005, Random, chance, 1)],
    ['喵神保佑', Hurt, 'spark', chance => help(1016, Self, chance)],
    ['搅搅云', Attack, 'steam', chance => harm(2009, Random, chance, 1)],
    ['催眠小调', Attack, 'music', chance => harm(2008, Random, chance, 1)],
    ['烧掉一页', Attack, 'fire', (chance, more) => often(hurt(BackLine, 30 + more), chance)],
    ['以火还火', Hurt, 'fire', (chance, more) => often(hurt(Front, 60 + more), chance)],
    ['再来一斧', Attack, 'claw', (chance, more) => often(hurt(Front, 80 + more), chance)],
    ['烧弦', Attack, 'music', (chance, more) => often(hurt(All, 20 + more), chance)],
    ['玉暖', Attack, 'heart', (chance, more) => often(heal(Weakest, 50 + more), chance)],
    ['贴你脑门', Attack, 'page', chance => harm(2011, Random, chance, 1)],
  ];
function often(deed: Deed, chance: number): Deed {
  return { ...deed, chance, words: target => `${chanceWords(chance)}${deed.words(target)}` };
}

const STAGES = [
  { suffix: '', chance: 15, more: 0 },
  { suffix: '·改', chance: 25, more: 20 },
  { suffix: '·极', chance: 40, more: 40 },
];

/** The skill of a talisman, by its place in the list, at steps 0, 5 and 10. */
export const talismanSkillIDs = (place: number) => STAGES.map((_, stage) => 803001 + place * 3 + stage);
const talismanSkills: Skill[] = talismans.flatMap((_, place) => {
  const [name, trigger, manner, deed] = talismanHabits[place]!;
  return STAGES.map(({ suffix, chance, more }, stage) =>
    passive(talismanSkillIDs(place)[stage]!, `${name}${suffix}`, 202004, trigger, manner, [deed(chance, more)]),
  );
});

export const skill: DraftOf<typeof skillTable> = {
  angerDic: [20, 20, 20, 0, 0, 0].map((anger, index) => [index + 1, anger]),
  skills: [...strikes, ...heroes, ...monsters, ...talismanSkills],
};

/** The line of a skill without the word for its kind. */
export function skillWords(id: number): string {
  const found = skill.skills?.find(one => one.id === id);
  return found?.description?.split('\n')[1] ?? '';
}
