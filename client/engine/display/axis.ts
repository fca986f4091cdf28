/** One direction of a node: where it is and how far it reaches, as set or as it follows from the parent. */
export class Axis {
  /** Where the pivot stands in the parent, unless the placement below says otherwise. */
  at = 0;
  /** The set size; none means the natural one. */
  size: number | undefined;
  scale = 1;
  pivot: number | undefined;
  /** The pivot as a share of the size. */
  anchor: number | undefined;
  /** Distances to the parent's edges (left and right, or top and bottom) and to its middle. */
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

  /** From the lower edge, as it is seen in the parent, to the pivot. A negative scale mirrors around the pivot. */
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
