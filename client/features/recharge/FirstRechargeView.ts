// The welfare hub's page with the gift for the first purchase.
import { firstRechargeGift } from '../../../common/rules/recharge.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { onColor, textButton } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { openRechargeShop } from './open-shop.ts';
import { boardBelowScene, fixedPage, previewHero, scene, showNamedGifts } from './page-parts.ts';

/**
 * Both buttons lie on the same spot, so no more than one may be visible at a time; `refreshView`
 * sees to that.
 */
const action = { width: 300, centerX: 0, bottom: 40 };
const stress = { ...onColor(52), color: '#ffe36b' };
/**
 * `as const` keeps `'middle'` as a literal type. Without it the property would widen to `string`
 * when the object is spread into the rows.
 */
const line = { gap: 10, align: 'middle', centerX: 0 } as const;

/**
 * `lab_heroName` has no text here, since the hero is known only from the tables; `createChildren`
 * fills it in.
 */
const FirstRechargeUI = layout('ui.Activity.FirstRechargeUI', {
  box_room: box(hubPageMargins, {
    box_page: box(fixedPage, {
      img_scene: scene('res/recharge/burst.png'),
      box_hero: view(() => RankedHeroView, { scaleX: 0.45, scaleY: 0.45, x: 260, y: 244 }),
      img_parcel: image({ skin: 'res/recharge/parcel.png', centerX: 0, y: 456 }),
      row_offer: row(
        { ...line, y: 30 },
        {
          lab_dear: label({ ...onColor(36), text: '亲~充值' }),
          lab_amount: label({ ...stress, text: '任意金额' }),
          lab_claim: label({ ...onColor(36), text: '即可领取' }),
        },
      ),
      row_hero: row(
        { ...line, y: 102 },
        {
          lab_talent: label({ ...onColor(36), text: '全能' }),
          lab_heroName: label(stress),
          lab_one: label({ ...onColor(36), text: '一只' }),
        },
      ),
      img_board: boardBelowScene(644),
      list_reward: list(() => GetItemRenderView, { repeatY: 1, gap: 50, height: 170, centerX: 0, top: 690 }),
      btn_recharge: scaleButton({ ...textButton('前往充值', 'orange'), ...action }),
      btn_getreward: scaleButton({ ...textButton('领 取', 'green'), ...action }),
    }),
  }),
});

export class FirstRechargeView extends screen(() => FirstRechargeUI) {
  /**
   * The hero, the name and the gifts come from the tables and stay the same while the page is
   * open, so they are set once. What depends on the player is left to `refreshView`.
   */
  protected override createChildren(): void {
    const { RechargeProxy, RoleProxy, tables } = GameData;
    const heroID = tables.first_pay.hero.id;
    this.btn_recharge.clickHandler = openRechargeShop;
    // The proxy sends nothing if the gift has been claimed already, so the handler needs no check
    // of its own.
    this.btn_getreward.clickHandler = () => RechargeProxy.requestFirstRechargeReward();
    this.box_hero.reset(heroID, true, () => previewHero(heroID));
    // A hero without a template leaves the name blank instead of breaking the page.
    this.lab_heroName.text = RoleProxy.getRoleTemplate(heroID)?.name ?? '';
    showNamedGifts(this.list_reward, firstRechargeGift(tables));
    this.refreshView();
  }

  /**
   * The two flags give three states. With nothing paid, the way to the shop shows. With 600 fen
   * paid and the gift unclaimed, the claim button shows. Once the gift is claimed,
   * `canClaimFirstGift` is false and both are hidden.
   */
  refreshView(): void {
    const { hasFirstRecharged, canClaimFirstGift } = GameData.RechargeProxy;
    this.btn_recharge.visible = !hasFirstRecharged;
    this.btn_getreward.visible = canClaimFirstGift;
  }
}

export class FirstRechargeViewMediator extends ScreenMediator<FirstRechargeView> {
  override interests = [
    on('s2c_recharge_success_notify', () => this.view.refreshView()),
    on(['s2c_get_first_recharge_gift_response', 's2c_player_login_complete_notify'], () => {
      // With the gift claimed this page has nothing left to offer, so the whole hub is closed. The
      // check reads the proxy's flag and not the message, so the proxy must have taken in the
      // server's answer before this runs. While the flag is unset, the hub stays open.
      if (GameData.RechargeProxy.hasGotFirstRechargeReward) UIManager.shutdown('ActivityView');
    }),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FirstRechargeView: object;
  }
}
