// The customer service popup.
import { GAME_TITLE } from '../../../common/brand.ts';
import { GameTool } from '../../app/GameTool.ts';
import { box, image, label, panel } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { board, field, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** A placeholder that is no valid QQ number. Operators set their own text in `GameTool.CustomerService`. */
const QQ = '00000';
/**
 * The line breaks and the four spaces before the second and third lines are part of the text, so
 * indenting this literal differently changes what the label receives.
 */
const WELCOME = `亲爱的玩家您好！
    欢迎来到《${GAME_TITLE}》，游戏内如有遇到任何问题，请及时联系QQ客服，喵喵小助手全天在线，欢迎来撩。QQ：${QQ}。
    祝您游戏愉快!`;

/**
 * `img_operator` starts 166 px above the panel and comes before `img_board`, so the board covers
 * the part of the picture that reaches into the panel. `panel_content` lies inside `img_field`
 * with a margin of 20 to 26 px; change the insets of both together.
 */
const ServiceUI = layout('ui.Setting.ServiceUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 600, height: 560, centerX: 0, centerY: 40 },
        {
          img_operator: image({ skin: 'res/setting/kefu.png', centerX: 0, top: -166 }),
          img_board: image({ ...board, fill: true }),
          img_title: title('客 服'),
          img_field: image({ ...field, left: 30, right: 30, top: 64, bottom: 136 }),
          panel_content: panel(
            { left: 56, right: 56, top: 88, bottom: 156 },
            { lab_content: label({ ...onPaper(27), wordWrap: true, leading: 15, left: 0, right: 0 }) },
          ),
          btn_colse: scaleButton({ ...textButton('确 定', 'green'), width: 200, centerX: 0, bottom: 38 }),
          btn_colse2: closeButton(),
        },
      ),
    },
  ),
});

export class ServiceView extends screen(() => ServiceUI) {
  protected override createChildren(): void {
    this.btn_colse.clickHandler = this.btn_colse2.clickHandler = () => this.leave();
    // `||` and not `??`, so an empty operator text falls back to the welcome as well. The text is
    // set while the children are created, not at each opening.
    this.lab_content.text = GameTool.CustomerService || WELCOME;
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ServiceView: object;
  }
}
