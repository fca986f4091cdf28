import { VisitRewardType } from '../../../common/enums/home.ts';
import { PieceShopType } from '../../../common/enums/shop.ts';
import { MainTaskType, TaskStatus } from '../../../common/enums/welfare.ts';
import { type PlayerId, samePlayer } from '../../../common/player-id.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import type { ValueChangeType } from '../../app/value-change-types.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point, Rectangle } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Image } from '../../engine/widgets/image.ts';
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

const MOST_HEROES = 2;
const HERO_SCALE = 0.7;
const DARK = { alpha: 0.5, ms: 500 };
/** Between the roofs, and over them: here a balloon hides neither a sign nor a cat, nor the next balloon. */
const SKIES = [new Rectangle(404, 0, 40, 90), new Rectangle(160, 0, 36, 36), new Rectangle(624, 0, 12, 40)];
/** The device remembers where the player's own balloons are. */
const NOTEBOOK = 'balloonCoor';
const BALLOON_SAVE_INTERVAL_S = 5;
/** From the next level on players find the way by themselves. */
const BEGINNER = 25;

interface House {
  readonly leadsTo: () => ScreenName;
  /** What waits there, and where its red dot stands. */
  readonly count?: () => number;
  readonly dot?: BadgePlace;
  /** The dot tells the number. */
  readonly isNumber?: boolean;
}
const dots = () => GameData.ReminderProxy;
const houses = {
  btn_family: {
    leadsTo: () => 'ActivityDungeonView',
    count: () => dots().getActivityDungeon(),
    dot: { x: 150, y: 28 },
  },
  btn_shop: { leadsTo: () => 'ShopEntranceView', count: countFreeShops, dot: { x: 140, y: 94 } },
  btn_work: { leadsTo: () => 'WorkView', count: () => dots().getWork(), dot: { x: 190, y: 120 } },
  btn_mail: {
    leadsTo: () => 'MessageView',
    count: () => dots().getMenuMessage(),
    dot: { x: 58, y: 4 },
    isNumber: true,
  },
  btn_adventure: { leadsTo: () => 'PlanetMapView' },
  btn_bar: { leadsTo: () => 'DrawView', count: () => dots().getDraw(), dot: { x: 164, y: 120 } },
  btn_arena: { leadsTo: () => 'RaceView', count: () => dots().getRace(), dot: { x: 156, y: 96 } },
  btn_unknown: { leadsTo: () => 'AdventureView', count: () => dots().getAdventure(), dot: { x: 136, y: 72 } },
  btn_tree: { leadsTo: () => GameData.FamilyProxy.entrance },
} satisfies Record<string, House>;
type HouseName = keyof typeof houses;
const houseNames = Object.keys(houses) as HouseName[];

function countFreeShops(): number {
  return Object.values(PieceShopType).filter(type => dots().getShopFreeRefreshTimes(type)).length;
}

/** What may turn a red dot on or off here. */
const values: readonly ValueChangeType[] = [
  ...(['DrawCard', 'AdventureCard', 'Work', 'Race', 'FRIEND_RECV_REWARD', 'AddedFriend', 'MESSAGE_LIST'] as const),
  ...(['FamilyApply', 'FamilyDungeon', 'Shop', 'GrabbingMine', 'ActivityDungeon', 'LEVEL'] as const),
];

/** The first steps of the tutorial that lead to a house, by their modules. */
const guides: { readonly [N in HouseName]?: readonly number[] } = {
  btn_work: [100],
  btn_unknown: [101, 102, 103, 104, 105, 106, 107],
  btn_adventure: [115, 116, 117, 118, 119, 120, 124, 125, 126, 127, 128, 129, 137],
  btn_arena: [122],
  btn_family: [135, 136],
};

/** The town: the player's own, or that of a friend whom the player visits. */
export class HomeView extends screen(() => HomeUI)<{ status?: PrimarySystemView }> {
  heroViews: readonly AdventureHeroView[] = [];
  /** Ms since a cat last spoke up by itself. */
  private speakCnt = 0;
  private secondsShown = 0;
  /** By their places in the player's record. */
  private readonly balloons = new Map<number, BalloonItemView>();
  private balloonPlayerId: PlayerId = 0;

