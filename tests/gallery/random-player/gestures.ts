// What a finger does, through the same `Input` that the page's pointer events feed.
import type { Point } from '../../../client/engine/core/geometry.ts';
import { guard } from '../../../client/engine/core/log.ts';
import { stage } from '../../../client/engine/display/stage.ts';
import type { Dice } from '../../../server/core/dice.ts';
import { step, wait } from '../frames.ts';

type Spot = Pick<Point, 'x' | 'y'>;

const FRAME_MS = 16;
const HOLD_MS = 1500;
const DRAG_FRAMES = 6;
const TEXTS = ['', ' ', '1', '0', '-3', '9999999999', '喵喵', '小猫咪大冒险', '<b>&"{0}\\', '😺😺', '长'.repeat(200)];

const touch = (type: 'press' | 'move' | 'release', { x, y }: Spot) => guard(() => stage.input[type](x, y));

export function tap(at: Spot): void {
  touch('press', at);
  step(FRAME_MS);
  touch('release', at);
}

/** The second tap comes before the server can have answered the first. */
export function doubleTap(at: Spot): void {
  tap(at);
  step(8 * FRAME_MS);
  tap(at);
}

export async function hold(at: Spot): Promise<void> {
  touch('press', at);
  await wait(HOLD_MS);
  touch('release', at);
}

export function drag(from: Spot, to: Spot): void {
  touch('press', from);
  for (let frame = 1; frame <= DRAG_FRAMES; frame++) {
    const share = frame / DRAG_FRAMES;
    step(2 * FRAME_MS);
    touch('move', { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
  }
  touch('release', to);
}

/** Writes into the text field that has the focus, if one has. */
export function typeSomething(dice: Dice): void {
  const field = document.activeElement;
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return;
  field.value = dice.pick(TEXTS).slice(0, field.maxLength < 0 ? undefined : field.maxLength);
  field.dispatchEvent(new InputEvent('input'));
  if (dice.fraction() < 0.5) field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
}
