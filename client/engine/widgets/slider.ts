import { clamp, Point } from '../core/geometry.ts';
import { type Callback, call } from '../core/handler.ts';
import type { Pointer } from '../display/pointer.ts';
import { stage } from '../display/stage.ts';
import { Image } from './image.ts';

const MAX = 100;
const scratch = new Point();

/** A vertical slider, from 0 at the top to 100 at the bottom. */
export class Slider extends Image {
  /** Runs with each new value, whether the thumb was moved or code set it. */
  changeHandler: Callback<[value: number]> | null = null;
  readonly thumb = this.addChild(new Image());
  private at = 0;

  constructor() {
    super();
    this.mouseEnabled = true;
    this.thumb.centerX = 0;
    this.thumb.on('resize', this, this.placeThumb);
    this.on('press', this, this.onPress);
  }

  get thumbSkin(): string {
    return this.thumb.skin;
  }
  set thumbSkin(path: string) {
    this.thumb.skin = path;
  }

  get value(): number {
    return this.at;
  }
  set value(value: number) {
    const at = clamp(value, 0, MAX);
    if (at === this.at) return;
    this.at = at;
    this.placeThumb();
    call(this.changeHandler, at);
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width, height);
    this.placeThumb();
  }

  protected override onDestroy(): void {
    super.onDestroy();
    this.stopTracking();
  }

  /** The distance that the thumb can travel. */
  private get travelPx(): number {
    return this.height - this.thumb.height;
  }

  private placeThumb(): void {
    this.thumb.y = (this.travelPx * this.at) / MAX;
  }

  private onPress(event: Pointer): void {
    // Stop the event, so that a surrounding list or panel does not scroll.
    event.stop();
    stage.on('move', this, this.track).on('release', this, this.stopTracking).on('leave', this, this.stopTracking);
    this.track(event);
  }

  private track(event: Pointer): void {
    const { y } = this.fromStage(scratch.copy(event));
    this.value = ((y - this.thumb.height / 2) / this.travelPx) * MAX;
  }

  private stopTracking(): void {
    stage.off('move', this, this.track).off('release', this, this.stopTracking).off('leave', this, this.stopTracking);
  }
}
