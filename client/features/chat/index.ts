// The chat with its world, family and system channels.
import { ChatChannelID } from '../../../common/enums/chat.ts';
import type { chat_content, chat_record } from '../../../common/messages.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { lineOf } from './ChatInfo.ts';
import { ChatProxy } from './ChatProxy.ts';
import { ChatView, ChatViewMediator } from './ChatView.ts';

const { WORLD, FALIMY } = ChatChannelID;

/** Replaces a channel's lines. A line that came live while the history was on its way is part of that history. */
function setHistory(channel: number, newestFirst: readonly (chat_record | chat_content)[]): void {
  // Clearing first keeps lines that are already there from appearing twice.
  GameData.ChatProxy.clearChat(channel);
  // The records come newest first and are added in reverse: 3, 2, 1 go in as 1, 2, 3.
  for (const record of newestFirst.toReversed()) GameData.ChatProxy.addChat(lineOf(channel, record));
}

/**
 * A missing channel means the world channel in the first two messages and the family channel in
 * the history answer and the single family line.
 */
export const chat: Feature = {
  screens: [{ view: ChatView, mediator: ChatViewMediator, sound: true }],
  proxies: [ChatProxy],
  commands: {
    s2c_chat_history_notify({ channel = WORLD, record }) {
      setHistory(channel, record);
      GameData.ReminderProxy.changeValue('Chat');
    },
    // Only this handler raises the unread count, by one for each message, including the player's
    // own line. An empty record stands in when the message has none.
    s2c_new_chat_notify({ channel = WORLD, record = {} }) {
      const { ChatProxy } = GameData;
      ChatProxy.addChat(lineOf(channel, record));
      ChatProxy.setUnread(ChatProxy.unreadNum + 1);
    },
    FamilyChanged: () => GameData.ChatProxy.forgetFamily(),
    s2c_chat_history_ret: ({ channel = FALIMY, content }) => setHistory(channel, content),
    // Adds one line to those already there, unlike the history answer above, which replaces them
    // all.
    sync_chat_content_req: ({ channel = FALIMY, content = {} }) => GameData.ChatProxy.addChat(lineOf(channel, content)),
    s2c_family_dungeon_history_ret: ({ info }) => GameData.ChatProxy.addDungeonTries(info),
  },
};
