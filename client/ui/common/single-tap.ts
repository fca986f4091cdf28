import { DOUBLE_TAP_MS } from '../../engine/display/input.ts';
import type { Node } from '../../engine/display/node.ts';
import { Button } from '../../engine/widgets/button.ts';
import { UIManager } from '../UIManager.ts';
import { onTap } from '../widgets/press.ts';

/**
 * For a control that soon stands for something else, such as the next quest or the row below. The second tap of a double
 * tap would hit that.
 */
export function onSingleTap(control: Node, act: () => unknown): void {
  const actOnce = () => {
    UIManager.lockInteractionFor(DOUBLE_TAP_MS);
    act();
  };
  if (control instanceof Button) control.clickHandler = actOnce;
  else onTap(control, actOnce);
}
