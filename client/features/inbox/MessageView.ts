/*
 * Runs the inbox screen laid out in MessageUI. A chosen tab leads through onTabSelected to
 * refreshView, which turns the stack to the same page, fills that page from the proxies in
 * GameData and then sets the dots on the tabs. The buttons and mail rows send their requests
 * through the proxies, and the server messages and reminders that follow ask for a refresh. The
 * mediator listens for those messages and opens a mail once its content has come. One tab index
 * has to mean the same page in the stack, in the lists and in the table of show methods.
 */
import { FriendListType } from '../../../common/enums/friend.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { firstVipWith, VIPBuffType, vipPrivilege } from '../../../common/rules/recharge-vip.ts';
import { GameData } from '../../app/GameData.ts';
import type { List } from '../../engine/widgets/list.ts';
import { mark } from '../../ui/badges.ts';
import { SCROLL_THUMB } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onRowTap } from '../../ui/widgets/row-tap.ts';
import { byUrgency, type MailInfo } from './MailInfo.ts';
import { MessageUI } from './MessageUI.ts';

interface Params {
  /** The tab to open on: 0 requests, 1 gifts, 2 messages, 3 mail. */
  selectedIndex?: number;
  /** The player returns from a visit that began here. */
  isBack?: boolean;
}

/** Stands in the list of requests for the row that leads to more friends. */
const INVITATION = -1;
const TAB_DOT = { right: -2, y: -8 };

/**
 * Any privilege value above 0 grants the claim-all. The look of the button and the claim itself
 * both ask here, so they cannot disagree about a level.
 */
const allowsClaimAll = (vip: number) => vipPrivilege(GameData.tables, VIPBuffType.OnceGet, vip) > 0;

/** The inbox: friend requests, gifts, messages and mail. */
export class MessageView extends screen(() => MessageUI)<Params, { tab: number }> {
  /** The mail in the order of its rows. */
  private mails: readonly MailInfo[] = [];

  protected override createChildren(): void {
    const { FriendProxy, MessageProxy, ReminderProxy } = GameData;
    this.btn_close.clickHandler = () => this.leave();
    this.box_bg.on('click', this, this.leave);
    this.tab_type.selectHandler = () => this.onTabSelected();
    this.btn_addfriend.clickHandler = () =>
      UIManager.startup('FriendView', { friendListType: FriendListType.Recommend });
    this.btn_ignore.clickHandler = () => {
      for (const id of FriendProxy.openRequests) FriendProxy.requestIgnoreFriend(id);
    };
    this.btn_add.clickHandler = () => {
      for (const id of FriendProxy.openRequests) FriendProxy.requestAddFriend(id);
    };
    this.btn_allreceive.clickHandler = () => this.claimAllGifts();
    this.btn_delete.clickHandler = () => this.deleteReadMail();
    // The tapped index is looked up in mails, so that array has to be the one showMail last gave
    // to the list.
    onRowTap(this.list_mail, index => MessageProxy.requestContent(this.mails[index]!));
    for (const { scrollBar } of [this.list_addfriend, this.list_friendgift]) {
      scrollBar.skin = SCROLL_THUMB;
      scrollBar.autoHide = true;
    }
    for (const type of ['MESSAGE_LIST', 'AddedFriend', 'FRIEND_RECV_REWARD'] as const) {
      ReminderProxy.registerReminder(this, type, () => this.refreshSoon());
    }
    // A visit started from here leads back to this screen, and isBack then restores the tab that
    // onClose saved.
    GameData.VisitProxy.backView = 'MessageView';
  }

  protected override onOpen(): void {
    this.lockClaimAll();
    const { isBack, selectedIndex } = this.params;
    // On a return the saved tab wins and selectedIndex is ignored. A saved tab of 2 reopens the
    // messages, while a plain opening without selectedIndex falls back to 0, the requests.
    this.tab_type.selectedIndex = (isBack ? this.viewData.tab : selectedIndex) ?? 0;
  }

  protected override onClose(): void {
    this.viewData.tab = this.tab_type.selectedIndex;
  }

  override onParams(): void {
    // Params without a tab leave the player on the current one.
    this.tab_type.selectedIndex = this.params.selectedIndex ?? this.tab_type.selectedIndex;
  }

  private get lists(): readonly List<unknown>[] {
    return [this.list_addfriend, this.list_friendgift, this.list_message, this.list_mail] as List<unknown>[];
  }

  private onTabSelected(): void {
    this.refreshView();
    // The slide starts here and not in refreshView, so that a mere refresh does not replay it. It
    // comes after the refresh, when the list already has its rows.
    UIManager.listItemSlide(this.lists[this.tab_type.selectedIndex]!);
  }

  refreshView(): void {
    const tab = this.tab_type.selectedIndex;
    this.stack_content.selectedIndex = tab;
    // The methods are taken from the table without their object, so call(this) has to give it
    // back. The order is that of the tabs, and an index outside 0 to 3 would throw.
    [this.showRequests, this.showGifts, this.showMessages, this.showMail][tab]!.call(this);
    this.showDots();
  }

