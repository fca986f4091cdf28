// The strip of picture buttons along the bottom of a hub, with an arrow at each end.
import { clamp } from '../../engine/core/geometry.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { scaleButton } from '../widgets/controls.ts';
import { Reminder } from './Reminder.ts';

const CELL_WIDTH_PX = 110;
const GAP_PX = 4;
const STEP_PX = CELL_WIDTH_PX + GAP_PX;
const VISIBLE_CELLS = 5;

export interface HubMenuEntry {
  /** The picture's path. */
  readonly icon: string;
  /** How many things wait behind the entry: any number but 0 shows its red dot. */
  readonly count?: () => number;
}

const ActivityItemUI = layout(
  'ui.Activity.ActivityItemUI',
  {
    img_bg: image({ skin: 'res/common/bg/xuanzhedi.png', sizeGrid: '24,24,24,24', fill: true }),
    button: scaleButton({ width: CELL_WIDTH_PX, height: 112, y: 2 }),
    box_reminder: view(() => Reminder, { right: 2, top: 2 }),
  },
  { width: CELL_WIDTH_PX, height: 118 },
);

class ActivityItemView extends viewOf(() => ActivityItemUI) {
  show({ icon, count }: HubMenuEntry, isSelected: boolean, select: () => void): void {
    this.img_bg.visible = isSelected;
    this.button.skin = icon;
    this.button.clickHandler = select;
    this.box_reminder.visible = !!count?.();
  }
}

const HubMenuUI = layout(
  'ui.Activity.HubMenuUI',
  {
    img_shelf: image({ skin: 'res/hub/shelf.png', left: 0, right: 0, bottom: 0, mouseEnabled: true }),
    list_menu: list(() => ActivityItemView, { repeatY: 1, gap: GAP_PX, centerX: 0, bottom: 14 }),
    btn_left: scaleButton({ skin: 'res/hub/arrow.png', centerX: -321, bottom: 40, scaleX: -1 }),
    btn_right: scaleButton({ skin: 'res/hub/arrow.png', centerX: 321, bottom: 40 }),
  },
  { width: 720, height: 156 },
);

/** Shows entries and reports which one the player chooses. Its owner keeps the selection, and calls `show` again. */
export class HubMenuView extends viewOf(() => HubMenuUI) {
  private selectedIndex = 0;

  show<Entry extends HubMenuEntry>(entries: readonly Entry[], selectedIndex: number, select: (entry: Entry) => void) {
    const choose = (index: number) => {
      if (index !== selectedIndex && entries[index]) select(entries[index]);
    };
    const step = (by: number) => () => {
      choose(selectedIndex + by);
      this.scrollToSelection();
    };
    this.selectedIndex = selectedIndex;
    this.btn_left.clickHandler = step(-1);
    this.btn_right.clickHandler = step(1);
    this.list_menu.width = Math.max(0, Math.min(entries.length, VISIBLE_CELLS) * STEP_PX - GAP_PX);
    this.list_menu.show(entries, (cell, entry, i) => cell.show(entry, i === selectedIndex, () => choose(i)));
  }

  refreshReminder(): void {
    this.list_menu.refresh();
  }

  /** Brings the selected entry to the middle, as far as the strip can scroll, so that only whole cells show. */
  scrollToSelection(): void {
    const { list_menu } = this;
    const position = (this.selectedIndex - (VISIBLE_CELLS - 1) / 2) * STEP_PX;
    list_menu.scrollBar.value = clamp(position, 0, list_menu.scrollRange(false));
  }
}
