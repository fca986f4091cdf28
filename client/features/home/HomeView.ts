import type { GuideStep } from '../../../common/enums/guide.ts';
import { VisitRewardType } from '../../../common/enums/home.ts';
import { PieceShopType } from '../../../common/enums/shop.ts';
import { MainTaskType, TaskStatus } from '../../../common/enums/welfare.ts';
import { type PlayerId, samePlayer } from '../../../common/player-id.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { Point, Rectangle } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Image } from '../../engine/widgets/image.ts';
import { isSelf } from '../../model/player.ts';
import { itemOf } from '../../model/rewards.ts';
import { mark } from '../../ui/badges.ts';
import { AdventureHeroView } from '../../ui/common/AdventureHeroView.ts';
import { HeroActionInfo } from '../../ui/common/HeroActionInfo.ts';
import { fade } from '../../ui/effects.ts';
import { getCatMiaow } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { type BadgePlace, type ScreenName, UIManager } from '../../ui/UIManager.ts';
import type { Spot } from './BalloonInfo.ts';
import { BalloonItemView } from './BalloonItemView.ts';
import { HomeUI } from './HomeUI.ts';

/** The menus that only the player's own home has. */
const homeMenus = ['MainActivityMenuView', 'MoreView'] as const;

const MAX_WANDERING_HEROES = 2;
const HERO_SCALE = 0.7;
const DARK = { alpha: 0.5, ms: 500 };
/** The areas in which balloons drift, chosen so that they touch no button, sign, cat or other balloon. */
const SKIES = [new Rectangle(404, 14, 40, 76), new Rectangle(160, 14, 36, 22), new Rectangle(624, 14, 12, 26)];
/** The storage key under which the device keeps the positions of the player's own balloons. */
const BALLOON_STORAGE_KEY = 'balloonCoor';
const BALLOON_SAVE_INTERVAL_S = 5;
/** The highest level at which an idle player is still pointed to the dungeon map. */
const LAST_BEGINNER_LEVEL = 25;

interface House {
  readonly leadsTo: () => ScreenName;
  /** How many things are waiting in the house. `dot` is the position of its red dot. */
  readonly count?: () => number;
  readonly dot?: BadgePlace;
  /** Shows the count in the red dot. */
  readonly isNumber?: boolean;
}
const reminders = () => GameData.ReminderProxy;
const houses = {
  btn_family: {
    leadsTo: () => 'ActivityDungeonView',
    count: () => reminders().getActivityDungeon(),
    dot: { x: 150, y: 28 },
  },
  btn_shop: { leadsTo: () => 'ShopEntranceView', count: countFreeShops, dot: { x: 42, y: 94 } },
  btn_work: { leadsTo: () => 'WorkView', count: () => reminders().getWork(), dot: { x: 190, y: 120 } },
  btn_mail: {
    leadsTo: () => 'MessageView',
    count: () => reminders().getMenuMessage(),
    dot: { x: 58, y: 4 },
    isNumber: true,
  },
  btn_adventure: { leadsTo: () => 'PlanetMapView' },
  btn_bar: { leadsTo: () => 'DrawView', count: () => reminders().getDraw(), dot: { x: 164, y: 120 } },
  btn_arena: { leadsTo: () => 'RaceView', count: () => reminders().getRace(), dot: { x: 156, y: 96 } },
  btn_unknown: { leadsTo: () => 'AdventureView', count: () => reminders().getAdventure(), dot: { x: 136, y: 72 } },
  btn_tree: {
    leadsTo: () => GameData.FamilyProxy.entrance,
    count: () => reminders().getFamily(),
    dot: { x: 118, y: 96 },
  },
} satisfies Record<string, House>;
type HouseName = keyof typeof houses;
const houseNames = Object.keys(houses) as HouseName[];

function countFreeShops(): number {
  return Object.values(PieceShopType).filter(type => reminders().getShopFreeRefreshTimes(type)).length;
}

