import { MessageEventID, MessageType, PushMessageType } from '../../../common/enums/inbox.ts';
import { getSystemType } from '../../../common/ids.ts';
import type { mail_brief } from '../../../common/messages.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import type { EventParams } from '../../ui/eventText.ts';
import { type ScreenName, UIManager } from '../../ui/UIManager.ts';
import { type MailID, MailInfo } from './MailInfo.ts';
import { MessageInfo } from './MessageInfo.ts';

const MESSAGES_TAB = 2;
/** How many notices may wait for the marquee. A later one replaces the oldest, which is no longer news. */
const MAX_WAITING_NOTICES = 5;
/** The screens that reveal a drawn hero. The notice of that very draw comes before them, and would tell its name. */
const REVEALS: readonly ScreenName[] = ['DrawSuccessView', 'ShowHeroView'];

const isAnnouncement = ({ eventID }: MessageInfo) => eventID === MessageEventID.GM_NOTICE;

/** The inbox with its messages and mail, and the notices and pushes that wait to be shown. */
export class MessageProxy extends FeatureProxy {
  static override readonly NAME = 'MessageProxy';
  readonly mailDic = new Dictionary<MailInfo, MailID>();
  /** The mail that the player is reading, or has just tapped. */
  curMailID: MailID | undefined;
  /** In the order of arrival. */
  readonly messageArr: MessageInfo[] = [];
  /** Messages came while the player was away, and the inbox has not shown them yet. */
  hasUnReadMessage = false;
  /** The marquee's queue: announcements first, otherwise in the order of arrival. */
  readonly notifyArr: MessageInfo[] = [];
  /** The notice that is running through the marquee. It has left the queue. */
  shownNotice: MessageInfo | undefined;
  /** A stack: the dialog shows the newest push first. */
  readonly pushArr: MessageInfo[] = [];

  override leave(): void {
    super.leave();
    this.pushArr.length = this.notifyArr.length = 0;
    UIManager.shutdown('NotifyView');
  }

  // Mail

  addMail(brief: mail_brief): void {
    const mail = MailInfo.ofBrief(brief);
    if (mail) this.mailDic.set(mail.id, mail);
  }

  getCurMail(): MailInfo | undefined {
    return this.curMailID === undefined ? undefined : this.mailDic.get(this.curMailID);
  }

  /** Asks for a mail's text and attachments, which also marks it as read. */
  requestContent(mail: MailInfo): void {
    if (!SocketManager.sendMsg('c2s_mail_content_request', { id: mail.id })) return;
    this.curMailID = mail.id;
    mail.isRead = true;
  }

  requestDelete({ id }: MailInfo): void {
    SocketManager.sendMsg('c2s_delete_mail_request', { id });
  }

  /** Shows each hero's entrance, then the other attachments, then what heroes owned before were turned into. */
  onAttachmentsTaken(id: MailID): void {
    const { ItemProxy } = GameData;
    const mail = this.mailDic.get(id);
    if (!mail) return;
    const heroes = mail.attachments.filter(item => getSystemType(item.id) === 'HERO');
    for (const hero of heroes) ItemProxy.pushHero(hero.id);
    ItemProxy.push(mail.attachments.filter(item => !heroes.includes(item)));
    ItemProxy.checkRepeat();
    mail.attachments = [];
    mail.hasAttachment = false;
  }

  // Messages

  /** Opens the inbox for an idle player who is at home, has unread messages and no lesson of the tutorial to take. */
  checkUnreadMessage(): void {
    if (
      !this.hasUnReadMessage ||
      GameData.GuideProxy.isLessonDue ||
      GameData.SystemProxy.currPrimarySystemView !== PrimarySystemView.HomeView
    )
      return;
    const { secondLayer, guideLayer, alertLayer } = UIManager;
    const isBusy = [secondLayer, guideLayer, alertLayer].some(layer => UIManager.getMediatorChildNumber(layer) > 0);
    if (!isBusy && !UIManager.has('GuideView')) UIManager.startup('MessageView', { selectedIndex: MESSAGES_TAB });
  }

  storeMessage(message: MessageInfo | undefined): void {
    if (message) this.messageArr.push(message);
  }

  /** Writes an event into the inbox. The server does not hear of it. */
  addMsg(eventID: number, param: EventParams = []): void {
    this.storeMessage(MessageInfo.ofEvent(MessageType.MESSAGE, eventID, param, { time: GameData.getNowTime() }));
  }

  // Notices

  /** Queues a notice for the marquee. An announcement cuts off any other notice that is running. */
  storeNotice(notice: MessageInfo): void {
    const { notifyArr } = this;
    notifyArr.push(notice);
    notifyArr.sort((a, b) => Number(isAnnouncement(b)) - Number(isAnnouncement(a)));
    if (notifyArr.length > MAX_WAITING_NOTICES) {
      const oldest = notifyArr.findIndex(each => !isAnnouncement(each));
      notifyArr.splice(Math.max(0, oldest), 1);
    }
    if (isAnnouncement(notice) && this.shownNotice && !isAnnouncement(this.shownNotice)) {
      UIManager.shutdown('NotifyView');
    }
    this.updateMarquee();
  }

  /**
   * Opens the marquee if notices wait. It is closed, and its notice waits again, while a drawn hero is revealed and
   * while a lesson of the tutorial is due, whose text it would cover.
   */
  updateMarquee(): void {
    const isOpen = UIManager.has('NotifyView');
    const mustWait = GameData.GuideProxy.isLessonDue || REVEALS.some(name => UIManager.has(name));
    if (!mustWait) {
      if (UIManager.isGameReady && this.notifyArr.length && !isOpen) UIManager.startup('NotifyView');
    } else if (isOpen) {
      if (this.shownNotice) this.notifyArr.unshift(this.shownNotice);
      UIManager.shutdown('NotifyView');
    }
  }

  takeNotice(): MessageInfo | undefined {
    this.shownNotice = this.notifyArr.shift();
    return this.shownNotice;
  }

  // Pushes

  /** Shows an event in the push dialog. `callbackHandle` runs when the dialog has closed, except at a sign-out. */
  addPushMsg(
    eventID: number,
    pushType?: PushMessageType | null,
    param: EventParams = [],
    callbackHandle?: Callback | null,
    noBlackBg = false,
  ): void {
    const dialog = { pushType: pushType ?? PushMessageType.SHARE, callbackHandle, noBlackBg };
    this.storePush(MessageInfo.ofEvent(MessageType.PUSH, eventID, param, dialog));
  }

  /** Asks in the push dialog, with a template that is not in the news table. `callbackHandle` runs after a yes. */
  addPushQuestion(text: string, param: EventParams, callbackHandle: Callback): void {
    this.storePush(Object.assign(new MessageInfo(text, param), { pushType: PushMessageType.CALLBACK, callbackHandle }));
  }

  storePush(message: MessageInfo | undefined): void {
    if (!message) return;
    this.pushArr.push(message);
    this.showNextPush();
  }

  /** Pushes that came before the main screen keep waiting until a later one opens the dialog. */
  showNextPush(): void {
    // Asking for a dialog that is open would close the reward popup or alert above it.
    if (UIManager.isGameReady && this.pushArr.length && !UIManager.has('PushView')) UIManager.startup('PushView');
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    MessageProxy: MessageProxy;
  }
}
