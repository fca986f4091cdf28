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
 * Shows the entries of an array, each in a cell. Only the cells in the window exist: they move on while the list scrolls.
 * What is new is drawn at the end of the frame, or as soon as somebody scrolls or asks for a cell.
 */
export class List<Cell = Node> extends Scroller {
  readonly scrollBar = this.addBar(true);
  /** Runs whenever another index is selected, by a tap or by code; -1 is none. */
  selectHandler: Callback<[index: number]> | null = null;
  /** How far cells draw beyond their own size along the list. They stay so much longer. */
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
  /** Of one cell, as it was when first made. */
  private readonly unit = { width: 0, height: 0 };

  /** In the order of their entries, which is also that of drawing. */
  private shown: Node[] = [];
  /** The entry that the first of them shows. */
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

  /** What makes a cell: its class or a function. */
  get makeCell(): NodeClass | (() => Node) | null {
    return this.maker;
  }
  set makeCell(maker: NodeClass | (() => Node) | null) {
    this.maker = maker;
    for (const cell of [...this.shown, ...this.spares]) cell.destroy();
    this.shown = [];
    this.spares.length = 0;
    this.unit.width = this.unit.height = 0;
    this.renew();
  }

  /** Any values; a hole has a cell too. Set anew, even to the same object, it is drawn anew where the list stands. */
  get array(): readonly unknown[] {
    return this.entries;
  }
  set array(entries: readonly unknown[]) {
    this.entries = entries;
    this.selected = Math.min(this.selected, entries.length - 1);
    this.renew();
    this.scrollBar.refit();
  }

  get length(): number {
    return this.entries.length;
  }

  /** Fills a cell, which stands in its place by then. */
  get renderHandler(): Callback<[cell: Cell, index: number]> | null {
    return this.renderer;
  }
  set renderHandler(handler: Callback<[cell: Cell, index: number]> | null) {
    this.renderer = handler;
    this.renew();
  }

  /** `array` and `renderHandler` in one. */
  show<Item>(items: readonly Item[], render: (cell: Cell, item: Item, index: number) => void): void {
    this.renderHandler = (cell, index) => render(cell, items[index]!, index);
    this.array = items;
  }

  /** Draws one entry again, at once, or all. */
  refresh(index?: number): void {
    if (index === undefined) this.renew();
    else if (!this.isStale && this.shown[index - this.from]) this.render(index);
  }

  /** The cells that exist, in the order of their entries. */
  get cells(): readonly Cell[] {
    this.flush();
    return this.shown as readonly unknown[] as readonly Cell[];
  }

  /** None for an entry out of the window. */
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

  /** Brings an entry to the start of the window, as far as the list goes. -1 is the top. */
  scrollTo(index: number): void {
    this.scrollBar.value = Math.floor(Math.max(0, index) / this.across) * this.step;
    this.flush();
  }

  /** Which way the entries go on. Unless set, sideways when only the number of rows is. */
  get direction(): Direction {
    return this.way ?? (this.rowsSet && !this.columnsSet ? 'horizontal' : 'vertical');
  }
  set direction(value: Direction) {
    this.way = value;
    this.layOut();
  }

  /** Columns: as many as were set, or as there is room for. A list without a size is as large as its columns and rows. */
  get repeatX(): number {
    return this.columnsSet || this.fitting(true);
  }
  set repeatX(count: number) {
    this.columnsSet = count;
    this.layOut();
  }

  /** Rows, likewise. */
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

  /** Between two cells; negative lets them overlap. */
  get spaceX(): number {
    return this.gapX;
  }
  set spaceX(value: number) {
    this.gapX = value;
    this.renew();
  }

  get spaceY(): number {
    return this.gapY;
  }
  set spaceY(value: number) {
    this.gapY = value;
    this.renew();
  }

  /** Both spaces. */
  get gap(): number {
    return this.spaceY;
  }
  set gap(value: number) {
    this.spaceX = this.spaceY = value;
  }

  override scrollRange(isVertical: boolean): number {
    if (isVertical !== this.isVertical || !this.length) return 0;
    const range = span(this.lines, this.step, this.space) - this.room;
    // Less is only what sums of fractions leave.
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

  // Places. A line is a row of a vertical list, a column of a horizontal one.

  private get isVertical(): boolean {
    return this.direction === 'vertical';
  }

  private get stepX(): number {
    return this.measured.width + this.gapX;
  }

  private get stepY(): number {
    return this.measured.height + this.gapY;
  }

  /** From line to line. */
  private get step(): number {
    return this.isVertical ? this.stepY : this.stepX;
  }

  private get space(): number {
    return this.isVertical ? this.gapY : this.gapX;
  }

  /** The window's length. */
  private get room(): number {
    return this.isVertical ? this.height : this.width;
  }

  /** Cells in a line. */
  private get across(): number {
    return this.isVertical ? this.repeatX : this.repeatY;
  }

  private get lines(): number {
    return Math.ceil(this.length / this.across);
  }

  private get measured(): { readonly width: number; readonly height: number } {
    const { unit } = this;
    if (unit.width && unit.height) return unit;
    const sample = this.shown[0] ?? this.spares[0] ?? this.makeSpare();
    if (!sample) return unit;
    unit.width = sample.width * Math.abs(sample.scaleX);
    unit.height = sample.height * Math.abs(sample.scaleY);
    // It may get its size from a picture that is still on its way.
    if (unit.width && unit.height) sample.off('resize', this, this.renew);
    else sample.on('resize', this, this.renew);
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

  /** Everything that may change the direction ends here. */
  private layOut(): void {
    const { inner, scrollBar, isVertical } = this;
    if (scrollBar.isVertical !== isVertical) scrollBar.isVertical = isVertical;
    inner.left = inner.right = isVertical ? 0 : undefined;
    inner.top = inner.bottom = isVertical ? undefined : 0;
    this.placeContent();
    this.renew();
  }

  private placeContent(): void {
    const { value } = this.scrollBar;
    this.inner.pos(this.isVertical ? 0 : -value, this.isVertical ? -value : 0);
  }

  // Drawing

  private renew(): void {
    this.isStale = true;
    this.sizeChanged();
    clock.atFrameEnd(this, this.flush);
  }

  private flush(): void {
    if (this.isStale) this.fillWindow();
  }

  /** Gives each entry in the window a cell. Cells that left the window serve again; those that stay are not touched. */
  private fillWindow(): void {
    // A render handler may look at the list.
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

  /** The first line in the window, and how many there are at most, wherever the list stands. */
  private window(): [line: number, count: number] {
    const { lines, step } = this;
    if (!lines || step <= 0) return [0, Math.min(lines, 1)];
    const early = Math.max(0, -this.space) + this.overhang;
    const count = Math.min(lines, Math.ceil((this.room + early + this.overhang) / step) + 1);
    return [clamp(Math.floor((this.scrollBar.value - early) / step), 0, lines - count), count];
  }

  /** Cells may overlap, so that they are drawn in the order of their entries. From the right end few have to move. */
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

  /** What holds the tapped control counts: a button acts before its row is selected. */
  private onClick(event: Pointer): void {
    if (!this.isSelectable) return;
    const i = this.shown.findIndex(cell => cell.contains(event.target));
    if (i >= 0) this.selectedIndex = this.from + i;
  }
}

/** A tap may miss all controls of a cell and still means it. */
function takeTaps(cell: Node): void {
  if (cell.mouseEnabled) cell.mouseEnabled = true;
}

/** The length of some cells with the spaces between them. */
const span = (count: number, step: number, space: number) => (count > 0 ? count * step - space : 0);
