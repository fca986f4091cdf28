// The welfare hub's page of rewards for the total ever paid. The hub does not list it at present.
import { getSystemType } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { byClaimState, RewardRowView } from '../../ui/common/RewardRowView.ts';
import { onColor } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { openRechargeShop } from './open-shop.ts';
import { boardBelowScene, listOnBoard, previewHero, scene, tallPage } from './page-parts.ts';

/**
 * `lab_desc` is a child of `img_desc`, so hiding the strip hides its text as well.
 */
const RechargeUI = layout('ui.Activity.RechargeUI', {
  box_room: box(hubPageMargins, {
    box_page: box(tallPage, {
      img_scene: scene('res/recharge/piggy.png'),
      lab_title: label({ ...onColor(52), text: '充值返利', x: 44, y: 44 }),
      lab_slogan: label({ ...onColor(64), color: '#ffe36b', text: '送送送', x: 56, y: 120 }),
      box_hero: view(() => RankedHeroView, { scaleX: 0.4, scaleY: 0.4, x: 250, y: 10 }),
      img_desc: image(
        { skin: 'res/common/bg/gonggao.png', height: 46, centerX: 0, y: 238 },
        { lab_desc: label({ ...onColor(26), centerX: 0, centerY: 0 }) },
      ),
      img_board: boardBelowScene(),
      list_recharge: list(() => RewardRowView, listOnBoard),
    }),
  }),
});

export class RechargeView extends screen(() => RechargeUI) {
  protected override createChildren(): void {
    this.refreshView();
    // Runs after the first `refreshView`, once the list has its rows, and is not repeated when a
    // notice redraws them.
    UIManager.listItemSlide(this.list_recharge);
  }

  refreshView(): void {
    const { RechargeProxy, tables } = GameData;
    // In fen, as are the thresholds, in spite of the name `rmb`; they are divided by 100 for
    // display only. With 5000 paid, the tier of 10000 reads RMB100（50／100）.
    const total = RechargeProxy.rechargeValues;
    const tiers = byClaimState(tables.add_pay.thresholds, ([rmb]) => RechargeProxy.getAddRechargeStatus(rmb));
    this.list_recharge.show(tiers, (cell, [rmb, rewards]) =>
      cell.show({
        text: `累计充值金额RMB${rmb / 100}（${total >= rmb ? '已完成' : `${total / 100}／${rmb / 100}`}）`,
        rewards,
        status: RechargeProxy.getAddRechargeStatus(rmb),
        // Sends the threshold as it stands in the table, in fen. The amount in yuan from the row's
        // text would not match the key.
        claim: () => SocketManager.sendMsg('c2s_add_recharge_reward_req', { rmb }),
        missLabel: '充 值',
        go: openRechargeShop,
      }),
    );
    // Claiming a tier can change which hero is advertised, so the banner is redrawn along with the
    // rows.
    this.refreshBanner();
  }

  /** Advertises the first hero who is still to be claimed, or else the last one. */
  private refreshBanner(): void {
    const { RechargeProxy, RoleProxy, tables } = GameData;
    // Tiers without a hero yield an empty array and drop out, while the others keep the order of
    // the table. Where a tier holds several heroes, the last one counts.
    const offers = [...tables.add_pay.thresholds].flatMap(([rmb, rewards]) => {
      const hero = rewards.findLast(({ id }) => getSystemType(id) === 'HERO');
      return hero ? [{ rmb, heroID: hero.id }] : [];
    });
    // Looks at what has been claimed, not at what has been paid. With heroes at 10000 and 30000
    // fen, the first is shown until its tier is claimed, then the second, which stays once both
    // are claimed.
    const offer = offers.find(({ rmb }) => !RechargeProxy.claimedThresholds.has(rmb)) ?? offers.at(-1);
    // If no tier holds a hero, strip and hero are both hidden and the rest is skipped.
    this.img_desc.visible = this.box_hero.visible = !!offer;
    if (!offer) return;
    this.lab_desc.text = `累计充值满${offer.rmb / 100}送${RoleProxy.getRoleTemplate(offer.heroID)?.name}一只哟`;
    // Must come after the text is set, since it measures the label. The text is centred, so the
    // extra 30 leaves 15 px on each side: a text of 300 gets a strip of 330.
    this.img_desc.width = this.lab_desc.width + 30;
    this.box_hero.reset(offer.heroID, true, () => previewHero(offer.heroID));
  }
}

export class RechargeViewMediator extends ScreenMediator<RechargeView> {
  override interests = [
    on(['s2c_recharge_success_notify', 's2c_add_recharge_reward_ret'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RechargeView: object;
  }
}
