import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { backButton, currencyBar, listField } from '../../ui/common/frames.ts';
import { board, field, onPaper, shade, TEXT_GOOD, textButton, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { WorkEmployeeItemView } from './WorkEmployeeItemView.ts';
import { WorkHeroView } from './WorkHeroView.ts';

const HangUpRewardItemUI = layout(
  'ui.Work.HangUpRewardItemUI',
  {
    img_field: image({ ...field, fill: true }),
    img_item: image({ x: 14, centerY: 0, width: 84, height: 84 }),
    lab_itemnum: label({ ...onPaper(40), x: 108, centerY: 0 }),
  },
  { width: 304, height: 108 },
);

export const WorkUI = layout('ui.Work.WorkUI', {
  box_bg: box(
    {},
    { img_bakery: image({ skin: 'res/scenebg/guaji_04.jpg', centerX: 0, centerY: 0 }), img_maskbg: shade() },
  ),
  box_view: box(
    {},
    {
      box_shop: box(
        { width: 720, height: 1180, centerX: 0, centerY: 40 },
        {
          img_shop: image({ skin: 'res/work/dianpu.png' }),
          box_work: view(() => WorkHeroView, { y: 179 }),
          box_counter: image(
            { ...board, x: 14, y: 628, width: 692, height: 466 },
            {
              img_title: title('经营收益'),
              btn_help: scaleButton({ skin: 'res/common/btn/bangzhu.png', right: 30, y: 44 }),
              row_staff: row(
                { centerX: 0, y: 66, gap: 10, align: 'middle' },
                {
                  lab_staff: label({ text: '伙计数量:', ...onPaper(30) }),
                  lab_heronum: label(onPaper(30, TEXT_GOOD)),
                },
              ),
              list_hanguprewards: list(() => HangUpRewardItemUI, {
                repeatX: 2,
                repeatY: 1,
                direction: 'horizontal',
                gap: 16,
                centerX: 0,
                y: 124,
              }),
              lab_hanguptime: label({ ...onPaper(30), width: 320, x: 206, y: 256 }),
              btn_getreward: scaleButton({ ...textButton('领取收益', 'green'), width: 280, centerX: 0, y: 330 }),
              btn_employee: scaleButton({ skin: 'res/work/huoji.png', x: 540, y: 278 }),
              lab_employee: label({ ...onPaper(26), centerX: 252, y: 394 }),
            },
          ),
          box_employee: image(
            { ...board, x: 14, y: 504, width: 692, height: 660 },
            {
              img_staffTitle: title('我的伙计'),
              img_field: listField(52, 110),
              list_employee: list(() => WorkEmployeeItemView, { columns: 1, x: 34, width: 626, top: 61, bottom: 119 }),
              btn_back: scaleButton({ ...textButton('返 回', 'orange'), width: 220, centerX: 0, bottom: 28 }),
            },
          ),
        },
      ),
      box_topmenu: currencyBar(),
      btn_close: backButton(),
    },
  ),
});
