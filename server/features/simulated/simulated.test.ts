import { expect, onTestFinished, test, vi } from 'vitest';
import { DAY } from '../../../common/time.ts';
import { Dice } from '../../core/dice.ts';
import type { Game } from '../../core/game.ts';
import { features } from '../../features.ts';
import { copyOldFolder, tempFolder, withGame } from '../../testing/data-folders.ts';
import { builtTables } from '../../testing/tables.ts';
import { playersOnLadder } from '../arena/ladder.ts';
import { gainsLevel } from './growth.ts';
import { simulatedPlayers } from './index.ts';

/** For each position in the simulated players' formations, whether an owned hero stands on it. */
const positions = (game: Game) =>
  game.inspect(transaction =>
    simulatedPlayers.flatMap(id => {
      const { formations, heroes } = transaction.player(id)!.record;
      return [...formations.values()].flatMap(team => [...team.values()].map(heroID => heroes.has(heroID)));
    }),
  );

test('the formations of an old data folder lose their positions without a hero, and keep the others', async () => {
  const folder = tempFolder();
  copyOldFolder(folder);
  const before = (await withGame(folder, [], positions))!;
  expect(before).toContain(false);
  expect(await withGame(folder, features, positions)).toEqual(before.filter(Boolean));
});

/** The levels of the simulated players, in their order. */
const levels = (game: Game) =>
  game.inspect(transaction => simulatedPlayers.map(id => transaction.player(id)!.record.user.lv));
const highest = (values: readonly number[]) => values.toSorted((a, b) => b - a)[10]!;

test('the simulated players of an old data folder are as weak as on a new server, and their places fit', async () => {
  // The old folder's second day: on a later one, its players would have grown.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 11, 27, 14) });
  onTestFinished(() => void vi.useRealTimers());
  const folder = tempFolder();
  copyOldFolder(folder);
  const before = (await withGame(folder, [], levels))!;
  const fresh = (await withGame(tempFolder(), features, levels))!;
  await withGame(folder, features, game => {
    const after = levels(game);
    expect(highest(before)).toBeGreaterThan(70);
    expect(Math.abs(highest(after) - highest(fresh))).toBeLessThan(3);
    expect(after.every((lv, index) => lv <= before[index]!)).toBe(true);
    const seats = game.inspect(playersOnLadder);
    const places = simulatedPlayers.flatMap((id, index) => (after[index]! > 45 ? (seats.get(id) ?? []) : []));
    expect(Math.max(...places)).toBeLessThan(500);
  });
});

test('simulated players grow each night, the strong ones faster', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 0, 1, 12) });
  onTestFinished(() => void vi.useRealTimers());
  await withGame(tempFolder(), features, game => {
    const before = levels(game);
    for (let night = 1; night <= 14; night++) game.setTime(Date.now() + night * DAY);
    const gains = levels(game).map((lv, index) => lv - before[index]!);
    const meanGain = (isIncluded: (lv: number) => boolean) => {
      const included = gains.filter((_, index) => isIncluded(before[index]!));
      return included.reduce((sum, gain) => sum + gain, 0) / included.length;
    };
    expect(meanGain(lv => lv > 40)).toBeGreaterThan(7);
    expect(meanGain(lv => lv < 15)).toBeLessThan(4);
  });
});

test('the strongest simulated players climb no faster than a human who plays every day', () => {
  const dice = new Dice(1);
  // Where the twenty strongest stand after a month.
  const levels = Array.from({ length: 20 }, () => 65);
  const playNights = (count: number) => {
    for (let night = 0; night < count; night++) {
      for (const [index, lv] of levels.entries()) if (lv < 100 && gainsLevel(builtTables, lv, dice)) levels[index]!++;
    }
    return levels.reduce((sum, lv) => sum + lv, 0) / levels.length;
  };
  // The scripted player of the month's benchmark, played on, has level 77 after two months and 85 after three.
  expect(Math.abs(playNights(30) - 77)).toBeLessThan(4);
  expect(Math.abs(playNights(30) - 85)).toBeLessThan(4);
});

test('after days without the server, every simulated player has been there within a day', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const folder = tempFolder();
  await withGame(folder, features);
  vi.setSystemTime(Date.now() + 5 * DAY);
  await withGame(folder, features, game => {
    const away = game.inspect(transaction =>
      simulatedPlayers.map(id => {
        const { loginTime, logoutTime } = transaction.player(id)!.record;
        return loginTime > logoutTime ? 0 : game.now() - logoutTime;
      }),
    );
    expect(Math.max(...away)).toBeLessThanOrEqual(DAY);
  });
});
