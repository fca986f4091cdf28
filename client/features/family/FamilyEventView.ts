// The family's log: its events, dungeon fights and today's donations.
import { formatDate } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { box, html, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { closeButton, listField } from '../../ui/common/frames.ts';
import { onPaper, TEXT_GOOD, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { customPanel } from '../../ui/widgets/controls.ts';
import { tallBoard, tallShade } from './controls.ts';
import { type LogEntry, logEntries } from './texts.ts';

const ROW_WIDTH_PX = 620;
/**
 * Kept on both sides, so the text wraps at 620 - 2 * 22 = 576 px, and once more below the text.
 */
const ROW_PADDING_PX = 22;

/**
 * Has a width but no height, since the height depends on how many lines the content takes.
 */
const FamilyEventItemUI = layout(
  'ui.Family.FamilyEventItemUI',
  {
    img_row: rowBackground(),
    lab_time: label({ ...onPaper(22, TEXT_GOOD), x: ROW_PADDING_PX, y: 16 }),
    lab_content: html({
      ...onPaper(26),
      x: ROW_PADDING_PX,
      y: 46,
      width: ROW_WIDTH_PX - 2 * ROW_PADDING_PX,
      leading: 6,
    }),
  },
  { width: ROW_WIDTH_PX },
);

class FamilyEventItemView extends viewOf(() => FamilyEventItemUI) {
  show({ time, content }: LogEntry): void {
    this.lab_time.text = `[${formatDate(time, 'MM-DD hh:mm')}]`;
    this.lab_content.text = content;
    // Must come after the content is set, because the label's height follows from its text. A
    // content 60 px high gives a row of 46 + 60 + 22 = 128 px.
    this.height = this.lab_content.y + this.lab_content.height + ROW_PADDING_PX;
  }
}

const FamilyEventUI = layout('ui.Family.familyEventUI', {
  box_bg: box({}, { img_dark: tallShade() }),
  box_view: box(
    {},
    {
      box_panel: image(tallBoard, {
        img_title: title('家族动态'),
        btn_close: closeButton({ right: -8, top: -24 }),
        img_field: listField(58),
        panel_event: customPanel({ width: ROW_WIDTH_PX, centerX: 0, top: 68, bottom: 40 }),
      }),
    },
  ),
});

export class FamilyEventView extends screen(() => FamilyEventUI) {
  /**
   * The rows find their entry here by index, so this must be the same array that the panel was
   * given last.
   */
  private entries: readonly LogEntry[] = [];

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    // Set once. The callback looks up this.entries when a row is drawn, and so follows each later
    // refresh.
    this.panel_event.setRender(FamilyEventItemView, (row, index) => row.show(this.entries[index]!));
  }

  protected override onOpen(): void {
    // The requests go out first, then the log is drawn from what is already known. Each reply
    // draws it again through the mediator.
    this.load();
    this.refreshView();
  }

  load(): void {
    const { FamilyProxy, DonateProxy } = GameData;
    // Today's donations are part of the log. This sends nothing if they were asked for before,
    // since later ones are pushed.
    DonateProxy.requestDonateInfo();
    for (const request of ['c2s_family_history_req', 'c2s_family_dungeon_history_req'] as const) {
      // Both requests must take the same branch. That is why the flag is raised only after the
      // loop: raised inside it, the first request would already switch the second to the other
      // branch.
      if (FamilyProxy.eventFlag) FamilyProxy.requestSever(request);
      else SocketManager.sendMsg(request);
    }
    FamilyProxy.eventFlag = 1;
  }

  refreshView(): void {
    // Replaced before the panel gets the array, or the rows would be drawn from the old entries.
    this.entries = logEntries();
    this.panel_event.reset();
    this.panel_event.setArray(this.entries);
  }
}

export class FamilyEventViewMediator extends ScreenMediator<FamilyEventView> {
  override interests = [
    on(
      [
        's2c_family_history_ret',
        's2c_family_dungeon_history_ret',
        's2c_family_donate_info_ret',
        's2c_family_donate_ret',
      ],
      () => this.view.refreshView(),
    ),
    // The replies may have been lost with the connection.
    on('s2c_player_login_complete_notify', () => this.view.load()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyEventView: object;
  }
}
