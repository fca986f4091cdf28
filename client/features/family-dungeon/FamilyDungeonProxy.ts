import { BattleType } from '../../../common/enums/battle.ts';
import { type FamilyDungeonRankType, FamilyDungeonType, FamilyMemberType } from '../../../common/enums/family.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import {
  chapterOf,
  currentCheckpoint,
  healthShare,
  ROUNDS,
  refuseBox,
  refuseChapter,
  triesLeft,
  tryPrice,
} from '../../../common/rules/family-dungeon.ts';
import type { FamilyChapterInfo, FamilyCheckpointInfo } from '../../../common/tables/family-dungeon.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { offerHigherLimit, offerTry } from '../../ui/common/purchase-alerts.ts';
import { AlertMode, UIManager } from '../../ui/UIManager.ts';
import { FamilyDungeonRankingInfo } from './FamilyDungeonRankingInfo.ts';

/** The field that every request of the family dungeon carries. */
export const NORMAL = { type: FamilyDungeonType.Normal } as const;
export const FEATURE_NAME = '魔王宝藏';

const ownVip = () => GameData.UserProxy.userInfo.getVip();
const boxKey = (chapterID: number, round: number) => `${chapterID}/${round}`;

/** The family's way through its dungeon, and the player's tries and boxes. A round is a `FamilyDungeonRound`. */
export class FamilyDungeonProxy extends FeatureProxy {
  static override readonly NAME = 'FamilyDungeonProxy';
  /** Today's counts: plays made, extra plays bought, and resets by the chief. */
  times = 0;
  buyTimes = 0;
  resetCount = 0;
  /** The checkpoint of the last fight asked for. The battle screen shows its ground. */
  challengeLv = 0;
  /** The ids of the checkpoints passed in this round, and in the last. */
  passLvs: readonly number[] = [];
  oldPassLvs: readonly number[] = [];
  /** The current checkpoint's health by position; empty while nobody has fought it. */
  curMonsterHp = new Map<number, number>();
  /** When the family completed its chapters: by round, then by chapter id. */
  chapterCompleteTime = new Map<number, ReadonlyMap<number, number>>();
  /** The chapters whose box the player has taken, by round. */
  readonly gotRewardRecord = new Map<number, readonly number[]>();
  /** The players who have damaged a checkpoint, the highest damage first, by checkpoint id. */
  readonly checkPointStatus = new Map<number, readonly PlayerId[]>();
  private readonly chapterRewardInfo = new Map<string, Dictionary<ItemInfo, PlayerId>>();
  private readonly ranking = new Map<FamilyDungeonRankType, FamilyDungeonRankingInfo>();

  override newDay(): void {
    this.times = this.buyTimes = this.resetCount = 0;
    GameData.ReminderProxy.changeValue('FamilyDungeon');
  }

  /** Forgets what belongs to the round that a reset has ended. The passes stay until the new ones come. */
  forgetRound(): void {
    this.curMonsterHp.clear();
    this.checkPointStatus.clear();
    this.chapterRewardInfo.clear();
  }

  /** The day's tries stay: they follow the player from family to family. */
  forgetFamily(): void {
    this.forgetRound();
    this.passLvs = this.oldPassLvs = [];
    this.resetCount = 0;
    this.chapterCompleteTime.clear();
    this.gotRewardRecord.clear();
    this.ranking.clear();
    GameData.ReminderProxy.changeValue('FamilyDungeon');
  }

  requestInfo(): void {
    if (GameData.FamilyProxy.myFamilyID) GameData.FamilyProxy.requestSever('c2s_family_dungeon_info_req', NORMAL);
  }

  requestPlayInfo(): void {
    GameData.FamilyProxy.requestSever('c2s_family_dungeon_play_info_req', NORMAL);
  }

  getRanking(type: FamilyDungeonRankType): FamilyDungeonRankingInfo {
    if (!this.ranking.has(type)) this.ranking.set(type, new FamilyDungeonRankingInfo(type));
    return this.ranking.get(type)!;
  }

  // Progress

  /** The id of the highest checkpoint passed in this round; 0 for none. */
  get passed(): number {
    return Math.max(0, ...this.passLvs);
  }

  getChapter(id: number): FamilyChapterInfo {
    return GameData.tables.family_chapter.chapter.get(id)!;
  }

  getCheckPoint(id: number): FamilyCheckpointInfo {
    return GameData.tables.family_chapter.checkpoint.get(id)!;
  }

  getCurCheckPoint(): FamilyCheckpointInfo {
    return currentCheckpoint(GameData.tables, this.passed);
  }

  getCurChapter(): FamilyChapterInfo {
    return chapterOf(GameData.tables, this.getCurCheckPoint());
  }

