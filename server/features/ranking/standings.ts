// The live order of all named players by each measure. It is built when the server starts and then updated whenever a
// player changes, so that nobody waits for thousands of records to be read and sorted.
import type { Game } from '../../core/game.ts';
import type { Player } from '../../core/player.ts';
import { type IndexEntry, SortedIndex } from '../../core/sorted-index.ts';
import { measures } from './measures.ts';

const indexes = new WeakMap<Game, ReadonlyMap<number, SortedIndex>>();

export function loadStandings(game: Game): void {
  indexes.set(game, new Map(Object.keys(measures).map(type => [Number(type), new SortedIndex('descending')])));
  for (const id of game.inspect(transaction => transaction.playerIds())) {
    try {
      game.inspect(transaction => updateStandings(transaction.player(id)!));
    } catch (error) {
      console.error(`Player ${id} is left out of the rankings. ${(error as Error).message}`);
    }
  }
}

export function updateStandings(player: Player): void {
  if (player.record.user.name === '') return;
  for (const [type, index] of indexes.get(player.transaction.game)!) index.set(player.id, measures[type]!(player));
}

/** The best players by a measure at this moment, best first: their ids and scores. */
export function topPlayers(game: Game, type: number, count: number): IndexEntry[] {
  return indexes.get(game)!.get(type)?.entries.slice(0, count) ?? [];
}

/** A player's place by a measure, counted from 1. It includes the changes of the running transaction. */
export function placeOf(player: Player, type: number): number | undefined {
  const value = measures[type]!(player);
  if (value === undefined) return undefined;
  return indexes.get(player.transaction.game)!.get(type)!.placeOf({ id: player.id, value });
}
