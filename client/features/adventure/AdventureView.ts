// The adventure scene. A tap asks the server for a step; the reply starts the walk and the event's effect, and the
// event's ending (events.ts) follows. Every way through a step ends in `AdventureProxy.endEvent`, on whose
// notification the scene redraws itself and takes taps again.
import { BattleType } from '../../../common/enums/battle.ts';
import { SystemID } from '../../../common/ids.ts';
import type { EventInfo } from '../../../common/tables/adventure.ts';
import { GameData } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { Image } from '../../engine/widgets/image.ts';
import { BattleStage } from '../../ui/battle/BattleStage.ts';
import { StagePlaces } from '../../ui/battle/StagePlaces.ts';
import { MARCH_PX_PER_MS } from '../../ui/common/AdventureHeroView.ts';
import { fade } from '../../ui/effects.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getEventIcon, getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { AdventureUI, TILE_PX } from './AdventureUI.ts';
import { CageView } from './CageView.ts';
import { type EventShow, eventShows } from './events.ts';
import { STRIP_CAGE_SCALE } from './GuardStripView.ts';
import { showLooping } from './looping.ts';
import { SceneFight } from './SceneFight.ts';

const WALK_MS = 1300;
const REPLY_TIMEOUT_MS = 5000;
const FADE_MS = 500;
const CAGE_FLIGHT_MS = 800;
/** Where in the action area the event's icon or the cage stands when the walk ends. */
const EVENT_ICON_PLACE = { x: 520, y: 240 };
const PLACES = new StagePlaces([
  [250, 60],
  [240, 150],
  [230, 240],
  [110, -20],
  [100, 150],
  [90, 320],
]);

export class AdventureView extends screen(() => AdventureUI) {
  readonly battleStage = new BattleStage(this.box_actionarea, this.box_battle, PLACES);
  /** What lies on the road and scrolls with it: an event's icon, or the guard's cage. */
  private eventIcon: Node | null = null;
  private fight: SceneFight | null = null;

  private get isIdle(): boolean {
    return !GameData.AdventureProxy.isAdventuring && !GameData.BattleFieldProxy.hasBattle;
  }

  protected override createChildren(): void {
    onTap(this.box_scene, () => this.onBgClicked());
    onTap(this.box_challengeboss, () => this.onChallengeBossClicked());
    onTap(this.box_costitem, () => this.onBtnHowToGetClick());
    // The round sign hangs from the currency bars, clear of the player's box.
    this.box_battle.img_bunting.visible = false;
    Object.assign(this.box_battle.img_round, { centerX: undefined, right: 70 });
  }

  protected override onOpened(): void {
    const { AdventureProxy, GuideProxy, LampProxy, SoundProxy, SystemProxy, facade } = GameData;
    for (const name of ['HomeView', 'PlanetMapView'] as const) UIManager.shutdown(name, false);
    UIManager.closeLayer(UIManager.secondLayer);
    SystemProxy.currPrimarySystemView = PrimarySystemView.AdventureView;
    GuideProxy.registerGuide('adventure.walk', this.box_actionarea, { handler: () => this.onBgClicked() });
    GuideProxy.registerGuide('adventure.guard', this.box_challengeboss, {
      handler: () => this.onChallengeBossClicked(),
      // A step that a lost line has swallowed leaves the guard still to be found.
      isAvailable: () => LampProxy.canChallengeBoss() || LampProxy.canRescueHero(),
    });
    this.img_hascost.skin = this.img_costitem.skin = getItemIcon(AdventureProxy.cardID);
    UIManager.addTipItem(this.img_hascost, AdventureProxy.cardID);
    this.refreshView(false);
    if (SceneFight.hasRecord) this.prepareForBattle();
    SoundProxy.refreshPrimaryMusic();
    facade.sendNotification('HANG_UP_END');
    facade.sendNotification('StartGuide');
  }

  /** A quest or a link may lead away in the middle of a step. */
  protected override onClosed(): void {
    this.battleStage.destroy();
    this.fight?.release();
    this.abandonStep();
  }

  refreshView(isUpdate = true): void {
    this.updateHeroes();
    this.updateLampData(isUpdate);
    this.updateItemNumber();
    this.updateAdventureState();
  }

  /** Goes on after a lost line, which may have taken along the news that the guard is beaten. */
  resume(): void {
    const isFreeing = UIManager.has('RescueHeroTipView');
    if (this.isIdle && GameData.LampProxy.canRescueHero() && !isFreeing) UIManager.startup('RescueHeroTipView');
  }

