// Four slots for three careers, each a chain of fifteen pieces through five qualities.
import type { DraftOf } from '../common/tables/form.ts';
import type {
  advancedLvupTable,
  equipmentBasicsTable,
  itemLvupTable,
  strengthenMasterTable,
} from '../common/tables/gear.ts';
import { sources } from './functions.ts';
import { BASE, levelGold } from './hero.ts';
import { Career } from './heroes.ts';
import { SCROLL_ORDER } from './items.ts';

const SLOTS = ['武器', '衣服', '头盔', '戒指'];
const CAREERS = ['战士', '射手', '法师'];

/** By slot and career: a name for each quality, and a word about the slot. */
const NAMES: [joke: string, ...byCareer: string[]][] = [
  [
    '挥起来有风，放下来有饭。',
    '牙签剑 鱼骨剑 长柄大勺 龙虾巨剪 喵王之剑',
    '橡皮筋弓 弹弓 晾衣架弓 彩虹弓 流星弓',
    '铅笔头 逗猫棒 泡泡棒 棒棒糖杖 月亮权杖',
  ],
  [
    '洗了不缩水，猫会缩水。',
    '纸箱背心 锅盖胸甲 罐头铁甲 龙虾壳甲 喵王战甲',
    '毛巾披肩 牛仔马甲 树叶迷彩 彩虹斗篷 流星披风',
    '旧窗帘 毛线长袍 星空睡衣 极光法袍 月亮礼服',
  ],
  [
    '留了耳朵洞，听得见开罐头。',
    '奶粉罐盔 汤锅盔 安全帽 龙角盔 喵王金盔',
    '报纸帽 草编帽 飞行员帽 彩虹羽帽 流星冠',
    '袜子帽 毛线尖帽 星空礼帽 极光尖帽 月亮冠',
  ],
  [
    '戴在爪子上，挠痒请先摘下。',
    '螺母戒 螺丝戒 怀表戒 龙鳞戒 喵王之戒',
    '草编戒 瓶盖戒 羽毛戒 彩虹戒 流星戒',
    '糖果戒 纽扣戒 玻璃珠戒 极光戒 月亮戒',
  ],
];

/** Quality and star of the fifteen places in a chain. */
const CHAIN = [1, 2, 3, 4, 5].flatMap(quality => Array.from({ length: quality }, (_, star) => ({ quality, star })));

/** Attack of the warrior's weapons; every other chain climbs in step with its own growth per level. */
const CLIMB = [15, 30, 48, 74, 104, 156, 235, 352, 528, 793, 1189, 1784, 2676, 4015, 6023];
const CLIMB_GROWTH = 4;

const SLOT_STATISTIC = ['atk', 'hp', 'hp', 'def'] as const;
/** Growth per level by career. */
const GROWTH = [
  { atk: 4, hp: 56, def: 2 },
  { atk: 7, hp: 35, def: 1 },
  { atk: 8, hp: 28, def: 1 },
];

const chains = SLOTS.flatMap((_, slot) => CAREERS.map((career, index) => ({ slot, career, index })));
export const equipID = (slot: number, career: number, place: number) => 500001 + slot * 10000 + career * 1000 + place;

export const equipmentBasics: DraftOf<typeof equipmentBasicsTable> = {
  starDic: [0, 1, 2, 3, 4].map((stars, index) => [index + 1, stars]),
  sources: [...sources([[322, 5]]), { systemModule: 622, desc: '兑换商店', star: 4 }],
  templates: chains.flatMap(({ slot, career, index }) => {
    const statistic = SLOT_STATISTIC[slot]!;
    const growth = GROWTH[index]![statistic];
    const [joke, ...names] = NAMES[slot]!;
    const byQuality = names[index]!.split(' ');
    return CHAIN.map(({ quality, star }, place) => ({
      id: equipID(slot, index, place),
      icon: equipID(slot, index, place),
      name: byQuality[quality - 1]!,
      desc: `职业:${career}\n${joke}`,
      quality,
      star,
      career: index + 1,
      type: slot,
      [statistic]: Math.round((CLIMB[place]! * growth) / CLIMB_GROWTH),
      [`${statistic}_per`]: growth,
    }));
  }),
};

export const itemLvup: DraftOf<typeof itemLvupTable> = {
  gold: [50, ...levelGold].map((gold, lv) => [lv, gold]),
};

const MAIN = [610002, 610003, 610004, 610005, 610006];
const BINDING = [0, 610007, 610008, 610009, 610010];
/** What only the last steps of a slot take. */
const RARE = [610011, 610012, 610018, 610019];
const WHISKER = 610025;

const MAIN_AMOUNT = [50, 50, 60, 80, 100, 100, 120, 150, 180, 200, 240, 280, 320, 360];
const BINDING_AMOUNT = [0, 80, 90, 120, 150, 150, 180, 220, 260, 300, 40, 60, 80, 20];
const SCROLL_AMOUNT = [5, 5, 6, 8, 10, 10, 12, 15, 18, 20, 24, 28, 32, 36];

/** The stretch of the chain to which a step belongs: the first two steps are one each, then one for every quality. */
const stretch = (step: number) => (step < 2 ? step : CHAIN[step + 1]!.quality - 1);
const LAST_STEP = CHAIN.length - 2;
const FIRST_RARE_STEP = 10;

function stepCost(slot: number, step: number) {
  const at = stretch(step);
  const binding = step === LAST_STEP ? WHISKER : step >= FIRST_RARE_STEP ? RARE[slot]! : BINDING[at]!;
  return [
    { id: MAIN[at]!, amount: MAIN_AMOUNT[step]! },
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
/** First and last row of the warriors; the others get their share by what they are at level 0. */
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
