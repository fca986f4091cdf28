import { ShopItemListType } from '../../../common/enums/shop.ts';
import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { formatNum2Str } from '../numbers.ts';
import { getItemIcon } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { onTap } from '../widgets/press.ts';
import { onColor } from './styles.ts';

/** The counter plates reuse artwork that is drawn larger than the bar needs. */
const SCALE = { scaleX: 0.78, scaleY: 0.78 };
/** The distances of the two counters from the bar's right edge. */
const [FIRST_RIGHT_PX, SECOND_RIGHT_PX] = [190, 6];

const plate = (right: number) => ({
  skin: 'res/common/bg/jinbidi.png',
  sizeGrid: '0,30,0,30',
  width: 218,
  right,
  centerY: 0,
  ...SCALE,
});
const amount = () => label({ ...onColor(30), centerX: -2, centerY: -3 });
const more = () => image({ skin: 'res/common/btn/jiahao.png', right: -6, centerY: -1 });
const icon = (right: number) => image({ right: right + 134, centerY: -1, width: 54, height: 54 });

const CommonTopMenuUI = layout(
  'ui.Common.CommonTopMenuUI',
  {
    img_itemBg1: image(plate(FIRST_RIGHT_PX), { lab_item1: amount(), btn_additem1: more() }),
    img_item1: icon(FIRST_RIGHT_PX),
    img_itemBg2: image(plate(SECOND_RIGHT_PX), { lab_item2: amount(), btn_additem2: more() }),
    img_item2: icon(SECOND_RIGHT_PX),
  },
  { width: 720, height: 64 },
);

/** The room between icon and plus sign. A longer amount is shrunk to fit. */
const AMOUNT_WIDTH_PX = 120;

/** The maximum of each currency that is shown with one, as in "86/120". */
const limits: Readonly<Record<number, () => number>> = {
  [SystemID.VITALITY]: () => GameData.tables.power.powerMax,
  [SystemID.EXP]: () => GameData.tables.lv.exp.get(GameData.UserProxy.userInfo.lv) ?? 0,
};

/** The screen that opens when the player taps a currency to get more. */
const sources: Readonly<Record<number, () => void>> = {
  [SystemID.GOLD]: () => UIManager.startup('FortuneView'),
  [SystemID.MONEY]: () => UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE }),
  [SystemID.VITALITY]: () => UIManager.startup('VitalityLessView', { type: true }),
};

/** The top bar with two currency counters. Screens name it `box_topmenu`, so that only the topmost bar shows. */
export class CommonTopMenuView extends viewOf(() => CommonTopMenuUI) {
  private readonly counters = [
    {
      id: 0,
      isNew: true,
      plate: this.img_itemBg1,
      icon: this.img_item1,
      amount: this.lab_item1,
      more: this.btn_additem1,
    },
    {
      id: 0,
      isNew: true,
      plate: this.img_itemBg2,
      icon: this.img_item2,
      amount: this.lab_item2,
      more: this.btn_additem2,
    },
  ];
  private isManual = false;
  private hasAddButtons = true;
  /** Formats the gold count. A screen may replace it with a shorter format. */
  formatGold = formatNum2Str;

  protected override createChildren(): void {
    for (const counter of this.counters) {
      const { plate, amount } = counter;
      onTap(plate, () => this.findMore(counter.id));
      amount.on('resize', this, () => amount.scale(Math.min(1, AMOUNT_WIDTH_PX / amount.width)));
    }
    for (const id of Object.values(SystemID)) {
      GameData.ReminderProxy.registerItemChgReminder(this, id, () => {
        if (!this.isManual) this.refreshView();
      });
    }
    this.setItem(SystemID.GOLD, SystemID.MONEY);
  }

  /** Chooses the two currencies. With `isManualUpdate` the amounts change only when `refreshView` is called. */
  setItem(itemID1: number, itemID2: number, hideAddBtn = false, isManualUpdate = false): void {
    this.isManual = isManualUpdate;
    this.hasAddButtons = !hideAddBtn;
    for (const [i, id] of [itemID1, itemID2].entries()) {
      const counter = this.counters[i]!;
      if (id === counter.id) continue;
      counter.id = id;
      counter.isNew = true;
      counter.icon.skin = getItemIcon(id);
      UIManager.addTipItem(counter.icon, id, true);
    }
    this.refreshView();
  }

  /** Makes both counters count to the player's current amounts. */
  refreshView(): void {
    for (const counter of this.counters) {
      const limit = limits[counter.id];
      UIManager.addNumberChangeEffect(counter.amount, GameData.ItemProxy.getItemCount(counter.id), {
        stepScale: counter.isNew ? -1 : 0,
        formatHandler: limit
          ? value => `${value}/${limit()}`
          : counter.id === SystemID.GOLD
            ? this.formatGold
            : formatNum2Str,
      });
      counter.isNew = false;
      const isSold = counter.id !== SystemID.MONEY || !GameData.RechargeProxy.isClosed;
      counter.more.visible = this.hasAddButtons && isSold;
    }
  }

  toggleAddButton(isShown: boolean): void {
    this.hasAddButtons = isShown;
    this.refreshView();
  }

  protected override onDestroy(): void {
    super.onDestroy();
    GameData.ReminderProxy.removeReminder(this);
    UIManager.removeTip(this);
  }

  private findMore(id: number): void {
    if (sources[id]) sources[id]();
    else if (GameData.ShopProxy.getHotGoodsList(id).length)
      UIManager.startup('ShopView', { shopType: ShopItemListType.ITEM });
  }
}
