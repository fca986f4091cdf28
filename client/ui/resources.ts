// Counts who needs which file, brings what is missing, and lets go of what nobody needs any more.
import { GameTool, SDKType } from '../app/GameTool.ts';
import type { Callback } from '../engine/core/handler.ts';
import { loader, type Request } from '../engine/load/loader.ts';
import { extensionOf } from '../engine/load/path.ts';
import { type LoadingScreen, UIManager } from './UIManager.ts';

/** A path, or one with the way to read it. */
export type Resource = string | Request;
/** What a screen is opened with. */
type Given = Readonly<Record<string, unknown>>;
/** A list may hold lists, and functions that tell at each opening what is needed then. */
export type ResourceList = Resource | null | undefined | ((given: Given) => ResourceList) | readonly ResourceList[];

const SOUNDS = ['ogg', 'wav', 'mp3'];
/** Their extensions say nothing to the loader. */
const FIGURES = ['sk', 'swf'];

const pathOf = (resource: Resource) => (typeof resource === 'string' ? resource : resource.url);

/** The play runtime fetches sounds by itself. */
const isPlayRuntime = () => GameTool.SDK_TYPE === SDKType.Wanyiwan && !!globalThis.GameStatusInfo;

function* flatten(list: ResourceList, given: Given): Generator<Resource> {
  if (typeof list === 'function') yield* flatten(list(given), given);
  else if (Array.isArray(list)) for (const each of list) yield* flatten(each, given);
  else if (list) yield list as Resource;
}

/** Each resource of a list once, whatever the list is made of. */
export function resolveRes(list: ResourceList, given: Given = {}): Resource[] {
  const found = new Map<string, Resource>();
  for (const resource of flatten(list, given)) {
    const path = pathOf(resource);
    const extension = extensionOf(path);
    if (found.has(path) || (SOUNDS.includes(extension) && isPlayRuntime())) continue;
    found.set(path, FIGURES.includes(extension) ? { url: path, type: 'json' } : resource);
    // The pictures of a skeleton lie beside it.
    const atlas = path.replace(/\.sk$/, '.atlas');
    if (atlas !== path) found.set(atlas, atlas);
  }
  return [...found.values()];
}

/** How many need a path. */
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

/** Any text may use a font, and the pool keeps figures for their next use: these stay, with their pictures. */
function stays(path: string): boolean {
  const isFigure = path.endsWith('.atlas') && (loader.has(path.replace('.atlas', '.sk')) || path.includes('/heroswf/'));
  return isFigure || ['fnt', ...FIGURES].includes(extensionOf(path));
}

/** Each is needed by one less. What nobody needs goes. */
export function clearRes(list: ResourceList): void {
  for (const resource of resolveRes(list)) {
    const path = pathOf(resource);
    if (delResRecord(resource) || stays(path)) continue;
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
  // What is here already arrives on the next frame. And nothing waits for a curtain that is not there.
  return checkResNoLoading(url, complete, progress, ignoreCount);
}
