/*
 * Prepares sample states of the inbox screens for the gallery. The steps write to the proxies
 * directly or send commands to the test server, and the table at the end names the step that goes
 * before each screen or opens it. MessageView is prepared twice, first filled and then emptied, so
 * the second step has to undo what the first has stored.
 */
import { SystemID } from '../../../common/ids.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

const LONG_NAME = '爱吃鱼的大橘猫';

/**
 * Needs at least two friends in selfAddedFriends: one gets a real request and gift, and the other
 * lends only an id.
 */
const fillInbox: Step = async ({ command, until, wait }) => {
  const { FriendProxy, MessageProxy } = GameData;
  const [friend, stranger] = FriendProxy.selfAddedFriends;
  FriendProxy.requestAddFriend(friend!);
  FriendProxy.requestSendGift(friend!);
  // Waits until the list of gifts has an entry of its own before a second, still unreceived one is
  // written in by hand.
  await until(() => FriendProxy.receiveReward.length);
  FriendProxy.receiveReward.set(stranger!, { id: stranger!, hasReceive: false });
  MessageProxy.addMsg(2015, [LONG_NAME, '睡不醒的小狸花', 128000, SystemID.GOLD, 64000, SystemID.FOOD]);
  // Makes mail 100 unread and mail 101 read, so both pictures of a letter appear.
  for (const is_read of [false, true]) {
    const id = 100 + Number(is_read);
    MessageProxy.addMail({ id, prefab_id: 3009, title_param: [], create_time: GameData.getNowTime(), is_read });
  }
  await command(`send_mail ${SystemID.GOLD} 128000`);
  // The mail sent by the command arrives later, under the id 1.
  await until(() => MessageProxy.mailDic.has(1));
  // Let the toasts pass.
  await wait(3000);
};

/**
 * Setting the length to 0 empties the arrays in place, so whoever holds them sees them empty too.
 */
const emptyInbox: Step = () => {
  const { FriendProxy, MessageProxy } = GameData;
  FriendProxy.selfAddedFriends.length = MessageProxy.messageArr.length = 0;
  FriendProxy.receiveReward.clear();
  MessageProxy.mailDic.clear();
};

const openLongMail: Step = () => {
  const { MessageProxy } = GameData;
  const now = GameData.getNowTime();
  MessageProxy.addMail({ id: 200, prefab_id: 3009, title_param: [], create_time: now, has_attachment: true });
  // getCurMail is called right after this and its result is used unchecked, so the id has to name
  // the mail added just before.
  MessageProxy.curMailID = 200;
  // Only the first item gets the large amount: 128000 gold, and one of each of the others.
  const attachment = [SystemID.GOLD, SystemID.HORN, 901003].map((id, index) => ({ id, amount: index ? 1 : 128000 }));
  MessageProxy.getCurMail()!.setContent({ content_param: [`${now}`], attachment });
};

export const gallery: Gallery = {
  screens: {
    MessageView: [{ before: fillInbox }, { name: 'empty', before: emptyInbox }],
    MailView: { before: openLongMail },
    NotifyView: { open: ({ command }) => command('send_notify 6001 开饭了，请各位排好队'), waitMs: 2400 },
    PushView: [
      {
        name: 'question',
        // The callback does nothing, so confirming the question has no effect beyond closing it.
        open: () =>
          GameData.MessageProxy.addPushQuestion(
            '您跟{0,color=#297db5,}惺惺相惜，是否要添加其为好友？',
            ['小橘'],
            () => {},
          ),
      },
      {
        name: 'raid',
        open: () =>
          GameData.MessageProxy.addPushMsg(2015, null, [
            '爱吃鱼的大橘猫',
            '睡不醒的小狸花',
            128000,
            SystemID.GOLD,
            64000,
            SystemID.FOOD,
          ]),
      },
    ],
  },
};
