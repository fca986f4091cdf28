import { FamilyMemberType } from '../../../common/enums/family.ts';
import type { family_base, family_history, Messages } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { isFrozen, joinCooldownLeft, memberLimit } from '../../../common/rules/family.ts';
import type { MessageName, Sent } from '../../../common/wire.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { MyFamilyInfo } from './MyFamilyInfo.ts';
import { PacedQueue } from './PacedQueue.ts';

/** A family as the list shows it. */
export interface FamilyInfo {
  readonly id: number;
  /** The family's place among all, from 0. */
  readonly rank: number;
  readonly name: string;
  readonly chief: string;
  readonly lv: number;
  readonly memberCnt: number;
  readonly activeDegree: number;
}

export function familyInfoOf(base: family_base): FamilyInfo {
  const { id = 0, rank = 0, name = '', leader_name = '', lv = 1, member_count = 0, activity = 0 } = base;
  return { id, rank, name, chief: leader_name, lv, memberCnt: member_count, activeDegree: activity };
}

/** A record of the event log: an event of the family, or the name of a member who has fought in the family dungeon. */
export type FamilyHistoryRecord = family_history & { name?: string };

const NORMAL_DUNGEON = { type: 0 };

/** The player's family, the other families that are known, and the queue for the requests that screens repeat. */
export class FamilyProxy extends FeatureProxy {
  static override readonly NAME = 'FamilyProxy';
  /** The player's family contribution, the currency of the family shop. */
  activeDegree = 0;
  /** The part of all contribution that the player has earned in the current family. */
  onThisFamilyActiveDegree = 0;
  /** The id of the player's family; 0 for none. It changes through `setFamilyID`. */
  myFamilyID = 0;
  familyInfo = new MyFamilyInfo();
  /** When the family will be dissolved; 0 if it will not. */
  destroyTime = 0;
  /** When the player last left a family; 0 for never. */
  leaveTime = 0;
  /** The players who want to join the player's family. Only managers are told of them. */
  applyPlayers: readonly PlayerId[] = [];
  /** The records of the event log, by time. */
  readonly history = new Map<number, FamilyHistoryRecord>();
  /** 0 while the event log is out of date, so that it is fetched at once instead of through the queue. */
  eventFlag = 0;

  /** The families from list pages and from the player's applications, by id. */
  readonly familyInfoDic = new Map<number, FamilyInfo>();
  /** The results of the current search by id, in the order of arrival. */
  readonly searchDic = new Map<number, FamilyInfo>();
  applyFamilyIDs: readonly number[] = [];
  /** The rank after the last loaded page. */
  nextListRank = 0;
  private requestFamilyListRank = 0;
  private readonly queue = new PacedQueue();

  /** The screen that the family buttons open: the player's family, or the list of families to join. */
  get entrance(): 'FamilyView' | 'FamilyListView' {
    return this.myFamilyID ? 'FamilyView' : 'FamilyListView';
  }

  /** After a reconnect, the family may have changed in any way. */
  override signInEnds(): void {
    if (UIManager.isGameReady) this.initFamilyInfo();
  }

  override leave(): void {
    super.leave();
    this.queue.clear();
  }

  // The player's family

  /** Forgets all that was known of the old family, and tells the other models to do so too. */
  setFamilyID(id: number): void {
    if (id === this.myFamilyID) return;
    if (this.myFamilyID) {
      // The waiting requests are about the old family, and would be refused.
      this.queue.clear();
      UIManager.shutdown('FamilyView');
    }
    this.myFamilyID = id;
    this.familyInfo = new MyFamilyInfo();
    this.destroyTime = this.eventFlag = 0;
    this.history.clear();
    this.setApplicants([]);
    this.sendNotification(EnumCoreNotify.FamilyChanged);
    if (UIManager.isGameReady) this.initFamilyInfo();
  }

  setApplicants(ids: readonly PlayerId[]): void {
    this.applyPlayers = ids;
    GameData.ReminderProxy.changeValue('FamilyApply');
  }

