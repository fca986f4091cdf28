// Opens and closes screens.
//
// `startup` checks that the screen is unlocked, loads its files, creates the view and registers its mediator, which
// opens the view. `shutdown` removes the mediator, which closes the view. `switch` also pushes the closed screen on a
// back stack, from which it reopens when the player leaves the screen that replaced it.
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { APP_NOTIFY } from '../app/notifications.ts';
import { clock } from '../engine/core/clock.ts';
import { Node } from '../engine/display/node.ts';
import { Mediator } from '../facade/facade.ts';
import { checkRes, checkResNoLoading, resolveRes } from './resources.ts';
import { Screen } from './Screen.ts';
import { ScreenMediator } from './ScreenMediator.ts';
import { getViewData, type ViewDataInfo } from './screen-registry.ts';
import { type AnyScreen, type ScreenName, type ScreenParams, UIManager } from './UIManager.ts';

/** How long input stays locked after a screen has opened or closed. */
const INPUT_LOCK_MS = 100;

interface StackedScreen extends Pick<ScreenParams, 'closeHandler'> {
  readonly name: ScreenName;
  /** The screen whose closing brings this one back; `true` is any. */
  readonly refer: ScreenName | true;
}

const { facade } = GameData;
/** The parameters of the screens that are still loading, by mediator name. */
const loading = new Map<string, ScreenParams>();
/** The back stack: closed screens that reopen when the screen `refer` (or any, for true) is left. */
const stack: StackedScreen[] = [];

export function getMediatorName(screen: AnyScreen, suffix = ''): string | null {
  const name = getViewData(screen)?.mediatorName;
  if (!name) return null;
  const view = screen instanceof Mediator ? screen.viewComponent : screen;
  const own = view instanceof Node && (view as Screen).params.mediatorName;
  return own || name + suffix;
}

export function has(screen: AnyScreen): boolean {
  const name = getMediatorName(screen);
  return !!name && (facade.hasMediator(name) || loading.has(name));
}

export const isLoadingNum = (): number => loading.size;

export function startup(
  name: ScreenName,
  given?: ScreenParams | null,
  notSingleton = false,
  suffix = '',
): ViewDataInfo | false {
  const record = getViewData(name);
  if (UIManager.isGameReady && !GameData.SystemProxy.getSystemModuleByViewCls(name).isOpen(true)) return false;
  if (!record?.mediatorName) return false;
  const { detour, prepare } = record.entry;
  const elsewhere = detour?.(given, name);
  if (elsewhere !== undefined) return elsewhere;

  const unique = notSingleton ? `${GameData.getNowTime()}${Math.random()}` : '';
  const mediatorName = record.mediatorName + unique + suffix;
  const params = Object.assign(given ?? {}, { mediatorName });
  if (loading.has(mediatorName)) return false;
  const open = facade.retrieveMediator(mediatorName)?.viewComponent as Screen | undefined;
  if (open) {
    Object.assign(open.params, params);
    open.onParams();
    bringToFront(open);
    return false;
  }

  prepare?.();
  loading.set(mediatorName, params);
  // What lies beneath is out of date until the screen has opened: a second tap there would pay for another draw.
  if (UIManager.baseLayer.mouseEnabled && !params.ignoreViewEvent && !record.entry.ignoreViewEvent) lockInteraction();
  GameTool.info(mediatorName, ' √');
  facade.sendNotification(APP_NOTIFY.ON_VIEW_LOADING, name);
  load(record, params, () => finishLoading(record, mediatorName, params));
  return record;
}

function load(record: ViewDataInfo, params: ScreenParams, complete: () => void): void {
  const { loading: manner } = record.entry;
  const needed = resolveRes(record.dependentRes, { ...params });
  const isScene = manner === 'SwitchSceneLoadingView';
  const isSilent = manner === 'none' || (isScene && UIManager.firstLaunchMain);
  if (isScene) UIManager.firstLaunchMain = false;
  record.clearRes = isSilent
    ? checkResNoLoading(needed, complete)
    : checkRes(needed, complete, null, manner === 'always' ? null : manner, isScene || manner === 'always');
}

/** Creates and opens the view once loading has ended, even if some of its files failed to load. */
function finishLoading(record: ViewDataInfo, mediatorName: string, params: ScreenParams): void {
  const { name, entry, additionalData } = record;
  if (loading.get(mediatorName) !== params) {
    // This opening was cancelled during the load. A newer opening of the same screen has its own parameters.
    facade.sendNotification(APP_NOTIFY.ON_VIEW_LOAD_FAILURE, name);
    record.checkClearRes();
    return;
  }
  loading.delete(mediatorName);
  const view = new entry.view();
  view.viewData = additionalData;
  view.params = params;
  view.ready();
  facade.sendNotification(APP_NOTIFY.ON_VIEW_LOADED, name);
  const MediatorClass = entry.mediator ?? ScreenMediator;
  facade.registerMediator(new MediatorClass(mediatorName, view as never));
}

