import { beforeAll, expect, test, vi } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { HOUR, SECOND } from '../../../common/time.ts';
import { checkedTables } from '../../../content/check.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { UserProxy } from '../../model/UserProxy.ts';

const { GOLD, FOOD } = SystemID;

beforeAll(() => {
  vi.useFakeTimers();
  GameData.tables = checkedTables().tables;
  GameData.registerProxy(new UserProxy());
  for (const Model of features.flatMap(({ proxies = [] }) => proxies)) GameData.registerProxy(new Model());
  GameData.UserProxy.userInfo.lv = 30;
});
const amounts = () => GameData.WorkProxy.getReward().map(({ id, amount }) => [id, amount]);
const tell = (begun: number, gold = 0, food = 0, employees = 0, master = 0) =>
  GameData.WorkProxy.initByData({
    work_begin_time: begun,
    work_reward: [
      { id: GOLD, amount: gold },
      { id: FOOD, amount: food },
    ],
    slave: Array.from({ length: employees }, (_, i) => ({ player_id: i + 1 })),
    master: { player_id: master },
  });

test("nothing can be collected before the server's reply, and a new shop can be collected at once", () => {
  const { WorkProxy } = GameData;
  expect([WorkProxy.canGet(), amounts()]).toEqual([
    false,
    [
      [GOLD, 0],
      [FOOD, 0],
    ],
  ]);
  tell(0);
  expect([WorkProxy.canGet(), WorkProxy.getWorkTime()]).toEqual([true, 0]);
});

test('income grows between replies, slower with a master and faster with workers', () => {
  tell(Date.now() - HOUR, 120, 40, 2, 9);
  expect(amounts()).toEqual([
    [GOLD, 120],
    [FOOD, 40],
  ]);
  vi.advanceTimersByTime(80 * SECOND);
  expect(amounts()).toEqual([
    [GOLD, 200],
    [FOOD, 90],
  ]);
});

test('a full shop keeps what it holds and waits to be emptied', () => {
  const { WorkProxy } = GameData;
  tell(Date.now() - 8 * HOUR + 80 * SECOND, 1000);
  vi.advanceTimersByTime(HOUR);
  expect([WorkProxy.canGet(), amounts()]).toEqual([
    true,
    [
      [GOLD, 1080],
      [FOOD, 50],
    ],
  ]);
  WorkProxy.collected();
  expect([WorkProxy.canGet(), amounts()]).toEqual([
    false,
    [
      [GOLD, 0],
      [FOOD, 0],
    ],
  ]);
});