  protected override createChildren(): void {
    const { GuideProxy, ReminderProxy, VisitProxy, WorkProxy } = GameData;
    for (const name of houseNames) {
      this[name].clickHandler = () => {
        if (VisitProxy.isVisiting) UIManager.showToast('阁下留步，要家园主人才可进入哦');
        else UIManager.startup(houses[name].leadsTo());
      };
      for (const module of guides[name] ?? []) {
        GuideProxy.registerGuide(module, 1, this[name], { isAvailable: () => !VisitProxy.isVisiting });
      }
    }
    const refresh = () => clock.atFrameEnd(this, this.refreshReminder);
    for (const type of values) ReminderProxy.registerReminder(this, type, refresh);
    WorkProxy.requestWorkData();
  }

  protected override onOpened(): void {
    for (const name of ['AdventureView', 'PlanetMapView', 'WorkView'] as const) UIManager.shutdown(name, false);
    UIManager.closeLayer(UIManager.secondLayer);
    const { SystemProxy } = GameData;
    const scene = this.params.status || PrimarySystemView.HomeView;
    if (scene === SystemProxy.currPrimarySystemView) this.refreshView();
    // All who hear of it change with it, this view too.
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

  /** Has others walk about, as whose home it is has changed. */
  refreshView(): void {
    const { FriendProxy, RoleProxy, UserProxy, VisitProxy } = GameData;
    const { isVisiting } = VisitProxy;
    const host = isVisiting && FriendProxy.getOrCreatePlayer(FriendProxy.curVisitFriendID);
    const heroes = host ? [...host.heroInfoDic.values()] : RoleProxy.heroInfos;
    for (const hero of this.heroViews) hero.destroy();
    this.heroViews = heroes.slice(0, MOST_HEROES).map(({ id }) => this.letOut(id));
    this.speakCnt = 0;
    this.refreshBalloon(host ? host.id : UserProxy.userInfo.id);
    this.refreshReminder();
    for (const menu of homeMenus) {
      if (isVisiting) UIManager.shutdown(menu);
      else if (!UIManager.has(menu)) UIManager.startup(menu);
    }
  }

  /** Somebody new has come, and perhaps there is room in the street. */
  welcome(): void {
    if (this.heroViews.length < MOST_HEROES) this.refreshView();
  }

  private letOut(heroID: number): AdventureHeroView {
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

  /** One of the cats says something: this one, or one that is silent if there is any. */
  heroSpeak(): void {
    const silent = this.heroViews.filter(hero => !hero.isSpeaking);
    const hero = pick(silent.length ? silent : this.heroViews);
    hero?.speak();
  }

  update(ms: number): void {
    for (const hero of this.heroViews) hero.update(ms);
    for (const balloon of this.balloons.values()) balloon.update(ms);
  }

  passSecond(): void {
    if (++this.secondsShown % BALLOON_SAVE_INTERVAL_S === 0) this.rememberCoor();
    this.speakCnt = (this.speakCnt + 1000) % GameData.tables.signature.homeRefreshTime;
    if (this.speakCnt === 0) this.heroSpeak();
  }

  // Balloons

  /** Those of a player who is shown already stay as they are, unless their record is new: `force`. */
  refreshBalloon(playerId: PlayerId, force = false): void {
    if (!force && samePlayer(playerId, this.balloonPlayerId)) return;
    this.rememberCoor();
    for (const balloon of this.balloons.values()) balloon.destroy();
    this.balloons.clear();
    this.balloonPlayerId = playerId;

    const { VisitProxy } = GameData;
    for (const [place, type] of VisitProxy.getRewardRecord(playerId) ?? []) {
      if (type !== VisitRewardType.Balloon && type !== VisitRewardType.BigBalloon) continue;
      const balloon = this.box_balloon.addChild(Object.assign(new BalloonItemView(), { name: `balloon${place}` }));
      balloon.init(SKIES[place % SKIES.length]!, this.whereWas(place));
      balloon.img_balloon.once('click', this, () => VisitProxy.requestHelp(playerId, place));
      this.balloons.set(place, balloon);
    }
  }

  private whereWas(place: number): Spot | undefined {
    const { LocalProxy, UserProxy, VisitProxy } = GameData;
    const isOwn = samePlayer(this.balloonPlayerId, UserProxy.userInfo.id);
    const spots = VisitProxy.balloonCoor.get(this.balloonPlayerId) ?? (isOwn && LocalProxy.get<Spots>(NOTEBOOK));
    return spots ? spots[place] : undefined;
  }

  /** So that balloons are where they were when the player comes back. */
  rememberCoor(): void {
    const spots: Record<number, Spot> = {};
    for (const [place, { x, y }] of this.balloons) spots[place] = { x, y };
    if (!this.balloons.size) return;
    GameData.VisitProxy.balloonCoor.set(this.balloonPlayerId, spots);
    if (samePlayer(this.balloonPlayerId, GameData.UserProxy.userInfo.id)) GameData.LocalProxy.set(NOTEBOOK, spots);
  }

  /** Somebody has got what hung here: the player, unless there are no rewards. */
  onCollectReward(place: number, rewards: readonly ItemInfo[] = []): void {
    const balloon = this.balloons.get(place);
    if (!balloon) return;
    this.balloons.delete(place);
    this.changeMask(true);
    const spot = this.box_balloon.toStage(new Point(balloon.x, balloon.y));
    // Before the shade, at the same place.
    this.addChild(balloon);
    this.fromStage(spot);
    balloon.pos(spot.x, spot.y).release(() => {
      this.changeMask(false);
      GameData.ItemProxy.push(rewards);
    });
  }

  /** Somebody else was faster. */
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

  // What the game tells

  /** Nothing but the town itself is seen behind a screen. */
  toggleUI(): void {
    const isFree = UIManager.getNeedShowMainUI();
    for (const node of [this.box_balloon, ...this.heroViews]) fade(node, isFree);
  }

  refreshReminder(): void {
    const { isVisiting } = GameData.VisitProxy;
    for (const name of houseNames) {
      const { leadsTo, count, dot, isNumber }: House = houses[name];
      if (count) dots().mark(this[name], leadsTo(), isVisiting ? 0 : count(), dot, isNumber);
    }
  }

  /** The player has nothing better to do: a hint at the house where the quest gets on. */
  checkCustomGuide(): void {
    const { GuideProxy, MainTaskProxy, UserProxy, VisitProxy } = GameData;
    const quest = MainTaskProxy.getCurrTask();
    if (!quest || VisitProxy.isVisiting || MainTaskProxy.currTaskStatus !== TaskStatus.Running) return;
    const isMapQuest = quest.questType === MainTaskType.Dungeon || quest.questType === MainTaskType.PlayerLevel;
    if (isMapQuest && !UserProxy.hasLv(BEGINNER + 1)) GuideProxy.startupSpecialGuide(this.btn_adventure);
    if (quest.questType === MainTaskType.Adventure) GuideProxy.startupSpecialGuide(this.btn_unknown);
  }
}

type Spots = Readonly<Record<number, Spot>>;

const pick = <T>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)];

