// The bonds between heroes: combinations of two to five cats, and the resonance of ten assistants.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { heroFetterTable } from '../common/tables/hero.ts';
import { heroID } from './hero.ts';

/** Members by their number in the cast. Every cat is in four of them, the cook and the dumpling in five. */
const threes: [string, number[]][] = [
  ['纸箱三侠', [1, 5, 19]],
  ['广场晨练队', [4, 26, 15]],
  ['天气预报组', [3, 24, 21]],
  ['雨天别出门', [3, 8, 28]],
  ['请安静一点', [6, 27, 29]],
  ['老干部活动室', [6, 12, 18]],
  ['绯闻现场', [14, 9, 20]],
  ['三根线', [14, 23, 2]],
  ['衣柜深处', [23, 17, 25]],
  ['别戳我们', [25, 22, 16]],
  ['厨房重地', [28, 7, 30]],
  ['谁带的路', [10, 11, 13]],
];

const fours: [string, number[]][] = [
  ['干饭同盟', [1, 7, 16, 22]],
  ['江湖传说', [17, 18, 12, 30]],
  ['庙会小分队', [13, 29, 21, 9]],
  ['跑得快协会', [5, 19, 26, 20]],
  ['邻居投诉名单', [27, 15, 24, 4]],
  ['怕水同好会', [2, 10, 11, 8]],
];

const twos: [string, number[]][] = [
  ['夜巡小队', [1, 17]],
  ['坐着也能赢', [2, 18]],
  ['共撑一把伞', [3, 14]],
  ['打扫战场', [4, 28]],
  ['号外号外', [5, 20]],
  ['织毛衣读书会', [6, 23]],
  ['出锅就到', [7, 19]],
  ['西部大航海', [8, 10]],
  ['冷热都行', [9, 12]],
  ['同一个鱼缸', [11, 21]],
  ['开门大吉', [13, 29]],
  ['拍子打架', [15, 27]],
  ['圆滚滚兄弟', [16, 25]],
  ['绿色食品', [22, 30]],
  ['毛茸茸的球', [24, 26]],
  ['今天吃什么', [7, 16]],
];

const fives: [string, number[]][] = [
  ['王者之路', [1, 4, 13, 15, 27]],
  ['水上乐园', [2, 3, 8, 10, 11]],
  ['深夜食堂', [7, 9, 12, 16, 19]],
  ['大扫除日', [6, 17, 18, 23, 28]],
  ['全员冒牌', [20, 22, 24, 25, 30]],
  ['天上掉下来的', [5, 14, 21, 26, 29]],
];

const groups = [
  [...threes, ...fours, ...twos.slice(0, 2)],
  [...twos.slice(2), ...fives],
];

/** What a combination adds, by its number of members, in ten-thousandths. */
const BONUS = [0, 0, 1000, 1500, 2000, 3000];
const STATISTICS = ['hp', 'atk', 'def'] as const;

const RESONANCE_LEVELS = [25, 35, 40, 45, 50, 55, 60, 64, 68, 72, 75, 78, 80, 82, 84, 86, 88, 90, 92, 94];
const RESONANCE_COSTS = [50, 100, 150, 200, 250];

export const heroFetter: DraftOf<typeof heroFetterTable> = {
  openLv: 40,
  resonateOpenLv: 75,
  siteOpenLv: [40, 40, 40, 40, 50, 55, 60, 65, 70, 75].map((lv, index) => [index + 1, lv]),
  // First the combinations of SSR heroes, then the same ones of these cats' SR ranks.
  combinations: [2, 1].flatMap((rank, turn) =>
    groups.map((group, half) =>
      group.map(([name, members], index) => ({
        id: (turn * 2 + half + 1) * 1000 + index + 1,
        name,
        [STATISTICS[index % 3]!]: BONUS[members.length],
        heros: members.map(n => heroID(rank, n - 1)),
      })),
    ),
  ),
  resonate: RESONANCE_LEVELS.map((openLv, index) => {
    const lv = index + 1;
    const costs = [{ id: SystemID.MONEY, amount: RESONANCE_COSTS[index] ?? 300 }];
    return { lv, openLv, hp: 2100 * lv, atk: 200 * lv, def: 40 * lv, costs };
  }),
};
