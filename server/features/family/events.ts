// A family's event log and its chat lines. Every event of the log is also a line in the chat.
import { ChatChannelID } from '../../../common/enums/chat.ts';
import type { chat_content, family_history } from '../../../common/messages.ts';
import { encodeEventLine } from '../../../common/rules/chat.ts';
import type { Transaction } from '../../core/transaction.ts';
import { sendToMembers } from './notices.ts';
import { familyRecord, type ReadonlyFamily } from './records.ts';

/** Both lists are kept newest first. */
export const familyLog = familyRecord('log', () => ({ events: [] as family_history[], lastTime: 0 }));
export const chatLines = familyRecord('chat', () => ({ lines: [] as chat_content[] }));

/** The time for a new record of a family. No two get the same, because the client files its log by time. */
export function nextRecordTime(transaction: Transaction, familyID: number): number {
  const log = familyLog(transaction, familyID);
  log.lastTime = Math.max(transaction.now, log.lastTime + 1);
  return log.lastTime;
}

/** Keeps a chat line and relays it to the members. A line without `player_id` is an event. */
export function addChatLine(transaction: Transaction, family: ReadonlyFamily, line: chat_content): void {
  const channel = ChatChannelID.FALIMY;
  const content = { create_time: transaction.now, ...line };
  const chat = chatLines(transaction, family.id);
  chat.lines = [content, ...chat.lines].slice(0, transaction.game.tables.chat.channels.get(channel)!.chat_data);
  sendToMembers(transaction, family, 'sync_chat_content_req', { channel, content });
}

export function recordEvent(
  transaction: Transaction,
  family: ReadonlyFamily,
  eventID: number,
  ...params: readonly (string | number)[]
): void {
  const content = encodeEventLine(eventID, ...params);
  const event = { time: nextRecordTime(transaction, family.id), content };
  const log = familyLog(transaction, family.id);
  log.events = [event, ...log.events].slice(0, transaction.game.tables.family.maxNotice);
  addChatLine(transaction, family, { content });
}
