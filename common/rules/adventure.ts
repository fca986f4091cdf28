// What adventure events are worth, and when the prison guard comes. A level beyond a table's last row uses that row.
import { EVENT_ID } from '../enums/adventure.ts';
import { SystemID } from '../ids.ts';
import type { Rows } from '../tables/form.ts';
import type { ItemInfo, Tables } from '../tables.ts';

export const rowAtLevel = <T>(rows: Rows<T>, lv: number): T => rows.get(lv) ?? rows.get(rows.last())!;

/** The gold that an event with the multiplier 1 pays. */
export const eventGold = (tables: Tables, planetLv: number): number =>
  rowAtLevel(tables.adventure.eventGoods, planetLv).gold;

/** The events that are fixed on a planet level, each with the number of steps that come before it. */
export function fixedEvents({ adventure: { specific } }: Tables, planetLv: number) {
  const lv = Math.min(planetLv, specific.at(-1)?.lamp_lv ?? 0);
  return specific.filter(({ lamp_lv }) => lamp_lv === lv);
}

/** The number of the step, counted from 1, that brings the guard. */
export function guardStep(tables: Tables, planetLv: number): number | undefined {
  const row = fixedEvents(tables, planetLv).find(({ event }) => event === EVENT_ID.BOSS);
  return row && row.adventure_number + 1;
}

export const sealCost = (tables: Tables, planetLv: number): ItemInfo => ({
  id: SystemID.GOLD,
  amount: rowAtLevel(tables.lamp.challengeCosts, planetLv),
});

/** The heroes among whom the rescue at a planet level draws. */
export function rescuePool({ lamp }: Tables, planetLv: number) {
  const rule = lamp.special.findLast(({ first, every }) => planetLv === first || planetLv % every === 0);
  return lamp.heroes.filter(({ house }) => house === rule?.house);
}

/** What a won raid pays: the dessert shop's income of one period at the raider's level, multiplied. */
export const raidLoot = (tables: Tables, playerLv: number, multiplier: number): ItemInfo[] =>
  rowAtLevel(tables.work.rewards, playerLv).rewards.map(({ id, amount }) => ({ id, amount: amount * multiplier }));

/** Loot as the raid messages take it: the amount of gold, its item id, the amount of food, its item id. */
export const lootParams = (loot: readonly ItemInfo[]): number[] =>
  [SystemID.GOLD, SystemID.FOOD].flatMap(id => [loot.find(item => item.id === id)?.amount ?? 0, id]);
