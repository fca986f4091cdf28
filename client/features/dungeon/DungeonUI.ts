import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { backButton, currencyBar } from '../../ui/common/frames.ts';
import { stars } from '../../ui/common/stars.ts';
import { board, field, onPaper, shade, title } from '../../ui/common/styles.ts';
import { TreasureBoxView } from '../../ui/common/TreasureBoxView.ts';
import { maskProgress } from '../../ui/widgets/controls.ts';
import { CARD_SIZE, cardControls, cardPicture } from './checkpoint-card.ts';

/** The star bar is three box cells long, and each box stands at the end of its third. */
const THIRD_PX = 140;
const BAR_X = 142;
const star = (size: number) => image({ skin: 'res/common/icon/xingxing.png', width: size, height: size });

const DungeonItemUI = layout(
  'ui.Dungeon.DungeonItemUI',
  {
    ...cardPicture(),
    img_enemy: image({ x: 236, y: 184, anchorX: 0.5, anchorY: 1, scaleX: 0.6, scaleY: 0.6 }),
    list_star: stars(1, { x: 24, y: 122 }),
    ...cardControls(),
  },
  CARD_SIZE,
);

const DungeonStarItemUI = layout(
  'ui.Dungeon.DungeonStarItemUI',
  {
    box_reward: view(() => TreasureBoxView, { centerX: 0, y: -8 }),
    row_threshold: row({ centerX: 0, y: 96, align: 'middle' }, { lab_num: label(onPaper(26)), icon_star: star(28) }),
  },
  { width: THIRD_PX, height: 134 },
);

export const DungeonUI = layout('ui.Dungeon.DungeonUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 692, centerX: 0, top: 124, bottom: 40 },
        {
          img_title: title('', { width: 420 }),
          list_checkpoint: list(() => DungeonItemUI, { columns: 1, gap: 4, centerX: 0, top: 54, bottom: 182 }),
          box_stars: image(
            { ...field, left: 28, right: 28, bottom: 32, height: 140 },
            {
              img_star: image({ skin: 'res/common/icon/xingxing.png', x: 44, y: 20, width: 60, height: 60 }),
              lab_num: label({ ...onPaper(30), x: 14, y: 84, width: 120, align: 'center' }),
              progress_star: maskProgress({
                skin: 'res/dungeon/xingjibaoxiang.png',
                sizeGrid: '0,16,0,16',
                x: BAR_X,
                y: 46,
                width: 3 * THIRD_PX,
              }),
              list_reward: list(() => DungeonStarItemUI, { repeatY: 1, x: BAR_X + THIRD_PX / 2, y: 2 }),
            },
          ),
        },
      ),
      box_topmenu: currencyBar(),
      btn_close: backButton(),
    },
  ),
});
