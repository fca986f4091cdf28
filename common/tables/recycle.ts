// What recycling a hero, a soul, equipment, a talisman or a pet costs and returns.
import { keyed, map, number, rows, text } from './form.ts';
import { items } from './shared.ts';

const help = text('help');

export const heroResolveTable = { help, cost: map('hero_cost', number('star'), number('emoney'), 'unbroken') };

export const equipResolveTable = {
  help,
  /** The gold cost of recycling a piece, by quality and star. */
  cost: rows('equip_cost', { quality: number('advanced_lv'), star: number('star'), gold: number('emoney') }),
  makeUp: items('extra_reward'),
};

/** The costs and returns of recycling a talisman or pet, by quality. A missing quality uses the first row. */
export const treasureResolveTable = {
  help,
  cost: map('resolve_cost', number('quality'), items('cost'), 'unbroken'),
  extraReward: map('extra_reward', number('quality'), items('reward'), 'unbroken'),
};

export const treasureRebornTable = { help, cost: map('reborn_cost', number('quality'), items('cost'), 'unbroken') };

export const heroSoulResolveTable = {
  help,
  resolve: keyed(
    'resolve',
    'quality',
    { quality: number('quality'), cost: items('cost'), extraReward: items('reward') },
    'unbroken',
  ),
};
