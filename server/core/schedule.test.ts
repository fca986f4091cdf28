import { beforeEach, expect, test, vi } from 'vitest';
import { DAY, HOUR, MINUTE } from '../../common/time.ts';
import { simulated, simulatedPlayers } from '../features/simulated/index.ts';
import { tempFolder, withGame } from '../testing/data-folders.ts';
import type { Connection } from './connection.ts';
import { clearDeadline, setDeadline } from './deadlines.ts';
import type { Feature } from './feature.ts';

const START = new Date(2030, 0, 1, 12).getTime();

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: START });
  return () => vi.useRealTimers();
});

/** A feature with a daily job and a deadline. Both log the hour, counted from `START`, at which they were due. */
function bells(log: string[]): Feature {
  const ring = (name: string, time: number) => void log.push(`${name} ${(time - START) / HOUR}`);
  return {
    jobs: { daily: { next: last => last + DAY, run: (_, last) => ring('daily', last + DAY) } },
    deadlines: {
      bell(transaction, id, time) {
        if (id === 'broken') throw new Error('cracked');
        if (id === 'first') setDeadline(transaction, 'bell', 'echo', time + HOUR);
        ring(id, time);
      },
    },
  };
}

test('after downtime, due jobs and deadlines run once, in the order of their times', async () => {
  const [folder, log] = [tempFolder(), [] as string[]];
  await withGame(folder, [bells(log)], game => {
    game.run(transaction => {
      const hours = { late: 30, moved: 1, first: 2, cleared: 4, future: 100 };
      for (const [id, hour] of Object.entries(hours)) setDeadline(transaction, 'bell', id, START + hour * HOUR);
    });
    game.run(transaction => {
      setDeadline(transaction, 'bell', 'moved', START + 5 * HOUR);
      clearDeadline(transaction, 'bell', 'cleared');
    });
  });
  vi.setSystemTime(START + 3 * DAY);
  await withGame(folder, [bells(log)]);
  await withGame(folder, [bells(log)]);
  expect(log).toEqual(['first 2', 'echo 3', 'moved 5', 'daily 24', 'late 30']);
});

test('a clock that goes back an hour repeats no job, and one that goes back for days stops none', async () => {
  const log: string[] = [];
  await withGame(tempFolder(), [bells(log)], game => {
    for (const hour of [24, 23, 24.5]) game.setTime(START + hour * HOUR);
    expect(log).toEqual(['daily 24']);
    for (const day of [100, 2, 3, 4]) game.setTime(START + day * DAY);
  });
  expect(log.slice(-2)).toEqual(['daily 72', 'daily 96']);
});

test('a deadline that was set while the clock was a year ahead falls due as long after now', async () => {
  const log: string[] = [];
  await withGame(tempFolder(), [bells(log)], game => {
    game.setTime(START + 365 * DAY);
    game.run(transaction => setDeadline(transaction, 'bell', 'visit', transaction.now + 2 * HOUR));
    for (const hour of [10, 11]) game.setTime(START + hour * HOUR);
    expect(log).not.toContain('visit 11');
    game.setTime(START + 13 * HOUR);
    expect(log).toContain('visit 13');
  });
});

test('a deadline that fails holds up no other, and is tried again a minute later', async () => {
  const log: string[] = [];
  const errors = vi.spyOn(console, 'error').mockReturnValue();
  await withGame(tempFolder(), [bells(log)], game => {
    game.run(transaction => {
      setDeadline(transaction, 'bell', 'broken', START + HOUR);
      setDeadline(transaction, 'bell', 'sound', START + 2 * HOUR);
    });
    game.setTime(START + 3 * HOUR);
    expect(log).toEqual(['sound 2']);
    game.setTime(START + 3 * HOUR + MINUTE);
    expect(errors).toHaveBeenCalledTimes(2);
  });
});

test('a job visits one online player at a time, before anything later, and skips those who leave or fail', async () => {
  const log: string[] = [];
  const [first, broken, leaving, last] = simulatedPlayers as string[];
  const visitor: Feature = {
    start: simulated.start,
    jobs: {
      visitor: {
        next: time => time + HOUR,
        visitOnline({ id }, time) {
          if (id === broken) throw new Error('cracked');
          log.push(`${id} ${time - START}`);
        },
      },
    },
  };
  vi.spyOn(console, 'error').mockReturnValue();
  await withGame(tempFolder(), [bells(log), visitor], game => {
    const connection = { send() {}, end() {} } as unknown as Connection;
    for (const id of [first, broken, leaving, last]) game.online.set(id!, connection);
    game.run(transaction => setDeadline(transaction, 'bell', 'later', START + 2 * HOUR));
    game.moveClock(START + 3 * HOUR);
    // Without any time to spend, a slice does one piece of work: the job, then its first visit.
    expect([game.schedule.runDue(0), game.schedule.runDue(0)]).toEqual([false, false]);
    expect(log).toEqual([`${first} 0`]);
    game.online.delete(leaving!);
    game.schedule.runDue();
  });
  expect(log).toEqual([`${first} 0`, `${last} 0`, 'later 2']);
});

test('however many requests wait, what is due takes one slice and then rests', async () => {
  const log: string[] = [];
  const slow: Feature = {
    deadlines: {
      slow(_, id) {
        const end = performance.now() + 20;
        while (performance.now() < end);
        log.push(id);
      },
    },
  };
  await withGame(tempFolder(), [slow], async game => {
    game.run(transaction => {
      for (let id = 0; id < 5; id++) setDeadline(transaction, 'slow', id, START);
    });
    for (let request = 0; request < 50; request++) game.schedule.runDueDeadlines();
    expect(log).toHaveLength(1);
    await game.schedule.caughtUp();
    expect(log).toHaveLength(5);
  });
});

test('a job that a later version adds begins when it is first seen', async () => {
  const [folder, log] = [tempFolder(), [] as string[]];
  await withGame(folder, []);
  for (const day of [90, 91]) {
    vi.setSystemTime(START + day * DAY);
    await withGame(folder, [bells(log)]);
  }
  expect(log).toEqual([`daily ${91 * 24}`]);
});

test('a clock that was moved stays moved, and a normal start says so', async () => {
  const folder = tempFolder();
  const warnings = vi.spyOn(console, 'warn').mockReturnValue();
  await withGame(folder, [], game => game.setTime(START + 3 * DAY));
  expect(await withGame(folder, [], game => game.now())).toBe(START + 3 * DAY);
  expect(warnings).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('2030-01-04 12:00'));
});
