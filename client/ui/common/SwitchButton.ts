/*
 * Keeps an on/off state and slides a knob and a coloured fill to match it. Taps and code both go
 * through the `selected` setter, which starts the animation; only the tap then calls the handler.
 */
import { type Callback, call } from '../../engine/core/handler.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';

const SwitchButtonUI = layout(
  'ui.Common.SwitchButtonUI',
  {
    img_track: image({ skin: 'res/common/btn/kaiguan-di.png' }),
    box_fill: box(
      { width: 130, height: 60 },
      {
        img_fill: image({ skin: 'res/common/btn/kaiguan-kai.png' }),
        img_mask: image({ skin: 'res/common/btn/kaiguan-zhao.png' }),
      },
    ),
    img_knob: image({ skin: 'res/common/btn/kaiguan-niu.png', y: -6 }),
  },
  {
    width: 130,
    height: 60,
    timelines: {
      /** Plays from on to off, and backwards from off to on. */
      defaultAni: { fps: 60, keys: { img_knob: { x: { 0: 74, 10: -14 } }, img_fill: { x: { 0: 1, 10: -110 } } } },
    },
  },
);

/** A sliding on/off switch. */
export class SwitchButton extends viewOf(() => SwitchButtonUI) {
  /** Called after a tap has flipped the switch, but not when code sets `selected`. */
  clickHandler: Callback | null = null;
  private isOn = false;

  protected override createChildren(): void {
    // Clips the fill to the mask's shape, so that it disappears as it slides left to -110.
    this.box_fill.mask = this.img_mask;
    // The last frame is the off position, which matches the initial `isOn`. The layout alone would
    // leave the knob elsewhere.
    this.defaultAni.index = this.defaultAni.count - 1;
    this.on('click', this, this.onClick);
  }

  get selected(): boolean {
    return this.isOn;
  }
  set selected(value: boolean) {
    // Setting the present state again must not replay the slide.
    if (value === this.isOn) return;
    this.isOn = value;
    // Turning off starts from the current frame, not from frame 0, so the knob does not jump if it
    // is still moving.
    if (value) this.defaultAni.playBack();
    else this.defaultAni.play(this.defaultAni.index);
  }

  private onClick(): void {
    this.selected = !this.selected;
    // Runs after the flip, so the handler reads the new state from `selected`.
    call(this.clickHandler);
  }
}
