import type { PushMessageType } from '../../../common/enums/inbox.ts';
import type { message_data } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { formatAge } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import type { Callback } from '../../engine/core/handler.ts';
import type { Image } from '../../engine/widgets/image.ts';
import { isSelf } from '../../model/player.ts';
import { itemOf } from '../../model/rewards.ts';
import { type EventParams, eventTemplate, fillTemplate } from '../../ui/eventText.ts';
import type { FormatOptions } from '../../ui/richText.ts';

/** One inbox message, notice or push: a template, and what fills it. */
export class MessageInfo {
  /** The template, such as "{0}偷走了{1}金币". */
  readonly text: string;
  readonly param: EventParams;
  /** 0 for a text that is not from the news table. */
  eventID = 0;
  items: readonly ItemInfo[] = [];
  /** The player whom it is about; 0 for the game itself. */
  targetID: PlayerId = 0;
  time = 0;

  pushType: PushMessageType = 'SHARE';
  /** Runs when the player has confirmed a push and its dialog has gone. */
  callbackHandle: Callback | null | undefined;
  /** A push leaves the screen behind it undimmed. */
  noBlackBg = false;

  constructor(text: string, param: EventParams) {
    this.text = text;
    this.param = param;
  }

  /** Nothing when the event has no template for that `MessageType`. */
  static ofEvent(kind: number, eventID: number, param: EventParams, more?: Partial<MessageInfo>) {
    const template = eventTemplate(eventID, kind);
    return template && Object.assign(new MessageInfo(template.content, param), { eventID }, more);
  }

  /** From a server's record. News and notices bring only the event, its parameters and items. */
  static ofData(kind: number, data: message_data) {
    const { prefab_id = 0, content_param, source_id: targetID = 0, create_time: time = 0 } = data;
    const items = data.items.map(itemOf);
    // Nothing else may have told of this player, whose row would then show the default picture.
    if (data.figure_url) GameData.FriendProxy.getOrCreatePlayer(targetID).avatar = data.figure_url;
    return MessageInfo.ofEvent(kind, prefab_id, content_param, { items, targetID, time });
  }

  textFormat(options?: FormatOptions): string {
    return fillTemplate(this.text, this.param, { ...options, items: this.items });
  }

  /** The age in its largest unit: "3天前". */
  timeFormat(now: number): string {
    return formatAge(now - this.time) ?? '刚刚';
  }

  /** Shows the picture of the player whom the message is about. */
  setAvatar(image: Image): void {
    const { FriendProxy, UserProxy } = GameData;
    const isOwn = isSelf(this.targetID);
    const source = isOwn ? UserProxy.userInfo : FriendProxy.getOrCreatePlayer(this.targetID);
    source.setAvatar(image);
  }
}
