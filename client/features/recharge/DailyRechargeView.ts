// The welfare hub's page with today's paid gift alone. Editions without `EnableTmpDailyGift` show it.
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { onPaper, textButton } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { boardBelowScene, fixedPage, scene } from './page-parts.ts';

const HOST_HERO_ID = 901013;
/**
 * The time of one full turn of the ring: after 3125 ms it stands at 180 degrees.
 */
const RING_TURN_MS = 6250;
/**
 * The time in which a balloon goes once up and down and is back where it began.
 */
const BALLOON_DRIFT_MS = 1667;
/** The heights at which the balloons hang, from left to right. */
const BALLOON_HEIGHTS_PX = [190, 100, 50, 26, 18, 26, 50, 100, 190];

/**
 * Shared by the buy button and its "already bought" twin, which lie on the same spot.
 * `refreshView` shows one of them at a time.
 */
const action = { width: 280, centerX: 0, bottom: 84 };
const balloonCell = box({ width: 70, height: 320 }, { img_balloon: image({ skin: 'res/recharge/balloon.png' }) });
/**
 * The ring is anchored at its middle, so that it spins in place around (100, 100). The picture has
 * the same centre: 35 + 130 / 2 = 100. Whoever moves or resizes one has to adjust the other.
 */
const giftCell = box(
  { width: 200, height: 250 },
  {
    img_ring: image({ skin: 'res/recharge/ring.png', anchorX: 0.5, anchorY: 0.5, x: 100, y: 100 }),
    img_item: image({ width: 130, height: 130, x: 35, y: 35, mouseEnabled: true }),
    box_price: row(
      { gap: 6, align: 'middle', centerX: 0, y: 200 },
      { icon_item: image({ width: 44, height: 44, mouseEnabled: true }), lab_num: label(onPaper(32)) },
    ),
  },
);

const DailyRechargeUI = layout('ui.Activity.DailyRechargeUI', {
  box_room: box(hubPageMargins, {
    box_page: box(fixedPage, {
      img_scene: scene('res/recharge/party.png'),
      list_balloon: list(balloonCell, { repeatY: 1, centerX: 0, y: 10 }),
      img_hero: view(() => HeroAniItemView, { scaleX: 0.45, scaleY: 0.45, x: 260, y: 198 }),
      img_board: boardBelowScene(504),
      list_gift: list(giftCell, { repeatY: 1, centerX: 0, top: 550 }),
      btn_buy: scaleButton({ ...textButton('￥30', 'orange'), ...action }),
      btn_hasGotten: scaleButton({ ...textButton('已购买', 'orange'), ...action, disabled: true }),
      lab_limit: label({ ...onPaper(26), text: '每日限购一次哦！', centerX: 0, bottom: 42 }),
    }),
  }),
});

export class DailyRechargeView extends screen(() => DailyRechargeUI) {
  protected override createChildren(): void {
    this.img_hero.reset(HOST_HERO_ID);
    // The list only has to create one cell for each height. The callback stays empty because
    // `animate` places the balloons on every frame.
    this.list_balloon.show(BALLOON_HEIGHTS_PX, () => {});
    this.refreshView();
    clock.eachFrame(this, this.animate);
  }

  refreshView(): void {
    const { RechargeProxy } = GameData;
    // Both buttons are set before the early return below, so they are right even when there is no
    // gift to show.
    this.btn_hasGotten.visible = RechargeProxy.hasDailyRecharged;
    this.btn_buy.visible = !RechargeProxy.hasDailyRecharged;
    const gift = RechargeProxy.getDailyRechageInfo();
    // There is no gift until the server has told the weekday. Price, handler and rewards then stay
    // as they are until a later notice calls this method again.
    if (!gift) return;
    this.btn_buy.label = `￥${gift.price / 100}`;
    // The handler is replaced on each redraw, because it holds on to the gift of that moment.
    // After a change of day or of level band, an old one would ask for the wrong pay id.
    this.btn_buy.clickHandler = () => RechargeProxy.requestRecharge(gift.payID);
    this.list_gift.show(gift.rewards, ({ in: cell }, { id, amount }) => {
      cell.lab_num.text = numberFormat(amount);
      // The large picture in the ring and the small icon beside the amount stand for the same
      // item, so both get its skin and its tip.
      for (const icon of [cell.img_item, cell.icon_item]) {
        icon.skin = getItemIcon(id);
        UIManager.addTipItem(icon, id);
      }
    });
  }

  private animate(): void {
    // The angle follows from the clock and is not added up frame by frame, so the speed does not
    // depend on the frame rate and a skipped frame leaves no lag.
    for (const { in: cell } of this.list_gift.cells) cell.img_ring.rotation = (360 * clock.now) / RING_TURN_MS;
    const phase = (2 * Math.PI * clock.now) / BALLOON_DRIFT_MS;
    this.list_balloon.cells.forEach(({ in: cell }, index) => {
      // Each balloon swings 5 px around its own height, one radian ahead of its left neighbour, so
      // that a wave runs through the row. At phase 0 the first hangs at 190 and the second at 100
      // + 5 * sin(1), about 104.2. The index fits the array because the list was built from it.
      cell.img_balloon.y = BALLOON_HEIGHTS_PX[index]! + 5 * Math.sin(phase + index);
    });
  }
}

export class DailyRechargeViewMediator extends ScreenMediator<DailyRechargeView> {
  override interests = [
    on(['s2c_recharge_success_notify', 's2c_daily_recharge_data_notify', 'NEW_DAY_COME'], () =>
      this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DailyRechargeView: object;
  }
}
