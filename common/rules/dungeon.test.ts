import { expect, test } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { itemSourceFaults } from '../../content/item-sources.ts';
import { DungeonType } from '../enums/battle.ts';
import { SystemID } from '../ids.ts';
import { findItemCheckpoint, playsPerDay, sweepCount } from './dungeon.ts';
import { newPlayer } from './player.ts';

const { NORMAL, ELITE, EQUIP, SOUL } = DungeonType;
const { tables } = checkedTables();
const dungeon = (type: number) => tables.chapter.dungeons.get(type)!;
const [SHIELD, NAIL, IRON, ROPE, CLOWN_CARD] = [600011, 610002, 610003, 610007, 601002];

test.each([
  [NORMAL, 37, Number.POSITIVE_INFINITY, 7],
  [NORMAL, 80, Number.POSITIVE_INFINITY, 10],
  [NORMAL, 3, Number.POSITIVE_INFINITY, 0],
  [ELITE, 100, 2, 2],
  [SOUL, 0, 5, 1],
])('kind %i with %i vitality and %d plays left is swept %i times', (type, vitality, left, count) => {
  const player = newPlayer();
  expect(sweepCount(dungeon(type), { ...player, user: { ...player.user, vitality } }, left)).toBe(count);
});

test.each([
  ['the highest checkpoint behind the player', ROPE, 8, 30, 7],
  ["not in a chapter above the player's level", ROPE, 8, 29, 5],
  ['the lowest one when none lies behind the player', IRON, 2, 16, 6],
  ['the first one for a beginner', NAIL, 1, 16, 1],
  ['a fixed reward too', SystemID.EQUIP_PIECE, 3, 16, 2],
  ['nothing for an item that the kind never gives', SystemID.SOUL, 8, 30, undefined],
])('the search for an item finds %s', (_, itemID, currentID, lv, found) => {
  expect(findItemCheckpoint(dungeon(EQUIP), itemID, currentID, lv)?.id).toBe(found);
});

test('the daily dungeons gain two plays at VIP 2, 5 and 8', () => {
  const plays = (type: number) => [0, 1, 2, 4, 5, 8, 10].map(vip => playsPerDay(dungeon(type), vip));
  expect(plays(EQUIP)).toEqual([8, 8, 10, 10, 12, 14, 14]);
  expect(plays(SOUL)).toEqual([5, 5, 7, 7, 9, 11, 11]);
});

test('the build names a source that never gives its item or is left out, and a material that drops nowhere', () => {
  const broken = checkedTables().tables;
  for (const [type, each] of broken.chapter.dungeons) {
    broken.chapter.dungeons.set(type, { ...each, drops: each.drops.filter(({ id }) => id !== ROPE) });
  }
  for (const [id, { itemID }] of broken.shop.goods) if (itemID === SHIELD) broken.shop.goods.delete(id);
  const [task] = broken.mission.tasks.values();
  broken.mission.tasks.set(task!.id, { ...task!, rewards: [{ id: CLOWN_CARD, amount: 1 }] });
  expect(itemSourceFaults(broken)).toEqual([
    '600011: its source Shop never gives it',
    '601002: it leaves out its source DailyTask',
    '610007: its source NormalDungeon never gives it',
    '610007: its source EquipDungeon never gives it',
    'advanced_lvup: material 610007 drops in no dungeon',
  ]);
});
