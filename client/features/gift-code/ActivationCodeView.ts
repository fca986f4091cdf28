// The welfare hub's page for redeeming gift codes.
import { box, image, input, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { board, onColor, onPaper, textButton } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** The id of the hero who stands on the page. */
const HOST_HERO_ID = 901003;

/**
 * The page has a fixed size and is centred within the hub's margins. The names given here become
 * the fields that `ActivationCodeView` uses. The input lies over `img_field` with the same top and
 * height but begins 20 further in on each side, 70 against 50, so the text keeps clear of the
 * frame.
 */
const ActivationCodeUI = layout('ui.Activity.ActivationCodeUI', {
  box_room: box(hubPageMargins, {
    box_page: box(
      { width: 690, height: 880, centerX: 0, centerY: 0 },
      {
        img_stage: image({ skin: 'res/effect/shouchong.png' }),
        row_first: row(
          { centerX: 0, top: 100, align: 'middle' },
          {
            lab_enter: label({ ...onColor(34), text: '输入您的' }),
            img_code: image({ skin: 'res/activationcode/jihuoma.png' }),
          },
        ),
        row_second: row(
          { centerX: 0, top: 162, align: 'middle' },
          {
            lab_get: label({ ...onColor(34), text: '可以兑换相应的' }),
            img_gift: image({ skin: 'res/activationcode/libao.png' }),
            lab_end: label({ ...onColor(34), text: '哦！' }),
          },
        ),
        box_hero: view(() => HeroAniItemView, { x: 120, y: 334, scaleX: 0.4, scaleY: 0.4 }),
        img_chest: image({ skin: 'res/activationcode/baoxiang.png', x: 366, y: 352 }),
        box_form: box(
          { left: 20, right: 20, top: 600, height: 264 },
          {
            img_board: image({ ...board, fill: true }),
            img_field: image({
              skin: 'res/common/bg/shurudi.png',
              sizeGrid: '16,16,16,16',
              left: 50,
              right: 50,
              top: 46,
              height: 76,
            }),
            input_account: input({
              ...onPaper(32),
              prompt: '请输入激活码',
              promptColor: '#b98a5a',
              align: 'center',
              left: 70,
              right: 70,
              top: 46,
              height: 76,
            }),
            btn_getReward: scaleButton({ ...textButton('领取礼包', 'green'), width: 260, centerX: 0, bottom: 42 }),
          },
        ),
      },
    ),
  }),
});

/**
 * Sends the typed code and shows the host hero. The gift itself is paid out by the feature's
 * command for the answer, not by this page.
 */
export class ActivationCodeView extends screen(() => ActivationCodeUI) {
  protected override createChildren(): void {
    this.btn_getReward.clickHandler = () => this.redeem();
    // A tap on the hero opens the preview of that same hero.
    this.box_hero.reset(HOST_HERO_ID, true, () => UIManager.startup('HeroPreviewView', { heroID: HOST_HERO_ID }));
  }

  /**
   * Called by the mediator when an answer arrives.
   */
  clear(): void {
    this.input_account.text = '';
  }

  /**
   * An empty field is met with a toast, and nothing is sent. Any other text goes to the server as
   * typed, and the server decides whether it is a valid code.
   */
  private redeem(): void {
    const cdk = this.input_account.text;
    if (cdk) SocketManager.sendMsg('c2s_get_cdkey_gift_request', { cdk });
    else UIManager.showToast('请输入激活码。');
  }
}

export class ActivationCodeViewMediator extends ScreenMediator<ActivationCodeView> {
  /**
   * The handler does not look at the result, so the field is emptied after a refusal as well as
   * after a success.
   */
  override interests = [on('s2c_get_cdkey_gift_response', () => this.view.clear())];
}

/**
 * Adds the screen's name to the `Screens` interface by declaration merging. The type `object` asks
 * for no particular parameters.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    ActivationCodeView: object;
  }
}
