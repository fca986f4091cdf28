// The part of a scene in which fights play, shared by the battle screen and the adventure scene.
// It owns the fighters: `prepareForBattle` runs them in and then starts the replay, whose key frames `BattleManager` shows.
// The owning screen adds `interests` to its mediator, calls `battleOver` on BATTLE_OVER, and `destroy` when it closes.
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { call } from '../../engine/core/handler.ts';
import type { Node } from '../../engine/display/node.ts';
import { isOffense } from '../../model/BattleInfo.ts';
import { MARCH_PX_PER_MS } from '../common/AdventureHeroView.ts';
import { type Interest, on } from '../ScreenMediator.ts';
import { UIManager } from '../UIManager.ts';
import type { BattleControlsView } from './BattleControlsView.ts';
import { BattleHeroView } from './BattleHeroView.ts';
import { BattleManager } from './BattleManager.ts';
import type { StagePlaces } from './StagePlaces.ts';

/** How long beaten enemies take to vanish from a scene that goes on. */
const VANISH_MS = 1000;
/** The heal after a dream-land fight plays this long before the winners cheer. */
const CURE_MS = 500;

/** In a fight, effects and numbers come and go many times a second. */
function separateEffects(isFighting: boolean): void {
  for (const layer of [UIManager.battleSkillEffectLayer, UIManager.battleTextLayer]) layer.hasOwnDrawList = isFighting;
}

export class BattleStage {
  /** The fighters by position. The player's heroes stay between fights; enemies last for one. */
  readonly heroViewDic = new Map<number, BattleHeroView>();
  readonly interests: readonly Interest[] = [
    on('FRAME_LOOP', ms => this.update(ms)),
    on('UPDATE_BATTLE_KEYFRAME', () => this.manager?.updateKeyFrame()),
    on('BATTLE_STATE_CHANGE', () => this.onStopped()),
  ];

  private readonly places: StagePlaces;
  private readonly area: Node;
  private readonly controls: BattleControlsView;
  /** Exists from `prepareForBattle` to the end of that fight, so a stage ignores fights that play elsewhere. */
  private manager: BattleManager | null = null;
  private runInMs = 0;
  private runInLeftMs = 0;
  private startHandler?: Callback;

  /** `area` is the action area, 720 by 400, in which the fighters stand. */
  constructor(area: Node, controls: BattleControlsView, places: StagePlaces) {
    this.places = places;
    this.area = area;
    this.controls = controls;
  }

  /** Puts the layers of effects and numbers just above the layer of the scene that plays a fight. */
  static liftLayers(sceneLayer: Node): void {
    for (const layer of [UIManager.battleFieldLayer, UIManager.battleSkillEffectLayer, UIManager.battleTextLayer]) {
      layer.zOrder = sceneLayer.zOrder + 0.1;
      layer.visible = true;
    }
  }

  /** The speed in px per ms at which the scene should scroll to the left while the heroes run on the spot. */
  get speedX(): number {
    if (this.runInLeftMs) return MARCH_PX_PER_MS;
    return this.manager ? 0 : (this.heroViewDic.values().next().value?.speedX ?? 0);
  }

  /** The share of the run-in that is still to come, from 1 to 0. */
  get runInLeft(): number {
    return this.runInLeftMs && this.runInLeftMs / this.runInMs;
  }

  /** Shows these heroes, by position, and nobody else. A hero who already stands on its position stays. */
  setHeroes(lineup: Iterable<readonly [pos: number, heroID: number]>): void {
    const wanted = new Map(lineup);
    for (const [pos, actor] of this.heroViewDic) {
      if (wanted.get(pos) === actor.heroID) continue;
      this.heroViewDic.delete(pos);
      actor.destroy();
    }
    for (const [pos, heroID] of wanted) {
      if (this.heroViewDic.has(pos)) continue;
      const actor = this.area.addChild(new BattleHeroView());
      actor.init(heroID, pos);
      actor.originPos = this.places.of(pos);
      actor.goHome();
      this.heroViewDic.set(pos, actor);
    }
  }

