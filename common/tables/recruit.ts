// Where heroes come from, what is sold by chance, and what comes back when something is taken apart.
import { keyed, map, number, type RowOf, ref, rows, text, within } from './form.ts';
import { items, price } from './shared.ts';

const poolForm = {
  recuit_type: number('recuit_type'),
  give_money: number('give_money', 0),
  /** Free draws a day; 0 without a limit. */
  freeTimes: number('free_times', 0),
  /** Milliseconds from one free draw to the next; 0 never free. */
  freeCD: number('free_cd', 0),
  /** How many are drawn at once. */
  number: number('number'),
  replaceItem: items('replace_item'),
  cost1Item: items('cost1_ite'),
  /** What may be drawn: of all heroes of a quality when no id is named. */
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
};

export const limitRecruitTable = {
  openLv: number('openlv'),
  /** Days of a round. */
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
      /** By points. */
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

const pieceShop = (goods: string, item: string, amount: string) => ({
  openLv: number('openlv'),
  /** Milliseconds until the goods change by themselves. */
  refreshInterval: number('time'),
  goods: keyed(goods, 'id', {
    id: number('shop_id'),
    itemID: ref('item', item),
    number: number(amount),
    costID: ref('item', 'id'),
    costNumber: number('number'),
    name: text('name'),
    quality: number('quality'),
    weight: number('weight'),
    maxBuyTimes: number('buy_times', 1),
  }),
  /** How many goods of each quality are offered at once. */
  show: map('show', number('quality'), number('number')),
  /** By VIP level. */
  refreshFreeNumber: within('refresh', map('free_number', number('vip'), number('number'), 'unbroken')),
  refreshMaxNumber: within('refresh', map('refresh_number', number('vip'), number('number'), 'unbroken')),
  playerRefreshCost: within('refresh', within('expend', price())),
});

export const heroShopTable = pieceShop('hero_list', 'hero_id', 'hero_number');
export const equipShopTable = pieceShop('equip_list', 'equip_id', 'equip_number');
export const treasureShopTable = pieceShop('limit_time_list', 'equip_id', 'equip_number');

const help = text('help');

export const heroResolveTable = { help, cost: map('hero_cost', number('star'), number('emoney'), 'unbroken') };

export const equipResolveTable = {
  help,
  /** Gold. */
  cost: rows('equip_cost', { quality: number('advanced_lv'), star: number('star'), gold: number('emoney') }),
  makeUp: items('extra_reward'),
};

/** By quality; one without a row takes the first. */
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

export type RecruitInfo = RowOf<typeof poolForm>;
export type PieceShopTable = RowOf<typeof heroShopTable>;