  /** Whether the family passed a checkpoint of this chapter, or of a later one, in the last round. */
  wasReachedLastRound(chapterID: number): boolean {
    return this.oldPassLvs.length > 0 && chapterID <= this.getCheckPoint(Math.max(...this.oldPassLvs)).chapterID;
  }

  canChallenge(chapter: FamilyChapterInfo, showToast = false): boolean {
    const refusal = refuseChapter(GameData.tables, chapter, GameData.FamilyProxy.familyInfo.lv, this.passed);
    if (refusal && showToast) UIManager.showToast(refusal);
    return !refusal;
  }

  /** The share of health, 0 to 1, that some checkpoints have left together. */
  healthOf(checkpoints: readonly FamilyCheckpointInfo[]): number {
    return healthShare(GameData.tables, checkpoints, this.passed, this.curMonsterHp);
  }

  requestReset(): void {
    if (GameData.FamilyProxy.getMyType() !== FamilyMemberType.Chief) return;
    if (this.resetCount) UIManager.showToast('今日重置次数已用完');
    else SocketManager.sendMsg('c2s_family_dungeon_reset_req', NORMAL);
  }

  // Tries

  hasTimes(): number {
    return triesLeft(GameData.tables, ownVip(), this);
  }

  /** Offers one more try, or else the way to a VIP level that may buy more. */
  buyAlert(): void {
    // A purchase under way raises the price of the next one.
    if (SocketManager.isAwaited('c2s_family_dungeon_buy_req')) return;
    const { tables, ItemProxy } = GameData;
    const price = tryPrice(tables, ownVip(), this);
    if (price) {
      offerTry(AlertMode.FamilyDungeon, FEATURE_NAME, price, () => {
        if (ItemProxy.hasEnoughItems([price], true)) SocketManager.sendMsg('c2s_family_dungeon_buy_req', NORMAL);
      });
    } else offerHigherLimit(AlertMode.FamilyDungeon, '今日购买次数已到达上限');
  }

  requestPlay(id: number): void {
    this.requestTry(id, BattleType.FamilyDungeon);
  }

  /** Whether the player's VIP level allows sweeps. */
  get maySweep(): boolean {
    return ownVip() >= GameData.tables.family_chapter.sweepOpenLv;
  }

  requestQuick(id: number): void {
    if (!this.maySweep) UIManager.showToast(`vip${GameData.tables.family_chapter.sweepOpenLv}开启扫荡`);
    else this.requestTry(id, BattleType.FamilyDungeonQuick);
  }

  private requestTry(id: number, kind: BattleType): void {
    const { BattleFieldProxy, FamilyProxy } = GameData;
    if (id !== this.getCurCheckPoint().id) UIManager.showToast('前面守卫尚未击败，请先挑战');
    else if (this.hasTimes() <= 0) this.buyAlert();
    // While an earlier fight is on its way or on show, a second tap would cost another try.
    else if (!BattleFieldProxy.hasBattle) {
      this.challengeLv = id;
      if (!BattleFieldProxy.requestBattle(kind, 'c2s_family_dungeon_play_req', { ...NORMAL, level: id })) return;
      // The server's totals follow its reply, also a refusal.
      const { contribution, personalContribution } = this.getCheckPoint(1);
      FamilyProxy.activeDegree += personalContribution;
      FamilyProxy.onThisFamilyActiveDegree += personalContribution;
      FamilyProxy.familyInfo.activeDegree += contribution;
    }
  }

  // Boxes

  /** What the members have drawn from a chapter's box, by player id. */
  getRewardInfo(chapterID: number, round: number): Dictionary<ItemInfo, PlayerId> {
    const key = boxKey(chapterID, round);
    if (!this.chapterRewardInfo.has(key)) this.chapterRewardInfo.set(key, new Dictionary());
    return this.chapterRewardInfo.get(key)!;
  }

  canGetReward(chapterID: number, round: number, showToast = false): boolean {
    const refusal = refuseBox({
      round,
      isTaken: !!this.gotRewardRecord.get(round)?.includes(chapterID),
      completeTime: this.chapterCompleteTime.get(round)?.get(chapterID) ?? 0,
      joinTime: GameData.FamilyProxy.familyInfo.joinTime,
    });
    if (refusal && showToast) UIManager.showToast(refusal.toast);
    return !refusal;
  }

  /** How many boxes of a chapter the player may take: one for each round at most. */
  countBoxes(chapterID: number): number {
    return ROUNDS.filter(round => this.canGetReward(chapterID, round)).length;
  }

  requestReward(chapter: number, round: number): void {
    if (!this.canGetReward(chapter, round, true)) return;
    GameData.ItemProxy.requestGains('c2s_family_dungeon_chapter_reward_req', {
      ...NORMAL,
      chapter,
      reward_type: round,
    });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FamilyDungeonProxy: FamilyDungeonProxy;
  }
}
