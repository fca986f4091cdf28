import type { chat_record } from '../../../common/messages.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { escapeText } from '../../engine/text/markup.ts';

/** A chat line. System lines have no `player_id`. */
export interface ChatInfo extends chat_record {
  readonly channel: number;
}

export class ChatProxy extends FeatureProxy {
  static override readonly NAME = 'ChatProxy';
  /** The most recent line across all channels. */
  lastChat: ChatInfo | undefined;
  /** How many lines have arrived since the player last read the chat. */
  unreadNum = 0;

  /** Turns a line's content into rich text, with markup escaped and banned words masked. */
  analysisString(content: string): string {
    return escapeText(GameData.sensitiveWords.replaceSensitiveWord(unpack(content)));
  }
}

/** Extracts the text from a line's content, a JSON array of its kind, its text and perhaps a shared hero. */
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
