// Outside the town: what an adventure may meet, and the lamp whose stars free a hero.
import { keyed, map, number, type RowOf, ref, rows, text, within } from './form.ts';
import { items, monsters } from './shared.ts';

const eventForm = {
  event: number('event'),
  name: text('name'),
  /** The animation that plays it. */
  effectID: number('eventid', 0),
  weight: number('weight', 0),
  openlv: number('openlv', 0),
  icon: number('icon', 0),
  /** By outcome: 1 won, 0 lost. */
  rewardStatuses: keyed('reward_status', 'status', {
    status: number('status'),
    /** Times the gold of the adventure; -1 when the server draws it between the two that follow. */
    multiple: number('multiple', -1),
    least: number('multiple_min', 0),
    most: number('multiple_max', 0),
    rewards: items('reward'),
  }),
};

export const adventureTable = {
  openlv: within('adventure', number('openlv')),
  helpDesc: within('adventure', text('help')),
  cost: within('adventure', items('cost')),
  /** By planet level, the gold that an event is worth. */
  eventGolds: within('adventure', map('event_goods', number('lamp_lv'), number('gold'), 'unbroken')),
  events: keyed('event', 'event', eventForm),
  /** What comes for certain after so many adventures on a planet level. */
  specific: rows('specific_event', {
    lamp_lv: number('lamp_lv'),
    event: number('event'),
    adventure_number: number('adventure_number'),
  }),
  /** By planet level, what the one poor and the one rich player seem to own. */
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
  /** The stars that free a hero. */
  maxDipperLv: within('boss', within('dipper_lv', number('dipper_lvmax'))),
  /** Every so many rescues, a draw from a better house. The last that fits counts. */
  special: within('call', rows('special_draw', { every: number('mod'), house: number('house_id') })),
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
    /** The stars that its seal lights. */
    stars: number('dipper_lv_up'),
    monsters: monsters(),
  }),
};

export type EventInfo = RowOf<typeof eventForm>;
