import { Button } from '../../engine/widgets/button.ts';
import { shrink } from './press.ts';

/** The game's button. */
export class ScaleButton extends Button {
  constructor() {
    super();
    // The selected one of several tabs has nothing to answer.
    this.on('press', this, () => {
      if (!this.selected || this.toggle) shrink(this);
    });
  }
}
