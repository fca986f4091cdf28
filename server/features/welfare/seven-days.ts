// The targets of a player's first seven days, and the half-price offers that are listed among them.
// Targets are measured at sign-in, at midnight and after every change to a player who is online. One that is reached is
// never measured again, so it stays reached.
import { ServerOpenQuestType, TaskStatus } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import type { quest_data } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { dayOfGoods, dayOfTarget } from '../../../common/rules/welfare-seven-days.ts';
import { SECOND } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { midnightJob } from '../time-activity/schedule.ts';
import { datesOf, isReached, measure } from './goals.ts';

const weeks = playerRecord('seven days', () => ({
  /** By target id. A target without an entry is running, with progress 0. */
  targets: new Map<number, { status: TaskStatus; progress: number }>(),
  /** The ids of the half-price goods that the player has bought. */
  bought: [] as number[],
}));

const BOUGHT = 1;

function targetData(player: Player, id: number): Required<quest_data> {
  return { id, status: TaskStatus.Running, progress: 0, ...weeks.read(player).targets.get(id) };
}

/** Measures the running targets, and returns the ids of those that have changed. */
function measureTargets(player: Player): number[] {
  if (player.transaction.now > datesOf(player).activityDeadTime) return [];
  const changed: number[] = [];
  // A whole series of targets shares one value, and fighting power is costly to work out.
  const values = new Map<string, number | undefined>();
  for (const target of player.tables.open_service.targets.values()) {
    const known = targetData(player, target.id);
    if (known.status !== TaskStatus.Running) continue;
    const series = `${target.type}/${target.number[1]}`;
    if (!values.has(series)) values.set(series, measure(player, target));
    const value = values.get(series);
    if (value === undefined) continue;

    const status = isReached(target, value) ? TaskStatus.FinishNotRewarded : TaskStatus.Running;
    // Being in the game on another day is no progress towards a login target.
    const progress = target.type === ServerOpenQuestType.LoginServer && status === TaskStatus.Running ? 0 : value;
    if (status === known.status && progress === known.progress) continue;
    weeks(player).targets.set(target.id, { status, progress });
    changed.push(target.id);
  }
  return changed;
}

function sendChanges(player: Player): void {
  for (const id of measureTargets(player)) {
    player.send('s2c_seven_day_quest_data_notify', { data: targetData(player, id) });
  }
}

function checkDay(player: Player, day: number): void {
  const { currDayIndex, rewardDeadTime } = datesOf(player);
  if (player.transaction.now > rewardDeadTime) refuse(MSG_ERROR_CODE.eEC_SevenDay_Expired);
  if (day > currDayIndex + 1) refuse(MSG_ERROR_CODE.eEC_SevenDay_NotStarted);
}

export const sevenDays: Feature = {
  signIn(player) {
    measureTargets(player);
    const ids = player.tables.open_service.targets.keys();
    player.send('s2c_seven_day_quest_list_notify', { data: Array.from(ids, id => targetData(player, id)) });
    const status = weeks.read(player).bought.map(id => ({ id, status: BOUGHT }));
    if (status.length > 0) player.send('s2c_seven_day_shop_status_notify', { status });
  },

  settle: sendChanges,

  // Whoever stays in the game over midnight reaches the new day's login target.
  jobs: { 'seven-day logins': midnightJob(sendChanges, SECOND) },

  requests: {
    c2s_get_seven_day_quest_reward_request(player, { quest_id = 0 }) {
      const { tables } = player;
      const target = tables.open_service.targets.get(quest_id) ?? refuse(MSG_ERROR_CODE.eEC_Quest_ConfigNotFound);
      const data = targetData(player, quest_id);
      // The client marks a target as claimed when it asks, so a refusal must put that right.
      player.onRefusal({
        reply: { quest_id },
        push: undone => undone.send('s2c_seven_day_quest_data_notify', { data }),
      });
      checkDay(player, dayOfTarget(tables, quest_id));
      if (data.status === TaskStatus.Running) refuse(MSG_ERROR_CODE.eEC_SevenDay_NotComplete);
      if (data.status === TaskStatus.Rewarded) refuse(MSG_ERROR_CODE.eEC_SevenDay_HasBought);
      player.checkRoom(target.rewards).give(target.rewards);
      weeks(player).targets.set(quest_id, { status: TaskStatus.Rewarded, progress: data.progress });
      return { quest_id };
    },

    c2s_seven_day_shop_buy_request(player, { id = 0 }) {
      const goods = player.tables.open_service.halfPrice.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Shop_NotFound);
      const { bought } = weeks(player);
      checkDay(player, dayOfGoods(player.tables, id));
      if (bought.includes(id)) refuse(MSG_ERROR_CODE.eEC_SevenDay_HasBought);
      player.checkRoom([goods.item]);
      player.take([{ id: SystemID.MONEY, amount: goods.now_emoney }]).give([goods.item]);
      bought.push(id);
      return { id };
    },
  },
};
