import { cutToWidth } from '../../../common/rules/rename.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, input, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { board, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { inputFrame, inputText, restrictInput } from './controls.ts';

const FamilyNoticeUI = layout('ui.Family.familyNoticeUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 620, height: 440, centerX: 0, centerY: -80 },
        {
          img_title: title('家族公告'),
          img_content: image(
            { ...inputFrame, left: 40, right: 40, y: 68, height: 196 },
            { input_content: input({ ...inputText('点击文本框输入公告内容'), top: 16, multiline: true, leading: 8 }) },
          ),
          lab_limit: label({ ...onPaper(23), right: 44, y: 274 }),
          btn_cancel: scaleButton({ ...textButton('取 消', 'blue'), width: 200, centerX: -124, bottom: 36 }),
          btn_confirm: scaleButton({ ...textButton('确 定', 'orange'), width: 200, centerX: 124, bottom: 36 }),
        },
      ),
    },
  ),
});

/** The editor of the family's notice. It always starts blank. */
export class FamilyNoticeView extends screen(() => FamilyNoticeUI) {
  protected override createChildren(): void {
    const { noticeLimitChar } = GameData.tables.family;
    this.btn_cancel.clickHandler = () => this.leave();
    this.btn_confirm.clickHandler = () => this.submit();
    restrictInput(this.input_content, text => cutToWidth(text.replaceAll(' ', ''), noticeLimitChar));
    this.lab_limit.text = `最多可输入${noticeLimitChar / 2}字`;
  }

  private submit(): void {
    const content = this.input_content.text;
    if (!content) {
      UIManager.showToast('请输入公告内容！');
      return;
    }
    this.leave();
    if (SocketManager.sendMsg('c2s_set_family_notice_req', { content }))
      GameData.FamilyProxy.familyInfo.notice = content;
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyNoticeView: object;
  }
}
