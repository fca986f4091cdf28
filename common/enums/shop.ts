/** The tabs of the shop. */
export const ShopItemListType = { VITALITY: 1, ITEM: 2, RECHARGE: 3 } as const;
export type ShopItemListType = (typeof ShopItemListType)[keyof typeof ShopItemListType];

/** The badge on a goods cell. */
export const ShopItemSaleType = { NORMAL: 0, HOT: 1, RECOMMEND: 2 } as const;

/** The shops whose goods are drawn at random. */
export const PieceShopType = { Hero: 0, Equip: 1, Talisman: 2, Pet: 3 } as const;
export type PieceShopType = (typeof PieceShopType)[keyof typeof PieceShopType];
