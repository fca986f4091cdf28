// What players say to each other, and what waits for them to be read.
import { ChatChannelID } from '../../common/terms/social.ts';
import type { Feature } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { ChatProxy } from './ChatProxy.ts';
import { MessageProxy } from './MessageProxy.ts';

export const chat: Feature = {
  proxies: [ChatProxy, MessageProxy],
  commands: {
    // History sets the last chat but does not count as unread. Just the first record is read, and
    // an empty list leaves `lastChat` as it was.
    s2c_chat_history_notify({ channel = ChatChannelID.WORLD, record: [newest] }) {
      if (newest) GameData.ChatProxy.lastChat = { ...newest, channel };
      GameData.ReminderProxy.changeValue('Chat');
    },
    // Here `record` is a single message, not a list, and each one adds 1 to the unread count.
    s2c_new_chat_notify({ channel = ChatChannelID.WORLD, record }) {
      GameData.ChatProxy.lastChat = { ...record, channel };
      GameData.ChatProxy.unreadNum++;
      GameData.ReminderProxy.changeValue('Chat');
    },
    s2c_mail_list_notify({ mails }) {
      // The list replaces the mails held so far, whereas `s2c_new_mail_notify` adds one to them.
      GameData.MessageProxy.mailDic.clear();
      for (const mail of mails) GameData.MessageProxy.addMail(mail);
      GameData.ReminderProxy.changeValue('MESSAGE_LIST');
    },
    s2c_new_mail_notify({ data }) {
      GameData.MessageProxy.addMail(data);
      GameData.ReminderProxy.changeValue('MESSAGE_LIST');
    },
  },
};
