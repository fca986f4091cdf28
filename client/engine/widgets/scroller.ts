import { Rectangle } from '../core/geometry.ts';
import { Node } from '../display/node.ts';
import type { Pointer } from '../display/pointer.ts';
import { stage } from '../display/stage.ts';
import { ScrollBar, type ScrollWindow } from './scroll-bar.ts';

/** How far content such as a badge may extend past the sides that do not scroll before it is clipped. */
const OVERHANG_PX = 20;
const area = new Rectangle();

/** The base of lists and panels: a clipped viewport with scroll bars. */
export abstract class Scroller extends Node implements ScrollWindow {
  protected readonly inner = new Node();
  private readonly bars: ScrollBar[] = [];

  constructor() {
    super();
    this.mouseEnabled = true;
    super.addChildAt(this.inner, 0);
  }

  /** The bars of the scrollable ancestors of a node, innermost first. */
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

  /** While the content moves, hits go to the scroller itself instead of its children. */
  override hit(x: number, y: number): Node | null {
    const found = super.hit(x, y);
    return found && this.bars.some(isRunning) ? this : found;
  }

  protected addBar(isVertical: boolean): ScrollBar {
    const bar = super.addChildAt(new ScrollBar(this, isVertical), 1);
    this.bars.push(bar);
    return bar;
  }

  /** Updates the bars and the clip. Content that fits is not clipped, so it may extend past the edges. */
  protected refit(): void {
    let [overX, overY] = [OVERHANG_PX, OVERHANG_PX];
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

  protected override onResized(width: number, height: number): void {
    for (const bar of this.bars) bar.resizeViewport(bar.isVertical ? height : width);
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
  // The wheel scrolls vertical bars, and horizontal ones only if there is no vertical one.
  const upright = bars.filter(bar => bar.isVertical);
  (upright.length ? upright : bars).some(bar => bar.wheel(event.delta));
});