/** The tutorial steps that point at a house. One that waits does not start right after the step before it. */
const guides: readonly { house: HouseName; step: GuideStep; needWait?: boolean }[] = [
  { house: 'btn_work', step: 'home.work' },
  { house: 'btn_unknown', step: 'home.adventure' },
  { house: 'btn_bar', step: 'home.recruiting' },
  { house: 'btn_adventure', step: 'home.map', needWait: true },
  { house: 'btn_arena', step: 'home.arena' },
  { house: 'btn_family', step: 'home.dailyDungeons', needWait: true },
];

/** The town: the player's own, or that of a friend whom the player visits. */
export class HomeView extends screen(() => HomeUI)<{ status?: PrimarySystemView }> {
  heroViews: readonly AdventureHeroView[] = [];
  /** The ms since a cat last spoke unprompted. */
  private speakCnt = 0;
  private secondsShown = 0;
  /** The balloon views, by slot. */
  private readonly balloons = new Map<number, BalloonItemView>();
  balloonPlayerId: PlayerId = 0;

  protected override createChildren(): void {
    const { GuideProxy, ReminderProxy, VisitProxy, WorkProxy } = GameData;
    for (const name of houseNames) {
      this[name].clickHandler = () => {
        if (VisitProxy.isVisiting) UIManager.showToast('阁下留步，要家园主人才可进入哦');
        else UIManager.startup(houses[name].leadsTo());
      };
    }
    const isAvailable = () => !VisitProxy.isVisiting;
    for (const { house, step, needWait } of guides) {
      GuideProxy.registerGuide(step, this[house], { needWait, isAvailable });
    }
    ReminderProxy.registerReminder(this, 'any', () => this.refreshReminder());
    WorkProxy.requestWorkData();
  }

