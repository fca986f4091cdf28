// The help popup that the question-mark buttons of many screens open.
import { box, html, image, panel } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import { board, field, onPaper, shade, textButton, title, withBreaks } from './styles.ts';
import type { TipInfo } from './TipInfo.ts';

/** Keeps the help above alerts that open after it. */
const Z_ORDER = 10;

/**
 * The dark background and the board are siblings, so a tap on the board does not bubble into the
 * background's closing handler. The panel is inset from the painted field by 20 px at the sides,
 * 16 at the top and 14 at the bottom, which keeps the text off its border.
 */
const HelpTipUI = layout('ui.Common.HelpTipUI', {
  box_bg: box({}, { img_dark: shade(0.2) }),
  box_view: box(
    {},
    {
      box_help: box(
        { width: 627, height: 670, centerX: 0, centerY: 0 },
        {
          img_teacher: image({ skin: 'res/helptip/laoshi.png', centerX: 0, top: -168 }),
          img_board: image({ ...board, fill: true }),
          img_title: title('帮 助'),
          img_pawLeft: image({ skin: 'res/helptip/zhua.png', centerX: -96, top: -38 }),
          img_pawRight: image({ skin: 'res/helptip/zhua.png', centerX: 96, top: -38 }),
          img_field: image({ ...field, left: 30, right: 30, top: 64, bottom: 136 }),
          panel_tip: panel(
            { left: 50, right: 50, top: 80, bottom: 150 },
            { lab_tip: html({ ...onPaper(25), leading: 8, left: 0, right: 0 }) },
          ),
          btn_back: scaleButton({ ...textButton('确 定', 'green'), width: 190, centerX: 0, bottom: 38 }),
        },
      ),
    },
  ),
});

export class HelpTipView extends screen(() => HelpTipUI)<{ tipInfo: TipInfo }> {
  /**
   * Sets up what is the same for any help text. The text itself depends on the parameters and is
   * left to `onOpen`.
   */
  protected override createChildren(): void {
    const close = () => UIManager.shutdown(this);
    this.zOrder = Z_ORDER;
    this.btn_back.clickHandler = close;
    this.box_bg.on('click', this, close);
  }

  protected override onOpen(): void {
    const { content } = this.params.tipInfo;
    // A function as `content` is called at opening, so its text can reflect the state at that
    // moment. Both forms then go through `withBreaks` before they reach the label.
    this.lab_tip.text = withBreaks(typeof content === 'function' ? content() : content);
  }
}
