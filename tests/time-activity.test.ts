// A player spends on the server's first day, claims rebates, loses the line, and watches the first week end.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { SECOND, startOfDay } from '../common/time.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const OPENED = new Date(2027, 2, 10, 12).getTime();

let player: Player;
const server = () => devClient(player.address);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const row = (view: string, index: number) => reads(view, `list_reward[${index}].lab_desc`);

/** Turns the hub's pages with one of its arrows, and waits for each. */
async function turnTo(arrow: 'left' | 'right', ...views: string[]): Promise<void> {
  for (const view of views) {
    await player.tap('TimeActivityView', `box_menu.btn_${arrow}`);
    await player.waitFor(view);
  }
}

const closeRewards = () => player.dismiss('GetItemView');

beforeAll(async () => {
  player = await openAtHome({ lv: 20, heroes: 1, gear: false, server: { openingTime: OPENED } });
});
afterAll(() => player?.close());

test('a payment opens the first day of a streak, whose claim moves its row to the end', async () => {
  await player.tap('MainActivityMenuView', 'btn_timeActivity');
  await reads('TimeActivityView', 'lab_endTime').toBe('活动截止日期：03月16日');
  await server().command('player1', 'recharge 2 1');
  await closeRewards();
  await reads('ContinuityRechargeView', 'lab_line').toBe('已连续充值1天');
  await player.tap('ContinuityRechargeView', 'list_reward[0].btn_getreward');
  await closeRewards();
  await row('ContinuityRechargeView', 0).toBe('连续2天充值满6元（0／6）');
  await player.tap('ContinuityRechargeView', 'list_type[1].btn_type');
  await row('ContinuityRechargeView', 0).toBe('连续1天充值满30元（6／30）');

  await player.tap('TimeActivityView', 'box_menu.btn_right');
  await reads('FightingTestView', 'list_recharge[3].lab_grade').toBe('战力第4-10名奖励');
  await player.tap('TimeActivityView', 'box_menu.btn_right');
  await row('AddRechargeView', 1).toBe('累计充值满30元（6／30）');
});

test('spent diamonds count on both pages, and an open page follows a new sign-in', async () => {
  await server().give('player1', [{ id: SystemID.MONEY, amount: -180 }]);
  await turnTo('right', 'VitalityRebateView', 'TimeLimitBuyView', 'DailyConsumeView', 'AddConsumeView');
  await row('AddConsumeView', 0).toBe('累计消费满500钻石（180／500）');
  await player.tap('TimeActivityView', 'box_menu.btn_left');
  await row('DailyConsumeView', 0).toBe('今日消费满100钻石（可领取）');
  await row('DailyConsumeView', 1).toBe('今日消费满300钻石（180／300）');

  await server().drop('player1');
  await server().give('player1', [{ id: SystemID.MONEY, amount: -20 }]);
  await row('DailyConsumeView', 1).toBe('今日消费满300钻石（200／300）');
  await player.tap('DailyConsumeView', 'list_reward[0].btn_getreward');
  await closeRewards();
  await row('DailyConsumeView', 0).toBe('今日消费满300钻石（200／300）');
});

test('the vitality rebate leads to the chapter map and back', async () => {
  await turnTo('left', 'TimeLimitBuyView', 'VitalityRebateView');
  await player.tap('VitalityRebateView', 'list_reward[0].btn_notachieve');
  await player.waitFor('PlanetMapView');
  await server().give('player1', [{ id: SystemID.VITALITY, amount: -20 }]);
  await player.tap('MainMenuView', 'btn_back');
  await row('VitalityRebateView', 0).toBe('今日消费满50体力（20／50）');
});

test('when the first week ends, the open hub says so, and the next one lists the recurring activities', async () => {
  await server().setTime(startOfDay(OPENED, 7) + SECOND);
  await reads('ToastView', 'lab_content').toBe('该活动已结束');
  await reads('TimeActivityView', 'lab_empty').toBe('当前暂无活动开启');
  await player.tap('TimeActivityView', 'btn_close');
  await player.tap('MainActivityMenuView', 'btn_timeActivity');
  await row('AddRechargeView', 0).toBe('累计充值满6元（0／6）');
});
