/*
 * Checks the chat through GameData's proxies in a signed-in game: when a line may be sent and what
 * it costs, how stored content becomes displayed markup, and where notices end up. Tests that need
 * the server give items or run commands through its handle, wait for settled, and then read the
 * proxies. The markup tests build lines with lineOf and need no exchange with the server.
 */
import { expect, test, vi } from 'vitest';
import { ChatChannelID } from '../../../common/enums/chat.ts';
import { SystemID } from '../../../common/ids.ts';
import { encodeContent, encodeEventLine } from '../../../common/rules/chat.ts';
import { seen, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { lineOf } from './ChatInfo.ts';

const { WORLD, FALIMY, SYSTEM } = ChatChannelID;
const server = useSignedInGame('talker11');
const horns = () => GameData.ItemProxy.getItemCount(SystemID.HORN);

test('a line needs its level and the cooldown, and costs a horn only when it leaves', async () => {
  const { ChatProxy, UserProxy, ItemProxy } = GameData;
  // These 13 levels leave the player just short of the 15 that the world channel asks for. The
  // single level given later passes that limit, while the family channel asks for 25.
  await server().give('talker11', [
    { id: SystemID.HORN, amount: 2 },
    { id: SystemID.LEVEL, amount: 13 },
  ]);
  await settled();
  expect([ChatProxy.send(WORLD, '喵'), ChatProxy.send(FALIMY, '喵')]).toEqual([false, false]);
  await server().give('talker11', [{ id: SystemID.LEVEL, amount: 1 }]);
  await settled();

  // The refusal holds for one call only, so the next send goes out for real. A message that the
  // socket does not take must leave both horns in place.
  vi.spyOn(SocketManager, 'sendMsg').mockReturnValueOnce(false);
  expect([ChatProxy.send(WORLD, '喵'), horns()]).toEqual([false, 2]);
  // The clock stands still, so the second line falls inside the cooldown of the first. Only the
  // first is paid for, and the count goes from 2 to 1.
  const now = vi.spyOn(GameData, 'getNowTime').mockReturnValue(GameData.getNowTime());
  expect([ChatProxy.send(WORLD, '喵'), ChatProxy.send(WORLD, '喵'), horns()]).toEqual([true, false, 1]);
  now.mockRestore();
  await settled();
  expect(seen.toasts).toEqual(['聊天系统15级开启', '家族聊天系统25级开启', '输入过快，请过会儿再来！']);
  expect(ChatProxy.getChat(WORLD).at(-1)).toMatchObject({ id: UserProxy.userInfo.id, text: '["0","喵"]' });
  // The player's own line comes back from the server and counts as unread. The horn count is read
  // again to show that the answer does not charge a second time.
  expect([ChatProxy.unreadNum, ItemProxy.getItemCount(SystemID.HORN)]).toEqual([1, 1]);
});

test('typed text is masked and escaped, and only the client makes links', () => {
  const { id, name } = [...GameData.tables.hero.information.values()][0]!;
  const shown = (content: string) => GameData.ChatProxy.analysisString(lineOf(WORLD, { player_id: 7, content }));
  expect(shown(encodeContent('加微信<b>'))).toBe('***&lt;b&gt;');
  // With the hero's id the bracketed name turns into a link; with 5, in the next check, the same
  // text stays plain and keeps its brackets.
  expect(shown(encodeContent(`看[${name}]`, id))).toMatch(`看<span href="heroID=${id}"`);
  expect(shown(encodeContent(`看[${name}]`, 5))).toBe(`看[${name}]`);
  // Content in a wrong form gives an empty text instead of an error: bare text, a JSON null, a
  // number in place of the text, and an object.
  expect(['喵', 'null', '["0",5]', '{}'].map(shown)).toEqual(['', '', '', '']);
});

test('a family line is an event, or the name of a member who fought in the dungeon', () => {
  const shown = (content: string) => GameData.ChatProxy.analysisString(lineOf(FALIMY, { content }));
  expect(shown(encodeEventLine(7003, '<a|b>', 1))).toMatch(/&lt;a｜b&gt;.*副族长/);
  expect(shown('<汤圆>')).toMatch(/&lt;汤圆&gt;.*魔王宝藏/);
  // A bare number is not enough to make an event, so 7002 is shown as if it were a member's name.
  expect(shown('7002')).toMatch(/7002.*魔王宝藏/);
});

test('a notice lands in the system channel with its links, also while a hero waits to be shared', async () => {
  const { ChatProxy, tables } = GameData;
  // A hero waiting to be shared must not get into a notice: the link found below is still an item
  // link, although it carries the same id.
  ChatProxy.heroID = [...tables.hero.information.keys()][0]!;
  await server().command('talker11', `send_notify 5001 汤圆 250 ${ChatProxy.heroID}`);
  await server().command('talker11', 'send_notify 6001 今晚 <洗澡>');
  await settled();
  const [find, announcement] = ChatProxy.getChat(SYSTEM);
  expect(find!.text).toMatch(/^\["0",/);
  expect(ChatProxy.analysisString(find!)).toContain(`href="itemID=${ChatProxy.heroID}"`);
  // Both notices are in the channel, but lastSysChat, which ChatView pins above the lines, equals
  // the second one.
  expect([ChatProxy.lastSysChat, ChatProxy.analysisString(announcement!)]).toEqual([announcement, '今晚 &lt;洗澡&gt;']);
});
