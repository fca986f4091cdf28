// Positions, bounds and visibility of nodes in stage coordinates.
import type { FrameAnimation } from '../engine/anim/frame-animation.ts';
import { Skeleton } from '../engine/anim/skeleton.ts';
import { Point, Rectangle } from '../engine/core/geometry.ts';
import type { Node } from '../engine/display/node.ts';
import { stage } from '../engine/display/stage.ts';
import { UIManager } from './UIManager.ts';

const visibleArea = new Rectangle();
const bounds = new Rectangle();
const corner = new Point();

export function getStageBounds(reference?: Node): Rectangle {
  const { x, y, width, height } = UIManager.baseLayer;
  visibleArea.set(x, y, width, height);
  if (!reference) return visibleArea;
  reference.fromStage(corner.set(visibleArea.right, visibleArea.bottom));
  const { x: right, y: bottom } = corner;
  reference.fromStage(corner.set(x, y));
  return visibleArea.set(corner.x, corner.y, right - corner.x, bottom - corner.y);
}

export const getTargetStageBounds = (reference: Node): Rectangle => reference.stageBounds(bounds);

export function isTargetInStageBounds(reference: Node): boolean {
  const { x, y, width, height } = getTargetStageBounds(reference);
  const middle = { x: x + width / 2, y: y + height / 2 };
  return middle.x >= 0 && middle.y >= 0 && middle.x <= stage.width && middle.y <= stage.height;
}

export function getScaleChain(view: Node): number {
  let scale = 1;
  for (let node: Node | null = view; node; node = node.parent) scale *= node.scaleX;
  return scale;
}

export const getGlobalPoint = (view: Node): Point => {
  const point = new Point(view.x, view.y);
  return view.parent?.toStage(point) ?? point;
};

export function getVisible(view: Node): boolean {
  for (let node: Node | null = view; node; node = node.parent) if (!node.visible) return false;
  return true;
}

const aniBounds = new Map<string, Rectangle>();

export function getAniBounds(animation: Skeleton | FrameAnimation, skin: string): Rectangle {
  const known = aniBounds.get(skin);
  if (known?.width && known.height) return known;
  const measured =
    animation instanceof Skeleton ? animation.contentBounds() : new Rectangle(0, 0, animation.width, animation.height);
  aniBounds.set(skin, measured);
  return measured;
}
