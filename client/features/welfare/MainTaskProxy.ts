import { MainTaskType, TaskStatus } from '../../../common/enums/welfare.ts';
import type { s2c_main_quest_data_notify } from '../../../common/messages.ts';
import type { MainTaskInfo } from '../../../common/tables/welfare.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** For each quest type, opens the screen where the quest continues. */
const places: Readonly<Record<number, (quest: MainTaskInfo) => unknown>> = {
  [MainTaskType.Adventure]: () => UIManager.startup('AdventureView'),
  [MainTaskType.HeroLevelUp]: () => UIManager.startup('HeroDetailView', { guideTargetName: 'btn_upgradelv' }),
  [MainTaskType.HeroStarUp]: () => UIManager.startup('HeroDetailView', { guideTargetName: 'btn_upgradestar' }),
  [MainTaskType.RescueHero]: () => UIManager.startup('AdventureView'),
  [MainTaskType.StrengthenEquipTotal]: () => UIManager.startup('HeroDetailView'),
  [MainTaskType.Fortune]: () => UIManager.startup('FortuneView', { guideTargetName: 'btn_draw' }),
  [MainTaskType.Dungeon]: ({ number1: [kind = 1] }) => UIManager.startup('PlanetMapView', { selectedIndex: kind - 1 }),
  [MainTaskType.SendVitality]: () => UIManager.startup('FriendView', { guideAction: 'SendVitality' }),
  [MainTaskType.Chat]: () => UIManager.startup('ChatView'),
  [MainTaskType.Work]: () => UIManager.startup('WorkView', { guideTargetName: 'btn_getreward' }),
  [MainTaskType.Shop]: () => UIManager.startup('ShopView'),
  [MainTaskType.Arena]: () => UIManager.startup('RaceView'),
  [MainTaskType.StrengthenEquip]: () => UIManager.startup('HeroDetailView'),
  [MainTaskType.EquipQuality]: () => UIManager.startup('ActivityDungeonView', { guideAction: 'GetEquip' }),
  [MainTaskType.BattleValue]: () => UIManager.startup('BattleArrayView'),
  [MainTaskType.Favorite]: () => UIManager.startup('CollectView', { guideAction: 'Favorite' }),
  [MainTaskType.PlayerLevel]: () => UIManager.startup('PlanetMapView'),
};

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
    else if (quest && !dontGo) places[quest.questType]?.(quest);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    MainTaskProxy: MainTaskProxy;
  }
}
