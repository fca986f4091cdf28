// The parameter types of screens that menus and routes already open, but that are not built yet. When you build one,
// move its entry next to the screen.
import type { TimeActivityType } from '../../../common/enums/time-activity.ts';
import type { BattleInfo } from '../../model/BattleInfo.ts';

interface Tab {
  selectedIndex?: number;
}
interface Scheduled {
  type?: TimeActivityType;
}
/** The parameters of a gear chooser for the current hero. `mode` is 1 if the slot is empty. */
interface Choice {
  mode?: 0 | 1;
}
/** Makes the tutorial point at the control that the player came for. */
interface Hint {
  guideAction?: 'SendVitality' | 'Favorite';
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    AchievementAdditionView: object;
    AddConsumeView: Scheduled;
    AddRechargeView: Scheduled;
    AssistantView: object;
    BagPetTipView: { itemID: number };
    BagTalismanTipView: { itemID: number };
    ChatView: { channel?: number };
    ContinuityRechargeView: Scheduled;
    DailyConsumeView: Scheduled;
    DailyView: Tab;
    DreamLandView: object;
    EquipShopView: object;
    FamilyDungeonBattleView: { isKill: boolean };
    FamilyDungeonView: object;
    FamilyListView: object;
    FamilyShopView: object;
    FamilyView: object;
    FirstRechargeView: object;
    FriendDetailView: object;
    FriendView: Hint;
    GrabbingBattleVictoryView: { battleInfo: BattleInfo };
    GrabbingMineView: object;
    GrowFundView: object;
    HeroShopView: object;
    LevelGiftView: object;
    ManualEntranceView: object;
    MessageView: Tab;
    MonthCardView: object;
    PetListView: Tab;
    PetReplaceView: Choice;
    PetShopView: object;
    PetView: { petID?: number };
    PlanetAdventureView: object;
    RaceRankRewardView: object;
    RaceView: object;
    RechargeView: object;
    ResonateView: object;
    ServerOpenTargetView: object;
    ShopEntranceView: object;
    SignInView: object;
    StrongerView: object;
    TalismanListView: Tab;
    TalismanReplaceView: Choice;
    TalismanShopView: object;
    TalismanView: { talismanID?: number };
    TimeLimitBuyView: object;
    VipView: { vipLevel?: number };
    VisitView: { viewStack?: ScreenName };
    VitalityRebateView: object;
    WorldBossView: object;
  }
}
