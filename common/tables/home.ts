// The home town: what its balloons hold and what its cats say.
import { number, ref, rows, text, values } from './form.ts';

export const signatureTable = {
  /** Milliseconds between two speeches at home. */
  homeRefreshTime: number('time'),
  signature: values('signature', text('content')),
};

export const welfareItemsTable = {
  /** How many balloons a player may collect in other homes each day. */
  harvestTimes: number('help_number'),
  maxRewardNum: number('self_number'),
  /** The seconds until the next balloon appears. */
  bornTime: number('born_time'),
  /** How many balloons a home can have at once. */
  places: number('refresh_number'),
  kinds: rows('welfare_type', {
    type: number('type'),
    name: text('name'),
    weight: number('weight'),
    /** The multiplier of the reward. */
    multiple: number('multiple'),
  }),
  /** A balloon's reward: a base amount, plus `perLevel` for each level of the collector. */
  reward: rows('reward', { id: ref('item', 'id'), amount: number('number'), perLevel: number('lv_number', 0) }),
};
