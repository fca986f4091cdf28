import { clock } from '../core/clock.ts';
import { clamp } from '../core/geometry.ts';
import { type Callback, call } from '../core/handler.ts';
import { guard } from '../core/log.ts';
import { Node } from '../display/node.ts';
import type { Pointer } from '../display/pointer.ts';
import type { NodeClass } from '../layout/registry.ts';
import { Scroller } from './scroller.ts';

type Direction = 'vertical' | 'horizontal';

const isClass = (maker: NodeClass | (() => Node)): maker is NodeClass => maker.prototype instanceof Node;

/**
 * A virtual list that shows an array's entries in cells of one size. Only the visible cells exist, and they are reused
 * as the list scrolls. Changes are rendered at the end of the frame, or earlier if code scrolls or asks for a cell.
 */
export class List<Cell = Node> extends Scroller {
  readonly scrollBar = this.addBar(true);
  /** Runs whenever another index is selected, by a tap or by code; -1 is none. */
  selectHandler: Callback<[index: number]> | null = null;
  /** How far cells draw beyond their bounds along the list, in px. They are kept that much longer when scrolling. */
  overhang = 0;

  private maker: NodeClass | (() => Node) | null = null;
  private entries: readonly unknown[] = [];
  private renderer: Callback<[cell: Cell, index: number]> | null = null;
  private isSelectable = false;
  private selected = -1;

  private way: Direction | undefined;
  private columnsSet = 0;
  private rowsSet = 0;
  private gapX = 0;
  private gapY = 0;
  /** The size of a cell, measured from the first one. */
  private readonly cellSize = { width: 0, height: 0 };

  /** The live cells in entry order, which is also their drawing order. */
  private shown: Node[] = [];
  /** The index of the entry that the first live cell shows. */
  private from = 0;
  private readonly spares: Node[] = [];
  private isStale = false;
  private isFilling = false;
  private drawnAcross = 0;

  constructor() {
    super();
    this.on('click', this, this.onClick);
    this.layOut();
  }

  /** The cells' class, or a function that creates a cell. */
  get makeCell(): NodeClass | (() => Node) | null {
    return this.maker;
  }
  set makeCell(maker: NodeClass | (() => Node) | null) {
    this.maker = maker;
    for (const cell of [...this.shown, ...this.spares]) cell.destroy();
    this.shown = [];
    this.spares.length = 0;
    this.cellSize.width = this.cellSize.height = 0;
    this.invalidate();
  }

  /**
   * The entries; holes get cells too. Setting it, even to the same array, re-renders at the current scroll position.
   */
  get array(): readonly unknown[] {
    return this.entries;
  }
  set array(entries: readonly unknown[]) {
    this.entries = entries;
    this.selected = Math.min(this.selected, entries.length - 1);
    this.invalidate();
    this.scrollBar.refit();
  }

  get length(): number {
    return this.entries.length;
  }

  /** Fills a cell for an entry. The cell has already been positioned. */
  get renderHandler(): Callback<[cell: Cell, index: number]> | null {
    return this.renderer;
  }
  set renderHandler(handler: Callback<[cell: Cell, index: number]> | null) {
    this.renderer = handler;
    this.invalidate();
  }

  /** Sets `array` and `renderHandler` together. */
  show<Item>(items: readonly Item[], render: (cell: Cell, item: Item, index: number) => void): void {
    this.renderHandler = (cell, index) => render(cell, items[index]!, index);
    this.array = items;
  }

  /** Re-renders one entry immediately, or without an index all entries at the frame's end. */
  refresh(index?: number): void {
    if (index === undefined) this.invalidate();
    else if (!this.isStale && this.shown[index - this.from]) this.render(index);
  }

  /** The cells that exist, in the order of their entries. */
  get cells(): readonly Cell[] {
    this.flush();
    return this.shown as readonly unknown[] as readonly Cell[];
  }

  /** The cell of an entry; undefined if it is scrolled out of view. */
  cellAt(index: number): Cell | undefined {
    return this.cells[index - this.from];
  }

  /** Whether a tap on a cell selects it. */
  get selectable(): boolean {
    return this.isSelectable;
  }
  set selectable(value: boolean) {
    this.isSelectable = value;
    if (value) for (const cell of [...this.shown, ...this.spares]) takeTaps(cell);
  }

  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(index: number) {
    if (index === this.selected) return;
    this.selected = index;
    call(this.selectHandler, index);
  }

