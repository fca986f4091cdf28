// The firing cycle of the bombardment screen.
//
// The hero whose turn it is runs in, curls up and is loaded (`refreshCurrHero`). The cursor then sweeps the aim bar until
// a tap or the auto mode fires (`fire`). The request leaves at once, the shell a moment later, and the model tells when it
// hits (`land`). Number, gold and banner show when both have arrived: the shell at the planet, and the server's reply here.

import { HitType } from '../../../common/enums/battle.ts';
import { isBestShell, shellAt, shotReward } from '../../../common/rules/world-boss.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import { clamp, Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import { Node } from '../../engine/display/node.ts';
import { BattleAttackEffect } from '../../ui/battle/animation-effects.ts';
import { EffectList } from '../../ui/battle/BattleEffect.ts';
import { BattleDamageEffect } from '../../ui/battle/text-effects.ts';
import { playOnce } from '../../ui/effects.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getHeroAnim, getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { HeroAction, HeroAnimation } from '../../ui/widgets/HeroAnimation.ts';
import { type Animation, PoolManager } from '../../ui/widgets/PoolManager.ts';
import { LoopingSkeleton } from './LoopingSkeleton.ts';
import { FLIGHT_MS, LAUNCH_DELAY_MS, type Shot } from './WorldBossProxy.ts';
import type { WorldBossView } from './WorldBossView.ts';

export const CANNON_SKELETON = getUIEffectSkeleton('dapao');

const CURSOR_PX_PER_MS = 0.4;
const RUN_IN_PX = 500;
const RUN_IN_MS = 1000;
const CURL_UP_MS = 500;
const RELOAD_MS = 1000;
/** How far a shot from either end of the aim bar leans from the vertical. */
const SPREAD_RADIANS = (10 * Math.PI) / 180;
const HERO_SCALE = 0.6;
const HERO_CELLS = 5;
/** The fields of a battle's damage record that mean nothing here. */
const NO_FIGHTERS = { scrPos: 0, dstPos: 0, skillId: 0, effectId: 0, hpRemain: 0, isCure: false };

/** A shell from the tap to the hit. Its points are in the coordinates of the scene. */
interface Flight {
  readonly shot: Shot;
  readonly from: Point;
  readonly target: Point;
  /** The curve's control point lies straight above `from`, at this height. */
  readonly controlY: number;
  /** The ms since the launch; negative before it. */
  time: number;
}

export class Cannon {
  private readonly view: WorldBossView;
  private readonly model = GameData.WorldBossProxy;
  private readonly ship: LoopingSkeleton;
  private readonly effects = new EffectList();
  /** The shots that have landed before their reply, with the stage point of each impact. */
  private readonly unanswered = new WeakMap<Shot, Point>();
  /** Owns the timers of the running reload, so that a new reload can cancel them. */
  private readonly reloadTimers = {};
  private hero: Animation | null = null;
  private flight: Flight | null = null;
  private cursorDirection = 1;

  constructor(view: WorldBossView) {
    this.view = view;
    const stand = view.box_ship.addChildAt(new Node().pos(130, 296).scale(0.8), 0);
    this.ship = new LoopingSkeleton(stand, 'stand2');
    this.ship.show(CANNON_SKELETON);
    view.box_ship.on('press', this, () => {
      this.setAutoMode(false);
      this.fire();
    });
    view.btn_autoon.clickHandler = () => this.setAutoMode(true);
    view.btn_autooff.clickHandler = () => this.setAutoMode(false);
    view.reloadAni.on('complete', this, () => this.onLoaded());
    view.switchFireCursorAni.index = view.switchFireCursorAni.count;
  }

  /** Ends whatever is under way, and returns the skeletons and effects to their pools. */
  release(): void {
    this.cancelReload();
    clock.cancelAll(this);
    this.model.isFiring = false;
    this.effects.end();
    this.ship.show('');
    PoolManager.recoverSkeleton(this.hero);
  }

