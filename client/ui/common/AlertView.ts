import { call } from '../../engine/core/handler.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';
import { AlertMode, UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import type { AlertInfo } from './AlertInfo.ts';
import { alertHint } from './alertHint.ts';
import { onColor, onPaper, shade } from './styles.ts';

const HEIGHT_PX = 457;
/** The height available to the text. A longer text makes the board grow. */
const TEXT_HEIGHT_PX = 205;
const TEXT_HEIGHT_WITHOUT_HINT_PX = 247;

/** Alerts can appear before sign-in, when the common atlases are not loaded, so they use their own pictures. */
const choice = (skin: string, text: string) =>
  scaleButton({
    skin: `res/alert/${skin}.png`,
    width: 200,
    bottom: 40,
    label: text,
    labelStyle: { ...onColor(36), centerY: -3 },
  });

const AlertSkinUI = layout(
  'ui.Common.AlertSkinUI',
  {
    box_bg: box({}, { img_dark: shade() }),
    box_view: box(
      {},
      {
        box_panel: box(
          { width: 682, height: HEIGHT_PX, centerX: 0, centerY: 0 },
          {
            img_cat: image({ skin: 'res/alert/mao.png', centerX: 0, top: -160 }),
            img_board: image({ skin: 'res/alert/board.png', sizeGrid: '44,44,48,44', fill: true, mouseEnabled: true }),
            img_sheet: image({
              skin: 'res/alert/sheet.png',
              sizeGrid: '30,30,30,30',
              left: 34,
              right: 34,
              top: 56,
              bottom: 134,
            }),
            img_ribbon: image(
              { skin: 'res/alert/ribbon.png', sizeGrid: '0,60,0,60', width: 424, centerX: 0, top: -26 },
              { lab_title: label({ ...onColor(42), centerX: 0, centerY: -3 }) },
            ),
            img_pawLeft: image({ skin: 'res/alert/zhua.png', centerX: -112, top: -34 }),
            img_pawRight: image({ skin: 'res/alert/zhua.png', centerX: 112, top: -34 }),
            lab_content: label({
              ...onPaper(30),
              width: 500,
              centerX: 0,
              top: 66,
              wordWrap: true,
              leading: 8,
              verticalAlign: 'middle',
            }),
            lab_hint: label({ fontSize: 24, color: '#d8432f', centerX: 0, bottom: 146 }),
            btn_cancel: choice('orange', '取 消'),
            btn_confirm: choice('green', '确 定'),
            btn_close: scaleButton({ skin: 'res/alert/guanbi.png', right: -12, top: -14, visible: false }),
          },
        ),
      },
    ),
  },
  {
    timelines: {
      /** One frame for each `AlertInfoType`. The cat looks doubtful when there is something to decide. */
      switchUIAni: {
        keys: {
          btn_confirm: { visible: { 0: true, 1: false, 2: true }, centerX: { 0: 0, 2: 146 } },
          btn_cancel: { visible: { 0: false, 1: true }, centerX: { 0: 0, 1: 0, 2: -146 } },
          img_cat: { skin: { 0: 'res/alert/mao.png', 2: 'res/alert/mao-wen.png' } },
        },
      },
    },
  },
);

export class AlertView extends screen(() => AlertSkinUI)<{ alertInfo: AlertInfo }> {
  protected override createChildren(): void {
    // An alert waits for an answer, so it stays above popups that open later, such as the result of a running fight.
    this.zOrder = 1;
    this.btn_confirm.clickHandler = () => this.answer('confirmHandler');
    this.btn_cancel.clickHandler = () => this.answer('cancelHandler');
    this.btn_close.clickHandler = () => this.answer('closeHandler');
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  refreshView(): void {
    const { lab_content, lab_hint } = this;
    const { title, content, alertType, alertMode, extraData } = this.params.alertInfo;
    const isPlain = alertMode === AlertMode.Normal;
    this.lab_title.text = title;
    this.switchUIAni.index = alertType;
    this.showTitle(!!title);

    lab_content.text = content;
    lab_content.align = isPlain || lab_content.lineCount <= 1 ? 'center' : 'left';
    lab_hint.visible = !isPlain;
    lab_hint.text = alertHint(alertMode, extraData);

    const room = isPlain ? TEXT_HEIGHT_WITHOUT_HINT_PX : TEXT_HEIGHT_PX;
    lab_content.height = Math.max(room, lab_content.textHeight);
    this.box_panel.height = HEIGHT_PX + lab_content.height - room;
  }

  /** Without a title the ribbon is hidden, and the cat moves down to hold on to the board. */
  private showTitle(hasTitle: boolean): void {
    this.img_ribbon.visible = hasTitle;
    this.img_cat.top = hasTitle ? -160 : -138;
    this.img_pawLeft.top = this.img_pawRight.top = hasTitle ? -34 : -18;
  }

  private answer(handler: 'confirmHandler' | 'cancelHandler' | 'closeHandler'): void {
    try {
      call(this.params.alertInfo[handler]);
    } finally {
      // Close the alert even if its handler throws, or the player would be stuck behind it.
      UIManager.shutdown(this);
    }
  }
}
