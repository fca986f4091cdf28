// The model of the world boss: the daily window, the planet, the player's volley, inspires and boxes.
//
// The heroes fire in volleys, one shell each in line-up order. A volley's cool-down runs from the reply to its first
// shot; once it is over, the next hero to be loaded is the first one again. The screen sets `isReloading` and
// `isBossSwitching`.
//
// The server decides a shot at the tap, 1.8 s before its shell hits. What tells of the planet waits until then
// (`afterHit`), even if the player leaves the screen meanwhile.
import type { PlayerId } from '../../../common/player-id.ts';
import { BattleArrayType, type Lineup, lineup } from '../../../common/rules/player.ts';
import { purchasesAllowed } from '../../../common/rules/purchases.ts';
import {
  cooldownEnd,
  inspireBonus,
  inspirePrice,
  isBoxPeriod,
  isWindowOpen,
  positionAfter,
  refreshPrice,
  refuseInspire,
} from '../../../common/rules/world-boss.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { offerHigherLimit, offerPurchase } from '../../ui/common/purchase-alerts.ts';
import { AlertMode, UIManager } from '../../ui/UIManager.ts';

/** From the tap to the launch. */
export const LAUNCH_DELAY_MS = 800;
/** From the launch to the hit. */
export const FLIGHT_MS = 1000;

/** One shell that has been fired. It travels with the request, so that each reply finds its own shot. */
export interface Shot {
  readonly shellID: number;
  readonly opensVolley: boolean;
  /** Unset until the server has accepted the shot. */
  damage?: number;
}

/** One box that some player has opened. */
export interface WorldBossTreasureRecordInfo {
  readonly time: number;
  readonly playerID: PlayerId;
  readonly prize: ItemInfo;
}

export class WorldBossProxy extends FeatureProxy {
  static override readonly NAME = 'WorldBossProxy';
  /** Whether the player has joined today's window. */
  isJoin = false;
  /** How often the player has paid today to skip the cool-down. */
  usedRefreshTimes = 0;
  /** How often each kind of inspire has been taken today. */
  inspireTimes = new Map<number, number>();

  /** The time of the current volley's first shot; 0 once its cool-down has been bought off. */
  lastFireTime = 0;
  /** The line-up position that fired last. */
  prevFirePos = 0;
  /** The position whose turn it is; 0 while the heroes rest. */
  currFirePos = 0;
  autoMode = false;
  /** A shell is on its way. */
  isFiring = false;
  isReloading = false;
  isBossSwitching = false;

  currBossLevel = 0;
  /** The planet that is about to replace the current one; 0 if none is. */
  nextBossLevel = 0;
  needSwitchBoss = false;
  curBossHPRemain = 0;

  /** The total damage by player, the highest first. */
  damageRanks: readonly { readonly id: PlayerId; readonly damage: number }[] = [];
  selfTotalDamage = 0;

  leftTreasureOpenTimes = 0;
  treasureRewardRecords: WorldBossTreasureRecordInfo[] = [];
  private hasRequestTreasureRecord = false;
  private readonly waitingForHit: (() => void)[] = [];
  private wasAvailable = false;
  /** A volley's first shot has not been answered yet. The volley goes on meanwhile, although no cool-down runs. */
  private isVolleyOpening = false;

  get heroes(): Lineup {
    return lineup(player, BattleArrayType.WorldBoss);
  }

  /** What today's inspires add to the attack, in ten-thousandths. */
  get inspiration(): number {
    return inspireBonus(GameData.tables, this.inspireTimes);
  }

  override newDay(): void {
    this.needSwitchBoss = true;
    this.treasureRewardRecords = [];
    this.hasRequestTreasureRecord = false;
    this.requestWorldBossData();
  }

  /** After a reconnect, replies and pushes may have been missed. The first sign-in leaves the request to the main screen. */
  override signInEnds(): void {
    this.hasRequestTreasureRecord = this.isVolleyOpening = false;
    if (this.currBossLevel) this.requestWorldBossData();
  }

  /** Whether the window is open. The first call after it has opened or closed asks for the server's state. */
  isBossBattleAvailable(): boolean {
    const isAvailable = isWindowOpen(GameData.tables, GameData.getNowTime());
    if (isAvailable === this.wasAvailable) return isAvailable;
    this.wasAvailable = isAvailable;
    this.requestWorldBossData();
    if (isAvailable) this.requestBossHPRemain();
    return isAvailable;
  }

