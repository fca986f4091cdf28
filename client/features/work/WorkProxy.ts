import type { s2c_work_data_response, work_employee } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { maxWorkTime, wholeItems, workIncome } from '../../../common/rules/work.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** The player's dessert shop, which earns until it is full. */
export class WorkProxy extends FeatureProxy {
  static override readonly NAME = 'WorkProxy';
  /** For whom the player has to work, 0 for nobody; and who works for the player. */
  master: PlayerId = 0;
  slave: readonly PlayerId[] = [];

  /** When the shop was emptied last, 0 before it opens; nothing until the server has told. */
  private begun: number | undefined;
  /** What it held when the server told of it, and when that was. */
  private held: readonly ItemInfo[] = [];
  private told = 0;

  requestWorkData(): void {
    SocketManager.sendMsg('c2s_work_data_request');
  }

  requestReward(): void {
    SocketManager.sendMsg('c2s_work_collect_reward_request');
  }

  initByData({ master, slave, work_begin_time = 0, work_reward }: s2c_work_data_response): void {
    this.master = master ? meet(master) : 0;
    this.slave = slave.map(meet);
    this.begun = work_begin_time;
    this.hold(sumItems(work_reward.map(({ id = 0, amount = 0 }) => ({ id, amount }))));
  }

  /** The shop has been emptied, and begins anew. */
  collected(): void {
    this.begun = GameData.getNowTime();
    this.hold([]);
  }

  private hold(held: readonly ItemInfo[]): void {
    this.held = held;
    this.told = GameData.getNowTime();
    this.sendNotification(EnumCoreNotify.WORK_UPDATA);
    GameData.ReminderProxy.changeValue('Work');
  }

  /** Ms after which the shop is full. */
  getMaxWorkTime(): number {
    return maxWorkTime(GameData.tables, GameData.UserProxy.userInfo.getVip());
  }

  /** Ms that the shop has been at work, until it was full. */
  getWorkTime(): number {
    return this.begun ? Math.min(GameData.getNowTime() - this.begun, this.getMaxWorkTime()) : 0;
  }

  /** What the shop holds by now. */
  getReward(): ItemInfo[] {
    const { begun = 0 } = this;
    const shop = { lv: GameData.UserProxy.userInfo.lv, hasMaster: this.master !== 0, employees: this.slave.length };
    const time = begun ? Math.max(0, begun + this.getWorkTime() - this.told) : 0;
    return wholeItems(workIncome(GameData.tables, shop, time, this.held));
  }

  /** It is full, or waits to be opened. */
  canGet(): boolean {
    return this.begun !== undefined && (!this.begun || this.getWorkTime() === this.getMaxWorkTime());
  }
}

function meet({ player_id = 0, name = '', figure_url = '' }: work_employee): PlayerId {
  if (player_id) Object.assign(GameData.FriendProxy.getOrCreatePlayer(player_id), { name, avatar: figure_url });
  return player_id;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    WorkProxy: WorkProxy;
  }
}
