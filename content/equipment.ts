// Four slots for three careers, each a chain of fifteen pieces through five qualities.
import type {
  advancedLvupTable,
  equipmentBasicsTable,
  itemLvupTable,
  strengthenMasterTable,
} from '../common/tables/equipment.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { sources } from './functions.ts';
import { BASE, levelGold } from './hero.ts';
import { CAREER_NAMES, Career } from './hero-cast.ts';
import { SCROLL_ORDER } from './items.ts';

const SLOTS = ['武器', '衣服', '头盔', '戒指'];

/** By slot, career and quality. */
const PIECES: readonly (readonly (readonly [name: string, joke: string])[])[][] = [
  [
    [
      ['牙签剑', '剔牙杀敌两不误。'],
      ['鱼骨剑', '吃完鱼，顺手就磨好了。'],
      ['长柄大勺', '汤和敌人，都要搅匀。'],
      ['龙虾巨剪', '剪彩剪须剪敌人，一把就够。'],
      ['喵王之剑', '拔出来的是王，拔不出来的去睡觉。'],
    ],
    [
      ['橡皮筋弓', '射完记得捡，家里就这一根。'],
      ['弹弓', '指哪打哪，打哪都说是指哪。'],
      ['晾衣架弓', '打完仗还能晾袜子。'],
      ['彩虹弓', '要等雨停了才能上弦。'],
      ['流星弓', '每射一箭，都有人对着它许愿。'],
    ],
    [
      ['铅笔头', '念错咒语，另一头能擦。'],
      ['逗猫棒', '挥着挥着，自己先扑上去了。'],
      ['泡泡棒', '法力不够，泡泡来凑。'],
      ['棒棒糖杖', '草莓味，别问怎么知道的。'],
      ['月亮权杖', '初一弯，十五圆，按月保养。'],
    ],
  ],
  [
    [
      ['纸箱背心', '胸口印着：轻拿轻放。'],
      ['锅盖胸甲', '挡得住刀，也煮得了面。'],
      ['罐头铁甲', '穿上它，走到哪都有猫跟着。'],
      ['龙虾壳甲', '打完仗，蘸点醋。'],
      ['喵王战甲', '胸前有暗袋，专放小鱼干。'],
    ],
    [
      ['毛巾披肩', '甩起来很帅，洗澡时很忙。'],
      ['牛仔马甲', '口袋里的沙子，别问是哪来的。'],
      ['树叶迷彩', '秋天穿会掉。'],
      ['彩虹斗篷', '要埋伏的时候，请反着穿。'],
      ['流星披风', '跑起来会发光，停下来会冒烟。'],
    ],
    [
      ['旧窗帘', '客厅今天特别亮。'],
      ['毛线长袍', '线头在背后，请勿拉扯。'],
      ['星空睡衣', '睡着也能施法，就是没准头。'],
      ['极光法袍', '天越冷越亮，穿的猫越抖。'],
      ['月亮礼服', '每月十五，自动大一号。'],
    ],
  ],
  [
    [
      ['奶粉罐盔', '戴久了，耳朵有奶香。'],
      ['汤锅盔', '战前戴头上，战后架火上。'],
      ['安全帽', '防高空坠猫。'],
      ['龙角盔', '进门请侧着走。'],
      ['喵王金盔', '太沉了，王一般拿它当碗。'],
    ],
    [
      ['报纸帽', '今天的头条，真的在头上。'],
      ['草编帽', '饿了可以拆两根。'],
      ['飞行员帽', '戴上它，跳桌子都像起飞。'],
      ['彩虹羽帽', '七根羽毛，七只鸟来讨过。'],
      ['流星冠', '走得太快，它会追不上。'],
    ],
    [
      ['袜子帽', '洗过的，大概。'],
      ['毛线尖帽', '尖尖不是设计，是耳朵撑的。'],
      ['星空礼帽', '变得出兔子，变不回去。'],
      ['极光尖帽', '停电的晚上，全家围着你坐。'],
      ['月亮冠', '满月那天，请小心狼来合唱。'],
    ],
  ],
  [
    [
      ['螺母戒', '隔壁自行车少的就是它。'],
      ['螺丝戒', '往右转，更紧；往左转，更慌。'],
      ['怀表戒', '看时间要凑很近，打架总迟到。'],
      ['龙鳞戒', '龙说只是借的。'],
      ['喵王之戒', '一戒号令众猫，众猫翻了个身。'],
    ],
    [
      ['草编戒', '每天早上编个新的，昨天的吃了。'],
      ['瓶盖戒', '内侧写着：再来一瓶。'],
      ['羽毛戒', '戴上它，鸽子都绕着走。'],
      ['彩虹戒', '七个颜色轮流值日。'],
      ['流星戒', '许愿有回音：喵？'],
    ],
    [
      ['糖果戒', '别舔，别舔，唉。'],
      ['纽扣戒', '法袍上少的那颗就是它。'],
      ['玻璃珠戒', '转一转，能看见明天的午饭。'],
      ['极光戒', '半夜看书，不用开灯。'],
      ['月亮戒', '圆的时候刚好，弯的时候会掉。'],
    ],
  ],
];

/** The quality and the stars of a chain's fifteen pieces. */
const CHAIN = [1, 2, 3, 4, 5].flatMap(quality => Array.from({ length: quality }, (_, star) => ({ quality, star })));

