// The player's profile card, with the switches for music, sounds and duels.
import { GameData } from '../../app/GameData.ts';
import { GameTool, SDKType } from '../../app/GameTool.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { box, column, image, input, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { SwitchButton } from '../../ui/common/SwitchButton.ts';
import { board, field, onPaper, shade, TEXT_POWER, textButton, title } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { AlertInfoType, UIManager } from '../../ui/UIManager.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';

/** The native app editions, which also show the user agreement and sign-out buttons. */
const APPS: readonly SDKType[] = [
  SDKType.QVNE_IOS_PLTX,
  SDKType.QVNE_IOS_KRBD,
  SDKType.QVNE_Android_Quick,
  SDKType.QVNE_IOS_Quick,
];
/** The `viewType` that shows the user agreement without asking for acceptance. */
const READ_ONLY = 1;
/**
 * The height without the app editions' buttons. With them the panel is 636 + 92 = 728 px high.
 */
const HEIGHT_PX = 636;
/** The extra height for the app editions' row of buttons. */
const APP_ROW_PX = 92;

/**
 * The icon and caption of one switch, to be spread into a column ahead of the switch itself.
 * `icon` is a file name in `res/setting` without its extension.
 */
const option = (icon: string, text: string) => ({
  img_icon: image({ skin: `res/setting/${icon}.png` }),
  lab_option: label({ ...onPaper(26), text }),
});

/**
 * Rows down to `row_app` hang from the top of the panel, but `row_version` hangs from the bottom.
 * When `onOpen` makes the panel higher, only the version line moves down, and that clears the
 * space for `row_app` at 560. The name sits in an input that is not editable; changing it goes
 * through `ReviseNameView`.
 */
const SettingUI = layout('ui.Setting.SettingUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 640, height: HEIGHT_PX, centerX: 0, centerY: 0 },
        {
          img_board: image({ ...board, fill: true }),
          img_title: title('个 人 信 息'),
          box_card: box(
            { left: 34, right: 34, top: 66, height: 248 },
            {
              img_field: image({ ...field, fill: true }),
              box_avatar: view(() => AvatarUI, { x: 18, y: 16, scaleX: 0.84, scaleY: 0.84 }),
              lab_QRCode: label({
                ...onPaper(24),
                text: '查看二维码',
                color: '#2b7fc4',
                underline: true,
                x: 42,
                y: 198,
              }),
              img_name: image({
                ...field,
                skin: 'res/common/bg/shurudi.png',
                sizeGrid: '16,16,16,16',
                x: 204,
                y: 24,
                width: 286,
                height: 56,
              }),
              input_username: input({ ...onPaper(30), x: 222, y: 24, width: 250, height: 56, editable: false }),
              btn_modifyname: scaleButton({ skin: 'res/setting/gaiming.png', x: 500, y: 20 }),
              row_level: row(
                { x: 206, y: 102, gap: 12, align: 'middle' },
                {
                  lab_lv: label(onPaper(28)),
                  progress_exp: maskProgress({ skin: 'res/common/bg/jingyan.png', sizeGrid: '0,12,0,12', width: 230 }),
                },
              ),
              row_power: row(
                { x: 206, y: 164, gap: 12, align: 'middle' },
                {
                  img_power: image({ skin: 'res/common/icon/zhanlibipin.png' }),
                  lab_power: label({ ...onPaper(28), text: '战斗力' }),
                  lab_fighting: label(onPaper(36, TEXT_POWER)),
                },
              ),
            },
          ),
          row_switches: row(
            { centerX: 0, top: 336, gap: 56 },
            {
              box_music: column(
                { align: 'middle', gap: 10 },
                { ...option('yinyue', '背景音乐'), switch_music: view(() => SwitchButton) },
              ),
              box_sound: column(
                { align: 'middle', gap: 10 },
                { ...option('yinxiao', '游戏音效'), switch_sound: view(() => SwitchButton) },
              ),
              box_pk: column(
                { align: 'middle', gap: 10 },
                { ...option('juedou', '比武决斗'), switch_pk: view(() => SwitchButton) },
              ),
            },
          ),
          row_app: row(
            { centerX: 0, top: 560, gap: 40 },
            {
              btn_agreement: scaleButton({ ...textButton('用户协议', 'blue'), width: 220 }),
              btn_logout: scaleButton({ ...textButton('返回登录', 'orange'), width: 220 }),
            },
          ),
          row_version: row(
            { centerX: 0, bottom: 42, gap: 30 },
            { lab_version: label(onPaper(22)), lab_corporation: label(onPaper(22)) },
          ),
          btn_close: closeButton(),
        },
      ),
    },
  ),
});

