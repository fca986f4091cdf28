import { beforeEach, expect, test, vi } from 'vitest';
import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { DungeonType } from '../../../common/enums/battle.ts';
import { RankingType } from '../../../common/enums/ranking.ts';
import { TimeActivityID, TimeActivityType } from '../../../common/enums/time-activity.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE as Code } from '../../../common/result.ts';
import { PlayType } from '../../../common/rules/dungeon.ts';
import { runAt } from '../../../common/rules/time-activity.ts';
import { DAY, HOUR, startOfDay } from '../../../common/time.ts';
import { Game } from '../../core/game.ts';
import { useGame } from '../../testing/game.ts';
import { builtTables as tables } from '../../testing/tables.ts';
import { topPlayers } from '../ranking/standings.ts';

const { ContinuityRecharge, AddRecharge, VitalityRebate, AddConsume, DailyConsume, FightingTest } = TimeActivityID;
const { MONEY, VITALITY } = SystemID;
const activity_type = TimeActivityType.Days;
const ACCOUNT = 'abc123';
const SIX_YUAN = 'recharge 2 1';

const OPENED = new Date(2027, 2, 10, 12).getTime();
const game = useGame({ openingTime: OPENED });

const realNow = Date.now;
let offMs = 0;
beforeEach(() => {
  offMs = 0;
});

const noon = (day: number) => startOfDay(OPENED, day) + 12 * HOUR;
const goToDay = (day: number) => game().dev.setTime(noon(day));
const spend = (id: number, amount: number) => game().dev.give(ACCOUNT, [{ id, amount: -amount }]);

async function signIn() {
  const player = game().connect(ACCOUNT);
  await player.signIn();
  return player;
}

/** Stops the server, lets the time pass while it is off, and starts it again. */
async function restartAfter(ms: number): Promise<void> {
  await game().server.close();
  offMs += ms;
  vi.spyOn(Date, 'now').mockImplementation(() => realNow() + offMs);
  await game().start();
}

async function mailedEvents() {
  const { mails } = (await signIn()).last('s2c_mail_list_notify')!;
  return mails.map(({ prefab_id }) => prefab_id).filter(id => id! > 3005 && id! < 3013);
}

test('the calendar runs all six in the first week, then at least two a day and each within four weeks', () => {
  const kinds = [ContinuityRecharge, AddRecharge, VitalityRebate, AddConsume, DailyConsume, FightingTest];
  const runningOn = (day: number, type: number) =>
    kinds.filter(id =>
      tables.activity_calendar.entries.some(run => run.id === id && run.type === type && runAt(run, OPENED, noon(day))),
    );
  expect([runningOn(0, 1), runningOn(6, 1), runningOn(7, 1), runningOn(6, 0)]).toEqual([kinds, kinds, [], []]);
  const days = Array.from({ length: 400 }, (_, day) => runningOn(7 + day, 0));
  expect(Math.min(...days.map(ids => ids.length))).toBeGreaterThanOrEqual(2);
  for (let day = 0; day < 370; day++) expect(new Set(days.slice(day, day + 28).flat()).size).toBe(kinds.length);
});

test('a spending tier is announced once, and can be claimed only when reached, once, and while it runs', async () => {
  const player = await game().enterPrepared(ACCOUNT);
  const claim = async (consume: number, type: number = activity_type) =>
    (await player.ask('c2s_meirixiaofei_get_reward_request', { activity_type: type, consume })).err_code;
  await spend(MONEY, 180);
  expect([await claim(300), await claim(101), await claim(100, 0), await claim(100), await claim(100)]).toEqual([
    Code.eEC_Activity_LessAmount,
    Code.eEC_Activity_RewardNotFound,
    Code.eEC_Activity_NotOpen,
    Code.eEC_Sucess,
    Code.eEC_Activity_HasGotReward,
  ]);
  await spend(MONEY, 120);
  const again = await signIn();
  expect(player.last('s2c_meirixiaofei_new_reward_notify')?.consume_lev).toEqual([300]);
  expect(again.last('s2c_meirixiaofei_data_notify')).toMatchObject({
    consume: 300,
    status: [
      { reward_lev: 100, status: 1 },
      { reward_lev: 300, status: 0 },
    ],
  });
});

test('unclaimed tiers are mailed once, also across restarts: daily ones after the day, others after the run', async () => {
  await game().dev.createPlayer(ACCOUNT);
  await spend(MONEY, 580);
  await spend(VITALITY, 50);
  await game().dev.command(ACCOUNT, SIX_YUAN);
  for (const downtime of [DAY, 0]) {
    await restartAfter(downtime);
    expect((await mailedEvents()).sort()).toEqual([3009, 3010]);
  }
  const player = await signIn();
  expect(player.last('s2c_leijixiaofei_data_notify')?.consume).toBe(580);
  expect(player.last('s2c_meirixiaofei_data_notify')).toMatchObject({ consume: 0, status: [] });

  await goToDay(7);
  await expect.poll(() => player.last('s2c_syn_leichongfanli')).toMatchObject({ activity_type: 0, recharge: 0 });
  expect((await mailedEvents()).filter(id => id !== 3012).sort()).toEqual([3006, 3007, 3008, 3009, 3010]);
});

