import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { nameColor, PlayerHeadView, vipOf } from '../../ui/common/player-head.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** Keeps the overlay above the home, with which it shares a layer. */
const Z_ORDER = 10;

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
      box_actions: row(
        { left: 14, bottom: 112, gap: 16 },
        {
          btn_addfriend: scaleButton({ skin: 'res/visit/tianjia.png' }),
          btn_give: scaleButton({ skin: 'res/visit/zengsong.png' }),
          btn_detail: scaleButton({ skin: 'res/visit/xiangqing.png' }),
        },
      ),
      btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', left: 9, top: 6 }),
    },
  ),
});

/** The controls over another player's home. `VisitProxy.startVisit` opens them. */
export class VisitView extends screen(() => VisitUI) {
  protected override createChildren(): void {
    const { FriendProxy, VisitProxy } = GameData;
    this.zOrder = Z_ORDER;
    this.mouseThrough = true;
    this.btn_detail.clickHandler = () => FriendProxy.openCard(FriendProxy.curVisitFriendID);
    this.btn_addfriend.clickHandler = () => FriendProxy.requestAddFriend(FriendProxy.curVisitFriendID);
    this.btn_give.clickHandler = () => FriendProxy.requestSendGift(FriendProxy.curVisitFriendID);
    this.btn_close.clickHandler = () => VisitProxy.endVisit({ reopensBackView: true });
    this.refreshView();
  }

  refreshView(): void {
    const { FriendProxy, VisitProxy, tables } = GameData;
    const host = FriendProxy.getCurVisitPlayer();
    host.showIn(this, () => {
      this.box_head.show(host);
      this.lab_name.text = host.name;
      this.lab_name.color = nameColor(vipOf(host));
    });
    const { harvestTimes } = tables.welfare_items;
    this.lab_harvest.text = `${Math.min(VisitProxy.helpTimes, harvestTimes)}/${harvestTimes}`;
    this.btn_addfriend.visible = !FriendProxy.isFriend(host.id);
    this.btn_give.visible = FriendProxy.canSendGift(host.id);
  }
}

export class VisitViewMediator extends ScreenMediator<VisitView> {
  override interests = [
    on(['VISIT_FRIEND', 'NEW_DAY_COME', 's2c_get_welfare_item_response'], () => this.view.refreshView()),
    on(['s2c_add_friend_ret', 's2c_del_friend_ret', 's2c_send_friend_reward_ret'], () => this.view.refreshView()),
    // A visit also ends when the player jumps to another scene, for example from an item's sources.
    on('PrimarySystemViewChanged', () => GameData.VisitProxy.isVisiting || UIManager.shutdown(this.view)),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    VisitView: object;
  }
}