  protected override onOpened(): void {
    for (const name of ['AdventureView', 'PlanetMapView', 'WorkView'] as const) UIManager.shutdown(name, false);
    UIManager.closeLayer(UIManager.secondLayer);
    const { SystemProxy } = GameData;
    const scene = this.params.status || PrimarySystemView.HomeView;
    if (scene === SystemProxy.currPrimarySystemView) this.showResidents();
    // Setting the scene sends a notification, which also refreshes this view.
    else SystemProxy.currPrimarySystemView = scene;
    GameData.facade.sendNotification(EnumCoreNotify.StartGuide);
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  protected override onClosed(): void {
    for (const menu of homeMenus) UIManager.shutdown(menu);
  }

  protected override onDestroy(): void {
    super.onDestroy();
    this.rememberCoor();
  }

  /** Replaces the wandering cats and balloons with those of the home's current owner. */
  showResidents(): void {
    const { FriendProxy, RoleProxy, UserProxy, VisitProxy } = GameData;
    const { isVisiting } = VisitProxy;
    const host = isVisiting && FriendProxy.getOrCreatePlayer(FriendProxy.curVisitFriendID);
    const heroes = host ? [...host.heroInfoDic.values()] : RoleProxy.heroInfos;
    for (const hero of this.heroViews) hero.destroy();
    this.heroViews = heroes.slice(0, MAX_WANDERING_HEROES).map(({ id }) => this.addWanderingHero(id));
    this.speakCnt = 0;
    this.refreshBalloon(host ? host.id : UserProxy.userInfo.id);
    this.refreshReminder();
    for (const menu of homeMenus) {
      if (isVisiting) UIManager.shutdown(menu);
      else if (!UIManager.has(menu)) UIManager.startup(menu);
    }
  }

  /** Called when the player has won a hero. It joins the wandering cats if there are too few. */
  onHeroGained(): void {
    if (this.heroViews.length < MAX_WANDERING_HEROES) this.showResidents();
  }

  private addWanderingHero(heroID: number): AdventureHeroView {
    const { A1, A2, A3 } = this.box_actionareas.in;
    const { x, y, width, height } = [A1, A2, A3][Math.floor(Math.random() * 3)]!;
    const hero = this.box_center.addChild(new AdventureHeroView());
    hero.init(heroID);
    hero.scale(HERO_SCALE);
    hero.actionInfo = new HeroActionInfo(new Rectangle(x, y, width, height), GameData.tables.work.action);
    hero.hangUp(true);
    hero.on('click', this, () => {
      hero.speak();
      GameData.SoundProxy.playSound(getCatMiaow());
    });
    return hero;
  }

  /** Makes a random cat speak, preferring one that is not speaking already. */
  heroSpeak(): void {
    const silent = this.heroViews.filter(hero => !hero.isSpeaking);
    const hero = pick(silent.length ? silent : this.heroViews);
    hero?.speak();
  }

  update(ms: number): void {
    if (!this.isVisibleOnStage) return;
    for (const hero of this.heroViews) hero.update(ms);
    for (const balloon of this.balloons.values()) balloon.update(ms);
  }

  passSecond(): void {
    // A write to the device's storage blocks for up to a millisecond, so it is done between two frames.
    if (this.isVisibleOnStage && ++this.secondsShown % BALLOON_SAVE_INTERVAL_S === 0)
      setTimeout(() => this.destroyed || this.rememberCoor());
    this.speakCnt = (this.speakCnt + 1000) % GameData.tables.signature.homeRefreshTime;
    if (this.speakCnt === 0 && this.isVisibleOnStage) this.heroSpeak();
  }

  // Balloons

  showsHomeOf(playerId: PlayerId): boolean {
    return samePlayer(playerId, this.balloonPlayerId);
  }

  /** Shows a player's balloons. If they are shown already, they are rebuilt only with `force`. */
  refreshBalloon(playerId: PlayerId, force = false): void {
    if (!force && this.showsHomeOf(playerId)) return;
    this.rememberCoor();
    for (const balloon of this.balloons.values()) balloon.destroy();
    this.balloons.clear();
    this.balloonPlayerId = playerId;

    const { VisitProxy } = GameData;
    for (const [place, type] of VisitProxy.getRewardRecord(playerId) ?? []) {
      if (type !== VisitRewardType.Balloon && type !== VisitRewardType.BigBalloon) continue;
      const balloon = this.box_balloon.addChild(Object.assign(new BalloonItemView(), { name: `balloon${place}` }));
      balloon.init(SKIES[place % SKIES.length]!, this.savedSpot(place));
      const collect = () => {
        if (VisitProxy.requestHelp(playerId, place)) balloon.img_balloon.off('click', this, collect);
      };
      balloon.img_balloon.on('click', this, collect);
      this.balloons.set(place, balloon);
    }
  }

  private savedSpot(place: number): Spot | undefined {
    const { LocalProxy, VisitProxy } = GameData;
    const isOwn = isSelf(this.balloonPlayerId);
    const spots =
      VisitProxy.balloonCoor.get(this.balloonPlayerId) ?? (isOwn && LocalProxy.get<Spots>(BALLOON_STORAGE_KEY));
    return spots ? spots[place] : undefined;
  }

  /** Saves the balloons' positions, so that they are in the same place when the player returns. */
  rememberCoor(): void {
    const spots: Record<number, Spot> = {};
    for (const [place, { x, y }] of this.balloons) spots[place] = { x, y };
    if (!this.balloons.size) return;
    GameData.VisitProxy.balloonCoor.set(this.balloonPlayerId, spots);
    if (isSelf(this.balloonPlayerId)) GameData.LocalProxy.set(BALLOON_STORAGE_KEY, spots);
  }

  /** Plays the opening of a balloon's gift. */
  onCollectReward(place: number, rewards: readonly ItemInfo[]): void {
    const balloon = this.balloons.get(place);
    if (!balloon) {
      GameData.ItemProxy.push(rewards);
      return;
    }
    this.balloons.delete(place);
    this.changeMask(true);
    const spot = this.box_balloon.toStage(new Point(balloon.x, balloon.y));
    // Move the balloon above the dimming mask without shifting it on screen.
    this.addChild(balloon);
    this.fromStage(spot);
    balloon.pos(spot.x, spot.y).release(() => {
      this.changeMask(false);
      GameData.ItemProxy.push(rewards);
    });
  }

  /** Lets a balloon of the player's own fly off that a visitor has collected, and shows what the player gains by it. */
  onBalloonCollected(place: number, gains: readonly ItemInfo[]): void {
    this.balloons.get(place)?.flyOff();
    this.balloons.delete(place);
    // Under another screen nobody sees the balloon leave. The inbox tells of it as well.
    if (!UIManager.getNeedShowMainUI()) return;
    for (const { id, amount } of gains) UIManager.showToastProperty(id, amount, true);
  }

  /** Removes a balloon that another player collected first. */
  loseBalloon(place: number): void {
    this.balloons.get(place)?.destroy();
    this.balloons.delete(place);
  }

  private changeMask(isDark: boolean): void {
    const { img_mask } = this;
    tweens.stop(img_mask);
    img_mask.mouseEnabled = isDark;
    tweens.to<Image>(img_mask, { alpha: isDark ? DARK.alpha : 0, visible: isDark }, DARK.ms);
  }

  // Reactions to notifications

  /** Hides the cats and balloons while a screen is open over the town. */
  toggleUI(): void {
    const isFree = UIManager.getNeedShowMainUI();
    for (const node of [this.box_balloon, ...this.heroViews]) fade(node, isFree);
  }

  refreshReminder(): void {
    const { isVisiting } = GameData.VisitProxy;
    for (const name of houseNames) {
      const { count, dot, isNumber }: House = houses[name];
      if (count) mark(this[name], isVisiting ? 0 : count(), dot, isNumber);
    }
  }

  /** Points an idle player at the house where the current quest continues. */
  checkCustomGuide(): void {
    const { GuideProxy, MainTaskProxy, UserProxy, VisitProxy } = GameData;
    const quest = MainTaskProxy.getCurrTask();
    if (!quest || VisitProxy.isVisiting || MainTaskProxy.currTaskStatus !== TaskStatus.Running) return;
    const isMapQuest = quest.questType === MainTaskType.Dungeon || quest.questType === MainTaskType.PlayerLevel;
    const pointAt = (house: HouseName) => GuideProxy.startupSpecialGuide(this[house], { isIdle: true });
    if (isMapQuest && !UserProxy.hasLv(LAST_BEGINNER_LEVEL + 1)) pointAt('btn_adventure');
    if (quest.questType === MainTaskType.Adventure) pointAt('btn_unknown');
  }
}

type Spots = Readonly<Record<number, Spot>>;

const pick = <T>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)];

