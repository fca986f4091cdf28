import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { RankingType } from '../../../common/enums/ranking.ts';
import { MINUTE } from '../../../common/time.ts';
import { next, open, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { RankingInfo } from '../../model/RankingInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await signIn('climber1', { register: true });
  await next('s2c_player_login_complete_notify');
  await settled();
});
afterEach(() => vi.restoreAllMocks());
afterAll(() => server.close());

test('a board loads to its end, one page at a time, and is reused until it is stale', async () => {
  const type = RankingType.battleValue;
  const board = GameData.RankingProxy.getRanking(type);
  const sent = vi.spyOn(SocketManager, 'sendMsg');
  const pagesAsked = () => sent.mock.calls.filter(([name]) => name === 'c2s_get_rank_list_request').length;
  board.load();
  await next('s2c_get_rank_list_response');
  for (let scroll = 0; scroll < 12; scroll++) {
    board.requestNextPage();
    board.requestNextPage();
    await settled();
  }
  board.load();
  const scores = board.ranking.map(id => GameData.FriendProxy.getOrCreatePlayer(id).RankingValue.get(type)!);
  expect([new Set(board.ranking).size, pagesAsked()]).toEqual([100, 9]);
  expect(scores).toEqual(scores.toSorted((a, b) => b - a));

  GameData.updateServerTime(GameData.getNowTime() + 6 * MINUTE);
  board.load();
  await next('s2c_get_rank_list_response');
  expect(board.ranking).toHaveLength(12);
});

test('a board that changes between two pages is shown as it is now, and lists nobody twice', async () => {
  const board = GameData.RankingProxy.getRanking(RankingType.battleValue);
  board.load();
  await next('s2c_get_rank_list_response');
  const [first] = board.ranking;
  const { id } = await server.createPlayer('stronger1', { lv: 100 });
  await server.setTime(GameData.getNowTime() + 6 * MINUTE);
  board.requestNextPage();
  await settled();
  expect([board.ranking.slice(0, 2), new Set(board.ranking).size]).toEqual([[id, first], 24]);
  board.requestNextPage();
  await settled();
  expect(new Set(board.ranking).size).toBe(36);
});

test('a board whose first page is lost with the line is loaded again', async () => {
  const board = GameData.RankingProxy.getRanking(RankingType.Hero);
  board.load();
  SocketManager.readyForReconnect(true);
  await next('s2c_player_login_complete_notify');
  await next('s2c_get_rank_list_response');
  expect(board.ranking).toHaveLength(12);
});

test.each([
  ['a short board', RankingType.Hero, 5, ['0-5']],
  ['a longer board', RankingType.Hero, 30, ['0-11', '12-23', '24-30']],
  ['the arena', RankingType.race, 30, ['0-11', '11-22', '22-29']],
  ['the villains', RankingType.Villain, 50, ['0-13', '14-27', '28-41', '42-50']],
])('the pages of %s end with the board', (_, type, total_rank, expected) => {
  const sent = vi.spyOn(SocketManager, 'sendMsg').mockReturnValue(true);
  const pages = () => sent.mock.calls.map(([, fields]) => fields as { begin_idx: number; end_idx: number });
  const board = new RankingInfo(type);
  board.initInfo({ total_rank });
  for (let scroll = 0; scroll < 6; scroll++) {
    board.initByData({ ...pages().at(-1), rank_list: [{ player_brief: { player_id: 7 } }] });
    board.requestNextPage();
  }
  expect(pages().map(({ begin_idx, end_idx }) => `${begin_idx}-${end_idx}`)).toEqual(expected);
});
