import type { Point, Rectangle } from '../../engine/core/geometry.ts';

/** Px a ms: the wind is hardly felt. */
const SPEED = 0.005;

export type Spot = Pick<Point, 'x' | 'y'>;

/** How a balloon drifts: straight on to some point of its sky, and from there to the next. */
export class BalloonInfo {
  x: number;
  y: number;
  private readonly sky: Readonly<Rectangle>;
  private speedX = 0;
  private speedY = 0;
  /** Ms until the next turn. */
  private left = 0;

  constructor(sky: Readonly<Rectangle>, start?: Spot) {
    this.sky = sky;
    this.x = start?.x ?? sky.x + Math.random() * sky.width;
    this.y = start?.y ?? sky.y + Math.random() * sky.height;
  }

  update(ms: number): void {
    if (this.left <= 0) this.turn();
    this.x += this.speedX * ms;
    this.y += this.speedY * ms;
    this.left -= ms;
  }

  private turn(): void {
    const { sky } = this;
    const wayX = sky.x + Math.random() * sky.width - this.x;
    const wayY = sky.y + Math.random() * sky.height - this.y;
    this.left = Math.max(1, Math.hypot(wayX, wayY) / SPEED);
    this.speedX = wayX / this.left;
    this.speedY = wayY / this.left;
  }
}
