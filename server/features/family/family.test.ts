/*
 * Runs the family features against a game server by playing clients, mostly through requests and
 * the messages that come back. Each test sets up its own players, often moves the server's clock
 * to make deadlines fall due, and compares reply codes, pushed messages and the family log. Pushes
 * can follow the reply that caused them, so the helpers first send one more request and then look
 * at what was received last. Tests about ranks, dissolution, the shop and chat build a family of
 * human accounts, where a chief has to confirm each application.
 */
import { expect, test } from 'vitest';
import { FamilyKickType, FamilyMemberType } from '../../../common/enums/family.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE as CODE } from '../../../common/result.ts';
import { encodeContent } from '../../../common/rules/chat.ts';
import { DAY, HOUR, MINUTE, startOfDay } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const game = useGame();
const { Assistant } = FamilyMemberType;
const LIGHT = { gear: false, heroes: 1 };

/** Waits until everything that the server has sent so far has arrived. */
const caughtUp = (player: TestPlayer) => player.ask('c2s_family_apply_info_req');
/**
 * Attributes are pushed rather than asked for, so this first waits for pending pushes and then
 * takes the newest. Signing in already sends one, so there is one to find.
 */
const attributes = (player: TestPlayer) => caughtUp(player).then(() => player.last('s2c_syn_family_attribute')!);
const apply = async (player: TestPlayer, family_id: number) =>
  (await player.ask('c2s_apply_for_join_family_req', { family_id })).code;
/**
 * Reduces each log entry to the four digits of its event id, so "7001|..." becomes "7001". The
 * newest entry comes first.
 */
const events = async (player: TestPlayer) =>
  (await player.ask('c2s_family_history_req')).data.map(({ content }) => content!.slice(0, 4));

/** Sets the clock to a fixed hour some days ahead, and returns that time. */
async function goToDay(hour: number): Promise<number> {
  // Counting from the start of a day makes the hour independent of when the tests run, so a step
  // of a few minutes cannot cross midnight by chance.
  const time = startOfDay(Date.now(), 2) + hour * HOUR;
  await game().dev.setTime(time);
  return time;
}

/** A human chief whose family the other accounts have joined. */
async function familyOfHumans(...accounts: string[]) {
  const chief = await game().enterPrepared('chief1', { ...LIGHT, family: 'chief' });
  const familyID = (await attributes(chief)).family_id!;
  const members = [];
  for (const account of accounts) {
    const player = await game().enterPrepared(account, LIGHT);
    expect(await apply(player, familyID)).toBe(0);
    // The first applicant is the right one, because each application is confirmed before the next
    // account applies.
    const id = (await caughtUp(chief)).player[0]!.player_id!;
    expect((await chief.ask('c2s_family_apply_confirm_req', { player_id: id, res: 0 })).code).toBe(0);
    members.push({ player, id });
  }
  return { chief, familyID, members };
}

test('an old data folder gets two pages of simulated families, whose chiefs accept an application', async () => {
  await game().restartOnOldFolder();
  const now = await goToDay(9);
  const player = await game().enterPrepared('seeker1', LIGHT);
  const { base: first } = await player.ask('c2s_family_rank_info_req', { rank: 0 });
  // Ranks count from 0, so the first page holds 0 to 19 and the second begins at 20.
  const { base: second } = await player.ask('c2s_family_rank_info_req', { rank: 20 });
  expect([first.length, second[0]?.rank]).toEqual([20, 20]);
  const { base: found } = await player.ask('c2s_family_search_like_req', { key: '纸箱', idx: 0 });
  // The rank is the place among all families, not among the search results: the only match still
  // reports 1.
  expect(found).toMatchObject([{ name: '纸箱骑士团', rank: 1 }]);

  const ids = first.map(({ id }) => id!);
  const results = [];
  // Applies one after the other, as the outcome depends on order: the repeated id meets its own
  // pending application, and the last id comes when three applications are already open.
  for (const id of [ids[0]!, ids[0]!, 999, ids[1]!, ids[2]!, ids[3]!]) results.push(await apply(player, id));
  expect(results).toEqual([
    0,
    CODE.eEC_Family_AlreadyApply,
    CODE.eEC_Family_BeInDestroy,
    0,
    0,
    CODE.eEC_Family_MoreThanApplyReqLimit,
  ]);
  expect((await attributes(player)).apply_info).toHaveLength(3);

  // Simulated chiefs answer after one minute, so two minutes are enough. The family applied to
  // first admits the player, and that ends the other two applications.
  await game().dev.setTime(now + 2 * MINUTE);
  expect(await attributes(player)).toMatchObject({ family_id: ids[0], apply_info: [] });
  const { data } = await player.ask('c2s_family_history_req');
  expect(data[0]!.content).toMatch(/^7001\|橘猫队长/);
  // As many distinct times as entries means that no two entries of the log share a time.
  expect(new Set(data.map(({ time }) => time)).size).toBe(data.length);
});

