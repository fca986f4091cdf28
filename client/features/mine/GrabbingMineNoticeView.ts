import { formatDate } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { html, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { listField } from '../../ui/common/frames.ts';
import { CREAM, onPaper } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { closeOnTaps, emptyNote, listPlace, panelFrame, ROW_WIDTH_PX } from './controls.ts';

const GrsbbingMineNoticeItemUI = layout(
  'ui.GrabbingMine.GrsbbingMineNoticeItemUI',
  {
    img_slate: image({ skin: 'res/grabbingmine/slate.png' }),
    lab_time: label({ ...onPaper(22, CREAM), x: 24, y: 14 }),
    lab_content: html({
      fontSize: 26,
      color: '#fde022',
      strokeColor: '#000000',
      stroke: 2,
      leading: 4,
      left: 24,
      right: 24,
      top: 48,
      bottom: 14,
      verticalAlign: 'middle',
    }),
  },
  { width: ROW_WIDTH_PX, height: 132 },
);

class MineNoticeItemView extends viewOf(() => GrsbbingMineNoticeItemUI) {
  show({ time, content }: { time: number; content: string }): void {
    this.lab_time.text = formatDate(time, 'MM-DD hh:mm');
    this.lab_content.text = content;
  }
}

const LIST_TOP_PX = 60;

const GrabbingMineNoticeUI = layout(
  'ui.GrabbingMine.GrabbingMineNoticeUI',
  panelFrame('抢矿信息', 1000, {
    img_field: listField(LIST_TOP_PX),
    box_empty: emptyNote('矿区静悄悄，大家都在打盹'),
    list_notice: list(() => MineNoticeItemView, listPlace(LIST_TOP_PX)),
  }),
);

/** Who has taken which mine lately. Notices that arrive while it is open show at its next opening. */
export class GrabbingMineNoticeView extends screen(() => GrabbingMineNoticeUI) {
  protected override createChildren(): void {
    const notices = GameData.GrabbingMineProxy.getNotices();
    closeOnTaps(this);
    this.box_empty.visible = !notices.length;
    this.list_notice.show(notices, (cell, notice) => cell.show(notice));
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GrabbingMineNoticeView: object;
  }
}