  /** One frame step. */
  update(deltaTime: number): void {
    const { isJoin, isReloading, currFirePos } = this.model;
    if (this.flight) this.fly(this.flight, deltaTime);
    else if (isJoin && !isReloading && currFirePos) this.moveCursor(deltaTime);
    // The effects are drawn above all screens of this layer, so they would also lie over a popup.
    if (UIManager.secondLayer.children.findLast(UIManager.has) === this.view) this.effects.update(deltaTime);
    else this.effects.end();
  }

  /** Ends a rest whose cool-down is over, a flight whose window is, and a pause of the auto mode. */
  updateSecond(): void {
    const { model, flight } = this;
    if (!model.isInBattle()) model.endFlight();
    else if (!flight && !model.currFirePos && model.checkCurrFirePos()) this.refreshCurrHero();
    this.checkAutoFire();
  }

  // Reloading

  /** Lets the hero whose turn it is run in, or shows that all heroes rest. */
  refreshCurrHero(): void {
    const { model, view } = this;
    if (!model.isInBattle() || this.flight) return;
    this.cancelReload();
    model.checkCurrFirePos();
    const positions = [...model.heroes.keys()];
    const cells = Array.from({ length: HERO_CELLS }, (_, index) => positions[index] ?? 0);
    view.list_hero.show(cells, (cell, position) => cell.show(position));

    const heroID = model.heroes.get(model.currFirePos);
    if (!heroID) {
      view.switchFireCursorAni.play(view.switchFireCursorAni.index);
      return;
    }
    view.switchFireCursorAni.playBack();
    model.isReloading = true;
    const hero = PoolManager.updateSkeleton(this.hero, getHeroAnim(heroID), loaded =>
      HeroAnimation.play(loaded, HeroAction.RUN, true),
    );
    this.hero = view.box_currhero.addChild(hero.scale(HERO_SCALE).pos(-RUN_IN_PX, 0));
    hero.alpha = 1;
    tweens.to<Node>(hero, { x: 0 }, RUN_IN_MS, 'linear', () => this.curlUp(hero));
  }

  private curlUp(hero: Animation): void {
    if (!this.model.isInBattle()) return;
    const { herotransformAni, reloadAni, catIntoShipAni } = this.view;
    hero.stop();
    tweens.to<Node>(hero, { scaleX: 0, scaleY: 0, alpha: 0 }, CURL_UP_MS);
    playOnce(herotransformAni);
    GameData.SoundProxy.playSound(ResManifest.worldbossChangeShellSound);
    reloadAni.play();
    catIntoShipAni.stop(0);
    clock.after(0.3 * RELOAD_MS, this.reloadTimers, () => catIntoShipAni.play());
    clock.after(0.6 * RELOAD_MS, this.reloadTimers, () => catIntoShipAni.stop(0));
    clock.after(0.7 * RELOAD_MS, this.reloadTimers, () => this.ship.play('stand1'));
  }

  private onLoaded(): void {
    this.cancelReload();
    this.checkAutoFire();
  }

  private cancelReload(): void {
    clock.cancelAll(this.reloadTimers);
    this.view.reloadAni.index = 0;
    this.model.isReloading = false;
    if (this.hero) tweens.stop(this.hero.removeSelf());
  }

  // Aiming

  private get cursorRange(): number {
    return this.view.box_track.width - this.view.img_cursor.width;
  }

  private moveCursor(deltaTime: number): void {
    const { img_cursor } = this.view;
    const { cursorRange } = this;
    img_cursor.x = clamp(img_cursor.x + CURSOR_PX_PER_MS * this.cursorDirection * deltaTime, 0, cursorRange);
    if (img_cursor.x === 0) this.cursorDirection = 1;
    if (img_cursor.x === cursorRange) this.cursorDirection = -1;
  }

  private setAutoMode(isOn: boolean): void {
    this.model.setAutoMode(isOn);
    this.refreshAutoMode();
  }

  refreshAutoMode(): void {
    const { btn_autoon, btn_autooff, lab_autofight } = this.view;
    btn_autooff.visible = lab_autofight.visible = this.model.autoMode;
    btn_autoon.visible = !this.model.autoMode;
    this.checkAutoFire();
  }

