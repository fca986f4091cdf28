// What is known of each kind of screen, for as long as the program runs.
import { GameTool } from '../app/GameTool.ts';
import { clock } from '../engine/core/clock.ts';
import { Node } from '../engine/display/node.ts';
import { nameOf } from '../engine/layout/registry.ts';
import { Mediator } from '../facade/facade.ts';
import { dynamicResources, resourcesOf } from './res/lists.ts';
import { addResRecord, clearRes, type Resource, type ResourceList, resolveRes } from './resources.ts';
import type { AnyScreen, ScreenEntry, ScreenName } from './UIManager.ts';

/** How long the pictures of a closed screen wait for its return. */
const KEPT = 30_000;

export class ViewDataInfo {
  readonly entry: ScreenEntry;
  readonly name: ScreenName;
  /** What the screen keeps from one opening to the next, and what others leave there for it. */
  readonly additionalData: Record<string, unknown> = {};
  /** What goes when it closes: its list as it was at the latest opening, and what it took in since. */
  clearRes: readonly Resource[] = [];

  constructor(entry: ScreenEntry) {
    this.entry = entry;
    this.name = nameOf(entry.view) as ScreenName;
  }

  /** Under which the facade knows its mediator. Views of one mediator count as one screen. */
  get mediatorName(): string | null {
    const { mediator } = this.entry;
    return mediator === null ? null : (mediator?.name ?? `${this.name}Mediator`);
  }

  get dependentRes(): ResourceList {
    const { name, entry } = this;
    return [resourcesOf(name, entry.view), dynamicResources[name], entry.resources];
  }

  /** The screen needs more while it is open. It goes with the rest. */
  addClearRes(list: ResourceList): void {
    const more = resolveRes(list);
    more.forEach(addResRecord);
    this.clearRes = [...this.clearRes, ...more];
  }

  /** Each closing gives back what its own opening took. */
  checkClearRes(): void {
    if (this.entry.keepsResources) return;
    clock.after(GameTool.IS_RELEASE ? KEPT : 0, this, clearRes, [this.clearRes], false);
  }
}

const records = new Map<string, ViewDataInfo>();

/** A later screen of the same name takes its place. */
export function registerViewData(entry: ScreenEntry): ViewDataInfo {
  const record = new ViewDataInfo(entry);
  records.set(record.name, record);
  return record;
}

export function getViewData(screen: AnyScreen): ViewDataInfo | undefined {
  if (typeof screen === 'string') return records.get(screen);
  const view = screen instanceof Mediator ? screen.viewComponent : screen;
  return view instanceof Node ? records.get(nameOf(view.constructor)) : undefined;
}

export function updateAdditionData(screen: AnyScreen, data: object, isReset = false): void {
  if (isReset) clearAdditionData(screen);
  Object.assign(getViewData(screen)?.additionalData ?? {}, data);
}

export function clearAdditionData(screen: AnyScreen): void {
  const { additionalData = {} } = getViewData(screen) ?? {};
  for (const key of Object.keys(additionalData)) delete additionalData[key];
}
