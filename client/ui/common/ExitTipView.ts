// The "press again to quit" notice.
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { board, onPaper } from './styles.ts';

const SLIDE_MS = 300;
const STAY_MS = 2400;

const ExitTipUI = layout('ui.Common.ExitTipUI', {
  box_tip: box(
    { width: 768, height: 124, centerX: 0, y: 0 },
    {
      // The board hangs from the top edge of the screen, so its upper part is off screen.
      img_board: image({ ...board, left: 84, right: 84, top: -120, bottom: 0 }),
      lab_tip: label({ text: '再按一次将退出游戏', ...onPaper(33), centerX: 0, bottom: 38 }),
    },
  ),
});

export class ExitTipView extends screen(() => ExitTipUI) {
  protected override onOpened(): void {
    const { box_tip } = this;
    // The box is 124 px high and rests at y 0, so it starts at -124, just above the screen, and
    // comes down in 300 ms.
    tweens.from(box_tip, { y: -box_tip.height }, SLIDE_MS);
    // The wait counts from the opening and so includes the slide in: the notice stands still for
    // about 2100 of the 2400 ms.
    clock.after(STAY_MS, this, this.slideAway);
  }

  private slideAway(): void {
    const { box_tip } = this;
    // The screen shuts down in the completion callback, because doing it at once would cut off the
    // slide out.
    tweens.to(box_tip, { y: -box_tip.height }, SLIDE_MS, 'linear', () => UIManager.shutdown(this));
  }
}

declare module '../UIManager.ts' {
  interface Screens {
    ExitTipView: object;
  }
}
