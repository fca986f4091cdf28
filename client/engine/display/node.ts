// The base class of everything on the stage: a tree node with a size and layout constraints, drawn through a PixiJS
// container.
//
// Positions and sizes are computed lazily from the constraints, the parent and the content, so they are correct on
// every read. A change only queues the node; `place` copies the result to PixiJS once, before the frame is rendered.
// A plain move or scaling, which animations make on every frame, goes to PixiJS at once.
import { ColorMatrixFilter, Container, Graphics } from 'pixi.js';
import { clock } from '../core/clock.ts';
import { Emitter } from '../core/emitter.ts';
import { Point, Rectangle } from '../core/geometry.ts';
import { tweens } from '../core/tween.ts';
import { Axis } from './axis.ts';
import { awaitPlacement } from './placement.ts';
import { POINTER_EVENTS } from './pointer.ts';

/** The greyscale filter that all nodes share, created on first use. */
let grey: ColorMatrixFilter | undefined;
function greyFilter(): ColorMatrixFilter {
  if (!grey) {
    grey = new ColorMatrixFilter();
    grey.desaturate();
    // The default of 1 would blur grey nodes on the dense displays of phones.
    grey.resolution = 'inherit';
  }
  return grey;
}

const byZ = (a: Node, b: Node) => a.zOrder - b.zOrder;

const scratch = new Point();
/** Reusable points for hit testing, one for each level of recursion. */
const probes: Point[] = [];
let depth = 0;

export class Node extends Emitter {
  /** The node's PixiJS container. Only engine code may use it. */
  readonly pixi = new Container();
  /** The name that `getChildByName` finds. It is not unique across the tree. */
  name = '';
  private parentNode: Node | null = null;
  private readonly list: Node[] = [];
  private isNodeDestroyed = false;
  private isVisible = true;
  /** What `isVisibleOnStage` answers, kept up to date as the tree changes. */
  protected isDisplayed = false;

  protected readonly h = new Axis();
  protected readonly v = new Axis();
  private rotationDegrees = 0;
  private zoomFactor = 1;
  private z = 0;
  private clipArea: Rectangle | null = null;
  private clipShape: Graphics | null = null;
  private maskNode: Node | null = null;
  private shapeGraphics: Graphics | null = null;
  /** The node's own sprite, text or mesh. */
  private content: Container | null = null;

  private takesInput: boolean | undefined;
  /** Lets presses pass through the node's own area; its children can still be hit. */
  mouseThrough = false;
  private isGray = false;
  private isDisabled = false;

  /** The cached size of the node's content, valid while `known` is true. */
  private readonly extent = { width: 0, height: 0, known: false };
  private needsArrange = false;
  private isQueuedForPlacement = false;
  private drawnWidth = Number.NaN;
  private drawnHeight = Number.NaN;
  private sorted: readonly Node[] | null = null;
  private needsZSort = false;
  /** Whether any child has had a `zOrder`. Until then a child that is added last goes on top without any sorting. */
  private hasZOrders = false;
  private nextZIndex = 0;

  constructor() {
    super();
    this.pixi.label = new.target.name;
  }

  // The tree

  get parent(): Node | null {
    return this.parentNode;
  }

  /** The children in insertion order, which is the drawing order for equal `zOrder`. */
  get children(): readonly Node[] {
    return this.list;
  }

  get numChildren(): number {
    return this.list.length;
  }

  get destroyed(): boolean {
    return this.isNodeDestroyed;
  }

  /** Whether the node is attached to the stage, visible or not. */
  get onStage(): boolean {
    return this.parentNode?.onStage ?? false;
  }

  /** Whether the node is on the stage, and it and all its ancestors are visible. It emits 'shown' when that begins. */
  get isVisibleOnStage(): boolean {
    return this.isDisplayed;
  }

  private updateShown(): void {
    const isShown = this.isVisible && !!this.parentNode?.isDisplayed;
    if (isShown === this.isDisplayed) return;
    this.isDisplayed = isShown;
    for (const child of this.list) child.updateShown();
    if (isShown) this.emit('shown');
  }

  addChild<N extends Node>(child: N): N {
    return this.addChildAt(child, this.list.length);
  }