  /** Scrolls an entry to the start of the viewport, as far as the range allows. -1 scrolls to the top. */
  scrollTo(index: number): void {
    this.scrollBar.value = Math.floor(Math.max(0, index) / this.across) * this.step;
    this.flush();
  }

  /** The scroll direction. By default it is horizontal if only `repeatY` is set, otherwise vertical. */
  get direction(): Direction {
    return this.way ?? (this.rowsSet && !this.columnsSet ? 'horizontal' : 'vertical');
  }
  set direction(value: Direction) {
    this.way = value;
    this.layOut();
  }

  /** The number of columns: as set, or as many as fit. A list without a size takes that of its columns and rows. */
  get repeatX(): number {
    return this.columnsSet || this.fitting(true);
  }
  set repeatX(count: number) {
    this.columnsSet = count;
    this.layOut();
  }

  /** The number of rows: as set, or as many as fit. */
  get repeatY(): number {
    return this.rowsSet || this.fitting(false);
  }
  set repeatY(count: number) {
    this.rowsSet = count;
    this.layOut();
  }

  get columns(): number {
    return this.repeatX;
  }
  set columns(count: number) {
    this.repeatX = count;
  }

  /** The horizontal space between cells. A negative value makes them overlap. */
  get spaceX(): number {
    return this.gapX;
  }
  set spaceX(value: number) {
    this.gapX = value;
    this.invalidate();
  }

  get spaceY(): number {
    return this.gapY;
  }
  set spaceY(value: number) {
    this.gapY = value;
    this.invalidate();
  }

  /** Sets both `spaceX` and `spaceY`. */
  get gap(): number {
    return this.spaceY;
  }
  set gap(value: number) {
    this.spaceX = this.spaceY = value;
  }

  override scrollRange(isVertical: boolean): number {
    if (isVertical !== this.isVertical || !this.length) return 0;
    const range = span(this.lines, this.step, this.space) - this.viewportLength;
    // A smaller range is only floating-point error.
    return range > 0.01 ? range : 0;
  }

  override scrolled(): void {
    this.placeContent();
    this.fillWindow();
  }

  protected override naturalWidth(): number {
    return span(this.repeatX, this.stepX, this.gapX);
  }

