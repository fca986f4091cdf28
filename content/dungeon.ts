// The six dungeons: normal, elite, equipment, soul, dream land and planet adventure.
import { DungeonType } from '../common/enums/battle.ts';
import { SystemID } from '../common/ids.ts';
import { BONUS_PRICES } from '../common/rules/expedition.ts';
import type { chapterTable } from '../common/tables/dungeon.ts';
import type { DraftOf } from '../common/tables/form.ts';
import { FIRST_BOSS_GRADE, MONSTER_GRADES, monsterID } from './battle-monsters.ts';
import { rising, round } from './curve.ts';
import { equipID, LAST_STEP_MATERIAL, MAIN_MATERIALS, RARE_MATERIALS } from './equipment.ts';
import { heroID, soulID } from './hero.ts';
import { cast } from './hero-cast.ts';
import { ADVENTURE_CARD, PARK_CARD, PET_PILL, PET_STONE, TALISMAN_PILL, TALISMAN_STONE } from './item-ids.ts';
import { SCROLL_ORDER } from './items.ts';
import { PETS_OPEN_LV, pets, TALISMANS_OPEN_LV } from './treasure-cast.ts';
import { VIP_LEVELS } from './vip-levels.ts';

type Dungeon = NonNullable<DraftOf<typeof chapterTable>['dungeons']>[number];
type Checkpoint = NonNullable<Dungeon['checkPoint']>[number];
type Drop = NonNullable<Dungeon['drops']>[number];

const { GOLD, FOOD, EXP, SOUL, VITALITY, MONEY, EQUIP_PIECE, MAGIC_EQUIP_ESSENCE, PET_ESSENCE } = SystemID;

const CHAPTERS = [
  '喵乃伊沙漠',
  '蛋糕山谷',
  '蘑菇森林',
  '玩具工厂',
  '章鱼海湾',
  '莲花池塘',
  '火山盆地',
  '小丑马戏团',
  '灯塔码头',
  '海洋水族馆',
  '奶油雪山',
  '罐头火山',
  '积木迷宫',
  '薄荷池塘',
  '喵神殿',
];

/** The world that each chapter lies in, by the number of its planet. */
const WORLDS = [8, 2, 9, 7, 1, 4, 5, 10, 6, 3, 2, 5, 7, 4, 8];
const worldOf = (chapter: number) => WORLDS[chapter % WORLDS.length]!;
const SITES = [1, 3, 4, 5, 6];

const amounts = (...list: [id: number, amount: number][]) => list.map(([id, amount]) => ({ id, amount }));

/**
 * Consecutive monsters with the given power in total. The leader is a little stronger than the others, and only
 * with `hasBoss` can it be a boss.
 */
export function enemyLineup(firstMonster: number, grade: number, power: number, count = SITES.length, hasBoss = false) {
  const share = power / (count + 0.15);
  return SITES.slice(-count).map((site, index) => {
    const leads = site === 5 || count === 1;
    const ownGrade = hasBoss && leads ? Math.max(FIRST_BOSS_GRADE, grade) : Math.min(FIRST_BOSS_GRADE - 1, grade);
    return {
      id: monsterID(firstMonster + index, ownGrade),
      star: Math.min(5, 1 + Math.floor(grade / 2)),
      site,
      combat: Math.round(leads ? share * 1.15 : share),
    };
  });
}

/** The enemies' grade rises evenly from the first chapter to the last. */
const gradeOf = (chapter: number, chapters: number) => Math.floor((chapter * MONSTER_GRADES) / chapters);

const drop = (group: number, id: number, weight: number, least = 1, most = least): Drop => ({
  group,
  id,
  weight,
  least,
  most,
});

/** How many possible drops fit into a checkpoint's cell and popup. */
const MAX_SHOWN = 5;
/** The possible drops that a checkpoint lists: the first of its group. */
const shown = (drops: readonly Drop[], group: number) =>
  [...new Set(drops.filter(one => one.group === group).map(one => one.id!))].slice(0, MAX_SHOWN);
const SLOTS = [0, 1, 2, 3];

// ---------- the normal and the elite dungeon

const NORMAL_SIZE = 10;
const ELITE_SIZE = 5;
const total = CHAPTERS.length * NORMAL_SIZE;

/** The power of all enemies together: a newcomer's single cat wins the first fights. */
const campaignPower = rising([
  [1, 150],
  [3, 240],
  [10, 560],
  [20, 7000],
  [40, 32000],
  [70, 62000],
  [105, 125000],
  [total, 420000],
]);

const campaignExp = rising([
  [1, 60],
  [10, 70],
  [30, 85],
  [60, 125],
  [100, 195],
  [total, 420],
]);

