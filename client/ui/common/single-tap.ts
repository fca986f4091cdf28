import type { Button } from '../../engine/widgets/button.ts';
import { UIManager } from '../UIManager.ts';

const DOUBLE_TAP_MS = 400;

/** For a button whose reply puts another one in its place, which the second tap of a double tap would hit. */
export function onSingleTap(button: Button, act: () => unknown): void {
  button.clickHandler = () => {
    UIManager.lockInteractionFor(DOUBLE_TAP_MS);
    act();
  };
}
