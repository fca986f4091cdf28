import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { drawCosts, drawGold } from '../../../common/rules/welfare-fortune.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The fortune cat, a daily draw for gold. */
export class FortuneProxy extends FeatureProxy {
  static override readonly NAME = 'FortuneProxy';
  /** How many draws the player has made today. Each costs more than the last. */
  drawCount = 0;
  /** The multiplier of the last successful draw. */
  critMul = 0;

  override newDay(): void {
    this.setDrawCount(0);
  }

  setDrawCount(count: number): void {
    this.drawCount = count;
    GameData.ReminderProxy.changeValue('FORTUNE');
  }

  /** The diamond price of each of today's draws; 0 for a free one. */
  getAllDrawCosts(vip = GameData.UserProxy.userInfo.getVip()): number[] {
    return drawCosts(GameData.tables, vip);
  }

  getMaxFreeCount(): number {
    return this.getAllDrawCosts().filter(cost => cost === 0).length;
  }

  get freeDrawsLeft(): number {
    return Math.max(0, this.getMaxFreeCount() - this.drawCount);
  }

  /** The gold of one draw before its multiplier. */
  getEventGold(): number {
    return drawGold(GameData.tables, GameData.UserProxy.userInfo.lv);
  }

  requestMoney(): void {
    const { tables, UserProxy, ItemProxy } = GameData;
    const cost = this.getAllDrawCosts()[this.drawCount];
    if (!UserProxy.hasLv(tables.fortune.openLv))
      this.sendNotification('RESOLVE_ERROR_CODE', MSG_ERROR_CODE.eEC_LessLevel);
    else if (cost === undefined) UIManager.showToast(this.usedUpText());
    else if (ItemProxy.hasEnoughItem(SystemID.MONEY, cost, true)) SocketManager.sendMsg('c2s_fortune_draw_request');
  }

  /** Counts a successful draw and bursts its coins. */
  drawn(critMul: number): void {
    UIManager.showGoldSplash(critMul * GameData.AdventureProxy.getEventGold());
    this.critMul = critMul;
    this.setDrawCount(this.drawCount + 1);
  }

  private usedUpText(): string {
    const next = GameData.UserProxy.nextVipWithMore(vip => this.getAllDrawCosts(vip).length);
    return next ? `今日次数已用完，VIP${next.vip}可提升${next.more}次数。` : '今日次数已用完，请明日再来。';
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FortuneProxy: FortuneProxy;
  }
}
