import type { chat_record } from '../../../common/messages.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { escapeText } from '../../engine/text/markup.ts';

/** A line of the chat. The game's own have no `player_id`. */
export interface ChatInfo extends chat_record {
  readonly channel: number;
}

export class ChatProxy extends FeatureProxy {
  static override readonly NAME = 'ChatProxy';
  /** The latest line of all channels. */
  lastChat: ChatInfo | undefined;
  /** How many have come since the player last read them. */
  unreadNum = 0;

  /** What a line says, as rich text: whatever a player wrote is shown as it stands, but for words that nobody wants to read. */
  analysisString(content: string): string {
    return escapeText(GameData.sensitiveWords.replaceSensitiveWord(unpack(content)));
  }
}

/** A line travels with its kind before the text, and with the hero that it may show off. */
function unpack(content: string): string {
  try {
    return `${JSON.parse(content)[1] ?? ''}`;
  } catch {
    return '';
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    ChatProxy: ChatProxy;
  }
}
