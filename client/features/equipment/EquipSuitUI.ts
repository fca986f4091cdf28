/*
 * Declares the control tree of the strengthen-master screen and holds no behaviour. The names
 * given here are the fields through which `EquipSuitView` fills texts and attaches handlers.
 * Captions with a `text` are fixed, while the labels without one stay blank until the view
 * refreshes. The back button stands beside `box_main`, not in it, so it remains when the view
 * hides the main box.
 */
import { SystemID } from '../../../common/ids.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { SCENE } from '../../ui/common/scene-controls.ts';
import { board, field, onPaper, shade, TEXT_GOOD, title } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { EquipSuitItemView } from './EquipSuitItemView.ts';

/**
 * The columns for the present and the next bonus share this shape. On a board 704 wide, two
 * margins of 30 and two columns of 292 leave 60 in the middle for the arrow.
 */
const column = { ...field, y: 34, width: 292, height: 226 };
const columnTitle = { centerX: 0, y: 16 };
/**
 * `as const` keeps `align` as the literal 'center' instead of widening it to a string.
 */
const columnText = { centerX: 0, centerY: 24, align: 'center', leading: 10 } as const;

/**
 * `box_bg` with its shade comes before `box_view`, and a click on it closes the screen. The
 * progress board ends at 440 + 364 = 804, just above the bonus board at 812, so a change of height
 * must move its neighbour. Two cells of 322 and a gap of 4 take 648 of the board's 704.
 */
export const EquipSuitUI = layout('ui.Equip.EquipSuitUI', {
  img_scene: image({ skin: 'res/scenebg/miaoshe.jpg', centerX: 0, centerY: 0 }),
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_main: box(SCENE, {
        img_master: image({ skin: 'res/equipsuit/dashi.png', centerX: 0, y: 20, mouseEnabled: true }),
        img_level: image(
          { skin: 'res/equip/mingzi.png', centerX: 0, y: 330, mouseEnabled: true },
          {
            row_level: row(
              { centerX: 0, centerY: -3, gap: 8, align: 'middle' },
              {
                lab_master: label({ text: '强化大师', ...onPaper(36) }),
                lab_level: label({ font: 'zhandouli-1-export', fontSize: 46 }),
                lab_unit: label({ text: '级', ...onPaper(36) }),
              },
            ),
          },
        ),
        box_progress: image(
          { ...board, x: 8, y: 440, width: 704, height: 364 },
          {
            img_title: title('强化进度', { scaleX: 0.8, scaleY: 0.8, top: -24 }),
            list_suit: list(() => EquipSuitItemView, { columns: 2, gap: 4, centerX: 0, y: 46 }),
          },
        ),
        box_bonus: image(
          { ...board, x: 8, y: 812, width: 704, height: 452 },
          {
            box_now: image(
              { ...column, left: 30 },
              {
                lab_title1: label({ ...onPaper(30), ...columnTitle }),
                lab_desc1: label({ ...onPaper(24), ...columnText }),
              },
            ),
            box_next: image(
              { ...column, right: 30 },
              {
                lab_title2: label({ ...onPaper(30, TEXT_GOOD), ...columnTitle }),
                lab_desc2: label({ ...onPaper(24, TEXT_GOOD), ...columnText }),
              },
            ),
            img_arrow: image({ skin: 'res/common/icon/jiantou_1.png', centerX: 0, y: 122 }),
            btn_lv: scaleButton({ skin: 'res/equipsuit/yijanshengji.png', centerX: 0, y: 276 }),
            row_cost: row(
              { centerX: 0, y: 372, gap: 6, align: 'middle' },
              {
                lab_costCaption: label({ text: '消耗:', ...onPaper(26) }),
                img_gold: image({ skin: getItemIcon(SystemID.GOLD), width: 42, height: 42 }),
                lab_gold: label(onPaper(26)),
              },
            ),
          },
        ),
      }),
      btn_close: backButton(),
    },
  ),
});
