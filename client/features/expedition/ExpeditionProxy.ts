// What the dream land and the planet adventure share: the day's runs, the purchase of more, and the quick chain.
//
// A quick chain asks for one fight at a time and shows none of them. The battle model hands each record to
// `continueQuick`, and calls `abortQuick` when a fight is refused or never comes.
import { BattleType, type DungeonType } from '../../../common/enums/battle.ts';
import { SystemID } from '../../../common/ids.ts';
import { PlayType } from '../../../common/rules/dungeon.ts';
import { purchasesLeft, runPrice, runsLeft } from '../../../common/rules/expedition.ts';
import { sumItems } from '../../../common/rules/items.ts';
import type { DungeonInfo } from '../../../common/tables/dungeon.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import type { BattleInfo } from '../../model/BattleInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import type { PurchaseMode } from '../../ui/common/alertHint.ts';
import { offerTry } from '../../ui/common/purchase-alerts.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** How often a screen that waits for a fight looks whether it is over. The fight may also be lost with the line. */
export const FIGHT_POLL_MS = 1000;

export abstract class ExpeditionProxy extends FeatureProxy {
  abstract readonly type: DungeonType;
  /** The title of the expedition's alerts. */
  abstract readonly title: string;
  protected abstract readonly alertMode: PurchaseMode;
  protected abstract readonly quickBattleType: BattleType;
  protected abstract readonly quickDifficulty: number;
  /** How many runs the player has started today; `buyTimes` is how many extra runs were bought. */
  times = 0;
  buyTimes = 0;
  /** The run that is being bought starts as soon as the purchase succeeds. */
  autoPlay = false;

  /** A quick chain is under way: its fights follow each other unseen, up to the checkpoint `quickLimitLv`. */
  isInQuick = false;
  quickLv = 0;
  quickLimitLv = 0;
  /** What the quick chain has won so far. */
  quickReward: readonly ItemInfo[] = [];
  /** What the chapter boxes that have not been shown yet hold. `takeChapterReward` empties it. */
  chapterReward: readonly ItemInfo[] = [];

  /** Spends one of the day's runs on a new start. */
  protected abstract startRun(): void;
  /** The last checkpoint that a quick chain may fight. */
  protected abstract getQuickLimit(): number;

  get dungeonInfo(): DungeonInfo {
    return GameData.DungeonProxy.getDungeonInfo(this.type);
  }

  /** The run's checkpoints, which the dungeon model keeps. */
  get progress() {
    return GameData.DungeonProxy.status.get(this.type)!;
  }

  /**
   * The player is about to see a fight, or sees it right now. The models know its outcome long before, so the screens
   * redraw only when it is over.
   */
  get isFighting(): boolean {
    const { hasBattle, battleType } = GameData.BattleFieldProxy;
    return (hasBattle && battleType === BattleType.COPY) || UIManager.has('BattleFieldView');
  }

  override newDay(): void {
    this.times = 0;
    this.buyTimes = 0;
  }

  /** The run may have been restarted while the line was down, and the server's report only adds checkpoints. */
  override signInBegins(): void {
    this.progress.clearRun();
  }

  /** The main screen asks for the counts only when it opens, and a reconnect may have missed a midnight or a reply. */
  override signInEnds(): void {
    if (UIManager.isGameReady) this.requestCounts();
  }

  /** The best checkpoint ever won; 0 for none. */
  getMaxPassLevel(): number {
    return Math.max(this.progress.maxLv, this.progress.lastWon);
  }

  // Runs and purchases

  /** How many runs are left today. */
  hasTimes(): number {
    return runsLeft(this.dungeonInfo, GameData.UserProxy.userInfo.lv, this);
  }

  getCanBuyTimes(): number {
    return purchasesLeft(this.dungeonInfo, GameData.UserProxy.userInfo.getVip(), this);
  }

  /** The diamonds that the next extra run costs. */
  getCost(): number {
    return runPrice(this.dungeonInfo, GameData.UserProxy.userInfo.getVip(), this);
  }

  /** Asks how many runs were started and bought today. */
  requestCounts(): void {
    SocketManager.sendMsg('c2s_dungeon_refresh_info_req', { type: this.type });
  }

  /** Starts a new run. With none left, offers to buy one, which then starts by itself. */
  requestGo(): void {
    if (this.hasTimes()) this.startRun();
    else this.buyAlert(true);
  }

  buyAlert(autoPlay = false): void {
    // A purchase under way raises the price of the next one.
    if (SocketManager.isAwaited('c2s_dungeon_buy_refresh_time_req')) return;
    offerTry(this.alertMode, this.title, { id: SystemID.MONEY, amount: this.getCost() }, () => this.buy(autoPlay));
  }

  private buy(autoPlay: boolean): void {
    if (!this.getCanBuyTimes()) UIManager.showToast('今日购买已达到上限');
    else if (GameData.ItemProxy.hasEnoughItem(SystemID.MONEY, this.getCost(), true)) {
      this.autoPlay = autoPlay;
      SocketManager.sendMsg('c2s_dungeon_buy_refresh_time_req', { type: this.type });
    }
  }

  // Chapter boxes

  /** The server has opened the box of a completed chapter. */
  addChapterReward(box: readonly ItemInfo[]): void {
    this.chapterReward = sumItems(this.chapterReward, box);
  }

  /** Hands over the boxes to be shown. A quick chain keeps them until it ends. */
  takeChapterReward(): readonly ItemInfo[] {
    if (this.isInQuick) return [];
    const { chapterReward } = this;
    this.chapterReward = [];
    return chapterReward;
  }

  // The quick chain

  /** Starts a quick chain at the current checkpoint, unless a fight is on its way or on show. */
  startQuick(): void {
    if (GameData.BattleFieldProxy.hasBattle) return;
    const { curLv } = this.progress;
    const limit = this.getQuickLimit();
    if (curLv >= limit) {
      UIManager.showToast('这之后的路请一步一步来');
      return;
    }
    this.quickLimitLv = limit;
    this.requestQuick(curLv);
  }

  /** Asks for one fight of a quick chain. */
  requestQuick(lv: number): void {
    const { type, quickDifficulty: difficulty } = this;
    this.quickLv = lv;
    this.isInQuick = true;
    GameData.DungeonProxy.type = type;
    const fields = { type, level: lv, play_type: PlayType.Fight, play_times: 1, difficulty };
    GameData.BattleFieldProxy.requestBattle(this.quickBattleType, 'c2s_play_dungeon_req', fields);
  }

  /** Counts a fight of the quick chain and asks for the next one. Returns false when this fight ended the chain. */
  continueQuick({ isWin, dropItems }: BattleInfo): boolean {
    this.quickReward = sumItems(this.quickReward, dropItems);
    if (isWin && this.isInQuick && this.quickLv < this.quickLimitLv) {
      this.requestQuick(this.quickLv + 1);
      return true;
    }
    this.endQuick();
    return false;
  }

  /** Ends a chain that has no last fight to show a result for. What it has won goes to the reward popup. */
  abortQuick(): void {
    this.endQuick();
    GameData.ItemProxy.push(this.takeQuickReward());
  }

  protected endQuick(): void {
    this.isInQuick = false;
    this.quickReward = sumItems(this.quickReward, this.takeChapterReward());
    this.sendNotification('QUICK_RUN_OVER', this.type);
  }

  /** Hands over what the quick chain has won, so that the next one starts from nothing. */
  takeQuickReward(): readonly ItemInfo[] {
    const { quickReward } = this;
    this.quickReward = [];
    return quickReward;
  }
}
