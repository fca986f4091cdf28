// The baseline of the scene benchmarks. It films which pictures the stage shows, and where, for a number of frames, and
// plays the film back on bare sprites in one flat container. What a scene costs beyond that is the price of its node
// tree, animations and game logic.
import { Container, Matrix, Sprite, Texture, Transform } from 'pixi.js';
import { stage } from '../client/engine/display/stage.ts';
import { Glyphs } from '../client/engine/text/glyphs.ts';

/** How one picture stands in one frame. */
interface Pose {
  readonly texture: Texture;
  readonly alpha: number;
  readonly matrix: Matrix;
}
/** By the container that shows the picture, or by the object that stands for a letter. */
type Shot = ReadonlyMap<object, Pose>;
type Change = () => void;

/** Films `length` calls of `drawFrame`. The returned `play` draws one frame of the film, which loops. */
export async function filmSprites(drawFrame: () => void, length: number): Promise<{ sprites: number; play(): void }> {
  const shots: Shot[] = [];
  while (shots.length < length) {
    await drawFrame();
    shots.push(shoot());
  }
  const bare = new Container();
  const copies = new Map<object, Sprite>();
  for (const original of new Set(shots.flatMap(shot => [...shot.keys()]))) copies.set(original, new Sprite());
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

/** Letters have no container of their own, so each gets an object as its key in the shots. */
const letterKeys = new WeakMap<Glyphs, object[]>();

function keysOfLetters(text: Glyphs): readonly object[] {
  const keys = letterKeys.get(text) ?? [];
  letterKeys.set(text, keys);
  while (keys.length < text.letters.length) keys.push({});
  return keys;
}

function shoot(): Shot {
  const shot = new Map<object, Pose>();
  const visit = (each: Container) => {
    if (!each.visible) return;
    const { texture } = each as { texture?: Texture };
    if (each instanceof Glyphs) {
      const keys = keysOfLetters(each);
      for (const [i, { picture, x, y, scale }] of each.letters.entries()) {
        const matrix = new Matrix(scale, 0, 0, scale, x, y).prepend(each.worldTransform);
        shot.set(keys[i]!, { texture: picture, alpha: each.groupAlpha, matrix });
      }
    } else if (texture instanceof Texture) {
      // A label destroys its texture when its text goes, so the film cannot keep that one.
      const kept = texture.dynamic ? Texture.WHITE : texture;
      shot.set(each, { texture: kept, alpha: each.groupAlpha, matrix: each.worldTransform.clone() });
    }
    each.children.forEach(visit);
  };
  visit(stage.pixi);
  return shot;
}

/** The least that takes a sprite from one pose to the next. Without a pose it is not shown. */
function changesOf(parent: Container, sprite: Sprite, before?: Pose, after?: Pose): Change[] {
  if (!after) return before ? [() => parent.removeChild(sprite)] : [];
  const { texture, alpha, matrix } = after;
  const changes: Change[] = [];
  if (!before) changes.push(() => parent.addChild(sprite));
  if (texture !== before?.texture) changes.push(() => (sprite.texture = texture));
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
