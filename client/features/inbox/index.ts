// Messages and mail that wait for the player.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { MessageProxy } from './MessageProxy.ts';

export const inbox: Feature = {
  proxies: [MessageProxy],
  commands: {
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
