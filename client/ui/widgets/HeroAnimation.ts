import { Skeleton } from '../../engine/anim/skeleton.ts';
import { type HeroAction, heroSWFConfig } from './hero-actions.ts';
import { type Animation, PoolManager } from './PoolManager.ts';

export { HeroAction } from './hero-actions.ts';

const actions = new WeakMap<Animation, HeroAction>();

/** Plays a hero's actions the same way for skeletons and for movie clips. */
export const HeroAnimation = {
  /** Plays an action and emits 'stopped' at its end. An animation that is still loading plays it once loaded. */
  play(animation: Animation, action: HeroAction, loop = false): void {
    actions.set(animation, action);
    if (animation instanceof Skeleton) {
      animation.play(action, loop);
      return;
    }
    const range = heroSWFConfig[PoolManager.heroOf(animation) ?? 0]?.[action];
    if (!range) return;
    if (loop) animation.setupLoop(...range, true);
    else animation.playTo(...range, () => animation.emit('stopped'));
  },

  /** The action that was last requested for an animation. */
  getAction(animation: Animation | null | undefined): HeroAction | undefined {
    return animation ? actions.get(animation) : undefined;
  },
};
