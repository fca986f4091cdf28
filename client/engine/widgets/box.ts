import { Node } from '../display/node.ts';

/** A plain container. Without a set size it is as large as its content. */
export class Box extends Node {}

type Cross = 'start' | 'middle' | 'end';

/** Lays its children out in a line, in child order. Hidden children still take up space. */
class Line extends Box {
  private space = 0;
  private across: Cross | undefined;

  /** The space between two children. A negative gap makes them overlap. */
  get gap(): number {
    return this.space;
  }
  set gap(value: number) {
    if (value === this.space) return;
    this.space = value;
    this.contentChanged();
  }

  /** The children's alignment across the line. If unset, they keep their own positions. */
  get align(): Cross | undefined {
    return this.across;
  }
  set align(value: Cross | undefined) {
    if (value === this.across) return;
    this.across = value;
    this.contentChanged();
  }

  protected override get arranges(): boolean {
    return true;
  }

  protected lay(isRow: boolean): void {
    const share = { start: 0, middle: 0.5, end: 1 };
    const length = (child: Node) =>
      isRow ? child.width * Math.abs(child.scaleX) : child.height * Math.abs(child.scaleY);
    const depth = (child: Node) =>
      isRow ? child.height * Math.abs(child.scaleY) : child.width * Math.abs(child.scaleX);
    const reach = this.across ? Math.max(0, ...this.children.map(depth)) : 0;
    let at = 0;
    for (const child of this.children) {
      const aside = this.across && (reach - depth(child)) * share[this.across];
      if (isRow) child.moveEdge(at, aside);
      else child.moveEdge(aside, at);
      at += length(child) + this.space;
    }
  }
}

export class Row extends Line {
  protected override arrange(): void {
    this.lay(true);
  }
}

export class Column extends Line {
  protected override arrange(): void {
    this.lay(false);
  }
}
