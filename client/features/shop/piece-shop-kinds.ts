// What tells the four piece shops apart on their common screen.
import { PieceShopType } from '../../../common/enums/shop.ts';
import { type getSystemType, SystemID } from '../../../common/ids.ts';
import type { PieceShopStatusInfo } from './PieceShopProxy.ts';

/**
 * The common screen takes its texts, pictures and behavior from here, so a difference between the
 * shops belongs in this record rather than in a test for the shop type.
 */
export interface PieceShopKind {
  /**
   * The union admits just these four screen names, so a misspelled one fails to compile.
   */
  readonly view: `${'Hero' | 'Equip' | 'Talisman' | 'Pet'}ShopView`;
  readonly title: string;
  readonly keeper: string;
  /** The shop's own currency, of which the screen shows the amount held. */
  readonly currency: number;
  readonly timesCaption: string;
  readonly timePattern: string;
  /**
   * Gets the state of the one place being drawn, as goods in the same shop can differ in it.
   */
  readonly limitText: (isSoldOut: boolean) => string;
  /**
   * Left unset by the hero and equipment shops, which counts as no.
   */
  readonly answersWhenSoldOut?: boolean;
  /** The popup that tells of goods of these item kinds, in place of their tooltip. */
  readonly detail?: {
    readonly view: 'BagTalismanTipView' | 'BagPetTipView';
    readonly itemKinds: readonly ReturnType<typeof getSystemType>[];
  };
}

/**
 * Shared by the hero and equipment shops. The limit text ignores whether the goods are sold out.
 */
const basic = { timesCaption: '剩余次数:', timePattern: 'h:mm:ss', limitText: () => '限购1次' };
/**
 * Shared by the talisman and pet shops. Besides the limit text, the caption differs from the other
 * pair in its full-width colon.
 */
const treasure = {
  timesCaption: '剩余次数：',
  timePattern: 'hh:mm:ss',
  limitText: (isSoldOut: boolean) => (isSoldOut ? '已达购买上限' : '今日可购买1次'),
  answersWhenSoldOut: true,
};

/**
 * The Record type demands an entry for every piece shop type, so a new type does not compile until
 * it is described here.
 */
export const pieceShopKinds: Readonly<Record<PieceShopType, PieceShopKind>> = {
  [PieceShopType.Hero]: {
    ...basic,
    view: 'HeroShopView',
    title: '英雄商店',
    keeper: 'res/shop/keeper-hero.png',
    currency: SystemID.HERO_SOUL,
  },
  [PieceShopType.Equip]: {
    ...basic,
    view: 'EquipShopView',
    title: '装备商店',
    keeper: 'res/shop/keeper-equip.png',
    currency: SystemID.EQUIP_PIECE,
  },
  [PieceShopType.Talisman]: {
    ...treasure,
    view: 'TalismanShopView',
    title: '宝物商店',
    keeper: 'res/shop/keeper-talisman.png',
    currency: SystemID.MAGIC_EQUIP_ESSENCE,
    detail: { view: 'BagTalismanTipView', itemKinds: ['TALISMAN', 'TALISMAN_PIECE'] },
  },
  [PieceShopType.Pet]: {
    ...treasure,
    view: 'PetShopView',
    title: '宠物商店',
    keeper: 'res/shop/keeper-pet.png',
    currency: SystemID.PET_ESSENCE,
    detail: { view: 'BagPetTipView', itemKinds: ['PET', 'PET_PIECE'] },
  },
};

/**
 * Shows the free refreshes left over the total: with 3 in all and 1 used, it ends in 2/3.
 */
export const freeRefreshText = ({ maxPlayerFreeRefreshTimes: total, playerRefreshTimes }: PieceShopStatusInfo) =>
  `免费刷新次数 :${total - playerRefreshTimes}/${total}`;