const campaignGold = rising([
  [1, 300],
  [10, 500],
  [50, 1600],
  [100, 4200],
  [total, 9000],
]);

/** Heroes need less and less food beside the gold that their gear costs. */
const campaignFood = rising([
  [1, 210],
  [10, 350],
  [60, 1200],
  [100, 1900],
  [total, 3600],
]);

/** By fifth, a pack of food, or later one of food and one of gold. */
const PACKS = [[601011], [601012], [601013], [601013, 601018], [601014, 601019]];

/** The binding material that drops in each fifth of the campaign, beside its metal. */
const BINDING_MATERIALS = [610007, 610007, 610008, 610009, 610010];
const stage = (chapter: number) => Math.min(4, Math.floor((chapter * 5) / CHAPTERS.length));

const normalDrops = CHAPTERS.flatMap((_, chapter) => [
  drop(chapter + 1, MAIN_MATERIALS[stage(chapter)]!, 400, 1, 3),
  drop(chapter + 1, BINDING_MATERIALS[stage(chapter)]!, 300, 1, 3),
  drop(chapter + 1, ADVENTURE_CARD, 50),
  ...PACKS[stage(chapter)]!.map((pack, _, { length }) => drop(chapter + 1, pack, 150 / length)),
  drop(chapter + 1, 601032, 20),
]);

/** `last` is what only the box for all stars of the chapter holds. */
const starGifts = (chapter: number, size: number, souls: number, last: [id: number, amount: number]) =>
  [1, 2, 3].map(
    third =>
      [
        third * size,
        amounts(
          [GOLD, round((10000 + 6000 * chapter) * third)],
          third === 1 ? [FOOD, 5000 + 2000 * chapter] : third === 2 ? [EQUIP_PIECE, 20] : last,
          [SOUL, souls * third],
        ),
      ] as const,
  );

const normal: Dungeon = {
  type: DungeonType.NORMAL,
  openLv: 1,
  cost: { id: VITALITY, amount: 5 },
  chapter: CHAPTERS.map((name, chapter) => ({
    id: 101 + chapter,
    name,
    icon: worldOf(chapter),
    limit: chapter && 100 + chapter,
    reward: starGifts(chapter, NORMAL_SIZE, 2, [PARK_CARD, 1]),
  })),
  checkPoint: campaignPower.map((power, index): Checkpoint => {
    const chapter = Math.floor(index / NORMAL_SIZE);
    const place = index % NORMAL_SIZE;
    const count = index < 2 ? 1 : index < 5 ? 3 : 5;
    return {
      id: index + 1,
      chapterID: 101 + chapter,
      name: `${CHAPTERS[chapter]} ${chapter + 1}-${place + 1}`,
      icon: `fuben-${worldOf(chapter)}`,
      mapID: `fubenmap_${worldOf(chapter)}`,
      dropID: chapter + 1,
      getItem: shown(normalDrops, chapter + 1),
      monsters: enemyLineup(
        chapter * 5 + place,
        gradeOf(chapter, CHAPTERS.length),
        power,
        count,
        place === NORMAL_SIZE - 1,
      ),
      fixedReward: amounts([EXP, campaignExp[index]!], [GOLD, campaignGold[index]!], [FOOD, campaignFood[index]!]),
    };
  }),
  drops: normalDrops,
};

/** From this chapter on, the checkpoints also drop the materials that only the last steps need, each another one. */
const FIRST_RARE_CHAPTER = 10;
const eliteDrops = Array.from({ length: CHAPTERS.length * ELITE_SIZE }, (_, index) => {
  const chapter = Math.floor(index / ELITE_SIZE);
  const scrolls = SLOTS.map(slot => drop(index + 1, 610020 + slot * 10 + SCROLL_ORDER[stage(chapter)]!, 250, 1, 2));
  const rare = drop(index + 1, RARE_MATERIALS[index % ELITE_SIZE] ?? LAST_STEP_MATERIAL, 200);
  return chapter >= FIRST_RARE_CHAPTER ? [...scrolls, rare] : scrolls;
}).flat();

