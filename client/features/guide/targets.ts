import { GameTool } from '../../app/GameTool.ts';
import type { Node } from '../../engine/display/node.ts';
import { PlayerLevelUpView } from '../../ui/common/PlayerLevelUpView.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The layers whose screens can cover a control. */
const COVERING_LAYERS = [
  ...(['secondLayer', 'thirdLayer', 'battleFieldLayer'] as const),
  ...(['alertLayer', 'tipLayer', 'loadingLayer'] as const),
];

/** The controls that debug mode has reported as off the stage. A step is retried often, so each is reported once. */
const reported = new WeakSet<Node>();

function isInsideStage(control: Node): boolean {
  if (UIManager.isTargetInStageBounds(control)) return true;
  if (GameTool.DEBUG_MODE && !reported.has(control)) UIManager.showToast(`isTargetInStageBounds: ${control.name}`);
  reported.add(control);
  return false;
}

/** The banner of a new level would cover texts, and goes after two seconds. */
const hasBanner = () => UIManager.toastLayer.children.some(child => child instanceof PlayerLevelUpView);

/** Whether a control can be pointed at: it is on the stage, and nothing lies over it. A hint's must also be visible. */
export function isTargetAvailable(control: Node | undefined, isSpecial = false): control is Node {
  if (!control?.onStage || hasBanner() || (isSpecial && !UIManager.getVisible(control))) return false;
  const holder = UIManager.allLayers.find(layer => layer.contains(control));
  if (!holder) return false;
  const isCovered = COVERING_LAYERS.some(name => {
    const layer = UIManager[name];
    const topmost = layer.children.findLast(UIManager.has);
    return layer === holder ? !topmost?.contains(control) : !!topmost && layer.zOrder > holder.zOrder;
  });
  return !isCovered && isInsideStage(control);
}
