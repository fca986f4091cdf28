// The test driver's half inside the page. It finds controls in the display tree, and leaves the game's state alone.
import { GameData } from '../client/app/GameData.ts';
import { clock } from '../client/engine/core/clock.ts';
import { Point } from '../client/engine/core/geometry.ts';
import { DOUBLE_TAP_MS } from '../client/engine/display/input.ts';
import { Node } from '../client/engine/display/node.ts';
import { stage } from '../client/engine/display/stage.ts';
import { View } from '../client/engine/layout/view.ts';
import { isUploading } from '../client/engine/load/picture-source.ts';
import { STATISTIC_LOOKS } from '../client/features/equipment/presentation.ts';
import type { GuideView } from '../client/features/guide/GuideView.ts';
import { TOAST_SLOTS } from '../client/ui/common/ToastInfo.ts';
import { ToastPropertyView } from '../client/ui/common/Toasts.ts';
import { UIManager } from '../client/ui/UIManager.ts';

/** The reason why a player could not read or touch a control right now. */
class Fault extends Error {}

export interface Edges {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const TOAST_MS = 6000;
/** Long enough for gains to fill all slots. */
const GAINS_MS = 1500;

const probe = {
  /** The open views by class name, the lowest first. Views inside other views are left out. */
  views: (): string[] => [...outermostViews(stage)].map(nameOf),

  /** Whether a view is opening or closing. */
  isMoving: (view: string): boolean =>
    [...outermostViews(stage)].some(each => nameOf(each) === view && isInTransition(each)),

  /** Where in the page a control can be touched. */
  locate: (view: string, path: string) => attempt(() => touchPoint(find(view, path))),

  /** Watches the next touch, which is meant for this control, until `endWatch`. */
  watchTouch(view: string, path: string): void {
    endWatch = watchTouch(view, path);
  },

  /** Says whether the watched touch reached its control. If it did not, it had no effect at all. */
  endWatch: () => endWatch(),

  /** The text that a control shows. */
  read: (view: string, path: string) => attempt(() => textOf(shown(find(view, path)))),

  /**
   * Limits how often the stage is drawn. The game runs and takes input at full speed meanwhile; without a graphics card,
   * drawing is most of a test's processor time.
   */
  limitDrawing(everyMs: number): void {
    const { renderer } = stage;
    const render = Object.getPrototypeOf(renderer).render.bind(renderer);
    let lastDrawn = performance.now();
    renderer.render = (what: unknown) => {
      // Drawing into textures is never skipped.
      if (what !== stage.pixi.parent) return render(what);
      if (performance.now() - lastDrawn < everyMs) return;
      render(what);
      lastDrawn = performance.now();
    };
  },

  /** Keeps toasts for so long that a test on a busy machine still finds them. */
  keepToasts(): void {
    const { showToast } = UIManager;
    UIManager.showToast = (text, _ms, ...look) => showToast(text, TOAST_MS, ...look);
  },

  /** Draws the stage as it is now, whatever the limit. */
  draw(): void {
    Object.getPrototypeOf(stage.renderer).render.call(stage.renderer, stage.pixi.parent);
  },

  /** Draws the stage once all of its pictures are in graphics memory. */
  async drawPictures(): Promise<void> {
    for (probe.draw(); isUploading(); probe.draw()) await new Promise(done => setTimeout(done, 10));
  },

  /** The tutorial's step whose frame waits for a tap, such as "FirstFight home.map", and what is wrong with its looks. */
  lesson(): { step: string; fault: string | undefined } | undefined {
    const overlay = openGuide();
    if (!overlay?.canInteractive || overlay.isSpecial) return undefined;
    const { name, currSubModule } = GameData.GuideProxy.currGuideModule!;
    return { step: `${name} ${currSubModule!.name}`, fault: overlayFault(overlay, currSubModule!.targetView!) };
  },

  /** Lets as many gains, such as "+56", float up as may show at once. Tells whether any covers the tutorial's text. */
  async doGainsCoverLesson(): Promise<boolean> {
    for (let slot = 0; slot < TOAST_SLOTS; slot++) UIManager.showToastProperty(STATISTIC_LOOKS.hp.gainPicture, 56);
    let isCovered = false;
    for (const end = clock.now + GAINS_MS; clock.now < end; await new Promise(requestAnimationFrame)) {
      const text = openGuide()?.img_bg.stageBounds();
      const gains = UIManager.toastLayer.children.filter(toast => toast instanceof ToastPropertyView);
      isCovered ||= !!text && gains.some(({ box_property }) => box_property.stageBounds().intersects(text));
    }
    return isCovered;
  },

  /** Design px to px of the page. */
  scale: (): number => stage.factor,

  /** Whether the stage has taken the window's shape. */
  fillsPage: (): boolean =>
    Math.abs(stage.width * stage.factor - innerWidth) < 1 && Math.abs(stage.height * stage.factor - innerHeight) < 1,
};

export type Probe = typeof probe;
Object.assign(window, { probe });

function attempt<T>(look: () => T): { found: T } | { fault: string } {
  try {
    return { found: look() };
  } catch (error) {
    if (error instanceof Fault) return { fault: error.message };
    throw error;
  }
}

let endWatch: () => { found: boolean } | { fault: string };
let lastTouch: { node: Node; time: number } | undefined;

/**
 * Frames pass between aiming at a control and touching it, and any view that opens or closes in them locks the input,
 * even a burst of coins. So the control is checked again as the press arrives, and a press that would miss is held back
 * from the game.
 */
function watchTouch(view: string, path: string): typeof endWatch {
  const watching = new AbortController();
  const { signal } = watching;
  let result: ReturnType<typeof endWatch> | undefined;
  let pressed: Node | undefined;

  const checkPress = (event: PointerEvent) => {
    result ??= attempt(() => {
      const node = find(view, path);
      const box = stage.renderer.canvas.getBoundingClientRect();
      touchPoint(node);
      requireHit(
        node,
        (event.clientX - box.left) / stage.factor,
        (event.clientY - box.top) / stage.factor,
        event.timeStamp,
      );
      // A tap of its own must not pass for the second half of a double tap, which buys nothing.
      if (lastTouch?.node === node && event.timeStamp - lastTouch.time <= DOUBLE_TAP_MS)
        throw new Fault(`${describe(node)} was tapped just now`);
      pressed = node;
      return true;
    });
    if ('fault' in result) event.stopImmediatePropagation();
  };
  // A lock that the press itself brings is the control's doing. One that comes later swallows the click.
  const afterPress = () => {
    if (pressed && switchedOffAncestor(pressed)) pressed = undefined;
  };
  const checkRelease = ({ timeStamp }: PointerEvent) => {
    if (pressed) lastTouch = { node: pressed, time: timeStamp };
    if (pressed && switchedOffAncestor(pressed)) result = { fault: `${describe(pressed)} was locked in mid-tap` };
    pressed = undefined;
  };
  addEventListener('pointerdown', checkPress, { capture: true, signal });
  addEventListener('pointerdown', afterPress, { signal });
  addEventListener('pointerup', checkRelease, { capture: true, signal });
  return () => {
    watching.abort();
    return result ?? { found: true };
  };
}

function overlayFault({ box_content, box_indicator }: GuideView, control: Node): string | undefined {
  if (hiddenAncestor(control)) return `${describe(control)} is hidden`;
  const framed = control.stageBounds();
  const covering = [box_content, box_indicator].find(part => part.visible && part.stageBounds().intersects(framed));
  return covering && `${describe(covering)} covers ${describe(control)}`;
}

const nameOf = (node: Node) => node.constructor.name;

const isInTransition = (node: Node) => 'isInTransition' in node && !!node.isInTransition;

const openGuide = () => [...outermostViews(stage)].find(view => nameOf(view) === 'GuideView') as GuideView | undefined;

function* outermostViews(parent: Node): Generator<Node> {
  for (const child of parent.layers) {
    if (!child.visible) continue;
    if (child instanceof View) yield child;
    else yield* outermostViews(child);
  }
}

function* descendants(parent: Node): Generator<Node> {
  for (const child of parent.layers) {
    yield child;
    yield* descendants(child);
  }
}

/** A control by its path from the uppermost view of a class: "btn_close", "list_hero[2].btn_up"; "" is the view itself. */
export function find(viewName: string, path: string): Node {
  const all = [...descendants(stage)].filter(node => nameOf(node) === viewName);
  const view = all.findLast(node => !hiddenAncestor(node)) ?? all.at(-1);
  if (!view) throw new Fault(`${viewName} is not open; open are: ${probe.views().join(', ') || 'none'}`);
  let node = view;
  let place = viewName;
  for (const [part, index] of path.matchAll(/\[(\d+)\]|[^.[\]]+/g)) {
    const next = index ? entry(node, Number(index)) : member(node, part);
    if (!next) throw new Fault(`${place} has no ${part}`);
    node = next;
    place += index ? part : `.${part}`;
  }
  return node;
}

type Holder = Node & { in?: Record<string, Node>; cellAt?: (index: number) => Node | undefined };

const member = (node: Holder, name: string) =>
  [(node as unknown as Record<string, unknown>)[name], node.in?.[name], node.getChildByName(name)].find(
    found => found instanceof Node,
  );

/** A list's cell, or an item of a tab bar. */
const entry = (node: Holder, index: number) => node.cellAt?.(index) ?? node.getChildByName(`item${index}`);

export function* upwards(node: Node): Generator<Node> {
  for (let each: Node | null = node; each; each = each.parent) yield each;
}

const hiddenAncestor = (node: Node) => [...upwards(node)].find(each => !each.visible);

const switchedOffAncestor = (node: Node) => [...upwards(node)].find(each => each.disabled || !each.mouseEnabled);

function shown(node: Node): Node {
  const by = hiddenAncestor(node);
  if (by) throw new Fault(`${describe(node)} is hidden${by === node ? '' : ` with ${describe(by)}`}`);
  return node;
}

/** The middle of what is seen of the control, if a touch there reaches it. */
function touchPoint(node: Node): { x: number; y: number } {
  const what = describe(shown(node));
  const off = switchedOffAncestor(node);
  if (off) throw new Fault(`${what} takes no input: ${describe(off)} is switched off`);
  // Input can be back while a screen still moves, when another one has finished its movement first.
  const moving = [...upwards(node)].find(isInTransition);
  if (moving) throw new Fault(`${what} is not in its place: ${describe(moving)} is opening or closing`);

  const seen = edgesOf(node, 0, 0, node.width, node.height);
  if (seen.left >= seen.right || seen.top >= seen.bottom) throw new Fault(`${what} has no size`);
  for (const frame of upwards(node)) {
    const window = frame === stage ? { x: 0, y: 0, width: stage.width, height: stage.height } : frame.clip;
    if (!window) continue;
    narrow(seen, edgesOf(frame, window.x, window.y, window.width, window.height));
    if (seen.left >= seen.right || seen.top >= seen.bottom) {
      throw new Fault(`${what} lies ${frame === stage ? 'off the stage' : `outside the window of ${describe(frame)}`}`);
    }
  }

  const x = (seen.left + seen.right) / 2;
  const y = (seen.top + seen.bottom) / 2;
  requireHit(node, x, y);

  const { canvas } = stage.renderer;
  const box = canvas.getBoundingClientRect();
  const point = { x: box.left + x * stage.factor, y: box.top + y * stage.factor };
  const top = document.elementFromPoint(point.x, point.y);
  // A text field stands over its control while it is being written in.
  if (top !== canvas && !top?.matches('input, textarea')) {
    throw new Fault(`${what} is covered by the page's <${top?.localName} id="${top?.id}">`);
  }
  return point;
}

/** A hit on a child counts for the control, and so does a hit on a parent that listens in its place. */
function requireHit(node: Node, x: number, y: number, time = clock.now): void {
  const what = describe(node);
  const hit = stage.hit(x, y);
  if (hit && !node.contains(hit) && !hit.contains(node)) throw new Fault(`${what} is covered by ${describe(hit)}`);
  if (!hit || hit === stage) throw new Fault(`${what} takes no input: nothing listens there`);
  // A person would not tap so soon either.
  if (stage.input.isMisdirected(x, y, time)) throw new Fault(`${what} has only just come up`);
}

export function edgesOf(node: Node, x: number, y: number, width: number, height: number): Edges {
  const a = node.toStage(new Point(x, y));
  const b = node.toStage(new Point(x + width, y + height));
  return {
    left: Math.min(a.x, b.x),
    top: Math.min(a.y, b.y),
    right: Math.max(a.x, b.x),
    bottom: Math.max(a.y, b.y),
  };
}

function narrow(edges: Edges, by: Edges): void {
  edges.left = Math.max(edges.left, by.left);
  edges.top = Math.max(edges.top, by.top);
  edges.right = Math.min(edges.right, by.right);
  edges.bottom = Math.min(edges.bottom, by.bottom);
}

/** A node's own text, or else the texts of its visible children. */
function textOf(node: Node): string {
  const { text } = node as { text?: unknown };
  if (typeof text === 'string') return text;
  const parts = node.layers.filter(child => child.visible).map(textOf);
  return parts.filter(Boolean).join(' ');
}

/** Names a node for an error message: "BagView.btn_close". */
export function describe(node: Node): string {
  const view = [...upwards(node)].find(each => each instanceof View);
  if (!view || view === node) return nameOf(node);
  return `${nameOf(view)}.${node.name || nameOf(node)}`;
}
