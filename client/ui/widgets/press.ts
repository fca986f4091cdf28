// Press feedback: a control shrinks under the finger and springs back on release, wherever that happens.
import { type Callback, call } from '../../engine/core/handler.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { stage } from '../../engine/display/stage.ts';
import { clickSound } from '../../engine/widgets/button.ts';

const PRESSED_SCALE = 0.8;
const DURATION_MS = 100;
/** The most that a non-button shrinks. Large controls would seem to jump at the buttons' scale. */
const MAX_SHRINK_PX = 14;

export function shrink(control: Node, size = PRESSED_SCALE): void {
  tweens.to<Node>(control, { zoom: size }, DURATION_MS);
  stage.on('release', control, springBack).on('leave', control, springBack);
}

function springBack(this: Node): void {
  stage.off('release', this, springBack).off('leave', this, springBack);
  tweens.to<Node>(this, { zoom: 1 }, DURATION_MS);
}

/** Gives the buttons' press feedback to a control that is not a button. */
export function addPressEffect(control: Node): void {
  control.on('press', control, () =>
    shrink(control, Math.max(PRESSED_SCALE, 1 - MAX_SHRINK_PX / Math.max(control.width, control.height))),
  );
}

/** Makes any control act as a button, with press feedback and the click sound. */
export function onTap(control: Node, act: Callback): void {
  addPressEffect(control);
  control.on('click', control, () => {
    call(act);
    clickSound.play?.();
  });
}
