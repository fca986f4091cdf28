import type { Refusal } from '../../common/rules/items.ts';
import { GameData } from '../app/GameData.ts';
import type { Callback } from '../engine/core/handler.ts';
import { UIManager } from '../ui/UIManager.ts';

/**
 * Returns whether a rule gave no refusal. With `showAlert`, a refusal is shown as a toast or opens the screen for the
 * missing item; `okHandler` runs once that item is bought.
 */
export function isAllowed(refusal: Refusal | undefined, showAlert = false, okHandler?: Callback): boolean {
  if (refusal && showAlert) {
    if (refusal.short) GameData.ItemProxy.showShortage(refusal.short, okHandler, true);
    else if (refusal.toast) UIManager.showToast(refusal.toast);
  }
  return !refusal;
}
