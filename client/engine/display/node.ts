// What every visible thing is: a place in the tree with its own size, drawn through a PixiJS container.
import { ColorMatrixFilter, Container, Graphics } from 'pixi.js';
import { clock } from '../core/clock.ts';
import { Emitter } from '../core/emitter.ts';
import { Point, Rectangle } from '../core/geometry.ts';
import { tweens } from '../core/tween.ts';
import { Axis } from './axis.ts';
import { awaitPlacement } from './placement.ts';
import { POINTER_EVENTS } from './pointer.ts';

/** One for all, made when the first node turns grey. */
let grey: ColorMatrixFilter | undefined;
function greyFilter(): ColorMatrixFilter {
  if (!grey) {
    grey = new ColorMatrixFilter();
    grey.desaturate();
  }
  return grey;
}

const byZ = (a: Node, b: Node) => a.zOrder - b.zOrder;

const scratch = new Point();
/** One point for each depth of a running hit test. */
const probes: Point[] = [];
let depth = 0;

export class Node extends Emitter {
  /** What PixiJS draws. Only the engine touches it. */
  readonly pixi = new Container();
  /** Found by a container among its children; names repeat from cell to cell. */
  name = '';
  private above: Node | null = null;
  private readonly list: Node[] = [];
  private gone = false;

  protected readonly h = new Axis();
  protected readonly v = new Axis();
  private turn = 0;
  private magnified = 1;
  private z = 0;
  private clipArea: Rectangle | null = null;
  private clipper: Graphics | null = null;
  private masker: Node | null = null;
  private brush: Graphics | null = null;
  /** The own picture, text or mesh. */
  private content: Container | null = null;

  private takesInput: boolean | undefined;
  /** The own area is never hit, only the children. */
  mouseThrough = false;
  private isGray = false;
  private isDisabled = false;

  /** The content's extent, while it is known. */
  private readonly extent = { width: 0, height: 0, known: false };
  private untidy = false;
  private waiting = false;
  /** More than the position is to be drawn anew. */
  private reshaped = true;
  private drawnWidth = Number.NaN;
  private drawnHeight = Number.NaN;
  private sorted: readonly Node[] | null = null;
  private layered = false;

  constructor() {
    super();
    this.pixi.label = new.target.name;
  }

  // The tree

  get parent(): Node | null {
    return this.above;
  }

  /** In child order, which is drawing order among equal z. */
  get children(): readonly Node[] {
    return this.list;
  }

  get numChildren(): number {
    return this.list.length;
  }

  get destroyed(): boolean {
    return this.gone;
  }

  /** In the tree up to the stage, shown or not. */
  get onStage(): boolean {
    return this.above?.onStage ?? false;
  }

  addChild<N extends Node>(child: N): N {
    return this.addChildAt(child, this.list.length);
  }

  /** A child that is here already moves. */
  addChildAt<N extends Node>(child: N, index: number): N {
    if (child.contains(this)) throw new Error(`${child.constructor.name} can't become its own descendant`);
    const node: Node = child;
    const old = node.above;
    if (old) old.list.splice(old.list.indexOf(child), 1);
    this.list.splice(Math.min(index, this.list.length), 0, child);
    node.above = this;
    if (old !== this) {
      old?.pixi.removeChild(child.pixi);
      old?.childrenChanged();
      this.pixi.addChild(child.pixi);
    }
    // The drawing order is made anew from the child order, whatever PixiJS has.
    this.layered = true;
    this.childrenChanged();
    node.follow();
    if (old !== this) node.attached();
    return child;
  }

  removeChild<N extends Node>(child: N): N {
    const index = this.list.indexOf(child);
    if (index < 0) return child;
    this.list.splice(index, 1);
    (child as Node).above = null;
    this.pixi.removeChild(child.pixi);
    this.childrenChanged();
    (child as Node).detached();
    return child;
  }

  removeChildren(): void {
    for (const child of [...this.list].reverse()) this.removeChild(child);
  }

