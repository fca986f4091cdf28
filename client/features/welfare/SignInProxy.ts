import { RewardStatus } from '../../../common/enums/welfare.ts';
import type { s2c_daily_sign_data_notify } from '../../../common/messages.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The sign-in calendar. The server restarts the counters; the client only adds a day after a claim. */
export class SignInProxy extends FeatureProxy {
  static override readonly NAME = 'SignInProxy';
  /** The days claimed in a row, 0 to 7. */
  dailySignDays = 0;
  /** The days claimed in all, 0 to 30. */
  totalSignDays = 0;
  lastSignTime = 0;

  override simulateInit(): void {
    this.initByData({ daily_sign_day: 2, total_sign_day: 2, last_sign_time: 1521561600000 });
  }

  initByData({ daily_sign_day = 0, total_sign_day = 0, last_sign_time = 0 }: s2c_daily_sign_data_notify): void {
    this.dailySignDays = daily_sign_day;
    this.totalSignDays = total_sign_day;
    this.lastSignTime = last_sign_time;
    GameData.ReminderProxy.changeValue('SIGN');
    GameData.ReminderProxy.changeValue('ACTIVITY');
  }

  canSignIn(): boolean {
    return isYesterday(this.lastSignTime);
  }

  /** The state of a day of the cycle, counted from 1. */
  getDayStatus(day: number): RewardStatus {
    if (day <= this.dailySignDays) return RewardStatus.ALREADY_RECEIVED;
    return day === this.dailySignDays + 1 && this.canSignIn() ? RewardStatus.RECEIVE : RewardStatus.MISS;
  }

  requestSignIn(): void {
    if (this.canSignIn()) SocketManager.sendMsg('c2s_daily_sign_request');
    else UIManager.showToast('今日已签到');
  }

  /** Counts a successful claim, and shows the day's rewards together with those of a milestone. */
  signIn(): void {
    const { dailyPeriod, totalPeriod, dailyReward, totalReward } = GameData.tables.sign;
    this.initByData({
      daily_sign_day: (this.dailySignDays + 1) % (dailyPeriod + 1),
      total_sign_day: (this.totalSignDays + 1) % (totalPeriod + 1),
      last_sign_time: GameData.getNowTime(),
    });
    const daily = dailyReward.get(this.dailySignDays || dailyPeriod) ?? [];
    GameData.ItemProxy.push([...daily, ...(totalReward.get(this.totalSignDays) ?? [])]);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    SignInProxy: SignInProxy;
  }
}