  /** Inserts a child at an index. An existing child is moved there. */
  addChildAt<N extends Node>(child: N, index: number): N {
    if (child.contains(this)) throw new Error(`${child.constructor.name} can't become its own descendant`);
    const node: Node = child;
    const old = node.parentNode;
    if (old) old.list.splice(old.list.indexOf(child), 1);
    this.list.splice(Math.min(index, this.list.length), 0, child);
    node.parentNode = this;
    if (old !== this && this.list.at(-1) === child && !node.z && !this.hasZOrders) node.pixi.zIndex = this.nextZIndex++;
    else this.reorder();
    if (node.z) this.hasZOrders = true;
    if (old !== this) {
      old?.pixi.removeChild(child.pixi);
      old?.childrenChanged();
      if (node.isVisible) this.pixi.addChild(child.pixi);
    }
    this.childrenChanged();
    node.follow();
    node.updateShown();
    if (old !== this) node.attached();
    return child;
  }

  removeChild<N extends Node>(child: N): N {
    const index = this.list.indexOf(child);
    if (index < 0) return child;
    this.list.splice(index, 1);
    (child as Node).parentNode = null;
    this.pixi.removeChild(child.pixi);
    this.childrenChanged();
    (child as Node).updateShown();
    (child as Node).detached();
    return child;
  }

  removeChildren(): void {
    for (const child of [...this.list].reverse()) this.removeChild(child);
  }

  removeSelf(): this {
    this.parentNode?.removeChild(this);
    return this;
  }

  getChildAt(index: number): Node | undefined {
    return this.list[index];
  }

  getChildIndex(child: Node): number {
    return this.list.indexOf(child);
  }

  getChildByName(name: string): Node | undefined {
    return this.list.find(child => child.name === name);
  }

  /** Whether `other` is this node or one of its descendants. */
  contains(other: Node | null): boolean {
    for (let node = other; node; node = node.parentNode) if (node === this) return true;
    return false;
  }

  /** Destroys the node with its children, tweens, timers and listeners. */
  destroy(): void {
    if (this.isNodeDestroyed) return;
    this.isNodeDestroyed = true;
    this.removeSelf();
    for (const child of [...this.list]) child.destroy();
    tweens.stop(this);
    clock.cancelAll(this);
    this.removeAllListeners();
    this.onDestroy();
    this.maskNode?.destroy();
    this.pixi.filters = null;
    this.pixi.destroy({ children: true, context: true });
  }

  /** A hook for subclasses to release what they hold apart from children. */
  protected onDestroy(): void {}
  protected attached(): void {}
  protected detached(): void {}

  /** Reloads any pictures in this subtree whose files have been released. */
  renewPictures(): void {
    for (const child of this.list) child.renewPictures();
  }

  // Position and size. Values that depend on the parent or the content are computed on read.

  get x(): number {
    return this.positionOn(this.h);
  }
  set x(value: number) {
    if (this.h.at === value) return;
    this.h.at = value;
    if (this.isPlain(this.h)) this.pixi.position.x = value;
    else this.follow();
    this.parentNode?.contentChanged();
  }

  get y(): number {
    return this.positionOn(this.v);
  }
  set y(value: number) {
    if (this.v.at === value) return;
    this.v.at = value;
    if (this.isPlain(this.v)) this.pixi.position.y = value;
    else this.follow();
    this.parentNode?.contentChanged();
  }

