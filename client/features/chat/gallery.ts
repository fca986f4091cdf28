/*
 * Supplies three gallery states of ChatView: untouched, filled with talk, and on the family tab.
 * The talk is put into ChatProxy as a `before` step, whereas the family state is an `act` step
 * because it taps a tab of the view.
 */
import { ChatChannelID } from '../../../common/enums/chat.ts';
import { encodeContent, encodeEventLine } from '../../../common/rules/chat.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { lineOf } from './ChatInfo.ts';

const talk: Step = async ({ command, until }) => {
  const { ChatProxy, FriendProxy, UserProxy, tables } = GameData;
  const [first, second] = FriendProxy.selfAddedFriends;
  const [hero] = tables.hero.information.values();
  const own = UserProxy.userInfo.id;
  // The records vary speaker and length: 6 characters repeated 5 times give a line of 30, and 67
  // wide letters form a word without a space to break at.
  const records = [
    { player_id: first, name: '爱吃鱼的大橘', vip_lev: 10, content: encodeContent('今天的小鱼干'.repeat(5)) },
    { player_id: own, content: encodeContent('喵') },
    { player_id: second, name: '汤圆', content: encodeContent(`快看我的[${hero!.name}] <b>`, hero!.id) },
    { player_id: own, content: encodeContent('W'.repeat(67)) },
  ];
  for (const record of records) {
    ChatProxy.addChat(lineOf(ChatChannelID.WORLD, { ...record, create_time: GameData.getNowTime() }));
  }
  await command(`send_notify 5001 爱吃鱼的大橘 250 ${hero!.id}`);
  await command('send_notify 6001 今晚八点服务器要洗澡，请各位提前把小鱼干收好。');
  await until(() => ChatProxy.lastSysChat);
  // Waits until no notice is on show or queued, so that none covers the chat.
  await until(() => !GameData.MessageProxy.shownNotice && !GameData.MessageProxy.notifyArr.length);
};

const showFamily: Step = ({ tap }) => {
  // The family id has to be set before the tap, since ChatView returns to the last open tab while
  // there is none.
  GameData.FamilyProxy.myFamilyID = 1;
  for (const content of ['汤圆', encodeEventLine(7003, '爱吃鱼的大橘', 1)]) {
    GameData.ChatProxy.addChat(lineOf(ChatChannelID.FALIMY, { content }));
  }
  return tap('ChatView', 'tab_type.item1');
};

export const gallery: Gallery = {
  screens: {
    ChatView: [{ name: 'quiet' }, { name: 'lively', before: talk }, { name: 'family', act: showFamily, tabs: false }],
  },
};