  /** The player's rank. It counts as normal until the family's record has come. */
  getMyType(): FamilyMemberType {
    return this.familyInfo.members.get(GameData.UserProxy.userInfo.id)?.type ?? FamilyMemberType.Normal;
  }

  inDestroyFreezeTime(): boolean {
    return isFrozen(GameData.tables, this.destroyTime, GameData.getNowTime());
  }

  // Requests

  /** Sends a request through the paced queue. */
  requestSever<N extends MessageName>(name: N, fields?: Sent<Messages[N]>): void {
    this.queue.add(name, fields);
  }

  requestFamilyInfo(): void {
    if (this.myFamilyID) this.requestSever('c2s_family_info_req', { family_id: this.myFamilyID });
  }

  /** Asks for the family's record and the state of its dungeon. */
  initFamilyInfo(): void {
    if (!this.myFamilyID) return;
    this.requestFamilyInfo();
    this.requestSever('c2s_family_dungeon_info_req', NORMAL_DUNGEON);
    SocketManager.sendMsg('c2s_family_dungeon_play_info_req', NORMAL_DUNGEON);
  }

  /** Stores records that come newest first. Of two with the same time, the one nearer the front stays. */
  addHistory(records: readonly FamilyHistoryRecord[]): void {
    for (const record of records.toReversed()) this.history.set(record.time ?? 0, record);
  }

  // Other families

  /** Unless forced, the page that was asked for last is not asked for again. */
  requestFamilyList(rank: number, isForced = false): void {
    if (!isForced && rank === this.requestFamilyListRank) return;
    this.requestFamilyListRank = rank;
    this.requestSever('c2s_family_rank_info_req', { rank });
  }

  requestSearch(key: string, idx: number): void {
    this.requestSever('c2s_family_search_like_req', { key, idx });
  }

  addListPage(page: readonly FamilyInfo[]): void {
    this.queue.restartSpacing();
    const first = page[0]?.rank ?? this.requestFamilyListRank;
    const isLastPage = page.length < GameData.tables.family.listOnceNumber;
    this.nextListRank = first + page.length;
    // A family that was known at one of the page's places has moved or been dissolved since.
    for (const { id, rank } of this.familyInfoDic.values()) {
      const isReplaced = rank >= first && (isLastPage || rank < this.nextListRank);
      if (isReplaced && !this.applyFamilyIDs.includes(id)) this.familyInfoDic.delete(id);
    }
    for (const family of page) this.familyInfoDic.set(family.id, family);
  }

  addSearchPage(page: readonly FamilyInfo[]): void {
    this.queue.restartSpacing();
    for (const family of page) this.searchDic.set(family.id, family);
  }

  /** The ms until the player may join or found a family again; negative once that time has passed. */
  getJoinCooldown(): number {
    return joinCooldownLeft(GameData.tables, this.leaveTime, GameData.getNowTime());
  }

  applyFamily(id: number): void {
    const { tables } = GameData;
    const family = this.familyInfoDic.get(id) ?? this.searchDic.get(id);
    if (this.myFamilyID || !family || this.applyFamilyIDs.includes(id)) return;
    if (this.applyFamilyIDs.length >= tables.family.applyNumber) UIManager.showToast('达到申请上限');
    else if (family.memberCnt >= memberLimit(tables, family.lv)) UIManager.showToast(`${family.name}成员数量达到上限`);
    else if (SocketManager.sendMsg('c2s_apply_for_join_family_req', { family_id: id })) {
      this.applyFamilyIDs = [...this.applyFamilyIDs, id];
    }
  }

  cancelApply(id: number): void {
    if (!this.applyFamilyIDs.includes(id)) return;
    SocketManager.sendMsg('c2s_cancel_apply_family_req', { family_id: id });
    this.forgetApplication(id);
  }

  forgetApplication(id: number): void {
    this.applyFamilyIDs = this.applyFamilyIDs.filter(each => each !== id);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    FamilyProxy: FamilyProxy;
  }
}