export function shutdown(
  screen: AnyScreen,
  showPopView?: boolean | null,
  intoStackView?: ScreenName | true,
  suffix = '',
): boolean {
  const mediatorName = getMediatorName(screen, suffix);
  if (!mediatorName) return false;
  if (loading.delete(mediatorName)) return true;
  const view = facade.retrieveMediator(mediatorName)?.viewComponent as Screen | undefined;
  // A view that is already closing must not close a newer instance of its screen.
  if (!view || (screen instanceof Node && screen !== view)) return false;
  GameTool.info(mediatorName, ' X');
  const { name } = getViewData(view)!;
  // A stacked screen has not closed for good: its handler waits with it on the stack.
  const { closeHandler } = view.params;
  if (intoStackView) dropCloseHandlers(view);
  popOutStackView(name, showPopView, () => facade.removeMediator(mediatorName));
  if (intoStackView) pushIntoStackView({ name, refer: intoStackView, closeHandler });
  return true;
}

/** Closes a screen and, if the top of the back stack was waiting for it, reopens that screen. */
function popOutStackView(closing: ScreenName, showPopView: boolean | null | undefined, close: () => void): void {
  const top = stack.at(-1);
  const isAwaited = typeof showPopView === 'boolean' && (top?.refer === true || top?.refer === closing);
  if (isAwaited) stack.pop();
  // Close as the previous screen starts to reopen, so that both move together; or at once if none reopens.
  const params = { switchOpenHandler: close, ...(top?.closeHandler && { closeHandler: top.closeHandler }) };
  if (!isAwaited || !showPopView || !startup(top!.name, params)) close();
}

/** Pushes a screen on the back stack. If it is already there, the loop of screens since then is dropped. */
function pushIntoStackView(screen: StackedScreen): void {
  const before = stack.findIndex(each => each.name === screen.name);
  const [earlier] = before < 0 ? [] : stack.splice(before);
  screen.closeHandler ??= earlier?.closeHandler;
  stack.push(screen);
}

function switchScreen(
  from: AnyScreen,
  to: ScreenName,
  params?: ScreenParams | null,
  notSingleton?: boolean,
  suffix?: string,
): void {
  const switchOpenHandler = () => shutdown(from, null, to);
  startup(to, Object.assign(params ?? {}, { switchOpenHandler }), notSingleton, suffix);
}

export { switchScreen as switch };

export function closeLayer(layers: Node | readonly Node[]): void {
  for (const layer of [layers].flat() as Node[]) {
    if (layer === UIManager.secondLayer) {
      // The player jumps elsewhere, so no way back may pull him out of there.
      for (const screen of layer.children.filter(has)) dropCloseHandlers(screen);
      for (const stacked of stack) stacked.closeHandler = null;
    }
    for (const child of [...layer.children].reverse()) shutdown(child, false);
    if (layer === UIManager.secondLayer) forgetDeadEnds();
  }
}

/** Forgets the stacked screens that wait for one that has closed without bringing them back. */
function forgetDeadEnds(): void {
  const awaited = stack.filter(({ refer }) => refer === true || has(refer));
  stack.splice(0, stack.length, ...awaited);
}

export function abandonLayers(layers: readonly Node[]): void {
  loading.clear();
  stack.length = 0;
  layers.forEach(dropCloseHandlers);
  closeLayer(layers);
}

/** Forgets the close handlers of a screen and of the pages in it, so that closing them opens nothing. */
function dropCloseHandlers(node: Node): void {
  if (node instanceof Screen) node.params.closeHandler = null;
  node.children.forEach(dropCloseHandlers);
}

/** Brings an open screen to the front by closing the screens above it. */
function bringToFront(view: Screen): void {
  const { parent } = view;
  if (!parent) return;
  for (const layer of [UIManager.alertLayer, UIManager.secondLayer]) {
    if (layer.zOrder > parent.zOrder) closeLayer(layer);
    else if (layer === parent) {
      for (const child of parent.children.slice(parent.getChildIndex(view) + 1).reverse()) shutdown(child);
    }
  }
}

export function lockInteraction(noRecover = false): void {
  UIManager.baseLayer.mouseEnabled = false;
  if (noRecover) clock.cancel(UIManager.baseLayer, unlockInteraction);
  else clock.after(INPUT_LOCK_MS, UIManager.baseLayer, unlockInteraction);
}

let lockedUntil = 0;

export function lockInteractionFor(ms: number): void {
  lockedUntil = clock.now + ms;
  lockInteraction();
}

export function unlockInteraction(): void {
  if (clock.now < lockedUntil) lockInteraction();
  else UIManager.baseLayer.mouseEnabled = true;
}
