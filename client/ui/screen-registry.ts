// The registry of screens: one record for each screen class, kept for as long as the program runs.
import { GameTool } from '../app/GameTool.ts';
import { clock } from '../engine/core/clock.ts';
import { Node } from '../engine/display/node.ts';
import { nameOf } from '../engine/layout/registry.ts';
import { Mediator } from '../facade/facade.ts';
import { dynamicResources, resourcesOf } from './res/lists.ts';
import { addResRecord, clearRes, type Resource, type ResourceList, resolveRes } from './resources.ts';
import type { AnyScreen, ScreenEntry, ScreenName } from './UIManager.ts';

/** How long a closed screen's files stay loaded in case it is opened again. */
const RELEASE_DELAY_MS = 30_000;

export class ViewDataInfo {
  readonly entry: ScreenEntry;
  readonly name: ScreenName;
  /** The screen's `viewData`: it survives between openings, and other screens may write to it. */
  readonly additionalData: Record<string, unknown> = {};
  /** The files to release when the screen closes: those of its latest opening plus any from `addClearRes`. */
  clearRes: readonly Resource[] = [];

  constructor(entry: ScreenEntry) {
    this.entry = entry;
    this.name = nameOf(entry.view) as ScreenName;
  }

  /** The name of the screen's mediator in the facade. Views that share a mediator count as one screen. */
  get mediatorName(): string | null {
    const { mediator } = this.entry;
    return mediator === null ? null : (mediator?.name ?? `${this.name}Mediator`);
  }

  get dependentRes(): ResourceList {
    const { name, entry } = this;
    return [resourcesOf(name, entry.view), dynamicResources[name], entry.resources];
  }

  /** Retains more files for the open screen. They are released with its other files. */
  addClearRes(list: ResourceList): void {
    const more = resolveRes(list);
    more.forEach(addResRecord);
    this.clearRes = [...this.clearRes, ...more];
  }

  /** Schedules the release of the files that the latest opening retained. */
  checkClearRes(): void {
    // In an app shell, a screen's files are never unloaded.
    if (this.entry.keepsResources || globalThis.nativeShell) return;
    clock.after(GameTool.IS_RELEASE ? RELEASE_DELAY_MS : 0, this, clearRes, [this.clearRes], false);
  }
}

const records = new Map<string, ViewDataInfo>();

/** Registers a screen, replacing any earlier one of the same name. */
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
