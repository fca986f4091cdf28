// Reference counting for files. `checkRes` counts a list up and loads what is missing; `clearRes` counts it down and
// unloads files that nobody uses any more. Fonts and skeletons are never unloaded.
import { GameTool, SDKType } from '../app/GameTool.ts';
import type { Callback } from '../engine/core/handler.ts';
import { loader, type Request } from '../engine/load/loader.ts';
import { extensionOf } from '../engine/load/path.ts';
import { type LoadingScreen, UIManager } from './UIManager.ts';

/** A path, or a request that also gives the file's type. */
export type Resource = string | Request;
/** The parameters that a screen is opened with. */
type OpeningParams = Readonly<Record<string, unknown>>;
/** Resources, nested lists of them, or functions that compute them from a screen's parameters. */
export type ResourceList =
  Resource | null | undefined | ((given: OpeningParams) => ResourceList) | readonly ResourceList[];

const SOUNDS = ['ogg', 'wav', 'mp3'];
/** Extensions of animation files, which the loader must be told to read as JSON. */
const ANIMATIONS = ['sk', 'swf'];

const pathOf = (resource: Resource) => (typeof resource === 'string' ? resource : resource.url);

/** Whether the game runs in the Wanyiwan runtime, which fetches sounds itself. */
const isPlayRuntime = () => GameTool.SDK_TYPE === SDKType.Wanyiwan && !!globalThis.GameStatusInfo;

function* flatten(list: ResourceList, given: OpeningParams): Generator<Resource> {
  if (typeof list === 'function') yield* flatten(list(given), given);
  else if (Array.isArray(list)) for (const each of list) yield* flatten(each, given);
  else if (list) yield list as Resource;
}

/** Flattens a resource list and removes duplicates. */
export function resolveRes(list: ResourceList, given: OpeningParams = {}): Resource[] {
  const found = new Map<string, Resource>();
  for (const resource of flatten(list, given)) {
    const path = pathOf(resource);
    const extension = extensionOf(path);
    if (found.has(path) || (SOUNDS.includes(extension) && isPlayRuntime())) continue;
    found.set(path, ANIMATIONS.includes(extension) ? { url: path, type: 'json' } : resource);
    // A skeleton also needs the atlas of the same name.
    const atlas = path.replace(/\.sk$/, '.atlas');
    if (atlas !== path) found.set(atlas, atlas);
  }
  return [...found.values()];
}

/** The reference count of each path. */
const counts = new Map<string, number>();

export function addResRecord(resource: Resource): number {
  const path = pathOf(resource);
  const count = (counts.get(path) ?? 0) + 1;
  counts.set(path, count);
  return count;
}

function delResRecord(resource: Resource): number {
  const path = pathOf(resource);
  const count = Math.max(0, (counts.get(path) ?? 0) - 1);
  if (count) counts.set(path, count);
  else counts.delete(path);
  return count;
}

export const hasRes = (list: ResourceList): boolean => resolveRes(list).every(each => loader.has(pathOf(each)));

/** Whether a file is never unloaded: any text may use a font, and the pool keeps animations for reuse. */
function isPermanent(path: string): boolean {
  const isFigure = path.endsWith('.atlas') && (loader.has(path.replace('.atlas', '.sk')) || path.includes('/heroswf/'));
  return isFigure || ['fnt', ...ANIMATIONS].includes(extensionOf(path));
}

/** Lowers the reference count of each file, and unloads those that reach zero. */
export function clearRes(list: ResourceList): void {
  for (const resource of resolveRes(list)) {
    const path = pathOf(resource);
    if (delResRecord(resource) || isPermanent(path)) continue;
    GameTool.log('[ClearRes]', path);
    loader.release(path);
  }
}

type Complete = Callback<[all: boolean]> | null;
type Progress = Callback<[share: number]> | null;

export function checkResNoLoading(
  list: ResourceList,
  complete?: Complete,
  progress?: Progress,
  ignoreCount = false,
): Resource[] {
  const url = resolveRes(list);
  if (!ignoreCount) url.forEach(addResRecord);
  loader.load(url, complete, progress);
  return url;
}

export function checkRes(
  list: ResourceList,
  complete?: Complete,
  progress?: Progress,
  loadingScreen?: LoadingScreen | null,
  forceLoading = false,
  ignoreCount = false,
): Resource[] {
  const url = resolveRes(list);
  if (forceLoading || !hasRes(url)) {
    const screen = loadingScreen ?? (UIManager.firstLoadRes ? 'LoadingView' : 'LoadingMiniView');
    const loadingInfo = { url, complete, progress };
    if (UIManager.startup(screen, { content: '加载资源中...', loadingInfo }, true)) {
      if (!ignoreCount) url.forEach(addResRecord);
      return url;
    }
  }
  // The files are already loaded or the loading screen could not open, so load without one.
  return checkResNoLoading(url, complete, progress, ignoreCount);
}
