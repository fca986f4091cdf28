// The tables of adventure events and of the seven-star lamp, whose stars free a hero.
import { keyed, map, number, type RowOf, ref, rows, text, within } from './form.ts';
import { items, monsters } from './shared.ts';

const eventForm = {
  event: number('event'),
  name: text('name'),
  /** The id of the event's animation. */
  effectID: number('eventid', 0),
  weight: number('weight', 0),
  openlv: number('openlv', 0),
  icon: number('icon', 0),
  /** The event's rewards by outcome: 1 won, 0 lost. */
  rewardStatuses: keyed('reward_status', 'status', {
    status: number('status'),
    /** How often the outcome comes up, where chance alone decides it. */
    weight: number('weight', 0),
    /** The multiplier of the event's gold; -1 means a random one between `least` and `most`. */
    multiple: number('multiple', -1),
    least: number('multiple_min', 0),
    most: number('multiple_max', 0),
    rewards: items('reward'),
  }),
};

const goodsForm = {
  lamp_lv: number('lamp_lv'),
  gold: number('gold'),
  goods: rows('goods', { id: ref('item', 'id'), amount: number('number'), weight: number('weight') }),
};

export const adventureTable = {
  openlv: within('adventure', number('openlv')),
  helpDesc: within('adventure', text('help')),
  cost: within('adventure', items('cost')),
  /** By planet level, the gold that an event is worth, and the goods that may drop. */
  eventGoods: within('adventure', keyed('event_goods', 'lamp_lv', goodsForm, 'unbroken')),
  /** The packs of wild monsters, each met from a planet level on. The server scales their power to the player's. */
  wildPacks: rows('wild_pack', { lamp_lv: number('lamp_lv'), monsters: monsters() }),
  events: keyed('event', 'event', eventForm),
  /** Events that are guaranteed after a number of adventures on a planet level. */
  specific: rows('specific_event', {
    lamp_lv: number('lamp_lv'),
    event: number('event'),
    adventure_number: number('adventure_number'),
  }),
  /** By planet level, the gold that the poor and the rich player are shown to own in the guessing event. */
  fakeNumber: keyed(
    'fake_number',
    'lamp_lv',
    { lamp_lv: number('lamp_lv'), small: number('small'), large: number('large') },
    'unbroken',
  ),
};

export const lampTable = {
  /** By planet level, the gold for one attempt to seal the boss. */
  challengeCosts: within('boss', map('cost', number('lamp_lv'), number('gold'), 'unbroken')),
  /** How many stars must be lit to free a hero. */
  maxDipperLv: within('boss', within('dipper_lv', number('dipper_lvmax'))),
  /** Rescue number `first`, or every `every`th one, draws from the pool `house`. The last matching row wins. */
  special: within(
    'call',
    rows('special_draw', { first: number('first', 0), every: number('mod', 0), house: number('house_id') }),
  ),
  heroes: within(
    'call',
    rows('hero_house', {
      house: number('house'),
      hero: ref('hero', 'hero_id'),
      star: number('star'),
      weight: number('weight'),
    }),
  ),
};

/** By planet level, the guard of the prison. */
export const mapLampBossTable = {
  boss: keyed('boss', 'lv', {
    lv: number('lv'),
    name: text('name'),
    /** How many stars sealing this boss lights. */
    stars: number('dipper_lv_up'),
    monsters: monsters(),
  }),
};

export type EventInfo = RowOf<typeof eventForm>;
