// The daily refresh limits of the piece shops.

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

/** The number of free refreshes a day. */
export function freeRefreshes(shop: PieceShopTable, vip: number): number {
  return shop.refreshFreeNumber.get(vip) ?? 0;
}

/** The number of refreshes a day, including the free ones. VIP levels beyond the table use its last row. */
export function maxRefreshes({ refreshMaxNumber }: PieceShopTable, vip: number): number {
  return refreshMaxNumber.get(Math.min(vip, refreshMaxNumber.last())) ?? 0;
}
