/*
 * Runs the friend screen: one list whose rows, header and placeholder depend on the selected tab
 * and, for friends, on the source switch. refreshView takes the ids for the tab into shownIds and
 * draws from them, and the other methods work on that array. Taps send requests through
 * FriendProxy, and the mediator at the end redraws when replies arrive. The ticks on recommended
 * players live in this view, apart from the proxy's lists. The place on closing is kept in
 * viewData, so that a visit begun here can return to it.
 */
import { FriendListType, FriendType } from '../../../common/enums/friend.ts';
import { GuideActionCustom } from '../../../common/enums/guide.ts';
import { type PlayerId, playerKey, samePlayer } from '../../../common/player-id.ts';
import { firstVipWith, VIPBuffType, vipPrivilege } from '../../../common/rules/recharge-vip.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { SCROLL_THUMB } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { FriendUI, LIST_TOP_PX } from './FriendUI.ts';
import { addablePlayers, enemiesAndMaster, friendsOf, recommendedPlayers } from './friend-lists.ts';

interface Params {
  friendListType?: FriendListType;
  /** Makes the tutorial's finger point at a send button. */
  guideAction?: GuideActionCustom;
  /** The player returns from a visit that began here. */
  isBack?: boolean;
}

/** The selected tab and source, and the list's scroll position, when the screen last closed. */
interface Place {
  friendListType: number;
  friendSoruce: number;
  scrollBarValue: number;
}

/** The positions of the source switch. */
const Source = { Platform: 0, Game: 1 } as const;

/** What an empty list shows, by tab. */
const EMPTY_LISTS = [
  { skin: 'res/friendlist/meihaoyou.png', text: '跷跷板的另一头，还差一位好友' },
  { skin: 'res/friendlist/meichouren.png', text: '一个仇人也没有，大炮都开花了' },
  { skin: 'res/friendlist/meituijian.png', text: '正在寻找新朋友，别急，快闻到了' },
];

/**
 * Checked both when the button is set up and when it is tapped, because a gray button keeps its
 * click handler.
 */
const maySendAll = () => !!vipPrivilege(GameData.tables, VIPBuffType.OnceGive, GameData.UserProxy.userInfo.getVip());

/** The player's friends, enemies and recommended players, in three tabs. */
export class FriendView extends screen(() => FriendUI)<Params, Place> {
  /**
   * The ids in row order as refreshView last took them. Guide, bulk gift and empty check read this
   * array, so it must match what the list shows.
   */
  private shownIds: readonly PlayerId[] = [];
  /** The `playerKey`s of the ticked recommended players, in the order in which they were ticked. At first it is all. */
  private selection = new Set(addablePlayers().map(playerKey));

  protected override createChildren(): void {
    // Runs before the select handlers are attached, so choosing the first tab draws nothing yet.
    // The first drawing is left to onOpen.
    this.selectFirstTab();
    this.tab_change.selectHandler = () => this.onListSelected();
    this.radio_friendtype.selectHandler = () => this.onListSelected();
    this.btn_allsend.clickHandler = () => this.sendAll();
    this.btn_addfriend.clickHandler = () => this.addSelected();
    this.btn_refresh.clickHandler = () => this.requestRecommendations();
    this.btn_selectall.clickHandler = () => this.toggleAll();
    this.btn_close.clickHandler = () => this.leave();
    this.box_bg.on('click', this, this.leave);
    this.list_friend.scrollBar.skin = SCROLL_THUMB;
    this.radio_friendtype.visible = GameTool.EnablePlatformFriend;
    // Without the privilege the button stays as a hint that names the first VIP level to have it,
    // but it is hidden where recharging is closed.
    if (!maySendAll()) {
      this.btn_allsend.gray = true;
      this.btn_allsend.visible = !GameData.RechargeProxy.isClosed;
      const vip = firstVipWith(GameData.tables, VIPBuffType.OnceGive);
      UIManager.addTipText(this.btn_allsend, `VIP${vip}开启一键赠送呦~`);
    }
    // VisitProxy.endVisit reopens the screen named here with isBack, which makes selectFirstTab
    // and onOpen restore the old place.
    GameData.VisitProxy.backView = 'FriendView';
  }

  /**
   * After a visit the saved place wins over the parameters; otherwise only the requested tab
   * counts. Missing values fall back to the gift tab and game friends. A guided friend from the
   * platform overrides the source, since the finger needs that friend's row in the list.
   */
  private selectFirstTab(): void {
    const { isBack, friendListType } = this.params;
    const place: Partial<Place> = isBack ? this.viewData : { friendListType };
    const guided = this.guidedFriend;
    const isPlatformGuide = guided && (guided.type ?? 0) & FriendType.Platform && GameTool.EnablePlatformFriend;
    this.tab_change.selectedIndex = place.friendListType ?? FriendListType.SendGift;
    this.radio_friendtype.selectedIndex = isPlatformGuide ? Source.Platform : (place.friendSoruce ?? Source.Game);
  }