  /** The player's heroes run on the spot for a while. The owner scrolls its scene by `speedX`. */
  march(ms: number): void {
    for (const [pos, actor] of this.heroViewDic) {
      if (isOffense(pos)) actor.moveTo(ms, actor.originPos.x, actor.originPos.y, true);
    }
  }

  /** Stages the loaded record: the heroes run, the enemies scroll in, and after `runInMs` the replay starts. */
  prepareForBattle(runInMs: number, startHandler?: Callback): void {
    const { battleInfo } = GameData.BattleFieldProxy;
    this.endStaging();
    this.manager = new BattleManager(this.heroViewDic, this.area, this.controls, this.places);
    separateEffects(true);
    this.controls.reset();
    this.setHeroes(battleInfo.heroInfos.map(({ pos, id }) => [pos, id]));
    for (const [pos, actor] of this.heroViewDic) actor.battleHeroInfo = battleInfo.getHeroByPos(pos);
    this.march(runInMs);
    this.runInMs = this.runInLeftMs = runInMs;
    this.startHandler = startHandler;
    this.placeEnemies();
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  /** Takes away the effects and the bars and brings back the scene's music. Everybody stays as the fight left them. */
  endStaging(): void {
    if (!this.manager) return;
    this.release();
    for (const actor of this.heroViewDic.values()) actor.battleOver();
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  /** Ends the fight in a scene that goes on: the enemies vanish, and fallen heroes get up again. */
  battleOver(): void {
    this.endStaging();
    for (const [pos, actor] of this.heroViewDic) {
      if (!actor.battleHeroInfo) continue;
      if (isOffense(pos)) {
        actor.battleHeroInfo = undefined;
        actor.goHome();
      } else {
        this.heroViewDic.delete(pos);
        actor.actDie();
        clock.after(VANISH_MS, actor, actor.destroy);
      }
    }
  }

  /** The fighters go with the action area; this ends what lives on other layers. */
  destroy(): void {
    this.release();
    // A fight that is closed midway runs on, and its next blows must find nobody.
    this.heroViewDic.clear();
  }

  private release(): void {
    clock.cancelAll(this);
    this.runInLeftMs = 0;
    if (!this.manager) return;
    this.manager.clearBattleEffects();
    this.manager = null;
    separateEffects(false);
  }

  private update(ms: number): void {
    if (this.runInLeftMs) {
      this.runInLeftMs = Math.max(0, this.runInLeftMs - ms);
      this.placeEnemies();
      if (!this.runInLeftMs) this.startBattle();
    }
    this.manager?.update(ms);
  }

  private placeEnemies(): void {
    for (const [pos, actor] of this.heroViewDic) {
      if (!isOffense(pos)) actor.x = actor.originPos.x + this.runInLeftMs * MARCH_PX_PER_MS;
    }
  }

  private endRunIn(): void {
    this.runInLeftMs = 0;
    for (const [pos, actor] of this.heroViewDic) {
      if (isOffense(pos)) actor.onMoveComplete();
      actor.goHome();
    }
  }

  private startBattle(): void {
    this.endRunIn();
    for (const actor of this.heroViewDic.values()) actor.startBattle();
    call(this.startHandler);
    GameData.BattleFieldProxy.start();
  }

  private onStopped(): void {
    if (!this.manager) return;
    const { battleInfo, isDreamFight } = GameData.BattleFieldProxy;
    if (this.runInLeftMs) this.endRunIn();
    for (const actor of this.heroViewDic.values()) actor.showSkeleton(true);
    if (isDreamFight) this.manager.showCure();
    if (!battleInfo.isWin) return;
    if (isDreamFight) clock.after(CURE_MS, this, this.cheer);
    else this.cheer();
  }

  private cheer(): void {
    this.manager?.clearBuffsAndShouts();
    for (const actor of this.heroViewDic.values()) actor.cheer();
  }
}
