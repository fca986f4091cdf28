// What a frame of the open scene costs, against the same pictures as bare sprites.
import { Container } from 'pixi.js';
import { Skeleton } from '../client/engine/anim/skeleton.ts';
import type { Node } from '../client/engine/display/node.ts';
import { stage } from '../client/engine/display/stage.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { atMost, type Figure } from '../tools/figures.ts';
import { compare, copySprites } from './bare.ts';

const FRAME = 1000 / 60;

/** Takes over the page's frames. `beforeFrame` may keep the scene moving. */
export function sceneCost(name: string, beforeFrame?: () => void): Figure[] {
  // From here on the frames are ours.
  window.requestAnimationFrame = () => 0;
  // The scene alone: the player's numbers and the menus stand still.
  for (const layer of [UIManager.mainLayer, UIManager.menuLayer]) layer.visible = false;
  let now = performance.now();
  const own = () => {
    beforeFrame?.();
    now += FRAME;
    stage.frame(now);
  };
  own();

  // The same pictures at the same places, of which the parts of the cats and balloons turn.
  const bare = new Container();
  const figures = [...findFigures(UIManager.adventureLayer)];
  for (const figure of figures) figure.visible = false;
  copySprites([UIManager.adventureLayer.pixi], bare);
  for (const figure of figures) figure.visible = true;
  const parts = copySprites(
    figures.map(figure => figure.pixi),
    bare,
  );
  const plain = (frame: number) => {
    for (const part of parts) part.rotation = Math.sin(frame / 30) * 0.1;
    stage.renderer.render(bare);
  };
  const [ours] = compare(own, plain);
  return [
    `${name}: ${figures.length} figures, ${bare.children.length} sprites`,
    atMost(`${name}, ${ours.ms.toFixed(3)} ms a frame`, ours.ratio, 1.5, 'times its bare sprites'),
  ];
}

function* findFigures(node: Node): Generator<Skeleton> {
  if (!node.visible) return;
  if (node instanceof Skeleton) yield node;
  for (const child of node.children) yield* findFigures(child);
}
