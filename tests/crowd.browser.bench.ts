// What the engine adds to PixiJS in a crowded scene, and what a heavy view leaves behind.

import { Container, Sprite } from 'pixi.js';
import { Skeleton } from '../client/engine/anim/skeleton.ts';
import { tweens } from '../client/engine/core/tween.ts';
import { Node } from '../client/engine/display/node.ts';
import { stage } from '../client/engine/display/stage.ts';
import { loadPicture } from '../client/engine/load/pictures.ts';
import { Label } from '../client/engine/text/label.ts';
import { Button } from '../client/engine/widgets/button.ts';
import { Image } from '../client/engine/widgets/image.ts';
import { atMost, type Figure } from '../tools/figures.ts';
import { compare, copySprites, memoryUse } from './browser-measurements.ts';
import { ControlsView, prepareControls } from './pages/ControlsView.ts';

/**
 * The length of a frame in milliseconds at 60 frames a second.
 */
const FRAME = 1000 / 60;
const SPRITES = 200;

const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

export default async function measure(): Promise<Figure[]> {
  await prepareControls();
  // From here on only the benchmark draws frames.
  window.requestAnimationFrame = () => 0;
  // A frame requested before the replacement still runs, and gets time to pass here.
  await wait(100);
  return [...(await crowd()), ...(await openings())];
}

/**
 * Swings x between 60 and 660 and y between 140 and 1140, with `i` setting where on the path each
 * thing is. Both scenes move their sprites with this function, so its cost is the same in both.
 */
const move = (thing: { x: number; y: number }, i: number, frame: number) => {
  thing.x = 360 + Math.sin(i + frame / 30) * 300;
  thing.y = 640 + Math.cos(i * 2 + frame / 40) * 500;
};

/**
 * Builds a scene with the engine, rebuilds what it shows from bare PixiJS sprites, and times the
 * two against each other. The ratio is thus what the engine adds.
 */
async function crowd(): Promise<Figure[]> {
  const scene = stage.addChild(new Node());
  const cats = Array.from({ length: 12 }, (_, i) => {
    const cat = scene.addChild(new Skeleton());
    cat.load(`res/skeleton/${901001 + i}.sk`, () => cat.play('stand', true));
    // Four cats to a row: cat 5 stands in column 1 of row 1, at x 270 and y 700.
    return Object.assign(cat, { x: 100 + (i % 4) * 170, y: 400 + (i >> 2) * 300, scaleX: 0.4, scaleY: 0.4 });
  });
  for (let i = 0; i < 40; i++) {
    const kind = [Label, Image, Button][i % 3]!;
    const control = scene.addChild(new kind());
    if (control instanceof Label) control.text = `猫猫 ${i}`;
    else control.skin = 'res/common/btn/tongyong.png';
    control.pos((i % 5) * 140, (i / 5) * 150);
  }
  const star = await loadPicture('res/common/icon/xingxing.png');
  const sprites = Array.from({ length: SPRITES }, () =>
    Object.assign(scene.addChild(new Image()), { skin: 'res/common/icon/xingxing.png' }),
  );
  // Skeletons and skins load in the background. They must be there before the copy below, because
  // `copySprites` takes over only what has a texture.
  await wait(1000);
  let now = performance.now();
  // The time advances by one frame a call, whatever the real clock says, so animations move on
  // equally however fast the frames are run.
  const own = (frame: number) => {
    for (let i = 0; i < SPRITES; i++) move(sprites[i]!, i, frame);
    now += FRAME;
    stage.frame(now);
  };

  // The same pictures at the same places; the same number of them move, and the cats' parts turn.
  const bare = new Container();
  // Only the cats' parts are kept, because `plain` turns them in each frame.
  const parts = copySprites(
    cats.map(cat => cat.pixi),
    bare,
  );
  // Children 0 to 11 are the cats and 12 to 51 the 40 controls, so this slice depends on the order
  // in which they were added. The 200 moving images after them are left out, as `movers` takes
  // their place.
  copySprites(
    scene.children.slice(12, 52).map(node => node.pixi),
    bare,
  );
  const movers = Array.from({ length: SPRITES }, () => bare.addChild(new Sprite(star)));
  const plain = (frame: number) => {
    for (let i = 0; i < SPRITES; i++) move(movers[i]!, i, frame);
    for (const part of parts) part.rotation = Math.sin(frame / 30) * 0.1;
    stage.renderer.render(bare);
  };
  // The ratio is measured against the second scene, so the bare one must come second.
  const [ours, theirs] = await compare([own, plain]);
  scene.destroy();
  bare.destroy({ children: true });
  return [
    atMost(`crowded scene, ${ours.ms.toFixed(2)} ms a frame`, ours.ratio, 1.5, 'times bare PixiJS'),
    atMost('crowded scene', ours.calls - theirs.calls, 10, 'more draw calls'),
  ];
}

/**
 * Opens and destroys the same heavy view 50 times and compares the memory after the 5th time with
 * that after the 50th. The first opening loads the pictures, so it would be no fair start.
 */
async function openings(): Promise<Figure[]> {
  const states: { heap: number; textures: number }[] = [];
  let now = performance.now();
  const draw = () => {
    now += FRAME;
    stage.frame(now);
  };
  for (let i = 1; i <= 50; i++) {
    const view = stage.addChild(new ControlsView());
    view.fill = true;
    // On the first opening its pictures are still loading.
    await wait(i === 1 ? 3000 : 50);
    for (let frame = 0; frame < 3; frame++) draw();
    view.destroy();
    // One more frame without the view, so that the memory is not read straight after the
    // destruction.
    draw();
    if (i !== 5 && i !== 50) continue;
    await wait(200);
    states.push(memoryUse());
  }
  const [early, late] = states as [(typeof states)[0], (typeof states)[0]];
  // From 40 MB to 42 MB, for example, is a growth of 5%. The tweens below are only reported,
  // without a limit.
  const growth = (key: 'heap' | 'textures') =>
    atMost(`heavy view, growth of ${key} from the 5th opening to the 50th`, (late[key] / early[key] - 1) * 100, 5, '%');
  return [growth('heap'), growth('textures'), `tweens left: ${tweens.count}`];
}
