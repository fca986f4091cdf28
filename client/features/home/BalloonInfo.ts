import type { Point, Rectangle } from '../../engine/core/geometry.ts';

/** A balloon's drifting speed. */
const SPEED_PX_PER_MS = 0.005;

export type Spot = Pick<Point, 'x' | 'y'>;

/** A balloon's drift: it moves in straight lines between random points of its area. */
export class BalloonInfo {
  x: number;
  y: number;
  private readonly sky: Readonly<Rectangle>;
  private speedX = 0;
  private speedY = 0;
  /** The ms until the balloon reaches its target and picks another. */
  private msToTarget = 0;

  constructor(sky: Readonly<Rectangle>, start?: Spot) {
    this.sky = sky;
    this.x = start?.x ?? sky.x + Math.random() * sky.width;
    this.y = start?.y ?? sky.y + Math.random() * sky.height;
  }

  update(ms: number): void {
    if (this.msToTarget <= 0) this.turn();
    this.x += this.speedX * ms;
    this.y += this.speedY * ms;
    this.msToTarget -= ms;
  }

  private turn(): void {
    const { sky } = this;
    const wayX = sky.x + Math.random() * sky.width - this.x;
    const wayY = sky.y + Math.random() * sky.height - this.y;
    this.msToTarget = Math.max(1, Math.hypot(wayX, wayY) / SPEED_PX_PER_MS);
    this.speedX = wayX / this.msToTarget;
    this.speedY = wayY / this.msToTarget;
  }
}
