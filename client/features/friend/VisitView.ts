/*
 * Shows the controls that lie over another player's home: the host's sign, the count of collected
 * balloons, and buttons for the card, a friend request, a gift and the way back. The host is
 * whoever FriendProxy.curVisitFriendID names, and the view keeps no copy of it. VisitProxy leaves
 * an open overlay in place when one visit leads to the next and sends a notification instead, upon
 * which the mediator has refreshView draw the new host.
 */
import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { PlayerHeadView, showPlayerName } from '../../ui/common/player-head.ts';
import { onSingleTap } from '../../ui/common/single-tap.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** Keeps the overlay above the home, with which it shares a layer. */
const Z_ORDER = 10;

const action = (skin: string, left: number) => scaleButton({ skin, left, bottom: 112 });

/**
 * The add and gift buttons share the place at left 154. That works because refreshView shows the
 * first only for strangers and the second only for friends.
 */
const VisitUI = layout('ui.Visit.VisitUI', {
  box_view: box(
    {},
    {
      img_sign: image(
        { skin: 'res/visit/menpai.png', centerX: 30, top: -86 },
        {
          box_head: view(() => PlayerHeadView, { x: 22, y: 104 }),
          row_title: row(
            { centerX: 52, y: 136, height: 50, align: 'middle' },
            { lab_name: label(onPaper(38)), lab_home: label({ text: '的家园', ...onPaper(38) }) },
          ),
        },
      ),
      img_harvest: image(
        { skin: 'res/visit/bangzhu.png', left: 12, top: 156 },
        { lab_harvest: label({ ...onColor(30), centerX: 26, centerY: 1 }) },
      ),
      btn_detail: action('res/visit/xiangqing.png', 14),
      btn_addfriend: action('res/visit/tianjia.png', 154),
      btn_give: action('res/visit/zengsong.png', 154),
      btn_close: backButton(),
    },
  ),
});

/** The controls over another player's home. `VisitProxy.startVisit` opens them. */
export class VisitView extends screen(() => VisitUI) {
  protected override createChildren(): void {
    const { FriendProxy, VisitProxy } = GameData;
    this.zOrder = Z_ORDER;
    // Lets touches beside the controls through to the home below, where the balloons are.
    this.mouseThrough = true;
    // The handlers read the host's id when tapped. An id stored here would still name the first
    // host after a move to another home.
    this.btn_detail.clickHandler = () => FriendProxy.openCard(FriendProxy.curVisitFriendID);
    onSingleTap(this.btn_addfriend, () => FriendProxy.requestAddFriend(FriendProxy.curVisitFriendID));
    this.btn_give.clickHandler = () => FriendProxy.requestSendGift(FriendProxy.curVisitFriendID);
    this.btn_close.clickHandler = () => VisitProxy.endVisit({ reopensBackView: true });
    this.refreshView();
  }

  refreshView(): void {
    const { FriendProxy, VisitProxy, tables } = GameData;
    const host = FriendProxy.getCurVisitPlayer();
    host.showIn(this, () => {
      this.box_head.show(host);
      showPlayerName(this.lab_name, host);
    });
    const { harvestTimes } = tables.welfare_items;
    // The count can pass the limit, since requestHelp lets a player go on when the last help was
    // on an earlier day. With a limit of 5, a count of 6 still reads 5/5.
    this.lab_harvest.text = `${Math.min(VisitProxy.helpTimes, harvestTimes)}/${harvestTimes}`;
    this.btn_addfriend.visible = !FriendProxy.isFriend(host.id);
    // False for strangers too, so a friend who already got today's gift leaves neither button
    // visible.
    this.btn_give.visible = FriendProxy.canSendGift(host.id);
  }
}

/**
 * Redraws on whatever alters the host, the friendship, the gift or the balloon count. A new day
 * matters because it resets helpTimes and may allow another gift.
 */
export class VisitViewMediator extends ScreenMediator<VisitView> {
  override interests = [
    on(['VISIT_FRIEND', 'NEW_DAY_COME', 's2c_get_welfare_item_response'], () => this.view.refreshView()),
    on(['s2c_add_friend_ret', 's2c_del_friend_ret', 's2c_send_friend_reward_ret'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    VisitView: object;
  }
}
