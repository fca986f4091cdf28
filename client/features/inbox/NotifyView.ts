/*
 * Shows notices as a line of text that crosses a clipped strip from right to left. Opening starts
 * playNext, which takes one notice from MessageProxy, starts its tweens and is called again when
 * the text has left the strip. The chain ends when no notice is left, and the screen then closes
 * itself.
 */
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Rectangle } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, frames, html, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { onColor } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';

const [WIDTH_PX, HEIGHT_PX] = [720, 56];
/**
 * A time per pixel, not per notice, gives short and long texts the same speed.
 */
const MS_PER_PX = 4.6;
const FADE_MS = 1000;

const sparkle = (x: number, y: number, rotation: number) =>
  frames({
    source: ResManifest.notifyShowAni,
    interval: 150,
    ...{ x, y, rotation, anchorX: 0.5, anchorY: 0.5, scaleX: 1.2, scaleY: 0.6 },
  });

const NotifyUI = layout('ui.Notify.NotifyUI', {
  box_view: box(
    {},
    {
      box_content: box(
        { width: WIDTH_PX, height: HEIGHT_PX, centerX: 0, top: 352 },
        {
          img_bg: image({ skin: 'res/common/bg/gonggao.png', fill: true }),
          sprite_mask: box(
            { fill: true },
            { lab_message: html({ ...onColor(30), color: '#e0ff00', wordWrap: false, centerY: 0 }) },
          ),
          ani_notifyShowDown: sparkle(110, 4, 0),
          ani_notifyShowUp: sparkle(WIDTH_PX - 110, HEIGHT_PX - 4, 180),
        },
      ),
    },
  ),
});

/** The marquee. It runs the waiting notices across the screen one after another, and closes after the last. */
export class NotifyView extends screen(() => NotifyUI) {
  protected override createChildren(): void {
    this.mouseEnabled = false;
    // The text starts and ends its way outside the strip, and the clip hides it there.
    this.sprite_mask.clip = new Rectangle(0, 0, WIDTH_PX, HEIGHT_PX);
    for (const sparkle of this.sparkles) {
      // The listener is set once and hides the sparkle after each run; playNext makes it visible
      // again for the next notice.
      sparkle.on('complete', this, () => {
        sparkle.visible = false;
      });
    }
  }

  protected override onOpened(): void {
    this.playNext();
  }

  protected override onClose(): void {
    GameData.MessageProxy.shownNotice = undefined;
  }

  private get sparkles() {
    return [this.ani_notifyShowDown, this.ani_notifyShowUp];
  }

  private playNext(): void {
    const { box_content, lab_message } = this;
    const notice = GameData.MessageProxy.takeNotice();
    if (!notice) {
      UIManager.shutdown(this);
      return;
    }
    lab_message.text = notice.textFormat();
    lab_message.x = WIDTH_PX;
    // The way is the strip plus the text, so the width may be read only after the new text is set.
    // A text 280 wide travels 1000 pixels in 4600 ms.
    const passMs = (WIDTH_PX + lab_message.width) * MS_PER_PX;
    tweens.to(lab_message, { x: -lab_message.width }, passMs, 'linear', () => this.playNext());
    // The fade-out of the previous notice is due to end at the same moment as its pass. It is
    // stopped first, so that it cannot work against the new fade-in.
    tweens.stop(box_content);
    box_content.alpha = 0;
    tweens.to(box_content, { alpha: 1 }, FADE_MS);
    // The fade-out ends together with the pass: for 4600 ms it starts at 3600. Even an empty text
    // passes in 3312 ms, so the delay stays positive and the two fades do not overlap.
    clock.after(passMs - FADE_MS, this, () => tweens.to(box_content, { alpha: 0 }, FADE_MS));
    for (const sparkle of this.sparkles) {
      sparkle.visible = true;
      sparkle.play();
    }
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    NotifyView: object;
  }
}
