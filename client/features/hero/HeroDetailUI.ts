/*
 * Describes the hero hub as data: where each control sits, with no behaviour of its own.
 * `HeroDetailView` is built on it and reaches the controls by the names given here, so renaming
 * one means changing the view too. The hero, the gear and the growth buttons have fixed
 * coordinates inside `box_main`, while the name, stars, boards and hero strip are placed against
 * the edges of the screen.
 */
import { box, frames, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { HeroDetailIconView } from '../../ui/common/HeroDetailIconView.ts';
import { HeroNameView } from '../../ui/common/HeroNameView.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { background, SCENE } from '../../ui/common/scene-controls.ts';
import { stars } from '../../ui/common/stars.ts';
import { onColor } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { HeroFactsView } from './HeroFactsView.ts';
import { HeroSrocllView } from './HeroSrocllView.ts';
import { TreasureSlotView } from './TreasureSlotView.ts';

/** The x of the left and right gear columns, and the scale of a gear cell. */
const [LEFT_COLUMN_X, RIGHT_COLUMN_X, GEAR_SCALE] = [14, 603, 0.78];
const gear = (x: number, line: number) => ({ x, y: 117 + 120 * line, scaleX: GEAR_SCALE, scaleY: GEAR_SCALE });

/**
 * `place` counts from 0 at the left, 175 px apart: 0 to 3 give x 14, 189, 364 and 539.
 */
const growth = (name: string, place: number) =>
  scaleButton({ skin: `res/herodetail/${name}.png`, x: 14 + 175 * place, y: 640 });

/**
 * The four gear cells alternate between the left and right columns, so slots 0 and 1 share the
 * first line and 2 and 3 the second. In `box_talisman`, the 80 px image is shifted by -40 to
 * centre it on the box's origin, where the anchored light also sits. The talisman floats 30 px up
 * and back in 90 frames, 3 seconds at 30 fps; the first and last keys are both 196, the box's own
 * y, so the loop has no jump.
 */
export const HeroDetailUI = layout(
  'ui.Hero.HeroDetailUI',
  {
    img_maskbg: background('res/scenebg/miaoshe.jpg'),
    box_main: box(SCENE, {
      box_hero: view(() => RankedHeroView, { x: 226, y: 188, scaleX: 0.67, scaleY: 0.67 }),
      box_talisman: box(
        { x: 176, y: 196, mouseEnabled: true },
        {
          ani_light: frames({
            source: 'res/atlas/res/skilleffect/209037.atlas',
            interval: 120,
            loop: true,
            autoPlay: true,
            anchorX: 0.5,
            anchorY: 0.5,
            scaleX: 0.5,
            scaleY: 0.5,
          }),
          img_talisman: image({ width: 80, height: 80, x: -40, y: -40 }),
        },
      ),

      box_equip1: view(() => HeroDetailIconView, gear(LEFT_COLUMN_X, 0)),
      box_equip2: view(() => HeroDetailIconView, gear(RIGHT_COLUMN_X, 0)),
      box_equip3: view(() => HeroDetailIconView, gear(LEFT_COLUMN_X, 1)),
      box_equip4: view(() => HeroDetailIconView, gear(RIGHT_COLUMN_X, 1)),
      box_bagTalisman: view(() => TreasureSlotView, gear(LEFT_COLUMN_X, 2)),
      box_pet: view(() => TreasureSlotView, gear(RIGHT_COLUMN_X, 2)),
      btn_equipsuit: scaleButton(
        { skin: 'res/herodetail/qianghuadashi.png', x: 15, y: 514 },
        {
          img_lv: image(
            { skin: 'res/common/bg/dengji.png', right: -12, top: 40, width: 62 },
            { lab_equipsuitlv: label({ ...onColor(19), centerX: 0, centerY: -1 }) },
          ),
        },
      ),
      btn_puton: scaleButton({ skin: 'res/herodetail/yijianzhuangbei.png', x: 605, y: 514 }),

      btn_upgradelv: growth('dengji', 0),
      btn_upgradestar: growth('xingji', 1),
      btn_break: growth('tupo', 2),
      btn_forging: growth('duanzhao', 3),
    }),

    btn_exit: backButton(),
    box_name: image(
      { skin: 'res/herodetail/mingzi.png', centerX: 0, top: 8 },
      { box_heroName: view(() => HeroNameView, { centerX: 0, centerY: -3 }) },
    ),
    list_star: stars(0.86, { centerX: 0, top: 77 }),

    box_info: view(() => HeroFactsView, { centerX: 0, bottom: 164, height: 404 }),
    box_list: view(() => HeroSrocllView, { left: 0, right: 0, bottom: 8 }),
  },
  {
    timelines: {
      ani_talisman: { fps: 30, loop: true, keys: { box_talisman: { y: { 0: 196, 45: 166, 90: 196 } } } },
    },
  },
);
