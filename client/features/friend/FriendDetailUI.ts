import { SystemID } from '../../../common/ids.ts';
import { Rectangle } from '../../engine/core/geometry.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { PlayerHeadView, PlayerNameView } from '../../ui/common/player-head.ts';
import { board, onPaper, shade, TEXT_POWER } from '../../ui/common/styles.ts';
import { BattleArrayHeroView, SLOT_SIZE } from '../../ui/formation/BattleArrayHeroView.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const STAGE = { x: 26, y: 186, width: 640, height: 640 };
/** At this scale the widest figure, a cat with an umbrella, still stands whole in an outer slot. */
const SLOT_SCALE = 0.9;

/** A hero's stand, by the middle of its upper edge. */
const slot = (middleX: number, y: number) =>
  view(() => BattleArrayHeroView, {
    x: middleX - (SLOT_SIZE.width * SLOT_SCALE) / 2,
    y,
    scaleX: SLOT_SCALE,
    scaleY: SLOT_SCALE,
    visible: false,
  });
const icon = (skin: string) => image({ skin, width: 44, height: 44, mouseEnabled: true });
const figureRow = (x: number) => ({ x, y: 108, gap: 6, align: 'middle' }) as const;
const action = (skin: string, centerX: number) => scaleButton({ skin: `res/frienddetail/${skin}.png`, centerX });

export const FriendDetailUI = layout('ui.Friend.FriendDetailUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_card: image(
        { ...board, width: 692, height: 972, centerX: 0, centerY: 0 },
        {
          box_head: view(() => PlayerHeadView, { x: 40, y: 32, scaleX: 1.2, scaleY: 1.2 }),
          box_name: view(() => PlayerNameView, { x: 192, y: 50, scaleX: 1.25, scaleY: 1.25 }),
          row_fighting: row(figureRow(190), {
            icon_fighting: icon('res/common/icon/zhanlibipin.png'),
            lab_fighting: label(onPaper(30, TEXT_POWER)),
          }),
          row_money: row(figureRow(440), {
            icon_money: icon(getItemIcon(SystemID.GOLD)),
            lab_money: label(onPaper(30)),
          }),
          box_stage: box(
            { ...STAGE, clip: new Rectangle(0, 0, STAGE.width, STAGE.height) },
            {
              img_ground: image({ skin: 'res/scenebg/zhandoudi.jpg', centerX: 0, y: -680 }),
              box_hero1: slot(200, 56),
              box_hero3: slot(440, 56),
              box_hero4: slot(137, 361),
              box_hero5: slot(320, 361),
              box_hero6: slot(503, 361),
            },
          ),
          img_rim: image({
            skin: 'res/battlearray/kuang.png',
            sizeGrid: '30,30,30,30',
            x: STAGE.x - 8,
            y: STAGE.y - 8,
            width: STAGE.width + 16,
            height: STAGE.height + 16,
          }),
          box_actions: box(
            { left: 0, right: 0, y: 846, height: 92, visible: false },
            {
              btn_PK: action('biwu', -214),
              btn_visit: action('baifang', 0),
              btn_add: action('tianjia', 214),
              btn_del: action('shanchu', 214),
            },
          ),
        },
      ),
      btn_close: backButton(),
    },
  ),
});
