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
/** Where the figures stand in the picture, and how large. A balloon floats well above its place. */
const BASKET = { x: 239, y: 572, scale: 0.44 };
/** Ms after the tap: the gift comes nearer, is opened, and the balloon is gone. */
const RISE = 700;
const OPEN = 1500;
const GONE = 2000;
/** The gift is so far above the place where its figure stands. */
const LIFT = 150;

const BalloonItemUI = layout(
  'ui.Home.BalloonItemUI',
  { img_balloon: image({ width: 430, height: 500, mouseEnabled: true }) },
  { width: 430, height: 741 },
);

const quarter = (px: number) => Math.round(px * 4) / 4;

/** A balloon over the town, with a gift in its basket. */
export class BalloonItemView extends viewOf(() => BalloonItemUI) {
  private drift: BalloonInfo | null = null;
  /** The balloon, and once somebody takes the gift, that one too. */
  private readonly figures: Skeleton[] = [];

  protected override createChildren(): void {
    this.anchorX = 0.5;
    this.anchorY = 1;
    this.scale(SCALE);
    addPressEffect(this.img_balloon);
  }

  override destroy(): void {
    // Before they go with their parent.
    if (!this.destroyed) this.figures.forEach(PoolManager.recoverSkeleton);
    super.destroy();
  }

  /** Drifts about a part of the sky, from a place or from anywhere there. */
  init(sky: Readonly<Rectangle>, start?: Spot): void {
    this.drift = new BalloonInfo(sky, start);
    this.update(0);
    this.bring().play('stand1', true);
  }

  private bring(): Skeleton {
    const figure = PoolManager.getSkeleton(getUIEffectSkeleton('reqiqiu')) as Skeleton;
    this.figures.push(figure);
    return this.img_balloon.addChildAt(figure.scale(BASKET.scale).pos(BASKET.x, BASKET.y), 0);
  }

  update(ms: number): void {
    if (!this.drift) return;
    this.drift.update(ms);
    // It is slow: nobody sees finer steps, but each would be drawn.
    this.pos(quarter(this.drift.x), quarter(this.drift.y));
    this.zOrder = Math.round(this.y);
  }

  /** The balloon flies off without its gift, which comes near and opens. `opened` runs when it does. */
  release(opened: () => void): void {
    this.drift = null;
    const [gift] = this.figures as [Skeleton];
    gift.play('stand3');
    this.bring().play('stand2');
    const { x, y } = this.img_balloon.fromStage(new Point(UIManager.realW / 2, UIManager.realH / 2 + LIFT));
    tweens.to<Skeleton>(gift, { x, y, scaleX: 1.7, scaleY: 1.7 }, OPEN, 'strongOut', null, RISE);
    clock.after(OPEN, this, opened);
    clock.after(GONE, this, this.destroy);
  }
}
