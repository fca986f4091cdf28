import { Timeline, type TimelineTrack } from '../anim/timeline.ts';
import { log } from '../core/log.ts';
import type { Node } from '../display/node.ts';
import { Box } from '../widgets/box.ts';
import type { CoursePlans, Layout, LayoutPlan, Members, Plan, Source, Timelines } from './layout.ts';
import { findClass } from './registry.ts';

/** The controls that a box holds, by name. */
type Held = Record<string, Node>;
type Holder = Node & { in?: Held; makeCell?: () => Node };

/** A node built from a layout. Its controls are members by the time a subclass's constructor runs. */
export class View extends Box {
  static get ui(): unknown {
    return undefined;
  }

  private isReady = false;

  constructor() {
    super();
    const ui = new.target.ui as LayoutPlan | undefined;
    if (ui) buildLayout(this, ui);
  }

  /** A hook for wiring up controls. It runs once, after the subclass's own fields have been initialised. */
  protected createChildren(): void {}

  /** Runs `createChildren` once. Called by `make`, or when the view is first added to a parent. */
  ready(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.createChildren();
  }

  protected override attached(): void {
    this.ready();
  }
}

/** Creates a node and, if it is a view, runs its `createChildren`. */
export function make<N extends Node>(cls: new () => N): N {
  const node = new cls();
  if (node instanceof View) node.ready();
  return node;
}

interface NameTaken<N> {
  readonly taken: N;
}

/** The type of a base class with a layout's members added; an error type if a name is already taken. */
export type WithLayout<B, C, A, Taken = (keyof Members<C> & (keyof B | keyof A)) | (keyof A & keyof B)> = [
  Taken,
] extends [never]
  ? B & Members<C> & Timelines<A>
  : NameTaken<Taken>;

/** Makes a view's base class from its layout. */
export function viewOf<C, A>(ui: () => Layout<C, A>): { new (): WithLayout<View, C, A>; readonly ui: Layout<C, A> } {
  return class extends View {
    static override get ui() {
      return ui();
    }
  } as never;
}

/** Builds a layout's controls and timelines into a view, and adds the uniquely named ones as members. */
export function buildLayout(view: Node, ui: LayoutPlan): void {
  const found = new Map<string, Node | null>();
  const held = buildChildren(view, ui.controls, ui.name, found);
  if (ui.width !== undefined) view.width = ui.width;
  if (ui.height !== undefined) view.height = ui.height;
  const members = view as unknown as Record<string, unknown>;
  const join = (name: string, member: unknown) => {
    if (name in view) throw new Error(`${ui.name}: every view has a "${name}" already`);
    members[name] = member;
  };
  for (const [name, node] of Object.entries(named(held, found))) join(name, node);
  for (const [name, motion] of Object.entries(ui.timelines ?? {})) {
    const tracks = [...tracksOf(motion.keys, name => (members[name] as Node) ?? null, `${ui.name}.${name}`)];
    const timeline = new Timeline(view, tracks, motion.fps ?? 24);
    join(name, timeline);
    if (motion.loop) timeline.play(0, true);
  }
}

function buildChildren(
  parent: Node,
  plans: Readonly<Record<string, Plan>>,
  where: string,
  found: Map<string, Node | null>,
): Held {
  const held: Held = {};
  for (const [name, plan] of Object.entries(plans)) {
    const path = `${where}.${name}`;
    let node: Node;
    try {
      node = build(plan, path, found);
    } catch (error) {
      // Skip only the broken control, so that the rest of the screen still works.
      log.error(error);
      continue;
    }
    node.name = name;
    parent.addChild(node);
    held[name] = node;
    found.set(name, found.has(name) ? null : node);
  }
  return held;
}

/** The controls with unique names. A direct child wins even if its name is repeated deeper down. */
function named(own: Held, found: ReadonlyMap<string, Node | null>): Held {
  const names: Held = {};
  for (const [name, node] of found) {
    const meant = own[name] ?? node;
    if (meant) names[name] = meant;
  }
  return names;
}

function build(plan: Plan, path: string, found: Map<string, Node | null>): Node {
  const node: Holder = plan.source ? fromSource(plan.source()) : fromKind(plan.kind!, path);
  if (plan.cell) node.makeCell = cellMaker(plan.cell, path);
  if (plan.holds) {
    const within = new Map<string, Node | null>();
    node.in = named(buildChildren(node, plan.holds, path, within), within);
    for (const [name, inner] of within) found.set(name, found.has(name) ? null : inner);
  }
  for (const key of Object.keys(plan.props)) {
    if (!(key in node)) throw new Error(`${path}: a ${node.constructor.name} has no "${key}"`);
  }
  // A control that grows from nothing has a scale of 0, and a mirrored one has a negative one.
  node.textScale = Math.abs(Number(plan.props.scaleX)) || 1;
  return Object.assign(node, plan.props);
}

function fromKind(kind: string, path: string): Node {
  const cls = findClass(kind);
  if (!cls) throw new Error(`${path}: there is no control "${kind}"`);
  return make(cls);
}

function fromSource(source: Source): Node {
  if (typeof source === 'function') return make(source as new () => Node);
  const node = new View();
  buildLayout(node, source);
  node.ready();
  return node;
}

function cellMaker(cell: Plan | (() => Source), path: string): () => Node {
  if (typeof cell === 'function') return () => fromSource(cell());
  return () => build(cell, `${path}[]`, new Map());
}

/** Yields one track for each animated property of each control. */
function* tracksOf(plans: CoursePlans, find: (name: string) => Node | null, path: string): Generator<TimelineTrack> {
  for (const [name, properties] of Object.entries(plans)) {
    const target = find(name) as Holder | null;
    if (!target) {
      log.error(`${path} moves "${name}", which is not there`);
      continue;
    }
    for (const [property, keys] of Object.entries(properties)) {
      if (property === 'in')
        yield* tracksOf(keys as CoursePlans, inner => target.in?.[inner] ?? null, `${path}.${name}`);
      else
        yield { target: target as unknown as Record<string, unknown>, property, keys: keys as Record<number, unknown> };
    }
  }
}
