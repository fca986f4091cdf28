// How far a player has come on the road and with the lamp.
import { type Player, playerRecord } from '../../core/player.ts';
import { simulatedPlayers } from '../simulated/index.ts';

/** An event that waits for the player's shot or pick. */
export type PendingEvent = { kind: 'raid'; target: string } | { kind: 'guess'; candidates: string[]; richest: string };

/** What the operator console has ordered to come next. Each order holds once. */
interface Orders {
  event?: number;
  multiplier?: number;
  outcome?: number;
  hero?: number;
}

/** A simulated player has freed one hero for about this many of its levels. */
const LEVELS_PER_RESCUE = 5;

export const progressOf = playerRecord('adventure', ({ id, lv }) => ({
  /** One more than the number of heroes freed. */
  planetLv: simulatedPlayers.includes(id) ? Math.ceil(lv / LEVELS_PER_RESCUE) : 1,
  /** The steps taken on this planet level. */
  steps: 0,
  isGuardWaiting: false,
  litStars: 0,
  rescues: [] as { planetLv: number; heroID: number; time: number }[],
  pending: null as PendingEvent | null,
  orders: {} as Orders,
}));

export const planetLevel = (player: Player): number => progressOf.read(player).planetLv;
export const rescueCount = (player: Player): number => planetLevel(player) - 1;
export const isLampFull = (player: Player): boolean => progressOf(player).litStars >= player.tables.lamp.maxDipperLv;

/** Returns an order of the console, if there is one, and forgets it. */
export function takeOrder(player: Player, name: keyof Orders): number | undefined {
  const { orders } = progressOf(player);
  const value = orders[name];
  delete orders[name];
  return value;
}

export function lampData(player: Player) {
  const { litStars, isGuardWaiting, planetLv } = progressOf.read(player);
  return { lamp_count: litStars, cur_boss_lev: isGuardWaiting ? planetLv : 0, planet_lev: planetLv };
}
