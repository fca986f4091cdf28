import type { Callback } from '../../engine/core/handler.ts';
import type { AlertInfoType, AlertMode } from '../UIManager.ts';

/** The content and callbacks of an alert popup. */
export interface AlertInfo {
  /** Which buttons the alert shows. */
  readonly alertType: AlertInfoType;
  /** Which "purchases left today" hint appears above the buttons. */
  readonly alertMode: AlertMode;
  readonly title: string;
  readonly content: string;
  /** The shop type, when the alert offers to refresh a piece shop. */
  readonly extraData?: unknown;
  readonly confirmHandler?: Callback | null;
  readonly cancelHandler?: Callback | null;
  readonly closeHandler?: Callback | null;
}