  private checkAutoFire(): void {
    const { min, max } = GameData.tables.world_boss.shellTime;
    if (!this.model.autoMode) clock.cancel(this, this.fire);
    else if (this.model.canFire() && !clock.isPending(this, this.fire)) {
      const delayMs = Math.round(min + Math.random() * (max - min));
      GameTool.log(`${delayMs}ms preparing fire`);
      clock.after(delayMs, this, this.fire);
    }
  }

  // The shot

  private fire(): void {
    // An automatic shot may fall due just after the window has closed. That must not raise a toast.
    if (this.flight || !this.model.isInBattle()) return;
    const { img_cursor, box_ship, box_boss } = this.view;
    const ratio = Math.round((100 * img_cursor.x) / this.cursorRange) / 100;
    const shot = this.model.requestFireBoss(shellAt(GameData.tables, ratio));
    if (!shot) return;
    const distance = box_ship.y - box_boss.y - box_boss.height / 3;
    const lean = (2 * ratio - 1) * SPREAD_RADIANS;
    GameTool.info('onFire:', ratio, 90 - (lean * 180) / Math.PI);
    const from = new Point(box_ship.x + box_ship.width / 2 - 10, box_ship.y);
    const target = new Point(from.x + distance * Math.sin(lean), from.y - distance * Math.cos(lean));
    this.flight = { shot, from, target, controlY: from.y - 2 * distance, time: -LAUNCH_DELAY_MS };
    this.ship.play('attack');
  }

  private launch(): void {
    const { box_bullet, trailingAni, catAni, fireAni } = this.view;
    box_bullet.visible = true;
    trailingAni.rotation = -90;
    trailingAni.play();
    catAni.play();
    playOnce(fireAni);
    GameData.SoundProxy.playSound(ResManifest.worldbossFireSound);
  }

  private fly(flight: Flight, deltaTime: number): void {
    const { box_bullet, trailingAni } = this.view;
    const { from, target, controlY, time: before } = flight;
    flight.time += deltaTime;
    const passes = (time: number) => before < time && flight.time >= time;
    if (passes(0)) this.launch();
    if (passes(FLIGHT_MS / 2)) {
      trailingAni.rotation = 90;
      trailingAni.playBack();
    }
    if (flight.time >= 0) {
      const t = Math.min(1, flight.time / FLIGHT_MS);
      const y = (1 - t) ** 2 * from.y + 2 * t * (1 - t) * controlY + t ** 2 * target.y;
      box_bullet.pos(from.x + t ** 2 * (target.x - from.x), y).scale(0.5 + 0.5 * Math.sin(t * Math.PI));
    }
  }

  /** The shell has hit. */
  land(): void {
    const { view, flight } = this;
    // The screen may have been closed and opened again since the shot.
    if (!flight) return;
    const { shot, target } = flight;
    this.flight = null;
    view.box_bullet.visible = false;
    view.catAni.stop();
    const impact = view.box_scene.toStage(target);
    const explosion = PoolManager.get(BattleAttackEffect);
    this.effects.add(
      explosion.init(ResManifest.worldbossAtlas.worldbosshit, impact, { intervalTime: 100, scale: 1.4 }),
    );
    GameData.SoundProxy.playSound(ResManifest.worldbossHitSound);
    view.box_boss.flinch();
    this.unanswered.set(shot, impact);
    this.showResult(shot);
    this.refreshCurrHero();
  }

  /** Shows what a shot has done, if it has both landed and been accepted. */
  showResult(shot: Shot): void {
    const { tables, UserProxy, SoundProxy } = GameData;
    const { damage, shellID } = shot;
    const impact = this.unanswered.get(shot);
    if (!impact || damage === undefined) return;
    this.unanswered.delete(shot);
    const isPerfect = isBestShell(tables, shellID);
    const hitType = isPerfect ? HitType.CRITICAL : damage ? HitType.NORMAL : HitType.DODGE;
    UIManager.showGoldSplash(shotReward(tables, UserProxy.userInfo.lv)[0]?.amount ?? 0, impact.x, impact.y);
    this.effects.add(PoolManager.get(BattleDamageEffect).init({ ...NO_FIGHTERS, hitType, damage }, impact));
    this.view.refreshBossHP();
    if (!isPerfect) return;
    SoundProxy.playSound(ResManifest.greatResultSound);
    this.view.perfectAni.play();
  }
}
