import type { Node } from '../display/node.ts';
import { Scroller } from './scroller.ts';

/** A scrolling container. Children that are added to it become its scrolled content. */
export class Panel extends Scroller {
  readonly vScrollBar = this.addBar(true);
  readonly hScrollBar = this.addBar(false);
  private way: 'vertical' | 'horizontal' | 'both' = 'vertical';

  constructor() {
    super();
    this.direction = 'vertical';
    this.inner.on('resize', this, this.refit);
  }

  get direction(): 'vertical' | 'horizontal' | 'both' {
    return this.way;
  }
  set direction(value: 'vertical' | 'horizontal' | 'both') {
    this.way = value;
    // Across the scroll direction the content is as large as the panel, so that children can be centred in it.
    const { inner } = this;
    inner.left = inner.right = value === 'vertical' ? 0 : undefined;
    inner.top = inner.bottom = value === 'horizontal' ? 0 : undefined;
    this.refit();
  }

  /** Updates the scroll range now. Otherwise that happens before the next frame is rendered. */
  refresh(): void {
    this.refit();
  }

  override scrollRange(isVertical: boolean): number {
    if (this.way === (isVertical ? 'horizontal' : 'vertical')) return 0;
    const { inner } = this;
    return Math.max(0, isVertical ? inner.height - this.height : inner.width - this.width);
  }

  override scrolled(): void {
    this.inner.pos(-this.hScrollBar.value, -this.vScrollBar.value);
  }

  // Child operations are forwarded to the scrolled content.

  override get children(): readonly Node[] {
    return this.inner.children;
  }

  override get numChildren(): number {
    return this.inner.numChildren;
  }

  override addChild<N extends Node>(child: N): N {
    return this.inner.addChild(child);
  }

  override addChildAt<N extends Node>(child: N, index: number): N {
    return this.inner.addChildAt(child, index);
  }

  override removeChild<N extends Node>(child: N): N {
    return child.parent === this ? super.removeChild(child) : this.inner.removeChild(child);
  }

  override removeChildren(): void {
    this.inner.removeChildren();
  }

  override getChildAt(index: number): Node | undefined {
    return this.inner.getChildAt(index);
  }

  override getChildIndex(child: Node): number {
    return this.inner.getChildIndex(child);
  }

  override getChildByName(name: string): Node | undefined {
    return this.inner.getChildByName(name);
  }
}
