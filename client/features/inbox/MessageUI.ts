/*
 * Describes a screen of four tabbed pages as plain layout data. The small builders before the
 * layout give the pages their shared parts: a tab, a picture with a line of text for an empty
 * list, a bottom button and a footnote. The names given to the nodes become the members that
 * MessageView fills, shows, hides and gives handlers. Page and tab of one number belong together,
 * because MessageView turns the stack to the index of the chosen tab.
 */
import { box, image, label, stack, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { FriendItemView } from '../../ui/common/FriendItemView.ts';
import { backButton, listField } from '../../ui/common/frames.ts';
import { board, onColor, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { FADED_INK, MailItemView, MessageItemView } from './inbox-rows.ts';

const page = { fill: true, mouseThrough: true };
/**
 * Shared by the four lists. The rows end 134 above the bottom of the panel, which leaves the strip
 * below to the buttons and footnotes, set 36 to 64 from the bottom.
 */
const rows = { columns: 1, x: 34, width: 630, top: 240, bottom: 134 };

/**
 * The index gives the place, in steps of 172: tab 0 stands at 0 and tab 3 at 516.
 */
const tab = (index: number, text: string) =>
  scaleButton({
    skin: 'res/message/yeqian.png',
    stateNum: 2,
    x: index * 172,
    label: text,
    labelStyle: { ...onColor(30), centerY: -4 },
  });

const emptyPage = (picture: string, text: string) =>
  box(
    { width: 620, height: 390, centerX: 0, centerY: 44 },
    {
      img_none: image({ skin: `res/message/${picture}.png`, centerX: 0 }),
      lab_joke: label({ text, ...onPaper(28), centerX: 0, bottom: 0 }),
    },
  );

/**
 * With a width of 230, buttons centred at -140 and 140 cover -255 to -25 and 25 to 255, so they
 * leave a gap of 50. One centred at 0 covers -115 to 115 and would overlap both, so btn_addfriend
 * must not be visible together with btn_ignore and btn_add.
 */
const action = (text: string, color: Parameters<typeof textButton>[1], centerX: number) =>
  scaleButton({ ...textButton(text, color), width: 230, centerX, bottom: 36 });
const footnote = (text: string, x: number) => label({ text, ...onPaper(24, FADED_INK), x, bottom: 64 });

export const MessageUI = layout('ui.Message.MessageUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 692, centerX: 0, top: 110, bottom: 126 },
        {
          img_postOffice: image({ skin: 'res/scenebg/haoyou.jpg', x: 28, y: 46 }),
          img_title: title('收件箱'),
          img_field: listField(232, 126),
          stack_content: stack(page, {
            item0: box(page, {
              lab_none0: emptyPage('kong_shenqing', '没人来敲门，先和镜子里那位交个朋友'),
              list_addfriend: list(() => FriendItemView, rows),
              btn_addfriend: action('添加好友', 'green', 0),
              btn_ignore: action('一键忽略', 'blue', -140),
              btn_add: action('一键添加', 'green', 140),
            }),
            item1: box(page, {
              lab_none1: emptyPage('kong_liwu', '好友间可以互相赠送体力哦！'),
              list_friendgift: list(() => FriendItemView, rows),
              lab_countTitle: label({ text: '次数', ...onPaper(30), x: 56, bottom: 60 }),
              lab_rewardCount: label({ ...onPaper(30), x: 128, bottom: 60 }),
              btn_allreceive: action('一键领取', 'orange', 196),
            }),
            item2: box(page, {
              lab_none2: emptyPage('kong_xiaoxi', '没有消息，就是好消息'),
              list_message: list(() => MessageItemView, rows),
              img_message: image({ skin: 'res/message/shalou.png', x: 160, bottom: 54 }),
              lab_messageReserved: footnote('消息保留15天，逾期自动删除', 212),
            }),
            item3: box(page, {
              lab_none3: emptyPage('kong_youjian', '信箱里没有信，只有一只猫'),
              list_mail: list(() => MailItemView, rows),
              img_mail: image({ skin: 'res/message/shalou.png', x: 36, bottom: 54 }),
              lab_mailReserved: footnote('邮件保留15天，逾期自动删除', 86),
              btn_delete: action('删除已读', 'orange', 196),
            }),
          }),
        },
      ),
      tab_type: tabs(
        { centerX: 0, bottom: 24 },
        { item0: tab(0, '好友申请'), item1: tab(1, '好友礼物'), item2: tab(2, '消息'), item3: tab(3, '邮件') },
      ),
      btn_close: backButton(),
    },
  ),
});
