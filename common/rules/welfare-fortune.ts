// The prices and the gold of the fortune cat's draws.
import type { Tables } from '../tables.ts';
import { pricesOfDay } from './recharge-vip.ts';

/** The diamond price of each of a day's draws, in order; 0 for a free one. */
export const drawCosts = ({ fortune }: Tables, vip: number): number[] => pricesOfDay(fortune.numbers, vip);

/** The gold of one draw before its multiplier. Levels beyond the table get that of its last row. */
export const drawGold = ({ fortune: { eventGold } }: Tables, lv: number): number =>
  eventGold.get(Math.min(lv, eventGold.size)) ?? 0;