/** The attack of the warrior's weapons at level 0. Every other chain is scaled from it by its growth per level. */
const WARRIOR_WEAPON_ATTACK = [15, 30, 48, 74, 104, 156, 235, 352, 528, 793, 1189, 1784, 2676, 4015, 6023];
const WARRIOR_WEAPON_GROWTH = 4;

const SLOT_STATISTIC = ['atk', 'hp', 'hp', 'def'] as const;
/** Growth per level by career. */
const GROWTH = [
  { atk: 4, hp: 56, def: 2 },
  { atk: 7, hp: 35, def: 1 },
  { atk: 8, hp: 28, def: 1 },
];

const chains = SLOTS.flatMap((_, slot) => CAREER_NAMES.map((career, index) => ({ slot, career, index })));
export const equipID = (slot: number, career: number, place: number) => 500001 + slot * 10000 + career * 1000 + place;

export const equipmentBasics: DraftOf<typeof equipmentBasicsTable> = {
  starDic: [0, 1, 2, 3, 4].map((stars, index) => [index + 1, stars]),
  sources: [...sources({ EquipDungeon: 5 }), { systemModule: 622, desc: '兑换商店', star: 4 }],
  templates: chains.flatMap(({ slot, career, index }) => {
    const statistic = SLOT_STATISTIC[slot]!;
    const growth = GROWTH[index]![statistic];
    return CHAIN.map(({ quality, star }, place) => {
      const [name, joke] = PIECES[slot]![index]![quality - 1]!;
      return {
        id: equipID(slot, index, place),
        icon: equipID(slot, index, place),
        name,
        desc: `职业:${career}\n${joke}`,
        quality,
        star,
        career: index + 1,
        type: slot,
        [statistic]: Math.round((WARRIOR_WEAPON_ATTACK[place]! * growth) / WARRIOR_WEAPON_GROWTH),
        [`${statistic}_per`]: growth,
      };
    });
  }),
};

export const itemLvup: DraftOf<typeof itemLvupTable> = {
  gold: [50, ...levelGold].map((gold, lv) => [lv, gold]),
};

export const MAIN_MATERIALS = [610002, 610003, 610004, 610005, 610006];
const BINDING_MATERIALS = [0, 610007, 610008, 610009, 610010];
/** The materials that only the last steps need, by slot. */
export const RARE_MATERIALS = [610011, 610012, 610018, 610019];
export const LAST_STEP_MATERIAL = 610025;

const MAIN_AMOUNT = [50, 50, 60, 80, 100, 100, 120, 150, 180, 200, 240, 280, 320, 360];
const BINDING_AMOUNT = [0, 80, 90, 120, 150, 150, 180, 220, 260, 300, 40, 60, 80, 20];
const SCROLL_AMOUNT = [5, 5, 6, 8, 10, 10, 12, 15, 18, 20, 24, 28, 32, 36];

/**
 * The grade of the materials that a step needs. The first two steps have a grade each, and then each quality has one.
 */
const materialGrade = (step: number) => (step < 2 ? step : CHAIN[step + 1]!.quality - 1);
const LAST_STEP = CHAIN.length - 2;
const FIRST_RARE_STEP = 10;

function stepCost(slot: number, step: number) {
  const at = materialGrade(step);
  const binding =
    step === LAST_STEP ? LAST_STEP_MATERIAL : step >= FIRST_RARE_STEP ? RARE_MATERIALS[slot]! : BINDING_MATERIALS[at]!;
  return [
    { id: MAIN_MATERIALS[at]!, amount: MAIN_AMOUNT[step]! },
    { id: binding, amount: BINDING_AMOUNT[step]! },
    { id: 610020 + slot * 10 + SCROLL_ORDER[at]!, amount: SCROLL_AMOUNT[step]! },
  ].filter(({ amount }) => amount > 0);
}

export const advancedLvup: DraftOf<typeof advancedLvupTable> = {
  stepOpenLv: 11,
  steps: chains.flatMap(({ slot, index }) =>
    CHAIN.map((_, place) => {
      const id = equipID(slot, index, place);
      return place > LAST_STEP ? { id } : { id, toStepID: id + 1, cost: stepCost(slot, place) };
    }),
  ),
};

const MASTER_LEVELS = 20;
/** The warriors' first and last bonus. The other careers' are scaled by their statistics at level 0. */
const MASTER = { hp: [168, 33738], atk: [6, 1203], def: [3, 600] } as const;

export const strengthenMaster: DraftOf<typeof strengthenMasterTable> = {
  suits: Object.values(Career).map(career => {
    const warrior = BASE[Career.Warrior];
    const own = BASE[career];
    const share = { hp: own.hp / warrior.hp, atk: own.attack / warrior.attack, def: own.defense / warrior.defense };
    const value = (of: keyof typeof MASTER, lv: number) => {
      const [first, last] = MASTER[of];
      return Math.round(first * lv ** (Math.log(last / first) / Math.log(MASTER_LEVELS)) * share[of]);
    };
    const rows = Array.from({ length: MASTER_LEVELS }, (_, index) => {
      const lv = index + 1;
      return { lv, equipLv: lv * 5, hp: value('hp', lv), atk: value('atk', lv), def: value('def', lv) };
    });
    return [career, rows] as const;
  }),
};
