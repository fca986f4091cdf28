/*
 * Runs recycling from a player's possessions to its result: `recyclables` picks the candidates,
 * and their fee and returns are computed from that list. Expected values rest on the content
 * tables, including item names, so changed content can fail these tests.
 */
import { expect, test } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { RecycleType } from '../enums/recycle.ts';
import type { ItemInfo } from '../tables.ts';
import { newPlayer, type PlayerState } from './player.ts';
import { recyclables, recycleFee, recycleReturns } from './recycle.ts';

const { tables } = checkedTables();
const { EquipResolve, HeroReborn, HeroPieceResolve, MagicEquipResolve, MagicEquipReborn, PetReborn } = RecycleType;
const TIN_KNIGHT = 902001;

type Gear = [tplId: number, lv?: number, step?: number, hero?: number];
/**
 * Serial ids count from 1 in argument order, so the sorting test can name pieces by position. Each
 * piece has a step, which lets one helper fill equips, talismans and pets.
 */
const gear = (...pieces: Gear[]) =>
  new Map(pieces.map(([tplId, lv = 0, step = 0, hero = 0], i) => [i + 1, { id: i + 1, tplId, lv, step, hero }]));
const knight = { id: TIN_KNIGHT, lv: 10, star: 2, breakStep: 1, talismanID: 0, petID: 0 };
const heroes = new Map([[TIN_KNIGHT, knight]]);
/**
 * The higher id is inserted first, so a sorted result differs from the insertion order.
 */
const souls = new Map([[642001, 2]]).set(640001, 3);
const candidates = (type: RecycleType, owned: Partial<PlayerState>) =>
  recyclables(tables, { ...newPlayer(), ...owned }, type);
const named = (items: ItemInfo[]) =>
  items.map(({ id, amount }) => `${amount} ${tables.items.items.get(id)?.name}`).join(', ');

// The fee grows with the number of pieces: one costs 1000, two cost 2000. `%#` adds the row's
// index to the title, as several rows share a type.
test.each<[RecycleType, Partial<PlayerState>, string, string]>([
  [HeroPieceResolve, { items: souls }, '25000 金币', '92 喵魂玉'],
  [HeroReborn, { heroes }, '10 钻石', '7160 猫粮, 3345 金币, 90 魂魄, 150 喵喵突破丹'],
  [EquipResolve, { equips: gear([500001], [500001]) }, '2000 金币', '10 喵星陨石'],
  [EquipResolve, { equips: gear([500002, 3]) }, '1000 金币', '5 喵星陨石, 290 金币, 50 生锈铁钉, 5 入门武器图谱'],
  [
    MagicEquipResolve,
    { talismans: gear([700001, 2, 2]) },
    '20000 金币',
    '750 宝物培养丹, 150 宝物修炼石, 400 宝物精华',
  ],
])('recycle %i charges its fee and returns what was spent: %#', (type, owned, fee, returns) => {
  const things = candidates(type, owned);
  expect([named(recycleFee(things)), named(recycleReturns(things))]).toEqual([fee, returns]);
});

test('a rebirth turns a treasure and the copies that its steps consumed back into pieces', () => {
  const things = candidates(MagicEquipReborn, { talismans: gear([700001, 0, 5]) });
  // `treasureReturns` puts converted copies behind the materials, so the pieces are expected in
  // the last entry.
  expect(recycleReturns(things).at(-1)).toEqual({ id: 620001, amount: 60 });
});

test('only idle things are listed, the least valuable first, and for a rebirth only those that have grown', () => {
  const ids = (type: RecycleType, owned: Partial<PlayerState>) => candidates(type, owned).map(({ id }) => id);
  // Piece 3 is worn and drops out. Piece 4 precedes 2 by its lower level, and piece 1 comes last
  // for its higher template, despite level 0.
  expect(ids(EquipResolve, { equips: gear([500002], [500001, 4], [500001, 0, 0, TIN_KNIGHT], [500001]) })).toEqual([
    4, 2, 1,
  ]);
  // Piece 1 has not grown and piece 4 is worn. Level weighs more than step here: piece 3 at level
  // 0, step 1 precedes piece 2 at level 1, step 0.
  expect(ids(PetReborn, { pets: gear([710001], [710001, 1], [710001, 0, 1], [710001, 5, 0, TIN_KNIGHT]) })).toEqual([
    3, 2,
  ]);
  expect(ids(HeroPieceResolve, { items: new Map(souls).set(610002, 9) })).toEqual([640001, 642001]);
  // Serving as an assistant is enough to keep a hero off the list.
  expect(ids(HeroReborn, { heroes, assistants: new Map([[1, TIN_KNIGHT]]) })).toEqual([]);
});
