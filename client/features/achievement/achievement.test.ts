/*
 * Plays two achievement scenarios in a signed-in client against a test server. The first gives and
 * then destroys equipment, to show that a reached achievement is neither lost nor reported again.
 * The second claims a tier too early, to show the client's advance change and its undoing.
 */
import { expect, test } from 'vitest';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { pass, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const server = useSignedInGame('collector1');
const FOUR_BLUE_PIECES = 206101;

/**
 * Lets pending replies arrive, then gives delayed work 600 ms to run, then waits for the replies
 * which that work has caused.
 */
async function afterRedDots(): Promise<void> {
  await settled();
  await pass(600);
  await settled();
}

test('an achievement is reported once, and stays reached when its measure falls', async () => {
  const { AchievementProxy, EquipProxy, ReminderProxy, tables } = GameData;
  const blue = [...tables.equipment_basics.templates.values()].find(({ quality }) => quality === 2)!;
  await server().give('collector1', [{ id: blue.id, amount: 4 }]);
  await afterRedDots();
  expect([AchievementProxy.achievementPoint, ReminderProxy.getAchievement()]).toEqual([5, 1]);

  const piece = [...EquipProxy.equipInfoDic.values()].find(({ tplId }) => tplId === blue.id)!;
  SocketManager.sendMsg('c2s_equip_resolve_req', { equip_id: [piece.id] });
  await afterRedDots();
  expect(EquipProxy.getEquip(piece.id)).toBeUndefined();
  // One of the four pieces is gone, so the measure is now three, yet the reward can still be
  // claimed.
  expect(AchievementProxy.getStatus(FOUR_BLUE_PIECES)).toBe(TaskStatus.FinishNotRewarded);
  expect(await server().traffic('c2s_achievement_complete_request')).toHaveLength(1);
});

test('a refused claim of a tier is taken back', async () => {
  const { AchievementProxy } = GameData;
  const tier = AchievementProxy.getRewardAchievementPoint();
  // Set on the client only, so the claim looks valid here while the server refuses it.
  AchievementProxy.achievementPoint = tier.point;
  AchievementProxy.requestAchievementPointReward(tier);
  // Checked before any waiting, so this is the client's own advance change.
  expect(AchievementProxy.getPointStatus(tier)).toBe(TaskStatus.Rewarded);
  await settled();
  expect(AchievementProxy.getPointStatus(tier)).toBe(TaskStatus.Running);
});
