import { setImmediate as nextRound } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { RequestQueue, TimeShare } from './request-queue.ts';

test('queues with a common time share take turns in it, and together get its time in a round of the event loop', async () => {
  const share = new TimeShare();
  const socket = { pause() {}, resume() {} };
  const handled: string[] = [];
  const queues = ['a', 'b', 'c', 'd'].map(name => {
    const queue = new RequestQueue(socket, share);
    const work = () => {
      const end = performance.now() + 0.3;
      while (performance.now() < end);
      handled.push(name);
    };
    return { add: () => queue.add(work) };
  });
  for (const queue of queues) for (let i = 0; i < 20; i++) queue.add();
  expect(handled.length).toBeLessThanOrEqual(4);
  await nextRound();
  expect(handled.length).toBeLessThanOrEqual(8);
  await expect.poll(() => handled).toHaveLength(80);
  expect(handled.slice(8, 16).toSorted()).toEqual(['a', 'a', 'b', 'b', 'c', 'c', 'd', 'd']);
});
