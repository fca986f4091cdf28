// One running activity: its rounds, its reward tiers and the player's progress.
//
// All five rebates keep their progress in one form, a list of goals. A goal is a level on a number of days in a row,
// and the number is 1 everywhere but in the consecutive recharge.
import { spendingFamilies, TimeActivityID } from '../../../common/enums/time-activity.ts';
import { claimState, type RewardStatus } from '../../../common/enums/welfare.ts';
import type { activity_base } from '../../../common/messages.ts';
import { type Goal, isSameGoal, roundEnd } from '../../../common/rules/time-activity.ts';
import type { ActivityTier } from '../../../common/tables/time-activity.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { TimeActivityBaseInfo } from '../../model/TimeActivityBaseInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const noProgress = () => ({
  /** The diamonds or vitality spent. */
  consume: 0,
  /** The fen paid: in the round, or today for the consecutive recharge. */
  recharge: 0,
  /** What is reached. `{ level: 600, day: 3 }` also reaches days 1 and 2 of that level. */
  progress: [] as readonly Goal[],
  /** What is claimed. */
  got: [] as readonly Goal[],
});

const { ContinuityRecharge, AddRecharge, AddConsume, DailyConsume, VitalityRebate, FightingTest } = TimeActivityID;

const tableRequests = {
  [ContinuityRecharge]: 'c2s_lianchongfanli_reward_req',
  [AddRecharge]: 'c2s_leichongfanli_reward_req',
  [AddConsume]: 'c2s_leijixiaofei_get_conf_request',
  [DailyConsume]: 'c2s_meirixiaofei_get_conf_request',
  [VitalityRebate]: 'c2s_tilixiaohao_get_conf_request',
  [FightingTest]: 'c2s_zhanlibipin_reward_req',
} as const;

/** The fields with which every activity's sync message begins. */
export interface SyncFields {
  readonly activity_type?: number;
  readonly base?: activity_base;
}

export class TimeActivityInfo {
  readonly id: TimeActivityID;
  /** A `TimeActivityType`. */
  readonly type: number;
  readonly baseData: TimeActivityBaseInfo;
  /** The tiers of the current round, once they have been asked for and have arrived. */
  table: readonly ActivityTier[] | undefined;
  readonly status = noProgress();
  /** What a timed drop lets fall. */
  dropItems: readonly ItemInfo[] = [];
  /** The last millisecond of the round to which `status` belongs. */
  private readonly roundEndTime: number;

  constructor(id: TimeActivityID, { activity_type = 0, base }: SyncFields) {
    this.id = id;
    this.type = activity_type;
    this.baseData = new TimeActivityBaseInfo(base);
    // The server tells the round: its clock may have passed midnight a moment before this one.
    this.roundEndTime = roundEnd(this.baseData, base?.cur_round || this.baseData.curRound) - 1;
  }

  /** How many tiers can be claimed. It needs no table, so red dots show before any page was opened. */
  get claimableCount(): number {
    // On a device that has slept, the timer that clears an ended round's progress is late.
    if (GameData.getNowTime() > this.roundEndTime) return 0;
    const { progress, got } = this.status;
    const reached = progress.flatMap(({ level, day }) =>
      Array.from({ length: day }, (_, i) => ({ level, day: i + 1 })),
    );
    return reached.filter(goal => !got.some(isSameGoal(goal))).length;
  }

  /** The days in a row on which a level has been reached. */
  streakOf(level: number): number {
    return this.status.progress.find(goal => goal.level === level)?.day ?? 0;
  }

  statusOf(goal: Goal): RewardStatus {
    return claimState(this.streakOf(goal.level) >= goal.day, this.status.got.some(isSameGoal(goal)));
  }

  clearProgress(): void {
    Object.assign(this.status, noProgress());
    GameData.ReminderProxy.changeValue('TimeActivity');
  }

  requestTable(): void {
    const request = tableRequests[this.id as keyof typeof tableRequests];
    if (request) SocketManager.sendMsg(request, { activity_type: this.type });
  }

  requestReward({ level, day }: Goal): void {
    const { id, type: activity_type } = this;
    if (id === ContinuityRecharge) {
      SocketManager.sendMsg('c2s_lianchongfanli_get_reward_req', { activity_type, day, rmb: level });
    } else if (id === AddRecharge) {
      SocketManager.sendMsg('c2s_leichongfanli_get_reward_req', { activity_type, rmb: level });
    } else if (id === AddConsume || id === DailyConsume || id === VitalityRebate) {
      SocketManager.sendMsg(`c2s_${spendingFamilies[id]}_get_reward_request`, { activity_type, consume: level });
    }
  }

  /** Waits for the end of the round. The next round's timer comes with the next record. */
  startRoundTimer(): void {
    clock.after(this.roundEndTime + 1 - GameData.getNowTime(), this, this.endRound);
  }

  stopRoundTimer(): void {
    clock.cancelAll(this);
  }

  private endRound(): void {
    // The frame clock drifts from the device's, so the timer may be early.
    if (GameData.getNowTime() <= this.roundEndTime) {
      this.startRoundTimer();
      return;
    }
    this.clearProgress();
    if (this.baseData.isOver || !this.table) return;
    GameData.TimeActivityProxy.sendOverMsg();
    this.requestTable();
  }
}
