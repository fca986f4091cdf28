// The layers that screens open on. Hides what a full screen covers, follows the stage's size, passes global presses and
// resizes on to screens, and detects when the player is idle.
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { APP_NOTIFY, EnumCoreNotify } from '../app/notifications.ts';
import { clock } from '../engine/core/clock.ts';
import { clamp, Rectangle } from '../engine/core/geometry.ts';
import { tweens } from '../engine/core/tween.ts';
import { Node } from '../engine/display/node.ts';
import type { Pointer } from '../engine/display/pointer.ts';
import { stage } from '../engine/display/stage.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { Shade } from './common/styles.ts';
import { getViewData } from './screen-registry.ts';
import { has, isLoadingNum } from './screens.ts';
import { type HostName, type LayerName, layerOrder } from './UIManager.ts';

/**
 * The design size is the reference for the scales, and the maximum size is the limit of the base
 * layer.
 */
const { designWidth, designHeight, maxWidth, maxHeight } = GameData;
const BAR_FADE_MS = 100;

/** In a wide window, a touch on the wallpaper beside the game counts for the backdrop of an open popup. */
class GameArea extends Node {
  /**
   * Outside the area, looks up what lies at the nearest column inside it, a quarter of the way
   * down. With an area of 960 by 1280, a touch at x -647 is looked up at (0, 320). Anything but a
   * shade is dropped, so a button at the edge can't be pressed from outside.
   */
  override hit(x: number, y: number): Node | null {
    if (this.holds(x, y)) return super.hit(x, y);
    // A popup's contents may reach the edge further up or down.
    const found = super.hit(clamp(x, 0, this.width - 1), this.height / 4);
    return found instanceof Shade ? found : null;
  }
}

const baseLayer = new GameArea();
const layers = Object.fromEntries(
  Object.entries(layerOrder).map(([name, zOrder]) => [
    name,
    baseLayer.addChild(Object.assign(new Node(), { name, zOrder, fill: true })),
  ]),
) as Record<LayerName, Node>;
/**
 * `state` gets a copy of these nulls, so a host that is set there later doesn't show up in this
 * object. Hosts are not in `allLayers`, so the updates of visibility below don't handle them as
 * layers.
 */
const hosts: Record<HostName, Node | null> = {
  activityLayer: null,
  timeactivityLayer: null,
  dailyShowLayer: null,
  cloudLayer: null,
};
const allLayers = Object.values(layers);

/** The screen manager's fields. `startScreens` adds the methods to this object, which then is `UIManager`. */
export const state = {
  baseLayer,
  ...layers,
  ...hosts,
  allLayers,
  isGameReady: false,
  firstLaunchMain: false,
  firstLoadRes: true,
  realW: designWidth,
  realH: designHeight,
  scaleView: 1,
  scaleBg: 1,
  isMouseDown: false,
};

let isMorePanelOpen = false;
/**
 * Both maps hold one handler per node, so adding a second one for the same node replaces the
 * first.
 */
const pressHandlers = new Map<Node, (event: Pointer) => void>();
const resizeHandlers = new Map<Node, () => void>();

/** Adds the layers to the stage and subscribes to its resize and input events. */
export function setStage(): void {
  stage.addChild(baseLayer);
  stage.on('resize', state, onGlobalStageResize);
  stage.on('press', state, onGlobalStageMouseDown);
  stage.on('release', state, onGlobalStageMouseUp);
  stage.on('leave', state, onGlobalStageMouseUp);
  stage.on('wheel', state, onGlobalStageMouseWheelScroll);
  const { facade } = GameData;
  // The wrapper drops the notification's data, which would otherwise arrive as the `leaving`
  // screen.
  facade.registerCommand(APP_NOTIFY.ON_VIEW_OPEN, () => updateLayerZOrderUI());
  // The closing screen may still be in its layer, so it is passed on to be left out of the choice
  // of the bar.
  facade.registerCommand(APP_NOTIFY.ON_VIEW_CLOSE, ({ view }) => updateLayerZOrderUI(view));
  facade.registerCommand(APP_NOTIFY.ON_VIEW_OPENED, updateLayerZOrder);
  facade.registerCommand(APP_NOTIFY.ON_VIEW_CLOSED, () => {
    updateLayerZOrder();
    updateLayerZOrderUI();
  });
  facade.registerCommand(EnumCoreNotify.MorePanelToggled, isOpen => {
    isMorePanelOpen = isOpen;
  });
  // Sets the sizes and scales once now, without waiting for the first resize event.
  onGlobalStageResize();
}

function onGlobalStageResize(): void {
  const { width, height } = stage;
  // A stage of 2275 by 1280 with a maximum width of 960 gives an area of 960 by 1280 at x 657,
  // because the offset of 657.5 is truncated to whole pixels.
  baseLayer.size(Math.min(width, maxWidth), Math.min(height, maxHeight));
  baseLayer.pos(Math.trunc((width - baseLayer.width) / 2), Math.trunc((height - baseLayer.height) / 2));
  // Clip only when the stage is larger than the game's area.
  const hasMargins = baseLayer.width < width || baseLayer.height < height;
  baseLayer.clip = hasMargins ? new Rectangle(0, 0, baseLayer.width, baseLayer.height) : null;
  state.realW = width;
  state.realH = height;
  // The smaller ratio makes content fit the stage, and the larger one makes a backdrop fill the
  // area. With a design of 720 by 1280 and a stage of 900 by 1280 they are 1 and 1.25.
  state.scaleView = Math.min(width / designWidth, height / designHeight);
  state.scaleBg = Math.max(baseLayer.width / designWidth, baseLayer.height / designHeight);
  layers.adaptorLayer.visible = GameTool.EnableFixTop || GameTool.EnableFixBottom;
  // Handlers run last, so they read the new sizes from `state`. The loop goes over a copy, so a
  // handler may add or remove entries, but one that is removed during the loop still runs this
  // time.
  for (const handler of [...resizeHandlers.values()]) handler();
}

