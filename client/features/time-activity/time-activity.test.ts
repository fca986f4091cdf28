// Tests the activities' records against the real server.
import { expect, test } from 'vitest';
import { TimeActivityID, TimeActivityType } from '../../../common/enums/time-activity.ts';
import { SystemID } from '../../../common/ids.ts';
import { DAY } from '../../../common/time.ts';
import { closeRewardPopup, pass, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';

const { ContinuityRecharge, AddRecharge, AddConsume, DailyConsume } = TimeActivityID;
const { Days, loop } = TimeActivityType;
const ACCOUNT = 'rebates1';

const server = useSignedInGame(ACCOUNT);

test('the red dot counts reached tiers without a table, and midnight resets only what is daily', async () => {
  const { TimeActivityProxy, ReminderProxy } = GameData;
  const statusOf = (id: TimeActivityID) => TimeActivityProxy.getActivity(id, Days)!.status;
  await server().command(ACCOUNT, 'recharge 4 1');
  await server().give(ACCOUNT, [{ id: SystemID.MONEY, amount: -500 }]);
  await settled();
  closeRewardPopup();
  const kinds = [ContinuityRecharge, AddRecharge, AddConsume, DailyConsume];
  // These counts come before any page was opened, so no record has a table yet.
  expect(kinds.map(id => TimeActivityProxy.canGet(id, Days))).toEqual([2, 2, 1, 2]);

  TimeActivityProxy.newDay();
  // Each of these records uses only one of the two amounts, so the sum shows it. The consecutive
  // recharge loses today's payment and the daily spending its diamonds, while the cumulative
  // amounts stay.
  expect(kinds.map(id => statusOf(id).recharge + statusOf(id).consume)).toEqual([0, 3000, 500, 0]);
  // 2 + 2 + 1 + 0: the consecutive recharge keeps the days it has reached, and only the daily
  // spending loses its two tiers.
  expect(ReminderProxy.getTimeActivity()).toBe(5);
});

test('while nothing is sold for money, the rebates for it neither run nor light the red dot', () => {
  const { RechargeProxy, ReminderProxy, TimeActivityProxy } = GameData;
  const kinds = [ContinuityRecharge, AddRecharge, AddConsume];
  const running = () => kinds.filter(id => TimeActivityProxy.filterActivity().some(activity => activity.id === id));
  // The total of 5 is what the test before has left, so the order of the tests matters.
  expect([running(), ReminderProxy.getTimeActivity()]).toEqual([kinds, 5]);
  RechargeProxy.isClosed = true;
  expect([running(), ReminderProxy.getTimeActivity()]).toEqual([[AddConsume], 1]);
  // The later tests use the same game, so the shop has to be open again.
  RechargeProxy.isClosed = false;
});

test('tiers of an ended round light no red dot, even before its timer has run', () => {
  // The only round began exactly one day ago and lasts one day, so its last millisecond has just
  // passed.
  const base = { begin_time: GameData.getNowTime() - DAY, round_duration: DAY, round_count: 1 };
  const activity = GameData.TimeActivityProxy.setActivity(AddConsume, { activity_type: loop, base });
  activity.status.progress = [{ level: 500, day: 1 }];
  expect(activity.claimableCount).toBe(0);
});

test("a round's end empties its progress and asks for the next table, unless the record was replaced", async () => {
  const { TimeActivityProxy } = GameData;
  // One second is left of the first of two rounds, so the timer fires soon and another round
  // follows.
  const base = { begin_time: GameData.getNowTime() - DAY + 1000, round_duration: DAY, round_count: 2 };
  // Both records have the same id and type, so making the second stops the timer of the first.
  const [replaced, current] = [1, 2].map(() => {
    const activity = TimeActivityProxy.setActivity(AddConsume, { activity_type: loop, base });
    Object.assign(activity.status, { consume: 500, progress: [{ level: 500, day: 1 }] });
    // An empty table is still a table. With `undefined`, the end of the round would not ask for
    // the next one.
    activity.table = [];
    return activity;
  });
  await expect.poll(() => current!.baseData.curRound).toBe(2);
  await pass(2000);
  await settled();
  // The replaced record keeps its 500, and the current one is emptied and has received five tiers.
  expect([replaced!.status.consume, current!.status.consume, current!.table?.length]).toEqual([500, 0, 5]);
  // Exactly one request shows that the replaced record's timer sent none.
  expect(await server().traffic('c2s_leijixiaofei_get_conf_request')).toHaveLength(1);
});
