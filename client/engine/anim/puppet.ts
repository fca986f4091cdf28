// The joined parts that skeletons and clips are made of.
import { Container, Matrix, Sprite, Texture } from 'pixi.js';
import { warnOnce } from '../core/log.ts';
import type { Atlas } from '../load/pictures.ts';
import type { Part, Property, Track } from './formats.ts';
import { valueAt } from './keyframes.ts';

interface Joint {
  readonly part: Part;
  readonly sprite: Sprite;
  readonly parent: Joint | undefined;
  /** Where the joint is at rest, and where it is now. */
  readonly rest: Readonly<Record<Property, number>>;
  readonly now: Record<Property, number>;
  readonly matrix: Matrix;
  alpha: number;
}

const DEGREE = Math.PI / 180;
const shown = new Matrix();

export class Puppet extends Container {
  private readonly joints: Joint[] = [];

  constructor(parts: readonly Part[], atlas: Atlas, file: string) {
    super();
    for (const part of parts) {
      const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, alpha = 1 } = part;
      const picture = part.picture === undefined ? Texture.EMPTY : atlas.get(part.picture);
      if (!picture) warnOnce(`${file} has no picture ${part.picture}`);
      const rest = { x, y, rotation, scaleX, scaleY, alpha };
      const sprite = this.addChild(new Sprite(picture ?? Texture.EMPTY));
      const parent = part.parent === undefined ? undefined : this.joints[part.parent];
      if (part.parent !== undefined && !parent)
        throw new Error(`${file}: "${part.name}" comes before what it hangs on`);
      this.joints.push({ part, sprite, parent, rest, now: { ...rest }, matrix: new Matrix(), alpha });
    }
  }

  /** Stands as the tracks say at a moment; what none of them moves is at rest. */
  pose(tracks: readonly Track[], at: number): void {
    for (const { now, rest } of this.joints) Object.assign(now, rest);
    for (const { part, property, keys } of tracks) this.joints[part]!.now[property] = valueAt(keys, at);
    for (const joint of this.joints) {
      const { now, matrix, parent, part, sprite } = joint;
      const cos = Math.cos(now.rotation * DEGREE);
      const sin = Math.sin(now.rotation * DEGREE);
      matrix.set(cos * now.scaleX, sin * now.scaleX, -sin * now.scaleY, cos * now.scaleY, now.x, now.y);
      if (parent) matrix.prepend(parent.matrix);
      joint.alpha = now.alpha * (parent?.alpha ?? 1);
      sprite.visible = joint.alpha > 0 && part.picture !== undefined;
      if (!sprite.visible) continue;
      sprite.alpha = joint.alpha;
      // The joint, not the picture's corner, is what turns.
      const { pivotX = 0, pivotY = 0 } = part;
      shown.copyFrom(matrix);
      shown.tx -= matrix.a * pivotX + matrix.c * pivotY;
      shown.ty -= matrix.b * pivotX + matrix.d * pivotY;
      sprite.setFromMatrix(shown);
    }
  }
}