test('founding a family checks the name, the VIP level and the price, and soon brings an applicant', async () => {
  const now = await goToDay(9);
  const player = await game().enterPrepared('founder1', LIGHT);
  const create = async (name: string) => (await player.ask('c2s_create_family_req', { name })).code;
  expect(await create('喵喵')).toBe(CODE.eEC_LessVipLev);
  // The same name is refused for the VIP level before this recharge and accepted after it.
  await game().dev.command('founder1', 'recharge 4 10');
  // The order matters: the one valid name comes next to last, since after it any further attempt
  // meets the membership. The trailing space in one name does not turn a taken name into a new
  // one.
  for (const [name, code] of [
    ['', CODE.eEC_Family_NameSizeTooShort],
    ['七个字的家族名', CODE.eEC_Family_NameSizeTooLong],
    ['a|b', CODE.eEC_Family_NameNotValid],
    ['<b>', CODE.eEC_Family_NameNotValid],
    ['鱼干联盟 ', CODE.eEC_Family_NameExist],
    ['喵喵', 0],
    ['汪汪', CODE.eEC_Family_AlreadyInFamily],
  ] as const) {
    // The name is compared along with the code so that a failure shows which name caused it.
    expect([name, await create(name)]).toEqual([name, code]);
  }
  // The first applicant is due 90 seconds after the founding, so after two minutes there is
  // exactly one.
  await game().dev.setTime(now + 2 * MINUTE);
  expect((await caughtUp(player)).player).toHaveLength(1);
});

test('where no VIP level can be bought, everybody may found a family', async () => {
  await game().server.close();
  await game().start({ dev: true, testPurchases: false });
  const player = await game().enterPrepared('founder1', LIGHT);
  // This founder has not recharged, which in the test before led to a refusal for the VIP level.
  expect(await player.ask('c2s_create_family_req', { name: '喵喵' })).toMatchObject({ code: 0 });
});

