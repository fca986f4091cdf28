// The welfare hub's page with a reward for each player that was invited.
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { clamp } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { board, CLAIMED_STAMP, onColor, onPaper, textButton } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { getItemIcon, getPlayerAvatar } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';
import type { InvitePlayerInfo } from './InviteProxy.ts';

/**
 * This sets both the bar's width and the travel of the progress mark, so the mark stays at the end
 * of the filled part only while the two share this value.
 */
const BAR_WIDTH_PX = 370;
const SLOT = { width: 140, height: 318 };
/**
 * The gap counts both in the list and in the page width, so that a page turn lands on the edge of
 * a slot.
 */
const GAP_PX = 8;
/** How many reward slots are visible at once. */
const IN_VIEW = 4;
/**
 * One page is 4 * (140 + 8) = 592 px. It includes the gap after the last slot, so scrolling by it
 * brings the next slot to the left edge. The list itself is one gap narrower, 584 px.
 */
const PAGE_WIDTH_PX = IN_VIEW * (SLOT.width + GAP_PX);

/**
 * The button and the claimed stamp occupy the same area at the bottom of the card, so `show` must
 * leave just one of them visible.
 */
const InviteFriendItemUI = layout(
  'ui.Activity.InviteFriendItemUI',
  {
    img_card: image({ skin: 'res/invitefriend/kapian.png', sizeGrid: '30,30,36,30', fill: true }),
    lab_friendNum: label({ ...onPaper(22), centerX: 0, top: 20 }),
    box_avatar: view(() => AvatarUI, { centerX: 0, top: 54, scaleX: 0.5, scaleY: 0.5 }),
    list_gift: list(
      row(
        { width: 112, height: 38 },
        {
          img_item: image({ width: 38, height: 38, x: 6 }),
          lab_num: label({ ...onPaper(24), x: 52, y: 4 }),
        },
      ),
      { centerX: 0, top: 162, gap: 4 },
    ),
    btn_getGift: scaleButton({
      ...textButton('领取', 'green'),
      width: 112,
      height: 54,
      labelStyle: onColor(26),
      centerX: 0,
      bottom: 18,
    }),
    img_hasGift: image({ skin: CLAIMED_STAMP, centerX: 0, bottom: 12, scaleX: 0.84, scaleY: 0.84 }),
  },
  SLOT,
);

class InviteFriendItemView extends viewOf(() => InviteFriendItemUI) {
  /**
   * Fills the card for one slot, counted from 1. `player` is undefined while nobody has filled
   * that slot. Each call sets both the stamp and the button again, so a refresh can take a card
   * from vacant to claimable to claimed.
   */
  show(slot: number, rewards: readonly ItemInfo[], player: InvitePlayerInfo | undefined): void {
    const { btn_getGift, img_hasGift } = this;
    const { img_avatar } = this.box_avatar;
    this.lab_friendNum.text = `第${slot}位好友`;
    // The default picture differs between a filled and a vacant slot, so that a player without an
    // avatar does not look like a vacancy.
    img_avatar.defaultSkin = player ? getPlayerAvatar() : 'res/invitefriend/kongwei.png';
    img_avatar.skin = player?.avatar ?? '';
    this.list_gift.show(rewards, ({ in: cell }, { id, amount }) => {
      cell.img_item.skin = getItemIcon(id);
      cell.lab_num.text = numberFormat(amount);
    });
    img_hasGift.visible = !!player?.isRewarded;
    // A claimed slot shows the stamp instead of the button, an unclaimed one shows an enabled
    // button, and a vacant one shows the button disabled.
    btn_getGift.visible = !player?.isRewarded;
    btn_getGift.disabled = !player;
    btn_getGift.clickHandler = () => GameData.InviteProxy.requestInviteSuccessReward(slot);
  }
}

