// The shop street: one front for each of the six shops.
import { PieceShopType } from '../../../common/enums/shop.ts';
import { GameData } from '../../app/GameData.ts';
import { label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { mark } from '../../ui/badges.ts';
import { popup } from '../../ui/common/frames.ts';
import { onColor } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { freeRefreshText } from './piece-shop-kinds.ts';

interface Entry {
  readonly view: 'ShopView' | `${'Equip' | 'Hero' | 'Family' | 'Talisman' | 'Pet'}ShopView`;
  readonly skin: string;
  readonly pieceShop?: PieceShopType;
  /** A grey entry still answers a tap, with the reason why it does not open. */
  readonly isGray?: () => boolean;
}

const hasFamily = () => GameData.FamilyProxy.myFamilyID !== 0;

const entries: readonly Entry[] = [
  { view: 'ShopView', skin: 'res/shopentrance/shop01.png' },
  { view: 'EquipShopView', skin: 'res/shopentrance/shop02.png', pieceShop: PieceShopType.Equip },
  { view: 'HeroShopView', skin: 'res/shopentrance/shop03.png', pieceShop: PieceShopType.Hero },
  {
    view: 'FamilyShopView',
    skin: 'res/shopentrance/shop04.png',
    isGray: () => !hasFamily() || !GameData.UserProxy.hasLv(GameData.tables.family.openLv),
  },
  {
    view: 'TalismanShopView',
    skin: 'res/shopentrance/shop05.png',
    pieceShop: PieceShopType.Talisman,
    isGray: () => !GameData.UserProxy.hasLv(GameData.tables.magic_equip_shop.openLv),
  },
  { view: 'PetShopView', skin: 'res/shopentrance/shop06.png', pieceShop: PieceShopType.Pet },
];

const ShopEntranceItemUI = layout(
  'ui.Shop.ShopEntranceItemUI',
  {
    btn_content: scaleButton(
      { skin: 'res/shopentrance/shop01.png' },
      { freeRefreshTimes: label({ ...onColor(23), centerX: 0, centerY: 71 }) },
    ),
  },
  { width: 315, height: 194 },
);

const ShopEntranceUI = layout(
  'ui.Shop.ShopEntranceUI',
  popup('商  店', 696, 716, {
    list_shop: list(() => ShopEntranceItemUI, {
      columns: 2,
      spaceX: 10,
      spaceY: 15,
      centerX: 0,
      y: 64,
      height: 612,
    }),
  }),
);

export class ShopEntranceView extends screen(() => ShopEntranceUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    onTap(this.img_maskbg, () => this.leave());
  }

  protected override onOpen(): void {
    this.list_shop.show(entries, (cell, { view, skin, pieceShop, isGray }) => {
      const { PieceShopProxy } = GameData;
      const isFree = pieceShop !== undefined && PieceShopProxy.hasFreeRefresh(pieceShop);
      cell.btn_content.skin = skin;
      cell.btn_content.gray = !!isGray?.();
      cell.btn_content.clickHandler = () => this.enter(view);
      cell.freeRefreshTimes.text = isFree ? freeRefreshText(PieceShopProxy.getShopStatusInfo(pieceShop)) : '';
      mark(cell, isFree, { x: 10, y: 10 });
    });
    UIManager.listItemSlide(this.list_shop);
  }

  private enter(view: Entry['view']): void {
    if (view === 'FamilyShopView' && !hasFamily()) UIManager.showToast('请先加入家族');
    else this.goTo(view);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ShopEntranceView: object;
  }
}
