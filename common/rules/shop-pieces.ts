// The shops whose goods change: how often a player may have them changed.

import { PieceShopType } from '../enums/shop.ts';
import type { PieceShopTable } from '../tables/shop.ts';
import type { Tables } from '../tables.ts';

const names = {
  [PieceShopType.Hero]: 'hero_shop',
  [PieceShopType.Equip]: 'equip_shop',
  [PieceShopType.Talisman]: 'magic_equip_shop',
  [PieceShopType.Pet]: 'pet_equip_shop',
} as const;

export const isPieceShop = (type: number): type is PieceShopType => type in names;

export const pieceShopTable = (tables: Tables, type: PieceShopType): PieceShopTable => tables[names[type]];

/** Refreshes a day: the first ones are free. */
export function freeRefreshes(shop: PieceShopTable, vip: number): number {
  return shop.refreshFreeNumber.get(vip) ?? 0;
}

/** All refreshes a day, the free ones included. A level above the last row has as many as that. */
export function maxRefreshes({ refreshMaxNumber }: PieceShopTable, vip: number): number {
  return refreshMaxNumber.get(Math.min(vip, refreshMaxNumber.last())) ?? 0;
}
