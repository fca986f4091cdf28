// Vitality: regeneration, purchase and the daily banquets.
import { number, type RowOf, rows, text } from './form.ts';
import { dailyPrices, items } from './shared.ts';

export const powerTable = {
  /** Vitality comes back by itself up to this. */
  powerMax: number('power_max'),
  /** Seconds of one step. */
  cd: number('cd'),
  /** Vitality of one step. */
  number: number('number'),
  powerHelp: text('help'),
};

export const buyPowerTable = {
  /** Vitality of one purchase. */
  prowerNumber: number('power_number'),
  numbers: dailyPrices(),
};

export const everydayGetPowerTable = {
  openLv: number('open_lv'),
  help: text('help'),
  reward: items('reward'),
  /** Hours of the clock as text, such as 11:00. */
  times: rows('time', { openTime: text('open_time'), endTime: text('end_time') }),
};
export type DailyPrices = RowOf<typeof buyPowerTable>['numbers'];
