import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { board, field, onColor, onPaper, shade, TEXT_POWER } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const StrongerItemTypeUI = layout(
  'ui.Stronger.StrongerItemTypeUI',
  {
    box_item: box(
      { width: 146, height: 196, centerX: 0, centerY: 0 },
      {
        img_bg: image(),
        img_effect: image({ skin: 'res/strong/guang.png', x: 73, y: 80, anchorX: 0.5, anchorY: 0.5 }),
        img_item: image({ centerX: 0, y: 12 }),
      },
    ),
    lab_typeName: label({ ...onColor(26), centerX: 0 }),
  },
  {
    width: 160,
    height: 220,
    timelines: { ani1: { fps: 24, loop: true, keys: { img_effect: { rotation: { 0: 0, 120: 360 } } } } },
  },
);

const StrongerItemUI = layout(
  'ui.Stronger.StrongerItemUI',
  {
    img_field: image({ ...field, fill: true }),
    img_icon: image({ x: 16, centerY: 0 }),
    lab_title: label({ ...onPaper(32, TEXT_POWER), x: 164, y: 30 }),
    lab_explain: label({ ...onPaper(24), x: 164, y: 80, width: 296, wordWrap: true, leading: 6 }),
    btn_go: scaleButton({ skin: 'res/strong/renwuqianwan.png', right: 16, centerY: 0 }),
  },
  { width: 632, height: 176 },
);

export const StrongerUI = layout('ui.Stronger.StrongerUI', {
  box_bg: box({}, { img_shade: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 696, height: 740, centerX: 0, centerY: 20 },
        {
          list_type: list(() => StrongerItemTypeUI, { repeatX: 4, repeatY: 1, centerX: 0, y: 56 }),
          list_task: list(() => StrongerItemUI, { columns: 1, gap: 7, centerX: 0, y: 288, height: 364 }),
          lab_txt: label({ ...onPaper(26), text: '凑齐阵容能较快提升战力哦！', centerX: 0, y: 666 }),
          img_title: image({ skin: 'res/strong/ruhebianqiang.png', centerX: 0, y: -158 }),
          btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -6, top: -30 }),
        },
      ),
    },
  ),
});
