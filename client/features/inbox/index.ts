// What the player is told: inbox messages, mail, notices in the marquee, and pushes.
import { MessageEventID, MessageType } from '../../../common/enums/inbox.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { MailView, MailViewMediator } from './MailView.ts';
import { MessageInfo } from './MessageInfo.ts';
import { MessageProxy } from './MessageProxy.ts';
import { MessageView, MessageViewMediator } from './MessageView.ts';
import { NotifyView } from './NotifyView.ts';
import { PushView } from './PushView.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

/**
 * Reports a change under the name MESSAGE_LIST, for which MessageView registers a refresh, so an
 * open inbox follows as well.
 */
const updateMailDot = () => GameData.ReminderProxy.changeValue('MESSAGE_LIST');

/**
 * Registers the screens, the proxy and the handlers for server messages. The handlers only turn
 * data into MessageInfo or mail and store it through MessageProxy; the screens read it from there.
 * Both marquee and pushes ignore view events.
 */
export const inbox: Feature = {
  screens: [
    { view: MessageView, mediator: MessageViewMediator, sound: true },
    { view: MailView, mediator: MailViewMediator, sound: true },
    { view: NotifyView, layer: 'toastLayer', effect: 'static', ignoreViewEvent: true, loading: 'none' },
    { view: PushView, layer: 'alertLayer', effect: 'slideBottom', ignoreViewEvent: true },
  ],
  proxies: [MessageProxy],
  commands: {
    s2c_message_list_notify({ messages, has_unread_message = false }) {
      const { MessageProxy } = GameData;
      // The list comes again after each reconnect, which must not open the inbox in the middle of play.
      MessageProxy.hasUnReadMessage = has_unread_message && !MessageProxy.messageArr.length;
      // Emptied only after the unread mark is set, because that line tells a first list from a
      // repeated one by the old length.
      MessageProxy.messageArr.length = 0;
      for (const data of messages) MessageProxy.storeMessage(MessageInfo.ofData(MessageType.MESSAGE, data));
    },
    // The data may be absent, and storeMessage is then given undefined.
    s2c_new_message_notify({ data }) {
      GameData.MessageProxy.storeMessage(data && MessageInfo.ofData(MessageType.MESSAGE, data));
    },
    s2c_news_notify({ data }) {
      GameData.MessageProxy.storePush(data && MessageInfo.ofData(MessageType.PUSH, data));
    },
    s2c_notice_notify({ data }) {
      const notice = data && MessageInfo.ofData(MessageType.NOTIFY, data);
      // The chat line below needs a formatted notice, so one without data or template ends here.
      if (!notice) return;
      GameData.MessageProxy.storeNotice(notice);
      // The notice goes to the chat as well as the marquee, with links in its text there.
      GameData.ChatProxy.addNotice(notice.textFormat({ useLink: true }), notice.eventID === MessageEventID.GM_NOTICE);
    },
    // Screens that load or close can change whether notices have to wait, so the marquee is
    // reconsidered at both moments.
    ON_VIEW_LOADING: () => GameData.MessageProxy.updateMarquee(),
    ON_VIEW_CLOSED: () => GameData.MessageProxy.updateMarquee(),

    // The list is complete and replaces the stored mail, so a mail missing from it disappears.
    s2c_mail_list_notify({ mails }) {
      GameData.MessageProxy.mailDic.clear();
      for (const mail of mails) GameData.MessageProxy.addMail(mail);
      updateMailDot();
    },
    s2c_new_mail_notify({ data }) {
      if (data) GameData.MessageProxy.addMail(data);
      updateMailDot();
    },
    s2c_mail_content_response({ result, data }) {
      // The id can be missing and then counts as 0. A reply for a mail that is no longer stored is
      // dropped by the optional call.
      if (result === OK && data) GameData.MessageProxy.mailDic.get(data.id ?? 0)?.setContent(data);
      updateMailDot();
    },
    s2c_get_mail_attachment_response({ result, id = 0 }) {
      if (result === OK) GameData.MessageProxy.onAttachmentsTaken(id);
      updateMailDot();
    },
    // The mail leaves the store only once the server confirms, so a refused deletion keeps its
    // row.
    s2c_delete_mail_response({ result, id = 0 }) {
      if (result === OK) GameData.MessageProxy.mailDic.remove(id);
      updateMailDot();
    },
  },
};
