// Finds everything on the stage that takes input right now, by the engine's own hit test.
import { Point } from '../../../client/engine/core/geometry.ts';
import type { Node } from '../../../client/engine/display/node.ts';
import { stage } from '../../../client/engine/display/stage.ts';
import { Button } from '../../../client/engine/widgets/button.ts';
import { List } from '../../../client/engine/widgets/list.ts';
import { Screen } from '../../../client/ui/Screen.ts';
import type { Dice } from '../../../server/core/dice.ts';
import { upwards } from '../../probe.ts';
import { shownNodes } from '../checks.ts';

export interface Control {
  readonly node: Node;
  /** The same at every opening of its screen, such as "BagView.list_item[2].btn_use". */
  readonly path: string;
  /** A point of the stage at which a press reaches the control. */
  readonly at: Point;
  /** Whether it scrolls, or follows the finger in some other way. */
  readonly isDraggable: boolean;
}

/** How many points of a control are tried before it counts as covered. */
const POINTS_TRIED = 4;

const takesTaps = (node: Node) => node.hasListener('click') || node.hasListener('link');
const isDraggable = (node: Node) => !!node.clip || (node.hasListener('press') && !(node instanceof Button));

export function reachableControls(dice: Dice): Control[] {
  const nodes = [...shownNodes(stage)].slice(1);
  // A list listens in place of its cells.
  const cellIndexes = new Map<Node, number>();
  for (const list of nodes.filter(node => node instanceof List)) {
    for (let index = 0; index < list.array.length; index++) {
      const cell = list.cellAt(index);
      if (cell) cellIndexes.set(cell, index);
    }
  }
  return nodes
    .filter(node => takesTaps(node) || isDraggable(node) || cellIndexes.has(node))
    .flatMap(node => {
      const at = touchPoint(node, dice);
      return at ? [{ node, at, path: pathOf(node, cellIndexes), isDraggable: isDraggable(node) }] : [];
    });
}

/** A random point of the node that nothing covers. A button's middle is tried first. */
function touchPoint(node: Node, dice: Dice): Point | undefined {
  if (node.destroyed || [...upwards(node)].some(each => each.disabled)) return undefined;
  for (let tries = 0; tries < POINTS_TRIED; tries++) {
    const share = () => (tries === 0 && node instanceof Button ? 0.5 : dice.fraction());
    const at = node.toStage(new Point(node.width * share(), node.height * share()));
    if (at.x < 0 || at.y < 0 || at.x >= stage.width || at.y >= stage.height) continue;
    const hit = stage.hit(at.x, at.y);
    if (hit && (node.contains(hit) || (hit instanceof List && hit.contains(node)))) return at;
  }
  return undefined;
}

function pathOf(node: Node, cellIndexes: ReadonlyMap<Node, number>): string {
  let path = '';
  for (const each of upwards(node)) {
    if (each instanceof Screen) return each.constructor.name + path;
    if (cellIndexes.has(each)) path = `[${cellIndexes.get(each)}]${path}`;
    else if (each.name) path = `.${each.name}${path}`;
    else path = `.${each.constructor.name}#${each.parent?.getChildIndex(each)}${path}`;
  }
  return path;
}
