// Questions to the player, and the overlay while the game waits for others.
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

/** How many wait. */
let holds = 0;

export function toggleSimpleLoading(show: boolean, params?: { content?: string } | null, reset = false): void {
  if (reset) holds = show ? 0 : 1;
  holds += show ? 1 : -1;
  if (holds < 0) {
    GameTool.error('Error Simple loading');
    // The next one who waits has nothing to do with it.
    holds = 0;
  }
  if (!holds) UIManager.shutdown('SimpleLoadingView');
  else if (show && !UIManager.has('LoadingView')) UIManager.startup('SimpleLoadingView', { ...params });
}
