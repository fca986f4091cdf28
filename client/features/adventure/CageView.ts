import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { type Animation, PoolManager } from '../../ui/widgets/PoolManager.ts';

const CageUI = layout('ui.Adventure.CageUI', {}, { width: 0, height: 0 });

/** The cat that rattles its cage. The origin is the middle of the cage's floor. */
export class CageView extends viewOf(() => CageUI) {
  /** Hide this rather than the view: a hidden skeleton is not posed. */
  readonly lampSkeleton: Animation = this.addChild(
    PoolManager.getSkeleton(getUIEffectSkeleton('laolong'), skeleton => skeleton.play(0, true)),
  );

  override destroy(): void {
    if (!this.destroyed) PoolManager.recoverSkeleton(this.lampSkeleton);
    super.destroy();
  }
}
