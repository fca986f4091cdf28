import { ServerOpenQuestType, TaskStatus } from '../../../common/enums/welfare.ts';
import { getSystemType, SystemID } from '../../../common/ids.ts';
import type { quest_data } from '../../../common/messages.ts';
import { dayOfGoods, dayOfTarget, sevenDayDates } from '../../../common/rules/welfare-seven-days.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { targetJumps } from './jumps.ts';

/** The hero on the banner while no target gives one. */
const DEFAULT_HERO_ID = 903003;

/** The targets of the player's first seven days, and the half-price offers among them. */
export class ServerOpenTargetProxy extends FeatureProxy {
  static override readonly NAME = 'ServerOpenTargetProxy';
  private readonly states = new Map<number, { status: number; progress: number }>();
  private readonly boughtGoods = new Set<number>();

  get dates() {
    return sevenDayDates(GameData.tables, GameData.UserProxy.userInfo.createTime, GameData.getNowTime());
  }

  get rewardHeroID(): number {
    const rewards = [...GameData.tables.open_service.targets.values()].flatMap(target => target.rewards);
    return rewards.findLast(({ id }) => getSystemType(id) === 'HERO')?.id ?? DEFAULT_HERO_ID;
  }

  /** A target's row of the table with its present state; undefined for one that nobody can reach. */
  getTargetInfo(id: number) {
    const { tables, RechargeProxy } = GameData;
    const target = tables.open_service.targets.get(id);
    const state = { status: TaskStatus.Running as number, progress: 0, ...this.states.get(id) };
    const isRecharge = target?.type === ServerOpenQuestType.TotalRecharge;
    const isImpossible = RechargeProxy.isClosed && isRecharge && state.status === TaskStatus.Running;
    return target && !isImpossible ? { ...target, ...state } : undefined;
  }

  /** The lists of a day, counted from 1. */
  getTargetDayInfo(day: number) {
    return GameData.tables.open_service.days.get(day) ?? [];
  }

  getHalfShopInfo(id: number) {
    const goods = GameData.tables.open_service.halfPrice.get(id);
    return goods && { ...goods, hasGotton: this.boughtGoods.has(id) };
  }

  isDayReached(day: number): boolean {
    return day <= this.dates.currDayIndex + 1;
  }

  hasOpen(id: number): boolean {
    return this.isDayReached(dayOfTarget(GameData.tables, id));
  }

  updateData({ id = 0, status = TaskStatus.Running, progress = 0 }: quest_data): void {
    this.states.set(id, { status, progress });
    GameData.ReminderProxy.changeValue('ServerOpenTarget');
  }

  setBought(id: number, isBought: boolean): void {
    if (isBought) this.boughtGoods.add(id);
    else this.boughtGoods.delete(id);
    GameData.ReminderProxy.changeValue('ServerOpenTarget');
  }

  /** A new day may open targets that were reached ahead of time. */
  override newDay(): void {
    GameData.ReminderProxy.changeValue('ServerOpenTarget');
  }

  /** Claims a target and marks it at once, so that a second tap sends nothing. Returns whether it asked the server. */
  requestReward(id: number): boolean {
    const refusal = this.refuseReward(id);
    if (refusal) {
      GameTool.log(refusal);
      return false;
    }
    this.updateData({ ...this.states.get(id), id, status: TaskStatus.Rewarded });
    SocketManager.sendMsg('c2s_get_seven_day_quest_reward_request', { quest_id: id });
    return true;
  }

  requestHalfBuy(id: number): void {
    const goods = this.getHalfShopInfo(id);
    if (!goods) UIManager.showToast('购买信息不存在');
    else if (!this.isDayReached(dayOfGoods(GameData.tables, id)))
      UIManager.showToast('服务器时间暂未达到开启条件，暂不能购买');
    else if (goods.hasGotton) UIManager.showToast('已经购买过了');
    else if (GameData.ItemProxy.hasEnoughItem(SystemID.MONEY, goods.now_emoney, true)) {
      SocketManager.sendMsg('c2s_seven_day_shop_buy_request', { id });
    }
  }

  /** Opens the screen where a kind of target is worked on. Returns false if that screen refuses to open. */
  goto(type: number): boolean {
    const closeHandler = () => UIManager.startup('ServerOpenTargetView', { isBack: true });
    return targetJumps[type]?.({ closeHandler }) !== false;
  }

  private refuseReward(id: number): string | undefined {
    const target = this.getTargetInfo(id);
    if (!target) return '奖励信息不存在';
    if (!this.hasOpen(id)) return '服务器时间暂未达到开启条件，暂不能领取';
    if (target.status === TaskStatus.Running) return '目标未达成';
    return target.status === TaskStatus.Rewarded ? '目标奖励已领取' : undefined;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    ServerOpenTargetProxy: ServerOpenTargetProxy;
  }
}
