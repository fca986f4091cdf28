import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import { Handler } from '../../engine/core/handler.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getHeroAnim, getHeroPath, getHeroQualityColor } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { HeroAnimation } from '../widgets/HeroAnimation.ts';
import { HeroAction } from '../widgets/hero-actions.ts';
import { type Animation, PoolManager } from '../widgets/PoolManager.ts';
import type { HeroActionInfo } from './HeroActionInfo.ts';
import { onPaper } from './styles.ts';

/** The figure's frame. Where its feet are in it, and the point by which owners place it. */
const SIZE = 200;
const FEET = { x: 100, y: 200 };
const PLACE = { x: 100, y: 160 };
/** How tall heroes are, and bosses. */
const HEIGHT = 126;
const BOSS_HEIGHT = 180;
/** Of a skeleton, which is drawn for larger screens. */
const SKELETON_SCALE = 0.4375;
/** Those who come from the left; the others look the other way. */
const LAST_OF_LEFT = 6;
/** How far a cat gets at once, in px. */
const STEP = 8;
const SPEECH = 3000;
/** Of the bubble's picture: where its tail ends, and how narrow it may get. */
const TAIL = 42;
const LEAST_BUBBLE = 130;
/** Px a ms at which a scene goes by those who march. */
const MARCH = 0.3;

const AdventureHeroUI = layout(
  'ui.Common.AdventureHeroUI',
  {
    box_hero: box({ ...FEET }, { img_hero: image({ anchorX: 0.5, anchorY: 0.95 }) }),
    /** The body takes taps, not the room around it. */
    box_touch: box({ x: 44, y: 66, width: 112, height: 134, mouseEnabled: true }),
    lab_heroname: label({ fontSize: 30, stroke: 7, strokeColor: '#4a2c17', scaleX: 0.7, scaleY: 0.7, centerX: 0 }),
    img_speak: image(
      {
        skin: 'res/common/bg/duihua1.png',
        sizeGrid: '0,24,0,84',
        x: FEET.x,
        bottom: HEIGHT,
        pivotX: TAIL,
        visible: false,
      },
      { lab_speak: label({ ...onPaper(30), anchorX: 0.5, centerX: 0, centerY: -11 }) },
    ),
  },
  { width: SIZE, height: SIZE },
);

/** A hero or monster in a scene. Whoever owns it places it, and tells it how time goes by. */
export class AdventureHeroView extends viewOf(() => AdventureHeroUI) {
  /** How it passes its time while it wanders. */
  actionInfo: HeroActionInfo | null = null;
  /** The scene goes by at this pace while the hero marches on the spot, px a ms. */
  speedX = 0;
  private skeleton: Animation | null = null;
  /** What it does when it doesn't wander. */
  private action: HeroAction = HeroAction.STAND;
  private wanders = false;
  private isNameless = false;

  protected override createChildren(): void {
    this.pivotX = PLACE.x;
    this.pivotY = PLACE.y;
    this.mouseThrough = true;
  }

  override destroy(): void {
    // Before it goes with its parent.
    if (!this.destroyed) PoolManager.recoverSkeleton(this.skeleton);
    super.destroy();
  }

  /** `posID` is a place in a fight, 1 to 12; who isn't in one has 1. */
  init(heroID: number, posID = 1): void {
    const tpl = GameData.RoleProxy.getRoleTemplate(heroID);
    const isMonster = !!tpl && 'isBoss' in tpl;
    const height = isMonster && tpl.isBoss ? BOSS_HEIGHT : HEIGHT;
    Object.assign(this.lab_heroname, {
      text: tpl?.name ?? '',
      color: getHeroQualityColor(isMonster ? 0 : tpl?.quality),
      bottom: height,
    });
    if (GameTool.EnableSkeleton && !isMonster && posID <= LAST_OF_LEFT) this.bring(heroID);
    else this.showPortrait(tpl?.res_id ?? heroID, height);
    this.setFaceX(posID <= LAST_OF_LEFT ? 1 : -1);
  }