  /** Whether the player has joined the window that is open now. */
  isInBattle(): boolean {
    return this.isBossBattleAvailable() && this.isJoin;
  }

  requestWorldBossData(): void {
    SocketManager.sendMsg('c2s_world_boss_data_request');
  }

  requestBossHPRemain(): void {
    SocketManager.sendMsg('c2s_world_boss_hp_remain_request');
  }

  requestDamageRank(): void {
    SocketManager.sendMsg('c2s_world_boss_damage_rank_request');
  }

  requestJoin(): void {
    const { openLv } = GameData.tables.world_boss;
    if (player.user.lv < openLv) UIManager.showToast(`需要达到${openLv}级才能参加哦，继续努力升级吧`);
    else if (!this.isBossBattleAvailable()) UIManager.showToast('Boss还没有睡醒哦~');
    else if (this.isJoin) UIManager.showToast('您已经参加战斗了');
    else SocketManager.sendMsg('c2s_world_boss_join_request');
  }

  // Firing

  /** With `showAlert`, a toast says why not, unless the auto mode is on. */
  canFire(showAlert = false): boolean {
    if (!this.isInBattle()) return false;
    const obstacle = this.fireObstacle();
    if (obstacle && showAlert && !this.autoMode) UIManager.showToast(obstacle);
    return !obstacle;
  }

  private fireObstacle(): string | undefined {
    if (this.isBossSwitching) return '星球刷新中，请稍后';
    if (this.isFiring) return '让炮弹再飞一会儿';
    if (this.isReloading) return '正在装弹中，不要心急哦';
    return this.currFirePos ? undefined : '喵星人正在休息';
  }

  /** Fires the current hero's shell, if that is allowed now. Otherwise a toast says why not. */
  requestFireBoss(shellID: number): Shot | undefined {
    if (!this.isBossBattleAvailable()) UIManager.showToast('Boss还没有睡醒哦');
    else if (!this.isJoin) UIManager.showToast('您还未参加战斗呢');
    if (!this.canFire(true)) return undefined;
    const shot = { shellID, opensVolley: this.currFirePos === positionAfter(this.heroes, 0) };
    this.isFiring = true;
    clock.after(LAUNCH_DELAY_MS + FLIGHT_MS, this, this.onFireHit);
    this.prevFirePos = this.currFirePos;
    const failed = () => {
      if (shot.opensVolley) this.isVolleyOpening = false;
    };
    const isSent = SocketManager.sendMsg('c2s_world_boss_fire_request', { fire_factor: shellID }, null, shot, failed);
    if (shot.opensVolley) this.isVolleyOpening = isSent;
    return shot;
  }

  /** The server has accepted a shot. */
  applyShot(shot: Shot, damage: number, isLastHit: boolean): void {
    shot.damage = damage;
    if (shot.opensVolley) {
      this.lastFireTime = GameData.getNowTime();
      this.isVolleyOpening = false;
    }
    this.afterHit(() => {
      this.curBossHPRemain = isLastHit ? 0 : Math.max(0, this.curBossHPRemain - damage);
      if (!isLastHit) return;
      this.leftTreasureOpenTimes += GameData.tables.world_boss.boxes.final;
      UIManager.showToast('恭喜您成功击败星球，活动结束邮件领取奖励呦');
    });
  }

  /** Runs this once the shell on its way has hit, or now if there is none. */
  afterHit(act: () => void): void {
    if (clock.isPending(this, this.onFireHit)) this.waitingForHit.push(act);
    else act();
  }

  private onFireHit(): void {
    this.isFiring = false;
    for (const act of this.waitingForHit.splice(0)) act();
    this.sendNotification('ShellHit');
  }

  /** Lets the shell on its way hit at once, since the window has closed. */
  endFlight(): void {
    clock.runNow(this, this.onFireHit);
  }

  /** Works out whose turn it is, and returns whether that has changed. */
  checkCurrFirePos(): boolean {
    const before = this.currFirePos;
    const isVolleyRunning = this.isVolleyOpening || this.getLeftRefreshTime() > 0;
    this.currFirePos = positionAfter(this.heroes, isVolleyRunning ? this.prevFirePos : 0);
    return this.currFirePos !== before;
  }

