// The rules of the world boss: its daily window, prices, shells and damage, and whose turn it is to fire.
import type { ItemInfo, Tables } from '../tables.ts';
import { atTimeOfDay } from '../time.ts';
import { type Refusal, refuse } from './items.ts';
import type { Lineup } from './player.ts';

/** How often each kind of inspire has been taken today. */
export type InspireCounts = ReadonlyMap<number, number>;

/** The window of the day of `time`, or of a day so many days later. `end` is the first ms after it. */
export function windowOf({ world_boss }: Tables, time: number, daysLater = 0): { begin: number; end: number } {
  const begin = atTimeOfDay(time, world_boss.openTime, daysLater);
  return { begin, end: begin + world_boss.continueTime };
}

/** The ms until a window opens; 0 inside one. */
export function waitTime(tables: Tables, now: number): number {
  const { begin, end } = windowOf(tables, now);
  return now < end ? Math.max(0, begin - now) : windowOf(tables, now, 1).begin - now;
}

export const isWindowOpen = (tables: Tables, now: number): boolean => waitTime(tables, now) === 0;

/** Boxes can be opened from the window's end until midnight. */
export const isBoxPeriod = (tables: Tables, now: number): boolean => now > windowOf(tables, now).end;

/** The beginning of the last window that has opened. */
export function lastOpening(tables: Tables, now: number): number {
  const { begin } = windowOf(tables, now);
  return now >= begin ? begin : windowOf(tables, now, -1).begin;
}

/** The price of one inspire. A level above the last band pays that band's price. */
export const inspirePrice = ({ world_boss }: Tables, kind: number, lv: number): ItemInfo =>
  world_boss.inspire.get(kind)!.costs.findLast(({ min }) => min <= lv)!.cost;

export const isInspireUsedUp = ({ world_boss }: Tables, kind: number, counts: InspireCounts): boolean =>
  (counts.get(kind) ?? 0) >= world_boss.inspire.get(kind)!.number;

export function refuseInspire(tables: Tables, kind: number, lv: number, counts: InspireCounts): Refusal | undefined {
  if (!tables.world_boss.inspire.has(kind)) return refuse('鼓舞数据不存在');
  if (!isInspireUsedUp(tables, kind, counts)) return undefined;
  return refuse(`无法再使用${tables.items.items.get(inspirePrice(tables, kind, lv).id)?.name}鼓舞`);
}

/** What the inspires add to the attack, in ten-thousandths. */
export function inspireBonus({ world_boss }: Tables, counts: InspireCounts): number {
  return [...counts].reduce((sum, [kind, count]) => sum + (world_boss.inspire.get(kind)?.attribute ?? 0) * count, 0);
}

/** The price of the next refresh after `bought` of them today. */
export function refreshPrice({ world_boss }: Tables, bought: number): ItemInfo {
  const prices = [...world_boss.refresh.values()];
  return prices[bought] ?? prices.at(-1)!;
}

/** The shell for a place on the aim bar, from 0 at its left end to 1 at its right. */
export function shellAt({ world_boss }: Tables, ratio: number): number {
  const ids = [...world_boss.shell.keys()];
  return ids[Math.min(Math.floor(ids.length * ratio), ids.length - 1)]!;
}

/** How many times the hero's attack a shell does. */
function shellMultiple({ world_boss }: Tables, shellID: number): number {
  const { multipleMin, multipleMax } = world_boss.shell.get(shellID)!;
  return (multipleMin + multipleMax) / 2 / 100;
}

export const isBestShell = (tables: Tables, shellID: number): boolean =>
  [...tables.world_boss.shell.keys()].every(other => shellMultiple(tables, other) <= shellMultiple(tables, shellID));

export function shotDamage(tables: Tables, attack: number, counts: InspireCounts, shellID: number): number {
  return Math.trunc((attack * (10_000 + inspireBonus(tables, counts)) * shellMultiple(tables, shellID)) / 10_000);
}

type RewardBand = { readonly min: number; readonly max: number; readonly rewards: readonly ItemInfo[] };
const rewardsAt = (bands: readonly RewardBand[], at: number) =>
  bands.find(({ min, max }) => min <= at && at <= max)?.rewards ?? [];

/** What every shot earns, a miss too. */
export const shotReward = ({ world_boss }: Tables, lv: number) => rewardsAt(world_boss.participateRewards, lv);

/** The reward of a place, counted from 1. Some places have none. */
export const placeReward = ({ world_boss }: Tables, place: number) => rewardsAt(world_boss.damageRankRewards, place);

/** The position that fires after `position`: the first one after 0, and 0 after the last one. */
export function positionAfter(heroes: Lineup, position: number): number {
  const positions = [...heroes.keys()];
  return positions[positions.indexOf(position) + 1] ?? 0;
}

/** One pass through the line-up, in which each hero fires once. */
export interface Volley {
  /** The time of its first shot; 0 once its cool-down has been bought off. */
  start: number;
  /** The position that fired last. */
  position: number;
}

/** The client's clock may run a little ahead of the server's. */
const CLOCK_TOLERANCE_MS = 1000;

export const cooldownEnd = ({ world_boss }: Tables, volleyStart: number): number =>
  volleyStart + world_boss.recoverTime;

/**
 * The volleys that a player may be in after one more shot, the likeliest first; none if no hero may fire.
 *
 * A fire request does not name its hero. Once the cool-down of an unfinished volley is over, the shot may be that of a
 * hero who stood loaded, or the first of a new volley. So both readings are kept until later shots rule one out. Each
 * reading by itself allows one shot a hero a volley, and there are never more readings than heroes.
 */
export function volleysAfterShot(
  tables: Tables,
  heroes: Lineup,
  volleys: readonly Volley[],
  lastShotTime: number,
  now: number,
): Volley[] {
  const fresh = { start: now, position: positionAfter(heroes, 0) };
  if (!volleys.length) return [fresh];
  const readings = volleys.flatMap(({ start, position }) => {
    const next = positionAfter(heroes, position);
    const continued = next ? [{ start, position: next }] : [];
    const end = cooldownEnd(tables, start);
    if (now < end - CLOCK_TOLERANCE_MS) return continued;
    // The next hero is loaded right after a shot, and is the first one if the cool-down was over by then.
    return lastShotTime < end ? [...continued, fresh] : [fresh, ...continued];
  });
  return [...new Set(readings)];
}
