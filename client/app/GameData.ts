// Where everyone finds the models, the data tables and the time: `GameData.ItemProxy`, `GameData.getNowTime()`.
import type { Tables } from '../../common/tables.ts';
import { daysBetween, startOfDay } from '../../common/time.ts';
import { clock } from '../engine/core/clock.ts';
import { type BaseProxy, Facade } from '../facade/facade.ts';
import { EnumCoreNotify } from './notifications.ts';

/**
 * The models by name. Each declares itself beside its class:
 * `declare module './GameData.ts' { interface Proxies { ItemProxy: ItemProxy } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declarations elsewhere
export interface Proxies {}

/** The narrowest and widest shape that the game fills; beyond them it leaves margins. */
const NARROWEST = 1125 / 2436;
const WIDEST = 1536 / 2048;

const even = (size: number) => 2 * Math.ceil(size / 2);

class Registry {
  readonly designWidth = 720;
  readonly designHeight = 1280;
  readonly maxWidth = even(this.designHeight * WIDEST);
  readonly maxHeight = even(this.designWidth / NARROWEST);

  facade = new Facade('PellowGame');
  /** There from the core start-up on. */
  tables!: Tables;

  /** When the game server was opened. */
  serverOpenTime = 0;
  /** What the server's clock is ahead of the device's. */
  private lead = 0;
  /** The day that the game is in. */
  private today = 0;

  /** Makes a model known to all, in the place of an earlier one of its name. */
  registerProxy(proxy: BaseProxy): void {
    (this as Record<string, unknown>)[proxy.proxyName] = proxy;
    this.facade.registerProxy(proxy);
  }

  /** The server's time, in ms since the epoch. */
  getNowTime(): number {
    return Date.now() + this.lead;
  }

  /** Ms since midnight. */
  getTodayTime(): number {
    const now = this.getNowTime();
    return now - startOfDay(now);
  }

  updateServerTime(time: number | undefined): void {
    if (!time) return;
    this.lead = time - Date.now();
    this.today = startOfDay(time);
    clock.after(startOfDay(time, 1) - time, this, this.onCheckDayCome);
  }

  private onCheckDayCome(): void {
    const now = this.getNowTime();
    // The frame's clock and the device's may drift apart: then midnight is still to come.
    const isNewDay = daysBetween(this.today, now) !== 0;
    this.updateServerTime(now);
    if (isNewDay) this.facade.sendNotification(EnumCoreNotify.NEW_DAY_COME);
  }
}

export const GameData = new Registry() as Registry & Readonly<Proxies>;

/** Whether a time lies on an earlier day than today. */
export function isYesterday(time: number): boolean {
  return daysBetween(time, GameData.getNowTime()) >= 1;
}