export class HomeViewMediator extends ScreenMediator<HomeView> {
  override interests = [
    on('FRAME_LOOP', ms => this.view.update(ms)),
    on('SECOND_LOOP', () => this.view.passSecond()),
    on('PrimarySystemViewChanged', () => this.view.refreshView()),
    // Perhaps for good.
    on('EnterBackground', () => this.view.rememberCoor()),
    on(['ON_VIEW_OPEN', 'ON_VIEW_CLOSED'], () => this.view.toggleUI()),
    on('StartWeakUI', () => this.view.checkCustomGuide()),
    on('s2c_active_player_hero_notify', () => this.view.welcome()),

    on('s2c_get_player_home_data_response', ({ player_id = 0 }) => {
      const isShown = samePlayer(player_id, GameData.FriendProxy.curVisitFriendID);
      if (GameData.VisitProxy.isVisiting && isShown) this.view.refreshBalloon(player_id, true);
    }),
    on('s2c_welfare_item_data_notify', () => {
      if (!GameData.VisitProxy.isVisiting) this.view.refreshBalloon(GameData.UserProxy.userInfo.id, true);
    }),
    on('s2c_get_welfare_item_response', ({ result, item_pos = 0, reward }) => {
      if (result) this.view.loseBalloon(item_pos);
      else
        this.view.onCollectReward(
          item_pos,
          reward.map(({ id = 0, amount = 0 }) => ({ id, amount })),
        );
    }),
    on('s2c_welfare_item_be_collected_notify', ({ item_pos = 0 }) => {
      if (!GameData.VisitProxy.isVisiting) this.view.onCollectReward(item_pos);
    }),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    HomeView: { status?: PrimarySystemView };
  }
}
