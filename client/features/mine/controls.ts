// Parts that the panels over the mine map share.

import type { ItemInfo } from '../../../common/tables/shared.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { type Controls, layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { Button } from '../../engine/widgets/button.ts';
import { popup } from '../../ui/common/frames.ts';
import { onPaper, shade } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';

export const DIM_ALPHA = 0.6;
export const ROW_WIDTH_PX = 608;

/** The popup of every panel over the map. Its backdrop is darker than usual. */
export const panelFrame = <Content extends Controls>(heading: string, height: number, content: Content) => ({
  ...popup(heading, 680, height, content),
  box_bg: box({}, { img_black: shade(DIM_ALPHA) }),
});

export function closeOnTaps(panel: Node & { img_black: Node; btn_close: Button }): void {
  panel.btn_close.clickHandler = () => UIManager.shutdown(panel);
  panel.img_black.on('click', panel, () => UIManager.shutdown(panel));
}

/** The place of a panel's list on its `listField`. */
export const listPlace = (top: number) => ({ columns: 1, centerX: 0, top: top + 10, bottom: 42 });

/** What a list without rows shows. */
export const emptyNote = (text: string) =>
  box(
    { fill: true, mouseThrough: true },
    {
      img_napping: image({ skin: 'res/grabbingmine/napping.png', centerX: 0, centerY: -40 }),
      lab_empty: label({ ...onPaper(28), text, centerX: 0, centerY: 130 }),
    },
  );

const MineAmountUI = layout(
  'ui.GrabbingMine.MineAmountUI',
  { img_item: image({ width: 46, height: 46 }), lab_amount: label({ ...onPaper(28), x: 52, centerY: 0 }) },
  { width: 90, height: 46 },
);

/** An item's icon and an amount, on paper. */
export class MineAmountView extends viewOf(() => MineAmountUI) {
  show({ id, amount }: ItemInfo): void {
    this.img_item.skin = getItemIcon(id);
    this.lab_amount.text = `${amount}`;
  }
}
