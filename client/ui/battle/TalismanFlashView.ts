import { tweens } from '../../engine/core/tween.ts';
import { frames, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getSkillEffect, lookOf } from '../res/paths.ts';
import { TALISMAN_EFFECT } from './resources.ts';

const FADE_IN_MS = 200;
const FADE_OUT_AT_MS = 700;
const FADE_OUT_MS = 300;

const middle = { anchorX: 0.5, anchorY: 0.5 };

const TalismanFlashUI = layout('ui.Battle.TalismanFlashUI', {
  ani_talisman: frames({ ...middle, interval: 80, loop: true, scaleX: 0.9, scaleY: 0.9 }),
  img_talisman: image({ ...middle, width: 124, height: 124 }),
});

/** A talisman that lights up above its wearer when its skill fires. */
export class TalismanFlashView extends viewOf(() => TalismanFlashUI) {
  flash(talismanID: number): void {
    this.img_talisman.skin = lookOf(talismanID)?.icon ?? '';
    this.ani_talisman.load(getSkillEffect(TALISMAN_EFFECT));
    this.ani_talisman.play();
    this.visible = true;
    this.alpha = 0;
    tweens.stop(this);
    tweens.to<TalismanFlashView>(this, { alpha: 1 }, FADE_IN_MS);
    tweens.to<TalismanFlashView>(this, { alpha: 0 }, FADE_OUT_MS, 'linear', () => this.hide(), FADE_OUT_AT_MS);
  }

  private hide(): void {
    this.visible = false;
    this.ani_talisman.clear();
  }
}