  setAutoMode(isOn: boolean): void {
    if (isOn !== this.autoMode) UIManager.showToast(isOn ? '自动战斗模式' : '手动战斗模式');
    this.autoMode = isOn;
  }

  /** Takes over the server's planet. The screen lets the one on show make way for it. */
  setPlanet(level: number): void {
    if (this.currBossLevel && level !== this.currBossLevel) {
      this.nextBossLevel = level;
      this.needSwitchBoss = true;
    } else {
      this.currBossLevel = level;
      this.nextBossLevel = 0;
    }
  }

  /** Makes the planet that was announced the current one. */
  finishBossSwitch(): void {
    this.isBossSwitching = this.needSwitchBoss = false;
    this.currBossLevel = this.nextBossLevel || this.currBossLevel;
    this.nextBossLevel = 0;
  }

  // Refreshes and inspires

  /** The ms until the next volley may start; 0 or less if it may. */
  getLeftRefreshTime(): number {
    return cooldownEnd(GameData.tables, this.lastFireTime) - GameData.getNowTime();
  }

  /** How many more refreshes a VIP level may buy today. */
  getLeftRefreshes(vip = GameData.UserProxy.userInfo.getVip()): number {
    return purchasesAllowed.worldBoss(GameData.tables, vip) - this.usedRefreshTimes;
  }

  /** Asks whether to buy the cool-down off, and does so once that is confirmed. */
  requestRefresh(hasConfirmed = false): void {
    const { id, amount } = refreshPrice(GameData.tables, this.usedRefreshTimes);
    if (this.getLeftRefreshTime() <= 0) UIManager.showToast('炮弹已填充完毕，请开始射击');
    else if (this.getLeftRefreshes() <= 0) offerHigherLimit(AlertMode.WorldBoss, '今日活动购买次数达到上限');
    else if (!hasConfirmed) {
      const question = `是否花费${amount}${GameData.ItemProxy.getItemTemplate(id)?.name}立即刷新倒计时?`;
      offerPurchase(AlertMode.WorldBoss, '购买次数', question, () => this.requestRefresh(true));
    } else if (GameData.ItemProxy.hasEnoughItem(id, amount, true)) {
      SocketManager.sendMsg('c2s_world_boss_reset_cooldown_request');
    }
  }

  requestInspire(type: number): void {
    const { tables, ItemProxy } = GameData;
    const { lv } = player.user;
    const refusal = refuseInspire(tables, type, lv, this.inspireTimes);
    if (!this.isBossBattleAvailable()) UIManager.showToast('别心急,活动还没有开始');
    else if (!this.isJoin) UIManager.showToast('请在参加活动之后再来哦');
    else if (refusal) UIManager.showToast(refusal.toast);
    else if (ItemProxy.hasEnoughItems([inspirePrice(tables, type, lv)], true)) {
      SocketManager.sendMsg('c2s_world_boss_inspire_request', { type });
    }
  }

  // Boxes

  isTreasureActivityOpen(): boolean {
    return isBoxPeriod(GameData.tables, GameData.getNowTime());
  }

  getLeftTreasureOpenTimes(): number {
    return this.isBossBattleAvailable() || this.isTreasureActivityOpen() ? this.leftTreasureOpenTimes : 0;
  }

  canOpenTreasureBox(): boolean {
    return this.isTreasureActivityOpen() && this.leftTreasureOpenTimes > 0;
  }

  requestOpenTreasureBox(): void {
    if (!this.isTreasureActivityOpen()) UIManager.showToast('活动结束才可以进行开宝箱呦');
    else if (this.leftTreasureOpenTimes <= 0) UIManager.showToast('宝箱次数不足');
    else SocketManager.sendMsg('c2s_world_boss_open_treasure_request');
  }

  /** Asks once; from then on the server's pushes keep the records up to date. */
  requestTreasureRecord(): void {
    this.hasRequestTreasureRecord ||= SocketManager.sendMsg('c2s_world_boss_treasure_record_request');
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    WorldBossProxy: WorldBossProxy;
  }
}

declare module '../../facade/facade.ts' {
  interface Notifications {
    /** The player's shell has reached the planet. */
    ShellHit: undefined;
  }
}
