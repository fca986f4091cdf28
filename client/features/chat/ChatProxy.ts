import { ChatChannelID, ChatInfoType } from '../../../common/enums/chat.ts';
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { getSystemType } from '../../../common/ids.ts';
import type { family_dungeon_history } from '../../../common/messages.ts';
import { decodeContent, decodeEventLine, encodeContent } from '../../../common/rules/chat.ts';
import { SECOND } from '../../../common/time.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import type { Node } from '../../engine/display/node.ts';
import type { Pointer } from '../../engine/display/pointer.ts';
import { escapeText } from '../../engine/text/markup.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { eventText } from '../../ui/eventText.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { type ChatInfo, lineOf } from './ChatInfo.ts';

const { WORLD, FALIMY, SYSTEM } = ChatChannelID;

/** How many lines of each channel `dropOldLines` keeps. */
const KEPT_LINES = 100;
/** How much of a channel's input limit is set aside for the array around the typed text. */
const WRAPPING_WIDTH = { plain: 8, withHero: 15 } as const;
const SAMPLE_HERO_ID = 901003;

/** The lines of the three channels, how they become rich text, and the sending of the player's own. */
export class ChatProxy extends FeatureProxy {
  static override readonly NAME = 'ChatProxy';
  /** Each channel's lines, in the order of arrival. */
  private readonly chatChannle = new Map<number, ChatInfo[]>([WORLD, FALIMY, SYSTEM].map(id => [id, []]));
  /** The most recent line across all channels. */
  lastChat: ChatInfo | undefined;
  /** The most recent announcement of an operator. */
  lastSysChat: ChatInfo | undefined;
  /** How many world lines have arrived since the player last closed the chat. */
  unreadNum = 0;
  /** The hero that the player's next line shows off; 0 for none. */
  heroID = 0;
  private lastSendTime = 0;
  private hasAskedFamilyHistory = false;
  /** The time of the latest try in the family dungeon that the family channel has been given. */
  private lastTryTime = 0;

  /** Family lines that were said while the connection was down come with the next history. */
  override signInBegins(): void {
    this.hasAskedFamilyHistory = false;
  }

  override simulateInit(): void {
    this.heroID = SAMPLE_HERO_ID;
    this.addChat(lineOf(WORLD, { content: encodeContent('欢迎来到喵星！'), create_time: GameData.getNowTime() }));
  }

  // Lines

  getChat(channel: number): readonly ChatInfo[] {
    return this.chatChannle.get(channel) ?? [];
  }

  addChat(line: ChatInfo): void {
    this.chatChannle.get(line.channel)?.push(line);
    if (line.isGM) this.lastSysChat = line;
    this.lastChat = line;
  }

  /** Files a notice, which is rich text already, in the system channel. */
  addNotice(richText: string, isGM: boolean): void {
    this.addChat({ ...lineOf(SYSTEM, { content: encodeContent(richText), create_time: GameData.getNowTime() }), isGM });
  }

  /** Files the tries that are new since the family dungeon's history was last fetched. */
  addDungeonTries(newestFirst: readonly family_dungeon_history[]): void {
    const unseen = newestFirst.filter(({ time = 0 }) => time > this.lastTryTime);
    for (const { name } of unseen.toReversed()) this.addChat(lineOf(FALIMY, { content: name }));
    this.lastTryTime = unseen[0]?.time ?? this.lastTryTime;
  }

  clearChat(channel: number): void {
    if (channel === FALIMY) this.lastTryTime = 0;
    this.chatChannle.get(channel)?.splice(0);
  }

  /** Keeps the chat quick to open after many hours of play. */
  dropOldLines(): void {
    for (const lines of this.chatChannle.values()) lines.splice(0, lines.length - KEPT_LINES);
  }

  setUnread(count: number): void {
    this.unreadNum = count;
    GameData.ReminderProxy.changeValue('Chat');
  }

  /** Forgets the lines of a family that the player has left, and lets the next one's history be asked for. */
  forgetFamily(): void {
    this.clearChat(FALIMY);
    this.hasAskedFamilyHistory = false;
    if (this.lastChat?.channel === FALIMY) this.lastChat = this.getChat(WORLD).at(-1);
  }

