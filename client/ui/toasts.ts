// The toast queue. Toasts appear one after another, each in the first free slot.
import { SystemID } from '../../common/ids.ts';
import { clock } from '../engine/core/clock.ts';
import type { Node } from '../engine/display/node.ts';
import { make } from '../engine/layout/view.ts';
import { loader } from '../engine/load/loader.ts';
import { propertyToast, slotsNeeded, TOAST_SLOTS, type ToastInfo, textToast } from './common/ToastInfo.ts';
import { ToastPlayerPropertyView, ToastPropertyView, ToastView } from './common/Toasts.ts';
import { ResManifest } from './res/manifest.ts';
import { getItemIcon } from './res/paths.ts';

/** The shortest delay between two toasts. */
const INTERVAL_MS = 100;

const waiting: ToastInfo[] = [];
/** The toast in each slot; null for a free slot. */
const slots: (ToastInfo | null)[] = Array(TOAST_SLOTS).fill(null);
const infoOf = new WeakMap<Node, ToastInfo>();

const isText = (content: string) => (toast: ToastInfo | null) => toast?.type === 'TEXT' && toast.content === content;

export function showToast(text: string, time?: number, color?: string, canRepeat = false): void {
  if (!canRepeat && (waiting.some(isText(text)) || slots.some(isText(text)))) return;
  waiting.push(textToast(text, time, color));
  checkToast();
}

export function showToastProperty(property: number | string, value: number, isPlayer?: boolean, time?: number): void {
  if (property === SystemID.EXP) return;
  const picture = typeof property === 'number' ? getItemIcon(property) : property;
  waiting.push(propertyToast(picture, value, isPlayer, time));
  checkToast();
}

export function endToast(toast: Node): void {
  for (const [slot, info] of slots.entries()) if (info === infoOf.get(toast)) slots[slot] = null;
  checkToast();
}

function checkToast(): void {
  const [info] = waiting;
  if (!info || clock.isPending(slots, checkToast)) return;
  const count = slotsNeeded(info);
  const slot = slots.findIndex((_, i) => slots.slice(i, i + count).filter(taken => !taken).length === count);
  if (slot < 0) return;
  waiting.shift();
  slots.fill(info, slot, slot + count);
  clock.after(INTERVAL_MS, slots, checkToast);
  void loader.file(ResManifest.toastAtlas).then(() => show(info, slot));
}

function show(info: ToastInfo, slot: number): void {
  const toast =
    info.type === 'TEXT' ? make(ToastView) : make(info.isPlayer ? ToastPlayerPropertyView : ToastPropertyView);
  infoOf.set(toast, info);
  toast.init(info as never, slot);
}
