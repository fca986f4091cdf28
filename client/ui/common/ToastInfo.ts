/** How long a toast stays on screen. */
const SHORT_TOAST_MS = 600;
const NORMAL_TOAST_MS = 1500;

export interface TextToast {
  readonly type: 'TEXT';
  readonly content: string;
  readonly time: number;
  readonly color: string;
}

/** A toast that shows a gain or loss beside an icon. */
export interface PropertyToast {
  readonly type: 'PROPERTY';
  /** The path of the icon. */
  readonly property: string;
  readonly value: number;
  /** Uses the larger style, higher on the screen, that is meant for the player's own gains. */
  readonly isPlayer: boolean;
  readonly time: number;
}

export type ToastInfo = TextToast | PropertyToast;

export const textToast = (content: string, time?: number, color?: string): TextToast => ({
  type: 'TEXT',
  content,
  time: time || NORMAL_TOAST_MS,
  color: color || '#ffffff',
});

export const propertyToast = (property: string, value: number, isPlayer = false, time?: number): PropertyToast => ({
  type: 'PROPERTY',
  property,
  value,
  isPlayer,
  time: time || (isPlayer ? NORMAL_TOAST_MS : SHORT_TOAST_MS),
});

export const TOAST_SLOTS = 8;

/** A text takes one slot for each of its lines. */
export const slotsNeeded = (toast: ToastInfo): number =>
  toast.type === 'TEXT' ? Math.min(toast.content.split('\n').length, TOAST_SLOTS) : 1;
