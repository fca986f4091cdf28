import { Button } from '../../engine/widgets/button.ts';
import { shrink } from './press.ts';

/** The game's standard button, which shrinks while it is pressed. */
export class ScaleButton extends Button {
  constructor() {
    super();
    // A tab that is already selected does not react to a press.
    this.on('press', this, () => {
      if (!this.selected || this.toggle) shrink(this);
    });
  }
}
