// A QR code with the player's identity, which customer service can read from a screenshot.
import { formatDate } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { md5 } from '../../net/md5.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { board, onPaper, shade } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { drawQRCode } from './qrCode.ts';

const SIZE_PX = 500;

/**
 * `img_qrcode` has no size of its own, since its drawing is scaled to fit `box_code`. `box_avatar`
 * comes after it and so lies over the centre of the code.
 */
const QRCodeProfileUI = layout('ui.Setting.QRCodeProfileUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_card: box(
        { width: 620, height: 760, centerX: 0, centerY: 0 },
        {
          img_board: image({ ...board, fill: true }),
          box_code: box(
            { width: SIZE_PX, height: SIZE_PX, centerX: 0, centerY: -55 },
            {
              img_qrcode: box(),
              box_avatar: view(() => AvatarUI, { centerX: 0, centerY: 0, scaleX: 0.6, scaleY: 0.6 }),
            },
          ),
          lab_hint: label({
            ...onPaper(24),
            text: '如遇游戏问题，可将此二维码截图发送给官方客服',
            centerX: 0,
            bottom: 72,
          }),
        },
      ),
    },
  ),
});

export class QRCodeProfileView extends screen(() => QRCodeProfileUI) {
  protected override onOpen(): void {
    GameData.UserProxy.userInfo.setAvatar(this.box_avatar.img_avatar);
    // The code is drawn at one px per module, and `drawQRCode` returns the modules per side. A
    // code of 125 modules is thus scaled by 500 / 125 = 4. Drawing at each opening also keeps the
    // level and time in it current.
    this.img_qrcode.scale(SIZE_PX / drawQRCode(this.img_qrcode, describePlayer()));
  }

  /**
   * The layout has no close button, so a click on the view itself closes it.
   */
  protected override onOpened(): void {
    this.on('click', this, this.leave);
  }
}

/**
 * The account goes in only as its MD5 digest, while name, level and server stay readable. Longer
 * text can need more modules, which makes each one smaller in the fixed 500 px.
 */
function describePlayer(): string {
  const { account, name, lv } = GameData.UserProxy.userInfo;
  const description = {
    UID: md5(account),
    角色: name,
    等级: lv,
    区服: SocketManager.serviceID,
    时间: formatDate(GameData.getNowTime()),
  };
  return JSON.stringify(description, null, 4);
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    QRCodeProfileView: object;
  }
}
