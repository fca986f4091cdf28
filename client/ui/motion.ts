// Counting labels, typewriter text and rows that slide in. The game loop calls the `update…` functions.
import { clock } from '../engine/core/clock.ts';
import { backOut } from '../engine/core/ease.ts';
import { type Callback, call } from '../engine/core/handler.ts';
import { tweens } from '../engine/core/tween.ts';
import type { Node } from '../engine/display/node.ts';
import { HtmlText } from '../engine/text/html-text.ts';
import type { Label } from '../engine/text/label.ts';
import type { List } from '../engine/widgets/list.ts';
import { analyseStr2Num, formatNum2Str } from './numbers.ts';
import type { NumberRoll } from './UIManager.ts';

/** The lowest speed of a counting label. */
const MIN_UNITS_PER_MS = 0.001;
const SWELL = { scale: 1.8, ms: 500 };

interface Roll {
  shown: number;
  readonly goal: number;
  /** The speed in units per ms. If undefined, a hundredth of the remaining difference. */
  readonly pace: number | undefined;
  readonly write: (value: number) => string;
}
const rolls = new Map<Label, Roll>();

export function addNumberChangeEffect(
  label: Label | null | undefined,
  goal: number,
  { stepScale, formatHandler = formatNum2Str, analyseHandler = analyseStr2Num, oldValue, needZoomIn }: NumberRoll = {},
): void {
  if (!label || label.destroyed) return;
  const isAtOnce = stepScale === -1;
  const shown = isAtOnce ? goal : (oldValue ?? (analyseHandler(label.text) || 0));
  rolls.set(label, { shown, goal, pace: stepScale || undefined, write: formatHandler });
  if (needZoomIn && shown !== goal) {
    label.zoom = SWELL.scale;
    tweens.to<Label>(label, { zoom: 1 }, SWELL.ms);
  }
  updateNumberChange(0);
}

export function updateNumberChange(deltaTime: number): void {
  for (const [label, roll] of rolls) {
    // A label that was removed from the stage jumps to its final value.
    const isOver = roll.shown === roll.goal || !label.parent;
    if (isOver) {
      rolls.delete(label);
      roll.shown = roll.goal;
    } else advance(roll, deltaTime);
    if (!label.destroyed) label.text = roll.write(roll.shown);
  }
}

function advance(roll: Roll, ms: number): void {
  const left = Math.floor(Math.abs(roll.goal - roll.shown));
  const step = Math.ceil(ms * (roll.pace ?? Math.max(MIN_UNITS_PER_MS, left / 100)));
  if (left <= step) roll.shown = roll.goal;
  else roll.shown += step * Math.sign(roll.goal - roll.shown);
}

/** A running typewriter effect. `write` shows the first `length` characters of the text. */
interface Writing {
  readonly write: (length: number) => void;
  readonly count: number;
  readonly interval: number;
  length: number;
  time: number;
}
const writings = new Map<Label | HtmlText, Writing>();

export function addTypeWriteEffect(
  label: Label | HtmlText | null | undefined,
  text?: string | null,
  interval = 40,
): void {
  if (!label) return;
  const [count, write] = label instanceof HtmlText ? richWriter(label, text) : plainWriter(label, text);
  write(0);
  writings.set(label, { write, count, interval, length: 0, time: 0 });
}

type Writer = [count: number, write: (length: number) => void];

function plainWriter(label: Label, text?: string | null): Writer {
  const whole = text ?? label.text;
  return [
    whole.length,
    length => {
      label.text = whole.slice(0, length);
    },
  ];
}

function richWriter(label: HtmlText, text?: string | null): Writer {
  // Clear the text first, so that setting the same text again rebuilds all its elements.
  label.text = '';
  label.text = text ?? '';
  const parts = label.elements.filter(element => element.kind === 'text');
  const wholes = parts.map(part => part.text);
  return [
    wholes.join('').length,
    length => {
      let left = length;
      for (const [i, part] of parts.entries()) {
        part.text = wholes[i]!.slice(0, left);
        left = Math.max(0, left - wholes[i]!.length);
      }
      label.layOut();
    },
  ];
}

export function updateTypeWriteEffect(deltaTime: number): void {
  for (const [label, writing] of writings) {
    const { count, interval, write } = writing;
    if (label.destroyed || !label.parent) {
      writings.delete(label);
      continue;
    }
    writing.time += deltaTime;
    const letters = Math.floor(writing.time / interval);
    writing.time -= letters * interval;
    if (writing.length >= count) writings.delete(label);
    else if (!letters) continue;
    writing.length = Math.min(count, writing.length + letters);
    write(writing.length);
  }
}

export function endTypeWriteEffect(labels?: Node | readonly Node[] | null): boolean {
  const wanted = labels && [labels].flat();
  const found = [...writings].filter(([label]) => !wanted || wanted.includes(label));
  for (const [, writing] of found) writing.length = writing.count;
  return found.length > 0;
}

/** Waits for the end of the frame, because the list of a screen that is just opening has no size and only one cell. */
export function listItemSlide<Cell>(
  list: List<Cell>,
  time = 300,
  delay = 80,
  complete?: Callback<[cell: Cell, index: number]> | null,
): void {
  clock.atFrameEnd(list, () => {
    for (const [i, cell] of (list.cells as readonly Node[]).entries()) {
      tweens.complete(cell);
      const { x } = cell;
      cell.x = x + 2 * Math.round(cell.width / 4);
      cell.alpha = 0;
      tweens.to(cell, { x, alpha: 1 }, time, backOut(0.8), () => call(complete, cell as Cell, i), i * delay);
    }
  });
}
