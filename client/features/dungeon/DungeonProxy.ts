import { BattleType, DungeonType } from '../../../common/enums/battle.ts';
import {
  type ChapterStars,
  chapterStars,
  type DungeonProgress,
  dungeonOfChapter,
  findItemCheckpoint,
  isChapterPassed,
  isDailyDungeon,
  PlayType,
  playsLeft,
  playsPerDay,
} from '../../../common/rules/dungeon.ts';
import type { ChapterInfo, CheckPointInfo, DungeonInfo } from '../../../common/tables/dungeon.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { DungeonStatusInfo } from './DungeonStatusInfo.ts';
import { HUB_ENTRIES } from './hub-entries.ts';

/** The checkpoints of a daily dungeon share its plays, so it doesn't matter which one is asked for. */
const ANY_CHECKPOINT = 0;
const playerVip = () => GameData.UserProxy.userInfo.getVip();

/** The player's progress in all dungeons. Checkpoint ids begin at 1 in every kind, so each lookup names its kind. */
export class DungeonProxy extends FeatureProxy implements DungeonProgress {
  static override readonly NAME = 'DungeonProxy';
  /** The id of the chapter that the chapter screen and its popups show. */
  detailLV = 0;
  /** The kind and the checkpoint of the last fight asked for. The battle screen shows its ground. */
  type: DungeonType = DungeonType.NORMAL;
  challengeCheckPoint = 0;
  /** What the last fight or sweep gave, for the victory popup; empty until the server has told it. */
  reward: readonly ItemInfo[] = [];
  /** Today's plays by kind of dungeon. */
  readonly times = new Map<number, number>();
  readonly status = new Map<number, DungeonStatusInfo>(
    Object.values(DungeonType).map(type => [type, new DungeonStatusInfo(type)]),
  );

  override newDay(): void {
    this.clearTimes();
  }

  clearTimes(): void {
    this.times.clear();
    for (const { checkPointTimes } of this.status.values()) checkPointTimes.clear();
  }

  countWaitingInHub(): number {
    return HUB_ENTRIES.reduce((sum, { count }) => sum + count(), 0);
  }

  // The tables

  /** The table of a kind that has one: all but `UNKNOWN` and `Mine`. */
  getDungeonInfo(type: number): DungeonInfo {
    return GameData.tables.chapter.dungeons.named(type)!;
  }

  getDungeonType(chapterID: number): DungeonType {
    return (dungeonOfChapter(GameData.tables, chapterID)?.type ?? DungeonType.UNKNOWN) as DungeonType;
  }

  getChapter(id: number, type: number): ChapterInfo | undefined {
    return this.getDungeonInfo(type).chapter.get(id);
  }

  getCheckPoint(id: number, type: number): CheckPointInfo | undefined {
    return this.getDungeonInfo(type).checkPoint.get(id);
  }

  // Progress

  getCurCheckPoint(type: number): CheckPointInfo {
    return this.getCheckPoint(this.status.get(type)!.curLv, type)!;
  }

  getCurChapter(type: number): ChapterInfo {
    return this.getChapter(this.getCurCheckPoint(type).chapterID, type)!;
  }

  getStatus(checkpointID: number, type: number): number {
    return this.status.get(type)?.getStatus(checkpointID) ?? 0;
  }

  getChapterRewardStatus(chapterID: number, type: number): readonly number[] {
    return this.status.get(type)?.chapterStatus.get(chapterID) ?? [];
  }

  getChapterStars(chapterID: number): ChapterStars {
    return chapterStars(this.getDungeonInfo(this.getDungeonType(chapterID)), this, chapterID);
  }

  isChapterPassed(chapterID: number): boolean {
    return isChapterPassed(GameData.tables, this, chapterID);
  }

  /** The checkpoint at which to look for an item; undefined if the kind never gives it. */
  getFindItemCheckPointId(itemID: number, type: number): number | undefined {
    const { lv } = GameData.UserProxy.userInfo;
    return findItemCheckpoint(this.getDungeonInfo(type), itemID, this.getCurCheckPoint(type).id, lv)?.id;
  }

  // Plays a day

  getTimes(type: number, vip = playerVip()): number {
    return playsPerDay(this.getDungeonInfo(type), vip);
  }

  getUsedTimes(type: number): number {
    return this.times.get(type) ?? 0;
  }

  getCheckPointTimes(checkpointID: number, type: number): number {
    return this.status.get(type)?.checkPointTimes.get(checkpointID) ?? 0;
  }

  /** How often the player can still go into a daily dungeon today; 0 while it is locked. */
  getLeftTimes(type: DungeonType): number {
    if (!GameData.UserProxy.hasLv(this.getDungeonInfo(type).openLv)) return 0;
    return playsLeft(this.getDungeonInfo(type), this, playerVip(), ANY_CHECKPOINT);
  }

  /** The next VIP level with more plays a day, and how many more it has. */
  getBetterVipForRefresh(type: number, vip = playerVip()): { vip: number; more: number } | undefined {
    if (!isDailyDungeon(type)) return undefined;
    return GameData.UserProxy.nextVipWithMore(level => this.getTimes(type, level), vip);
  }

  // Requests

  /**
   * Asks for a fight or a sweep, and returns whether the request went out. It does not while an earlier one is on its
   * way or on show, because a double tap would pay twice.
   */
  requestPlayDungeon(type: DungeonType, level: number, playType: PlayType, playTimes = 1, difficulty = 0): boolean {
    const { BattleFieldProxy } = GameData;
    if (BattleFieldProxy.hasBattle) return false;
    this.type = type;
    this.challengeCheckPoint = level;
    this.reward = [];
    const battleType = playType === PlayType.Sweep ? BattleType.DUNGEON : BattleType.COPY;
    const fields = { type, level, play_type: playType, play_times: playTimes || 1, difficulty };
    return BattleFieldProxy.requestBattle(battleType, 'c2s_play_dungeon_req', fields);
  }

  requestStarReward(chapter: number, star: number): void {
    if (SocketManager.isAwaited('c2s_get_dungeon_star_reward_req')) return;
    SocketManager.sendMsg('c2s_get_dungeon_star_reward_req', { type: this.getDungeonType(chapter), chapter, star });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    DungeonProxy: DungeonProxy;
  }
}
