import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { box, html, image, label, panel } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { board, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { lookOf } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { FADED_INK } from './inbox-rows.ts';
import type { MailInfo } from './MailInfo.ts';

const SLOT_COUNT = 5;
const EMPTY_SLOT = 'res/common/bg/zhuangbei.png';

const MailItemBoxUI = layout(
  'ui.Mail.MailItemBoxUI',
  {
    img_itemBg: image({ skin: EMPTY_SLOT, fill: true }),
    img_item: image({ width: 88, height: 88, centerX: 0, centerY: 0 }),
    lab_number: label({ font: '7-export', fontSize: 28, color: '#ffe122', right: 8, bottom: 4 }),
  },
  { width: 108, height: 108 },
);

/** One slot for an attachment. */
class MailItemBoxView extends viewOf(() => MailItemBoxUI) {
  show(item: ItemInfo | undefined): void {
    const look = item && lookOf(item.id);
    this.img_itemBg.skin = look?.frame ?? EMPTY_SLOT;
    this.img_item.skin = look?.icon ?? '';
    this.lab_number.text = item ? numberFormat(item.amount) : '';
    if (item) UIManager.addTipItem(this, item.id);
    else UIManager.removeTip(this);
  }
}

const caption = (text: string, y: number) => label({ text, ...onPaper(28), x: 42, y });
const sheet = (y: number, x: number, height: number) =>
  image({ skin: 'res/mail/shurukuan.png', sizeGrid: '18,18,18,18', left: x, right: 42, y, height });
const action = (text: string, color: 'green' | 'orange') =>
  scaleButton({ ...textButton(text, color), width: 250, centerX: 0, bottom: 40 });

const MailUI = layout('ui.Mail.MailUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 660, height: 830, centerX: 0, centerY: 0 },
        {
          img_title: title('邮 件'),
          lab_fromCaption: caption('来自：', 80),
          img_from: sheet(68, 128, 56),
          lab_from: label({ ...onPaper(28), x: 146, y: 80 }),
          lab_time: label({ ...onPaper(24, FADED_INK), right: 60, y: 83 }),
          lab_titleCaption: caption('主题：', 148),
          img_subject: sheet(136, 128, 56),
          lab_subject: html({ ...onPaper(28), x: 146, y: 148, wordWrap: false }),
          lab_contentCaption: caption('内容：', 208),
          img_content: image({ skin: 'res/mail/xinzhi.png', x: 42, y: 248 }),
          panel_content: panel(
            { left: 72, right: 72, y: 276, height: 226 },
            { lab_content: html({ ...onPaper(32), left: 0, right: 0, leading: 10 }) },
          ),
          lab_itemCaption: caption('附件：', 542),
          list_item: list(() => MailItemBoxView, { columns: SLOT_COUNT, spaceX: 9, x: 42, y: 584 }),
          btn_getitem: action('领取附件', 'green'),
          btn_delete: action('删除已读', 'orange'),
          btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', left: -14, top: -24 }),
        },
      ),
    },
  ),
});

/** Shows the mail that the inbox has just opened. */
export class MailView extends screen(() => MailUI) {
  private mail: MailInfo | undefined;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.box_bg.on('click', this, this.leave);
    this.btn_getitem.clickHandler = () =>
      GameData.ItemProxy.requestGains('c2s_get_mail_attachment_request', { id: this.mail!.id });
    this.btn_delete.clickHandler = () => GameData.MessageProxy.requestDelete(this.mail!);
  }

  protected override onOpen(): void {
    this.mail = GameData.MessageProxy.getCurMail();
    if (this.mail) this.refreshView();
  }

  protected override onOpened(): void {
    if (!this.mail) this.leave();
  }

  protected override onClose(): void {
    GameData.MessageProxy.curMailID = undefined;
  }

  /** Closes instead when the mail is gone, or when a reconnect has replaced it with a brief that has no content. */
  refreshView(): void {
    const { mail } = this;
    if (!mail || mail !== GameData.MessageProxy.getCurMail()) {
      this.leave();
      return;
    }
    this.lab_from.text = mail.sender;
    this.lab_time.text = `${mail.leftTime()}天后到期`;
    this.lab_subject.text = mail.title();
    this.lab_content.text = mail.textFormat();
    const slots = Array.from({ length: SLOT_COUNT }, (_, index) => index);
    this.list_item.show(slots, (slot, index) => slot.show(mail.attachments[index]));
    this.btn_getitem.visible = mail.attachments.length > 0;
    this.btn_delete.visible = !this.btn_getitem.visible;
  }
}

export class MailViewMediator extends ScreenMediator<MailView> {
  override interests = [
    on(['s2c_get_mail_attachment_response', 's2c_delete_mail_response', 's2c_mail_list_notify'], () =>
      this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MailView: object;
  }
}
