import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import { Handler } from '../../engine/core/handler.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { isOffense } from '../../model/BattleInfo.ts';
import { getColor } from '../numbers.ts';
import { getHeroAnim, getHeroPath, getHeroQualityColor } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { HeroAnimation } from '../widgets/HeroAnimation.ts';
import { HeroAction } from '../widgets/hero-actions.ts';
import { type Animation, PoolManager } from '../widgets/PoolManager.ts';
import type { HeroActionInfo } from './HeroActionInfo.ts';
import { onColor, onPaper } from './styles.ts';

/** The side of the square frame around the figure. `FEET` and `PIVOT` are points within that frame. */
const FRAME_PX = 200;
export const FEET = { x: 100, y: 200 };
const PIVOT = { x: 100, y: 160 };
/** The displayed height of an ordinary hero or monster. */
export const HEIGHT_PX = 126;
const BOSS_HEIGHT_PX = 180;
/** Ears and hats rise above the body's height, and the name stands clear of them. */
export const NAME_GAP_PX = 15;
/** A portrait's height as a share of the body's, and its feet's place in it. */
const PORTRAIT = { height: 1.11, feet: 0.95 };
/** The room that a hero's portrait has above its feet. One with a taller hat is drawn smaller. */
export const PORTRAIT_RISE_PX = HEIGHT_PX * PORTRAIT.height * PORTRAIT.feet;
/** Skeletons are drawn large for the hero screens, so scenes scale them down. */
export const SKELETON_SCALE = 0.4375;
/** The z-order follows y in steps of this size. */
const Z_STEP_PX = 8;
const SPEECH_MS = 3000;
/** A speaking cat stands before everything else, so that no house covers its bubble. */
const SPEAKER_Z = 10_000;
/** The distance from the speech bubble's left edge to the tip of its tail. */
const BUBBLE_TAIL_PX = 42;
const MIN_BUBBLE_WIDTH_PX = 130;
/** The speed at which the scene scrolls past a marching hero. */
export const MARCH_PX_PER_MS = 0.3;

/** Small letters in a quality's full colour would drown in their dark outline. */
const lighten = (color: string) => `#${getColor(Number.parseInt(color.slice(1), 16), 0xffffff, 0.5).toString(16)}`;

const AdventureHeroUI = layout(
  'ui.Common.AdventureHeroUI',
  {
    /** The body, which shrinks about its middle when a fighter falls. */
    box_entity: box(
      {
        x: FRAME_PX / 2,
        y: FRAME_PX / 2,
        pivotX: FRAME_PX / 2,
        pivotY: FRAME_PX / 2,
        width: FRAME_PX,
        height: FRAME_PX,
      },
      {
        box_hero: box({ ...FEET }, { img_hero: image({ anchorX: 0.5, anchorY: PORTRAIT.feet }) }),
        lab_heroname: label({ ...onColor(21), centerX: 0 }),
      },
    ),
    /** Only the body takes taps, not the empty frame around it. */
    box_touch: box({ x: 44, y: 66, width: 112, height: 134, mouseEnabled: true }),
    img_speak: image(
      {
        skin: 'res/common/bg/duihua1.png',
        sizeGrid: '0,24,0,84',
        x: FEET.x,
        bottom: HEIGHT_PX,
        pivotX: BUBBLE_TAIL_PX,
        visible: false,
      },
      { lab_speak: label({ ...onPaper(30), anchorX: 0.5, centerX: 0, centerY: -11 }) },
    ),
  },
  { width: FRAME_PX, height: FRAME_PX },
);

/** A hero or monster in a scene. Its owner positions it and calls `update` every frame. */
export class AdventureHeroView extends viewOf(() => AdventureHeroUI) {
  /** Decides what the hero does while it wanders. */
  actionInfo: HeroActionInfo | null = null;
  /** The speed in px per ms at which the owner should scroll the scene while the hero marches on the spot. */
  speedX = 0;
  heroID = 0;
  /** The battle position, 1 to 12. */
  posID = 1;
  protected bodyHeight = HEIGHT_PX;
  protected skeleton: Animation | null = null;
  /** The clip that plays while the hero is not wandering. */
  protected action: HeroAction = HeroAction.STAND;
  private wanders = false;
  private isNameless = false;

  protected override createChildren(): void {
    this.pivotX = PIVOT.x;
    this.pivotY = PIVOT.y;
    this.mouseThrough = true;
  }

