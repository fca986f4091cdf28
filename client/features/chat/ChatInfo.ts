import { ChatInfoType } from '../../../common/enums/chat.ts';
import type { chat_content, chat_record } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { isSelf } from '../../model/player.ts';

/** One line of a chat channel. */
export interface ChatInfo {
  /** In one of the forms of common/rules/chat.ts, as it was sent: neither masked nor escaped. */
  readonly text: string;
  /** The speaker; 0 for the system. */
  readonly id: PlayerId;
  readonly type: ChatInfoType;
  readonly name: string;
  readonly vip: number;
  /** 0 where it is not known. Such lines stand before all others. */
  readonly time: number;
  readonly channel: number;
  /** The line is an operator's announcement. */
  readonly isGM?: boolean;
}

export function lineOf(channel: number, record: chat_record | chat_content): ChatInfo {
  const { player_id: id = 0, content: text = '', name = '', vip_lev: vip = 0, create_time: time = 0 } = record;
  return { text, id, type: typeOf(id), name, vip, time, channel };
}

function typeOf(id: PlayerId): ChatInfoType {
  if (!id) return ChatInfoType.SYSTEM;
  return isSelf(id) ? ChatInfoType.SELF : ChatInfoType.PLAYER;
}
