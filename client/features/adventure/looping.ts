import type { Timeline } from '../../engine/anim/timeline.ts';
import type { Node } from '../../engine/display/node.ts';

/** Shows or hides a node with a looping timeline, which runs only while the node is shown. */
export function showLooping(node: Node, timeline: Timeline, isShown: boolean): void {
  node.visible = isShown;
  if (!isShown) timeline.stop();
  else if (!timeline.isPlaying) timeline.play(0, true);
}
