import { TaskStatus } from '../../../common/enums/welfare.ts';
import { type Donation, donationProgress } from '../../../common/rules/family.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The family's donations of the day, and the player's progress boxes. The server resets both at midnight. */
export class DonateProxy extends FeatureProxy {
  static override readonly NAME = 'DonateProxy';
  /** In the order in which they were made. */
  donateInfos: readonly Donation[] = [];
  /** How often the player has donated today. */
  donateCount = 0;
  /** The points of the boxes that the player has claimed today. */
  claimedBoxes = new Set<number>();
  private showIndex = 0;
  private hasRequestDonateInfo = false;

  /** Pushes may have been lost with the connection. */
  override signInEnds(): void {
    if (this.hasRequestDonateInfo) SocketManager.sendMsg('c2s_family_donate_info_req');
  }

  forgetFamily(): void {
    this.donateInfos = [];
    this.hasRequestDonateInfo = false;
  }

  hasDonated(): boolean {
    return this.donateCount >= GameData.tables.donate.donateNum;
  }

  /** Returns whether the request was sent. */
  requestDonate(type: number): boolean {
    if (this.hasDonated()) {
      UIManager.showToast('您今日已捐献过，请明日再来');
      return false;
    }
    const { cost } = GameData.tables.donate.donate.get(type)!;
    return GameData.ItemProxy.hasEnoughItems(cost, true) && SocketManager.sendMsg('c2s_family_donate_req', { type });
  }

  /** Asks only once: the server pushes every later change. */
  requestDonateInfo(): void {
    this.hasRequestDonateInfo ||= SocketManager.sendMsg('c2s_family_donate_info_req');
  }

  requestDonateReward(point: number): void {
    GameData.ItemProxy.requestGains('c2s_get_donate_progress_reward_req', { progress: point });
  }

  /** The next donation for the news line, which shows them all in turn. */
  getPlayerDonateInfo(): Donation | undefined {
    const index = this.showIndex % (this.donateInfos.length || 1);
    this.showIndex = index + 1;
    return this.donateInfos[index];
  }

  getTotalDonateProgressValue(): number {
    return donationProgress(GameData.tables, this.donateInfos);
  }

  getDonateProgressRewardStatus(point: number): TaskStatus {
    if (this.claimedBoxes.has(point)) return TaskStatus.Rewarded;
    return point <= this.getTotalDonateProgressValue() ? TaskStatus.FinishNotRewarded : TaskStatus.Running;
  }

  /** What a box holds at the family's level. */
  getReward(point: number): readonly ItemInfo[] {
    return GameData.tables.donate.progress.get(point)?.get(GameData.FamilyProxy.familyInfo.lv) ?? [];
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    DonateProxy: DonateProxy;
  }
}
