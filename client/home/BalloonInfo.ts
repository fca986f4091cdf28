import type { Point } from '../engine/core/geometry.ts';

/** Px a ms: the wind is hardly felt. */
const SPEED = 0.005;

export type Spot = Pick<Point, 'x' | 'y'>;

/** How a balloon drifts: straight on to some point of the sky, and from there to the next. */
export class BalloonInfo {
  x: number;
  y: number;
  private readonly width: number;
  private readonly height: number;
  private speedX = 0;
  private speedY = 0;
  /** Ms until the next turn. */
  private left = 0;

  constructor(width: number, height: number, start?: Spot) {
    this.width = width;
    this.height = height;
    this.x = start?.x ?? Math.random() * width;
    this.y = start?.y ?? Math.random() * height;
  }

  update(ms: number): void {
    if (this.left <= 0) this.turn();
    this.x += this.speedX * ms;
    this.y += this.speedY * ms;
    this.left -= ms;
  }

  private turn(): void {
    const wayX = Math.random() * this.width - this.x;
    const wayY = Math.random() * this.height - this.y;
    this.left = Math.max(1, Math.hypot(wayX, wayY) / SPEED);
    this.speedX = wayX / this.left;
    this.speedY = wayY / this.left;
  }
}
