// Drag gestures on controls. A press becomes a drag once the finger has moved past a threshold.
import { Point } from '../engine/core/geometry.ts';
import { call } from '../engine/core/handler.ts';
import type { Node } from '../engine/display/node.ts';
import type { Pointer } from '../engine/display/pointer.ts';
import { stage } from '../engine/display/stage.ts';
import type { Drag } from './UIManager.ts';

const THRESHOLD_PX = 5;

const drags = new Map<Node, Drag>();
/** The state of the current press or drag. */
const gesture = {
  view: null as Node | null,
  isDragging: false,
  /** The point that drag distances are measured from. */
  from: new Point(),
  /** The initial direction of the drag. */
  first: new Point(),
};

export function addFingerInteraction(view: Node, drag: Drag): void {
  drags.set(view, drag);
  view.on('press', gesture, onPress, [view]);
}

export function removeFingerInteraction(target: Node): void {
  for (const view of [...drags.keys()]) {
    if (!view.destroyed && !target.contains(view)) continue;
    breakFingerInteraction(view);
    view.off('press', gesture, onPress);
    drags.delete(view);
  }
}

export function breakFingerInteraction(target: Node): void {
  if (gesture.view === target) endGesture();
}

function onPress(view: Node): void {
  endGesture();
  gesture.view = view;
  gesture.from.copy(stage.input.at);
  stage.on('move', gesture, onMove).on('release', gesture, onRelease).on('leave', gesture, onRelease);
}

function endGesture(): void {
  gesture.view = null;
  gesture.isDragging = false;
  stage.off('move', gesture, onMove).off('release', gesture, onRelease).off('leave', gesture, onRelease);
}

function onMove({ x, y }: Pointer): void {
  const drag = drags.get(gesture.view!)!;
  const { from, first } = gesture;
  const offset = { x: x - from.x, y: y - from.y };
  if (!gesture.isDragging) {
    if (Math.max(Math.abs(offset.x), Math.abs(offset.y)) < (drag.dragThreshold || THRESHOLD_PX)) return;
    gesture.isDragging = true;
    first.copy(offset);
    from.set(x, y);
    offset.x = offset.y = 0;
    // The press has become a drag, so releasing it must not count as a click.
    stage.input.cancelClick();
    call(drag.dragStart);
    if (!gesture.view) return;
  }
  if (drag.autoResetIfReverse) {
    for (const axis of ['x', 'y'] as const) {
      if (offset[axis] * first[axis] >= 0) continue;
      from[axis] += offset[axis];
      offset[axis] = 0;
    }
  }
  call(drag.dragProgress, offset.x, offset.y);
}

function onRelease({ x, y }: Pointer): void {
  const { view, isDragging, from } = gesture;
  endGesture();
  if (isDragging) call(drags.get(view!)?.dragEnd, x - from.x, y - from.y);
}
