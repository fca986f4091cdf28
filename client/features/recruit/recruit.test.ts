// Tests the models of the draws against the real server.
import { expect, test, vi } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { DAY } from '../../../common/time.ts';
import { next, pass, seen, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';

const ACCOUNT = 'drawer1';
const server = useSignedInGame(ACCOUNT);

test('a second tap sends nothing while a limited draw is under way, and a refused claim changes nothing', async () => {
  const { LimitDrawProxy: model } = GameData;
  await server().give(ACCOUNT, [{ id: SystemID.MONEY, amount: 5000 }]);
  await settled();
  model.canBuy(1);
  model.canBuy(1);
  await settled();
  expect(await server().traffic('c2s_ssr_draw_req')).toHaveLength(1);
  expect(model.isfree()).toBe(false);

  const { id } = model.GetHeroMessage(2).progress.get(250)!;
  model.requestDrawReward(2, 250);
  await settled();
  expect(model.state).toMatchObject({ progress: 50, drawTimes: 1, claimed: [] });
  expect(GameData.ItemProxy.getItemCount(id)).toBe(0);
});

test("a claim pays the shown hero's pieces once", async () => {
  const { LimitDrawProxy: model, ItemProxy, ReminderProxy } = GameData;
  while (model.state.progress < 250) {
    const reply = next('s2c_ssr_draw_ret');
    ItemProxy.clearRepeatHero();
    model.canBuy(1);
    await reply;
    await settled();
  }
  expect(ReminderProxy.getLimitDrawReward()).toBe(1);
  await pass(500);
  model.requestDrawReward(2, 250);
  await settled();
  expect(ItemProxy.getItemCount(model.GetHeroMessage(2).progress.get(250)!.id)).toBe(5);
  expect(ReminderProxy.getLimitDrawReward()).toBe(0);
  expect(seen.screens).toContain('LimitDrawRewardView');
});

test('what a draw gave is shown after the next sign-in if its answer was lost, and never twice', async () => {
  const { DrawProxy, ItemProxy } = GameData;
  const park = [...GameData.tables.recruit.recruits.keys()][0]!;
  await server().give(ACCOUNT, [{ id: SystemID.EXP, amount: 6000 }, ...DrawProxy.getCost(park)]);
  await settled();
  const loseLine = async () => {
    const back = next('s2c_player_login_complete_notify');
    await server().drop(ACCOUNT);
    await back;
    await settled();
  };
  const shown = vi.spyOn(ItemProxy, 'push');
  await server().delay('c2s_draw_req', null);
  DrawProxy.onIsDraw(park);
  await expect.poll(() => server().traffic('c2s_draw_req')).toHaveLength(1);
  await loseLine();
  await server().delay('c2s_draw_req', 0);
  expect(shown.mock.lastCall?.[0]).not.toHaveLength(0);
  await loseLine();
  expect(shown).toHaveBeenCalledTimes(1);
});

test('the round moves on once at midnight, whether the day change or a sync comes first', () => {
  const { LimitDrawProxy: model } = GameData;
  const yesterday = model.state;
  const round = yesterday.round + 1;
  GameData.updateServerTime(GameData.getNowTime() + DAY);
  model.newDay();
  expect(model.state).toEqual({ ...yesterday, round, drawTimes: 0 });
  model.update({ ...yesterday, round, drawTimes: 1 });
  model.newDay();
  expect(model.state).toMatchObject({ round, drawTimes: 1 });
});
