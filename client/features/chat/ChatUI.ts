/*
 * Lays out the chat window as a tree of named controls, without behaviour of its own. ChatView
 * extends a class built from ChatUI and reaches the controls by these names, so a name changed
 * here must change there too. Several controls share one place, such as the input row and the
 * read-only label at the bottom, and ChatView sets which of them is visible.
 */
import { SystemID } from '../../../common/ids.ts';
import { box, image, input, label, tabs } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { backButton, listField } from '../../ui/common/frames.ts';
import { board, onColor, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { customPanel, scaleButton } from '../../ui/widgets/controls.ts';
import { ChatItemView, LINE_WIDTH_PX } from './ChatItemView.ts';

/**
 * The tabs and the arrow below them have to move by the same step. For the third tab both go to 2
 * * 212 = 424, and the arrow image keeps its own offset of 120 inside its box.
 */
export const TAB_STEP_PX = 212;
/** Where the lines begin while no announcement is pinned above them. */
export const LINES_TOP_PX = 154;

/**
 * The index gives only the position: 0, 212 or 424. Which channel a tab opens follows from the
 * order item0 to item2, which must match CHANNEL_OF_TAB in ChatView.
 */
const tab = (index: number, text: string) =>
  scaleButton({
    skin: 'res/chat/pindao.png',
    stateNum: 2,
    x: index * TAB_STEP_PX,
    label: text,
    labelStyle: { ...onColor(32), centerY: -3 },
  });

/**
 * input_content has no width here because ChatView sets it for each channel. Beside the horns it
 * is 326, so it ends at 18 + 326 = 344, just left of box_cost at 352; otherwise it is 436 and ends
 * at 454, within the 472 of its background.
 */
export const ChatUI = layout('ui.Chat.ChatUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 692, centerX: 0, top: 110, bottom: 90 },
        {
          img_title: title('聊 天'),
          img_field: listField(142, 128),
          tab_type: tabs({ x: 34, y: 54 }, { item0: tab(0, '世界'), item1: tab(1, '家族'), item2: tab(2, '系统') }),
          box_tabTypeArrow: box({ y: 122 }, { img_arrow: image({ skin: 'res/chat/jiantou.png', x: 120 }) }),
          box_empty: box(
            { width: 600, height: 370, centerX: 0, centerY: 40 },
            {
              img_empty: image({ skin: 'res/chat/kong.png', centerX: 0 }),
              lab_empty: label({ text: '这里静悄悄的，只有呼噜声', ...onPaper(28), centerX: 0, bottom: 0 }),
            },
          ),
          panel_chat: customPanel({ x: 38, width: LINE_WIDTH_PX, top: LINES_TOP_PX, bottom: 138 }),
          img_pinned: image({ skin: 'res/chat/zhiding.png', sizeGrid: '22,22,26,22', left: 30, right: 30, top: 146 }),
          box_system: view(() => ChatItemView, { x: 42, y: LINES_TOP_PX }),
          box_input: box(
            { left: 30, right: 30, bottom: 38, height: 80 },
            {
              img_inputbg: image({ skin: 'res/chat/shuru.png', sizeGrid: '22,22,22,22', width: 472, height: 72, y: 2 }),
              input_content: input({ ...onPaper(27), prompt: '请输入文字', x: 18, y: 8, height: 60, keepsFocus: true }),
              box_cost: box(
                { x: 352, y: 14, width: 112, height: 48 },
                {
                  img_cost: image({ skin: getItemIcon(SystemID.HORN), width: 46, height: 46 }),
                  lab_number: label({ ...onPaper(22), x: 48, centerY: 0 }),
                },
              ),
              btn_send: scaleButton({ ...textButton('发送', 'green'), width: 150, right: 0 }),
            },
          ),
          lab_readOnly: label({ text: '喵星广播站：只管听，不用回', ...onPaper(26), centerX: 0, bottom: 64 }),
        },
      ),
      btn_close: backButton(),
    },
  ),
});