const elite: Dungeon = {
  type: DungeonType.ELITE,
  openLv: 1,
  cost: { id: VITALITY, amount: 10 },
  chapter: CHAPTERS.map((name, chapter) => ({
    id: 201 + chapter,
    name,
    icon: worldOf(chapter),
    limit: 101 + chapter,
    reward: starGifts(chapter, ELITE_SIZE, 4, [MONEY, 40]),
  })),
  checkPoint: CHAPTERS.flatMap((name, chapter) =>
    Array.from({ length: ELITE_SIZE }, (_, place): Checkpoint => {
      const id = chapter * ELITE_SIZE + place + 1;
      const normalIndex = chapter * NORMAL_SIZE + place * 2 + 1;
      return {
        id,
        chapterID: 201 + chapter,
        name: `${name} ${chapter + 1}-${place + 1}`,
        icon: `fuben-${worldOf(chapter)}`,
        mapID: `fubenmap_${worldOf(chapter)}`,
        dropID: id,
        times: 3,
        getItem: shown(eliteDrops, id),
        monsters: enemyLineup(
          chapter * 5 + place + 3,
          gradeOf(chapter, CHAPTERS.length),
          round(campaignPower[normalIndex]! * 1.3),
          5,
          true,
        ),
        fixedReward: amounts(
          [EXP, campaignExp[normalIndex]! * 2],
          [GOLD, campaignGold[normalIndex]! * 2],
          [FOOD, campaignFood[normalIndex]! * 2],
        ),
      };
    }),
  ),
  drops: eliteDrops,
};

// ---------- the equipment and the soul dungeon: a few plays a day

const PRICES = [20, 20, 50, 50, 80, 80, 100, 100, 150, 150, 200];

/** The expeditions have no free plays by VIP level, but runs for sale. */
const runsForSale = (purchases: (vip: number) => number) =>
  VIP_LEVELS.map(vip => {
    const buyTimes = purchases(vip);
    return { vip, number: 0, buyTimes, prices: PRICES.slice(0, Math.max(1, buyTimes)) };
  });

/** Each of these VIP levels adds two plays a day. */
const MORE_PLAYS_AT_VIP = [2, 5, 8];
const dailyPlays = (free: number) =>
  VIP_LEVELS.map(vip => ({ vip, number: free + 2 * MORE_PLAYS_AT_VIP.filter(lv => lv <= vip).length, buyTimes: 0 }));

const DAILY_SIZE = 5;
/** The tutorial leads into the first checkpoint, where a newcomer's two heroes must win. */
const FIRST_DAILY_POWER = 3500;

interface Daily {
  type: number;
  openLv: number;
  firstID: number;
  free: number;
  names: string[];
  levels: number[];
  /** The world that each chapter lies in, by the number of its planet. */
  worlds: number[];
  power: [from: number, to: number];
  fixed(chapter: number, place: number): [number, number][];
  /** Each checkpoint has a drop group of its own. */
  drops(group: number, chapter: number, place: number): Drop[];
}

function daily({ type, openLv, firstID, free, names, levels, worlds, power, fixed, drops }: Daily): Dungeon {
  const powers = rising([
    [1, power[0]],
    [names.length * DAILY_SIZE, power[1]],
  ]).with(0, FIRST_DAILY_POWER);
  const allDrops = powers.flatMap((_, index) => drops(index + 1, Math.floor(index / DAILY_SIZE), index % DAILY_SIZE));
  return {
    type,
    openLv,
    cost: { id: VITALITY, amount: 0 },
    chapter: names.map((name, chapter) => ({
      id: firstID + chapter,
      name,
      icon: worlds[chapter]!,
      limit: chapter && firstID + chapter - 1,
      limitLv: levels[chapter]!,
    })),
    checkPoint: powers.map((combat, index): Checkpoint => {
      const chapter = Math.floor(index / DAILY_SIZE);
      const place = index % DAILY_SIZE;
      return {
        id: index + 1,
        chapterID: firstID + chapter,
        name: `${names[chapter]} ${chapter + 1}-${place + 1}`,
        icon: `fuben-${worlds[chapter]}`,
        mapID: `fubenmap_${worlds[chapter]}`,
        dropID: index + 1,
        getItem: shown(allDrops, index + 1),
        monsters: enemyLineup(index + type * 4, gradeOf(chapter, names.length), combat, 5, place === DAILY_SIZE - 1),
        fixedReward: amounts(...fixed(chapter, place)),
      };
    }),
    times: dailyPlays(free),
    drops: allDrops,
  };
}

/** The first place of each quality in a chain of gear. */
const GEAR_PLACES = [0, 1, 3, 6];

