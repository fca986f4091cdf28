// The talisman and pet models against the real server: batched levels, steps and changes of wearer.
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { RecycleType } from '../../../common/enums/recycle.ts';
import { SystemID } from '../../../common/ids.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { player } from '../../model/player.ts';
import { levelTalents, nextTalentText, sampleOf, skillText, stepTalents } from './presentation.ts';

const ACCOUNT = 'keeper1';
const [HERO, BEAR_CUB, SUN_BOW, PET_FOOD, PET_STONE] = [901001, 711001, 700001, 610015, 610016];
/** The serial id of the first pet; two spare copies follow it. */
const BEAR = 5;

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await server.createPlayer(ACCOUNT, { lv: 40, heroes: 1, gear: false, riches: false });
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
  await give(BEAR_CUB, 3);
  await give(PET_FOOD, 9000);
});
beforeEach(async () => {
  await server.forgetTraffic();
  seen.gains.length = seen.toasts.length = 0;
});
afterAll(() => server.close());

async function give(id: number, amount: number): Promise<void> {
  await server.give(ACCOUNT, [{ id, amount }]);
  await settled();
}
const bear = () => player.pets.get(BEAR)!;

test('quick taps leave as one request, and a notice in between does not undo them', async () => {
  const { PetProxy } = GameData;
  for (let i = 0; i < 3; i++) PetProxy.requestLvUp(BEAR);
  PetProxy.update([{ serial_id: BEAR, config_id: BEAR_CUB, lev: 0 }]);
  expect([bear().lv, player.items.get(PET_FOOD)]).toEqual([3, 7500]);
  await pass(600);
  await settled();
  expect(await server.traffic('c2s_pet_advance_lev_request')).toMatchObject([{ fields: { add_lev: 3 } }]);
  expect([bear().lv, player.items.get(PET_FOOD)]).toEqual([3, 7500]);
});

test('waiting levels are sent before a change of wearer and before a step, which takes the first spare', async () => {
  const { PetProxy } = GameData;
  await give(PET_STONE, 225);
  for (const act of [() => PetProxy.requestPutOn(BEAR, HERO), () => PetProxy.requestStepUp(BEAR)]) {
    PetProxy.requestLvUp(BEAR);
    act();
    expect(GameData.StepProxy.spentOn(PET_FOOD)).toBe(0);
    await settled();
  }
  seen.gains.length = 0;
  // On a slow line the second tap comes before the answer, and is not refused for the copy that the first has used.
  PetProxy.requestStepUp(BEAR);
  PetProxy.requestStepUp(BEAR);
  await settled();
  expect(seen.toasts).toEqual([]);
  expect(bear()).toMatchObject({ lv: 5, step: 2, hero: HERO });
  expect([...player.pets.keys()]).toEqual([BEAR, BEAR + 2]);
  expect(seen.gains).toEqual([200, 40, 2100]);
});

test('a double tap takes a pet off once, and resolves another once', async () => {
  const { PetProxy, RecycleProxy } = GameData;
  await give(SystemID.GOLD, 40_000);
  const spares = RecycleProxy.getCandidates(RecycleType.PetResolve);
  for (const act of [
    () => PetProxy.requestTakeOff(BEAR),
    () => RecycleProxy.requestRecycle(RecycleType.PetResolve, spares),
  ]) {
    act();
    act();
    await settled();
  }
  expect([...player.pets.values()]).toEqual([{ ...bear(), hero: 0 }]);
  expect(seen.toasts).toEqual([]);
});

test('the next talent and the skill follow level and step', () => {
  const nextLevelTalent = (lv: number) => nextTalentText(levelTalents(sampleOf(SUN_BOW, lv)));
  expect([4, 5, 50].map(nextLevelTalent)).toEqual([
    '天赋1 【5级解锁】 生命+320',
    '天赋2 【10级解锁】 攻击+30',
    '天赋10 【50级解锁】 生命+320',
  ]);
  expect(nextTalentText(stepTalents(sampleOf(SUN_BOW)))).toMatch(/^天赋1 【5阶解锁】 .*25%/);
  expect([4, 5, 10].map(step => skillText(sampleOf(SUN_BOW, 0, step))?.match(/\d+%/)?.[0])).toEqual([
    '15%',
    '25%',
    '40%',
  ]);
  expect([skillText(bear()), stepTalents(bear())]).toEqual([undefined, []]);
});

test('refused levels are taken back', async () => {
  const food = player.items.get(PET_FOOD)!;
  GameData.ItemProxy.setItem(PET_FOOD, 1_000_000);
  for (let i = 0; i < 10; i++) GameData.PetProxy.requestLvUp(BEAR);
  const reloaded = next('s2c_player_login_complete_notify');
  GameData.StepProxy.send();
  await reloaded;
  expect([bear().lv, player.items.get(PET_FOOD)]).toEqual([5, food]);
});