export class HomeViewMediator extends ScreenMediator<HomeView> {
  override interests = [
    on('FRAME_LOOP', ms => this.view.update(ms)),
    on('SECOND_LOOP', () => this.view.passSecond()),
    on(['PrimarySystemViewChanged', 'VISIT_FRIEND'], () => this.view.showResidents()),
    // A hidden page may never come back, so save the balloon positions now.
    on('EnterBackground', () => this.view.rememberCoor()),
    on(['ON_VIEW_OPEN', 'ON_VIEW_CLOSED'], () => this.view.toggleUI()),
    on('StartWeakUI', () => this.view.checkCustomGuide()),
    on('HomeTapped', () => this.view.heroSpeak()),
    on('s2c_active_player_hero_notify', () => this.view.onHeroGained()),

    on('s2c_get_player_home_data_response', ({ player_id = 0 }) => {
      const isShown = samePlayer(player_id, GameData.FriendProxy.curVisitFriendID);
      if (GameData.VisitProxy.isVisiting && isShown) this.view.refreshBalloon(player_id, true);
    }),
    on('s2c_welfare_item_data_notify', () => {
      if (!GameData.VisitProxy.isVisiting) this.view.refreshBalloon(GameData.UserProxy.userInfo.id, true);
    }),
    // A balloon takes one tap, whose request may have been lost with the line.
    on('s2c_player_login_complete_notify', () => this.view.refreshBalloon(this.view.balloonPlayerId, true)),
    on('s2c_get_welfare_item_response', ({ result, player_id = 0, item_pos = 0, reward }) => {
      const rewards = reward.map(itemOf);
      if (!this.view.showsHomeOf(player_id)) GameData.ItemProxy.push(rewards);
      else if (result) this.view.loseBalloon(item_pos);
      else this.view.onCollectReward(item_pos, rewards);
    }),
    on('s2c_welfare_item_be_collected_notify', ({ item_pos = 0, reward }) => {
      if (!GameData.VisitProxy.isVisiting) this.view.onBalloonCollected(item_pos, reward.map(itemOf));
    }),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    HomeView: { status?: PrimarySystemView };
  }
}