  protected override naturalHeight(): number {
    return span(this.repeatY, this.stepY, this.gapY);
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width, height);
    this.fillWindow();
  }

  protected override onDestroy(): void {
    for (const cell of this.spares) cell.destroy();
  }

  // Geometry. A line is a row of a vertical list, or a column of a horizontal one.

  private get isVertical(): boolean {
    return this.direction === 'vertical';
  }

  private get stepX(): number {
    return this.measured.width + this.gapX;
  }

  private get stepY(): number {
    return this.measured.height + this.gapY;
  }

  /** The distance from the start of one line to the next. */
  private get step(): number {
    return this.isVertical ? this.stepY : this.stepX;
  }

  private get space(): number {
    return this.isVertical ? this.gapY : this.gapX;
  }

  /** The viewport's length along the scroll direction. */
  private get viewportLength(): number {
    return this.isVertical ? this.height : this.width;
  }

  /** The number of cells in a line. */
  private get across(): number {
    return this.isVertical ? this.repeatX : this.repeatY;
  }

  private get lines(): number {
    return Math.ceil(this.length / this.across);
  }

  private get measured(): { readonly width: number; readonly height: number } {
    const { cellSize: unit } = this;
    if (unit.width && unit.height) return unit;
    const sample = this.shown[0] ?? this.spares[0] ?? this.makeSpare();
    if (!sample) return unit;
    unit.width = sample.width * Math.abs(sample.scaleX);
    unit.height = sample.height * Math.abs(sample.scaleY);
    // The cell may get its size from a picture that is still loading, so measure again when it resizes.
    if (unit.width && unit.height) sample.off('resize', this, this.invalidate);
    else sample.on('resize', this, this.invalidate);
    return unit;
  }

  private fitting(inRow: boolean): number {
    const axis = inRow ? this.h : this.v;
    if (axis.size === undefined && !(axis.isStretched && this.parent))
      return inRow === this.isVertical ? 1 : this.lines;
    const step = inRow ? this.stepX : this.stepY;
    const room = inRow ? this.width + this.gapX : this.height + this.gapY;
    return step > 0 ? Math.max(1, Math.floor(room / step + 1e-6)) : 1;
  }

  /** Reconfigures the list after any change that may affect its direction. */
  private layOut(): void {
    const { inner, scrollBar, isVertical } = this;
    if (scrollBar.isVertical !== isVertical) scrollBar.isVertical = isVertical;
    inner.left = inner.right = isVertical ? 0 : undefined;
    inner.top = inner.bottom = isVertical ? undefined : 0;
    this.placeContent();
    this.invalidate();
  }

  private placeContent(): void {
    const { value } = this.scrollBar;
    this.inner.pos(this.isVertical ? 0 : -value, this.isVertical ? -value : 0);
  }

  // Drawing

  private invalidate(): void {
    this.isStale = true;
    this.sizeChanged();
    clock.atFrameEnd(this, this.flush);
  }

  private flush(): void {
    if (this.isStale) this.fillWindow();
  }

  /** Gives each visible entry a cell. Cells that scrolled out are reused; those that stay are not rendered again. */
  private fillWindow(): void {
    // Guard against re-entry, because a render handler may read the list.
    if (this.isFilling) return;
    const { across, length, shown, from: oldFrom } = this;
    const oldTo = oldFrom + shown.length;
    const [line, count] = this.window();
    const from = line * across;
    const to = Math.min(length, from + count * across);
    const isNew = this.isStale || across !== this.drawnAcross;
    if (!isNew && from === oldFrom && to === oldTo) return;
    this.isStale = false;
    this.drawnAcross = across;
    this.isFilling = true;

    const stays = (index: number) => index >= Math.max(from, oldFrom) && index < Math.min(to, oldTo);
    const free = shown.filter((_, i) => !stays(oldFrom + i));
    const cells: Node[] = [];
    for (let i = from; i < to; i++) {
      const cell = stays(i) ? shown[i - oldFrom] : (free.shift() ?? this.takeSpare());
      if (cell) cells.push(cell);
    }
    for (const cell of free) this.spares.push(this.inner.removeChild(cell));
    this.order(cells, from > oldFrom);
    this.shown = cells;
    this.from = from;
    for (let i = from; i < from + cells.length; i++) if (isNew || !stays(i)) this.render(i);

    this.isFilling = false;
    if (isNew) this.refit();
  }

  /** The first visible line, and the most lines that can be visible at any scroll position. */
  private window(): [line: number, count: number] {
    const { lines, step } = this;
    if (!lines || step <= 0) return [0, Math.min(lines, 1)];
    const early = Math.max(0, -this.space) + this.overhang;
    const count = Math.min(lines, Math.ceil((this.viewportLength + early + this.overhang) / step) + 1);
    return [clamp(Math.floor((this.scrollBar.value - early) / step), 0, lines - count), count];
  }

  /** Sorts the cells into entry order, because they may overlap. It starts at the end that needs fewer moves. */
  private order(cells: readonly Node[], isDownwards: boolean): void {
    const { inner } = this;
    for (let k = 0; k < cells.length; k++) {
      const i = isDownwards ? cells.length - 1 - k : k;
      if (inner.getChildAt(i) !== cells[i]) inner.addChildAt(cells[i]!, i);
    }
  }

  private takeSpare(): Node | null {
    if (!this.spares.length && !this.makeSpare()) return null;
    return this.inner.addChild(this.spares.pop()!);
  }

  private makeSpare(): Node | null {
    const { maker } = this;
    if (!maker) return null;
    const cell = isClass(maker) ? new maker() : maker();
    if (this.isSelectable) takeTaps(cell);
    this.spares.push(cell);
    return cell;
  }

  private render(index: number): void {
    const cell = this.shown[index - this.from]!;
    const { across } = this;
    const line = Math.floor(index / across);
    const [column, row] = this.isVertical ? [index % across, line] : [line, index % across];
    cell.moveEdge(column * this.stepX, row * this.stepY);
    guard(() => call(this.renderer, cell as unknown as Cell, index));
  }

  /** Selects the tapped row. The click has bubbled here, so a button in the row has already acted. */
  private onClick(event: Pointer): void {
    if (!this.isSelectable) return;
    const i = this.shown.findIndex(cell => cell.contains(event.target));
    if (i >= 0) this.selectedIndex = this.from + i;
  }
}

/** Makes a cell's whole area tappable, not only its controls. */
function takeTaps(cell: Node): void {
  if (cell.mouseEnabled) cell.mouseEnabled = true;
}

/** The total length of `count` cells and the spaces between them. */
const span = (count: number, step: number, space: number) => (count > 0 ? count * step - space : 0);
