import { Rectangle } from '../core/geometry.ts';
import { Node } from '../display/node.ts';
import type { Pointer } from '../display/pointer.ts';
import { stage } from '../display/stage.ts';
import { ScrollBar, type ScrollWindow } from './scroll-bar.ts';

/** What hangs over the sides that don't scroll, such as a badge, is seen so far. */
const OVERHANG = 20;
const area = new Rectangle();

/** A window onto content that may be longer: what lists and panels have in common. */
export abstract class Scroller extends Node implements ScrollWindow {
  protected readonly inner = new Node();
  private readonly bars: ScrollBar[] = [];

  constructor() {
    super();
    this.mouseEnabled = true;
    super.addChildAt(this.inner, 0);
  }

  /** The bars that a pointer on the node can move, the innermost first. */
  static barsAround(target: Node): ScrollBar[] {
    const found: ScrollBar[] = [];
    for (let node: Node | null = target; node; node = node.parent) {
      if (node instanceof Scroller) found.push(...node.bars.filter(isLong));
      // A list can be dragged by a disabled cell, but not when it is disabled itself.
      if (node.disabled) found.length = 0;
    }
    return found;
  }

  abstract scrollRange(isVertical: boolean): number;
  abstract scrolled(): void;

  /** While the content runs, nothing in it is hit. Its own flags stay as they are. */
  override hit(x: number, y: number): Node | null {
    const found = super.hit(x, y);
    return found && this.bars.some(isRunning) ? this : found;
  }

  protected addBar(isVertical: boolean): ScrollBar {
    const bar = super.addChildAt(new ScrollBar(this, isVertical), 1);
    this.bars.push(bar);
    return bar;
  }

  /** Only content that is too long is clipped, so that what fits may reach over the edge. */
  protected refit(): void {
    let [overX, overY] = [OVERHANG, OVERHANG];
    for (const bar of this.bars) {
      bar.refit();
      if (!isLong(bar)) continue;
      if (bar.isVertical) overY = 0;
      else overX = 0;
    }
    area.set(-overX, -overY, this.width + 2 * overX, this.height + 2 * overY);
    const { clip } = this;
    if (overX && overY) this.clip = null;
    else if (clip?.x !== area.x || clip.width !== area.width || clip.height !== area.height) this.clip = area;
  }

  protected override onResized(_width: number, _height: number): void {
    this.refit();
  }
}

const isRunning = (bar: ScrollBar) => bar.isRunning;
const isLong = (bar: ScrollBar) => bar.max > 0;

stage.on('press', Scroller, (event: Pointer) => {
  if (!event.stopped) for (const bar of Scroller.barsAround(event.target)) bar.press();
});

stage.on('wheel', Scroller, (event: Pointer) => {
  const bars = Scroller.barsAround(event.target);
  // A wheel goes up and down. What goes sideways takes it only where nothing around it does the same.
  const upright = bars.filter(bar => bar.isVertical);
  (upright.length ? upright : bars).some(bar => bar.wheel(event.delta));
});
