import type { Label } from '../text/label.ts';
import { Button } from './button.ts';

const LABEL_GAP_PX = 8;

/** A toggle button with its label beside it. It emits 'change'. */
export class CheckBox extends Button {
  override toggle = true;

  override get selected(): boolean {
    return super.selected;
  }
  override set selected(value: boolean) {
    if (value === this.selected) return;
    super.selected = value;
    this.emit('change');
  }

  override get caption(): Label {
    const caption = super.caption;
    if (caption.centerX !== undefined) {
      caption.centerX = undefined;
      caption.x = this.edge;
      // A tap on the label also toggles the box.
      caption.mouseEnabled = true;
    }
    return caption;
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width, height);
    if (this.label) this.caption.x = this.edge;
  }

  private get edge(): number {
    return (this.h.size ?? this.sourceWidth) + LABEL_GAP_PX;
  }
}
