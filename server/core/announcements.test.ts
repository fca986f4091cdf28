import { expect, test, vi } from 'vitest';
import { HOUR } from '../../common/time.ts';
import { Announcements } from './announcements.ts';

test('one announcement a second leaves, the rarest first, and what piles up is dropped', () => {
  vi.useFakeTimers();
  const log: string[] = [];
  const announcements = new Announcements(Date.now, ({ about, rarity }) => log.push(`${about} ${rarity}`));
  const announce = (about: string, ...rarities: number[]) => {
    for (const rarity of rarities) announcements.add({ about, rarity, frame: new Uint8Array() });
  };
  /** What has left after each of the next seconds. */
  const listen = (seconds: number) =>
    Array.from({ length: seconds }, () => {
      vi.advanceTimersByTime(1000);
      return log.splice(0).join();
    });

  announce('first', 1, 3, 2);
  vi.advanceTimersByTime(10);
  expect(log.splice(0)).toEqual(['first 3']);
  for (let draw = 0; draw < 100; draw++) announce('flood', 1);
  announce('lucky', 4);
  expect(listen(7)).toEqual(['lucky 4', 'first 2', 'first 1', 'flood 1', 'flood 1', '', '']);

  // A clock that is set back silences nobody.
  announce('before', 1);
  vi.advanceTimersByTime(10);
  vi.setSystemTime(Date.now() - HOUR);
  announce('after', 1);
  expect(listen(1)).toEqual(['before 1,after 1']);
  vi.useRealTimers();
});
