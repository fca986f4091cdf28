import type { Skeleton } from '../../engine/anim/skeleton.ts';
import { Handler } from '../../engine/core/handler.ts';
import type { Node } from '../../engine/display/node.ts';
import { getUIEffectSkeleton } from '../res/paths.ts';
import { PoolManager } from '../widgets/PoolManager.ts';

/** After its first run the emblem's animation repeats from here. */
const LOOP_FROM_MS = 500;

/** Plays the emblem above a result's board. Give it back with `PoolManager.recoverSkeleton`. */
export function playEmblem(name: 'victory' | 'failure', holder: Node): Skeleton {
  const emblem = PoolManager.getSkeleton(
    getUIEffectSkeleton(name),
    new Handler(holder, () => emblem.play(0)),
  ) as Skeleton;
  emblem.on('stopped', holder, () => emblem.play(0, false, true, LOOP_FROM_MS));
  return holder.addChild(emblem);
}