function onGlobalStageMouseDown(event: Pointer): void {
  state.isMouseDown = true;
  for (const handler of [...pressHandlers.values()]) handler(event);
}

/**
 * Also runs when the pointer leaves the stage, so that `isMouseDown` doesn't stay set without a
 * release.
 */
function onGlobalStageMouseUp(): void {
  state.isMouseDown = false;
  resetWeakUI();
}

function onGlobalStageMouseWheelScroll(): void {
  resetWeakUI();
  GameData.facade.sendNotification(APP_NOTIFY.WheelTurned);
}

export function addGlobalStageMouseHandler(target: Node, handler: (event: Pointer) => void): void {
  pressHandlers.set(target, handler);
}
export function removeGlobalStageMouseHandler(target: Node): void {
  pressHandlers.delete(target);
}
export function addGlobalStageResizeHandler(target: Node, handler: () => void): void {
  resizeHandlers.set(target, handler);
}
export function removeGlobalStageResizeHandler(target: Node): void {
  resizeHandlers.delete(target);
}

/**
 * A child without a registry entry never covers anything, nor does a full screen that `has`
 * doesn't report as open.
 */
const covers = (child: Node) => !!getViewData(child)?.entry.isFullScreen && has(child);

/** Hides every layer and screen that lies below a full screen. */
export function updateLayerZOrder(): void {
  // The zero keeps the maximum finite when no layer has a full screen. In that case nothing
  // changes below.
  const top = Math.max(0, ...allLayers.filter(layer => layer.children.some(covers)).map(layer => layer.zOrder));
  if (!top) return;
  for (const layer of allLayers) {
    layer.visible = layer.zOrder >= top;
    let isCovered = false;
    // Goes from the topmost child down. With a plain screen A, a full screen B and a plain screen
    // C on top, C and B stay visible and A is hidden. Full screens themselves are not hidden here,
    // even below another one. In a hidden layer the children keep their own flags.
    for (const child of layer.visible ? [...layer.children].reverse() : []) {
      child.visible = !isCovered || covers(child);
      if (layer.zOrder === top) isCovered ||= covers(child);
    }
  }
}

const barOf = (child: Node) => (child as { box_topmenu?: Node }).box_topmenu;

/** Shows only the topmost screen's currency bar. The bar of the `leaving` screen is left as it is. */
export function updateLayerZOrderUI(leaving?: Node): void {
  const barsOf = (layer: Node) =>
    layer.children
      .filter(child => child !== leaving)
      .map(barOf)
      .filter(bar => !!bar);
  // Finds the highest layer that has a bar. If no bar is left, all stay as they are.
  const top = Math.max(0, ...allLayers.filter(layer => barsOf(layer).length).map(layer => layer.zOrder));
  if (!top) return;
  for (const layer of allLayers) {
    // Bars in lower layers keep their state, so they are still shown when the screens above have
    // closed.
    if (layer.zOrder < top) continue;
    const bars = barsOf(layer);
    for (const bar of bars) {
      const isShown = layer.zOrder > top || bar === bars.at(-1);
      // Ends a fade that still runs, which could otherwise work against the new one.
      tweens.stop(bar);
      tweens.to(bar, { alpha: isShown ? 1 : 0, visible: isShown }, BAR_FADE_MS);
    }
  }
}

/**
 * Counts only the children that `has` reports as open. A host that is still null counts as 0.
 */
export const getMediatorChildNumber = (layer: Node | null | undefined): number =>
  layer?.children.filter(has).length ?? 0;

const isUnguided = () => !layers.guideLayer.numChildren;

/**
 * An open second-layer screen rules the main UI out. A guide does so only while something other
 * than `GuideView` occupies its layer.
 */
export function getNeedShowMainUI(): boolean {
  return state.isGameReady && !getMediatorChildNumber(layers.secondLayer) && (isUnguided() || has('GuideView'));
}

/**
 * The player counts as idle only if nothing is pressed, fought, explored, requested or loading,
 * and the guide, alert and loading layers are empty.
 */
export function getNeedShowWeakUI(): boolean {
  if (!state.isGameReady || state.isMouseDown) return false;
  const { AdventureProxy, BattleFieldProxy } = GameData;
  const isBusy = AdventureProxy.isAdventuring || BattleFieldProxy.hasBattle || isMorePanelOpen;
  const isWaiting = SocketManager.getReqNumber() || isLoadingNum();
  const isFree = [layers.guideLayer, layers.alertLayer, layers.loadingLayer].every(layer => !layer.numChildren);
  return !isBusy && !isWaiting && isFree;
}

export function resetWeakUI(dontShow = false): void {
  // The conditions are read a frame later, not at the time of the call. With `dontShow` that check
  // sends nothing.
  clock.afterFrames(1, state, checkWeakUI, [dontShow]);
}

function checkWeakUI(dontShow: boolean): void {
  if (dontShow || !getNeedShowWeakUI()) return;
  GameTool.info('startWeakUI');
  GameData.facade.sendNotification(EnumCoreNotify.StartWeakUI);
}
