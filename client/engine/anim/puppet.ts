// The joined parts that skeletons and clips are made of.
import { Container, Matrix, Sprite } from 'pixi.js';
import { warnOnce } from '../core/log.ts';
import type { Atlas } from '../load/pictures.ts';
import type { Part, Property, Track } from './formats.ts';
import { valueAt } from './keyframes.ts';

/** Its place is written by the puppet, matrix and all; PixiJS has nothing left to work out. */
class Piece extends Sprite {
  override updateLocalTransform(): void {}
}

interface Joint {
  readonly part: Part;
  /** None for a bare joint. */
  readonly piece: Piece | null;
  readonly parent: Joint | undefined;
  /** Where the joint is at rest, and where it is now. */
  readonly rest: Readonly<Record<Property, number>>;
  readonly now: Record<Property, number>;
  readonly matrix: Matrix;
  alpha: number;
  /** It, or what it hangs on, stands otherwise than in the last pose. */
  isMoved: boolean;
}

const DEGREE = Math.PI / 180;

export class Puppet extends Container {
  private readonly joints: Joint[] = [];
  /** What the last pose took from its rest. */
  private bent: readonly Track[] = [];

  /** `tracks` are all that it will be posed by. */
  constructor(parts: readonly Part[], tracks: readonly Track[], atlas: Atlas, file: string) {
    super();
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

  /** Stands as the tracks say at a moment; what none of them moves is at rest. */
  pose(tracks: readonly Track[], at: number): void {
    const { joints } = this;
    for (const joint of joints) joint.isMoved = false;
    for (const { part, property } of this.bent) {
      const joint = joints[part]!;
      joint.now[property] = joint.rest[property];
      joint.isMoved = true;
    }
    for (const { part, property, keys } of tracks) {
      const joint = joints[part]!;
      joint.now[property] = valueAt(keys, at);
      joint.isMoved = true;
    }
    this.bent = tracks;
    for (const joint of joints) {
      joint.isMoved ||= joint.parent?.isMoved ?? false;
      if (joint.isMoved) place(joint);
    }
  }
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
  // Once seen it stays among what is drawn: with each blink of an eye the whole scene would be gathered anew.
  piece.visible = true;
  // The joint, not the picture's corner, is what turns.
  const { pivotX = 0, pivotY = 0 } = part;
  const { a, b, c, d, tx, ty } = matrix;
  piece.localTransform.set(a, b, c, d, tx - a * pivotX - c * pivotY, ty - b * pivotX - d * pivotY);
  piece._onUpdate();
}
