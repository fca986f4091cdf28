// The client measures the achievements itself, marks a reached one at once and reports it. Claims are marked at once too.
// The server confirms each report with its points, and sends the whole state at sign-in and after a refused claim.

import { FriendType } from '../../../common/enums/friend.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import type { achievement_friend_info, s2c_achievement_data_notify } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { measureAchievements, sumPositionBonuses } from '../../../common/rules/achievement.ts';
import type { Statistics } from '../../../common/rules/player.ts';
import type { AchievementPointTplInfo, AchievementTplInfo } from '../../../common/tables/achievement.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

const { Running, FinishNotRewarded, Rewarded } = TaskStatus;
const MEASURED_CHANGES = ['HERO_LIST', 'LAMP', 'FRIEND_LIST', 'EQUIP', 'Dungeon'] as const;

export class AchievementProxy extends FeatureProxy {
  static override readonly NAME = 'AchievementProxy';
  achievementPoint = 0;
  /** The statistics that reached achievements, claimed or not, add to the hero on each formation position. */
  positionBonuses: ReadonlyMap<number, Statistics> = new Map();

  /** False until the server has sent the state; nothing is measured or reported before. */
  private hasInit = false;
  /** The status of each achievement that is no longer running. */
  private statuses = new Map<number, TaskStatus>();
  private claimedTiers = new Set<number>();
  /** The last measured progress by `AchieveType`. */
  private progress: Readonly<Record<number, number>> = {};
  /** The friends' furthest nodes, the newest arrival first. */
  private friendPositions: readonly achievement_friend_info[] = [];

  override signInBegins(): void {
    this.hasInit = false;
  }

  initByData({ point = 0, status, got_point_reward_id }: s2c_achievement_data_notify): void {
    this.achievementPoint = point;
    this.statuses = new Map(status.map(({ id = 0, status }) => [id, status as TaskStatus]));
    this.claimedTiers = new Set(got_point_reward_id);
    this.hasInit = true;
    for (const change of MEASURED_CHANGES) {
      GameData.ReminderProxy.registerReminder(this, change, () => this.updateAchievementStatus());
    }
    this.updateAchievementStatus();
  }

  /** Measures every series, reports what is newly reached, and adds up the bonuses. */
  updateAchievementStatus(): void {
    if (!this.hasInit) return;
    const { tables, LampProxy, FriendProxy, DreamLandProxy, PlanetAdventureProxy } = GameData;
    this.progress = measureAchievements(tables, player, {
      adventureLevelsCleared: LampProxy.planetLv - 1,
      platformFriends: FriendProxy.getFriendNumber(FriendType.Platform),
      bestDreamCheckpoint: DreamLandProxy.getMaxPassLevel(),
      bestPlanetCheckpoint: PlanetAdventureProxy.getMaxPassLevel(),
    });
    const all = this.getAchievementInfos();
    for (const { id, achieveType, needTimes } of all) {
      if (this.isReached(id) || this.progress[achieveType]! < needTimes) continue;
      this.statuses.set(id, FinishNotRewarded);
      SocketManager.sendMsg('c2s_achievement_complete_request', { id, type: achieveType });
    }
    this.positionBonuses = sumPositionBonuses(all.filter(({ id }) => this.isReached(id)));
    GameData.ReminderProxy.changeValue('Achievemnt');
  }

  // Achievements

  /** The achievements of these series, or of all, in table order. */
  getAchievementInfos(series?: readonly number[]): AchievementTplInfo[] {
    const all = [...GameData.tables.achievement.achievements.values()];
    return series ? all.filter(({ achieveType }) => series.includes(achieveType)) : all;
  }

  getStatus(id: number): TaskStatus {
    return this.statuses.get(id) ?? Running;
  }

  isReached(id: number): boolean {
    return this.getStatus(id) !== Running;
  }

  /** A reached achievement shows full progress even if its measure has fallen since. */
  getProgress({ id, achieveType, needTimes }: AchievementTplInfo): number {
    return this.isReached(id) ? needTimes : (this.progress[achieveType] ?? 0);
  }

  countClaimable(series?: readonly number[]): number {
    return this.getAchievementInfos(series).filter(({ id }) => this.getStatus(id) === FinishNotRewarded).length;
  }

  completed({ pointNum }: AchievementTplInfo): void {
    this.achievementPoint += pointNum;
    GameData.ReminderProxy.changeValue('Achievemnt');
  }

  requestAchievementReward({ id, achieveType }: AchievementTplInfo): void {
    if (!mayClaim(this.getStatus(id))) return;
    this.statuses.set(id, Rewarded);
    SocketManager.sendMsg('c2s_achievement_get_reward_request', { id, type: achieveType });
  }

  rewarded({ id, rewards }: AchievementTplInfo): void {
    this.statuses.set(id, Rewarded);
    GameData.ItemProxy.push(rewards);
    GameData.ReminderProxy.changeValue('Achievemnt');
  }

  // Point tiers

  getAllPointInfos(): AchievementPointTplInfo[] {
    return [...GameData.tables.achievement.points.values()];
  }

  getPointStatus({ id, point }: AchievementPointTplInfo): TaskStatus {
    if (this.claimedTiers.has(id)) return Rewarded;
    return this.achievementPoint >= point ? FinishNotRewarded : Running;
  }

  /** The tier whose reward comes next; the last one when all are claimed. */
  getRewardAchievementPoint(): AchievementPointTplInfo {
    const tiers = this.getAllPointInfos();
    return tiers.find(({ id }) => !this.claimedTiers.has(id)) ?? tiers.at(-1)!;
  }

  countClaimableTiers(): number {
    return this.getAllPointInfos().filter(tier => this.getPointStatus(tier) === FinishNotRewarded).length;
  }

  requestAchievementPointReward(tier: AchievementPointTplInfo): void {
    if (!mayClaim(this.getPointStatus(tier))) return;
    this.claimedTiers.add(tier.id);
    SocketManager.sendMsg('c2s_achievement_get_point_reward_request', { id: tier.id });
  }

  /** Shows a claimed tier's rewards, and then its title. */
  tierRewarded(pointInfo: AchievementPointTplInfo): void {
    const closeHandler = () => UIManager.startup('GetAchievementView', { pointInfo });
    this.claimedTiers.add(pointInfo.id);
    GameData.ItemProxy.push(pointInfo.rewards, { closeHandler });
    GameData.ReminderProxy.changeValue('Achievemnt');
  }

  // Friends

  requestFriendStatus(): void {
    SocketManager.sendMsg('c2s_achievement_get_friend_pos_request');
  }

  setFriendPositions(positions: readonly achievement_friend_info[]): void {
    this.friendPositions = positions.toSorted((a, b) => Number(b.top_id_time ?? 0) - Number(a.top_id_time ?? 0));
  }

  /** The friend who arrived last among those whose furthest node is this achievement. */
  getFriendAtAchieve(id: number): PlayerId | undefined {
    return this.friendPositions.find(({ top_id }) => top_id === id)?.player_id;
  }
}

/** Whether a reward in this state can be claimed. If not, logs why. */
function mayClaim(status: TaskStatus): boolean {
  if (status !== FinishNotRewarded) GameTool.log(status === Rewarded ? '奖励已领取' : '未达成该成就');
  return status === FinishNotRewarded;
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    AchievementProxy: AchievementProxy;
  }
}
