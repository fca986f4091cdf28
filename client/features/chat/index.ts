// The world and family chat.
import { ChatChannelID } from '../../../common/enums/chat.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { ChatProxy } from './ChatProxy.ts';

export const chat: Feature = {
  proxies: [ChatProxy],
  commands: {
    s2c_chat_history_notify({ channel = ChatChannelID.WORLD, record: [newest] }) {
      if (newest) GameData.ChatProxy.lastChat = { ...newest, channel };
      GameData.ReminderProxy.changeValue('Chat');
    },
    s2c_new_chat_notify({ channel = ChatChannelID.WORLD, record }) {
      GameData.ChatProxy.lastChat = { ...record, channel };
      GameData.ChatProxy.unreadNum++;
      GameData.ReminderProxy.changeValue('Chat');
    },
  },
};