  removeSelf(): this {
    this.above?.removeChild(this);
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

  /** Itself counts. */
  contains(other: Node | null): boolean {
    for (let node = other; node; node = node.above) if (node === this) return true;
    return false;
  }

  /** Ends what belongs to the node: its children, tweens, timers and listeners. */
  destroy(): void {
    if (this.gone) return;
    this.gone = true;
    this.removeSelf();
    for (const child of [...this.list]) child.destroy();
    tweens.stop(this);
    clock.cancelAll(this);
    this.removeAllListeners();
    this.onDestroy();
    this.masker?.destroy();
    this.pixi.filters = null;
    this.pixi.destroy({ children: true, context: true });
  }

  /** For what a class holds beside its children. */
  protected onDestroy(): void {}
  protected attached(): void {}
  protected detached(): void {}

  /** Files may have been let go of that are shown in here: they come again. */
  renewPictures(): void {
    for (const child of this.list) child.renewPictures();
  }

  // Place and size. What others decide (the parent, the content) is worked out when it is read.

  get x(): number {
    return this.positionOn(this.h);
  }
  set x(value: number) {
    if (this.h.at === value) return;
    this.h.at = value;
    this.shifted();
  }

  get y(): number {
    return this.positionOn(this.v);
  }
  set y(value: number) {
    if (this.v.at === value) return;
    this.v.at = value;
    this.shifted();
  }

  pos(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  /** Puts the node's left and upper edge, as they are seen in the parent, to a place, wherever its pivot is. */
  moveEdge(left: number | undefined, top: number | undefined): void {
    if (left !== undefined) this.x = left + this.h.lead(this.width);
    if (top !== undefined) this.y = top + this.v.lead(this.height);
  }

  /** In own px, before scaling. Unset it is natural: that of the picture, the text or the children. */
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

  /** Degrees. */
  get rotation(): number {
    return this.turn;
  }
  set rotation(value: number) {
    if (this.turn === value) return;
    this.turn = value;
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

  /** The pivot as a share of the size, which it follows. */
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

  /** As large as the parent. */
  get fill(): boolean {
    return this.h.near === 0 && this.h.far === 0 && this.v.near === 0 && this.v.far === 0;
  }
  set fill(value: boolean) {
    this.left = this.right = this.top = this.bottom = value ? 0 : undefined;
  }

  // Looks and input

  get alpha(): number {
    return this.pixi.alpha;
  }
  set alpha(value: number) {
    if (this.pixi.alpha !== value) this.pixi.alpha = value;
  }

  get visible(): boolean {
    return this.pixi.visible;
  }
  set visible(value: boolean) {
    if (this.pixi.visible === value) return;
    this.pixi.visible = value;
    this.above?.contentChanged();
  }

  /** How much larger it is drawn, around its middle. To all else, taps included, it stays as it is. */
  get zoom(): number {
    return this.magnified;
  }
  set zoom(value: number) {
    if (this.magnified === value) return;
    this.magnified = value;
    this.follow();
  }

  /** Higher is nearer; ties follow the child order. */
  get zOrder(): number {
    return this.z;
  }
  set zOrder(value: number) {
    if (this.z === value) return;
    this.z = value;
    this.above?.reorder();
  }

  /** Only looks grey; `disabled` also takes no input. */
  get gray(): boolean {
    return this.isGray;
  }
  set gray(value: boolean) {
    this.isGray = value;
    this.tone();
  }

  get disabled(): boolean {
    return this.isDisabled;
  }
  set disabled(value: boolean) {
    this.isDisabled = value;
    this.tone();
  }

  /**
   * Off: neither the node nor what is in it is hit. On: its own area takes presses even if nobody listens. Never set: the
   * own area counts only while somebody listens to it.
   */
  get mouseEnabled(): boolean {
    return this.takesInput ?? true;
  }
  set mouseEnabled(value: boolean) {
    this.takesInput = value;
  }

  /** Nothing outside of it is drawn or hit. The rectangle is copied. A node has a clip or a mask, not both. */
  get clip(): Readonly<Rectangle> | null {
    return this.clipArea;
  }
  set clip(area: Readonly<Rectangle> | null) {
    if (this.gone) return;
    this.clipArea = area && new Rectangle(area.x, area.y, area.width, area.height);
    if (!area && !this.clipper) return;
    this.clipper ??= this.pixi.addChild(new Graphics());
    this.clipper.clear();
    if (area) this.clipper.rect(area.x, area.y, area.width, area.height).fill(0xffffff);
    this.clipper.visible = !!area;
    this.pixi.mask = area ? this.clipper : null;
  }

  /** Shows the node only where the other's picture is opaque. The mask lives and moves inside the node. */
  get mask(): Node | null {
    return this.masker;
  }
  set mask(mask: Node | null) {
    if (mask === this.masker || this.gone) return;
    this.masker?.removeSelf();
    this.masker = mask;
    if (mask && mask.above !== this) this.addChild(mask);
    if (mask) this.pixi.setMask({ mask: mask.content ?? mask.pixi, channel: 'alpha' });
    else this.pixi.mask = null;
  }

  /** For drawing shapes, beneath the children. */
  get graphics(): Graphics {
    this.brush ??= this.beneath(new Graphics(), -1);
    return this.brush;
  }

  /** The own picture, text or mesh, beneath shapes and children. The one before is not destroyed. */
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

  // Points

  /** From this node's own coordinates to its parent's, in place. */
  toParent(point: Point): Point {
    const { x, y } = this;
    const px = (point.x - this.pivotX) * this.h.scale;
    const py = (point.y - this.pivotY) * this.v.scale;
    const angle = (this.turn * Math.PI) / 180;
    const [cos, sin] = angle ? [Math.cos(angle), Math.sin(angle)] : [1, 0];
    return point.set(x + px * cos - py * sin, y + px * sin + py * cos);
  }

  /** From the parent's coordinates to this node's own, in place. */
  fromParent(point: Point): Point {
    const dx = point.x - this.x;
    const dy = point.y - this.y;
    const angle = (this.turn * Math.PI) / 180;
    const [cos, sin] = angle ? [Math.cos(angle), Math.sin(angle)] : [1, 0];
    return point.set(
      (dx * cos + dy * sin) / this.h.scale + this.pivotX,
      (dy * cos - dx * sin) / this.v.scale + this.pivotY,
    );
  }

  toStage(point: Point): Point {
    for (let node: Node | null = this; node; node = node.above) node.toParent(point);
    return point;
  }

  fromStage(point: Point): Point {
    this.above?.fromStage(point);
    return this.fromParent(point);
  }

  /** The own area as it stands on the stage. */
  stageBounds(into = new Rectangle()): Rectangle {
    return this.boundsThrough(into, node => node.above);
  }

  /** The own area as it stands in the parent. */
  parentBounds(into = new Rectangle()): Rectangle {
    return this.boundsThrough(into, () => null);
  }

  private boundsThrough(into: Rectangle, next: (node: Node) => Node | null): Rectangle {
    const { width, height } = this;
    for (let corner = 0; corner < 4; corner++) {
      scratch.set(corner & 1 ? width : 0, corner & 2 ? height : 0);
      for (let node: Node | null = this; node; node = next(node)) node.toParent(scratch);
      if (corner) into.include(scratch.x, scratch.y);
      else into.set(scratch.x, scratch.y, 0, 0);
    }
    return into;
  }

  // Hit testing

  /** Children as they lie over each other, the lowest first. */
  get layers(): readonly Node[] {
    this.sorted ??= this.list.some(child => child.z !== 0) ? [...this.list].sort(byZ) : this.list;
    return this.sorted;
  }

  /** The innermost node that is hit, given a point in own coordinates. */
  hit(x: number, y: number): Node | null {
    if (!this.visible || this.takesInput === false) return null;
    if (this.clipArea && !this.clipArea.contains(x, y)) return null;
    if (this.masker && !this.masker.covers(x, y)) return null;
    const { layers } = this;
    for (let i = layers.length - 1; i >= 0; i--) {
      const child = layers[i]!;
      if (child === this.masker) continue;
      probes[depth] ??= new Point();
      const point = child.fromParent(probes[depth]!.set(x, y));
      depth++;
      const found = child.hit(point.x, point.y);
      depth--;
      if (found) return found;
    }
    return !this.mouseThrough && this.listens && this.holds(x, y) ? this : null;
  }

  /** Whether the own area takes a press: someone listens, it was told to, or it must swallow what a disabled one ignores. */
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

  // Kept beside the listeners, since every hit test asks.
  private get pointerListeners(): number {
    let count = 0;
    for (const name of POINTER_EVENTS) if (this.hasListener(name)) count++;
    return count;
  }

  // Inner working

  protected positionOn(axis: Axis): number {
    if (this.above?.untidy) this.above.tidy();
    if (!axis.isPlaced || !this.above) return axis.at;
    return axis.place(this.above.innerSizeOn(axis === this.h), this.sizeOn(axis));
  }

  /** What relative placement of the children refers to. */
  protected innerSizeOn(horizontal: boolean): number {
    return horizontal ? this.width : this.height;
  }

  private sizeOn(axis: Axis): number {
    if (axis.isStretched && this.above) return axis.stretch(this.above.innerSizeOn(axis === this.h));
    if (axis.size !== undefined) return axis.size;
    return axis === this.h ? this.naturalWidth() : this.naturalHeight();
  }

  protected naturalWidth(): number {
    return this.measure().width;
  }

  protected naturalHeight(): number {
    return this.measure().height;
  }

  /** How far the shown children reach. Those that follow this node's size count with their own size only. */
  protected measure(): { readonly width: number; readonly height: number } {
    if (this.untidy) this.tidy();
    const { extent } = this;
    if (extent.known) return extent;
    extent.known = true;
    let width = 0;
    let height = 0;
    for (const child of this.list) {
      if (!child.visible || child === this.masker) continue;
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
    if (axis.isStretched) this.sizeChanged();
    else this.moved();
  }

  private adjust(axis: Axis, key: 'near' | 'far' | 'middle' | 'pivot' | 'anchor', value: number | undefined): void {
    if (axis[key] === value) return;
    const wasStretched = axis.isStretched;
    axis[key] = value;
    if (wasStretched || axis.isStretched) this.sizeChanged();
    else this.moved();
  }

  private shifted(): void {
    this.queue();
    this.above?.contentChanged();
  }

  /** Something about the place is new; the size stands. */
  protected moved(): void {
    this.follow();
    this.above?.contentChanged();
  }

  /** The size may be another: those who follow it look again. */
  protected sizeChanged(): void {
    this.follow();
    for (const child of this.list) child.parentChanged();
    this.above?.contentChanged();
  }

  protected parentChanged(): void {
    if (this.h.isStretched || this.v.isStretched) {
      this.follow();
      for (const child of this.list) child.parentChanged();
    } else if (this.h.isPlaced || this.v.isPlaced) this.follow();
  }

  /** A child came, went, moved or grew. */
  protected contentChanged(): void {
    this.untidy = this.arranges;
    if (!this.extent.known) {
      if (this.untidy) this.follow();
      return;
    }
    this.extent.known = false;
    if (this.h.size === undefined || this.v.size === undefined) this.sizeChanged();
    else if (this.untidy) this.follow();
  }

  private childrenChanged(): void {
    this.reorder();
    this.contentChanged();
  }

  /** Classes that place their children by themselves say so, and do it in `arrange`. */
  protected get arranges(): boolean {
    return false;
  }

  protected arrange(): void {}

  protected tidy(): void {
    // What the arranging itself moves must not ask for another round.
    this.untidy = false;
    this.arrange();
    this.untidy = false;
  }

  private reorder(): void {
    this.sorted = null;
    this.layered = true;
    this.follow();
  }

  /** Have the drawing follow before the next frame is drawn. */
  protected follow(): void {
    this.reshaped = true;
    this.queue();
  }

  private queue(): void {
    if (this.waiting || this.gone) return;
    this.waiting = true;
    awaitPlacement(this);
  }

  /** Called before drawing, when something has changed. */
  place(): void {
    this.waiting = false;
    if (this.gone) return;
    if (this.untidy) this.tidy();
    this.pixi.position.set(this.x, this.y);
    if (this.reshaped || this.magnified !== 1) this.reshape();
  }

  private reshape(): void {
    this.reshaped = false;
    const { pixi, h, v } = this;
    pixi.scale.set(h.scale, v.scale);
    if (this.layered) this.applyLayers();
    if (!this.isSized) {
      pixi.pivot.set(h.pivotIn(0), v.pivotIn(0));
      return;
    }
    const { width, height } = this;
    pixi.pivot.set(h.pivotIn(width), v.pivotIn(height));
    if (this.magnified !== 1) this.magnify(width / 2, height / 2);
    if (width === this.drawnWidth && height === this.drawnHeight) return;
    this.drawnWidth = width;
    this.drawnHeight = height;
    this.onResized(width, height);
    this.emit('resize');
  }

  /** Whether the drawing depends on the size. Mere holders don't measure their content for it. */
  private get isSized(): boolean {
    return (
      this.magnified !== 1 ||
      this.h.anchor !== undefined ||
      this.v.anchor !== undefined ||
      this.onResized !== Node.prototype.onResized ||
      this.hasListener('resize')
    );
  }

  /** Called before drawing whenever the size is another than when last drawn. */
  protected onResized(_width: number, _height: number): void {}

  private magnify(x: number, y: number): void {
    const { pixi, magnified } = this;
    pixi.pivot.set(x, y);
    const middle = this.toParent(scratch.set(x, y));
    pixi.position.set(middle.x, middle.y);
    pixi.scale.set(this.h.scale * magnified, this.v.scale * magnified);
  }

  private applyLayers(): void {
    this.layered = false;
    this.pixi.sortableChildren = true;
    const { layers } = this;
    for (let i = 0; i < layers.length; i++) layers[i]!.pixi.zIndex = i;
  }

  private tone(): void {
    if (this.gone) return;
    this.pixi.filters = this.isGray || this.isDisabled ? [greyFilter()] : null;
  }
}