  updateHeroes(): void {
    if (!this.isIdle || this.fight) return;
    const { BattleArrayProxy, RoleProxy } = GameData;
    const owned = new Set(RoleProxy.heroInfos.map(({ id }) => id));
    this.battleStage.setHeroes([...BattleArrayProxy.getBattleArray().battleHeroes].filter(([, id]) => owned.has(id)));
  }

  /** The strip does not give away the end of a seal fight, nor show the cage before it has flown there. */
  updateLampData(isUpdate = true): void {
    if (!this.fight && !(this.eventIcon instanceof CageView)) this.box_challengeboss.show(isUpdate);
  }

  updateItemNumber(): void {
    const { AdventureProxy, ItemProxy } = GameData;
    this.lab_hascostnum.text = `${ItemProxy.getItemCount(AdventureProxy.cardID)}`;
    showLooping(this.ani_noncost, this.glowBtnAni, !AdventureProxy.canAdventure());
  }

  updateAdventureState(): void {
    showLooping(this.box_forward, this.forwardAni, this.isIdle);
    if (this.isIdle) GameData.facade.sendNotification('StartNormalGuide');
  }

  toggleTweenUI(isShown: boolean): void {
    for (const node of [this.box_ui, this.box_actionarea]) fade(node, isShown, FADE_MS);
    if (isShown) this.updateAdventureState();
  }

  /** Scrolls the road past the heroes, who run on the spot. */
  update(ms: number): void {
    const distance = this.battleStage.speedX * ms;
    if (!distance) return;
    this.scenebg.x = (this.scenebg.x - distance) % TILE_PX;
    if (this.eventIcon) this.eventIcon.x -= distance;
  }

  // Taps

  onBgClicked(): void {
    if (!this.isIdle) return;
    clock.after(REPLY_TIMEOUT_MS, this, this.abandonStep);
    if (!GameData.AdventureProxy.requestAdventure(() => this.stopWaiting())) {
      clock.cancel(this, this.abandonStep);
      UIManager.showToast('阁下没有冒险卡喽~');
    }
    this.updateAdventureState();
  }

  private onChallengeBossClicked(): void {
    const { LampProxy } = GameData;
    if (!this.isIdle) return;
    if (LampProxy.canChallengeBoss() && !LampProxy.canRescueHero()) LampProxy.requestChanllengeBoss();
    else UIManager.startup('RescueHeroTipView');
    this.updateAdventureState();
  }

  private onBtnHowToGetClick(): void {
    const { AdventureProxy } = GameData;
    if (!this.isIdle || AdventureProxy.canAdventure()) return;
    const okHandler = () => this.destroyed || this.onBgClicked();
    UIManager.startup('ItemLessView', { itemID: AdventureProxy.cardID, okHandler, ignoreGetItemTip: true });
  }

  // A step

  private stopWaiting(): void {
    if (clock.isPending(this, this.abandonStep)) this.abandonStep();
  }

  private abandonStep(): void {
    clock.cancel(this, this.abandonStep);
    if (SceneFight.hasRecord) GameData.BattleFieldProxy.endBattle();
    GameData.AdventureProxy.endEvent();
  }

  enterAdventureEvent(): void {
    const { AdventureProxy } = GameData;
    const event = AdventureProxy.currentEvent;
    const show = event && eventShows[event.event];
    clock.cancel(this, this.abandonStep);
    if (!show || this.isOpponentMissing(show)) {
      if (show) UIManager.showToast('对手被你吓跑啦~');
      if (!this.fight) this.abandonStep();
      return;
    }
    // The reply may have come after the time-out.
    AdventureProxy.isAdventuring = true;
    this.putOnRoad(null);
    this.updateLampData();
    this.updateAdventureState();
    if (show.ending !== 'fight') this.battleStage.march(WALK_MS);
    if (show.hasIcon) this.showIcon(event);
    this.costVitalityAni.play();
    this.box_adventureeffect.play(event, show, () => this.onShowEventComplete(event, show));
  }

  private isOpponentMissing({ ending }: EventShow): boolean {
    if (ending === 'fight') return !SceneFight.hasRecord;
    return (ending === 'AttackFriendView' || ending === 'GuessRichView') && !GameData.AdventureProxy.hasAdventureTarget;
  }

  /** Replaces what lies on the road. The new icon starts so far to the right that the walk brings it to its place. */
  private putOnRoad(icon: Node | null): void {
    this.eventIcon?.destroy();
    this.eventIcon = icon;
    if (!icon) return;
    const walkPx = this.battleStage.heroViewDic.size ? MARCH_PX_PER_MS * WALK_MS : 0;
    this.box_actionarea.addChild(icon.pos(EVENT_ICON_PLACE.x + walkPx, EVENT_ICON_PLACE.y));
  }