  override destroy(): void {
    // Return the skeleton to the pool first, or it would be destroyed as a child of this view.
    if (!this.destroyed) PoolManager.recoverSkeleton(this.skeleton);
    super.destroy();
  }

  /** Shows a hero or monster. `posID` is its battle position, 1 to 12; outside battles it is 1. */
  init(heroID: number, posID = 1): void {
    const tpl = GameData.RoleProxy.getRoleTemplate(heroID);
    const isMonster = !!tpl && 'isBoss' in tpl;
    this.heroID = heroID;
    this.posID = posID;
    this.bodyHeight = isMonster && tpl.isBoss ? BOSS_HEIGHT_PX : HEIGHT_PX;
    Object.assign(this.lab_heroname, {
      text: tpl?.name ?? '',
      color: lighten(getHeroQualityColor(isMonster ? 0 : tpl?.quality)),
      bottom: this.bodyHeight + NAME_GAP_PX,
    });
    if (GameTool.EnableSkeleton && !isMonster && isOffense(posID)) this.loadSkeleton(heroID);
    else this.showPortrait();
    this.setFaceX(isOffense(posID) ? 1 : -1);
  }

  private loadSkeleton(heroID: number): void {
    this.skeleton = PoolManager.getSkeleton(getHeroAnim(heroID), new Handler(this, this.act));
    this.skeleton.on('stopped', this, this.playNextAction);
    this.box_hero.addChild(this.skeleton.scale(SKELETON_SCALE));
  }

  protected showPortrait(): void {
    const { img_hero, heroID } = this;
    img_hero.on('loaded', this, this.fitPortrait);
    img_hero.skin = getHeroPath(GameData.RoleProxy.getRoleTemplate(heroID)?.res_id ?? heroID);
  }

  private fitPortrait(): void {
    this.img_hero.scale((this.bodyHeight * PORTRAIT.height) / this.img_hero.sourceHeight);
  }

  /** Faces the figure right for a positive value and left for a negative one. The artwork faces left. */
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

  /** Starts wandering as `actionInfo` directs, from the current position or, with `isAnywhere`, a random one. */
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

  protected act(): void {
    if (!this.skeleton) return;
    const { currentAction, isLoop } = (this.wanders && this.actionInfo) || { currentAction: this.action, isLoop: true };
    HeroAnimation.play(this.skeleton, currentAction ?? HeroAction.STAND, isLoop);
  }

  private goTo({ x, y }: { readonly x: number; readonly y: number }): void {
    this.pos(x, y);
    // Lower figures are drawn in front. Rounding avoids re-sorting the scene every frame.
    this.zOrder = Math.round(y / Z_STEP_PX) * Z_STEP_PX + (this.isSpeaking ? SPEAKER_Z : 0);
  }

  update(ms: number): void {
    const { actionInfo, wanders, skeleton } = this;
    if (!wanders || !actionInfo) return;
    if (actionInfo.update(ms, !!skeleton?.isLoaded)) this.playNextAction();
    this.goTo(actionInfo);
  }

  /** Walks to a position in `time` ms. With `isMarch` the hero also runs on the spot while the scene scrolls. */
  moveTo(time: number, x = this.x, y = this.y, isMarch = false): void {
    tweens.stop(this);
    this.wanders = false;
    this.showName();
    this.speedX = isMarch ? MARCH_PX_PER_MS : 0;
    this.setFaceX(isMarch ? 1 : x - this.x);
    this.action = isMarch || x !== this.x ? HeroAction.RUN : HeroAction.STAND;
    this.act();
    tweens.to<AdventureHeroView>(this, { x, y, zOrder: y }, time, 'linear', () => this.onMoveComplete());
  }

  /** Stops a move at the current position. */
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

  /** Shows a speech bubble with a random saying. */
  speak(): void {
    const { img_speak, lab_speak } = this;
    const { signature } = GameData.tables.signature;
    lab_speak.text = signature[Math.floor(Math.random() * signature.length)] ?? '';
    img_speak.width = Math.max(MIN_BUBBLE_WIDTH_PX, lab_speak.width + 56);
    // Flip the bubble towards the middle of the screen, where there is room for it.
    const side = UIManager.getGlobalPoint(this).x < UIManager.realW / 2 ? 1 : -1;
    img_speak.scaleX = lab_speak.scaleX = side;
    img_speak.visible = true;
    clock.after(SPEECH_MS, this, this.hideSpeech);
  }

  private hideSpeech(): void {
    this.img_speak.visible = false;
    // An empty label gives up its texture.
    this.lab_speak.text = '';
  }
}
