import { clock } from '../../engine/core/clock.ts';
import { Node } from '../../engine/display/node.ts';
import { make } from '../../engine/layout/view.ts';
import { Panel } from '../../engine/widgets/panel.ts';

const GAP_PX = 10;

interface Entry {
  readonly cell: Node;
  readonly top: number;
  readonly bottom: number;
}

/**
 * A scrolling column of entries with different heights, for chats and logs. Each cell is filled once, and only the
 * cells inside the viewport are attached to the panel.
 */
export class CustomPanel extends Panel {
  private entries: readonly unknown[] = [];
  private makeCell: (index: number) => Node = () => new Node();
  private readonly built: (Entry | undefined)[] = [];
  /** An empty node below the last entry, which keeps the scroll range right while cells are detached. */
  private readonly endMarker = this.addChild(new Node());

  /** Sets the cell class and the function that fills a cell. Filling may change the cell's height. */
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

  /** Sets the entries. Existing cells are kept, so call `reset` first if an earlier entry has changed. */
  setArray(entries: readonly unknown[]): void {
    this.entries = entries;
    clock.atFrameEnd(this, this.build);
  }

  reset(): void {
    for (const entry of this.built.splice(0)) entry?.cell.destroy();
  }

  override scrolled(): void {
    super.scrolled();
    this.attachVisibleCells();
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width, height);
    this.attachVisibleCells();
  }

  protected override onDestroy(): void {
    super.onDestroy();
    this.reset();
  }

  /** Creates the missing cells and stacks them. Empty entries take no space. */
  private build(): void {
    let top = 0;
    for (const [i, entry] of this.entries.entries()) {
      if (!entry) continue;
      this.built[i] ??= this.fillCell(i, top);
      top = Math.max(top, this.built[i].bottom + GAP_PX);
    }
    for (const entry of this.built.splice(this.entries.length)) entry?.cell.destroy();
    this.endMarker.y = top;
    this.refresh();
    this.attachVisibleCells();
  }

  private fillCell(index: number, top: number): Entry {
    const cell = this.makeCell(index);
    cell.y = top;
    return { cell, top, bottom: top + cell.height };
  }

  private attachVisibleCells(): void {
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
