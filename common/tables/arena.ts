// The arena ladder and the monsters that hold its empty places.
import { keyed, number, rows, text, within } from './form.ts';
import { items, monsterForm } from './shared.ts';

/** The computer opponents that fill the arena's ladder. */
export const jjcmonsterTable = {
  robots: keyed('jjc_monster', 'id', {
    id: number('id'),
    name: text('name'),
    /** The opponent's initial rank. */
    place: number('paiming'),
    heroes: rows('monster_id', { ...monsterForm, lv: number('lv') }),
  }),
};

const placeBand = { min: number('min'), max: number('max', 0) };

export const arenaTable = {
  openLv: within('jjc_open', number('open_lv')),
  /** The nth fight of a day: the VIP level that it needs, and its cost. */
  cost: keyed(
    'jjc_number',
    'number',
    { vip: number('vip'), number: number('number'), cost: items('cost') },
    'unbroken',
  ),
  /** How many ranks upwards a player may challenge, by rank band. A band with `max` 0 is open-ended. */
  range: rows('object', { ...placeBand, range: number('range') }),
  /** The daily rewards by rank band, from the lowest ranks to the first. */
  dailyReward: rows('day_reward', { ...placeBand, rewards: items('mail') }),
  winReward: within('win_reward', items('reward')),
  failReward: within('fail_reward', items('reward')),
  /** Diamonds for each place gained for the first time, by the place reached. */
  rankReward: rows('rank_reward', { ...placeBand, places: number('places'), rewards: items('reward') }),
};
