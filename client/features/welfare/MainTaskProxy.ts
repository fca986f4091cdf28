import { TaskStatus } from '../../../common/enums/welfare.ts';
import type { s2c_main_quest_data_notify } from '../../../common/messages.ts';
import type { MainTaskInfo } from '../../../common/tables/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { questJumps } from './jumps.ts';

/** The current main quest. The server decides when the chain advances. */
export class MainTaskProxy extends FeatureProxy {
  static override readonly NAME = 'MainTaskProxy';
  currTaskProgress = 0;
  currTaskStatus: number = TaskStatus.Running;
  private id = 0;

  /** The current quest; undefined after the last one. */
  getCurrTask(): MainTaskInfo | undefined {
    return GameData.tables.main_quest.quests.get(this.id);
  }

  canReward(): boolean {
    return this.currTaskStatus === TaskStatus.FinishNotRewarded;
  }

  updateTask({ main_quest_id, main_quest_progress, main_quest_status }: s2c_main_quest_data_notify): void {
    this.id = main_quest_id ?? 0;
    this.currTaskProgress = main_quest_progress ?? 0;
    this.currTaskStatus = main_quest_status ?? TaskStatus.Running;
    this.sendNotification(EnumCoreNotify.MainTaskUpdated);
  }

  /**
   * Claims the reward of a finished quest. For an unfinished one, opens the screen where it continues, unless `dontGo`.
   */
  requestReward(dontGo = false): void {
    if (GameData.AdventureProxy.isAdventuring || GameData.BattleFieldProxy.inBattle) return;
    const quest = this.getCurrTask();
    if (this.canReward()) SocketManager.sendMsg('c2s_get_main_quest_reward_request', { main_quest_id: this.id });
    else if (quest && !dontGo) questJumps[quest.questType]?.(quest);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    MainTaskProxy: MainTaskProxy;
  }
}
