// The shops whose goods change: how often a player may have them changed.
import type { PieceShopTable } from '../tables/recruit.ts';

/** Refreshes a day: the first ones are free. */
export function freeRefreshes(shop: PieceShopTable, vip: number): number {
  return shop.refreshFreeNumber.get(vip) ?? 0;
}

/** All refreshes a day, the free ones included. A level above the last row has as many as that. */
export function maxRefreshes({ refreshMaxNumber }: PieceShopTable, vip: number): number {
  return refreshMaxNumber.get(Math.min(vip, refreshMaxNumber.last())) ?? 0;
}
