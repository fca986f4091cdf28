// The row in which the friend screen and the inbox list a player. Its buttons act on the friend model by themselves,
// and a tap beside them opens the player's card. The screen only has to draw its rows again after the replies.
import { FriendListType } from '../../../common/enums/friend.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';
import { Handler } from '../../engine/core/handler.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { formatNum2Str } from '../numbers.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import { onTap } from '../widgets/press.ts';
import { rowBackground } from './bag-rows.ts';
import { PlayerHeadView, PlayerNameView } from './player-head.ts';
import { onSingleTap } from './single-tap.ts';
import { onColor, onPaper, TEXT_GOOD, TEXT_POWER, textButton } from './styles.ts';

const SIZE = { width: 620, height: 152 };
/** The `y` of the upper and the lower button. */
const [UPPER, LOWER] = [10, 74];

/**
 * With `disabled` the button serves as a status text, such as the one for a gift already sent, in
 * the same place as the button it replaces.
 */
const rowButton = (text: string, color: Parameters<typeof textButton>[1], y: number, disabled = false) =>
  scaleButton({
    ...textButton(text, color),
    labelStyle: { ...onColor(25), centerY: -3 },
    width: 164,
    height: 64,
    right: 14,
    y,
    disabled,
  });
/**
 * Each group covers the whole row on top of `box_nomal`. Letting the mouse through keeps taps
 * beside the buttons going to `box_nomal`, which opens the card. Groups start hidden until
 * `showGroup` picks one.
 */
const group = { fill: true, mouseThrough: true, visible: false };

const FriendItemUI = layout(
  'ui.Friend.FriendItemUI',
  {
    img_row: rowBackground(),
    box_nomal: box(
      { fill: true, mouseEnabled: true },
      {
        box_head: view(() => PlayerHeadView, { x: 16, y: 16 }),
        row_name: row(
          { x: 134, y: 26, height: 44, gap: 4, align: 'middle' },
          { box_name: view(() => PlayerNameView), img_balloon: image({ skin: 'res/friendlist/qiqiu.png' }) },
        ),
        lab_fightingTitle: label({ text: '战斗力:', ...onPaper(24), x: 134, centerY: 24 }),
        lab_fighting: label({ ...onPaper(28, TEXT_POWER), x: 222, centerY: 24 }),
      },
    ),
    box_friendinteraction: box(group, {
      btn_gift: rowButton('赠送体力', 'green', UPPER),
      btn_hassend: rowButton('已赠送', 'green', UPPER, true),
      btn_visit: rowButton('拜访', 'blue', LOWER),
    }),
    box_giftinteraction: box(group, {
      btn_addfriend: rowButton('加为好友', 'blue', LOWER),
      btn_getreward: rowButton('领取', 'green', UPPER),
      btn_resend: rowButton('领取并回赠', 'orange', UPPER),
      img_hasreward: rowButton('已领取', 'green', UPPER, true),
    }),
    box_addfriend: box(group, {
      btn_agreeadd: rowButton('同意', 'green', UPPER),
      btn_ignore: rowButton('忽略', 'blue', LOWER),
    }),
    box_recommend: box(group, {
      img_toggleselect: image(
        { skin: 'res/friendlist/xuanzekuang.png', right: 30, centerY: -2 },
        { img_selected: image({ skin: 'res/friendlist/gou.png', centerX: 4, centerY: -4 }) },
      ),
      lab_isfriend: label({ text: '已添加', ...onPaper(28, TEXT_GOOD), right: 34, centerY: -2 }),
    }),
    box_invite: box(group, {
      img_banner: image({ skin: 'res/friendlist/zhaoshou.png', x: 14, bottom: 14 }),
      lab_invite: label({ text: '添加更多好友', ...onPaper(32), x: 220, centerY: -2 }),
      btn_invite: rowButton('去添加', 'orange', (UPPER + LOWER) / 2),
    }),
  },
  SIZE,
);

/** What a row's player is to the one who is signed in, which decides the row's buttons. */
export type FriendRowKind = 'friend' | 'enemy' | 'recommended' | 'request' | 'gift';

export class FriendItemView extends viewOf(() => FriendItemUI) {
  /**
   * The player that the button handlers act on; 0 until `show` first runs.
   */
  private playerId: PlayerId = 0;
  /**
   * Set by `showRecommended`, and undefined before its first call, which the tap handler
   * tolerates.
   */
  private toggleSelection: (() => void) | undefined;

