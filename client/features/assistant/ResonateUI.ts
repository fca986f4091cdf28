/*
 * Lays out the resonance screen: a stage with one hero at the top, two columns that set the
 * present level beside the next, then the costs and an action button. Parts that exclude each
 * other share a place, and ResonateView decides which of them is visible. The helpers before the
 * main layout keep repeated parts alike. The names given to the parts are the fields through which
 * the view reaches them.
 */
import { box, frames, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { HeroStrongItemView } from '../../ui/common/HeroStrongItemView.ts';
import {
  board,
  field,
  onColor,
  onPaper,
  shade,
  TEXT_GOOD,
  TEXT_POWER,
  textButton,
  title,
} from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';

/**
 * The hero's figure with a level bar near its foot. lab_lv is nested in the bar, yet the view
 * addresses it directly as box_hero.lab_lv.
 */
const ResonateItemUI = layout(
  'ui.Assistant.ResonateItemUI',
  {
    box_figure: view(() => HeroStrongItemView, { centerX: 0 }),
    progress_lv: maskProgress(
      { skin: 'res/resonate/jindu.png', centerX: 0, y: 520 },
      { lab_lv: label({ ...onColor(24), centerX: 0, centerY: 0 }) },
    ),
  },
  { width: 400, height: 560 },
);

/**
 * Both bonus lists use this row, so the present and the next values line up.
 */
const bonus = box(
  { width: 200, height: 44 },
  { lab_property: label({ ...onPaper(26), left: 0 }), lab_num: label({ ...onPaper(28, TEXT_GOOD), right: 0 }) },
);
/**
 * The label is shifted 24 pixels right of the middle to keep clear of the icon at the left. stroke
 * comes after the spread so that it overrides any stroke from onColor.
 */
const cost = image(
  { skin: 'res/resonate/xiaohao.png' },
  {
    img_cost: image({ width: 52, height: 52, x: 4, centerY: 0 }),
    lab_cost: label({ ...onColor(24), stroke: 0, centerX: 24, centerY: 0 }),
  },
);
/**
 * Shared by both columns, which add only their distance from the side. In the panel of 710 pixels
 * this leaves a gap of 710 - 2 × (26 + 312) = 34 between them.
 */
const COLUMN = { ...field, width: 312, height: 250, y: 654 };
const heading = () => label({ ...onPaper(23, TEXT_POWER), centerX: 0, y: 18 });
/**
 * Both action buttons stand at the same spot, so only one may be visible at a time; showAction
 * sees to that.
 */
const action = (text: string, color: 'green' | 'orange') =>
  scaleButton({ ...textButton(text, color), width: 260, centerX: 0, y: 1050 });
/**
 * Hidden until it is played, and closed to the mouse so that it cannot catch taps meant for the
 * parts it covers.
 */
const effect = (source: string, interval: number, centerY: number) =>
  frames({ source, interval, centerX: 0, centerY, scaleX: 1.6, scaleY: 1.6, visible: false, mouseEnabled: false });

/**
 * img_nobody and box_hero share the stage, and img_asleep shares the left column with its bonus
 * list. The right list sits 14 pixels left of the middle to make room for lab_lock, which runs
 * downwards with one character a line.
 */
export const ResonateUI = layout('ui.Assistant.ResonateUI', {
  box_bg: box({}, { img_shade: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 710, height: 1176, centerX: 0, centerY: 14 },
        {
          img_stage: image({ skin: 'res/resonate/wutai.png', centerX: 0, y: 22 }),
          img_nobody: image({ skin: 'res/resonate/kongchang.png', centerX: 0, y: 250 }),
          box_hero: view(() => ResonateItemUI, { centerX: 0, y: 60 }),
          btn_left: scaleButton({ skin: 'res/herodetail/jiantou.png', left: 44, y: 320, scaleX: -1 }),
          btn_right: scaleButton({ skin: 'res/herodetail/jiantou.png', right: 44, y: 320 }),
          box_befor: image(
            { ...COLUMN, left: 26 },
            {
              lab_lv_befor: heading(),
              img_asleep: image({ skin: 'res/resonate/shuijiao.png', centerX: 0, y: 70 }),
              list_property_befor: list(bonus, { columns: 1, centerX: 0, y: 66 }),
              lab_unlock: label({ ...onPaper(24, TEXT_GOOD), centerX: 0, y: 204 }),
            },
          ),
          box_after: image(
            { ...COLUMN, right: 26 },
            {
              lab_lv_after: heading(),
              list_property_after: list(bonus, { columns: 1, centerX: -14, y: 66 }),
              lab_lock: label({ ...onPaper(24, '#a5713a'), text: '未\n解\n锁', right: 18, y: 84, leading: 6 }),
            },
          ),
          img_arrow: image({ skin: 'res/resonate/jiantou.png', centerX: 0, y: 750 }),
          lab_need: label({ ...onPaper(26), centerX: 0, y: 926 }),
          list_cost: list(cost, { repeatY: 1, gap: 16, centerX: 0, y: 974 }),
          btn_lv_up: action('一键升级', 'green'),
          btn_unlock: action('解锁', 'orange'),
          ani_lvup: effect(ResManifest.heroLvUpAtlas, 60, -200),
          ani_unlock: effect(ResManifest.resonateUnlockAtlas, 100, 190),
          img_title: title('助 阵 共 鸣'),
          btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -2, top: -30 }),
        },
      ),
    },
  ),
});
