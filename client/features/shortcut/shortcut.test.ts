// Tests the desktop shortcut gift against the real server.
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { closeRewardPopup, next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';

const { GOLD, VITALITY } = SystemID;

let server: TestServer;

beforeAll(async () => {
  server = await open(features);
  const complete = next('s2c_player_login_complete_notify');
  await signIn('desktop1', { register: true });
  await complete;
});
afterAll(() => server.close());

beforeEach(async () => {
  seen.open.clear();
  seen.toasts.length = 0;
  await server.forgetTraffic();
});

test('the desktop shortcut gift is given only once', async () => {
  GameData.SDKProxy.shortcut();
  await settled();
  expect(closeRewardPopup()).toEqual([
    undefined,
    [
      [VITALITY, 30],
      [GOLD, 50_000],
    ],
  ]);
  GameData.SDKProxy.shortcut();
  expect(seen.toasts).toEqual(['您已获得过该奖励~~']);
  const complete = next('s2c_player_login_complete_notify');
  GameData.AppProxy.back2Login();
  await signIn('desktop1');
  await complete;
  expect(GameData.CollectProxy.hasRewarded).toBe(true);
});