  pos(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  /** Positions the node by its left and top edges in the parent, wherever its pivot is. */
  moveEdge(left: number | undefined, top: number | undefined): void {
    if (left !== undefined) this.x = left + this.h.lead(this.width);
    if (top !== undefined) this.y = top + this.v.lead(this.height);
  }

  /** The width before scaling. If unset, it is the natural width of the picture, text or children. */
  get width(): number {
    return this.sizeOn(this.h);
  }
  set width(value: number | undefined) {
    this.resize(this.h, value);
  }

  get height(): number {
    return this.sizeOn(this.v);
  }
  set height(value: number | undefined) {
    this.resize(this.v, value);
  }

  size(width: number | undefined, height: number | undefined): this {
    this.width = width;
    this.height = height;
    return this;
  }

  get scaleX(): number {
    return this.h.scale;
  }
  set scaleX(value: number) {
    this.rescale(this.h, value);
  }

  get scaleY(): number {
    return this.v.scale;
  }
  set scaleY(value: number) {
    this.rescale(this.v, value);
  }

  scale(x: number, y = x): this {
    this.scaleX = x;
    this.scaleY = y;
    return this;
  }

  /**
   * The scale at which texts within are rendered. A layout's `scaleX` sets it too, so that animations of the scale leave
   * texts sharp. Set it for a node that grows later.
   */
  textScale = 1;

  /** The rotation in degrees. */
  get rotation(): number {
    return this.rotationDegrees;
  }
  set rotation(value: number) {
    if (this.rotationDegrees === value) return;
    this.rotationDegrees = value;
    this.pixi.angle = value;
  }

  get pivotX(): number {
    return this.h.pivotIn(this.h.anchor === undefined ? 0 : this.width);
  }
  set pivotX(value: number) {
    this.adjust(this.h, 'pivot', value);
  }

  get pivotY(): number {
    return this.v.pivotIn(this.v.anchor === undefined ? 0 : this.height);
  }
  set pivotY(value: number) {
    this.adjust(this.v, 'pivot', value);
  }

  /** The pivot as a share of the width, from 0 to 1. */
  get anchorX(): number | undefined {
    return this.h.anchor;
  }
  set anchorX(value: number | undefined) {
    this.adjust(this.h, 'anchor', value);
  }

  get anchorY(): number | undefined {
    return this.v.anchor;
  }
  set anchorY(value: number | undefined) {
    this.adjust(this.v, 'anchor', value);
  }

  get left(): number | undefined {
    return this.h.near;
  }
  set left(value: number | undefined) {
    this.adjust(this.h, 'near', value);
  }

  get right(): number | undefined {
    return this.h.far;
  }
  set right(value: number | undefined) {
    this.adjust(this.h, 'far', value);
  }

  get centerX(): number | undefined {
    return this.h.middle;
  }
  set centerX(value: number | undefined) {
    this.adjust(this.h, 'middle', value);
  }

  get top(): number | undefined {
    return this.v.near;
  }
  set top(value: number | undefined) {
    this.adjust(this.v, 'near', value);
  }

  get bottom(): number | undefined {
    return this.v.far;
  }
  set bottom(value: number | undefined) {
    this.adjust(this.v, 'far', value);
  }

  get centerY(): number | undefined {
    return this.v.middle;
  }
  set centerY(value: number | undefined) {
    this.adjust(this.v, 'middle', value);
  }

  /** Stretches the node to its parent's size. */
  get fill(): boolean {
    return this.h.near === 0 && this.h.far === 0 && this.v.near === 0 && this.v.far === 0;
  }
  set fill(value: boolean) {
    this.left = this.right = this.top = this.bottom = value ? 0 : undefined;
  }

  // Appearance and input

  get alpha(): number {
    return this.pixi.alpha;
  }
  set alpha(value: number) {
    if (this.pixi.alpha !== value) this.pixi.alpha = value;
  }

  get visible(): boolean {
    return this.isVisible;
  }
  set visible(value: boolean) {
    if (this.isVisible === value) return;
    this.isVisible = value;
    const { parentNode } = this;
    if (!parentNode) return;
    // PixiJS keeps updating the transforms of an invisible container, so it is taken out of its tree instead.
    if (value) parentNode.pixi.addChild(this.pixi).depthOfChildModified();
    else parentNode.pixi.removeChild(this.pixi);
    parentNode.contentChanged();
    this.updateShown();
  }

  /** A purely visual scale around the node's centre. It affects neither layout nor hit testing. */
  get zoom(): number {
    return this.zoomFactor;
  }
  set zoom(value: number) {
    if (this.zoomFactor === value) return;
    this.zoomFactor = value;
    this.follow();
  }

  /** The drawing order among siblings: higher is in front, and ties follow the child order. */
  get zOrder(): number {
    return this.z;
  }
  set zOrder(value: number) {
    if (this.z === value) return;
    this.z = value;
    if (!this.parentNode) return;
    this.parentNode.hasZOrders = true;
    this.parentNode.reorder();
  }

  /** Draws the node in grey. Unlike `disabled`, it still takes input. */
  get gray(): boolean {
    return this.isGray;
  }
  set gray(value: boolean) {
    this.isGray = value;
    this.updateGreyFilter();
  }

  get disabled(): boolean {
    return this.isDisabled;
  }
  set disabled(value: boolean) {
    this.isDisabled = value;
    this.updateGreyFilter();
  }

  /**
   * If false, neither the node nor its children can be hit. If true, its own area takes presses even without listeners.
   * If never set, its own area takes presses only while it has a pointer listener.
   */
  get mouseEnabled(): boolean {
    return this.takesInput ?? true;
  }
  set mouseEnabled(value: boolean) {
    this.takesInput = value;
  }

  /** A rectangle outside which nothing is drawn or hit. It is copied when set, and cannot be combined with `mask`. */
  get clip(): Readonly<Rectangle> | null {
    return this.clipArea;
  }
  set clip(area: Readonly<Rectangle> | null) {
    if (this.isNodeDestroyed) return;
    this.clipArea = area && new Rectangle(area.x, area.y, area.width, area.height);
    if (!area && !this.clipShape) return;
    this.clipShape ??= this.pixi.addChild(new Graphics());
    this.clipShape.clear();
    if (area) this.clipShape.rect(area.x, area.y, area.width, area.height).fill(0xffffff);
    this.clipShape.visible = !!area;
    this.pixi.mask = area ? this.clipShape : null;
  }

  /** Shows this node only where the mask's picture is opaque. The mask becomes a child of this node. */
  get mask(): Node | null {
    return this.maskNode;
  }
  set mask(mask: Node | null) {
    if (mask === this.maskNode || this.isNodeDestroyed) return;
    this.maskNode?.removeSelf();
    this.maskNode = mask;
    if (mask && mask.parentNode !== this) this.addChild(mask);
    if (mask) this.pixi.setMask({ mask: mask.content ?? mask.pixi, channel: 'alpha' });
    else this.pixi.mask = null;
  }

  /**
   * Whether this subtree has a draw list of its own. PixiJS rebuilds a whole list whenever a node in it comes or goes, so
   * many short-lived effects should not share one with the scene beneath. Each list costs a little in every frame.
   */
  get hasOwnDrawList(): boolean {
    return this.pixi.isRenderGroup;
  }
  set hasOwnDrawList(value: boolean) {
    this.pixi.isRenderGroup = value;
  }

  /** A surface for drawing shapes beneath the node's children. */
  get graphics(): Graphics {
    this.shapeGraphics ??= this.beneath(new Graphics(), -1);
    return this.shapeGraphics;
  }

  /** Sets the node's own sprite, text or mesh, beneath its shapes and children. The previous one is not destroyed. */
  protected draw(content: Container | null): void {
    if (this.content === content) return;
    if (this.content) this.pixi.removeChild(this.content);
    this.content = content && this.beneath(content, -2);
  }

  private beneath<C extends Container>(content: C, zIndex: number): C {
    content.zIndex = zIndex;
    this.pixi.sortableChildren = true;
    return this.pixi.addChild(content);
  }

  // Coordinate conversion

  /** Converts a point from local coordinates to the parent's, in place. */
  toParent(point: Point): Point {
    const { x, y } = this;
    const px = (point.x - this.pivotX) * this.h.scale;
    const py = (point.y - this.pivotY) * this.v.scale;
    const angle = (this.rotationDegrees * Math.PI) / 180;
    const [cos, sin] = angle ? [Math.cos(angle), Math.sin(angle)] : [1, 0];
    return point.set(x + px * cos - py * sin, y + px * sin + py * cos);
  }

  /** Converts a point from the parent's coordinates to local ones, in place. */
  fromParent(point: Point): Point {
    const dx = point.x - this.x;
    const dy = point.y - this.y;
    const angle = (this.rotationDegrees * Math.PI) / 180;
    const [cos, sin] = angle ? [Math.cos(angle), Math.sin(angle)] : [1, 0];
    return point.set(
      (dx * cos + dy * sin) / this.h.scale + this.pivotX,
      (dy * cos - dx * sin) / this.v.scale + this.pivotY,
    );
  }

  toStage(point: Point): Point {
    for (let node: Node | null = this; node; node = node.parentNode) node.toParent(point);
    return point;
  }

  fromStage(point: Point): Point {
    this.parentNode?.fromStage(point);
    return this.fromParent(point);
  }

  /** The node's bounds in stage coordinates. */
  stageBounds(into = new Rectangle()): Rectangle {
    const { width, height } = this;
    for (let corner = 0; corner < 4; corner++) {
      this.toStage(scratch.set(corner & 1 ? width : 0, corner & 2 ? height : 0));
      if (corner) into.include(scratch.x, scratch.y);
      else into.set(scratch.x, scratch.y, 0, 0);
    }
    return into;
  }

  // Hit testing

  /** The children in drawing order, from back to front. */
  get layers(): readonly Node[] {
    this.sorted ??= this.hasZOrders ? [...this.list].sort(byZ) : this.list;
    return this.sorted;
  }

  /** The innermost node at a point given in local coordinates. */
  hit(x: number, y: number): Node | null {
    if (!this.visible || this.takesInput === false) return null;
    if (this.clipArea && !this.clipArea.contains(x, y)) return null;
    if (this.maskNode && !this.maskNode.covers(x, y)) return null;
    const { layers } = this;
    for (let i = layers.length - 1; i >= 0; i--) {
      const child = layers[i]!;
      if (child === this.maskNode) continue;
      probes[depth] ??= new Point();
      const point = child.fromParent(probes[depth]!.set(x, y));
      depth++;
      const found = child.hit(point.x, point.y);
      depth--;
      if (found) return found;
    }
    return !this.mouseThrough && this.listens && this.holds(x, y) ? this : null;
  }

  /**
   * Whether the node's own area takes presses: it is enabled explicitly, has a listener, or swallows them as disabled.
   */
  protected get listens(): boolean {
    return this.takesInput || this.isDisabled || this.pointerListeners > 0;
  }

  protected holds(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  private covers(x: number, y: number): boolean {
    this.fromParent(scratch.set(x, y));
    return this.holds(scratch.x, scratch.y);
  }

  private get pointerListeners(): number {
    let count = 0;
    for (const name of POINTER_EVENTS) if (this.hasListener(name)) count++;
    return count;
  }

  // Layout internals

  protected positionOn(axis: Axis): number {
    if (this.parentNode?.needsArrange) this.parentNode.arrangeNow();
    if (!axis.isPlaced || !this.parentNode) return axis.at;
    return axis.place(this.parentNode.innerSizeOn(axis === this.h), this.sizeOn(axis));
  }

  /** The size that the children's constraints are relative to. */
  protected innerSizeOn(horizontal: boolean): number {
    return horizontal ? this.width : this.height;
  }

  private sizeOn(axis: Axis): number {
    if (axis.isStretched && this.parentNode) return axis.stretch(this.parentNode.innerSizeOn(axis === this.h));
    if (axis.size !== undefined) return axis.size;
    return axis === this.h ? this.naturalWidth() : this.naturalHeight();
  }

  protected naturalWidth(): number {
    return this.measure().width;
  }

  protected naturalHeight(): number {
    return this.measure().height;
  }

  /** The extent of the visible children. Stretched children are ignored, because they depend on this node's size. */
  protected measure(): { readonly width: number; readonly height: number } {
    if (this.needsArrange) this.arrangeNow();
    const { extent } = this;
    if (extent.known) return extent;
    extent.known = true;
    let width = 0;
    let height = 0;
    for (const child of this.list) {
      if (!child.visible || child === this.maskNode) continue;
      width = Math.max(width, child.reachOn(child.h));
      height = Math.max(height, child.reachOn(child.v));
    }
    extent.width = width;
    extent.height = height;
    return extent;
  }

  private reachOn(axis: Axis): number {
    if (axis.isStretched) return 0;
    const size = this.sizeOn(axis);
    const shown = size * Math.abs(axis.scale);
    if (axis.middle !== undefined) return shown;
    if (axis.near !== undefined) return axis.near + shown;
    if (axis.far !== undefined) return axis.far + shown;
    return axis.at - axis.lead(size) + shown;
  }

  private resize(axis: Axis, value: number | undefined): void {
    if (axis.size === value) return;
    axis.size = value;
    this.sizeChanged();
  }

  private rescale(axis: Axis, value: number): void {
    if (axis.scale === value) return;
    axis.scale = value;
    if (this.isPlain(axis)) {
      this.pixi.scale.set(this.h.scale, this.v.scale);
      this.parentNode?.contentChanged();
    } else if (axis.isStretched) this.sizeChanged();
    else this.moved();
  }

  private adjust(axis: Axis, key: 'near' | 'far' | 'middle' | 'pivot' | 'anchor', value: number | undefined): void {
    if (axis[key] === value) return;
    const wasStretched = axis.isStretched;
    axis[key] = value;
    if (wasStretched || axis.isStretched) this.sizeChanged();
    else this.moved();
  }

  /** Whether position and scale on an axis depend on nothing else, so that PixiJS can be given them at once. */
  private isPlain(axis: Axis): boolean {
    return !axis.isPlaced && this.zoomFactor === 1;
  }

  /** Call when the node's transform has changed but its size has not. */
  protected moved(): void {
    this.follow();
    this.parentNode?.contentChanged();
  }

  /** Call when the node's size may have changed. Invalidates the parent and the children that depend on it. */
  protected sizeChanged(): void {
    this.follow();
    for (const child of this.list) child.parentChanged();
    this.parentNode?.contentChanged();
  }

  protected parentChanged(): void {
    if (this.h.isStretched || this.v.isStretched) {
      this.follow();
      for (const child of this.list) child.parentChanged();
    } else if (this.h.isPlaced || this.v.isPlaced) this.follow();
  }

  /** Called when a child was added, removed, moved or resized. */
  protected contentChanged(): void {
    this.needsArrange = this.arranges;
    if (!this.extent.known) {
      if (this.needsArrange) this.follow();
      return;
    }
    this.extent.known = false;
    if (this.h.size === undefined || this.v.size === undefined) this.sizeChanged();
    else if (this.needsArrange) this.follow();
  }

  private childrenChanged(): void {
    this.sorted = null;
    this.contentChanged();
  }

  /** True in subclasses that position their own children in `arrange`. */
  protected get arranges(): boolean {
    return false;
  }

  protected arrange(): void {}

  protected arrangeNow(): void {
    // Clear the flag again afterwards, because moving the children sets it.
    this.needsArrange = false;
    this.arrange();
    this.needsArrange = false;
  }

  private reorder(): void {
    this.sorted = null;
    this.needsZSort = true;
    this.follow();
  }

  /** Queues the node for a full update before the next frame is rendered. */
  protected follow(): void {
    if (this.isQueuedForPlacement || this.isNodeDestroyed) return;
    this.isQueuedForPlacement = true;
    awaitPlacement(this);
  }

  /** Copies the node's layout to PixiJS. Called before rendering for each node that has changed. */
  place(): void {
    this.isQueuedForPlacement = false;
    if (this.isNodeDestroyed) return;
    if (this.needsArrange) this.arrangeNow();
    this.pixi.position.set(this.x, this.y);
    this.reshape();
  }

  private reshape(): void {
    const { pixi, h, v } = this;
    pixi.scale.set(h.scale, v.scale);
    if (this.needsZSort) this.applyLayers();
    if (!this.isSized) {
      pixi.pivot.set(h.pivotIn(0), v.pivotIn(0));
      return;
    }
    const { width, height } = this;
    pixi.pivot.set(h.pivotIn(width), v.pivotIn(height));
    if (this.zoomFactor !== 1) this.magnify(width / 2, height / 2);
    if (width === this.drawnWidth && height === this.drawnHeight) return;
    this.drawnWidth = width;
    this.drawnHeight = height;
    this.onResized(width, height);
    this.emit('resize');
  }

  /** Whether rendering depends on the node's size. Plain containers skip measuring their content. */
  private get isSized(): boolean {
    return (
      this.zoomFactor !== 1 ||
      this.h.anchor !== undefined ||
      this.v.anchor !== undefined ||
      this.onResized !== Node.prototype.onResized ||
      this.hasListener('resize')
    );
  }

  /** A hook that runs before rendering whenever the node's size has changed. */
  protected onResized(_width: number, _height: number): void {}

  private magnify(x: number, y: number): void {
    const { pixi, zoomFactor: magnified } = this;
    pixi.pivot.set(x, y);
    const middle = this.toParent(scratch.set(x, y));
    pixi.position.set(middle.x, middle.y);
    pixi.scale.set(this.h.scale * magnified, this.v.scale * magnified);
  }

  private applyLayers(): void {
    this.needsZSort = false;
    this.pixi.sortableChildren = true;
    const { layers } = this;
    for (let i = 0; i < layers.length; i++) layers[i]!.pixi.zIndex = i;
    this.nextZIndex = layers.length;
  }

  private updateGreyFilter(): void {
    if (this.isNodeDestroyed) return;
    this.pixi.filters = this.isGray || this.isDisabled ? [greyFilter()] : null;
  }
}
