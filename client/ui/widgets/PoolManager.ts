// Keeps figures and small things for their next use.
import { getSystemType } from '../../../common/ids.ts';
import { GameTool } from '../../app/GameTool.ts';
import { MovieClip } from '../../engine/anim/movie-clip.ts';
import { Skeleton } from '../../engine/anim/skeleton.ts';
import { clock } from '../../engine/core/clock.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { Pool } from '../../engine/core/pool.ts';
import { Node } from '../../engine/display/node.ts';
import { nameOf } from '../../engine/layout/registry.ts';

export type Animation = Skeleton | MovieClip;
/** A skeleton's path; or a film, its atlas, and the hero whose moves it holds. */
export type AnimationSource = string | { readonly url: string; readonly atlas: string; readonly resID: number };

/** Few enough to be shown even where skeletons are off. */
const ALWAYS = ['reqiqiu', 'feichuandapao', '1023'];

const idle = new Pool<Animation>();
const sources = new WeakMap<Animation, AnimationSource>();
const things = new Pool<object>();

const urlOf = (source: AnimationSource) => (typeof source === 'string' ? source : source.url);

function isAllowed(url: string): boolean {
  const name = url.slice(url.lastIndexOf('/') + 1).split('.', 1)[0]!;
  return GameTool.EnableSkeleton || ALWAYS.includes(name) || getSystemType(Number(name)) === 'HERO';
}

const keyOf = (cls: { readonly name: string }, sign: string) => `${nameOf(cls)}_${sign}`;

export const PoolManager = {
  /** Comes at once, to be placed; `loadHandler` hears when it can be played, never within this call. */
  getSkeleton(source: AnimationSource, loadHandler?: Callback<[Animation]> | null): Animation {
    const url = urlOf(source);
    const known = idle.take(url);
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

  /** One whose files are not there yet is not worth keeping, and nobody hears of them any more. */
  recoverSkeleton(animation: Animation | null | undefined): void {
    if (!animation || animation.destroyed) return;
    const source = sources.get(animation);
    if (!source || !animation.isLoaded) {
      animation.destroy();
      return;
    }
    animation.removeSelf();
    animation.removeAllListeners();
    animation.stop();
    clock.cancelAll(animation);
    Object.assign(animation.scale(1).pos(0, 0), { alpha: 1, rotation: 0, visible: true });
    idle.give(urlOf(source), animation);
  },

  /** The animation for a source: the given one if it shows it already. */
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

  /** The hero whose moves a film holds. */
  heroOf(film: MovieClip): number | undefined {
    const source = sources.get(film);
    return typeof source === 'object' ? source.resID : undefined;
  },

  /** With the fields of its last use. */
  get<T extends object>(cls: new () => T, sign = 'Default'): T {
    return (things.take(keyOf(cls, sign)) as T | undefined) ?? new cls();
  },

  recover(thing: object, sign = 'Default', autoRemove = false): void {
    if (autoRemove && thing instanceof Node) thing.removeSelf();
    things.give(keyOf(thing.constructor, sign), thing);
  },
};
