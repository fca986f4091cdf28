// Vitality: regeneration, purchase and the daily banquets.
import { number, type RowOf, rows, text } from './form.ts';
import { dailyPrices, items } from './shared.ts';

export const powerTable = {
  /** The cap up to which vitality regenerates. */
  powerMax: number('power_max'),
  /** The regeneration interval, in seconds. */
  cd: number('cd'),
  /** The vitality gained in each interval. */
  number: number('number'),
  powerHelp: text('help'),
};

export const buyPowerTable = {
  /** The vitality that one purchase gives. */
  prowerNumber: number('power_number'),
  numbers: dailyPrices(),
};

export const everydayGetPowerTable = {
  openLv: number('open_lv'),
  help: text('help'),
  reward: items('reward'),
  /** The daily banquet hours, as texts such as "11:00". */
  times: rows('time', { openTime: text('open_time'), endTime: text('end_time') }),
};
export type DailyPrices = RowOf<typeof buyPowerTable>['numbers'];
