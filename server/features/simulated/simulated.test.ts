import { expect, onTestFinished, test, vi } from 'vitest';
import { DAY } from '../../../common/time.ts';
import type { Game } from '../../core/game.ts';
import { features } from '../../features.ts';
import { copyOldFolder, tempFolder, withGame } from '../../testing/data-folders.ts';
import { playersOnLadder } from '../arena/ladder.ts';
import { growth } from './growth.ts';
import { simulated, simulatedPlayers } from './index.ts';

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

test('after months, the strongest simulated players stand where a human does who plays every day', async () => {
  await withGame(tempFolder(), [simulated, growth], game => {
    const levelOn = (day: number) => {
      while (game.now() < game.opened + day * DAY) game.setTime(game.now() + DAY);
      const strongest = levels(game).sort((a, b) => b - a);
      return strongest.slice(0, 20).reduce((sum, lv) => sum + lv, 0) / 20;
    };
    // The scripted player of the month's benchmark, played on, has level 80 or 86, with one or two sittings a day.
    expect(Math.abs(levelOn(60) - 83)).toBeLessThan(3);
    // Then he has 88 or 94.
    expect(Math.abs(levelOn(90) - 91)).toBeLessThan(3);
  });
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