/**
 * `createChildren` connects the buttons and switches, and `onOpen` fills in the player's values,
 * so that a new opening shows the present state. The name has its own method because it can change
 * while the card is open.
 */
export class SettingView extends screen(() => SettingUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_modifyname.clickHandler = () => UIManager.startup('ReviseNameView');
    this.lab_QRCode.on('click', this, () => UIManager.startup('QRCodeProfileView'));
    this.btn_agreement.clickHandler = () => UIManager.startup('UserAgreementView', { viewType: READ_ONLY });
    // The tap itself only asks. Going back to the login happens in the alert's callback, so
    // closing the question without confirming leaves the player signed in.
    this.btn_logout.clickHandler = () =>
      UIManager.showAlert(
        '要返回登录界面吗?',
        () => GameData.AppProxy.back2Login(),
        null,
        AlertInfoType.CANCEL_CONFIRM,
      );
    // `toggleSound` takes the music first and the sounds second. Each switch passes its own state
    // and null for the one it does not control, so swapping the arguments would make the music
    // switch act on the sounds.
    this.switch_music.clickHandler = () => GameData.SoundProxy.toggleSound(this.switch_music.selected, null);
    this.switch_sound.clickHandler = () => GameData.SoundProxy.toggleSound(null, this.switch_sound.selected);
    // Unlike the two above, this one does not read the switch: `toggleDuels` works from `allowPK`.
    this.switch_pk.clickHandler = () => this.toggleDuels();
  }

  protected override onOpen(): void {
    const { userInfo } = GameData.UserProxy;
    const { isMusicOpen, isSoundOpen } = GameData.SoundProxy;
    const isApp = APPS.includes(GameTool.SDK_TYPE);
    // Visibility and height must follow the same condition. The row without the extra height would
    // run into the version line, and the height without the row would leave a gap.
    this.row_app.visible = isApp;
    this.box_panel.height = HEIGHT_PX + (isApp ? APP_ROW_PX : 0);

    userInfo.setAvatar(this.box_avatar.img_avatar);
    this.refreshName();
    this.lab_lv.text = `LV.${userInfo.lv}`;
    // The experience needed at this level. If the table has no entry, or has 0, the bar is hidden
    // and the division is skipped.
    const needed = GameData.tables.lv.exp.get(userInfo.lv);
    this.progress_exp.visible = !!needed;
    // The bar takes a fraction: 150 of 600 experience gives 0.25.
    if (needed) this.progress_exp.value = userInfo.exp / needed;
    this.lab_fighting.text = formatNum2Str(userInfo.battlevalue);

    // The switches start from the stored settings, not from where they were left when the card was
    // last open.
    this.switch_music.selected = isMusicOpen;
    this.switch_sound.selected = isSoundOpen;
    // `allowPK` is a number in which 0 means off, but the switch takes a boolean.
    this.switch_pk.selected = userInfo.allowPK !== 0;
    this.lab_version.text = `版本号：${GameTool.GameVersion}`;
    this.lab_corporation.text = GameTool.DeveloperName;
  }

  /**
   * Reads the name from `userInfo` instead of taking it as an argument, so `onOpen` and the
   * mediator can both call it at any time while the card exists.
   */
  refreshName(): void {
    this.input_username.text = GameData.UserProxy.userInfo.name;
  }

  /**
   * Changes the local value first and then sends that same value, so 1 becomes 0 and `allow_pvp:
   * 0` goes out. The local value is the one `onOpen` shows next time, and a second tap flips it
   * back without waiting for a reply.
   */
  private toggleDuels(): void {
    const { userInfo } = GameData.UserProxy;
    userInfo.allowPK = userInfo.allowPK ? 0 : 1;
    SocketManager.sendMsg('c2s_set_allow_pvp_request', { allow_pvp: userInfo.allowPK });
  }
}

/**
 * The rename popup is started from this card, so the name can change after `onOpen` has read it.
 * Only the name is read again; the other values wait for the next opening.
 */
export class SettingViewMediator extends ScreenMediator<SettingView> {
  override interests = [on(EnumCoreNotify.NicknameChanged, () => this.view.refreshName())];
}

/**
 * `object` asks for no particular fields, which fits a card that takes all its values from the
 * proxies.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    SettingView: object;
  }
}
