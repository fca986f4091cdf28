// Brings a data folder up to date when the server starts. The version of a folder is the list of the named upgrades
// that it has had, so features add upgrades without sharing a counter. Progress is stored together with each change:
// after a kill, the next start continues with the next player, and nobody is upgraded twice.
import type { Upgrade } from './feature.ts';
import type { Game } from './game.ts';
import { UnreadableRecord } from './records.ts';
import { sharedRecord } from './transaction.ts';

const version = sharedRecord('version', () => ({
  /** The finished steps, e.g. "player: heroes get a mood". */
  done: [] as string[],
  /** For an unfinished step, the id of the last player that it has upgraded. */
  cursors: new Map<string, string>(),
}));

function pendingSteps<K extends keyof Upgrade>(game: Game, kind: K): [string, NonNullable<Upgrade[K]>][] {
  const { done } = game.inspect(version.read);
  return Object.entries(game.merged('upgrades')).flatMap(([name, { [kind]: run }]) => {
    const step = `${kind}: ${name}`;
    return run && !done.includes(step) ? [[step, run]] : [];
  });
}

export function upgradePlayers(game: Game): void {
  for (const [step, run] of pendingSteps(game, 'player')) {
    const cursor = game.inspect(version.read).cursors.get(step) ?? '';
    for (const id of game.inspect(transaction => transaction.playerIds()).filter(id => id > cursor)) {
      try {
        game.run(transaction => {
          run(transaction.player(id)!);
          version(transaction).cursors.set(step, id);
        });
      } catch (error) {
        // One damaged player must not keep everybody else out; a faulty upgrade must stop the start.
        if (!(error instanceof UnreadableRecord)) throw error;
        console.error(`Player ${id} was not upgraded. ${error.message}`);
      }
    }
    game.run(transaction => {
      version(transaction).cursors.delete(step);
      version(transaction).done.push(step);
    });
  }
}

export function upgradeWorld(game: Game): void {
  for (const [step, run] of pendingSteps(game, 'world')) {
    game.run(transaction => {
      run(transaction);
      version(transaction).done.push(step);
    });
  }
}
