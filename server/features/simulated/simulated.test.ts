import { expect, test } from 'vitest';
import type { Game } from '../../core/game.ts';
import { features } from '../../features.ts';
import { copyOldFolder, tempFolder, withGame } from '../../testing/data-folders.ts';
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
