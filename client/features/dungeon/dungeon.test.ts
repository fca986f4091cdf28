// The dungeon model against the real server.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { PlayType } from '../../../common/rules/dungeon.ts';
import { closeRewardPopup, next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { DungeonStatusInfo } from './DungeonStatusInfo.ts';

const { NORMAL, ELITE, EQUIP, DRAEM } = DungeonType;
let server: TestServer;

beforeAll(async () => {
  server = await open(features);
  const checkpointsWon = { [NORMAL]: 20, [ELITE]: 9 };
  await server.createPlayer('abc123', { lv: 1, heroes: 1, gear: false, checkpointsWon });
  const complete = next('s2c_player_login_complete_notify');
  await signIn('abc123', { password: 'abc123' });
  await complete;
});
afterAll(() => server.close());

const report = (type: number, ...stars: [level: number, star: number][]) => ({
  type,
  level: stars.map(([level, star]) => ({ level, star })),
  got: [],
});

test('a checkpoint shows the best stars ever reported, and the current one never passes the last', () => {
  const progress = new DungeonStatusInfo(ELITE);
  for (const star of [3, 2, 1]) progress.initByData(report(ELITE, [1, star]));
  expect([progress.getStatus(1), progress.curLv]).toEqual([3, 2]);
  progress.initByData(report(ELITE, [75, 1]));
  expect(progress.curLv).toBe(75);
});

test('a daily dungeon goes on to its next chapter, in whatever order the one before was won', () => {
  const progress = new DungeonStatusInfo(EQUIP);
  for (const id of [5, 1, 2, 4, 3]) progress.initByData(report(EQUIP, [id, 3]));
  expect(progress.curLv).toBe(6);
});

test('a double tap sweeps once; the result lists each item once; a lost elite fight counts only for its checkpoint', async () => {
  const { DungeonProxy, BattleFieldProxy } = GameData;
  const counts = (id: number) => [DungeonProxy.getCheckPointTimes(id, ELITE), DungeonProxy.getUsedTimes(ELITE)];
  for (let taps = 0; taps < 2; taps++) DungeonProxy.requestPlayDungeon(ELITE, 1, PlayType.Sweep, 3);
  await settled();
  expect(await server.traffic('c2s_play_dungeon_req')).toHaveLength(1);
  expect(seen.screens).toContain('BattleVictoryView');
  expect(counts(1)).toEqual([3, 1]);
  const [exp] = DungeonProxy.getCheckPoint(1, ELITE)!.fixedReward;
  expect(DungeonProxy.reward.filter(({ id }) => id === exp!.id)).toEqual([{ id: exp!.id, amount: 3 * exp!.amount }]);
  BattleFieldProxy.endBattle();

  // A refusal frees the buttons again, and the next popup shows no rewards of the sweep before.
  DungeonProxy.requestPlayDungeon(ELITE, 1, PlayType.Sweep);
  await settled();
  expect(DungeonProxy.reward).toEqual([]);
  expect(DungeonProxy.requestPlayDungeon(ELITE, 10, PlayType.Fight)).toBe(true);
  await settled();
  expect([counts(1), counts(10)]).toEqual([
    [3, 1],
    [1, 1],
  ]);
  BattleFieldProxy.endBattle();
});

test("a star box shows its chapter's rewards, whichever kind was played last", async () => {
  const { DungeonProxy } = GameData;
  seen.open.clear();
  DungeonProxy.type = DungeonType.EQUIP;
  DungeonProxy.requestStarReward(101, 20);
  await settled();
  const rewards = DungeonProxy.getChapter(101, NORMAL)!.reward.get(20)!;
  expect((closeRewardPopup() as unknown[])[1]).toEqual(rewards.map(({ id, amount }) => [id, amount]));
  expect(DungeonProxy.getChapterRewardStatus(101, NORMAL)).toEqual([20]);
});

test.each([
  [[1, 2, 3], 4],
  [[], 1],
])('counts for the dream-land checkpoints %j rewind it to checkpoint %i', (played, current) => {
  const progress = GameData.DungeonProxy.status.get(DRAEM)!;
  progress.initByData(report(DRAEM, [1, 3], [2, 3], [3, 3], [4, 3], [5, 3]));
  const lev_times = played.map(lev => ({ type: DRAEM, lev, times: 1 }));
  GameData.facade.sendNotification('s2c_syn_dungeon_times', { data: [], lev_times });
  expect(progress.curLv).toBe(current);
});
