// The tree of jointed sprites that skeletons and movie clips are drawn with. `pose` applies keyframe tracks and
// recomputes the matrices of only those joints that moved.
import { Bounds, Container, Matrix, Sprite } from 'pixi.js';
import { Rectangle } from '../core/geometry.ts';
import { warnOnce } from '../core/log.ts';
import { Node } from '../display/node.ts';
import type { PictureSource } from '../load/picture-source.ts';
import { type Atlas, sourcesOf } from '../load/pictures.ts';
import type { Part, Property, Track } from './formats.ts';
import { valueAt } from './keyframes.ts';

/** A sprite whose matrix the puppet writes directly, so PixiJS must not recompute it. */
class Piece extends Sprite {
  override updateLocalTransform(): void {}
}

interface Joint {
  readonly part: Part;
  /** The joint's sprite; null for a joint without a picture. */
  readonly piece: Piece | null;
  readonly parent: Joint | undefined;
  /** The joint's properties in the rest pose; `now` has those of the current pose. */
  readonly rest: Readonly<Record<Property, number>>;
  readonly now: Record<Property, number>;
  readonly matrix: Matrix;
  alpha: number;
  /** Whether the joint or one of its ancestors has changed since the last pose. */
  isMoved: boolean;
}

const DEGREE = Math.PI / 180;

export class Puppet extends Container {
  readonly joints: Joint[] = [];
  /** The tracks of the last pose, whose properties are reset before the next one. */
  private lastTracks: readonly Track[] = [];
  /** The atlas pages that the parts are on. */
  readonly pages: ReadonlySet<PictureSource>;

  /** `tracks` lists every track that will be used, so that they can be validated here. */
  constructor(parts: readonly Part[], tracks: readonly Track[], atlas: Atlas, file: string) {
    super();
    this.pages = sourcesOf(atlas);
    for (const { part } of tracks) if (!parts[part]) throw new Error(`${file} moves part ${part}, which is not there`);
    for (const part of parts) {
      const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, alpha = 1 } = part;
      const picture = part.picture === undefined ? undefined : atlas.get(part.picture);
      if (part.picture !== undefined && !picture) warnOnce(`${file} has no picture ${part.picture}`);
      const rest = { x, y, rotation, scaleX, scaleY, alpha };
      const piece = picture ? this.addChild(new Piece({ texture: picture, visible: false })) : null;
      const parent = part.parent === undefined ? undefined : this.joints[part.parent];
      if (part.parent !== undefined && !parent)
        throw new Error(`${file}: "${part.name}" comes before what it hangs on`);
      const joint = { part, piece, parent, rest, now: { ...rest }, matrix: new Matrix(), alpha, isMoved: true };
      this.joints.push(joint);
      place(joint);
    }
  }

  /** Applies the tracks at a time. Properties without a track return to the rest pose. */
  pose(tracks: readonly Track[], at: number): void {
    const { joints } = this;
    for (const joint of joints) joint.isMoved = false;
    if (tracks !== this.lastTracks) {
      for (const { part, property } of this.lastTracks) set(joints[part]!, property, joints[part]!.rest[property]);
    }
    for (const { part, property, keys } of tracks) set(joints[part]!, property, valueAt(keys, at));
    this.lastTracks = tracks;
    for (const joint of joints) {
      joint.isMoved ||= joint.parent?.isMoved ?? false;
      if (joint.isMoved) place(joint);
    }
  }

  /** The bounds of what the current pose shows. The pictures have wide empty margins, which do not count. */
  contentBounds(): Bounds {
    const bounds = new Bounds();
    for (const { piece } of this.joints) {
      if (!piece?.alpha) continue;
      const { minX, minY, maxX, maxY } = piece.visualBounds;
      bounds.addFrame(minX, minY, maxX, maxY, piece.localTransform);
    }
    return bounds;
  }
}

const NO_PAGES: ReadonlySet<PictureSource> = new Set();

/** A node that is drawn with a puppet. While it lies in a pool, without a parent, its pictures may leave graphics memory. */
export abstract class PuppetNode extends Node {
  protected puppet: Puppet | null = null;
  private shownPages = NO_PAGES;

  protected setPuppet(puppet: Puppet): void {
    this.draw(puppet);
    this.puppet?.destroy({ children: true });
    this.puppet = puppet;
    this.updatePages();
  }

  /** The bounds of the current pose, in local coordinates. */
  contentBounds(into = new Rectangle()): Rectangle {
    const bounds = this.puppet?.contentBounds();
    return bounds?.isValid ? into.set(bounds.x, bounds.y, bounds.width, bounds.height) : into.set(0, 0, 0, 0);
  }

  protected override attached(): void {
    this.updatePages();
  }

  protected override detached(): void {
    this.updatePages();
  }

  private updatePages(): void {
    const pages = (this.parent && this.puppet?.pages) || NO_PAGES;
    for (const page of pages) page.addUser();
    for (const page of this.shownPages) page.removeUser();
    this.shownPages = pages;
  }
}

/** Spelt out for each property, because a store by a computed name is several times slower. */
function set(joint: Joint, property: Property, value: number): void {
  const { now } = joint;
  if (property === 'rotation') now.rotation = value;
  else if (property === 'y') now.y = value;
  else if (property === 'x') now.x = value;
  else if (property === 'scaleY') now.scaleY = value;
  else if (property === 'scaleX') now.scaleX = value;
  else now.alpha = value;
  joint.isMoved = true;
}

function place(joint: Joint): void {
  const { now, matrix, parent, part, piece } = joint;
  const cos = now.rotation ? Math.cos(now.rotation * DEGREE) : 1;
  const sin = now.rotation ? Math.sin(now.rotation * DEGREE) : 0;
  matrix.set(cos * now.scaleX, sin * now.scaleX, -sin * now.scaleY, cos * now.scaleY, now.x, now.y);
  if (parent) matrix.prepend(parent.matrix);
  joint.alpha = now.alpha * (parent?.alpha ?? 1);
  if (!piece) return;
  piece.alpha = joint.alpha;
  if (!joint.alpha) return;
  // Never hide a sprite again: each change of visibility makes PixiJS rebuild the scene's draw list.
  piece.visible = true;
  // Offset the sprite so that it rotates around its pivot, not its corner.
  const { pivotX = 0, pivotY = 0 } = part;
  const { a, b, c, d, tx, ty } = matrix;
  piece.localTransform.set(a, b, c, d, tx - a * pivotX - c * pivotY, ty - b * pivotX - d * pivotY);
  piece._onUpdate();
}