test('a missed day ends a streak, mails what it left unclaimed, and no tier pays twice', async () => {
  const player = await game().enter(ACCOUNT);
  const claim = async (day: number, rmb = 600) =>
    (await player.ask('c2s_lianchongfanli_get_reward_req', { activity_type, day, rmb })).code;
  const payOn = async (day: number) => {
    await goToDay(day);
    await game().dev.command(ACCOUNT, SIX_YUAN);
  };
  await payOn(0);
  await payOn(1);
  expect([await claim(1), await claim(3), await claim(1, 3000)]).toEqual([0, 2612, 2611]);
  const leftovers = () =>
    player.received.flatMap(({ name, fields }) =>
      name === 's2c_new_mail_notify' && fields.data?.prefab_id === 3006 ? [fields.data] : [],
    );
  const streakAfterMidnight = async (day: number) => {
    const sync = player.next('s2c_syn_lianchongfanli');
    await goToDay(day);
    const { pay_info, recharge } = await sync;
    return [pay_info[0]!.day, recharge];
  };
  expect(await streakAfterMidnight(2)).toEqual([2, 0]);
  expect(leftovers()).toEqual([]);
  expect(await streakAfterMidnight(3)).toEqual([0, 0]);
  expect(leftovers()).toHaveLength(1);
  const { data } = await player.ask('c2s_mail_content_request', { id: leftovers()[0]!.id });
  const tiers = tables.activity_reward.activities.get(ContinuityRecharge)!.tiers;
  expect(data?.attachment).toEqual(tiers.find(({ day, level }) => day === 2 && level === 600)!.rewards);

  await payOn(3);
  expect([await claim(1), await claim(2), await claim(3)]).toEqual([2609, 2609, 2612]);
  const nextWeek = player.next('s2c_syn_leichongfanli');
  await goToDay(7);
  await nextWeek;
  expect(leftovers()).toHaveLength(1);
});

test('the streak that is told never passes the last tier', async () => {
  await game().dev.createPlayer(ACCOUNT);
  for (let day = 0; day < 7; day++) {
    await goToDay(day);
    await game().dev.command(ACCOUNT, SIX_YUAN);
  }
  expect((await signIn()).last('s2c_syn_lianchongfanli')?.pay_info[0]).toEqual({ day: 5, rmb: 600 });
});

type Mailbox = { mails: { event: number; params: string[] }[] };

test('the contest mails the ten strongest, simulated players too, the prize of their band, once, also after downtime', async () => {
  // Simulated players cannot sign in, so the test looks into the running game for their mail.
  const setTime = vi.spyOn(Game.prototype, 'setTime');
  const running = () => setTime.mock.contexts.at(-1) as Game;
  await goToDay(6);
  const prizes = () =>
    topPlayers(running(), RankingType.battleValue, 100)
      .flatMap(({ id }) => {
        const box = running().inspect(transaction => transaction.read<Mailbox>(`mail/${id}`));
        return box?.mails.filter(({ event }) => event === 3012) ?? [];
      })
      .sort((a, b) => Number(a.params[0]) - Number(b.params[0]));
  expect(prizes()).toEqual([]);
  await restartAfter(DAY);
  await goToDay(8);
  const bands = tables.activity_reward.activities.get(FightingTest)!.tiers;
  const places = [0, 1, 2, 3, 3, 3, 3, 3, 3, 3];
  expect(prizes()).toMatchObject(places.map((band, i) => ({ params: [`${i + 1}`], items: bands[band]!.rewards })));
});

test("sweeps drop the running exchange's token, and none after its last round", async () => {
  const player = await game().enterPrepared(ACCOUNT, { checkpointsWon: { [DungeonType.NORMAL]: 1 } });
  const tokens = tables.global_shop.tokens.map(({ id }) => id);
  const tokensOn = async (day: number) => {
    await goToDay(day);
    await game().dev.give(ACCOUNT, [{ id: VITALITY, amount: 300 }]);
    const sweep = { type: DungeonType.NORMAL, level: 1, play_type: PlayType.Sweep, play_times: 10 };
    const replies = [await player.ask('c2s_play_dungeon_req', sweep), await player.ask('c2s_play_dungeon_req', sweep)];
    const ids = replies.flatMap(({ item }) => item.map(({ id }) => id));
    expect(ids.length).toBeGreaterThan(0);
    return tokens.filter(id => ids.includes(id));
  };
  expect([await tokensOn(6), await tokensOn(7), await tokensOn(19)]).toEqual([[tokens[0]], [tokens[1]], []]);
});

test('wild monsters drop the token too', async () => {
  const player = await game().enterPrepared(ACCOUNT);
  const dropped: unknown[] = [];
  for (let fight = 0; fight < 15; fight++) {
    await game().dev.command(ACCOUNT, `next_event ${EVENT_ID.BATTLE}`);
    dropped.push(...(await player.ask('c2s_enter_adventure_request')).reward.map(({ id }) => id));
  }
  expect(dropped).toContain(tables.global_shop.tokens[0]!.id);
});
