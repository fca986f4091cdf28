// The views of toasts: short messages that float over every screen, in up to eight slots, and ignore input.
import { clock } from '../../engine/core/clock.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { onColor } from './styles.ts';
import { type PropertyToast, slotsNeeded, type TextToast } from './ToastInfo.ts';

/** The slots of each kind of toast, in px: the first one's offset from the screen's centre, and their spacing. */
const TEXT = { first: 20, step: 54 };
const GAIN = { first: 88, step: 54 };
/**
 * While the tutorial is open, gains stack upwards, and closer: all eight slots fit between its text for a button near the
 * bottom and that for the back button.
 */
const GAIN_IN_LESSON = { first: 92, step: -40 };
const PLAYER_GAIN = { first: -202, step: 104 };
/** Wider texts are scaled down to this width. */
const MAX_TEXT_WIDTH_PX = 660;
const STRIP_GAP_PX = 2;
const slotY = ({ first, step }: typeof TEXT, slot: number) => first + step * slot;

const ToastUI = layout('ui.Common.ToastUI', {
  box_view: box(
    {},
    {
      box_text: image(
        { skin: 'res/toast/piaochuang.png', sizeGrid: '25,26,25,26', centerX: 0 },
        { lab_content: label({ ...onColor(30), align: 'center', leading: 8, centerX: 0, centerY: -1 }) },
      ),
    },
  ),
});

const gain = (font: string, fontSize: number, iconScale: number) =>
  row(
    { centerX: 0, gap: 8, align: 'middle' },
    {
      img_property: image({ scaleX: iconScale, scaleY: iconScale }),
      lab_value: label({ font, fontSize, color: '#2aef1f' }),
    },
  );
const ToastPropertyUI = layout('ui.Common.ToastPropertyUI', {
  box_view: box({}, { box_property: gain('6-export', 36, 0.8), box_playerproperty: gain('7-export', 60, 1.1) }),
});

export class ToastView extends screen(() => ToastUI) {
  private time = 0;

  init(toast: TextToast, slot: number): void {
    const { content, color, time } = toast;
    this.mouseEnabled = false;
    this.time = time;
    this.lab_content.text = content;
    this.lab_content.color = color;
    this.lab_content.scale(Math.min(1, MAX_TEXT_WIDTH_PX / this.lab_content.width));
    const slots = slotsNeeded(toast);
    this.box_text.height = slots * TEXT.step - STRIP_GAP_PX;
    this.box_text.centerY = slotY(TEXT, slot + (slots - 1) / 2);
    this.open(UIManager.toastLayer);
  }

  protected override onOpened(): void {
    clock.after(this.time, this, this.close);
  }

  protected override onClosed(): void {
    UIManager.endToast(this);
  }
}

export class ToastPropertyView extends screen(() => ToastPropertyUI) {
  private time = 0;

  init({ property, value, isPlayer, time }: PropertyToast, slot: number): void {
    const { box_property, box_playerproperty } = this;
    this.mouseEnabled = false;
    this.time = time;
    box_property.visible = !isPlayer;
    box_playerproperty.visible = isPlayer;
    const shown = isPlayer ? box_playerproperty : box_property;
    const { img_property, lab_value } = shown.in;
    img_property.skin = property;
    lab_value.text = value < 0 ? `${value}` : `+${value}`;
    const gainSlots = UIManager.has('GuideView') ? GAIN_IN_LESSON : GAIN;
    shown.centerY = slotY(isPlayer ? PLAYER_GAIN : gainSlots, slot);
    this.open(UIManager.toastLayer);
  }

  protected override onOpened(): void {
    clock.after(this.time, this, this.close);
  }

  protected override onClosed(): void {
    UIManager.endToast(this);
  }
}

/** A separate class only so that it can be registered with a different opening effect. */
export class ToastPlayerPropertyView extends ToastPropertyView {}
