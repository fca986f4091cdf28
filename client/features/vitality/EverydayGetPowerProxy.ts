import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { banquetRefusal } from '../../../common/rules/vitality.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The banquet, which serves free vitality twice a day. */
export class EverydayGetPowerProxy extends FeatureProxy {
  static override readonly NAME = 'EverydayGetPowerProxy';
  /** When the player last claimed a banquet; 0 for never. */
  dailyVitalityGetTime = 0;

  /** A banquet is going on. */
  isTime(): boolean {
    return this.refusal() !== MSG_ERROR_CODE.eEC_EverydayVitality_NotInTime;
  }

  /** A banquet is going on, and the player has not claimed it. */
  canClaim(): boolean {
    return !this.refusal();
  }

  requestClaim(): void {
    if (this.canClaim()) SocketManager.sendMsg('c2s_everyday_vitality_get_request');
    else if (this.isTime()) UIManager.showToast('已领取宴会奖励，请下个宴会开启再来。');
    else UIManager.showToast('当前不在宴会时间，请下个宴会开启再来。');
  }

  /** The server has served the player. The vitality itself comes with an attribute update. */
  claimed(): void {
    this.dailyVitalityGetTime = GameData.getNowTime();
    GameData.ItemProxy.push(GameData.tables.everyday_get_power.reward);
    GameData.ReminderProxy.changeValue('ACTIVITY');
  }

  private refusal() {
    return banquetRefusal(GameData.tables, this.dailyVitalityGetTime, GameData.getNowTime());
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    EverydayGetPowerProxy: EverydayGetPowerProxy;
  }
}
