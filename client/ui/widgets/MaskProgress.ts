import { clamp } from '../../engine/core/geometry.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { Image } from '../../engine/widgets/image.ts';

/**
 * A progress bar that fills from the left. Its skin "x.png" is the track, and "x$bar.png" is the filling, which keeps
 * its round ends at every length.
 */
export class MaskProgress extends Image {
  changeHandler: Callback<[value: number]> | null = null;
  readonly bar = this.addChild(Object.assign(new Image(), { centerY: 0 }));
  private share = 0.5;

  constructor() {
    super();
    this.bar.on('loaded', this, this.keepEnds);
  }

  /** The progress, from 0 to 1. */
  get value(): number {
    return this.share;
  }
  set value(value: number) {
    const share = clamp(value, 0, 1);
    if (share === this.share) return;
    this.share = share;
    this.showValue();
    this.emit('change', share);
    call(this.changeHandler, share);
  }

  override get skin(): string {
    return super.skin;
  }
  override set skin(path: string) {
    super.skin = path;
    this.bar.skin = path.replace('.png', '$bar.png');
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width, height);
    this.showValue();
  }

  private showValue(): void {
    this.bar.width = this.width * this.share;
    this.bar.visible = this.share > 0;
  }

  private keepEnds(): void {
    const end = this.bar.sourceHeight / 2;
    this.bar.sizeGrid = `0,${end},0,${end}`;
  }
}