  /**
   * Wires the handlers once for the life of the row. They read `playerId` at the moment of the
   * tap, so `show` can turn the row over to another player without wiring them again.
   */
  protected override createChildren(): void {
    const { FriendProxy, VisitProxy } = GameData;
    this.box_nomal.on('click', this, () => FriendProxy.openCard(this.playerId));
    this.btn_gift.clickHandler = () => FriendProxy.requestSendGift(this.playerId);
    this.btn_visit.clickHandler = () => VisitProxy.startVisit(this.playerId, 'FriendView');
    onSingleTap(this.btn_addfriend, () => FriendProxy.requestAddFriend(this.playerId));
    this.btn_getreward.clickHandler = () => FriendProxy.requestTakeGift(this.playerId);
    this.btn_resend.clickHandler = () => FriendProxy.takeAndReturnGift(this.playerId);
    // Accepting a request makes the same call as asking for a friendship.
    onSingleTap(this.btn_agreeadd, () => FriendProxy.requestAddFriend(this.playerId));
    onSingleTap(this.btn_ignore, () => FriendProxy.requestIgnoreFriend(this.playerId));
    this.btn_invite.clickHandler = () => UIManager.startup('FriendView', { friendListType: FriendListType.Recommend });
    onTap(this.img_toggleselect, () => this.toggleSelection?.());
  }

  /**
   * The id has to be stored first, because `refreshGiftButtons` and `refreshBalloon` take the
   * player from the field and not from an argument.
   */
  show(id: PlayerId, kind: FriendRowKind): void {
    this.playerId = id;
    this.showGroup(kind);
    const player = GameData.FriendProxy.getOrCreatePlayer(id);
    player.showIn(this, () => {
      this.box_head.show(player);
      this.box_name.show(player);
      // A missing or zero level leaves the power blank, so a player whose data is not filled in
      // does not appear with a misleading number.
      this.lab_fighting.text = player.lv ? formatNum2Str(player.battleValue) : '';
    });
    // Clears the balloon of the previous player. For a friend `refreshBalloon` may show it again;
    // for the other kinds it stays hidden.
    this.img_balloon.visible = false;
    if (kind === 'gift') this.refreshGiftButtons();
    if (kind !== 'friend') return;
    // This button and the disabled one for a gift already sent share the upper place, so exactly
    // one of them is visible.
    this.btn_gift.visible = GameData.FriendProxy.canSendGift(id);
    this.btn_hassend.visible = !this.btn_gift.visible;
    player.hasHomeData(true, new Handler(this, this.refreshBalloon));
  }

  /**
   * Calls `show` first to set the player and reveal the group, then fills in what is special to a
   * recommendation. The selection box and the text for an existing friend overlap at the right
   * edge, so a friend gets the text and cannot be selected.
   */
  showRecommended(id: PlayerId, isSelected: boolean, toggleSelection: () => void): void {
    this.show(id, 'recommended');
    this.toggleSelection = toggleSelection;
    this.img_selected.visible = isSelected;
    this.lab_isfriend.visible = GameData.FriendProxy.isFriend(id);
    this.img_toggleselect.visible = !this.lab_isfriend.visible;
  }

  /** Makes this the row without a player, which leads to the recommended players. */
  showInvitation(): void {
    // `playerId` keeps its old value, but the parts whose handlers use it are all hidden here.
    this.showGroup('invitation');
  }

  /**
   * Sets every part on each call, so nothing of an earlier kind survives when the row is reused.
   * The kind `enemy` matches no button group and leaves just the head, name and power.
   */
  private showGroup(kind: FriendRowKind | 'invitation'): void {
    this.box_nomal.visible = kind !== 'invitation';
    this.box_invite.visible = kind === 'invitation';
    this.box_friendinteraction.visible = kind === 'friend';
    this.box_giftinteraction.visible = kind === 'gift';
    this.box_addfriend.visible = kind === 'request';
    this.box_recommend.visible = kind === 'recommended';
  }

  /**
   * Chooses one of three things for the gift's place: take it, take it and send one back, or the
   * disabled text for a gift already taken. If a gift is waiting and one can be sent in return,
   * only the combined button appears; if none can be sent, only the plain one does.
   */
  private refreshGiftButtons(): void {
    const { FriendProxy } = GameData;
    const isFriend = FriendProxy.isFriend(this.playerId);
    const canTake = FriendProxy.canTakeGift(this.playerId);
    const canReturn = FriendProxy.canSendGift(this.playerId);
    this.btn_addfriend.visible = !isFriend;
    this.btn_getreward.visible = canTake && !canReturn;
    this.btn_resend.visible = canTake && canReturn;
    this.img_hasreward.visible = !canTake;
    // All three move together since any of them may be the visible one. For a friend the lower
    // button is hidden and the gift button is centred at y (10 + 74) / 2 = 42; otherwise it stays
    // at 10, above the button for adding a friend at 74.
    for (const button of [this.btn_getreward, this.btn_resend, this.img_hasreward]) {
      button.y = isFriend ? (UPPER + LOWER) / 2 : UPPER;
    }
  }

  /** Reads the row's current player, because the home data may be of one whom it showed before. */
  private refreshBalloon(): void {
    // A missing record and an empty one both count as having no balloons.
    const hasBalloons = !!GameData.VisitProxy.getRewardRecord(this.playerId)?.length;
    // The data may arrive after the row has changed its kind, so the balloon also requires that
    // the friend buttons are showing.
    this.img_balloon.visible = hasBalloons && this.box_friendinteraction.visible;
  }
}
