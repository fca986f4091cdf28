// The "critical" effect that shows by how much a gold reward was multiplied.
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';

const GROW_MS = 1000;
const HOLD_MS = 500;

const CriticalAnimationUI = layout('ui.Common.CriticalAnimationUI', {
  box_view: box(
    {},
    {
      box_critical: row(
        { centerX: 0, centerY: -60, anchorX: 0.5, anchorY: 0.5, gap: -18, align: 'middle' },
        {
          lab_critical: label({ font: 'baoji-export', fontSize: 104 }),
          img_times: image({ skin: 'res/criticalanimation/beibaoji.png' }),
        },
      ),
    },
  ),
});

/**
 * The multiplier grows from nothing, rests and then closes by itself, 1500 ms after opening.
 */
export class CriticalAnimationView extends screen(() => CriticalAnimationUI)<{ criticalMul?: number }> {
  protected override onOpened(): void {
    const { box_critical } = this;
    // A missing or zero multiplier counts as 1.
    const times = this.params.criticalMul || 1;
    // Larger multipliers are drawn larger, up to a limit: 2 gives 0.7, 10 gives 1.1, and from 16
    // on the scale stays at 1.4.
    const scale = 0.6 + Math.min(0.8, times / 20);
    this.mouseEnabled = false;
    this.lab_critical.text = `${times}`;
    tweens.to(box_critical.scale(0), { scaleX: scale, scaleY: scale }, GROW_MS, 'backOut');
    // The timer starts together with the tween, so its delay has to include the growth as well as
    // the rest.
    clock.after(GROW_MS + HOLD_MS, this, () => UIManager.shutdown(this));
  }
}

/**
 * Declaration merging adds this screen's name and parameters to the shared `Screens` type.
 */
declare module '../UIManager.ts' {
  interface Screens {
    CriticalAnimationView: { criticalMul?: number };
  }
}
