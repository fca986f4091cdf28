// The rename popup.
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { box, image, input, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { board, field, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/**
 * `img_field` and `input_username` share the same top and height, but the input is inset 20 px
 * more on each side, which keeps the text off the field's edge. Move them together.
 */
const ReviseNameUI = layout('ui.Setting.ReviseNameUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 560, height: 380, centerX: 0, centerY: 0 },
        {
          img_board: image({ ...board, fill: true }),
          img_title: title('换 个 名 字'),
          img_field: image({ ...field, left: 50, right: 50, top: 72, height: 84 }),
          input_username: input({
            ...onPaper(32),
            prompt: '点击文本框输入名字',
            promptColor: '#b98a5a',
            align: 'center',
            left: 70,
            right: 70,
            top: 72,
            height: 84,
          }),
          box_cost: row(
            { centerX: 0, top: 182, gap: 8, align: 'middle' },
            { lab_cost: label(onPaper(28)), img_costItem: image({ width: 44, height: 44 }) },
          ),
          btn_change: scaleButton({ ...textButton('就叫这个', 'green'), width: 220, centerX: 0, bottom: 40 }),
          btn_close: closeButton(),
        },
      ),
    },
  ),
});

export class ReviseNameView extends screen(() => ReviseNameUI) {
  protected override createChildren(): void {
    const { input_username, box_cost, lab_cost, img_costItem } = this;
    this.btn_close.clickHandler = () => this.leave();
    this.btn_change.clickHandler = () => this.rename();
    // Takes out ordinary spaces at each input, so "喵 喵" becomes "喵喵" before `rename` can read it.
    // Other white space, such as a tab or a full-width space, stays.
    input_username.on('input', this, () => {
      input_username.text = input_username.text.replaceAll(' ', '');
    });
    // The cost is read while the children are created. Without one the whole row is hidden, and
    // the return below leaves its label and icon unset.
    const { cost } = GameData.RenameProxy;
    box_cost.visible = cost !== undefined;
    if (!cost) return;
    lab_cost.text = `消耗:${cost.number}`;
    img_costItem.skin = getItemIcon(cost.id);
  }

  /**
   * The text is sent before it may be cleared, since `clear` empties the field that the request
   * reads. Nothing closes the popup here; that waits for `NicknameChanged`.
   */
  private rename(): void {
    const { input_username } = this;
    GameData.RenameProxy.requestRename(input_username.text);
    // Entering the current name only empties the field, and the popup stays open for another try.
    if (input_username.text === GameData.UserProxy.userInfo.name) this.clear();
  }

  /**
   * Not private, because the mediator calls it too when the server turns a name down.
   */
  clear(): void {
    this.input_username.text = '';
  }
}

export class ReviseNameViewMediator extends ScreenMediator<ReviseNameView> {
  /**
   * Success and failure arrive by different ways. `NicknameChanged` shows the toast and closes the
   * popup, while a reply with a nonzero `result` only clears the field. A reply with result 0 does
   * nothing here.
   */
  override interests = [
    on(EnumCoreNotify.NicknameChanged, () => {
      UIManager.showToast('修改成功');
      this.view.leave();
    }),
    on('s2c_player_rename_ret', ({ result }) => {
      if (result) this.view.clear();
    }),
  ];
}

/**
 * Adds the name to the screens that the type checker knows. The entry in the feature's `screens`
 * is what supplies the class.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    ReviseNameView: object;
  }
}
