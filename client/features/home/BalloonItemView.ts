import type { Skeleton } from '../../engine/anim/skeleton.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point, type Rectangle } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { PoolManager } from '../../ui/widgets/PoolManager.ts';
import { addPressEffect } from '../../ui/widgets/press.ts';
import { BalloonInfo, type Spot } from './BalloonInfo.ts';

const SCALE = 0.25;
/** The position and scale of the skeletons within the view. */
const BASKET = { x: 239, y: 572, scale: 0.44 };
/** The release timeline, in ms after the tap: the gift starts to rise, it opens, and the view is removed. */
const RISE_AT_MS = 700;
const OPEN_AT_MS = 1500;
const REMOVE_AT_MS = 2000;
/** How far above its skeleton's origin the gift is drawn. */
const GIFT_OFFSET_PX = 150;

const BalloonItemUI = layout(
  'ui.Home.BalloonItemUI',
  { img_balloon: image({ width: 430, height: 500, mouseEnabled: true }) },
  { width: 430, height: 741 },
);

const quarter = (px: number) => Math.round(px * 4) / 4;

/** A balloon over the town, with a gift in its basket. */
export class BalloonItemView extends viewOf(() => BalloonItemUI) {
  private drift: BalloonInfo | null = null;
  /** The balloon's skeleton and, after a release, a second one for the gift. */
  private readonly figures: Skeleton[] = [];

  protected override createChildren(): void {
    this.anchorX = 0.5;
    this.anchorY = 1;
    this.scale(SCALE);
    addPressEffect(this.img_balloon);
  }

  override destroy(): void {
    // Return the skeletons to the pool first, or they would be destroyed as children of this view.
    if (!this.destroyed) this.figures.forEach(PoolManager.recoverSkeleton);
    super.destroy();
  }

  /** Starts drifting within an area, from `start` or from a random point. */
  init(sky: Readonly<Rectangle>, start?: Spot): void {
    this.drift = new BalloonInfo(sky, start);
    this.update(0);
    this.addSkeleton().play('stand1', true);
  }

  private addSkeleton(): Skeleton {
    const figure = PoolManager.getSkeleton(getUIEffectSkeleton('reqiqiu')) as Skeleton;
    this.figures.push(figure);
    return this.img_balloon.addChildAt(figure.scale(BASKET.scale).pos(BASKET.x, BASKET.y), 0);
  }

  update(ms: number): void {
    if (!this.drift) return;
    this.drift.update(ms);
    // Round to quarter pixels: finer steps are invisible, but each would cause a redraw.
    this.pos(quarter(this.drift.x), quarter(this.drift.y));
    this.zOrder = Math.round(this.y);
  }

  /** Lets the balloon fly off without its gift. */
  flyOff(): void {
    this.leave(this.figures[0]!);
  }

  /** Lets the balloon fly off while its gift moves to the centre and opens. `opened` is called then. */
  release(opened: () => void): void {
    const [gift] = this.figures as [Skeleton];
    gift.play('stand3');
    this.leave(this.addSkeleton());
    const { x, y } = this.img_balloon.fromStage(new Point(UIManager.realW / 2, UIManager.realH / 2 + GIFT_OFFSET_PX));
    tweens.to<Skeleton>(gift, { x, y, scaleX: 1.7, scaleY: 1.7 }, OPEN_AT_MS, 'strongOut', null, RISE_AT_MS);
    clock.after(OPEN_AT_MS, this, opened);
  }

  private leave(balloon: Skeleton): void {
    this.drift = null;
    this.img_balloon.mouseEnabled = false;
    balloon.play('stand2');
    clock.after(REMOVE_AT_MS, this, this.destroy);
  }
}
