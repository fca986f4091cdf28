// The toast queue. Toasts appear one after another, each in the first free slot.
import { SystemID } from '../../common/ids.ts';
import { clock } from '../engine/core/clock.ts';
import type { Node } from '../engine/display/node.ts';
import { make } from '../engine/layout/view.ts';
import { loader } from '../engine/load/loader.ts';
import { propertyToast, type ToastInfo, textToast } from './common/ToastInfo.ts';
import { ToastPlayerPropertyView, ToastPropertyView, ToastView } from './common/Toasts.ts';
import { ResManifest } from './res/manifest.ts';
import { getItemIcon } from './res/paths.ts';

/** The shortest delay between two toasts. */
const INTERVAL_MS = 100;

const waiting: ToastInfo[] = [];
/** The toast in each slot; null for a free slot. */
const slots: (ToastInfo | null)[] = Array(8).fill(null);
const slotOf = new WeakMap<Node, number>();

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
  slots[slotOf.get(toast)!] = null;
  checkToast();
}

function checkToast(): void {
  const slot = slots.indexOf(null);
  if (!waiting.length || slot < 0 || clock.isPending(slots, checkToast)) return;
  const info = waiting.shift()!;
  slots[slot] = info;
  clock.after(INTERVAL_MS, slots, checkToast);
  void loader.file(ResManifest.toastAtlas).then(() => show(info, slot));
}

function show(info: ToastInfo, slot: number): void {
  const toast =
    info.type === 'TEXT' ? make(ToastView) : make(info.isPlayer ? ToastPlayerPropertyView : ToastPropertyView);
  slotOf.set(toast, slot);
  toast.init(info as never, slot);
}
