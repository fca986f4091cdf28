// The goods of the normal shop.
import { ShopItemListType, ShopItemSaleType } from '../common/enums/shop.ts';
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { shopTable } from '../common/tables/shop.ts';
import { ADVENTURE_CARD, CLOWN_CARD, PARK_CARD } from './item-ids.ts';

const { FOOD } = SystemID;

const { NORMAL, HOT, RECOMMEND } = ShopItemSaleType;

const goods: [
  shopID: number,
  saleType: number,
  icon: number,
  id: number,
  number: number,
  price: number,
  name: string,
][] = [
  [2010, NORMAL, FOOD, FOOD, 6000, 10, '猫粮'],
  [2020, RECOMMEND, 600031, FOOD, 100000, 150, '猫粮'],
  [2030, NORMAL, ADVENTURE_CARD, ADVENTURE_CARD, 1, 10, '冒险卡'],
  [2040, RECOMMEND, ADVENTURE_CARD, ADVENTURE_CARD, 20, 180, '冒险卡'],
  [2050, NORMAL, 600011, 600011, 1, 8, '护盾'],
  [2060, RECOMMEND, 600011, 600011, 5, 30, '护盾'],
  [2070, NORMAL, 600051, SystemID.HORN, 1, 5, '小喇叭'],
  [2080, NORMAL, CLOWN_CARD, CLOWN_CARD, 1, 20, '小丑卡'],
  [2090, HOT, PARK_CARD, PARK_CARD, 1, 230, '乐园卡'],
  [2100, NORMAL, SystemID.EQUIP_PIECE, SystemID.EQUIP_PIECE, 100, 50, '喵星陨石'],
];

const recharge: [payID: number, icon: number, name: string][] = [
  [9, SystemID.VIP, 'VIP月卡'],
  [2, 600090, '钻石x60'],
  [3, 600091, '钻石x120'],
  [4, 600092, '钻石x300'],
  [68, 600093, '钻石x640'],
  [67, 600094, '钻石x1280'],
  [10, 600095, '钻石x3600'],
  [8, 600096, '钻石x7120'],
];

export const shop: DraftOf<typeof shopTable> = {
  shopOpenLv: 1,
  goods: goods.map(([shopID, saleType, icon, itemID, number, emoney, name]) => ({
    shopID,
    icon,
    listType: ShopItemListType.ITEM,
    saleType,
    name: `${name}x${number}`,
    itemID,
    number,
    emoney,
  })),
  recharge: recharge.map(([shopID, icon, name]) => ({
    shopID,
    icon,
    listType: ShopItemListType.RECHARGE,
    saleType: NORMAL,
    name,
  })),
};
