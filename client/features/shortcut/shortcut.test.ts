// Tests the desktop shortcut gift against the real server.
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { closeRewardPopup, next, seen, settled, signIn } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';

const { GOLD, VITALITY } = SystemID;

useSignedInGame('desktop1');

test('the desktop shortcut gift is given only once', async () => {
  // The second tap comes before the reply to the first.
  GameData.SDKProxy.shortcut();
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
