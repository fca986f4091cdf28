// Alert popups, and the busy overlay that blocks input while the game waits.
import { GameTool } from '../app/GameTool.ts';
import type { Callback } from '../engine/core/handler.ts';
import { AlertInfoType, AlertMode, UIManager } from './UIManager.ts';

export function showAlert(
  content: string,
  confirmHandler?: Callback | null,
  title?: string | null,
  alertType?: AlertInfoType | null,
  cancelHandler?: Callback | null,
  closeHandler?: Callback | null,
  alertMode?: AlertMode | null,
  extraData?: unknown,
  isSingleton = false,
): void {
  const alertInfo = {
    content,
    title: title ?? '',
    alertType: alertType ?? AlertInfoType.CONFIRM,
    alertMode: alertMode ?? AlertMode.Normal,
    extraData,
    confirmHandler,
    cancelHandler,
    closeHandler,
  };
  UIManager.startup('AlertView', { alertInfo }, !isSingleton);
}

/** How many callers currently want the busy overlay shown. */
let waiterCount = 0;
/** How often the count was reset, which ends the waiting of all earlier callers. */
let resetCount = 0;

export function startSimpleLoading(content: string): () => void {
  const resetsBefore = resetCount;
  let isWaiting = true;
  toggleSimpleLoading(true, { content });
  return () => {
    if (isWaiting && resetCount === resetsBefore) toggleSimpleLoading(false);
    isWaiting = false;
  };
}

export function toggleSimpleLoading(show: boolean, params?: { content?: string } | null, reset = false): void {
  if (reset) {
    waiterCount = show ? 0 : 1;
    resetCount++;
  }
  waiterCount += show ? 1 : -1;
  if (waiterCount < 0) {
    GameTool.error('Error Simple loading');
    // Reset the count, so that an unbalanced call does not cancel out the next request.
    waiterCount = 0;
  }
  if (waiterCount) GameTool.log(params ?? 'XXXXXXX SimpleLoading');
  if (!waiterCount) UIManager.shutdown('SimpleLoadingView');
  // Opening it again would bring it to the front, which closes the popups above it.
  else if (show && !UIManager.has('SimpleLoadingView') && !UIManager.has('LoadingView')) {
    UIManager.startup('SimpleLoadingView', { ...params });
  }
}
