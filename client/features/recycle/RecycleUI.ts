import { box, image, label, row, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { backButton, currencyBar } from '../../ui/common/frames.ts';
import { board, field, onColor, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { RecycleItemView, RecycleSlotView } from './RecycleItemView.ts';
import { ShowcaseView } from './ShowcaseView.ts';

export const SCENES = { resolve: 'res/scenebg/huishou.jpg', reborn: 'res/scenebg/huishou3.jpg' };

const tab = (x: number) =>
  scaleButton({ skin: 'res/recycle/biaoqian.png', stateNum: 2, x, labelStyle: { ...onColor(28), centerY: -3 } });
const slot = (x: number, y: number) => view(() => RecycleSlotView, { x, y });
const smallIcon = () => image({ width: 38, height: 38 });
const LIST_SCALE = { scaleX: 0.88, scaleY: 0.88 };

export const RecycleUI = layout('ui.Recycle.RecycleUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 692, centerX: 0, top: 116, bottom: 16 },
        {
          img_title: title(''),
          tab_type: tabs({ x: 28, y: 52 }, { item0: tab(0), item1: tab(186) }),
          btn_help: scaleButton({ skin: 'res/recycle/shuoming.png', right: 30, y: 50 }),
          img_bg: image(
            { x: 26, y: 122, width: 640, height: 520 },
            {
              box_workshop: box(
                { fill: true },
                {
                  box_equip1: slot(40, 180),
                  box_equip2: slot(104, 360),
                  box_equip3: slot(424, 360),
                  box_equip4: slot(488, 180),
                  box_equip5: slot(264, 22),
                  btn_shop: scaleButton({ right: 14, y: 10 }),
                  row_balance: row(
                    { right: 16, y: 116, gap: 2, align: 'middle' },
                    { img_icon: smallIcon(), lab_balance: label(onColor(22)) },
                  ),
                },
              ),
              box_showcase: view(() => ShowcaseView, { centerX: 0 }),
              img_frame: image({
                skin: 'res/recycle/kuang.png',
                sizeGrid: '30,30,30,30',
                fill: true,
                mouseEnabled: false,
              }),
            },
          ),
          row_cost: row(
            { centerX: 0, y: 648, gap: 4, align: 'middle' },
            { lab_cost: label(onPaper(26)), img_cost: smallIcon() },
          ),
          btn_auto: scaleButton({ ...textButton('自动添加', 'blue'), width: 220, centerX: -140, y: 690 }),
          btn_recycle: scaleButton({ ...textButton('', 'orange'), width: 220, y: 690 }),
          lab_hint: label({ ...onPaper(22), centerX: 0, y: 778 }),
          img_field: image(
            { ...field, left: 26, right: 26, top: 812, bottom: 32 },
            {
              img_nothing: image({ skin: 'res/bag/kong.png', centerX: 0, centerY: 0, scaleX: 0.7, scaleY: 0.7 }),
              list_candidates: list(() => RecycleItemView, {
                columns: 5,
                gap: 8,
                centerX: 0,
                top: 12,
                bottom: 12,
                ...LIST_SCALE,
              }),
            },
          ),
        },
      ),
      box_topmenu: currencyBar(),
      btn_close: backButton(),
    },
  ),
});
