// Object pools for animations and for small reusable objects.
import { getSystemType } from '../../../common/ids.ts';
import { GameTool } from '../../app/GameTool.ts';
import { MovieClip } from '../../engine/anim/movie-clip.ts';
import { Skeleton } from '../../engine/anim/skeleton.ts';
import { clock } from '../../engine/core/clock.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { Pool } from '../../engine/core/pool.ts';
import { tweens } from '../../engine/core/tween.ts';
import { Node } from '../../engine/display/node.ts';
import { nameOf } from '../../engine/layout/registry.ts';

export type Animation = Skeleton | MovieClip;
/** A skeleton's path, or a movie clip's path with its atlas and the hero's resource id. */
export type AnimationSource = string | { readonly url: string; readonly atlas: string; readonly resID: number };

/** Skeletons that are loaded even when the setting `EnableSkeleton` is off. */
const ALWAYS_LOADED = ['reqiqiu', 'feichuandapao', 'dapao', '1023'];

const animationPool = new Pool<Animation>();
const sources = new WeakMap<Animation, AnimationSource>();
const objectPool = new Pool<object>();

const urlOf = (source: AnimationSource) => (typeof source === 'string' ? source : source.url);

function isAllowed(url: string): boolean {
  const name = url.slice(url.lastIndexOf('/') + 1).split('.', 1)[0]!;
  return GameTool.EnableSkeleton || ALWAYS_LOADED.includes(name) || getSystemType(Number(name)) === 'HERO';
}

const keyOf = (cls: { readonly name: string }, sign: string) => `${nameOf(cls)}_${sign}`;

export const PoolManager = {
  /** Returns an animation immediately. `loadHandler` is called once it can play, never during this call. */
  getSkeleton(source: AnimationSource, loadHandler?: Callback<[Animation]> | null): Animation {
    const url = urlOf(source);
    const known = animationPool.take(url);
    if (known) {
      clock.atFrameEnd(known, () => call(loadHandler, known));
      return known;
    }
    const animation = typeof source === 'string' ? new Skeleton() : new MovieClip();
    sources.set(animation, source);
    GameTool.log('getSkeleton', url);
    if (!isAllowed(url)) return animation;
    if (animation instanceof Skeleton) animation.load(url, loadHandler ?? undefined);
    else {
      animation.once('loaded', animation, () => call(loadHandler, animation));
      animation.load(url, (source as { atlas: string }).atlas);
    }
    return animation;
  },

  /** Returns an animation to the pool. One that is still loading is destroyed, and its `loadHandler` never runs. */
  recoverSkeleton(animation: Animation | null | undefined): void {
    if (!animation || animation.destroyed) return;
    const source = sources.get(animation);
    if (!source || !animation.isLoaded) {
      GameTool.log('[DestroySkeleton] ', source);
      animation.destroy();
      return;
    }
    animation.removeSelf();
    animation.removeAllListeners();
    animation.stop();
    clock.cancelAll(animation);
    tweens.stop(animation);
    Object.assign(animation.scale(1).pos(0, 0), { alpha: 1, rotation: 0, visible: true });
    animationPool.give(urlOf(source), animation);
  },

  /** Returns `animation` if it already shows the source; otherwise recycles it and returns one that does. */
  updateSkeleton(
    animation: Animation | null | undefined,
    source: AnimationSource,
    loadHandler?: Callback<[Animation]> | null,
  ): Animation {
    if (animation?.isLoaded && urlOf(sources.get(animation) ?? '') === urlOf(source)) {
      call(loadHandler, animation);
      return animation;
    }
    PoolManager.recoverSkeleton(animation);
    return PoolManager.getSkeleton(source, loadHandler);
  },

  /** The resource id of the hero that a movie clip shows. */
  heroOf(film: MovieClip): number | undefined {
    const source = sources.get(film);
    return typeof source === 'object' ? source.resID : undefined;
  },

  /** Takes an object from the pool or creates one. A pooled object still has the field values of its last use. */
  get<T extends object>(cls: new () => T, sign = 'Default'): T {
    return (objectPool.take(keyOf(cls, sign)) as T | undefined) ?? new cls();
  },

  recover(thing: object, sign = 'Default', autoRemove = false): void {
    if (autoRemove && thing instanceof Node) thing.removeSelf();
    objectPool.give(keyOf(thing.constructor, sign), thing);
  },
};
