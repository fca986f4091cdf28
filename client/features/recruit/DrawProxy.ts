import { afterFreeDraw, drawCost, type FreeDraws, freeDrawWait } from '../../../common/rules/recruit.ts';
import type { RecruitInfo } from '../../../common/tables/recruit.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** The three parks: which draws are free or affordable, and the request for one. `type` is a pool number. */
export class DrawProxy extends FeatureProxy {
  static override readonly NAME = 'DrawProxy';
  /** How many draws the player has made, by pool. */
  readonly times = new Map<number, number>();
  /** The last free draw, by pool. A pool that the server has not told of is never free. */
  readonly freeDraws = new Map<number, FreeDraws>();
  /** What the last successful draw gave. */
  curResult: readonly ItemInfo[] = [];

  getPool(type: number): RecruitInfo {
    return GameData.tables.recruit.recruits.get(type)!;
  }

  /** The ms until the next free draw: 0 or less if it is free now, and infinite if none is left today. */
  getDetailTime(type: number): number {
    const last = this.freeDraws.get(type);
    return last ? freeDrawWait(this.getPool(type), last, GameData.getNowTime()) : Number.POSITIVE_INFINITY;
  }

  hasFreeTimes(type: number): boolean {
    return Number.isFinite(this.getDetailTime(type));
  }

  /** Whether the next draw is free. If so the red dots are told, because nothing else reports that time has passed. */
  isFree(type: number): boolean {
    const isFree = this.getDetailTime(type) <= 0;
    if (isFree) GameData.ReminderProxy.changeValue('DrawCard');
    return isFree;
  }

  getCost(type: number): readonly ItemInfo[] {
    return drawCost(player, this.getPool(type));
  }

  canDrawFrom(type: number): boolean {
    return this.isFree(type) || GameData.ItemProxy.hasEnoughItems(this.getCost(type));
  }

  canDraw(): boolean {
    const { openLv, recruits } = GameData.tables.recruit;
    return GameData.UserProxy.hasLv(openLv) && [...recruits.keys()].some(type => this.canDrawFrom(type));
  }

  /** Draws from a pool. Missing cards are offered for sale, and after that purchase the draw is tried once more. */
  onIsDraw(type: number, noRetry = false): void {
    if (SocketManager.isAwaited('c2s_draw_req')) return;
    const retry = () => this.onIsDraw(type, true);
    if (this.isFree(type) || GameData.ItemProxy.hasEnoughItems(this.getCost(type), !noRetry, retry, true)) {
      GameData.ItemProxy.requestGains('c2s_draw_req', { type });
    }
  }

  /** Counts a successful draw until the server's sync, which follows the reply, says how things stand. */
  countDraw(type: number): void {
    this.times.set(type, (this.times.get(type) ?? 0) + 1);
    if (this.isFree(type)) this.freeDraws.set(type, afterFreeDraw(this.freeDraws.get(type)!, GameData.getNowTime()));
    GameData.ReminderProxy.changeValue('DrawCard');
  }

  override newDay(): void {
    GameData.ReminderProxy.changeValue('DrawCard');
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    DrawProxy: DrawProxy;
  }
}
