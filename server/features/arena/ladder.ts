// The arena's ladder. Its indexes count from 0. Every index belongs to the guard whose stretch it lies in, unless a
// player or a displaced guard stands there, so only those exceptions are stored. A guard's id may stand on many indexes.
import { serverOf } from '../../../common/player-id.ts';
import { bestIndexInRange } from '../../../common/rules/arena.ts';
import type { Tables } from '../../../common/tables.ts';
import type { Player } from '../../core/player.ts';
import { sharedRecord, type Transaction } from '../../core/transaction.ts';

/** How many places the guards fill. Humans join behind them. */
export const GUARDED_PLACES = 5000;
const OFFERED_OPPONENTS = 8;

const ladder = sharedRecord('arena ladder', () => ({
  length: GUARDED_PLACES,
  /** The ids of players and displaced guards, by index. */
  holders: new Map<number, string>(),
  /** The index of each player on the ladder, by id. */
  indexes: new Map<string, number>(),
}));

export const isGuard = (id: string): boolean => serverOf(id) === 0;
export const guardOf = ({ jjcmonster }: Tables, id: string) => jjcmonster.robots.get(Number(id));

export const playersOnLadder = (transaction: Transaction) => ladder.read(transaction).indexes;
export const isOnLadder = ({ transaction, id }: Player): boolean => playersOnLadder(transaction).has(id);

/** A player who has not joined yet counts as standing behind everybody. */
export const ladderIndexOf = ({ transaction, id }: Player): number =>
  playersOnLadder(transaction).get(id) ?? ladder.read(transaction).length;

/** The id of the player or guard on an index; undefined beyond the ladder's end. */
export function holderOf(transaction: Transaction, index: number): string | undefined {
  const { length, holders } = ladder.read(transaction);
  if (index >= length) return undefined;
  const guards = [...transaction.game.tables.jjcmonster.robots.values()];
  return holders.get(index) ?? String(guards.findLast(({ place }) => place <= index + 1)!.id);
}

/** Puts a player or guard on an index, in place of whoever stood there. */
export function seat(transaction: Transaction, id: string, index: number): void {
  const draft = ladder(transaction);
  draft.length = Math.max(draft.length, index + 1);
  draft.holders.set(index, id);
  if (!isGuard(id)) draft.indexes.set(id, index);
}

/** Takes a player off the ladder. The guard of that stretch takes the place. */
export function unseat(transaction: Transaction, id: string): void {
  const { holders, indexes } = ladder(transaction);
  const index = indexes.get(id);
  if (index !== undefined) holders.delete(index);
  indexes.delete(id);
}

/** The indexes that a player is offered, best first: spread over the range, and filled up with those just below. */
export function offeredIndexes(player: Player): number[] {
  const own = ladderIndexOf(player);
  const range = own - Math.max(0, bestIndexInRange(player.tables, own));
  const count = Math.min(range, OFFERED_OPPONENTS);
  const step = (range - 1) / Math.max(1, count - 1);
  const above = Array.from({ length: count }, (_, i) => own - range + Math.round(i * step));
  const below = Array.from({ length: OFFERED_OPPONENTS - count }, (_, i) => own + 1 + i);
  return [...above, ...below];
}

/** Whether an index lies between the best and the worst one that the player is offered. */
export function isInReach(player: Player, index: number): boolean {
  const offered = offeredIndexes(player);
  return index >= offered[0]! && index <= offered.at(-1)!;
}
