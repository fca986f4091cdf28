// Whatever can be tapped answers at once: it shrinks under the finger and springs back, wherever the finger is let go.
import { type Callback, call } from '../../engine/core/handler.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { stage } from '../../engine/display/stage.ts';
import { clickSound } from '../../engine/widgets/button.ts';

const PRESSED = 0.8;
const TIME = 100;
/** What is no button gives way by so many px at most: large things would jump. */
const GIVE = 14;

export function shrink(control: Node, size = PRESSED): void {
  tweens.to<Node>(control, { zoom: size }, TIME);
  stage.on('release', control, springBack).on('leave', control, springBack);
}

function springBack(this: Node): void {
  stage.off('release', this, springBack).off('leave', this, springBack);
  tweens.to<Node>(this, { zoom: 1 }, TIME);
}

/** For what is no button, yet can be tapped. */
export function addPressEffect(control: Node): void {
  control.on('press', control, () =>
    shrink(control, Math.max(PRESSED, 1 - GIVE / Math.max(control.width, control.height))),
  );
}

/** Makes a button of anything. */
export function onTap(control: Node, act: Callback): void {
  addPressEffect(control);
  control.on('click', control, () => {
    call(act);
    clickSound.play?.();
  });
}