const gear = daily({
  type: DungeonType.EQUIP,
  openLv: 16,
  firstID: 301,
  free: 8,
  names: ['铁匠的火山', '裁缝的蛋糕', '帽子马戏团', '戒指鱼缸', '章鱼兵器库', '喵王宝库'],
  levels: [16, 30, 42, 52, 62, 68],
  worlds: [5, 2, 10, 3, 1, 8],
  power: [9000, 380000],
  fixed: (chapter, place) => [
    [GOLD, 1500 * (chapter + 1) + 200 * place],
    [EQUIP_PIECE, 2 + chapter],
  ],
  // The first four checkpoints of a chapter drop the pieces of one slot each, and the last those of all slots.
  drops: (group, chapter, place) => {
    const step = GEAR_PLACES[Math.min(3, Math.floor(chapter / 1.5))]!;
    const slots = place in SLOTS ? [place] : SLOTS;
    const tier = Math.min(4, chapter);
    const pieces = [0, 1, 2].flatMap(career =>
      slots.map(slot => drop(group, equipID(slot, career, step), 120 / slots.length)),
    );
    const rare = tier === 4 ? [drop(group, RARE_MATERIALS[place] ?? LAST_STEP_MATERIAL, 200, 1, 3)] : [];
    return [
      drop(group, MAIN_MATERIALS[tier]!, 500, 6, 12),
      drop(group, BINDING_MATERIALS[tier]!, 300, 6, 12),
      ...rare,
      ...pieces,
    ];
  },
});

/** By chapter, how many of a hero's souls drop at once. */
const SOULS = [2, 3, 6, 8];

const soul = daily({
  type: DungeonType.SOUL,
  openLv: 17,
  firstID: 401,
  free: 5,
  names: ['打呼噜的蘑菇', '晒太阳的灯塔', '半夜的荷塘', '九条命的尽头'],
  levels: [17, 35, 47, 58],
  worlds: [9, 6, 4, 8],
  power: [10000, 360000],
  fixed: (chapter, place) => [
    [SOUL, 3 + chapter * 3 + Math.floor(place / 2)],
    [FOOD, 1500 * (chapter + 1)],
  ],
  // The heroes are shared out among a chapter's checkpoints, so that a player can hunt for one hero's souls.
  drops: (group, chapter, place) => {
    const rank = Math.min(2, chapter);
    const souls = cast.map((_, n) => drop(group, soulID(heroID(rank, n)), rank === 2 ? 150 : 50, SOULS[chapter]));
    return [drop(group, SOUL, 700, 1, 3), ...souls.filter((_, n) => n % DAILY_SIZE === place)];
  },
});

// ---------- the dream land: the heroes keep their wounds from one fight to the next

const DREAM_CHAPTERS = 30;
const DREAM_SIZE = 5;
const dreamPower = rising([
  [1, 14000],
  [50, 90000],
  [DREAM_CHAPTERS * DREAM_SIZE, 700000],
]);

const dreamDrops = Array.from({ length: DREAM_CHAPTERS }, (_, chapter) => {
  const rank = Math.min(2, Math.floor(chapter / 10));
  const pieces = [1, 2, 3, 4, 5].map(n => drop(chapter + 1, 620000 + rank * 1000 + n, 80, 1 + rank));
  return [drop(chapter + 1, MAGIC_EQUIP_ESSENCE, 500, 20 + 5 * chapter, 40 + 5 * chapter), ...pieces];
}).flat();

const dream: Dungeon = {
  type: DungeonType.DRAEM,
  openLv: TALISMANS_OPEN_LV,
  cost: { id: VITALITY, amount: 0 },
  chapter: Array.from({ length: DREAM_CHAPTERS }, (_, chapter) => ({
    id: 501 + chapter,
    name: `第${chapter + 1}层梦境`,
    icon: worldOf(chapter),
    completeShowIDs: shown(dreamDrops, chapter + 1).slice(0, 4),
  })),
  checkPoint: dreamPower.map((combat, index): Checkpoint => {
    const chapter = Math.floor(index / DREAM_SIZE);
    const monsters = enemyLineup(
      index * 2,
      gradeOf(chapter, DREAM_CHAPTERS),
      combat,
      5,
      index % DREAM_SIZE === DREAM_SIZE - 1,
    );
    return {
      id: index + 1,
      chapterID: 501 + chapter,
      name: `${chapter + 1}-${(index % DREAM_SIZE) + 1}`,
      // The portrait of the enemies' leader.
      icon: `${monsterID(index * 2 + 3, 0)}`,
      mapID: 'fubenmap_dream',
      frame: `mengjing_${(index % DREAM_SIZE) + 1}`,
      dropID: chapter + 1,
      monsters,
      fixedReward: amounts([TALISMAN_PILL, 150 + 40 * chapter], [TALISMAN_STONE, 2 + Math.floor(chapter / 4)]),
    };
  }),
  times: runsForSale(vip => 1 + Math.floor(vip / 2)),
  drops: dreamDrops,
  extra: {
    helpTip: `1.每天可以免费做1次梦，0点重置；
2.梦里受的伤会留到下一关，怒气也会；
3.每走完一层，打开一只梦境宝箱；
4.全队累趴了，梦就醒了；
5.走过的层数可以快速通过，不用再睡一遍。`,
    freeRound: 1,
    startingFix: 15,
    showCost: 50,
    recoverPercent: 10,
  },
};

