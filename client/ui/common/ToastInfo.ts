/** Ms that a toast stays. */
const TOAST_TIME_SHORT = 600;
const TOAST_TIME_NORMAL = 1500;

export interface TextToast {
  readonly type: 'TEXT';
  readonly content: string;
  readonly time: number;
  readonly color: string;
}

/** A gain or a loss of something that has a picture. */
export interface PropertyToast {
  readonly type: 'PROPERTY';
  /** The picture's path. */
  readonly property: string;
  readonly value: number;
  /** The larger form, higher on the screen, for what the player gets. */
  readonly isPlayer: boolean;
  readonly time: number;
}

export type ToastInfo = TextToast | PropertyToast;

export const textToast = (content: string, time?: number, color?: string): TextToast => ({
  type: 'TEXT',
  content,
  time: time || TOAST_TIME_NORMAL,
  color: color || '#ffffff',
});

export const propertyToast = (property: string, value: number, isPlayer = false, time?: number): PropertyToast => ({
  type: 'PROPERTY',
  property,
  value,
  isPlayer,
  time: time || (isPlayer ? TOAST_TIME_NORMAL : TOAST_TIME_SHORT),
});