  /** The friend at whose send button the tutorial's finger is to point, if it is to point at one. */
  private get guidedFriend() {
    // Worked out anew at each reading: it is the first friend who can get a gift at that moment,
    // and undefined without the guide action.
    const { FriendProxy } = GameData;
    const id =
      this.params.guideAction === GuideActionCustom.SendVitality &&
      FriendProxy.friends.find(friend => FriendProxy.canSendGift(friend));
    return id ? FriendProxy.getOrCreatePlayer(id) : undefined;
  }

  protected override onOpen(): void {
    this.refreshView();
    // The list has its height, and so its scroll range, only once the screen has been fitted to the stage.
    if (this.params.isBack) clock.afterFrames(2, this, this.restoreScroll);
    const { GuideProxy } = GameData;
    // The guide's step selects the tab by index, so the enum value must agree with the position of
    // item2.
    const handler = () => {
      this.tab_change.selectedIndex = FriendListType.Recommend;
    };
    GuideProxy.registerGuide('friends.recommended', this.tab_change.in.item2, { handler });
    // The button adds the recommended players. They are asked for when their tab opens, and again if the reply is lost.
    const isAvailable = () => this.tab_change.selectedIndex === FriendListType.Recommend && this.shownIds.length > 0;
    GuideProxy.registerGuide('friends.add', this.btn_addfriend, { isAvailable });
    GuideProxy.registerGuide('friends.close', this.btn_close);
  }

  protected override onOpened(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
    if (this.params.guideAction === GuideActionCustom.SendVitality) this.pointAtSendButton();
  }

  /**
   * Writes the three values that selectFirstTab and restoreScroll read back when the screen opens
   * with isBack.
   */
  protected override onClose(): void {
    this.viewData.friendListType = this.tab_change.selectedIndex;
    this.viewData.friendSoruce = this.radio_friendtype.selectedIndex;
    this.viewData.scrollBarValue = this.list_friend.scrollBar.value;
  }

  private restoreScroll(): void {
    this.list_friend.scrollBar.value = this.viewData.scrollBarValue ?? 0;
  }

  private pointAtSendButton(): void {
    const friend = this.guidedFriend;
    // The row is looked up by its position in shownIds, so the list must already have been drawn
    // from it. The toast below is only for a player with nobody to send to.
    const row = friend && this.list_friend.cellAt(this.shownIds.findIndex(id => samePlayer(id, friend.id)));
    if (row) GameData.GuideProxy.startupSpecialGuide(row.btn_gift);
    if (!friend) UIManager.showToast('您暂时没有可以赠送的好友哦~');
  }

  /**
   * Only a change of tab or source asks for the top of the list. Refreshes caused by server
   * messages go to refreshView without that step.
   */
  private onListSelected(): void {
    this.refreshView();
    this.list_friend.scrollTo(0);
  }

  /**
   * Rebuilds everything that depends on the tab, so the tab's index must fit the header stack and
   * EMPTY_LISTS alike.
   */
  refreshView(): void {
    const { FriendProxy, tables } = GameData;
    const tab = this.tab_change.selectedIndex;
    const isPlatform = this.radio_friendtype.selectedIndex === Source.Platform;
    const hasSources = tab === FriendListType.SendGift && GameTool.EnablePlatformFriend;
    this.stack_view.selectedIndex = tab;
    this.box_list.top = hasSources ? LIST_TOP_PX.withSources : LIST_TOP_PX.plain;

    if (tab === FriendListType.SendGift) {
      this.shownIds = friendsOf(isPlatform ? FriendType.Platform : FriendType.Game);
      // Only game friends have a cap to show: 12 of them with a cap of 50 read 12／50, while 12
      // platform friends read just 12.
      this.lab_friendnum.text = `${this.shownIds.length}${isPlatform ? '' : `／${FriendProxy.getFriendMaxAmount()}`}`;
    } else if (tab === FriendListType.Villian) {
      this.shownIds = enemiesAndMaster();
      // Counts the enemies themselves, not the rows, which come from enemiesAndMaster.
      this.lab_villain.text = `${FriendProxy.enemys.length}／${tables.villain_ranking.allMax}`;
    } else {
      this.shownIds = recommendedPlayers();
    }

    this.box_empty.visible = !this.shownIds.length;
    this.img_empty.skin = EMPTY_LISTS[tab]!.skin;
    this.lab_empty.text = EMPTY_LISTS[tab]!.text;
    // Each row looks up its tick when it is drawn, so a changed selection shows after a mere
    // refresh of the list.
    this.list_friend.show(this.shownIds, (row, id) => {
      if (tab !== FriendListType.Recommend) row.show(id, tab === FriendListType.SendGift ? 'friend' : 'enemy');
      else row.showRecommended(id, this.selection.has(playerKey(id)), () => this.toggle(id));
    });
    this.refreshSecond();
  }

