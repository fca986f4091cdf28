// VIP levels and their privileges.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { vipTable } from '../common/tables/recharge-vip.ts';
import { chapter } from './dungeon.ts';
import { BREAK_PILL, PET_PILL, TALISMAN_PILL, TALISMAN_STONE } from './item-ids.ts';
import { SHINES } from './reward-lists.ts';
import { VIP_LEVELS } from './vip-levels.ts';
import { buyPower } from './vitality.ts';
import { fortune } from './welfare-fortune.ts';

const { GOLD, VITALITY, FOOD, SOUL, HERO_SOUL } = SystemID;

type Gift = [id: number, number: number, effect?: number];

const levels: [fen: number, ...gifts: Gift[]][] = [
  [0, [GOLD, 30000], [FOOD, 10000]],
  [600, [GOLD, 100000], [FOOD, 30000], [VITALITY, 50], [500002, 1]],
  [3000, [GOLD, 300000], [FOOD, 100000], [VITALITY, 200], [701002, 1]],
  [7000, [GOLD, 500000], [FOOD, 200000], [TALISMAN_PILL, 20000], [502004, 1]],
  [18000, [GOLD, 700000], [FOOD, 300000], [PET_PILL, 20000], [711005, 1]],
  [35000, [SOUL, 100], [BREAK_PILL, 1500], [522004, 1], [502004, 1]],
  [55000, [SOUL, 150], [TALISMAN_PILL, 40000], [PET_PILL, 40000], [903028, 1, SHINES]],
  [80000, [SOUL, 200], [TALISMAN_STONE, 1500], [500007, 1, SHINES], [702003, 1, SHINES]],
  [120000, [SOUL, 350], [HERO_SOUL, 1000], [BREAK_PILL, 5000], [903029, 1, SHINES]],
  [200000, [SOUL, 700], [510007, 1, SHINES], [520007, 1, SHINES], [712002, 1, SHINES]],
  [300000, [SOUL, 1000], [HERO_SOUL, 2000], [502011, 1, SHINES], [903030, 1, SHINES]],
];

const byLevel = (...values: number[]) => values.map((value, vip) => [vip, value] as const);

const HOUR = 60 * 60;
const vitality = [0, 0, 0, 1, 1, 2, 2, 3, 3, 3, 4];
const workHours = [0, 0, 2, 2, 4, 4, 6, 6, 8, 8, 10];
const gifts = [0, 2, 4, 6, 8, 10, 15, 15, 20, 20, 25];
const friends = [0, 10, 20, 30, 40, 50, 70, 90, 110, 130, 150];

/** What is new on a level; all that went before stays. */
const NEWS: Readonly<Record<number, string[]>> = {
  1: ['名字变成红色，很远就能看见'],
  2: ['一键领取、一键赠送好友体力'],
  3: ['战斗可以跳过，直接看结果'],
};

/** By VIP level, the plays that a day has in all dungeons, with those that can be bought. */
const DAILY_PLAYS = VIP_LEVELS.map(vip =>
  chapter
    .dungeons!.flatMap(({ times = [] }) => times)
    .reduce((sum, row) => sum + (row.vip === vip ? row.number! + row.buyTimes! : 0), 0),
);

/** What can be done more often each day than on the level before. */
const moreOften = (vip: number): string[] => [
  ...(buyPower.numbers!.some(purchase => purchase.vip === vip) ? ['购买体力'] : []),
  ...(DAILY_PLAYS[vip]! > DAILY_PLAYS[vip - 1]! ? ['挑战副本'] : []),
  ...(fortune.numbers!.some(draw => draw.vip === vip) ? ['招财猫'] : []),
];

function privileges(vip: number): string {
  if (vip === 0) return '1.欢迎来到喵星，零食自备，毛线管够';
  const lines = [
    ...(NEWS[vip] ?? []),
    ...(vitality[vip]! > vitality[vip - 1]! ? [`每次恢复体力时多恢复${vitality[vip]}点`] : []),
    ...(workHours[vip]! > workHours[vip - 1]! ? [`甜点屋打工时间上限增加${workHours[vip]}小时`] : []),
    ...(gifts[vip]! > gifts[vip - 1]! ? [`每天多领${gifts[vip]}次好友体力`] : []),
    `好友上限增加${friends[vip]}位`,
    `每天${moreOften(vip).join('、')}的次数更多`,
  ];
  return [`{-1,color=#ff7800,包含VIP${vip - 1}所有特权}`, ...lines.map((line, index) => `${index + 1}.${line}`)].join(
    '\n',
  );
}

export const vip: DraftOf<typeof vipTable> = {
  rewards: levels.map(([money, ...items], vipLv) => ({
    vipLv,
    money,
    description: privileges(vipLv),
    items: items.map(([id, number, effect = 0]) => ({ id, number, effect })),
  })),
  vipVitality: byLevel(...vitality),
  vipWork: byLevel(...workHours.map(hours => hours * HOUR)),
  vipGift: byLevel(...gifts),
  vipFriend: byLevel(...friends),
  vipName: byLevel(0, 1),
  vipOnceGet: [
    [0, 0],
    [2, 1],
  ],
  vipOnceGive: [
    [0, 0],
    [2, 1],
  ],
  vipBattle: [
    [0, 0],
    [3, 1],
  ],
};
