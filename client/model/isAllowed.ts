import type { Refusal } from '../../common/rules/items.ts';
import { GameData } from '../app/GameData.ts';
import type { Callback } from '../engine/core/handler.ts';
import { UIManager } from '../ui/UIManager.ts';

/**
 * Whether a rule has nothing against a step. With `showAlert` the player hears what it has, or is led to what is short;
 * `okHandler` runs once that is bought.
 */
export function isAllowed(refusal: Refusal | undefined, showAlert = false, okHandler?: Callback): boolean {
  if (refusal && showAlert) {
    if (refusal.short) GameData.ItemProxy.showShortage(refusal.short, okHandler, true);
    else if (refusal.toast) UIManager.showToast(refusal.toast);
  }
  return !refusal;
}
