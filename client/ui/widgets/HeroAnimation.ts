import { Skeleton } from '../../engine/anim/skeleton.ts';
import { type HeroAction, heroSWFConfig } from './hero-actions.ts';
import { type Animation, PoolManager } from './PoolManager.ts';

export { HeroAction } from './hero-actions.ts';

const actions = new WeakMap<Animation, HeroAction>();

/** Has heroes do things, whether they are skeletons or on film. */
export const HeroAnimation = {
  /** Once done it tells 'stopped'. An animation that is still loading does it afterwards. */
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

  /** What was asked of it last. */
  getAction(animation: Animation | null | undefined): HeroAction | undefined {
    return animation ? actions.get(animation) : undefined;
  },
};
