import { Rectangle } from '../core/geometry.ts';
import { Node } from '../display/node.ts';
import type { Pointer } from '../display/pointer.ts';
import { ScrollBar, type ScrollWindow } from './scroll-bar.ts';

const area = new Rectangle();

/** A window onto content that may be longer: what lists and panels have in common. */
export abstract class Scroller extends Node implements ScrollWindow {
  protected readonly inner = new Node();
  protected readonly bars: ScrollBar[] = [];

  constructor() {
    super();
    this.mouseEnabled = true;
    super.addChildAt(this.inner, 0);
    this.on('press', this, this.onPress);
    this.on('wheel', this, this.onWheel);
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
    for (const bar of this.bars) bar.refit();
    const { clip, width, height } = this;
    if (!this.bars.some(isLong)) this.clip = null;
    else if (clip?.width !== width || clip.height !== height) this.clip = area.set(0, 0, width, height);
  }

  protected override onResized(_width: number, _height: number): void {
    this.refit();
  }

  private onPress(): void {
    for (const bar of this.bars) bar.press();
  }

  /** The innermost that can still move takes the turn. */
  private onWheel(event: Pointer): void {
    if (this.bars.some(bar => bar.wheel(event.delta))) event.stop();
  }
}

const isRunning = (bar: ScrollBar) => bar.isRunning;
const isLong = (bar: ScrollBar) => bar.max > 0;
