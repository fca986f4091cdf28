// The rows of the inbox's message list and mail list.
import { GameData } from '../../app/GameData.ts';
import { html, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { onPaper } from '../../ui/common/styles.ts';
import type { MailInfo } from './MailInfo.ts';
import type { MessageInfo } from './MessageInfo.ts';

/** For dates and other small print on paper. */
export const FADED_INK = '#a06a34';

/**
 * The parts are fitted by hand into a row 620 wide. The time ends at 14 + 104 = 118, and the text
 * starts at 130 and stops 20 before the edge, which leaves it 470 to wrap in.
 */
const MessageItemUI = layout(
  'ui.Message.MessageItemUI',
  {
    img_row: rowBackground(),
    box_avatar: view(() => AvatarUI, { x: 16, y: 12, scaleX: 0.5, scaleY: 0.5 }),
    lab_time: label({ ...onPaper(21, FADED_INK), x: 14, y: 116, width: 104, align: 'center' }),
    lab_message: html({
      ...onPaper(25),
      left: 130,
      right: 20,
      top: 8,
      bottom: 14,
      leading: 4,
      verticalAlign: 'middle',
    }),
  },
  { width: 620, height: 163 },
);

export class MessageItemView extends viewOf(() => MessageItemUI) {
  /**
   * Fills the row from one message. The age is worked out against the present game time, so it
   * stays as drawn until the row is shown again.
   */
  show(message: MessageInfo): void {
    this.lab_time.text = message.timeFormat(GameData.getNowTime());
    this.lab_message.text = message.textFormat({ iconSize: 30, isOnPaper: true });
    message.setAvatar(this.box_avatar.img_avatar);
  }
}

/**
 * The theme does not wrap, because the line with the remaining days follows closely below it.
 */
const MailItemUI = layout(
  'ui.Message.MailItemUI',
  {
    img_row: rowBackground(),
    img_type: image({ skin: 'res/message/youjian.png', x: 16, centerY: -3 }),
    lab_theme: html({ ...onPaper(27), x: 146, y: 26, wordWrap: false }),
    lab_time: label({ ...onPaper(23, FADED_INK), x: 146, y: 70 }),
  },
  { width: 620, height: 128 },
);

export class MailItemView extends viewOf(() => MailItemUI) {
  /**
   * Sets all the changing parts on each call, so a row that showed another mail before keeps
   * nothing of it.
   */
  show(mail: MailInfo): void {
    const letter = mail.isRead ? 'res/message/youjiankai.png' : 'res/message/youjian.png';
    // An attachment outranks the state of the letter: a read mail that still holds a parcel shows
    // the parcel, and only after the claim the opened letter.
    this.img_type.skin = mail.hasAttachment ? 'res/message/fujian.png' : letter;
    this.lab_theme.text = mail.title();
    // The days come from leftTime, which counts a begun day as a whole one and stops at 0.
    this.lab_time.text = `有效期：${mail.leftTime()}天`;
  }
}
