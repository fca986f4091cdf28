/*
 * Lays out the friend screen as data: a shaded background, one panel and a row of three tabs under
 * it. The panel holds a list field shared by all tabs, with a placeholder for an empty list, and a
 * stack of three headers laid over each other. Nothing here reacts to input. FriendView keeps the
 * tab and the header on the same index, moves the list field, sets the texts and attaches the
 * handlers by the names given here.
 */
import { box, image, label, row, stack, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { FriendItemView } from '../../ui/common/FriendItemView.ts';
import { backButton } from '../../ui/common/frames.ts';
import { board, field, onColor, onPaper, shade, TEXT_POWER, textButton, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/**
 * The rightmost header buttons end flush with this width: 436 + 184 = 620.
 */
const HEADER = { width: 620, height: 76 };
/** The `top` of the list's field under a header of one line, and under one that also has the source switch. */
export const LIST_TOP_PX = { plain: 140, withSources: 208 };

/**
 * Both tab strips use this builder, so their images must hold two states. The label sits 4 pixels
 * above the middle.
 */
const tab = (skin: string, x: number, text: string, fontSize: number) =>
  scaleButton({ skin, stateNum: 2, x, label: text, labelStyle: { ...onColor(fontSize), centerY: -4 } });
/**
 * The steps of 228 here and 208 below are the distances between tabs, so index 2 starts at x 456.
 */
const listTab = (index: number, text: string) => tab('res/friendlist/fenye.png', index * 228, text, 36);
const sourceTab = (index: number, text: string) => tab('res/friendlist/laiyuan.png', index * 208, text, 26);

/**
 * The third header is the tightest: 0 to 164, the countdown from 176, then 288 to 428 and 436 to
 * 620. A wider button needs the others moved.
 */
const headerButton = (text: string, color: Parameters<typeof textButton>[1], x: number, width = 184) =>
  scaleButton({ ...textButton(text, color), labelStyle: { ...onColor(30), centerY: -3 }, x, width, height: 76 });
const counterRow = { x: 8, centerY: -2, gap: 14, align: 'middle' } as const;
const counter = () => label(onPaper(34, TEXT_POWER));

/**
 * The source switch hangs below its header, at 54 + 82 = 136 in the panel. That is why the list
 * field starts at 208 with it, while 140 is enough below a plain header, which ends at 130.
 */
export const FriendUI = layout('ui.Friend.FriendUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 692, centerX: 0, top: 110, bottom: 126 },
        {
          img_title: title('好 友'),
          box_list: image(
            { ...field, left: 26, right: 26, top: LIST_TOP_PX.withSources, bottom: 34 },
            {
              box_empty: box(
                { width: 620, height: 440, centerX: 0, centerY: 0 },
                {
                  img_empty: image({ centerX: 0 }),
                  lab_empty: label({ ...onPaper(28), centerX: 0, bottom: 0 }),
                },
              ),
              list_friend: list(() => FriendItemView, { columns: 1, x: 8, width: 630, top: 8, bottom: 8 }),
            },
          ),
          stack_view: stack(
            { x: 36, y: 54 },
            {
              item0: box(HEADER, {
                row_friends: row(counterRow, {
                  lab_friends: label({ text: '好友', ...onPaper(34) }),
                  lab_friendnum: counter(),
                }),
                btn_allsend: headerButton('一键赠送', 'green', 436),
                radio_friendtype: tabs(
                  { centerX: 0, y: 82 },
                  { item0: sourceTab(0, '平台好友'), item1: sourceTab(1, '游戏好友') },
                ),
              }),
              item1: box(HEADER, {
                row_enemies: row(counterRow, {
                  lab_enemies: label({ text: '仇人', ...onPaper(34) }),
                  lab_villain: counter(),
                }),
              }),
              item2: box(HEADER, {
                btn_refresh: headerButton('换一批', 'blue', 0, 164),
                lab_cooldown: label({ ...onPaper(34, TEXT_POWER), x: 176, centerY: -2 }),
                btn_selectall: headerButton('全选', 'orange', 288, 140),
                btn_addfriend: headerButton('一键添加', 'green', 436),
              }),
            },
          ),
        },
      ),
      tab_change: tabs(
        { centerX: 0, bottom: 24 },
        { item0: listTab(0, '好 友'), item1: listTab(1, '仇 人'), item2: listTab(2, '推荐好友') },
      ),
      btn_close: backButton(),
    },
  ),
});
