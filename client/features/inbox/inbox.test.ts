import { afterAll, beforeAll, expect, test } from 'vitest';
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { SystemID } from '../../../common/ids.ts';
import { next, open, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await signIn('reader11', { register: true });
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());

test("the inbox holds the server's messages, then the client's own", () => {
  const { MessageProxy } = GameData;
  MessageProxy.addMsg(2005, ['汤圆']);
  expect(MessageProxy.messageArr.map(message => message.textFormat())).toEqual([
    '欢迎来到喵星！先找个舒服的纸箱坐下，冒险不着急。',
    '<font style="color:#ff7800;">汤圆</font>上门挑战，被您请了出去。',
  ]);
});

test('a name is neither markup nor a placeholder', () => {
  const { MessageProxy } = GameData;
  const name = '<img src="x"/>{2}';
  MessageProxy.addPushMsg(MessageEventID.ATTACK_FAIL, null, [name, SystemID.GOLD, 70]);
  MessageProxy.addPushQuestion('添加{0}？', [name], () => {});
  const texts = MessageProxy.pushArr.splice(0).map(push => push.textFormat());
  expect(texts).toHaveLength(2);
  for (const text of texts) expect(text).toContain('&lt;img src=&quot;x&quot;/&gt;{2}');
});

test('an event without a template of that kind is left out', () => {
  const { MessageProxy } = GameData;
  const before = MessageProxy.messageArr.length;
  MessageProxy.addPushMsg(MessageEventID.WELCOME);
  MessageProxy.addMsg(999);
  expect([MessageProxy.pushArr.length, MessageProxy.messageArr.length]).toEqual([0, before]);
});
