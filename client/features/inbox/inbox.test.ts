/*
 * Tests messages, notices, pushes and mail against a test server, with one newly registered player
 * signed in for all the tests. The proxies in GameData are shared and are not reset between tests,
 * so the order matters: some tests rely on what sign-in or an earlier test has left. Opened
 * screens are read from seen.open, which a test clears itself where it needs a fresh start.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { MessageEventID, MessageType } from '../../../common/enums/inbox.ts';
import { SystemID } from '../../../common/ids.ts';
import type { mail_brief } from '../../../common/messages.ts';
import { makeupRewards } from '../../../common/rules/items.ts';
import { DAY, HOUR, MINUTE } from '../../../common/time.ts';
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { features } from '../../features.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { byUrgency, MailInfo } from './MailInfo.ts';
import { MessageInfo } from './MessageInfo.ts';

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await signIn('reader11', { register: true });
  // The tests read what sign-in brings, such as the welcome message, so they may start only after
  // this message.
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());

// Compares the whole list, so it has to run before other tests store messages.
test("the inbox holds the server's messages, then the client's own", () => {
  const { MessageProxy } = GameData;
  MessageProxy.addMsg(2005, ['汤圆']);
  expect(MessageProxy.messageArr.map(message => message.textFormat())).toEqual([
    '欢迎来到喵星！先找个舒服的纸箱坐下，冒险不着急。',
    '<font style="color:#ff7800;">汤圆</font>上门挑战，被您请了出去。',
  ]);
});

test('a message brings the picture of a player whom nothing else has told of', () => {
  // The id has to be one that no other data mentions, or the picture could come from elsewhere.
  const data = { prefab_id: 2005, source_id: 77_777, figure_url: 'res/avatar/1.png', content_param: [], items: [] };
  MessageInfo.ofData(MessageType.MESSAGE, data);
  expect(GameData.FriendProxy.getOrCreatePlayer(data.source_id).avatar).toBe(data.figure_url);
});

test('a name is neither markup nor a placeholder', () => {
  const { MessageProxy } = GameData;
  // The placeholder in the name points at parameter 2, which is 70 in the first push. If filled-in
  // text were searched again, 70 would stand in place of {2}.
  const name = '<img src="x"/>{2}';
  MessageProxy.addPushMsg(MessageEventID.ATTACK_FAIL, null, [name, SystemID.GOLD, 70]);
  MessageProxy.addPushQuestion('添加{0}？', [name], () => {});
  // Taking the pushes out with splice also empties the queue, which the next test expects to be
  // empty.
  const texts = MessageProxy.pushArr.splice(0).map(push => push.textFormat());
  expect(texts).toHaveLength(2);
  for (const text of texts) expect(text).toContain('&lt;img src=&quot;x&quot;/&gt;{2}');
});

test('an event without a template of that kind is left out', () => {
  const { MessageProxy } = GameData;
  const before = MessageProxy.messageArr.length;
  // The welcome exists as an inbox message but not as a push, and 999 has no template at all.
  // Neither call may throw or store anything.
  MessageProxy.addPushMsg(MessageEventID.WELCOME);
  MessageProxy.addMsg(999);
  expect([MessageProxy.pushArr.length, MessageProxy.messageArr.length]).toEqual([0, before]);
});

// Depends on the unread mark set at sign-in, so no earlier test may show the messages page.
test("a newcomer's unread welcome opens the inbox at home, but not while a lesson is due", () => {
  const { GuideProxy, MessageProxy, SystemProxy } = GameData;
  expect(MessageProxy.hasUnReadMessage).toBe(true);
  SystemProxy.currPrimarySystemView = PrimarySystemView.HomeView;
  const lesson = vi.spyOn(GuideProxy, 'isLessonDue', 'get');
  // The case that must not open the inbox comes first, because an opened one would stay in
  // seen.open and spoil the check.
  for (const isDue of [true, false]) {
    lesson.mockReturnValue(isDue);
    MessageProxy.checkUnreadMessage();
    expect(seen.open.has('MessageView')).toBe(!isDue);
  }
  lesson.mockRestore();
});

test('an age is told in its largest unit', () => {
  const message = new MessageInfo('', []);
  // The message has the time 0, so each value given as the present is also the age. Units are
  // rounded down: 61 minutes are 1 hour, and an hour short of 7 days is 6 days. An age below zero
  // reads as just now.
  const ages = [-HOUR, MINUTE - 1, 61 * MINUTE, 7 * DAY - HOUR, 8 * DAY].map(now => message.timeFormat(now));
  expect(ages).toEqual(['刚刚', '刚刚', '1小时前', '6天前', '1周前']);
});

test('announcements go before the other notices, which keep their order', async () => {
  // The lines alternate between the two kinds. Both 6001 notices have to move ahead of both 4001
  // ones, while 乙 stays before 丁 and 甲 before 丙.
  for (const line of ['4001 甲 20', '6001 乙', '4001 丙 20', '6001 丁']) {
    await server.command('reader11', `send_notify ${line}`);
  }
  await settled();
  expect(GameData.MessageProxy.notifyArr.map(({ param }) => param[0])).toEqual(['乙', '丁', '甲', '丙']);
});

test('while a drawn hero is revealed or a lesson is due, notices wait, and of many only the newest are kept', async () => {
  const { MessageProxy, facade } = GameData;
  const waiting = () => MessageProxy.notifyArr.map(({ param }) => param[0]);
  const notify = async (...names: string[]) => {
    for (const name of names) await server.command('reader11', `send_notify 4001 ${name} 20`);
    await settled();
  };
  UIManager.isGameReady = true;
  // Removes the notices left by the previous test.
  MessageProxy.notifyArr.length = 0;
  seen.open.clear();
  await notify('甲');
  expect([...seen.open.keys()]).toEqual(['NotifyView']);
  // Takes 甲 out of the queue, as the marquee does when it starts to show a notice.
  MessageProxy.takeNotice();

  // The notice of a draw comes before its reply, which opens the reveal.
  seen.open.set('ShowHeroView', {});
  // The reveal interrupts the notice being shown, which has to return to the queue and not be
  // lost.
  facade.sendNotification('ON_VIEW_LOADING', 'ShowHeroView');
  expect(waiting()).toEqual(['甲']);
  seen.open.delete('NotifyView');
  // With 甲 still waiting, five more make six. The queue keeps five, so the oldest, 甲, is dropped.
  await notify('乙', '丙', '丁', '戊', '己');
  expect([...seen.open.keys()]).toEqual(['ShowHeroView']);
  expect(waiting()).toEqual(['乙', '丙', '丁', '戊', '己']);

  // A lesson of the tutorial has a text of its own to be read.
  const lesson = vi.spyOn(GameData.GuideProxy, 'isLessonDue', 'get');
  for (const isDue of [true, false]) {
    lesson.mockReturnValue(isDue);
    // Each round starts without open screens, so only this call of updateMarquee can have opened
    // the marquee.
    seen.open.clear();
    MessageProxy.updateMarquee();
    expect([...seen.open.keys()]).toEqual(isDue ? [] : ['NotifyView']);
  }
  lesson.mockRestore();
  seen.open.clear();
  // Restores the state in which the test began, for the tests that follow.
  UIManager.isGameReady = false;
});

/**
 * Builds a mail created now; more can override any field, such as the creation time or the read
 * mark.
 */
