// The three rankings: members and players by all the damage that they have dealt, families by their best checkpoint.
import { LAST_RANK } from '../../../common/rules/family-dungeon.ts';
import type { Requests } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { sharedRecord, type Transaction } from '../../core/transaction.ts';
import { familyOf, familyRecord, type ReadonlyFamily, rankedFamilies } from '../family/records.ts';
import { profileOf } from '../user/profiles.ts';

/**
 * Ranks on a board count from 0 up to and including `LAST_RANK`, so this is the first number that
 * no placed player or family can have.
 */
const NOT_PLACED = LAST_RANK + 1;

/** By player id. The total follows its player from family to family, and from round to round. */
const totalDamage = sharedRecord('family dungeon damage', () => ({ byPlayer: new Map<string, number>() }));

/** The highest checkpoint that a family has ever passed. Of two families with the same, the earlier ranks higher. */
const bestPass = familyRecord('dungeon best', () => ({ checkpointID: 0, time: 0 }));

export function addDamage({ transaction, id }: Player, damage: number): void {
  const { byPlayer } = totalDamage(transaction);
  // A fight without damage leaves the map alone, so a player who has never dealt any gets no entry
  // and does not fill a place on the global board with a score of 0.
  if (damage) byPlayer.set(id, (byPlayer.get(id) ?? 0) + damage);
}

export function recordPass(transaction: Transaction, family: ReadonlyFamily, checkpointID: number): void {
  const best = bestPass(transaction, family.id);
  // The comparison is strict, so that `time` stays that of the first arrival. A family with a best
  // of 12 that passes 12 again in a later round keeps its old time, and with it its place among
  // families with the same best.
  if (checkpointID > best.checkpointID) Object.assign(best, { checkpointID, time: transaction.now });
}

/**
 * Sorts a copy, so a stored map can be passed in directly: iterating it yields the pairs. The sort
 * is stable, and players with equal damage stay in the order in which they came.
 */
export const highestFirst = (damage: Iterable<readonly [playerID: string, damage: number]>) =>
  [...damage].sort((a, b) => b[1] - a[1]);

function playerEntry(transaction: Transaction, player_id: string, score: number) {
  const { name, avatar, vip } = profileOf(transaction, player_id)!;
  return { player_id, name, icon: avatar, vip, score };
}

/** One page of a board, and the asking player's own place on it. */
function pageOf<Entry>(all: readonly Entry[], begin: number, count: number, isOwn: (entry: Entry) => boolean) {
  const board = all.slice(0, LAST_RANK + 1);
  // Searches the whole board and not just the page, so the own rank does not depend on what is
  // asked for: with `begin` 20 and `count` 10, a player at index 3 still gets 3. Whoever lies
  // beyond the board gets `NOT_PLACED`.
  const own = board.findIndex(isOwn);
  return { entries: board.slice(begin, begin + count), self_rank: own < 0 ? NOT_PLACED : own };
}

export const rankingRequests: Requests = {
  c2s_family_dungeon_player_rank_req(player, { type }) {
    const { transaction } = player;
    const { byPlayer } = totalDamage.read(transaction);
    // Unlike on the global board, members without damage are listed too, with 0. A player without
    // a family gets an empty list.
    const members = Array.from(familyOf(player)?.members.keys() ?? [], id => [id, byPlayer.get(id) ?? 0] as const);
    return { type, info: highestFirst(members).map(([id, score]) => playerEntry(transaction, id, score)) };
  },

  c2s_global_family_dungeon_player_rank_req({ transaction, id: ownID }, { type, begin = 0, count = 0 }) {
    const { byPlayer } = totalDamage.read(transaction);
    const { entries, self_rank } = pageOf(highestFirst(byPlayer), begin, count, ([id]) => id === ownID);
    // The damage is booked by player alone, so the family name is that of the present family, and
    // is undefined for a player who is in none.
    const families = rankedFamilies(transaction);
    const info = entries.map(([id, score]) => ({
      ...playerEntry(transaction, id, score),
      family_name: families.find(({ members }) => members.has(id))?.name,
    }));
    return { type, begin, count, info, self_rank, self_score: byPlayer.get(ownID) ?? 0 };
  },

  c2s_global_family_dungeon_family_rank_req({ transaction, id: ownID }, { type, begin = 0, count = 0 }) {
    // Families that have passed nothing are dropped before the sort, so they take no rank and
    // their members see `NOT_PLACED`.
    const all = rankedFamilies(transaction)
      .map(({ id, name, members }) => ({ id, name, isOwn: members.has(ownID), ...bestPass.read(transaction, id) }))
      .filter(({ checkpointID }) => checkpointID > 0)
      .sort((a, b) => b.checkpointID - a.checkpointID || a.time - b.time);
    const { entries, self_rank } = pageOf(all, begin, count, ({ isOwn }) => isOwn);
    const info = entries.map(({ id, name, checkpointID }) => ({
      family_id: id,
      family_name: name,
      score: checkpointID,
    }));
    // The score is looked up in the uncut list: a family too low for the board still sees its best
    // checkpoint, next to the rank `NOT_PLACED`.
    return { type, begin, count, info, self_rank, self_score: all.find(({ isOwn }) => isOwn)?.checkpointID ?? 0 };
  },
};
