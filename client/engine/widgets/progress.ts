import { clamp } from '../core/geometry.ts';
import { Image } from './image.ts';

/** A bar whose picture is as wide as the value's share of the control. */
export class Progress extends Image {
  private share = 0;

  /** The progress, from 0 to 1. */
  get value(): number {
    return this.share;
  }
  set value(value: number) {
    const share = clamp(value, 0, 1);
    if (share === this.share) return;
    this.share = share;
    this.onResized(this.width, this.height);
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width * this.share, height);
  }
}
