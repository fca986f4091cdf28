// The messages of the rebates, the power contest and the timed drops. Those for an unknown activity change nothing.
import {
  type SpendingID,
  SpendingTierCode,
  spendingFamilies,
  spendingIDs,
  TimeActivityID,
} from '../../../common/enums/time-activity.ts';
import type { item_data } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { type Goal, isSameGoal } from '../../../common/rules/time-activity.ts';
import type { ActivityTier } from '../../../common/tables/time-activity.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { itemOf } from '../../model/rewards.ts';
import type { SyncFields, TimeActivityInfo } from './TimeActivityInfo.ts';

const { ContinuityRecharge, AddRecharge, FightingTest, TimitDrop } = TimeActivityID;
const OK = MSG_ERROR_CODE.eEC_Sucess;

/**
 * Fields that a message leaves out become level 0 and day 1, the day of every goal outside the
 * consecutive recharge.
 */
const goal = (level = 0, day = 1): Goal => ({ level, day });
/**
 * Takes one argument so that `map` cannot pass its index on as the day, as it would with `goal`
 * itself.
 */
const levelGoal = (level: number) => goal(level);
/**
 * A missing day is 0 here, not 1: a streak of no days adds nothing to the claimable count.
 */
const streakGoal = ({ rmb, day = 0 }: { rmb?: number; day?: number }) => goal(rmb, day);
const itemsOf = (items: readonly item_data[] = []) => items.map(itemOf);

/**
 * The record is a new one, so what `status` leaves out is zero or empty, and the tiers have to be
 * asked for again.
 */
function sync(id: TimeActivityID, fields: SyncFields, status: Partial<TimeActivityInfo['status']>): void {
  Object.assign(GameData.TimeActivityProxy.setActivity(id, fields).status, status);
}

/**
 * No reminder is told, because the claimable count does not depend on the table.
 */
function setTable(id: TimeActivityID, type: number, tiers: ActivityTier[]): void {
  const activity = GameData.TimeActivityProxy.getActivity(id, type);
  if (activity) activity.table = tiers;
}

/**
 * The reminder is told after `apply`, so that it counts the changed state.
 */
function change(id: TimeActivityID, type: number, apply: (activity: TimeActivityInfo) => unknown): void {
  const activity = GameData.TimeActivityProxy.getActivity(id, type);
  if (!activity) return;
  apply(activity);
  GameData.ReminderProxy.changeValue('TimeActivity');
}

/**
 * The answer to a claim names only the goal, so the rewards are looked up in the table by level
 * and day. Without a table the claim is still recorded, but no items are pushed.
 */
function recordClaim(id: TimeActivityID, type: number, claimed: Goal): void {
  change(id, type, ({ status, table }) => {
    status.got = [...status.got, claimed];
    GameData.ItemProxy.push(table?.find(isSameGoal(claimed))?.rewards ?? []);
    GameData.ItemProxy.checkRepeat();
  });
}

/**
 * The spending rebates differ only in the family name inside their message names, so one function
 * builds the four handlers for each of them.
 */
function spendingCommands(id: SpendingID): Commands {
  const family = spendingFamilies[id];
  // `Commands` has read-only members. The mapped type lifts that here, so the handlers can be
  // added one by one.
  const commands: { -readonly [N in keyof Commands]: Commands[N] } = {};
  commands[`s2c_${family}_data_notify`] = fields => {
    const { consume = 0, status } = fields;
    const claimed = status.filter(tier => tier.status === SpendingTierCode.CLAIMED);
    const goals = (tiers: typeof status) => tiers.map(({ reward_lev }) => goal(reward_lev));
    // Each tier in `status` counts as reached, and the claimed ones are in both lists. With 100
    // reached and 500 claimed, `progress` holds both, `got` holds 500, and one is claimable.
    sync(id, fields, { consume, progress: goals(status), got: goals(claimed) });
  };
  commands[`s2c_${family}_new_reward_notify`] = ({ activity_type = 0, consume_lev }) => {
    // The announced levels are first taken out of both lists. In `progress` this prevents
    // duplicates, which would be counted twice: [100] with [100, 500] announced gives [100, 500].
    // In `got` it makes an announced level claimable again.
    const isOther = ({ level }: Goal) => !consume_lev.includes(level);
    change(id, activity_type, ({ status }) => {
      status.progress = [...status.progress.filter(isOther), ...consume_lev.map(levelGoal)];
      status.got = status.got.filter(isOther);
    });
  };
  commands[`s2c_${family}_get_conf_response`] = ({ result, activity_type = 0, conf }) => {
    // A tier without a reward gets an empty item list, through the default of `itemsOf`.
    const tiers = conf.map(({ consume, reward }) => ({ ...goal(consume), rewards: itemsOf(reward?.item) }));
    if (result === OK) setTable(id, activity_type, tiers);
  };
  commands[`s2c_${family}_get_reward_response`] = ({ result, activity_type = 0, consume }) => {
    if (result === OK) recordClaim(id, activity_type, goal(consume));
  };
  return commands;
}