  private showIcon(event: EventInfo): void {
    const icon = Object.assign(new Image(), { skin: getEventIcon(event.icon), anchorX: 0.5, anchorY: 1 });
    this.putOnRoad(icon);
    tweens.to<Node>(icon, { alpha: 0, y: EVENT_ICON_PLACE.y - 80 }, FADE_MS, 'linear', null, WALK_MS);
  }

  private onShowEventComplete(event: EventInfo, { ending }: EventShow): void {
    if (ending === 'toasts') this.showTreat(event);
    else if (ending === 'drop') clock.after(WALK_MS, this, this.showGetItem);
    else if (ending === 'guard') this.showCage();
    else if (ending === 'fight') this.prepareForBattle();
    else UIManager.startup(ending);
  }

  private showTreat(event: EventInfo): void {
    const { AdventureProxy, SoundProxy } = GameData;
    const { isWin } = AdventureProxy;
    const { multiple = 0, rewards = [] } = event.rewardStatuses.get(Number(isWin)) ?? {};
    if (multiple > 0) UIManager.showToastProperty(SystemID.GOLD, AdventureProxy.getEventGold() * multiple, true);
    for (const { id, amount } of rewards) UIManager.showToastProperty(id, amount, true);
    SoundProxy.playSound(isWin ? ResManifest.greatResultSound : ResManifest.goodResultSound);
    AdventureProxy.endEvent();
  }

  private showGetItem(): void {
    const { AdventureProxy, ItemProxy } = GameData;
    const closeHandler = () => AdventureProxy.endEvent();
    if (!ItemProxy.push(AdventureProxy.eventRewards, { closeHandler })) closeHandler();
  }

  /** The cage comes up the road, and then flies to its place in the strip. */
  private showCage(): void {
    const cage = new CageView().scale(0.9);
    this.putOnRoad(cage);
    const inStrip = this.box_challengeboss.box_lamp.toStage(new Point());
    const { x, y } = this.box_actionarea.fromStage(inStrip);
    const land = () => {
      this.putOnRoad(null);
      GameData.AdventureProxy.endEvent();
    };
    const goals = { x, y, scaleX: STRIP_CAGE_SCALE, scaleY: STRIP_CAGE_SCALE };
    tweens.to<Node>(cage, goals, CAGE_FLIGHT_MS, 'backIn', land, WALK_MS);
  }

  // A fight

  /** A seal fight starts at once. A step's fight waits for the step's reply, which a lost line may never bring. */
  onBattleReady(): void {
    if (GameData.BattleFieldProxy.battleType === BattleType.LAMP) this.prepareForBattle();
    else clock.after(REPLY_TIMEOUT_MS, this, this.abandonStep);
  }

  private prepareForBattle(): void {
    if (this.fight) return;
    if (!SceneFight.hasRecord) {
      this.abandonStep();
      return;
    }
    GameData.AdventureProxy.isAdventuring = true;
    this.fight = new SceneFight(this);
    this.fight.start(WALK_MS);
    this.updateAdventureState();
  }

  battleOver(): void {
    const { fight } = this;
    this.fight = null;
    fight?.end();
    if (fight) GameData.AdventureProxy.endEvent();
    else this.updateAdventureState();
  }
}

export class AdventureViewMediator extends ScreenMediator<AdventureView> {
  override interests = [
    on('FRAME_LOOP', ms => this.view.update(ms)),
    ...this.view.battleStage.interests,
    on('s2c_enter_adventure_response', () => this.view.enterAdventureEvent()),
    on(['s2c_add_player_item_notify', 's2c_del_player_item_notify'], () => this.view.updateItemNumber()),
    on('s2c_update_player_battlearray_notify', () => this.view.updateHeroes()),
    on('s2c_lamp_data_notify', () => this.view.updateLampData()),
    on('ADVENTURE_EVENT_OVER', () => this.view.refreshView()),
    on('s2c_player_login_complete_notify', () => this.view.resume()),
    on('SHOW_ADVENTURE_HEROES', () => this.view.toggleTweenUI(true)),
    on('HIDE_ADVENTURE_HEROES', () => this.view.toggleTweenUI(false)),
    on('BATTLE_READY', () => this.view.onBattleReady()),
    on('BATTLE_OVER', () => this.view.battleOver()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    AdventureView: object;
  }
}
