// What the world boss stores: each gunner's day, the planet of the day, and the standings of the last window.
import { isWindowOpen, lastOpening, type Volley } from '../../../common/rules/world-boss.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { dailyRecord, type Player, renewDaily } from '../../core/player.ts';
import { sharedRecord, type Transaction } from '../../core/transaction.ts';

/** A player's part in today's bombardment. */
export const gunnerOf = dailyRecord(
  'world boss',
  () => ({
    hasJoined: false,
    refreshes: 0,
    /** The volleys that the player may be in, the likeliest first. See `volleysAfterShot`. */
    volleys: [] as Volley[],
    lastShotTime: 0,
    inspires: new Map<number, number>(),
    boxes: 0,
  }),
  ['start', 'lastShotTime'],
);

/** The world boss line-up cannot be changed between joining and the window's end. */
export const isLineupLocked = (player: Player): boolean =>
  isWindowOpen(player.tables, player.transaction.now) && gunnerOf(player).hasJoined;

/** Declares a record of the whole server that is reset at midnight. */
function sharedDailyRecord<T extends object>(name: string, initial: (transaction: Transaction) => T) {
  const kept = sharedRecord(name, transaction => ({ day: 0, ...initial(transaction) }));
  return (transaction: Transaction): T => renewDaily(kept(transaction), transaction.now, () => initial(transaction));
}

export const planetOf = sharedDailyRecord('world boss planet', ({ game }) => {
  const [first] = game.tables.world_boss.boss.values();
  return { lv: first!.lv, hp: first!.hp };
});

export interface BoxOpening {
  time: number;
  playerID: string;
  prize: ItemInfo;
}

export const boxLogOf = sharedDailyRecord('world boss boxes', () => ({ openings: [] as BoxOpening[] }));

export const emptyStandings = () => ({
  /** When the window of these standings opened. */
  opened: 0,
  /** The total damage by player id. */
  damage: new Map<string, number>(),
  /** A player's id for each planet that the player destroyed. */
  lastHits: [] as string[],
  isPaid: false,
});

export const standingsOf = sharedRecord('world boss standings', emptyStandings);

/** The highest damage first. Of equal ones, the player who hit first leads. */
export const byDamage = (damage: ReadonlyMap<string, number>) => [...damage].sort(([, a], [, b]) => b - a);

/** The ranking of the running window, or of the last one until the next opens. */
export function currentRanking(transaction: Transaction): [playerID: string, damage: number][] {
  const { opened, damage } = standingsOf.read(transaction);
  return opened === lastOpening(transaction.game.tables, transaction.now) ? byDamage(damage) : [];
}
