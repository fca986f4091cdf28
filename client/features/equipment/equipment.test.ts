// The equipment model against the real server: batched levels, the master banner and the step-up.
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { player } from '../../model/player.ts';

const ACCOUNT = 'smith1';
const HERO = 901001;
/** The serial ids of a newcomer's pieces. */
const [SWORD, VEST, HELMET, RING] = [1, 2, 3, 4];

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await server.createPlayer(ACCOUNT, { lv: 20, heroes: 1, gear: false, riches: false });
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
  await give(SystemID.GOLD, 5000);
  for (const id of [SWORD, VEST, HELMET, RING]) {
    GameData.EquipProxy.requestPutOn(id, HERO);
    await settled();
  }
});
beforeEach(async () => {
  await server.forgetTraffic();
  seen.toasts.length = seen.screens.length = 0;
  seen.open.clear();
});
afterAll(() => server.close());

async function give(id: number, amount: number): Promise<void> {
  await server.give(ACCOUNT, [{ id, amount }]);
  await settled();
}
const raise = (id: number, levels: number) => GameData.EquipProxy.requestEquipLvUp(id, levels);
const levelOf = (id: number) => GameData.EquipProxy.getEquip(id)!.lv;
async function sendLevels(): Promise<void> {
  GameData.StepProxy.send();
  await settled();
}

test('the lowest piece overtaking the others brings the banner, which a further level does not cancel', async () => {
  for (const id of [VEST, HELMET, RING]) raise(id, 5);
  raise(SWORD, 4);
  await pass(1500);
  await settled();
  expect(seen.screens).toEqual([]);

  const { gold } = player.user;
  raise(SWORD, 5);
  expect([levelOf(SWORD), gold - player.user.gold]).toEqual([9, 2110]);
  raise(VEST, 1);
  expect(seen.screens).toEqual([]);
  await pass(1500);
  await settled();
  expect(seen.open.get('EquipSuitUpView')).toMatchObject({ bonus: { lv: 1, hp: 168 } });
});

test('a notice that arrives while levels wait does not undo them', async () => {
  raise(HELMET, 1);
  raise(HELMET, 1);
  GameData.EquipProxy.updateEquip({ equip_id: HELMET, item_id: 520001, lv: 5, hero_id: HERO });
  expect(levelOf(HELMET)).toBe(7);
  await sendLevels();
  expect(await server.traffic('c2s_equip_lv_up_req')).toMatchObject([{ fields: { equip_id: HELMET, lv: 2 } }]);
  expect(levelOf(HELMET)).toBe(7);
});

test('x5 needs the player level for all five, and raises as many as the gold covers', async () => {
  expect([raise(SWORD, 12), seen.toasts]).toEqual([false, ['装备强化不能超过玩家等级。']]);

  const prices = [9, 10].map(lv => GameData.tables.item_lvup.gold.get(lv)!);
  await give(SystemID.GOLD, prices[0]! + prices[1]! + 1 - player.user.gold);
  raise(SWORD, 5);
  await sendLevels();
  expect([levelOf(SWORD), player.user.gold]).toEqual([11, 1]);
  expect([raise(SWORD, 1), seen.screens]).toEqual([false, ['GoldLessView']]);
});

test('step-up sends nothing while its request is unanswered or its result is open', async () => {
  const { steps } = GameData.tables.advanced_lvup;
  for (const { id, amount } of [...steps.get(530001)!.cost, ...steps.get(530002)!.cost]) await give(id, amount);
  GameData.EquipProxy.requestStepUp(RING);
  GameData.EquipProxy.requestStepUp(RING);
  await settled();
  GameData.EquipProxy.requestStepUp(RING);
  await settled();
  expect(await server.traffic('c2s_equip_step_up_req')).toHaveLength(1);
  expect(seen.open.get('UpgradeSuccessView')).toEqual({ id: RING, oldValue: 530001, newValue: 530002 });
  expect(GameData.EquipProxy.getEquip(RING)).toMatchObject({ tplId: 530002, lv: 5 });
});
