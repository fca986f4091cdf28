import type { TreasureState } from '../../../common/rules/player.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { ROW_SIZE } from '../../ui/common/bag-rows.ts';
import { onPaper, TEXT_GOOD, textButton } from '../../ui/common/styles.ts';
import { TreasureItemView } from '../../ui/common/TreasureItemView.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { STATISTIC_ORDER } from './presentation.ts';

const BUTTON_CENTER_Y = { alone: -2, belowWearer: 24 };

const TreasureChoiceUI = layout(
  'ui.Treasure.TreasureChoiceUI',
  {
    box_detail: view(() => TreasureItemView),
    lab_curr: label({ ...onPaper(26, TEXT_GOOD), right: 26, y: 70 }),
    btn_use: scaleButton({ ...textButton('装 备', 'green'), width: 160, scaleX: 0.8, scaleY: 0.8, right: 16 }),
  },
  ROW_SIZE,
);

/** A row of the picker: the list's row, with its statistics moved closer to make room for a button. */
export class TreasureChoiceView extends viewOf(() => TreasureChoiceUI) {
  protected override createChildren(): void {
    const { list_property, box_hero } = this.box_detail;
    list_property.scale(0.85).gap = -24;
    box_hero.y = 6;
  }

  /** Without `wear` the row has no button. */
  show(treasure: TreasureState, wear?: Callback): void {
    this.box_detail.show(treasure, STATISTIC_ORDER);
    this.btn_use.visible = !!wear;
    this.btn_use.centerY = treasure.hero ? BUTTON_CENTER_Y.belowWearer : BUTTON_CENTER_Y.alone;
    this.btn_use.clickHandler = wear ?? null;
  }
}
