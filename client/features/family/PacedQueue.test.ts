import { expect, test, vi } from 'vitest';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { PacedQueue } from './PacedQueue.ts';

test('the first request leaves at once, the others half a second apart, and a waiting one only once', () => {
  const START = 1_000_000;
  let elapsed = 0;
  const sent: [ms: number, fields: unknown][] = [];
  vi.spyOn(GameData, 'getNowTime').mockImplementation(() => START + elapsed);
  vi.spyOn(SocketManager, 'sendMsg').mockImplementation((_name, fields) => sent.push([elapsed, fields]) > 0);
  const runUntil = (ms: number) => {
    while (elapsed < ms) {
      elapsed += 20;
      clock.step(elapsed);
    }
  };
  const queue = new PacedQueue();
  const ask = (rank: number) => queue.add('c2s_family_rank_info_req', { rank });

  clock.step(0);
  ask(0);
  runUntil(200);
  for (const rank of [20, 40, 20]) ask(rank);
  runUntil(3000);
  ask(20);
  expect(sent).toEqual([
    [0, { rank: 0 }],
    [500, { rank: 20 }],
    [1000, { rank: 40 }],
    [3000, { rank: 20 }],
  ]);
});
