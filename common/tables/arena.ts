// The arena ladder and the monsters that hold its empty places.
import { keyed, number, rows, text, within } from './form.ts';
import { items, monsterForm } from './shared.ts';

/** Computer players that keep the arena's places warm. */
export const jjcmonsterTable = {
  robots: keyed('jjc_monster', 'id', {
    id: number('id'),
    name: text('name'),
    /** The place on which it starts. */
    place: number('paiming'),
    heroes: rows('monster_id', { ...monsterForm, lv: number('lv') }),
  }),
};

const placeBand = { min: number('min'), max: number('max', 0) };

export const arenaTable = {
  openLv: within('jjc_open', number('open_lv')),
  /** Each fight of a day: from which VIP level, and for what. */
  cost: keyed(
    'jjc_number',
    'number',
    { vip: number('vip'), number: number('number'), cost: items('cost') },
    'unbroken',
  ),
  /** How far up one may challenge from a place; a band without `max` has no end. */
  range: rows('object', { ...placeBand, range: number('range') }),
  /** From the lowest places to the first. */
  dailyReward: rows('day_reward', { ...placeBand, rewards: items('mail') }),
  winReward: within('win_reward', items('reward')),
  failReward: within('fail_reward', items('reward')),
  /** Diamonds for each place gained for the first time, by the place reached. */
  rankReward: rows('rank_reward', { ...placeBand, places: number('places'), rewards: items('reward') }),
};