  /** Asks once in each sign-in, as soon as the player has a family. */
  requestFamilyHistory(): void {
    if (this.hasAskedFamilyHistory) return;
    this.clearChat(FALIMY);
    this.hasAskedFamilyHistory =
      !!GameData.FamilyProxy.myFamilyID &&
      SocketManager.sendMsg('c2s_chat_history_family_req', { before_time: GameData.getNowTime() }) &&
      SocketManager.sendMsg('c2s_family_dungeon_history_req');
  }

  // Rich text

  /** A line as rich text; empty if it cannot be decoded. What a player typed is masked and escaped. */
  analysisString({ text, type, channel }: ChatInfo): string {
    if (type === ChatInfoType.SYSTEM && channel === FALIMY) return this.familyStstem(text);
    const content = decodeContent(text);
    if (!content || type === ChatInfoType.SYSTEM) return content?.text ?? '';
    const shown = escapeText(GameData.sensitiveWords.replaceSensitiveWord(content.text));
    const name = escapeText(bracketedName(content.heroID));
    const link = `<span href="heroID=${content.heroID}" style="color:#007055;text-decoration:underline;">${name}</span>`;
    return name ? shown.replace(name, () => link) : shown;
  }

  /** A family's event line as rich text. Any other text is the name of a member who fought in the family dungeon. */
  familyStstem(text: string): string {
    const { news, family_chapter } = GameData.tables;
    const { eventID, params } = decodeEventLine(text);
    // A name such as "7002" is no event: every family event has a parameter.
    if (params.length > 0 && news.events.has(eventID)) return eventText(eventID, params);
    const { contribution, personalContribution } = family_chapter.checkpoint.get(1)!;
    return eventText(MessageEventID.FAMILY_DUNGEON, [text, contribution, personalContribution]);
  }

  /** Makes the hero and item links of a label's text open what they name. */
  bindLinks(label: Node): void {
    label.on('link', this, this.onTextLinkEvent);
  }

  private onTextLinkEvent(href: string, event: Pointer): void {
    const query = new URLSearchParams(href);
    const id = Number(query.get('heroID') ?? query.get('itemID'));
    if (!GameData.ItemProxy.getItemTemplate(id)) return;
    // The main screen's line would otherwise open the chat as well.
    event.stop();
    if (getSystemType(id) === 'HERO') UIManager.startup('HeroPreviewView', { heroID: id });
    else UIManager.addTipItem(event.target, id, false, true);
  }

  // Sending

  /** The pending hero's name as it must stand in the typed text to become a link; empty without one. */
  getShareName(): string {
    return bracketedName(this.heroID);
  }

  /** The widest text that may be typed, as `textWidth` counts. */
  inputLimit(channel: number): number {
    const limit = GameData.tables.chat.channels.get(channel)?.input_character ?? 0;
    return limit - (this.heroID ? WRAPPING_WIDTH.withHero : WRAPPING_WIDTH.plain);
  }

  /** Sends a line or tells the player why not, and returns whether it was sent. It shows once the server relays it. */
  send(channel: number, text: string): boolean {
    const { ItemProxy, tables } = GameData;
    const cost = tables.chat.channels.get(channel)?.cost;
    if (!cost || !text) return false;
    const canPay = ItemProxy.hasEnoughItem(cost.id, cost.amount, true);
    const refusal = this.refusalOf(channel);
    if (refusal) UIManager.showToast(refusal);
    if (refusal || !canPay) return false;

    const content = encodeContent(text, this.heroID);
    const isSent =
      channel === FALIMY
        ? SocketManager.sendMsg('c2s_send_chat_content_family_req', { content })
        : SocketManager.sendMsg('c2s_send_chat_request', { channel, content });
    if (!isSent) return false;
    if (cost.amount) ItemProxy.delItem(cost.id, cost.amount);
    this.lastSendTime = GameData.getNowTime();
    this.heroID = 0;
    return true;
  }

  private refusalOf(channel: number): string | undefined {
    const { chat, family } = GameData.tables;
    const [name, openLv] =
      channel === FALIMY ? ['家族聊天系统', family.openLv] : ['聊天系统', chat.channels.get(channel)!.openlv];
    if (!GameData.UserProxy.hasLv(openLv)) return `${name}${openLv}级开启`;
    return GameData.getNowTime() < this.lastSendTime + chat.inputCD * SECOND ? chat.tips : undefined;
  }
}

function bracketedName(heroID: number): string {
  const hero = GameData.tables.hero.information.get(heroID);
  return hero ? `[${hero.name}]` : '';
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    ChatProxy: ChatProxy;
  }
}
