// The baseline of the scene benchmarks. It films which pictures the stage shows, and where, for a number of frames, and
// plays the film back on bare sprites in one flat container. What a scene costs beyond that is the price of its node
// tree, animations and game logic. Skeletons are either filmed piece by piece too, or posed again as bare skeletons.
import { Container, Matrix, Sprite, Texture, Transform } from 'pixi.js';
import { Puppet } from '../client/engine/anim/puppet.ts';
import { Quads } from '../client/engine/display/quads.ts';
import { stage } from '../client/engine/display/stage.ts';
import { Glyphs } from '../client/engine/text/glyphs.ts';

/** How one picture or skeleton stands in one frame. */
interface Pose {
  /** A skeleton's tracks and time in place of a texture. */
  readonly look: Texture | Parameters<Puppet['pose']>;
  readonly alpha: number;
  readonly matrix: Matrix;
}
/** By the container that is shown, or by the object that stands for a part of a mesh. */
type Shot = ReadonlyMap<object, Pose>;
type Change = () => void;

/** Films `length` calls of `drawFrame`. The returned `play` draws one frame of the film, which loops. */
export async function filmSprites(
  drawFrame: () => void,
  length: number,
  keepSkeletons = false,
): Promise<{ sprites: number; play(): void }> {
  const shots: Shot[] = [];
  const looks = new Map<Puppet, Parameters<Puppet['pose']>>();
  const { pose } = Puppet.prototype;
  if (keepSkeletons) {
    Puppet.prototype.pose = function (...look) {
      looks.set(this, look);
      pose.apply(this, look);
    };
  }
  while (shots.length < length) {
    await drawFrame();
    shots.push(shoot(looks));
  }
  Puppet.prototype.pose = pose;
  const bare = new Container();
  const copies = new Map<object, Sprite | Puppet>();
  for (const original of new Set(shots.flatMap(shot => [...shot.keys()])))
    copies.set(original, original instanceof Puppet ? copyOf(original) : new Sprite());
  const changesBetween = (before: Shot, after: Shot) =>
    [...copies].flatMap(([original, copy]) => changesOf(bare, copy, before.get(original), after.get(original)));

  for (const change of changesBetween(new Map(), shots.at(-1)!)) change();
  const frames = shots.map((shot, i) => changesBetween(shots.at(i - 1)!, shot));
  let frame = 0;
  return {
    sprites: Math.round(shots.reduce((sum, shot) => sum + shot.size, 0) / length),
    play() {
      for (const change of frames[frame++ % length]!) change();
      stage.renderer.render(bare);
    },
  };
}

/** A text that changes gets new letters, so its shots have lasting objects as their keys. */
const letterKeys = new WeakMap<Glyphs, object[]>();

function keysOfLetters(text: Glyphs): readonly object[] {
  const keys = letterKeys.get(text) ?? [];
  letterKeys.set(text, keys);
  while (keys.length < text.quads.length) keys.push({});
  return keys;
}

/** A skeleton of the same parts, at rest. */
function copyOf(puppet: Puppet): Puppet {
  const joints = puppet.joints;
  const atlas = new Map(joints.flatMap(({ part, piece }) => (piece ? [[part.picture!, piece.texture]] : [])));
  return new Puppet(
    joints.map(({ part }) => part),
    [],
    atlas,
    'the film',
  );
}

function shoot(looks: ReadonlyMap<Puppet, Parameters<Puppet['pose']>>): Shot {
  const shot = new Map<object, Pose>();
  const visit = (each: Container) => {
    if (!each.visible) return;
    const { texture } = each as { texture?: Texture };
    const look = looks.get(each as Puppet);
    if (look) {
      shot.set(each, { look, alpha: each.groupAlpha, matrix: each.worldTransform.clone() });
      return;
    }
    if (each instanceof Quads) {
      const keys = each instanceof Glyphs ? keysOfLetters(each) : each.quads;
      for (const [i, { picture, x, y, scale, cos, sin }] of each.quads.entries()) {
        const matrix = new Matrix()
          .translate(-picture.width * each.anchor, -picture.height * each.anchor)
          .scale(scale, scale)
          .prepend(new Matrix(cos, sin, -sin, cos))
          .translate(x, y)
          .prepend(each.worldTransform);
        shot.set(keys[i]!, { look: picture, alpha: each.groupAlpha, matrix });
      }
    } else if (texture instanceof Texture) {
      // A label destroys its texture when its text goes, so the film cannot keep that one.
      const kept = texture.dynamic ? Texture.WHITE : texture;
      shot.set(each, { look: kept, alpha: each.groupAlpha, matrix: each.worldTransform.clone() });
    }
    each.children.forEach(visit);
  };
  visit(stage.pixi);
  return shot;
}

/** The least that takes a sprite from one pose to the next. Without a pose it is not shown. */
function changesOf(parent: Container, sprite: Sprite | Puppet, before?: Pose, after?: Pose): Change[] {
  if (!after) return before ? [() => parent.removeChild(sprite)] : [];
  const { look, alpha, matrix } = after;
  const changes: Change[] = [];
  if (!before) changes.push(() => parent.addChild(sprite));
  if (look !== before?.look) {
    if (sprite instanceof Puppet) changes.push(() => sprite.pose(...(look as Parameters<Puppet['pose']>)));
    else changes.push(() => (sprite.texture = look as Texture));
  }
  if (alpha !== before?.alpha) changes.push(() => (sprite.alpha = alpha));
  if (!before?.matrix.equals(matrix)) {
    const { position, scale, skew, rotation } = matrix.decompose(new Transform());
    changes.push(() => {
      sprite.position.copyFrom(position);
      sprite.scale.copyFrom(scale);
      sprite.skew.copyFrom(skew);
      sprite.rotation = rotation;
    });
  }
  return changes;
}
