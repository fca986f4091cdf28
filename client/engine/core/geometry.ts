/** Limits a value to a range. NaN is treated as 0. */
export const clamp = (value: number, min: number, max: number): number => Math.max(min, Math.min(max, value || 0));

export class Point {
  x: number;
  y: number;

  constructor(x = 0, y = 0) {
    this.x = x;
    this.y = y;
  }

  set(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  copy(from: { readonly x: number; readonly y: number }): this {
    return this.set(from.x, from.y);
  }
}

export class Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;

  constructor(x = 0, y = 0, width = 0, height = 0) {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
  }

  get right(): number {
    return this.x + this.width;
  }

  get bottom(): number {
    return this.y + this.height;
  }

  set(x: number, y: number, width: number, height: number): this {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    return this;
  }

  copy(from: Rectangle): this {
    return this.set(from.x, from.y, from.width, from.height);
  }

  contains(x: number, y: number): boolean {
    return x >= this.x && y >= this.y && x < this.right && y < this.bottom;
  }

  /** Whether two rectangles overlap. Touching edges do not count. */
  intersects(other: Rectangle): boolean {
    return this.x < other.right && other.x < this.right && this.y < other.bottom && other.y < this.bottom;
  }

  /** Grows the rectangle to contain a point. */
  include(x: number, y: number): this {
    const right = Math.max(this.right, x);
    const bottom = Math.max(this.bottom, y);
    this.x = Math.min(this.x, x);
    this.y = Math.min(this.y, y);
    this.width = right - this.x;
    this.height = bottom - this.y;
    return this;
  }
}
