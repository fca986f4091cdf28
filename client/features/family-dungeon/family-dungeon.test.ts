import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { ChatChannelID } from '../../../common/enums/chat.ts';
import { FamilyDungeonRankType } from '../../../common/enums/family.ts';
import { checkpointsOf } from '../../../common/rules/family-dungeon.ts';
import { atTimeOfDay, HOUR } from '../../../common/time.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const ACCOUNT = 'raider1';
let server: TestServer;

/** Lets the family's paced queue send all that waits in it. */
async function drainQueue(): Promise<void> {
  for (let i = 0; i < 3; i++) await pass(500).then(settled);
}

beforeAll(async () => {
  server = await open(features);
  await server.createPlayer(ACCOUNT, { family: 'member' });
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
  GameData.FamilyProxy.initFamilyInfo();
  await drainQueue();
});
afterEach(() => vi.restoreAllMocks());
afterAll(() => server.close());

test('a try at a guard that has just fallen keeps try and balance, and brings the new state', async () => {
  const { FamilyDungeonProxy: model, FamilyProxy, ReminderProxy, tables } = GameData;
  const { id } = model.getCurCheckPoint();
  const totals = () => [model.hasTimes(), FamilyProxy.activeDegree, FamilyProxy.familyInfo.activeDegree];
  const before = totals();
  await server.command(ACCOUNT, 'family_dungeon_pass 52');
  model.requestPlay(id);
  await settled();
  expect([totals(), GameData.BattleFieldProxy.hasBattle]).toEqual([before, false]);
  expect(model.healthOf(checkpointsOf(tables, 111))).toBeCloseTo(0.6, 1);
  expect(ReminderProxy.getFamilyDungeonReward()).toBeGreaterThan(0);

  for (const chapter of [111, 112, 121, 131]) model.canChallenge(model.getChapter(chapter), true);
  model.requestQuick(53);
  model.requestPlay(54);
  expect(seen.toasts.slice(-5)).toEqual([
    '请先通过第11章 魔王宝藏',
    '家族等级未达到5级',
    '敬请期待',
    'vip3开启扫荡',
    '前面守卫尚未击败，请先挑战',
  ]);
});

test('a board that changes while it is scrolled lists nobody twice, and stops asking after its last page', async () => {
  // By the end of a day, every simulated member has fought.
  await server.setTime(atTimeOfDay(GameData.getNowTime(), 23 * HOUR, 1));
  await settled();
  const board = GameData.FamilyDungeonProxy.getRanking(FamilyDungeonRankType.Player);
  const sent = vi.spyOn(SocketManager, 'sendMsg');
  board.load();
  for (let scroll = 0; scroll < 12; scroll++) {
    await pass(500).then(settled);
    if (scroll === 4) await server.setTime(GameData.getNowTime() + 12 * HOUR);
    board.requestRank();
  }
  const scores = board.ranking.map(({ score }) => score);
  expect(scores).toEqual(scores.toSorted((a, b) => b - a));
  expect([new Set(board.ranking.map(({ playerID }) => playerID)).size, board.place]).toEqual([101, 0]);
  expect(sent.mock.calls.filter(([name]) => name === 'c2s_global_family_dungeon_player_rank_req')).toHaveLength(9);
});

test("a chief's reset shows the new guards to a member at once", async () => {
  const { FamilyDungeonProxy: model } = GameData;
  // The family's level opens 100 checkpoints, after which its chief resets.
  await server.command(ACCOUNT, 'family_dungeon_pass 100');
  SocketManager.sendMsg('c2s_family_dungeon_info_req');
  await settled();
  expect([model.passed, model.checkPointStatus.size > 0]).toEqual([100, true]);
  await server.setTime(atTimeOfDay(GameData.getNowTime(), HOUR, 1));
  await settled();
  expect([model.passed, model.checkPointStatus.size]).toEqual([75, 0]);
});

test('a double tap on a guard asks for one fight', async () => {
  const { FamilyDungeonProxy: model, BattleFieldProxy } = GameData;
  const sent = vi.spyOn(SocketManager, 'sendMsg');
  for (let tap = 0; tap < 2; tap++) model.requestPlay(model.getCurCheckPoint().id);
  expect(sent.mock.calls.map(([name]) => name)).toEqual(['c2s_family_dungeon_play_req']);
  await settled();
  BattleFieldProxy.endBattle();
});

test('a try is in the chat once however often it is fetched, and all is forgotten with the family', async () => {
  const { FamilyDungeonProxy: model, ChatProxy, ReminderProxy } = GameData;
  const fetchLines = async () => {
    SocketManager.sendMsg('c2s_family_dungeon_history_req');
    await settled();
    return ChatProxy.getChat(ChatChannelID.FALIMY).length;
  };
  const count = await fetchLines();
  expect(count).toBeGreaterThan(0);
  expect(await fetchLines()).toBe(count);

  SocketManager.sendMsg('c2s_exit_family_req');
  await settled();
  expect([model.passed, ReminderProxy.getFamilyDungeonReward()]).toEqual([0, 0]);
  expect(model.getRanking(FamilyDungeonRankType.Player).ranking).toEqual([]);
});
