import type { Callback } from '../../engine/core/handler.ts';
import type { AlertInfoType, AlertMode } from '../UIManager.ts';

/** What an alert asks or tells. */
export interface AlertInfo {
  /** Which buttons it has. */
  readonly alertType: AlertInfoType;
  /** What the line above the buttons tells. */
  readonly alertMode: AlertMode;
  readonly title: string;
  readonly content: string;
  /** For the refresh of a piece shop: which shop. */
  readonly extraData?: unknown;
  readonly confirmHandler?: Callback | null;
  readonly cancelHandler?: Callback | null;
  readonly closeHandler?: Callback | null;
}
