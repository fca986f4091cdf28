// The hero draws: the three parks and the limited draw.
import { keyed, map, number, type RowOf, ref, rows, text, within } from './form.ts';
import { items, price } from './shared.ts';

const poolForm = {
  recuit_type: number('recuit_type'),
  give_money: number('give_money', 0),
  /** Free draws a day; 0 without a limit. */
  freeTimes: number('free_times', 0),
  /** Milliseconds from one free draw to the next; 0 never free. */
  freeCD: number('free_cd', 0),
  /** How many results one draw gives. */
  number: number('number'),
  replaceItem: items('replace_item'),
  cost1Item: items('cost1_ite'),
  /** The weighted results. A row without an `id` stands for any hero of its quality. */
  chances: rows('chance', {
    weight: number('weight'),
    quality: number('quality', 0),
    id: ref('item', 'id'),
    amount: number('amount', 1),
  }),
};

export const recruitTable = {
  openLv: number('openlv'),
  helpTip: within('help', text('description')),
  recruits: keyed('recruit', 'recuit_type', poolForm, 'unbroken'),
  /** The heroes that are VIP gifts, which no park gives. */
  giftHeroes: rows('gift_hero', { id: ref('hero', 'id') }),
};

export const limitRecruitTable = {
  openLv: number('openlv'),
  /** The length of a round, in days. */
  time: number('days'),
  rewardPoints: number('reward_points'),
  times: number('number'),
  cost: items('cost'),
  drawType: map(
    'recruit_type',
    number('type'),
    keyed('hero', 'position', {
      position: number('index'),
      heroID: ref('hero', 'hero_id'),
      /** The progress rewards, by the points that they need. */
      progress: map('progress', number('point'), price()),
    }),
    'unbroken',
  ),
  reward: rows('jackpot', {
    heroId: ref('hero', 'hero_id'),
    itemID: ref('item', 'drop_award_id'),
    awardMin: number('award_num_min'),
    awardMax: number('award_num_max'),
    rate: number('rate'),
  }),
};

export type RecruitInfo = RowOf<typeof poolForm>;
