/** A node's position, size and layout constraints along one axis, horizontal or vertical. */
export class Axis {
  /** The pivot's position in the parent. Ignored if `near`, `far` or `middle` is set. */
  at = 0;
  /** The explicit size; undefined means the node's natural size. */
  size: number | undefined;
  scale = 1;
  pivot: number | undefined;
  /** The pivot as a share of the size. */
  anchor: number | undefined;
  /** Constraints: the distances to the parent's left or top edge, its right or bottom edge, and its centre. */
  near: number | undefined;
  far: number | undefined;
  middle: number | undefined;

  get isPlaced(): boolean {
    return this.near !== undefined || this.far !== undefined || this.middle !== undefined;
  }

  get isStretched(): boolean {
    return this.near !== undefined && this.far !== undefined;
  }

  stretch(parentSize: number): number {
    return Math.max(0, parentSize - this.near! - this.far!) / (Math.abs(this.scale) || 1);
  }

  pivotIn(size: number): number {
    return this.anchor === undefined ? (this.pivot ?? 0) : this.anchor * size;
  }

  /** The distance from the node's left or top edge to its pivot, in parent units. A negative scale mirrors the node. */
  lead(size: number): number {
    const pivot = this.pivotIn(size);
    return this.scale < 0 ? (pivot - size) * this.scale : pivot * this.scale;
  }

  place(parentSize: number, size: number): number {
    const shown = size * Math.abs(this.scale);
    let edge = this.near;
    if (edge === undefined) {
      if (this.middle !== undefined) edge = (parentSize - shown) / 2 + this.middle;
      else edge = parentSize - shown - this.far!;
    }
    return edge + this.lead(size);
  }
}