test('each rank has its rights, and only leaving by choice starts the cooldown', async () => {
  const now = await goToDay(9);
  const { chief, familyID, members } = await familyOfHumans('deputy1', 'deputy2', 'member1');
  const [deputy, other, member] = [members[0]!, members[1]!, members[2]!];
  const appoint = async (by: TestPlayer, player_id: string | number, type: number = Assistant) =>
    (await by.ask('c2s_family_set_member_type_req', { player_id, type })).code;
  const expel = async (by: TestPlayer, player_id: string | number) =>
    (await by.ask('c2s_kick_from_family_req', { player_id })).code;

  expect([await appoint(chief, deputy.id), await appoint(chief, other.id)]).toEqual([0, 0]);
  // The two appointments above have filled the assistant rank, so a third finds no vacancy.
  expect(await appoint(chief, member.id)).toBe(CODE.eEC_Family_MaxTypeCount);
  expect(await appoint(chief, member.id, FamilyMemberType.Chief)).toBe(CODE.eEC_Family_SetTypeError);
  // An assistant may expel normal members and change the notice, but appointing is left to the
  // chief.
  expect(await appoint(deputy.player, member.id)).toBe(CODE.eEC_Family_IsNotLeader);
  expect(await expel(member.player, deputy.id)).toBe(CODE.eEC_Family_IsNotManager);
  expect(await expel(deputy.player, other.id)).toBe(CODE.eEC_Family_KickMemberTypeError);
  expect((await deputy.player.ask('c2s_destroy_family_req')).code).toBe(CODE.eEC_Family_IsNotLeader);
  expect((await chief.ask('c2s_exit_family_req')).code).toBe(CODE.eEC_Family_IsLeader);

  // The client shows a notice before the reply, so a refusal brings the true one.
  expect((await deputy.player.ask('c2s_set_family_notice_req', { content: '开饭了' })).code).toBe(0);
  const tooLong = await chief.ask('c2s_set_family_notice_req', { content: '喵'.repeat(31) });
  await caughtUp(chief);
  // The last message is the reply to the request made by caughtUp, so the one before it is the
  // family info pushed because of the refusal.
  expect([tooLong.code, chief.received.at(-2)!.fields]).toMatchObject([
    CODE.eEC_Family_NoticeOutOfSize,
    { notice: '开饭了' },
  ]);

  expect(await expel(deputy.player, member.id)).toBe(0);
  // Being expelled leaves the time of leaving untouched, so the player can apply again at once,
  // while the one who leaves by choice below cannot.
  expect(await apply(member.player, familyID)).toBe(0);
  expect(member.player.last('s2c_syn_kick_info')).toMatchObject({ type: FamilyKickType.Expelled });
  expect(member.player.last('s2c_new_message_notify')!.data).toMatchObject({ prefab_id: 7008 });
  expect((await other.player.ask('c2s_exit_family_req')).code).toBe(0);
  expect(await apply(other.player, familyID)).toBe(CODE.eEC_Family_InExitCD);
  // Newest first: the departure, the expulsion, the new notice and the two appointments.
  expect((await events(chief)).slice(0, 5)).toEqual(['7004', '7002', '7005', '7003', '7003']);

  // After a day and a minute both periods are over: the open application has expired, and the
  // cooldown no longer blocks the player who left.
  await game().dev.setTime(now + DAY + MINUTE);
  expect((await attributes(member.player)).apply_info).toEqual([]);
  expect(await apply(other.player, familyID)).toBe(0);
});

test('a dissolution happens once after a restart, tells the members, and frees the name', async () => {
  const now = await goToDay(9);
  const { chief, members } = await familyOfHumans('member1');
  const { name } = await chief.ask('c2s_family_info_req');
  expect((await chief.ask('c2s_destroy_family_req')).code).toBe(0);
  // The countdown lasts 72 hours. Half a minute before its end the family still exists but is
  // frozen, so expelling is refused.
  await game().dev.setTime(now + 72 * HOUR - 30_000);
  expect((await chief.ask('c2s_kick_from_family_req', { player_id: members[0]!.id })).code).toBe(
    CODE.eEC_Family_BeInDestroy,
  );

  await game().server.close();
  await game().start();
  // The clock passes the deadline before the member connects, so the news has to wait in the
  // inbox.
  await game().dev.setTime(now + 73 * HOUR);
  const member = game().connect('member1');
  await member.signIn();
  expect((await attributes(member)).family_id).toBe(0);
  const { messages } = member.last('s2c_message_list_notify')!;
  // The match also compares the number of messages, so a second dissolution message would fail
  // here.
  expect(messages.filter(({ prefab_id }) => prefab_id === 7007)).toMatchObject([{ content_param: [name] }]);
  await game().dev.command('member1', 'recharge 4 10');
  expect((await member.ask('c2s_create_family_req', { name })).code).toBe(0);
});

