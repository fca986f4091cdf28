// The daily purchase limits, which rise with the VIP level.

import { DungeonType } from '../enums/battle.ts';
import type { PieceShopType } from '../enums/shop.ts';
import type { Tables } from '../tables.ts';
import { pricesOfDay } from './recharge-vip.ts';
import { maxRefreshes, pieceShopTable } from './shop-pieces.ts';

const upTo = (levels: Iterable<number>, vip: number) => [...levels].filter(level => level <= vip).length;

const runsBought = (type: DungeonType) => (tables: Tables, vip: number) =>
  tables.chapter.dungeons.get(type)?.times.get(vip)?.buyTimes ?? 0;

export const purchasesAllowed = {
  vitality: ({ buy_power }: Tables, vip: number) => pricesOfDay(buy_power.numbers, vip).length,
  /** The arena's limit includes its free fights. */
  arena: ({ arena }: Tables, vip: number) =>
    upTo(
      Array.from(arena.cost.values(), fight => fight.vip),
      vip,
    ),
  worldBoss: ({ world_boss }: Tables, vip: number) => upTo(world_boss.refresh.keys(), vip),
  dreamLand: runsBought(DungeonType.DRAEM),
  planetAdventure: runsBought(DungeonType.PLANET),
  familyDungeon: ({ family_chapter }: Tables, vip: number) => upTo(family_chapter.costNumber.keys(), vip),
  /** How often a piece shop's goods may be refreshed. */
  pieceShop: (tables: Tables, vip: number, shop: PieceShopType) => maxRefreshes(pieceShopTable(tables, shop), vip),
} satisfies Record<string, (tables: Tables, vip: number, shop: PieceShopType) => number>;

/** The next VIP level with a higher limit, and by how much it is higher; undefined if there is none. */
export function nextVipWithMore(
  tables: Tables,
  vip: number,
  allowed: (vip: number) => number,
): { vip: number; more: number } | undefined {
  const now = allowed(vip);
  for (const level of tables.vip.rewards.keys()) {
    const more = level > vip ? allowed(level) - now : 0;
    if (more > 0) return { vip: level, more };
  }
  return undefined;
}
