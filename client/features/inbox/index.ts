// Messages, pushes and mail that wait for the player.
import { MessageType } from '../../../common/enums/inbox.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { MessageInfo } from './MessageInfo.ts';
import { MessageProxy } from './MessageProxy.ts';
import { PushView } from './PushView.ts';

export const inbox: Feature = {
  screens: [{ view: PushView, layer: 'alertLayer', effect: 'slideBottom', ignoreViewEvent: true }],
  proxies: [MessageProxy],
  commands: {
    s2c_message_list_notify({ messages }) {
      GameData.MessageProxy.messageArr.length = 0;
      for (const data of messages) GameData.MessageProxy.storeMessage(MessageInfo.ofData(MessageType.MESSAGE, data));
    },
    s2c_new_message_notify({ data }) {
      GameData.MessageProxy.storeMessage(data && MessageInfo.ofData(MessageType.MESSAGE, data));
    },
    s2c_news_notify({ data }) {
      GameData.MessageProxy.storePush(data && MessageInfo.ofData(MessageType.PUSH, data));
    },
    s2c_mail_list_notify({ mails }) {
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
