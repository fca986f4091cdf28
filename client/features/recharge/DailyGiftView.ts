// The welfare hub's page with the daily paid gifts of every level band, one weekday at a time.
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { rowCard } from '../../ui/common/RewardRowView.ts';
import { onColor, onPaper, textButton } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { boardBelowScene, listOnBoard, scene, tallPage } from './page-parts.ts';

/** From Sunday, which is weekday 0. */
const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];

/**
 * The item view is drawn at half scale at the left edge, and the amount starts at x 72 to its
 * right. A change to either the scale or the cell's width of 146 has to keep room for both.
 */
const itemCell = box(
  { width: 146, height: 66 },
  {
    box_item: view(() => GetItemRenderView, { scaleX: 0.5, scaleY: 0.5 }),
    lab_number: label({ ...onPaper(26), x: 72, centerY: 0 }),
  },
);

const DailyGiftItemUI = layout(
  'ui.Activity.DailyGiftItemUI',
  {
    img_bg: image({ ...rowCard, fill: true }),
    list_item: list(itemCell, { repeatY: 1, x: 22, centerY: -2 }),
    btn_buy: scaleButton({ ...textButton('', 'orange'), width: 150, right: 22, top: 10 }),
    lab_lv: label({ ...onPaper(22), width: 170, align: 'center', right: 12, top: 90 }),
  },
  { width: 642, height: 132 },
);

const weekTab = box(
  { width: 90, height: 66 },
  {
    btn_turn: scaleButton({ skin: 'res/recharge/weekday.png', labelStyle: { ...onColor(26), centerY: -3 } }),
  },
);

const DailyGiftUI = layout('ui.Activity.DailyGiftUI', {
  box_room: box(hubPageMargins, {
    box_page: box(tallPage, {
      img_scene: scene('res/recharge/parcels.png'),
      lab_page: label({ ...onColor(56), color: '#ffe36b', x: 44, y: 50 }),
      img_board: boardBelowScene(),
      list_week: list(weekTab, { repeatY: 1, gap: 2, centerX: 0, top: 328 }),
      list_gift: list(() => DailyGiftItemUI, { ...listOnBoard, top: 402 }),
    }),
  }),
});

export class DailyGiftView extends screen(() => DailyGiftUI) {
  /**
   * Serves both as the index into `WEEKDAYS` and as the key into each band's `days`, so both have
   * to count from Sunday as 0.
   */
  private week = 0;

  /**
   * The tabs are filled once, since the names of the weekdays don't change. A tap on one goes
   * through `onturnPage`, which redraws the title and the gifts but leaves the tabs alone.
   */
  protected override createChildren(): void {
    this.list_week.show(WEEKDAYS, ({ in: { btn_turn } }, name, week) => {
      btn_turn.label = name;
      btn_turn.clickHandler = () => this.onturnPage(week);
    });
    this.refreshView();
  }

  refreshView(): void {
    const { RechargeProxy, tables } = GameData;
    // Undefined once today's gift has been bought, and also while the server has not yet told the
    // weekday. No gift equals undefined, so every buy button is then disabled.
    const onSale = RechargeProxy.hasDailyRecharged ? undefined : RechargeProxy.getDailyRechageInfo();
    this.lab_page.text = `${WEEKDAYS[this.week]}礼包`;
    this.list_gift.show(tables.everyday_pay.bands, (cell, { lvMin, lvMax, days }) => {
      // Both assertions lean on the tables: each band needs an entry for all seven weekdays, and
      // each pay id needs its goods. A gap would throw at `gift.price` and stop the drawing of the
      // list.
      const gift = RechargeProxy.getRechargeInfo(days.get(this.week)!)!;
      cell.lab_lv.text = `等级${lvMin}~${lvMax}`;
      // Prices are in fen, so 3000 is shown as ¥30.
      cell.btn_buy.label = `¥${gift.price / 100}`;
      // Compares the objects themselves, not their ids. It works as long as both lookups hand out
      // the same entry of the pay table; a copy on either side would disable today's gift too.
      cell.btn_buy.disabled = gift !== onSale;
      cell.btn_buy.clickHandler = () => RechargeProxy.requestRecharge(gift.payID);
      cell.list_item.show(gift.rewards, ({ in: item }, { id, amount }) => {
        item.box_item.setItem(id);
        item.lab_number.text = numberFormat(amount);
      });
    });
  }

  private onturnPage(week: number): void {
    // Has to be set before the redraw, because `refreshView` takes the weekday from this field and
    // not from an argument.
    this.week = week;
    this.refreshView();
  }
}

export class DailyGiftViewMediator extends ScreenMediator<DailyGiftView> {
  /**
   * A purchase takes today's gift off sale, and a new day puts another one on, so the buttons are
   * worked out afresh after each of these.
   */
  override interests = [
    on(['s2c_recharge_success_notify', 's2c_daily_recharge_data_notify', 'NEW_DAY_COME'], () =>
      this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DailyGiftView: object;
  }
}
