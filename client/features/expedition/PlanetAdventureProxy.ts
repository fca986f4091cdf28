import { BattleType, DungeonType } from '../../../common/enums/battle.ts';
import type { dungeon_difficulty, s2c_dungeon_extra_attr_ret } from '../../../common/messages.ts';
import { checkpointsOf, PlayType } from '../../../common/rules/dungeon.ts';
import { BONUS_PRICES, type Difficulty, HARDEST, planetBox, sumStars } from '../../../common/rules/expedition.ts';
import type { Statistics } from '../../../common/rules/player.ts';
import { NOTHING } from '../../../common/rules/statistics-sum.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { AlertMode } from '../../ui/UIManager.ts';
import { ExpeditionProxy } from './ExpeditionProxy.ts';

/** The planet adventure: each win earns as many stars as its difficulty, and stars buy one bonus for each chapter. */
export class PlanetAdventureProxy extends ExpeditionProxy {
  static override readonly NAME = 'PlanetAdventureProxy';
  override readonly type = DungeonType.PLANET;
  override readonly title = '星球探险';
  protected override readonly alertMode = AlertMode.PlanetAdventure;
  protected override readonly quickBattleType = BattleType.PLANET;
  protected override readonly quickDifficulty = HARDEST;
  /** The best stars ever won, by checkpoint id in rising order. */
  readonly history = new Map<number, number>();
  /** What the run's bonuses add to every hero. */
  extraAttribute: Statistics = NOTHING;
  /** The run's stars that have not been spent on bonuses. */
  canUseStar = 0;
  /** The chapters of this run whose bonus has been taken. */
  gotChapter: readonly number[] = [];
  /** The chapter just completed still has its bonus to be chosen. */
  needSelectAttribute = false;
  /** The checkpoint of the last fight, until its chapter's box has been looked for; otherwise 0. */
  challengeLv = 0;
  /** The difficulty chosen for the last fight, which the victory popup shows as stars. */
  challengeStar = 0;

  /** The stars of this run, by checkpoint id. */
  get status(): ReadonlyMap<number, number> {
    return this.progress.status;
  }

  /** The chapter of the checkpoint before the current one. While a bonus waits, this is the chapter just completed. */
  get previousChapterID(): number {
    return this.chapterOf(Math.max(1, this.progress.curLv - 1));
  }

  getChapterStars(chapterID: number): number {
    return sumStars(checkpointsOf(this.dungeonInfo, chapterID).map(({ id }) => this.status.get(id) ?? 0));
  }

  /** Only a quick chain gathers the boxes. Any other fight's box is worked out after it: see `takeChapterBox`. */
  override addChapterReward(box: readonly ItemInfo[]): void {
    if (this.isInQuick) super.addChapterReward(box);
  }

  /** The box that the last fight has earned by completing its chapter. It is handed out only once. */
  takeChapterBox(): readonly ItemInfo[] {
    const chapter = this.dungeonInfo.chapter.get(this.chapterOf(this.challengeLv));
    this.challengeLv = 0;
    if (!chapter || !GameData.DungeonProxy.isChapterPassed(chapter.id)) return [];
    return planetBox(chapter, this.getChapterStars(chapter.id));
  }

  // Requests

  requestBonuses(): void {
    SocketManager.sendMsg('c2s_dungeon_extra_attr_req', { type: this.type });
  }

  requestDifficulties(): void {
    SocketManager.sendMsg('c2s_dungeon_difficulty_req', { type: this.type });
  }

  requestFight(checkpointID: number, difficulty: Difficulty): void {
    const isSent = GameData.DungeonProxy.requestPlayDungeon(this.type, checkpointID, PlayType.Fight, 1, difficulty);
    if (isSent) this.challengeStar = difficulty;
  }

  /** `star` is the price, which also tells the server which of the chapter's bonuses is meant. */
  requestBonus(chapter: number, star: number): void {
    SocketManager.sendMsg('c2s_dungeon_extra_attr_got_req', { type: this.type, chapter, star });
  }

  // Replies

  /** A quick chain does not stop to ask: it takes the dearest bonus that it can pay in each chapter that it completes. */
  applyPlay(checkpointID: number): void {
    const chapterID = this.chapterOf(checkpointID);
    this.challengeLv = this.isInQuick ? 0 : checkpointID;
    this.canUseStar += this.status.get(checkpointID) ?? 0;
    if (!this.isInQuick || !GameData.DungeonProxy.isChapterPassed(chapterID)) return;
    const price = BONUS_PRICES.findLast(each => each <= this.canUseStar);
    if (price) this.requestBonus(chapterID, price);
  }

  applyDifficulties(data: readonly dungeon_difficulty[]): void {
    for (const { level = 0, max_diff = 0 } of data) this.history.set(level, max_diff);
  }

  applyBonuses({ hp = 0, atk = 0, def = 0, cur_star = 0, got_chapter }: s2c_dungeon_extra_attr_ret): void {
    this.extraAttribute = { hp, atk, def };
    this.canUseStar = cur_star;
    this.gotChapter = got_chapter;
    const { previousChapterID } = this;
    const hasLeftChapter = previousChapterID !== this.chapterOf(this.progress.curLv);
    this.needSelectAttribute = !this.isInQuick && hasLeftChapter && !got_chapter.includes(previousChapterID);
  }

  applyBonusTaken(chapterID: number): void {
    this.needSelectAttribute = false;
    this.gotChapter = [...this.gotChapter, chapterID];
    this.requestBonuses();
  }

  applyReset(): void {
    this.progress.clearRun();
    this.gotChapter = [];
    this.needSelectAttribute = false;
    this.extraAttribute = NOTHING;
    this.canUseStar = 0;
    this.requestCounts();
  }

  protected override startRun(): void {
    if (SocketManager.isAwaited('c2s_dungeon_refresh_req')) return;
    SocketManager.sendMsg('c2s_dungeon_refresh_req', { type: this.type });
  }

  /** The last checkpoint ever won at the hardest difficulty. */
  protected override getQuickLimit(): number {
    return [...this.history].findLast(([, stars]) => stars >= HARDEST)?.[0] ?? 0;
  }

  /** 0 for an unknown checkpoint. */
  private chapterOf(checkpointID: number): number {
    return this.dungeonInfo.checkPoint.get(checkpointID)?.chapterID ?? 0;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    PlanetAdventureProxy: PlanetAdventureProxy;
  }
}
