// Controls that the player can drag.
import { Point } from '../engine/core/geometry.ts';
import { call } from '../engine/core/handler.ts';
import type { Node } from '../engine/display/node.ts';
import type { Pointer } from '../engine/display/pointer.ts';
import { stage } from '../engine/display/stage.ts';
import type { Drag } from './UIManager.ts';

const THRESHOLD = 5;

const drags = new Map<Node, Drag>();
/** The control under the finger. */
const held = {
  view: null as Node | null,
  isDragging: false,
  /** From where distances are measured. */
  from: new Point(),
  /** The way it went first. */
  first: new Point(),
};

export function addFingerInteraction(view: Node, drag: Drag): void {
  drags.set(view, drag);
  view.on('press', held, onPress, [view]);
}

export function removeFingerInteraction(target: Node): void {
  for (const view of [...drags.keys()]) {
    if (!view.destroyed && !target.contains(view)) continue;
    breakFingerInteraction(view);
    view.off('press', held, onPress);
    drags.delete(view);
  }
}

export function breakFingerInteraction(target: Node): void {
  if (held.view === target) letGo();
}

function onPress(view: Node): void {
  letGo();
  held.view = view;
  held.from.copy(stage.input.at);
  stage.on('move', held, onMove).on('release', held, onRelease).on('leave', held, onRelease);
}

function letGo(): void {
  held.view = null;
  held.isDragging = false;
  stage.off('move', held, onMove).off('release', held, onRelease).off('leave', held, onRelease);
}

function onMove({ x, y }: Pointer): void {
  const drag = drags.get(held.view!)!;
  const { from, first } = held;
  const way = { x: x - from.x, y: y - from.y };
  if (!held.isDragging) {
    if (Math.max(Math.abs(way.x), Math.abs(way.y)) < (drag.dragThreshold || THRESHOLD)) return;
    held.isDragging = true;
    first.copy(way);
    from.set(x, y);
    way.x = way.y = 0;
    // What began as a press on the control is none any more.
    stage.input.cancelClick();
    call(drag.dragStart);
    if (!held.view) return;
  }
  if (drag.autoResetIfReverse) {
    for (const axis of ['x', 'y'] as const) {
      if (way[axis] * first[axis] >= 0) continue;
      from[axis] += way[axis];
      way[axis] = 0;
    }
  }
  call(drag.dragProgress, way.x, way.y);
}

function onRelease({ x, y }: Pointer): void {
  const { view, isDragging, from } = held;
  letGo();
  if (isDragging) call(drags.get(view!)?.dragEnd, x - from.x, y - from.y);
}
