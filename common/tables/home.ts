// The home town: what its balloons hold and what its cats say.
import { number, ref, rows, text, values } from './form.ts';

export const signatureTable = {
  /** Milliseconds between two speeches at home. */
  homeRefreshTime: number('time'),
  signature: values('signature', text('content')),
};

export const welfareItemsTable = {
  /** Helps a day at other homes. */
  harvestTimes: number('help_number'),
  maxRewardNum: number('self_number'),
  /** Seconds until the next thing comes flying. */
  bornTime: number('born_time'),
  /** How many can hang about at once, each on a place of its own. */
  places: number('refresh_number'),
  kinds: rows('welfare_type', {
    type: number('type'),
    name: text('name'),
    weight: number('weight'),
    /** How many times the reward. */
    multiple: number('multiple'),
  }),
  /** An amount for everybody, and more for each level of the one who takes it. */
  reward: rows('reward', { id: ref('item', 'id'), amount: number('number'), perLevel: number('lv_number', 0) }),
};
