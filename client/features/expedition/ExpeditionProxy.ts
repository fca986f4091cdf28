import type { BattleType, DungeonType } from '../../../common/enums/battle.ts';
import { sumItems } from '../../../common/rules/items.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import type { BattleInfo } from '../../model/BattleInfo.ts';

/** The base of dream land and planet adventure: series of fights that can be restarted a few times a day. */
export abstract class ExpeditionProxy extends FeatureProxy {
  protected abstract readonly type: DungeonType;
  protected abstract readonly quickBattleType: BattleType;
  protected abstract readonly quickDifficulty: number;
  /** How many runs the player has started today; `buyTimes` is how many extra runs were bought. */
  times = 0;
  buyTimes = 0;

  /** A quick run is under way: its fights follow each other unseen, up to the checkpoint `quickLimitLv`. */
  isInQuick = false;
  quickLv = 0;
  quickLimitLv = 0;
  /** What the quick run has won so far. */
  quickReward: readonly ItemInfo[] = [];
  /** The chapter rewards that the server has announced during the run. */
  chapterReward: readonly ItemInfo[] = [];

  override newDay(): void {
    this.times = 0;
    this.buyTimes = 0;
  }

  /** How many runs are left today. */
  hasTimes(): number {
    const { openLv, extra } = GameData.tables.chapter.dungeons.get(this.type)!;
    return GameData.UserProxy.hasLv(openLv) ? Math.max(0, extra.freeRound + this.buyTimes - this.times) : 0;
  }

  /** Asks for one fight of a quick run. */
  requestQuick(lv: number): void {
    this.quickLv = lv;
    this.isInQuick = true;
    const fields = { type: this.type, level: lv, play_type: 0, play_times: 1, difficulty: this.quickDifficulty };
    GameData.BattleFieldProxy.requestBattle(this.quickBattleType, 'c2s_play_dungeon_req', fields);
  }

  /** Counts a fight of the quick run and asks for the next one. Returns false when this fight ended the run. */
  continueQuick({ isWin, dropItems }: BattleInfo): boolean {
    this.quickReward = sumItems(this.quickReward, dropItems);
    if (isWin && this.quickLv < this.quickLimitLv) {
      this.requestQuick(this.quickLv + 1);
      return true;
    }
    this.quickReward = sumItems(this.quickReward, this.chapterReward);
    if (!isWin) this.onQuickLost();
    this.endQuick();
    return false;
  }

  endQuick(): void {
    this.isInQuick = false;
    this.sendNotification('QUICK_RUN_OVER', this.type);
  }

  /** Hands over what the quick run has won, so that the next run starts from nothing. */
  takeQuickReward(): readonly ItemInfo[] {
    const { quickReward } = this;
    this.quickReward = [];
    this.chapterReward = [];
    return quickReward;
  }

  protected onQuickLost(): void {}
}