  private bring(heroID: number): void {
    this.skeleton = PoolManager.getSkeleton(getHeroAnim(heroID), new Handler(this, this.act));
    this.skeleton.on('stopped', this, this.playNextAction);
    this.box_hero.addChild(this.skeleton.scale(SKELETON_SCALE));
  }

  private showPortrait(resID: number, height: number): void {
    const { img_hero } = this;
    const fit = () => img_hero.scale((height * 1.11) / img_hero.sourceHeight);
    img_hero.on('loaded', this, fit);
    img_hero.skin = getHeroPath(resID);
  }

  /** To the right for a positive value, to the left for a negative one. The pictures look to the left. */
  setFaceX(value: number): void {
    if (value) this.box_hero.scaleX = value > 0 ? -1 : 1;
  }

  get isHideHp(): boolean {
    return this.isNameless;
  }
  set isHideHp(value: boolean) {
    this.isNameless = value;
    this.showName();
  }

  private showName(): void {
    this.lab_heroname.visible = !this.isNameless && !this.wanders;
  }

  get isHangUp(): boolean {
    return this.wanders;
  }

  /** Wanders about as `actionInfo` tells: from where it stands, or from anywhere. */
  hangUp(isAnywhere = false): void {
    if (!isAnywhere) this.actionInfo?.pos(this.x, this.y);
    if (this.wanders) return;
    this.wanders = true;
    this.showName();
    this.playNextAction();
  }

  private playNextAction(): void {
    if (this.wanders && this.actionInfo) {
      this.actionInfo.nextAction();
      this.goTo(this.actionInfo);
      this.setFaceX(this.actionInfo.speedX);
    }
    this.act();
  }

  private act(): void {
    if (!this.skeleton) return;
    const { currentAction, isLoop } = (this.wanders && this.actionInfo) || { currentAction: this.action, isLoop: true };
    HeroAnimation.play(this.skeleton, currentAction ?? HeroAction.STAND, isLoop);
  }

  private goTo({ x, y }: { readonly x: number; readonly y: number }): void {
    this.pos(x, y);
    // Whoever stands lower is nearer. Half a step makes no difference, and spares a new order each frame.
    this.zOrder = Math.round(y / STEP) * STEP;
  }

  update(ms: number): void {
    const { actionInfo, wanders, skeleton } = this;
    if (!wanders || !actionInfo) return;
    if (actionInfo.update(ms, !!skeleton?.isLoaded)) this.playNextAction();
    this.goTo(actionInfo);
  }

  /** Walks to a place. With `isMarch` it walks on the spot as well, and its owner lets the scene go by. */
  moveTo(time: number, x = this.x, y = this.y, isMarch = false): void {
    tweens.stop(this);
    this.wanders = false;
    this.showName();
    this.speedX = isMarch ? MARCH : 0;
    this.setFaceX(isMarch ? 1 : x - this.x);
    this.action = isMarch || x !== this.x ? HeroAction.RUN : HeroAction.STAND;
    this.act();
    tweens.to<AdventureHeroView>(this, { x, y, zOrder: y }, time, 'linear', () => this.onMoveComplete());
  }

  /** Ends a move where it is. */
  onMoveComplete(): void {
    tweens.stop(this);
    this.speedX = 0;
    this.setFaceX(1);
    this.action = HeroAction.STAND;
    this.act();
  }

  get isSpeaking(): boolean {
    return this.img_speak.visible;
  }

  /** Says what is on its mind. */
  speak(): void {
    const { img_speak, lab_speak } = this;
    const { signature } = GameData.tables.signature;
    lab_speak.text = signature[Math.floor(Math.random() * signature.length)] ?? '';
    img_speak.width = Math.max(LEAST_BUBBLE, lab_speak.width + 56);
    // The bubble grows to where there is room for it.
    const side = UIManager.getGlobalPoint(this).x < UIManager.realW / 2 ? 1 : -1;
    img_speak.scaleX = lab_speak.scaleX = side;
    img_speak.visible = true;
    clock.after(SPEECH, this, this.fallSilent);
  }

  private fallSilent(): void {
    this.img_speak.visible = false;
  }
}