const mailOf = (id: number, more: Partial<mail_brief> = {}) =>
  MailInfo.ofBrief({ id, prefab_id: 6002, title_param: [], create_time: GameData.getNowTime(), ...more })!;

test('mail counts begun days, never below none, and lists parcels and unread letters first', () => {
  const aged = (ms: number) => mailOf(1, { create_time: GameData.getNowTime() - ms }).leftTime();
  // Finished days are taken from 15: 23 hours leave 15, 25 hours leave 14, and 20 days leave 0
  // instead of -5.
  expect([0, DAY - HOUR, DAY + HOUR, 20 * DAY].map(aged)).toEqual([15, 15, 14, 0]);
  const read = { is_read: true };
  const parcel = { has_attachment: true };
  // Parcels go first, the unread 4 before the read 3. The unread letters 5 and 2 follow, the later
  // one first, and the read letter 1 comes last.
  const mails = [mailOf(1, read), mailOf(2), mailOf(3, { ...read, ...parcel }), mailOf(4, parcel), mailOf(5)];
  expect(mails.sort(byUrgency).map(({ id }) => id)).toEqual([4, 3, 5, 2, 1]);
});

test('a claim shows a hero, then the summed items, then what a hero owned before became', () => {
  const { MessageProxy, ItemProxy, RoleProxy } = GameData;
  const hero = RoleProxy.heroInfos[0]!.id;
  const mail = mailOf(9, { has_attachment: true });
  // Gold is listed twice with the hero in between, which shows that equal items are summed even
  // when they are not neighbours.
  const attachment = [SystemID.GOLD, hero, SystemID.GOLD].map(id => ({ id, amount: 1 }));
  mail.setContent({ content_param: [], attachment });
  MessageProxy.mailDic.set(9, mail);
  // Marks the hero as one the player already owned, so the claim also has to show what it was
  // turned into.
  ItemProxy.repeatHeroArr.push(hero);
  MessageProxy.onAttachmentsTaken(9);
  expect(seen.open.get('ShowHeroView')).toMatchObject({ id: hero });
  // Each shift takes the next batch of rewards, so the order of these two lines is part of the
  // test: first the 2 gold, then the makeup for the hero.
  expect(ItemProxy.shift()).toEqual([{ id: SystemID.GOLD, amount: 2 }]);
  expect(ItemProxy.shift()).toEqual(makeupRewards(GameData.tables, hero));
  // A claimed mail stays in the inbox but no longer holds anything.
  expect([mail.hasAttachment, mail.attachments]).toEqual([false, []]);
});
