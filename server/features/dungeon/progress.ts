// A player's stars, claimed star boxes and plays of today, for every kind of dungeon.
import { DungeonType } from '../../../common/enums/battle.ts';
import type { dungeon_info } from '../../../common/messages.ts';
import type { DungeonProgress } from '../../../common/rules/dungeon.ts';
import { isExpedition, sumStars } from '../../../common/rules/expedition.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';

/** Values by kind of dungeon, then by checkpoint or chapter id. */
type ByKind<T> = Map<number, Map<number, T>>;

export const dungeonRecord = playerRecord('dungeon', () => ({
  /** The best stars of each checkpoint that has been won. */
  stars: new Map() as ByKind<number>,
  /** The claimed star thresholds of each chapter, e.g. [10, 20]. */
  claimed: new Map() as ByKind<number[]>,
}));

/** The present run of each expedition. `dungeonRecord` has the best stars of all runs. */
const runRecord = playerRecord('dungeon runs', () => ({
  /** By kind, the stars of the checkpoints that the run has won or skipped, from the first: [3, 3, 1]. */
  stars: new Map<number, readonly number[]>(),
}));

export const playsToday = dailyRecord('dungeon plays', () => ({
  /** Won fights and sweeps by kind. A sweep counts once, however many plays it has. */
  kinds: new Map<number, number>(),
  /** The plays of checkpoints that have a daily limit of their own. */
  checkpoints: new Map() as ByKind<number>,
}));

/** The entries of one kind, for writing. */
export function ofKind<T>(values: ByKind<T>, type: number): Map<number, T> {
  if (!values.has(type)) values.set(type, new Map());
  return values.get(type)!;
}

/** The player's progress as the shared rules ask for it. */
export function progressOf(player: Player): DungeonProgress {
  const { stars, claimed } = dungeonRecord(player);
  const { kinds, checkpoints } = playsToday(player);
  return {
    getStatus: (id, type) => stars.get(type)?.get(id) ?? 0,
    getUsedTimes: type => kinds.get(type) ?? 0,
    getCheckPointTimes: (id, type) => checkpoints.get(type)?.get(id) ?? 0,
    getChapterRewardStatus: (id, type) => claimed.get(type)?.get(id) ?? [],
  };
}

/** The highest checkpoint of a kind that the player has won; 0 for none. */
export const bestCheckpoint = (player: Player, type: number): number =>
  Math.max(0, ...(dungeonRecord.read(player).stars.get(type)?.keys() ?? []));

/** The best stars of all checkpoints of a kind, added up. */
export const totalStars = (player: Player, type: number): number =>
  sumStars(dungeonRecord.read(player).stars.get(type)?.values() ?? []);

export const runStars = (player: Player, type: number): readonly number[] =>
  runRecord.read(player).stars.get(type) ?? [];

/** Takes an expedition's run back, so that `lastWon` is the last checkpoint behind it. */
export function rewindRun(player: Player, type: number, lastWon: number): void {
  runRecord(player).stars.set(type, runStars(player, type).slice(0, lastWon));
}

/** Moves an expedition's run on by one checkpoint, and reports that to the client. */
export function recordRunWin(player: Player, type: number, star: number): void {
  const run = [...runStars(player, type), star];
  const level = run.length;
  runRecord(player).stars.set(type, run);
  keepBestStars(player, type, level, star);
  const report = { type, level: [{ level, star }], max_level: bestCheckpoint(player, type) };
  player.send('s2c_update_dungeon_info', { dungeon: [report] });
}

function keepBestStars(player: Player, type: number, level: number, won: number): number {
  const stars = ofKind(dungeonRecord(player).stars, type);
  stars.set(level, Math.max(won, stars.get(level) ?? 0));
  return stars.get(level)!;
}

/** Keeps the stars of a win if they are the checkpoint's best, and reports the best to the client. */
export function recordStars(player: Player, type: number, level: number, won: number): void {
  const star = keepBestStars(player, type, level, won);
  player.send('s2c_update_dungeon_info', { dungeon: [{ type, level: [{ level, star }] }] });
}

/** Sends all stars and claimed boxes, and then today's counts, which the client applies to those stars. */
export function sendProgress(player: Player): void {
  const { stars, claimed } = dungeonRecord.read(player);
  const dungeon = Array.from(stars, ([type, won]): dungeon_info => {
    if (isExpedition(type)) {
      const level = runStars(player, type).map((star, index) => ({ level: index + 1, star }));
      return { type, level, got: [], max_level: bestCheckpoint(player, type) };
    }
    return {
      type,
      // The client takes the checkpoint after the last entry for the current one.
      level: [...won].sort(([a], [b]) => a - b).map(([level, star]) => ({ level, star })),
      got: Array.from(claimed.get(type) ?? [], ([id, thresholds]) => ({ id, star_got: [...thresholds] })),
    };
  });
  player.send('s2c_update_dungeon_info', { dungeon });
  sendCounts(player);
}

/** Sends today's counts. The client rewinds its dream to the last checkpoint named, so the whole run is named too. */
export function sendCounts(player: Player): void {
  const { kinds, checkpoints } = playsToday(player);
  const { DRAEM } = DungeonType;
  player.send('s2c_syn_dungeon_times', {
    data: Array.from(kinds, ([type, times]) => ({ type, times })),
    lev_times: [
      ...[...checkpoints].flatMap(([type, plays]) => Array.from(plays, ([lev, times]) => ({ type, lev, times }))),
      ...runStars(player, DRAEM).map((_, index) => ({ type: DRAEM, lev: index + 1, times: 1 })),
    ],
  });
}