// ---------- the planet adventure: three fights on each planet, each in three difficulties

const PLANET_CHAPTERS = 45;
const PLANET_SIZE = 3;
const planetPower = rising([
  [1, 20000],
  [45, 120000],
  [PLANET_CHAPTERS * PLANET_SIZE, 650000],
]);

const DIFFICULTY = [0.8, 1, 1.3];
/** What a star buys for each hero, as a share of the power of one of the chapter's enemies. */
const POWER_SHARE_PER_STAR = 0.003;
/** The statistics that a bonus can raise, with the fighting power that one point of each is worth. */
const BONUS_STATISTICS = [
  ['hp', 0.13],
  ['def', 2],
  ['atk', 2],
] as const;

/** A chapter's bonuses, all worth the same for each star. The statistics take turns at each price. */
const planetBonuses = (chapter: number) =>
  BONUS_PRICES.map((stars, index) => {
    const [statistic, powerPerPoint] = BONUS_STATISTICS[(index + chapter) % BONUS_STATISTICS.length]!;
    const enemyPower = planetPower[chapter * PLANET_SIZE]! / SITES.length;
    return { star_number: stars, [statistic]: round((stars * POWER_SHARE_PER_STAR * enemyPower) / powerPerPoint) };
  });

/** Every third planet is home to a pet, whose pieces lie in the planet's box: the more, the rarer the pet. */
function petPieces(chapter: number, tier: number): [id: number, amount: number][] {
  if (chapter % 3 !== 2) return [];
  const { pieceID, quality } = pets[Math.floor(chapter / 3)]!;
  return [[pieceID, tier * quality]];
}

const planet: Dungeon = {
  type: DungeonType.PLANET,
  openLv: PETS_OPEN_LV,
  cost: { id: VITALITY, amount: 0 },
  chapter: Array.from({ length: PLANET_CHAPTERS }, (_, chapter) => ({
    id: 601 + chapter,
    name: `第${chapter + 1}号星球`,
    icon: worldOf(chapter),
    starRewardConfig: [3, 6, 9].map(
      (stars, index) =>
        [
          stars,
          amounts(
            [PET_ESSENCE, (6 + Math.floor(chapter / 2)) * (index + 1)],
            [PET_PILL, (20 + 2 * chapter) * (index + 1)],
            ...petPieces(chapter, index + 1),
          ),
        ] as const,
    ),
    starAttributeConfig: planetBonuses(chapter),
  })),
  checkPoint: planetPower.map((power, index): Checkpoint => {
    const chapter = Math.floor(index / PLANET_SIZE);
    const isLast = index % PLANET_SIZE === PLANET_SIZE - 1;
    const fighters = enemyLineup(index * 3, gradeOf(chapter, PLANET_CHAPTERS), power, 5, isLast);
    const stones: [id: number, amount: number][] = isLast ? [[PET_STONE, 1]] : [];
    return {
      id: index + 1,
      chapterID: 601 + chapter,
      name: `${chapter + 1}-${(index % PLANET_SIZE) + 1}`,
      // The portrait of a hero.
      icon: `${901001 + ((index * 7) % cast.length)}`,
      mapID: 'fubenmap_planet',
      monsters: fighters.map(({ combat, ...monster }) => {
        const [combat1, combat2, combat3] = DIFFICULTY.map(factor => Math.round(combat * factor));
        return { ...monster, combat1, combat2, combat3 };
      }),
      rewards: DIFFICULTY.map(
        (_, difficulty) => [difficulty + 1, amounts([PET_PILL, (15 + chapter) * (difficulty + 1)], ...stones)] as const,
      ),
    };
  }),
  times: runsForSale(vip => 1 + Math.floor(vip / 2)),
  extra: {
    helpTip: `1.每天可以免费出发1次，0点重置；
2.每关有三种难度，越难星星越多，奖励越好；
3.打完一个星球，用星星换全队属性加成，只在这次旅行里有效；
4.输了不扣血，换个阵容再来；
5.以前到过的地方，可以快速飞过去。`,
    freeRound: 1,
    showCost: 50,
  },
};

export const chapter: DraftOf<typeof chapterTable> = { dungeons: [normal, elite, gear, soul, dream, planet] };