test('a donation and its daily task pay once a day, and a large family opens two boxes', async () => {
  // Starting at 22:00 lets the two hours added below end exactly at midnight.
  const now = await goToDay(22);
  const player = await game().enterPrepared('donor11', { ...LIGHT, family: 'member' });
  const claim = async (progress: number) => (await player.ask('c2s_get_donate_progress_reward_req', { progress })).code;
  const { is_crit } = await player.ask('c2s_family_donate_req', { type: 1 });
  expect((await player.ask('c2s_family_donate_req', { type: 1 })).code).toBe(CODE.eEC_Family_DonateMoreTimes);
  await player.ask('c2s_get_quest_reward_request', { id: 1200 });
  // Whether the donation is a critical one varies, so the sum follows the reply: 300 + 120 = 420
  // if it is, 200 + 120 = 320 if not.
  expect((await attributes(player)).activity).toBe((is_crit ? 300 : 200) + 120);
  expect((await events(player)).slice(0, 2)).toEqual(['7011', '7001']);
  expect([await claim(30), await claim(60), await claim(60)]).toEqual([0, 0, CODE.eEC_Family_ProgressGot]);

  await game().dev.setTime(now + 2 * HOUR);
  // Donations and claimed boxes are daily records, so the new day begins with none.
  expect(await attributes(player)).toMatchObject({ donate_count: 0, got_progress: [] });
  expect(player.last('s2c_family_donate_info_ret')!.info).toEqual([]);
  expect(await claim(30)).toBe(CODE.eEC_Family_LessProgress);
});

test('the shop checks level, limit and price, and sells nothing from a list that has run out', async () => {
  const now = await goToDay(9);
  const { chief } = await familyOfHumans();
  const buy = async (buy_type: number, index: number) =>
    (await chief.ask('c2s_family_shop_buy_req', { buy_type, index })).code;
  expect(await buy(0, 2010)).toBe(CODE.eEC_Item_NotEnough);
  await game().dev.give('chief1', [{ id: SystemID.FamilyContribution, amount: 20_000 }]);
  // The last of these is off the shelf because the chief has not yet asked for the shop info,
  // which is what brings the list.
  expect([await buy(0, 2030), await buy(0, 7), await buy(1, 0)]).toEqual([
    CODE.eEC_Family_NotEnoughLevel,
    CODE.eEC_Family_ConfigError,
    CODE.eEC_Shop_OffShelf,
  ]);
  expect(new Set((await chief.ask('c2s_family_shop_info_req')).shop_id).size).toBe(4);
  expect([await buy(1, 0), await buy(1, 0)]).toEqual([0, CODE.eEC_Shop_BuyLimit]);

  await game().dev.setTime(now + DAY + MINUTE);
  // Yesterday's list has run out, and buying does not renew it. Asking for the info does, and then
  // index 0 can be bought again despite yesterday's limit.
  expect(await buy(1, 1)).toBe(CODE.eEC_Shop_OffShelf);
  await chief.ask('c2s_family_shop_info_req');
  expect(await buy(1, 0)).toBe(0);
  expect(chief.last('s2c_family_buy_info_ret')!.refresh_info).toEqual([]);
});

test('a family chat line reaches the members and nobody else', async () => {
  const { chief, members } = await familyOfHumans('member1');
  const outsider = await game().enterPrepared('stranger1', LIGHT);
  const content = encodeContent('开饭了');
  expect((await outsider.ask('c2s_send_chat_content_family_req', { content })).code).toBe(CODE.eEC_Chat_NotInFamily);
  // This text has the form of a log entry, an event id and a name, and is refused because it is
  // not encoded as chat content.
  expect((await chief.ask('c2s_send_chat_content_family_req', { content: '7004|橘猫' })).code).toBe(
    CODE.eEC_Chat_ContentInvalid,
  );
  expect((await chief.ask('c2s_send_chat_content_family_req', { content })).code).toBe(0);
  const { player } = members[0]!;
  expect((await player.ask('c2s_chat_history_family_req')).content[0]).toMatchObject({ content });
  expect(player.last('sync_chat_content_req')!.content).toMatchObject({ content });
  // Unlike sending, reading the history without a family is not refused but gives an empty list.
  expect((await outsider.ask('c2s_chat_history_family_req')).content).toEqual([]);
  expect(outsider.last('sync_chat_content_req')).toBeUndefined();
});
