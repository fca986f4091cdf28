import type { s2c_work_data_response, work_employee } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { maxWorkTime, wholeItems, workIncome } from '../../../common/rules/work.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { itemOf } from '../../model/rewards.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** The player's dessert shop, which earns until it is full. */
export class WorkProxy extends FeatureProxy {
  static override readonly NAME = 'WorkProxy';
  /** The player that this one works for, 0 for none; `slave` lists those who work for this player. */
  master: PlayerId = 0;
  slave: readonly PlayerId[] = [];

  /** When the shop was last emptied: 0 before it first opens, undefined until the server has replied. */
  private begun: number | undefined;
  /** The shop's stock as the server last reported it, at the time `stockTime`. */
  private stock: readonly ItemInfo[] = [];
  private stockTime = 0;

  get maxHeroNum(): number {
    return GameData.tables.work.maxHeroNum;
  }

  /** The employees, and the player too unless a master has taken the player away. */
  get workerCount(): number {
    return this.slave.length + (this.master ? 0 : 1);
  }

  /** The server sends the shop only on request, and a collection's reply may have been lost with the connection. */
  override signInEnds(): void {
    if (this.begun !== undefined) this.requestWorkData();
  }

  requestWorkData(): void {
    SocketManager.sendMsg('c2s_work_data_request');
  }

  requestReward(): void {
    SocketManager.sendMsg('c2s_work_collect_reward_request');
  }

  initByData({ master, slave, work_begin_time = 0, work_reward }: s2c_work_data_response): void {
    this.master = master ? storeEmployee(master) : 0;
    this.slave = slave.map(storeEmployee);
    this.begun = work_begin_time;
    this.setStock(sumItems(work_reward.map(itemOf)));
  }

  /** Restarts the shop after its income was collected. */
  collected(): void {
    this.begun = GameData.getNowTime();
    this.setStock([]);
  }

  private setStock(stock: readonly ItemInfo[]): void {
    this.stock = stock;
    this.stockTime = GameData.getNowTime();
    this.sendNotification(EnumCoreNotify.WORK_UPDATA);
    GameData.ReminderProxy.changeValue('Work');
  }

  /** The ms after which the shop is full. */
  getMaxWorkTime(): number {
    return maxWorkTime(GameData.tables, GameData.UserProxy.userInfo.getVip());
  }

  /** The ms for which the shop has been earning, capped at the time when it was full. */
  getWorkTime(): number {
    return this.begun ? Math.min(GameData.getNowTime() - this.begun, this.getMaxWorkTime()) : 0;
  }

  /** The income that has accrued by now. */
  getReward(): ItemInfo[] {
    const { begun = 0 } = this;
    const shop = { lv: GameData.UserProxy.userInfo.lv, hasMaster: this.master !== 0, employees: this.slave.length };
    const time = begun ? Math.max(0, begun + this.getWorkTime() - this.stockTime) : 0;
    return wholeItems(workIncome(GameData.tables, shop, time, this.stock));
  }

  /** Whether the shop deserves a red dot: it is full, or has not been opened yet. */
  canGet(): boolean {
    return this.begun !== undefined && (!this.begun || this.getWorkTime() === this.getMaxWorkTime());
  }
}

function storeEmployee({ player_id = 0, name = '', figure_url = '' }: work_employee): PlayerId {
  if (player_id) Object.assign(GameData.FriendProxy.getOrCreatePlayer(player_id), { name, avatar: figure_url });
  return player_id;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    WorkProxy: WorkProxy;
  }
}
