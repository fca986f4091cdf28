// Screens to come, to which the menus, the houses and the function list lead already. Who builds one takes it out of here
// and tells beside the screen what it is opened with.
import type { TimeActivityType } from '../../../common/enums/time-activity.ts';

interface Tab {
  selectedIndex?: number;
}
/** What drops this item is shown first. */
interface Search {
  findItemID?: number;
}
interface Recycling {
  viewType?: number;
}
interface Scheduled {
  type?: TimeActivityType;
}
/** Of something to wear, for the hero whom the hero screens are about: 1 for an empty place. */
interface Choice {
  mode?: 0 | 1;
}
/** The tutorial's hint at what the player came for. */
interface Hint {
  guideAction?: 'SendVitality' | 'Favorite' | 'GetEquip';
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ActivityDungeonView: Hint;
    AddConsumeView: Scheduled;
    AddRechargeView: Scheduled;
    AdventureView: object;
    AssistantView: object;
    BagView: { viewType?: 'Prop' };
    BattleArrayView: object;
    ChatView: { channel?: number };
    ContinuityRechargeView: Scheduled;
    DailyConsumeView: Scheduled;
    DailyView: Tab;
    DrawView: object;
    DreamLandView: object;
    EquipDungeonView: Search;
    EquipShopView: object;
    EquipSuitView: object;
    EquipView: { equipID: number };
    FamilyDungeonView: object;
    FamilyListView: object;
    FamilyShopView: object;
    FamilyView: object;
    FirstRechargeView: object;
    FriendView: Hint;
    GetEquipView: { viewType?: 'Talisman' | 'Pet' | 'Hero' };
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
    PlanetMapView: Tab & Search;
    RaceView: object;
    RankingView: object;
    RechargeView: object;
    RecycleEntranceView: object;
    RecycleHeroView: Recycling;
    RecycleMagicEquipView: Recycling;
    RecyclePetView: Recycling;
    ReplaceEquipView: Choice & { type: number; equipID?: number };
    ResonateView: object;
    ServerOpenTargetView: object;
    ShopEntranceView: object;
    SignInView: object;
    SoulDungeonView: Search;
    StrongerView: object;
    TalismanListView: Tab;
    TalismanReplaceView: Choice;
    TalismanShopView: object;
    TalismanView: { talismanID?: number };
    TimeLimitBuyView: object;
    VipView: { vipLevel?: number };
    VisitView: object;
    VitalityRebateView: object;
    WorkView: object;
    WorldBossView: object;
  }
}
