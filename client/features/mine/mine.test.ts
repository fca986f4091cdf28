// The mines' model against the real server. The tests build on each other.
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { MineType } from '../../../common/enums/mine.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { findSite } from '../../../common/rules/mine.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const ACCOUNT = 'miner1';
const MINE_TASK = 1220;
let server: TestServer;

const mines = () => GameData.GrabbingMineProxy;
const site = (chapterID: number) => findSite(GameData.tables, { chapterID, site: 1 })!;

beforeAll(async () => {
  server = await open(features, new Date(2030, 0, 5, 12).getTime());
  await server.createPlayer(ACCOUNT, { lv: 90, riches: false });
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
  await settled();
});
afterEach(() => {
  GameData.BattleFieldProxy.endBattle();
  seen.open.clear();
  seen.screens.length = seen.toasts.length = 0;
});
afterAll(() => server.close());

test('an attack short of diamonds says so without a shop; the science opens the shop', () => {
  mines().toGrabbingMine(site(2030));
  expect([seen.toasts, GameData.BattleFieldProxy.hasBattle]).toEqual([['钻石不足'], false]);
  expect(seen.screens).not.toContain('ShopView');
  mines().toStartScience(site(2030).mine.mineCost);
  expect(seen.screens).toContain('ShopView');
});

test('taking a mine clears the red dot, does the daily task and leaves a notice', async () => {
  expect(GameData.ReminderProxy.getGrabbingMine()).toBe(1);
  mines().toGrabbingMine(site(1060));
  await settled();
  expect(GameData.ReminderProxy.getGrabbingMine()).toBe(0);
  expect(GameData.TaskProxy.getTask(MINE_TASK).status).toBe(TaskStatus.FinishNotRewarded);
  expect(mines().getNotices()[0]!.content.replace(/<.*?>/g, '')).toMatch(/夺走了在普通矿区第60页的石矿$/);
});

test('a double tap buys one extension, and the limit is two', async () => {
  for (const count of [1, 2]) {
    for (let tap = 0; tap < 2; tap++) mines().buyAddTime(MineType.NORMAL);
    await settled();
    expect(seen.toasts.filter(text => text === '成功延长8小时占领时间')).toHaveLength(count);
    await pass(500);
  }
  mines().buyAddTime(MineType.NORMAL);
  expect(seen.toasts).toHaveLength(3);
  expect(seen.toasts.at(-1)).toBe('延长次数已达上限');
});

test('a reconnect keeps the hold and does not repeat the notices', async () => {
  const { length } = mines().history;
  SocketManager.readyForReconnect(true);
  await next('s2c_player_login_complete_notify');
  expect(mines().history.length).toBeLessThanOrEqual(length);
  expect(mines().getHold(site(1060))).toMatchObject({ buyTimes: 2 });
});

test('a hold past its finish time is not filed', () => {
  const finish_time = GameData.getNowTime() - 1;
  mines().applyPage([{ owner_id: 7, chapter_id: 1001, site: 1, finish_time, cur_reward: [] }]);
  expect(mines().getHold(site(1001))).toBeUndefined();
});
