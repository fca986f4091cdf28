import { expect, test, vi } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE as Code } from '../../../common/result.ts';
import { startOfDay } from '../../../common/time.ts';
import { Game } from '../../core/game.ts';
import { useGame } from '../../testing/game.ts';

const WEDNESDAY_NOON = new Date(2027, 2, 10, 12).getTime();
const game = useGame({ openingTime: WEDNESDAY_NOON });

async function enter() {
  const player = await game().enter('abc123');
  const buy = async (arg: string) => (await player.ask('c2s_gm_command_request', { name: 'recharge', arg })).result;
  return { player, buy };
}

test("only today's gift of the player's band is sold, one piece a day, also after rising into the next band", async () => {
  const { player, buy } = await enter();
  expect([await buy('20 1'), await buy('14 1'), await buy('13 2')]).not.toContain(0);
  expect(await buy('13 1')).toBe(0);
  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 35 }]);
  expect([await buy('20 1'), await buy('13 1')]).not.toContain(0);

  await game().dev.setTime(startOfDay(WEDNESDAY_NOON, 1) + 5000);
  await expect.poll(() => player.last('s2c_daily_recharge_data_notify')?.day_index).toBe(4);
  expect(await buy('21 1')).toBe(0);
});

test('a pack without a bonus for the first purchase is sold at any time and in any number', async () => {
  // The table ships no such pack, so it is put into the running game's copy of it.
  const run = vi.spyOn(Game.prototype, 'run');
  const { player, buy } = await enter();
  const goods = (run.mock.contexts[0] as Game).tables.pay.goods as unknown as Map<number, object>;
  goods.set(999, { ...goods.get(2), payID: 999, double: 0 });
  expect(await buy('999 2')).toBe(0);
  expect(player.last('s2c_recharge_success_notify')).toMatchObject({ goods_id: 999, first_buy: false });
});

test('each gift needs its payment, is given once, and stays claimed at the next sign-in', async () => {
  const { player, buy } = await enter();
  const claimAll = async () => [
    (await player.ask('c2s_get_first_recharge_gift_request')).err_code,
    (await player.ask('c2s_get_vip_lev_gift_request', { vip_lev: 6 })).err_code,
    (await player.ask('c2s_add_recharge_reward_req', { rmb: 30_000_000 })).code,
    (await player.ask('c2s_grow_fund_get_reward_request', { lev: 1 })).err_code,
  ];
  const buyFund = async () => (await player.ask('c2s_grow_fund_buy_request')).err_code;
  expect(await claimAll()).toEqual([1700, Code.eEC_LessVipLev, 1151, Code.eEC_InvalidParam]);
  expect(await buyFund()).toBe(Code.eEC_LessVipLev);

  for (let i = 0; i < 5; i++) await buy('8 100');
  expect([await buyFund(), await buyFund()]).toEqual([0, Code.eEC_InvalidParam]);
  expect(await claimAll()).toEqual([0, 0, 0, 0]);
  expect(await claimAll()).toEqual([1701, 1901, 1152, 1800]);
  expect((await player.ask('c2s_grow_fund_get_reward_request', { lev: 25 })).err_code).toBe(Code.eEC_LessLevel);

  const again = game().connect('abc123');
  await again.signIn();
  expect(again.last('s2c_vip_lev_gift_status_notify')?.got_lev).toEqual([6]);
  expect(again.last('s2c_grow_fund_data_notify')).toMatchObject({ has_buy: true, got_reward_lev: [1] });
});

test("the month card's gift stays taken when it is claimed right after a renewal", async () => {
  const { player } = await enter();
  const renew = () => player.ask('c2s_gm_command_request', { name: 'recharge', arg: '9 1' });
  await renew();
  await Promise.all([renew(), player.ask('c2s_get_vip_gift_request')]);
  expect(player.last('s2c_vip_expire_time_notify')?.get_vip_gift_time).toBeGreaterThan(0);
});

test("a refused claim of the month card's gift is followed by the card's true state", async () => {
  const { player } = await enter();
  const notices = () => player.received.filter(({ name }) => name === 's2c_vip_expire_time_notify').length;
  const before = notices();
  expect((await player.ask('c2s_get_vip_gift_request')).err_code).toBe(Code.eEC_Vip_Expire);
  await expect.poll(notices).toBe(before + 1);
});
