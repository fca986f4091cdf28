// The parameter types of screens that menus and routes already open, but that are not built yet. When you build one,
// move its entry next to the screen.
import type { BattleInfo } from '../../model/BattleInfo.ts';

/** Makes the tutorial point at the control that the player came for. */
interface Hint {
  guideAction?: 'SendVitality' | 'Favorite';
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    AchievementAdditionView: object;
    AchievementView: object;
    DreamLandView: object;
    FamilyDonateView: object;
    FamilyDungeonBattleView: { isKill: boolean };
    FamilyDungeonView: object;
    FamilyListView: object;
    FamilyShopView: object;
    FamilyView: object;
    FriendDetailView: { type?: 0 | 1 };
    FriendView: Hint & { friendListType?: number };
    GrabbingBattleVictoryView: { battleInfo: BattleInfo };
    GrabbingMineView: object;
    PlanetAdventureView: object;
    RaceRankRewardView: object;
    RaceView: object;
    VisitView: { viewStack?: ScreenName };
    WorldBossView: object;
  }
}
