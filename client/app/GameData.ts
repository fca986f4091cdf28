// The global access point to the models, the data tables and the server's time: `GameData.ItemProxy`,
// `GameData.getNowTime()`.
import type { SensitiveWordFilter } from '../../common/SensitiveWordFilter.ts';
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

/** The narrowest and widest aspect ratios that the game fills. Beyond them it leaves margins. */
const MIN_ASPECT_RATIO = 1125 / 2436;
const MAX_ASPECT_RATIO = 1536 / 2048;

const even = (size: number) => 2 * Math.ceil(size / 2);

class Registry {
  readonly designWidth = 720;
  readonly designHeight = 1280;
  readonly maxWidth = even(this.designHeight * MAX_ASPECT_RATIO);
  readonly maxHeight = even(this.designWidth / MIN_ASPECT_RATIO);

  facade = new Facade('PellowGame');
  /** The data tables, available once CORE_STARTUP has run. */
  tables!: Tables;
  sensitiveWords!: SensitiveWordFilter;

  /** When the game server first opened, in ms since the epoch. */
  serverOpenTime = 0;
  /** How far the server's clock is ahead of the device's. */
  private clockOffsetMs = 0;
  /** The start of the current game day, in ms since the epoch. */
  private today = 0;

  /** Makes a proxy available as `GameData.<its name>`, replacing any earlier one. */
  registerProxy(proxy: BaseProxy): void {
    (this as Record<string, unknown>)[proxy.proxyName] = proxy;
    this.facade.registerProxy(proxy);
  }

  removeProxy({ proxyName }: BaseProxy): void {
    this.facade.removeProxy(proxyName);
    delete (this as Record<string, unknown>)[proxyName];
  }

  /** The server's time, in ms since the epoch. */
  getNowTime(): number {
    return Date.now() + this.clockOffsetMs;
  }

  /** The time since midnight, in ms. */
  getTodayTime(): number {
    const now = this.getNowTime();
    return now - startOfDay(now);
  }

  updateServerTime(time: number | undefined): void {
    if (!time) return;
    this.clockOffsetMs = time - Date.now();
    this.today = startOfDay(time);
    clock.after(startOfDay(time, 1) - time, this, this.onCheckDayCome);
  }

  /** Follows a server whose clock has been set. A jump to another day passes the midnight for which the timer waits. */
  followClockJump(time: number | undefined): void {
    if (!time) return;
    this.clockOffsetMs = time - Date.now();
    this.onCheckDayCome();
  }

  private onCheckDayCome(): void {
    const now = this.getNowTime();
    // The timer may fire slightly before midnight, because the frame clock drifts from the device's.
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
