import { type Callback, call } from '../core/handler.ts';
import type { Node } from '../display/node.ts';
import { Box } from './box.ts';
import { Button } from './button.ts';
import { itemNumber } from './items.ts';

/** A tab bar. Its tabs are the button children named item0, item1 and so on; other children are ignored. */
export class Tabs extends Box {
  /** Runs whenever another index is selected, by a tap or by code; -1 is none. */
  selectHandler: Callback<[index: number]> | null = null;
  private selected = -1;

  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(index: number) {
    if (index === this.selected) return;
    this.selected = index;
    for (const button of this.items) button.selected = itemNumber(button) === index;
    // The handler may refuse the selection by setting the index back.
    call(this.selectHandler, index);
  }

  /** The buttons, in order of their numbers. */
  get items(): readonly Button[] {
    return this.children.filter(isItem).sort((a, b) => itemNumber(a)! - itemNumber(b)!);
  }

  override addChildAt<N extends Node>(child: N, index: number): N {
    super.addChildAt(child, index);
    if (isItem(child)) {
      child.selected = itemNumber(child) === this.selected;
      child.clickHandler = () => {
        this.selectedIndex = itemNumber(child)!;
      };
    }
    return child;
  }
}

const isItem = (node: Node): node is Button => node instanceof Button && itemNumber(node) !== undefined;
