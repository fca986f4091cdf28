// The world boss model against the real server. The tests build on each other.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { BattleArrayType } from '../../../common/rules/player.ts';
import { DAY, HOUR, SECOND } from '../../../common/time.ts';
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';

const ACCOUNT = 'gunner1';
const OPENS = new Date(2030, 0, 5, 18).getTime();
const GRAZE = 2;
let server: TestServer;

const model = () => GameData.WorldBossProxy;

/** Fires the loaded hero and loads the next one, as the screen does when the shell lands. */
function fireAndLand() {
  const position = model().currFirePos;
  const shot = model().requestFireBoss(GRAZE)!;
  model().endFlight();
  model().checkCurrFirePos();
  return { position, shot };
}

beforeAll(async () => {
  server = await open(features, OPENS);
  await server.createPlayer(ACCOUNT, { lv: 20 });
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
  await settled();
  GameData.BattleArrayProxy.getBattleArray(BattleArrayType.WorldBoss).checkBossBattleArray();
  model().requestJoin();
  await settled();
  model().checkCurrFirePos();
});
afterAll(() => server.close());

test("a volley goes on while its first shot's reply is late, and the reply finds its own shot", async () => {
  const hero = GameData.RoleProxy.heroInfos.find(({ id }) => id === model().heroes.get(1))!;
  const { shot } = fireAndLand();
  expect([shot.damage, model().currFirePos]).toEqual([undefined, 3]);
  await settled();
  expect(shot.damage).toBe(Math.trunc(hero.getStatistics().atk * 7.5));
});

test('a hero who stood loaded for 70 s counts, and so does the whole next volley', async () => {
  await server.setTime(GameData.getNowTime() + 75 * SECOND);
  await settled();
  const counted = [];
  while (model().currFirePos) {
    const { position, shot } = fireAndLand();
    await settled();
    if (shot.damage) counted.push(position);
  }
  expect(counted).toEqual([3, 1, 3, 4, 5, 6]);
  expect(model().requestFireBoss(GRAZE)).toBeUndefined();
  expect(JSON.stringify(seen.toasts.at(-1))).toContain('喵星人正在休息');
});

test.each([
  ['after the window has closed', OPENS + HOUR, 'Boss还没有睡醒哦'],
  ["before joining the next day's window", OPENS + DAY, '您还未参加战斗呢'],
])('a shot %s is refused with a toast', async (_when, time, toast) => {
  await server.setTime(time);
  await expect.poll(() => GameData.getNowTime()).toBeGreaterThanOrEqual(time);
  await settled();
  expect(model().requestFireBoss(GRAZE)).toBeUndefined();
  expect(JSON.stringify(seen.toasts.at(-1))).toContain(toast);
});