export const commands: Commands = {
  ...(Object.assign({}, ...spendingIDs.map(spendingCommands)) as Commands),

  s2c_vitality_consume_notify({ consume = 0 }) {
    // The message carries an increase, not a total, and it is added to every vitality rebate
    // record. `updateVitalityValue` does not tell the reminder, so that follows here.
    GameData.TimeActivityProxy.updateVitalityValue(consume);
    GameData.ReminderProxy.changeValue('TimeActivity');
  },

  s2c_syn_lianchongfanli(fields) {
    const { pay_info, got_info, recharge = 0 } = fields;
    // An entry of `pay_info` is a whole streak, while one of `got_info` is a single claimed day.
    // Three days reached with day 1 claimed leave two to claim.
    sync(ContinuityRecharge, fields, { recharge, progress: pay_info.map(streakGoal), got: got_info.map(streakGoal) });
  },

  /** The amount is left alone, here and in the cumulative recharge: the purchase's success notice has added to it. */
  s2c_syn_lianchongfanli_recharge({ activity_type = 0, pay_info }) {
    change(ContinuityRecharge, activity_type, ({ status }) => {
      // The list arrives complete and replaces the old one, unlike the spending notices, which are
      // merged.
      status.progress = pay_info.map(streakGoal);
    });
  },

  s2c_lianchongfanli_reward_ret({ activity_type = 0, pay_reward }) {
    const tiers = pay_reward.map(tier => ({ ...streakGoal(tier), rewards: itemsOf(tier.reward) }));
    setTable(ContinuityRecharge, activity_type, tiers);
  },

  s2c_lianchongfanli_get_reward_ret({ result, activity_type = 0, rmb, day }) {
    if (result === OK) recordClaim(ContinuityRecharge, activity_type, goal(rmb, day));
  },

  s2c_syn_leichongfanli(fields) {
    const { pay_info, got_info, recharge = 0 } = fields;
    sync(AddRecharge, fields, { recharge, progress: pay_info.map(levelGoal), got: got_info.map(levelGoal) });
  },

  s2c_syn_leichongfanli_recharge({ activity_type = 0, pay_info }) {
    change(AddRecharge, activity_type, ({ status }) => {
      status.progress = pay_info.map(levelGoal);
    });
  },

  s2c_leichongfanli_reward_ret({ activity_type = 0, pay_reward }) {
    const tiers = pay_reward.map(({ rmb, reward }) => ({ ...goal(rmb), rewards: itemsOf(reward) }));
    setTable(AddRecharge, activity_type, tiers);
  },

  s2c_leichongfanli_get_reward_ret({ result, activity_type = 0, rmb }) {
    if (result === OK) recordClaim(AddRecharge, activity_type, goal(rmb));
  },

  s2c_syn_zhanlibipin_info(fields) {
    // The contest gets no progress, so its claimable count stays 0.
    GameData.TimeActivityProxy.setActivity(FightingTest, fields);
  },

  s2c_zhanlibipin_reward_ret({ activity_type = 0, rank_reward }) {
    // The rank takes the place of the level, so that the contest's bands fit the same tier form as
    // the rebates.
    const bands = rank_reward.map(({ rank, reward }) => ({ ...goal(rank), rewards: itemsOf(reward) }));
    setTable(FightingTest, activity_type, bands);
  },

  s2c_syn_xianshidiaoluo_info(fields) {
    // Schedule and items come in one message, so the items are put on the record just made.
    GameData.TimeActivityProxy.setActivity(TimitDrop, fields).dropItems = itemsOf(fields.drop);
  },
};
