/*
 * Pins the equipment, talisman and bag rules to exact results for levels, costs, refusals and
 * counts. The tests share one set of content tables, so many expected numbers and toasts follow
 * that content and must change with it. Two small builders make talismans and players, and each
 * test overrides just what its rule depends on. A refusal function answers undefined when the
 * action is allowed, so `toBeUndefined` marks the permitted case.
 */
import { expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import {
  equipLevelCost,
  getCanLvUpEquipAndLv,
  masterLevel,
  refuseEquipLevel,
  refuseEquipLevelsUpTo,
  refuseEquipStep,
} from './equipment.ts';
import { isBagFull, itemCount, sumItems } from './items.ts';
import { newPlayer, type PlayerState, type TreasureState } from './player.ts';
import { refuseTreasureLevel, refuseTreasureStep, treasureLevelStatistics } from './treasure.ts';

const { tables } = checkedTables();
/**
 * Two calls with different ids make copies of the same template, free and unraised by default,
 * which the step test relies on.
 */
const treasure = (id: number, more: Partial<TreasureState> = {}): TreasureState => ({
  id,
  tplId: 700001,
  lv: 0,
  step: 0,
  hero: 0,
  ...more,
});
/**
 * The gold is fixed at 1000, so a test varies only level, items and talismans. Talismans are keyed
 * by id: a repeated id would replace the earlier one.
 */
const player = (lv: number, items: [number, number][], ...talismans: TreasureState[]): PlayerState => {
  const start = newPlayer();
  const owned = new Map(talismans.map(one => [one.id, one]));
  return { ...start, user: { ...start.user, lv, gold: 1000 }, items: new Map(items), talismans: owned };
};

// The cost starts at the current level: 0 with a count of 3 adds the prices of levels 0, 1 and 2.
// Without a count, 99 pays for one level.
it('sums the gold of several levels', () => {
  expect(equipLevelCost(tables, 0, 3)).toBe(290);
  expect(equipLevelCost(tables, 99)).toBe(2930000);
});

it.each([
  [4, 0],
  [12, 2],
  [100, 20],
])('a lowest level of %i makes master level %i', (lowest, level) => {
  const worn = [lowest, 100, 100, 100].map((lv, id) => ({ id, tplId: 500001, lv, hero: 1 }));
  expect(masterLevel(tables, 1, worn)).toBe(level);
  // Dropping the lowest piece leaves three at level 100, yet the result is 0, because all four
  // slots must be filled.
  expect(masterLevel(tables, 1, worn.slice(1))).toBe(0);
});

it("limits an equipment's level to the player's level", () => {
  const equip = { id: 1, tplId: 500001, lv: 4, hero: 0 };
  expect(refuseEquipLevel(tables, player(4, []), equip)?.toast).toBe('装备强化不能超过玩家等级。');
  // The target, 101, is above both the table's end and the player's level; the maximum is checked
  // first and decides the toast.
  expect(refuseEquipLevel(tables, player(100, []), { ...equip, lv: 100 })?.toast).toBe('装备已达到最大等级');
  expect(refuseEquipLevel(tables, player(5, []), equip)).toBeUndefined();
});

// Below the maximum, the player's level must cover all five levels: 97 + 5 = 102 is over 100, and
// 4 + 5 = 9 is over 8 but fits 9. At level 100 that check is skipped, so the maximum is reported
// instead.
it.each([
  [97, 100, '装备强化不能超过玩家等级。'],
  [100, 100, '装备已达到最大等级'],
  [4, 8, '装备强化不能超过玩家等级。'],
  // The gold covers only some of the five levels.
  [4, 9, undefined],
])('x5 on a piece of level %i, at player level %i, toasts %s', (lv, playerLv, toast) => {
  const equip = { id: 1, tplId: 500001, lv, hero: 0 };
  expect(refuseEquipLevelsUpTo(tables, player(playerLv, []), equip, 5)?.toast).toBe(toast);
});

it.each([
  [10, 500001, { toast: '装备进阶系统11级开启' }],
  [11, 500015, { toast: '装备已达到最大品阶', code: 445 }],
  [11, 500001, { short: { id: 610002 }, code: 446 }],
])('refuses a step-up at player level %i of %i without materials', (playerLv, tplId, refusal) => {
  // `toMatchObject` compares only the fields in the row, so the first row leaves the code
  // unchecked and the last one the toast.
  expect(refuseEquipStep(tables, player(playerLv, []), { id: 1, tplId, lv: 0, hero: 0 })).toMatchObject(refusal);
});

// Ids are positions in `levels`. For 8, 5, 12, 5 the distinct levels are 5, 8 and 12, so pieces 1
// and 3 rise by 8 - 5 = 3. With a single distinct level, the next one defaults to one higher.
it.each([
  { levels: [8, 5, 12, 5], raised: [1, 3], count: 3 },
  { levels: [9, 9, 9, 9], raised: [0, 1, 2, 3], count: 1 },
  { levels: [7], raised: [0], count: 1 },
])('the one-key level-up of $levels adds $count to the pieces $raised', ({ levels, raised, count }) => {
  const choice = getCanLvUpEquipAndLv(levels.map((lv, id) => ({ id, tplId: 500001, lv, hero: 1 })));
  expect([choice.equips.map(({ id }) => id), choice.count]).toEqual([raised, count]);
});

it('adds the talents up to a level, and caps at the highest level', () => {
  const table = tables.magic_equip;
  // The last argument overrides the talisman's own level 14, so one piece can be measured at
  // several levels.
  const at = (lv: number) => treasureLevelStatistics(table, treasure(1, { lv: 14 }), lv);
  expect(at(0)).toEqual({ hp: 1050, atk: 100, def: 20 });
  expect(at(15).def - at(14).def).toBe(4 + 8);
  expect(at(51)).toEqual(at(50));
});

it('takes only spare copies for a step', () => {
  const raised = treasure(1, { step: 1 });
  const stones: [number, number][] = [[610014, 100]];
  // The stones suffice, so the missing copy is what is reported: the talisman being raised does
  // not count as its own material, nor does one worn by hero 5 below.
  expect(refuseTreasureStep(tables, player(30, stones, raised), raised)?.short).toEqual({ id: 700001, amount: 1 });
  expect(refuseTreasureStep(tables, player(30, stones, raised, treasure(2, { hero: 5 })), raised)?.short?.id).toBe(
    700001,
  );
  expect(refuseTreasureStep(tables, player(30, stones, raised, treasure(3)), raised)).toBeUndefined();
  expect(refuseTreasureLevel(tables, player(25, []), raised)?.toast).toBe('未达到开放等级');
  expect(refuseTreasureLevel(tables, player(27, []), treasure(1, { lv: 13 }))?.toast).toBe('玩家等级不足');
});

it('finds a count for every kind of id', () => {
  const who = { ...player(30, [[600030, 7]], treasure(1), treasure(2, { lv: 1 })), activeDegree: 9 };
  // Talisman 2 has level 1 and is left out, so 700001 counts 1. An item the player lacks and an
  // unknown id both give 0.
  expect([1, 2, 6, 600030, 600040, 700001, 123456].map(id => itemCount(who, id))).toEqual([30, 1000, 9, 7, 0, 1, 0]);
});

it('fills a bag with exactly its limit', () => {
  // The ids must differ, or the map in `player` would hold fewer than 200 talismans.
  const talismans = Array.from({ length: 200 }, (_, id) => treasure(id));
  expect(isBagFull(tables, player(30, [], ...talismans), 'TALISMAN')).toBe(true);
  expect(isBagFull(tables, player(30, [], ...talismans.slice(1)), 'TALISMAN')).toBe(false);
  expect(isBagFull(tables, player(30, [], ...talismans), 'HERO')).toBe(false);
});

it('sums amounts by id in first-seen order, and skips zero amounts', () => {
  const list = [
    [2, 100],
    [600030, 0],
    [2, 50],
    [600030, 10],
  ].map(([id, amount]) => ({ id: id!, amount: amount! }));
  expect(sumItems(list)).toEqual([
    { id: 2, amount: 150 },
    { id: 600030, amount: 10 },
  ]);
});