const InviteFriendUI = layout('ui.Activity.InviteFriendUI', {
  box_room: box(hubPageMargins, {
    box_page: box(
      { width: 700, height: 812, centerX: 0, centerY: 0 },
      {
        img_friends: image({ skin: 'res/invitefriend/haoyou.png', centerX: 0, top: 0 }),
        img_board: image({ ...board, left: 0, right: 0, top: 176, bottom: 0 }),
        lab_heading: label({ ...onPaper(30), text: '邀请进度', left: 34, top: 226 }),
        progress_invite: maskProgress({
          skin: 'res/common/bg/jindu.png',
          sizeGrid: '0,15,0,15',
          width: BAR_WIDTH_PX,
          left: 186,
          top: 230,
        }),
        img_progressMark: image({ skin: 'res/invitefriend/jindu.png', anchorX: 0.5, anchorY: 0.5, y: 243 }),
        lab_progress: label({ ...onPaper(30), right: 36, top: 226 }),
        list_invite: list(() => InviteFriendItemView, {
          centerX: 0,
          top: 294,
          width: PAGE_WIDTH_PX - GAP_PX,
          height: SLOT.height,
          repeatY: 1,
          gap: GAP_PX,
        }),
        btn_left: scaleButton({ skin: 'res/common/btn/zuoyouanniu.png', left: 2, top: 420 }),
        btn_right: scaleButton({ skin: 'res/common/btn/zuoyouanniu.png', right: 2, top: 420, scaleX: -1 }),
        btn_invite: scaleButton({ ...textButton('邀请好友', 'orange'), width: 300, centerX: 0, bottom: 96 }),
        lab_hint: label({ ...onPaper(24), text: '每日前6次发送邀请可获得随机礼物哟~', centerX: 0, bottom: 44 }),
      },
    ),
  }),
});

export class InviteFriendView extends screen(() => InviteFriendUI) {
  protected override createChildren(): void {
    this.btn_left.clickHandler = () => this.turnPage(-1);
    this.btn_right.clickHandler = () => this.turnPage(1);
    this.btn_invite.clickHandler = () => GameData.SDKProxy.showInviteMenu();
    // The first drawing uses whatever the proxy already holds. The status requested in `onOpened`
    // arrives later and redraws the page through the mediator.
    this.refreshView();
  }

  protected override onOpened(): void {
    GameData.InviteProxy.requestInviteStatus();
  }

  /**
   * Redraws the bar, the mark, the count and the cards from the proxy and the tables. It keeps no
   * state of its own, so it can run after any message.
   */
  refreshView(): void {
    const { invitedArr } = GameData.InviteProxy;
    const { maxFriend, rewards } = GameData.tables.invite;
    const { progress_invite } = this;
    progress_invite.value = invitedArr.length / maxFriend;
    // The bar's value must be set first, because the mark is placed from it. With 5 of 20 friends
    // the value is 0.25, which puts the mark's centre 0.25 * 370 = 92.5 px from the bar's left
    // edge.
    this.img_progressMark.x = progress_invite.x + progress_invite.value * BAR_WIDTH_PX;
    this.lab_progress.text = `${invitedArr.length}/${maxFriend}`;
    // The reward table is keyed by slot from 1 while the array counts from 0, so slot 1 reads
    // `invitedArr[0]`. Slots past the last invited player get undefined.
    this.list_invite.show([...rewards], (cell, [slot, items]) => cell.show(slot, items, invitedArr[slot - 1]));
  }

  private turnPage(pages: -1 | 1): void {
    const { scrollBar } = this.list_invite;
    // The current position is rounded to the nearest page before stepping, then clamped to the
    // scroll range. If the maximum is 888, a step right from 592 aims at 1184 and stops at 888; a
    // step left from there rounds 1.5 up to page 2 and returns to 592.
    const value = clamp((Math.round(scrollBar.value / PAGE_WIDTH_PX) + pages) * PAGE_WIDTH_PX, 0, scrollBar.max);
    // A turn that is still running is stopped first, or two tweens would drive the same scroll
    // value.
    tweens.stop(scrollBar);
    tweens.to(scrollBar, { value }, 500, 'sineOut');
  }
}

export class InviteFriendViewMediator extends ScreenMediator<InviteFriendView> {
  /**
   * The handler ignores the message's contents because `refreshView` reads the proxy, so the proxy
   * must be updated before this runs.
   */
  override interests = [
    on(
      [
        's2c_get_invite_suc_gift_response',
        's2c_get_invite_rand_gift_response',
        's2c_invited_player_and_gift_status_response',
        's2c_invite_player_success_notify',
      ],
      () => this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    InviteFriendView: object;
  }
}