  private showRequests(): void {
    const requests = GameData.FriendProxy.openRequests;
    const hasRequests = requests.length > 0;
    const canInvite = GameData.InviteProxy.getInviteNum() < GameData.tables.invite.maxFriend;
    // The invitation row goes last, and only when there are requests and the limit of invited
    // friends is not reached: requests 7 and 9 give the rows 7, 9 and -1. Without requests the
    // list stays empty, and btn_addfriend leads to more friends instead.
    this.list_addfriend.show(hasRequests && canInvite ? [...requests, INVITATION] : requests, (row, id) =>
      id === INVITATION ? row.showInvitation() : row.show(id, 'request'),
    );
    this.lab_none0.visible = this.btn_addfriend.visible = !hasRequests;
    this.btn_ignore.visible = this.btn_add.visible = hasRequests;
  }

  private showGifts(): void {
    const { FriendProxy } = GameData;
    // False counts as 0 and true as 1, so gifts still to be received come first. The sort is
    // stable and works on a copy, which keeps the order within both groups and leaves the stored
    // gifts alone.
    const gifts = FriendProxy.receiveReward.values.toSorted((a, b) => Number(a.hasReceive) - Number(b.hasReceive));
    this.list_friendgift.show(gifts, (row, { id }) => row.show(id, 'gift'));
    this.lab_rewardCount.text = `${FriendProxy.receiveNum}／${FriendProxy.getReceiveMaxAmount()}`;
    this.lab_none1.visible = !gifts.length;
  }

  private showMessages(): void {
    const { MessageProxy } = GameData;
    // Newest first. Reversing before the stable sort lets the later stored of two messages with
    // equal times go first: a, b and c with the times 5, 5 and 9 become c, b, a.
    const messages = MessageProxy.messageArr.toReversed().sort((a, b) => b.time - a.time);
    this.list_message.show(messages, (row, message) => row.show(message));
    this.lab_none2.visible = !messages.length;
    // Showing this page counts as reading the messages.
    MessageProxy.hasUnReadMessage = false;
  }

  private showMail(): void {
    this.mails = GameData.MessageProxy.mailDic.values.toSorted(byUrgency);
    this.list_mail.show(this.mails, (row, mail) => row.show(mail));
    this.lab_none3.visible = !this.mails.length;
  }

  private showDots(): void {
    const { ReminderProxy } = GameData;
    // The gap skips the messages tab, which gets no dot here.
    const [requests, gifts, , mail] = this.tab_type.items;
    mark(requests!, ReminderProxy.getFriendAdded(), TAB_DOT);
    mark(gifts!, ReminderProxy.getFriendReceiveReward(), TAB_DOT);
    mark(mail!, ReminderProxy.getMail(), TAB_DOT, true);
  }

  /** Greys the claim-all button for a player without the privilege, and tells which VIP level brings it. */
  private lockClaimAll(): void {
    this.btn_allreceive.gray = !allowsClaimAll(GameData.UserProxy.userInfo.getVip());
    if (!this.btn_allreceive.gray) return;
    // Reached only without the privilege: the grey button stays in sight as long as recharging is
    // open, and is hidden when it is closed.
    this.btn_allreceive.visible = !GameData.RechargeProxy.isClosed;
    const vip = firstVipWith(GameData.tables, VIPBuffType.OnceGet);
    UIManager.addTipText(this.btn_allreceive, `VIP${vip}开启一键领取呦~`);
  }

  private claimAllGifts(): void {
    const { FriendProxy, UserProxy } = GameData;
    // The grey button keeps its handler, so the privilege is asked for again at the tap.
    if (!allowsClaimAll(UserProxy.userInfo.getVip())) return;
    for (const { id } of FriendProxy.receiveReward.values) FriendProxy.takeAndReturnGift(id);
  }

  private deleteReadMail(): void {
    // The loop runs over the sorted copy made by showMail, not over mailDic itself, so a removal
    // from mailDic does not disturb it. Mail that is not yet dealt with is kept.
    for (const mail of this.mails) if (mail.isDealtWith) GameData.MessageProxy.requestDelete(mail);
  }
}

/**
 * Messages after which the visible page may be out of date. The literal types kept by "as const"
 * let the names be checked as known messages.
 */
const changes = [
  ...(['s2c_mail_content_response', 's2c_delete_mail_response', 's2c_get_mail_attachment_response'] as const),
  ...(['s2c_add_friend_ret', 's2c_del_friend_ret', 's2c_be_added_remove_ret', 'c2s_given_player_data_ret'] as const),
  ...(['s2c_send_friend_reward_ret', 's2c_receive_friend_reward_ret', 's2c_new_message_notify'] as const),
  'NEW_DAY_COME' as const,
];

export class MessageViewMediator extends ScreenMediator<MessageView> {
  /**
   * The reply with a mail's content matches both entries: it refreshes the rows, and it opens
   * MailView if it succeeded and belongs to the mail asked for last.
   */
  override interests = [
    on(changes, () => this.view.refreshSoon()),
    on('s2c_mail_content_response', ({ result, data }) => {
      // Of two quick taps, only the later one opens its mail.
      const isWanted = result === MSG_ERROR_CODE.eEC_Sucess && data?.id === GameData.MessageProxy.curMailID;
      if (isWanted) UIManager.startup('MailView');
    }),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MessageView: Params;
  }
}
