import { clock } from '../../engine/core/clock.ts';
import { Node } from '../../engine/display/node.ts';
import { make } from '../../engine/layout/view.ts';
import { Panel } from '../../engine/widgets/panel.ts';

const GAP = 10;

interface Entry {
  readonly cell: Node;
  readonly top: number;
  readonly bottom: number;
}

/**
 * Entries below each other, each as high as it needs to be: talks, logs. A cell is filled once, and only those in the window
 * are part of the picture.
 */
export class CustomPanel extends Panel {
  private entries: readonly unknown[] = [];
  private makeCell: (index: number) => Node = () => new Node();
  private readonly built: (Entry | undefined)[] = [];
  /** Says how far the content reaches, whichever cells are there. */
  private readonly foot = this.addChild(new Node());

  constructor() {
    super();
    this.vScrollBar.elasticDistance = 100;
  }

  /** `render` fills a cell, which may take another height by that. */
  setRender<Cell extends Node>(cls: new () => Cell, render: (cell: Cell, index: number) => void): void {
    this.makeCell = index => {
      const cell = make(cls);
      render(cell, index);
      return cell;
    };
  }

  get array(): readonly unknown[] {
    return this.entries;
  }

  /** Entries that were here before keep their cells: after a change to one of them, call `reset` first. */
  setArray(entries: readonly unknown[]): void {
    this.entries = entries;
    clock.atFrameEnd(this, this.build);
  }

  reset(): void {
    for (const entry of this.built.splice(0)) entry?.cell.destroy();
  }

  override scrolled(): void {
    super.scrolled();
    this.showWindow();
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width, height);
    this.showWindow();
  }

  protected override onDestroy(): void {
    super.onDestroy();
    this.reset();
  }

  /** An empty entry takes no room. */
  private build(): void {
    let top = 0;
    for (const [i, entry] of this.entries.entries()) {
      if (!entry) continue;
      this.built[i] ??= this.fillCell(i, top);
      top = Math.max(top, this.built[i].bottom + GAP);
    }
    for (const entry of this.built.splice(this.entries.length)) entry?.cell.destroy();
    this.foot.y = top;
    this.refresh();
    this.showWindow();
  }

  private fillCell(index: number, top: number): Entry {
    const cell = this.makeCell(index);
    cell.y = top;
    return { cell, top, bottom: top + cell.height };
  }

  private showWindow(): void {
    const top = this.vScrollBar.value;
    const bottom = top + this.height;
    for (const entry of this.built) {
      if (!entry) continue;
      const isSeen = entry.top <= bottom && entry.bottom >= top;
      if (isSeen === !!entry.cell.parent) continue;
      if (isSeen) this.addChild(entry.cell);
      else this.removeChild(entry.cell);
    }
  }
}
