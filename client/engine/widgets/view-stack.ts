import type { Node } from '../display/node.ts';
import { Box } from './box.ts';
import { itemNumber } from './items.ts';

/** Shows only the child named "item" plus `selectedIndex`, or no page if there is no such child. */
export class ViewStack extends Box {
  private selected = 0;

  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(index: number) {
    this.selected = index;
    for (const child of this.children) this.showPage(child);
  }

  override addChildAt<N extends Node>(child: N, index: number): N {
    super.addChildAt(child, index);
    this.showPage(child);
    return child;
  }

  private showPage(child: Node): void {
    const number = itemNumber(child);
    if (number !== undefined) child.visible = number === this.selected;
  }
}
