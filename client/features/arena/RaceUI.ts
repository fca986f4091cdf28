import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { background } from '../../ui/common/scene-controls.ts';
import { board, field, onPaper, TEXT_GOOD, TEXT_POWER, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { RaceFigureView, RaceItemView } from './RaceFigureView.ts';
import { RaceAmountView, RaceRewardListView } from './RaceRewardListView.ts';

const leftBoard = { ...board, x: 12, width: 304 };

export const RaceUI = layout('ui.Race.RaceUI', {
  box_bg: box({}, { scenebg: background('res/scenebg/jingjichang_01.jpg') }),
  box_view: box(
    {},
    {
      box_page: box(
        { width: 720, centerX: 0, top: 0, bottom: 0, mouseThrough: true },
        {
          list_ranking: list(() => RaceItemView, { columns: 1, spaceY: -50, x: 324, top: 0, bottom: 0 }),
          img_rankBoard: image(
            { ...leftBoard, top: 128, height: 346 },
            {
              lab_siteTitle: label({ text: '我的排名', ...onPaper(28), centerX: 0, y: 28 }),
              lab_site: label({ ...onPaper(56, TEXT_POWER), centerX: 0, y: 62 }),
              img_field: image({ ...field, left: 22, right: 22, y: 130, height: 118 }),
              lab_rewardTitle: label({ text: '排名奖励', ...onPaper(26), centerX: 0, y: 140 }),
              list_myReward: list(() => RaceAmountView, { repeatY: 1, width: 240, x: 36, y: 180 }),
              lab_noReward: label({ text: '再往上爬一爬就有啦', ...onPaper(22), centerX: 0, y: 194 }),
              lab_hour: label({ text: '每日22点', ...onPaper(22), centerX: 0, y: 256 }),
              lab_byMail: label({ text: '通过邮件发送', ...onPaper(22), centerX: 0, y: 284 }),
            },
          ),
          box_self: view(() => RaceFigureView, { centerX: -196, bottom: 364, scaleX: 1.1, scaleY: 1.1 }),
          img_timesBoard: image(
            { ...leftBoard, bottom: 180, height: 168 },
            {
              lab_timesTitle: label({ text: '剩余次数：', ...onPaper(26), x: 30, y: 38 }),
              lab_num: label({ ...onPaper(34, TEXT_POWER), centerX: 30, y: 33 }),
              btn_add: scaleButton({ skin: 'res/common/btn/jiahao.png', right: 24, y: 24 }),
              lab_costfree: label({ text: '免费', ...onPaper(32, TEXT_GOOD), centerX: 0, y: 94 }),
              box_cost: row(
                { centerX: 0, y: 88, gap: 10, align: 'middle' },
                { lab_cost: label(onPaper(32)), img_cost: image({ width: 46, height: 46 }) },
              ),
            },
          ),
          btn_ranking: scaleButton({ skin: 'res/arena/paihang.png', x: 26, bottom: 28 }),
          btn_rewardList: scaleButton({ skin: 'res/arena/jiangli.png', x: 174, bottom: 28 }),
          img_header: title('竞技场', { width: 222, centerX: -148, top: 26 }),
          btn_close: scaleButton(
            { skin: 'res/common/btn/xiaoyuananniu.png', x: 14, top: 18 },
            { img_back: image({ skin: 'res/common/icon/fanhui.png', centerX: 0, centerY: -2 }) },
          ),
        },
      ),
    },
  ),
  box_list: view(() => RaceRewardListView, { fill: true, visible: false }),
});