  /** Draws the rows again, without sorting them. */
  refreshFriend(): void {
    // Whoever has become a friend loses the tick, as requestAddFriend would only answer with a
    // toast. Deleting from a Set during its own loop skips no entry.
    for (const id of this.selection) if (GameData.FriendProxy.isFriend(id)) this.selection.delete(id);
    this.list_friend.refresh();
  }

  refreshSecond(): void {
    const { FriendProxy } = GameData;
    // Asks again after the cool-down if a reply was lost or named nobody.
    const lacksPlayers = this.tab_change.selectedIndex === FriendListType.Recommend && !this.shownIds.length;
    // Comes before the countdown is read, so that a request sent just now already disables the
    // button. The proxy ignores the call during the cool-down, which makes it harmless every
    // second.
    if (lacksPlayers) FriendProxy.requestRefreshRecommend();
    // Rounded up by the proxy: 2.3 seconds left show as 3, and the button works again only at 0.
    const seconds = FriendProxy.addFriendCountTime;
    this.btn_refresh.disabled = this.lab_cooldown.visible = seconds > 0;
    this.lab_cooldown.text = `${seconds}`;
  }

  private sendAll(): void {
    const { FriendProxy } = GameData;
    if (!maySendAll()) return;
    // Covers the selected source only, and passes over friends who already got today's gift.
    for (const id of this.shownIds) if (FriendProxy.canSendGift(id)) FriendProxy.requestSendGift(id);
  }

  // The recommended players

  private requestRecommendations(): void {
    GameData.FriendProxy.requestRefreshRecommend();
    this.refreshSecond();
  }

  /**
   * Replaces all ticks. The mediator calls it with every addable player when a new recommendation
   * arrives, so fresh players start ticked.
   */
  select(ids: readonly PlayerId[]): void {
    this.selection = new Set(ids.map(playerKey));
    this.refreshView();
  }

  private toggle(id: PlayerId): void {
    // Set.delete returns false if the key was absent, which is exactly the case in which the tick
    // has to be added.
    if (!this.selection.delete(playerKey(id))) this.selection.add(playerKey(id));
    this.list_friend.refresh();
  }

  private toggleAll(): void {
    const addable = addablePlayers();
    // With 4 of 5 ticked this ticks all five, and with 5 of 5 it clears them. With nobody addable,
    // every() is true and the selection becomes empty.
    this.select(addable.every(id => this.selection.has(playerKey(id))) ? [] : addable);
  }

  private addSelected(): void {
    if (!this.selection.size) UIManager.showToast('没有可添加的好友');
    // Each sent request counts towards the cap at once. With 48 of 50 friends and five ticked, the
    // first two ticked are sent and the other three are turned down with a toast.
    for (const id of this.selection) GameData.FriendProxy.requestAddFriend(id);
  }
}

/**
 * Chooses the cheapest redraw for each message: those that can change who is listed rebuild the
 * list, gift replies and a new day redraw the rows, and the second's tick updates the countdown.
 */
export class FriendViewMediator extends ScreenMediator<FriendView> {
  /**
   * Must stand above interests, because class fields are initialised in order and that list reads
   * this one.
   */
  private readonly refreshSoon = () => this.view.refreshSoon();

  override interests = [
    on(['s2c_add_friend_ret', 's2c_del_friend_ret', 's2c_syn_normal_friends_info'], this.refreshSoon),
    on(['s2c_platform_friend_add_notify', 's2c_syn_send_reward_info', 's2c_syn_receive_reward_info'], this.refreshSoon),
    on(['s2c_send_friend_reward_ret', 's2c_receive_friend_reward_ret', 'NEW_DAY_COME'], () =>
      this.view.refreshFriend(),
    ),
    on('s2c_recommend_friend_ret', () => this.view.select(addablePlayers())),
    on('SECOND_LOOP', () => this.view.refreshSecond()),
  ];
}

/**
 * Ties the screen's name to its parameters, so that callers who open it are checked against
 * Params.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    FriendView: Params;
  }
}
