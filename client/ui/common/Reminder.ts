import { image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { make, viewOf } from '../../engine/layout/view.ts';
import { onColor } from './styles.ts';

const middle = { x: 16.5, y: 16, anchorX: 0.5, anchorY: 0.5 };
/** The total horizontal padding around the badge's number. */
const PADDING_PX = 15;

const size = { width: 33, height: 32 };

const ReminderUI = layout(
  'ui.Common.ReminderUI',
  { img_simple: image({ skin: 'res/common/icon/huobao.png', ...middle }) },
  size,
);

const ReminderNumberUI = layout(
  'ui.Common.ReminderNumberUI',
  {
    img_number: image(
      { skin: 'res/common/bg/youjiandi.png', sizeGrid: '0,14,0,14', ...middle },
      { lab_number: label({ ...onColor(19), centerX: 0, centerY: 0 }) },
    ),
  },
  size,
);

class ReminderNumber extends viewOf(() => ReminderNumberUI) {
  show(number: number): void {
    this.lab_number.text = `${number}`;
    this.img_number.width = Math.max(this.img_number.sourceWidth, this.lab_number.width + PADDING_PX);
  }
}

/** The red dot on a control that needs the player's attention, or a badge with a count. */
export class Reminder extends viewOf(() => ReminderUI) {
  /** Created on first use: long lists have a dot on every row, and few of them ever show a count. */
  private number: ReminderNumber | null = null;

  protected override createChildren(): void {
    this.mouseEnabled = false;
  }

  show(number: number): void {
    this.img_simple.visible = !number;
    if (number) this.number ??= this.addChild(make(ReminderNumber));
    if (!this.number) return;
    this.number.visible = !!number;
    if (number) this.number.show(number);
  }
}
