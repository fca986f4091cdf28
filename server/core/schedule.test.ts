import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { DAY, startOfDay } from '../../common/time.ts';
import type { Feature } from './feature.ts';
import { Game } from './game.ts';
import { readSettings } from './settings.ts';

test('work that fell due while the server was down is done at the next start, once', async () => {
  const runs: { last: number; now: number }[] = [];
  const bells: Feature = {
    jobs: {
      midnight: {
        next: last => startOfDay(last, 1),
        run: (transaction, last) => void runs.push({ last, now: transaction.now }),
      },
    },
  };
  const settings = { ...readSettings({}), dataDir: mkdtempSync(join(tmpdir(), 'game-')) };
  const first = new Game(settings, [bells]);
  const { opened } = first;
  expect(runs).toEqual([]);
  await first.close();

  // A clock that is set ahead is the same as a night without a server.
  const second = new Game(settings, [bells]);
  second.setTime(opened + 3 * DAY);
  expect(runs).toEqual([{ last: expect.closeTo(opened, -4), now: expect.closeTo(opened + 3 * DAY, -3) }]);
  await second.close();

  const third = new Game(settings, [bells]);
  expect(third.now()).toBeGreaterThanOrEqual(opened + 3 * DAY);
  expect(runs).toHaveLength(1);
  await third.close();
  rmSync(settings.dataDir, { recursive: true });
});
