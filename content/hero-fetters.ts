// The bonds between heroes: combinations of two to five cats, and the resonance of ten assistants.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { heroFetterTable } from '../common/tables/hero.ts';
import { heroNamed } from './hero.ts';
import type { CatName } from './hero-cast.ts';

/** The members of each. Every cat is in four of them, the cook and the dumpling in five. */
const threes: [string, CatName[]][] = [
  ['纸箱三侠', ['box', 'post', 'courier']],
  ['广场晨练队', ['boxer', 'badminton', 'disco']],
  ['天气预报组', ['umbrella', 'sparky', 'seer']],
  ['雨天别出门', ['umbrella', 'cowboy', 'mop']],
  ['请安静一点', ['librarian', 'conductor', 'firework']],
  ['老干部活动室', ['librarian', 'sage', 'monk']],
  ['绯闻现场', ['cupid', 'icecream', 'reporter']],
  ['三根线', ['cupid', 'knitter', 'fisher']],
  ['衣柜深处', ['knitter', 'ninja', 'dinosaur']],
  ['别戳我们', ['dinosaur', 'panda', 'dumpling']],
  ['厨房重地', ['mop', 'chef', 'herbalist']],
  ['谁带的路', ['pirate', 'diver', 'lion']],
];

const fours: [string, CatName[]][] = [
  ['干饭同盟', ['box', 'chef', 'dumpling', 'panda']],
  ['江湖传说', ['ninja', 'monk', 'sage', 'herbalist']],
  ['庙会小分队', ['lion', 'firework', 'seer', 'icecream']],
  ['跑得快协会', ['post', 'courier', 'badminton', 'reporter']],
  ['邻居投诉名单', ['conductor', 'disco', 'sparky', 'boxer']],
  ['怕水同好会', ['fisher', 'pirate', 'diver', 'cowboy']],
];

const twos: [string, CatName[]][] = [
  ['夜巡小队', ['box', 'ninja']],
  ['坐着也能赢', ['fisher', 'monk']],
  ['共撑一把伞', ['umbrella', 'cupid']],
  ['打扫战场', ['boxer', 'mop']],
  ['号外号外', ['post', 'reporter']],
  ['织毛衣读书会', ['librarian', 'knitter']],
  ['出锅就到', ['chef', 'courier']],
  ['西部大航海', ['cowboy', 'pirate']],
  ['冷热都行', ['icecream', 'sage']],
  ['同一个鱼缸', ['diver', 'seer']],
  ['开门大吉', ['lion', 'firework']],
  ['拍子打架', ['disco', 'conductor']],
  ['圆滚滚兄弟', ['dumpling', 'dinosaur']],
  ['绿色食品', ['panda', 'herbalist']],
  ['毛茸茸的球', ['sparky', 'badminton']],
  ['今天吃什么', ['chef', 'dumpling']],
];

const fives: [string, CatName[]][] = [
  ['王者之路', ['box', 'boxer', 'lion', 'disco', 'conductor']],
  ['水上乐园', ['fisher', 'umbrella', 'cowboy', 'pirate', 'diver']],
  ['深夜食堂', ['chef', 'icecream', 'sage', 'dumpling', 'courier']],
  ['大扫除日', ['librarian', 'ninja', 'monk', 'knitter', 'mop']],
  ['全员冒牌', ['reporter', 'panda', 'sparky', 'dinosaur', 'herbalist']],
  ['天上掉下来的', ['post', 'cupid', 'seer', 'badminton', 'firework']],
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
        heros: members.map(cat => heroNamed(rank, cat)),
      })),
    ),
  ),
  resonate: RESONANCE_LEVELS.map((openLv, index) => {
    const lv = index + 1;
    const costs = [{ id: SystemID.MONEY, amount: RESONANCE_COSTS[index] ?? 300 }];
    return { lv, openLv, hp: 2100 * lv, atk: 200 * lv, def: 40 * lv, costs };
  }),
};
