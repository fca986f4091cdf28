import { Skeleton } from '../../engine/anim/skeleton.ts';
import type { Node } from '../../engine/display/node.ts';
import { type Animation, PoolManager } from '../../ui/widgets/PoolManager.ts';

/** A pooled skeleton that loops one clip, and returns to that clip after playing any other. */
export class LoopingSkeleton {
  private readonly parent: Node;
  private readonly idleClip: string;
  private animation: Animation | null = null;
  private path = '';

  constructor(parent: Node, idleClip: string) {
    this.parent = parent;
    this.idleClip = idleClip;
  }

  /** Shows the skeleton of a path at the parent's origin. An empty path returns the one on show to the pool. */
  show(path: string): void {
    if (path === this.path) return;
    this.path = path;
    PoolManager.recoverSkeleton(this.animation);
    this.animation = path ? this.parent.addChild(PoolManager.getSkeleton(path)) : null;
    this.animation?.on('stopped', this, () => this.play(this.idleClip));
    this.play(this.idleClip);
  }

  play(clip: string): void {
    if (this.animation instanceof Skeleton) this.animation.play(clip, clip === this.idleClip);
  }
}
