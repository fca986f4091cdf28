import { tweens } from '../../engine/core/tween.ts';
import { stage } from '../../engine/display/stage.ts';
import { Button } from '../../engine/widgets/button.ts';

const PRESSED = 0.8;
const TIME = 100;

/** The game's button: it shrinks under the finger and springs back, wherever the finger is let go. */
export class ScaleButton extends Button {
  constructor() {
    super();
    this.on('press', this, this.shrink);
  }

  protected override onDestroy(): void {
    super.onDestroy();
    this.letGo();
  }

  private shrink(): void {
    // The selected one of several tabs has nothing to answer.
    if (this.selected && !this.toggle) return;
    tweens.to<ScaleButton>(this, { zoom: PRESSED }, TIME);
    stage.on('release', this, this.springBack).on('leave', this, this.springBack);
  }

  private springBack(): void {
    tweens.to<ScaleButton>(this, { zoom: 1 }, TIME);
    this.letGo();
  }

  private letGo(): void {
    stage.off('release', this, this.springBack).off('leave', this, this.springBack);
  }
}
