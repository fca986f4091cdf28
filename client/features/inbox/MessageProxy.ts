import { MessageType, PushMessageType } from '../../../common/enums/inbox.ts';
import type { mail_brief } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import type { Callback } from '../../engine/core/handler.ts';
import type { EventParams } from '../../ui/eventText.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { MessageInfo } from './MessageInfo.ts';

/** The inbox with its messages and mail, and the pushes that wait for their dialog. */
export class MessageProxy extends FeatureProxy {
  static override readonly NAME = 'MessageProxy';
  readonly mailDic = new Dictionary<mail_brief, PlayerId>();
  /** In the order of arrival. */
  readonly messageArr: MessageInfo[] = [];
  /** A stack: the dialog shows the newest push first. */
  readonly pushArr: MessageInfo[] = [];

  override leave(): void {
    super.leave();
    this.pushArr.length = 0;
  }

  addMail(mail: mail_brief | undefined): void {
    if (mail?.id) this.mailDic.set(mail.id, mail);
  }

  /** Writes an event into the inbox. The server does not hear of it. */
  addMsg(eventID: number, param: EventParams = []): void {
    this.storeMessage(MessageInfo.ofEvent(MessageType.MESSAGE, eventID, param, { time: GameData.getNowTime() }));
  }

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

  storeMessage(message: MessageInfo | undefined): void {
    if (message) this.messageArr.push(message);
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
