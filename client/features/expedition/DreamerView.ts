/*
 * Draws a hero as a looping skeleton or, when skeletons are switched off, as a still picture, and
 * moves it about. `show` chooses the hero, `standAt` places it at once, and `runTo` slides it with
 * a linear tween on the view itself, the same tween that `isMoving` asks about. The still picture
 * moves in the same way, because `play` does nothing without a skeleton.
 */
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { tweens } from '../../engine/core/tween.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getHeroAnim, getHeroPath } from '../../ui/res/paths.ts';
import { HeroAction, HeroAnimation } from '../../ui/widgets/HeroAnimation.ts';
import { type Animation, PoolManager } from '../../ui/widgets/PoolManager.ts';

const SKELETON_SCALE = 0.5;

const DreamerUI = layout('ui.DreamLand.DreamerUI', {
  img_still: image({ scaleX: 0.7, scaleY: 0.7, anchorX: 0.5, anchorY: 0.95 }),
});

/** The hero who walks the dream's path. Its position is that of its feet, and it faces left unless it is mirrored. */
export class DreamerView extends viewOf(() => DreamerUI) {
  private skeleton: Animation | null = null;
  private heroID = 0;

  get isMoving(): boolean {
    return tweens.isRunning(this);
  }

  show(heroID: number): void {
    if (heroID === this.heroID) return;
    this.heroID = heroID;
    if (GameTool.EnableSkeleton) {
      const skeleton = PoolManager.updateSkeleton(this.skeleton, getHeroAnim(heroID), loaded =>
        HeroAnimation.play(loaded, HeroAction.STAND, true),
      );
      // The skeleton is kept so that the next `show` can hand it back to the pool manager, and
      // `onDestroy` can return it.
      this.skeleton = this.addChild(skeleton.scale(SKELETON_SCALE));
    } else this.img_still.skin = getHeroPath(GameData.tables.hero.information.named(heroID)!.res_id);
  }

  /**
   * `isMoving` must be read before the tween is stopped, or a hero cut off in mid-run would keep
   * its running action.
   */
  standAt({ x, y }: { x: number; y: number }): void {
    if (this.isMoving) this.play(HeroAction.STAND);
    tweens.stop(this);
    this.pos(x, y);
  }

  /**
   * At x 100, a target at 160 gives scaleX -1 (right) and one at 40 gives 1 (left). An equal x
   * keeps the present side.
   */
  face(x: number): void {
    if (x !== this.x) this.scaleX = x > this.x ? -1 : 1;
  }

  /** A hero who already stands there fidgets for that long instead. */
  runTo({ x, y }: { x: number; y: number }, ms: number, arrived?: () => void): void {
    const idle = Math.random() < 0.5 ? HeroAction.IDLE1 : HeroAction.IDLE2;
    this.face(x);
    this.play(x === this.x && y === this.y ? idle : HeroAction.RUN);
    tweens.stop(this);
    tweens.to<DreamerView>(this, { x, y }, ms, 'linear', () => {
      this.play(HeroAction.STAND);
      arrived?.();
    });
  }

  protected override onDestroy(): void {
    PoolManager.recoverSkeleton(this.skeleton);
  }

  private play(action: HeroAction): void {
    if (this.skeleton) HeroAnimation.play(this.skeleton, action, true);
  }
}
