// The pictures of the mines.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, each, flat, INK, mirror, oval, place, polygon, solid, star, stroke, UNSHADED } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { cat, sparkles } from '../parts/header-scene.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { boxCart, digger, fishPick, napper } from '../parts/miners.ts';
import { cloud } from '../parts/town.ts';
import { BUTTON, knob, paper, wooden } from '../parts/widgets.ts';
import { medallionButton, tabPicture } from './shapes.ts';

/** A heap of ore in the colour of what is in it. */
const ore = (rock: string, metal: string) =>
  centred(
    180,
    160,
    flat(oval(4, 62, 76, 12), INK, 0.22) +
      solid('M-80,60L-62,4L-24,-14L-4,-52L38,-40L52,-4L80,18L84,60Q0,70 -80,60Z', rock, {
        shade: [-7, -9],
        shine: [5, 7],
      }) +
      each(
        [
          [-38, 26, 17, 0],
          [10, -10, 20, 30],
          [40, 34, 16, 60],
          [-4, 38, 12, 10],
        ],
        (x, y, r, turn) =>
          place(
            x,
            y,
            solid(
              `M0,${-r}L${r * 0.9},${-r * 0.2}L${r * 0.5},${r * 0.9}L${-r * 0.6},${r * 0.8}L${-r},${-r * 0.3}Z`,
              metal,
              { line: 3.8, shade: [-2, -4], shine: [2, 3] },
            ),
            { turn },
          ),
      ) +
      flat(star(28, -34, 11, 3.4, 4), '#ffffff'),
  );

const roundButton = (icon: string, label: string, color: string) =>
  medallionButton(120, 120, icon, label, color, { radius: 44, size: 24 });

/**
 * The plate is not centred in its picture: 14 units stay empty on the left and 3 on the right. Its
 * middle is therefore at x 105.5 and not at 100, which matters to anything laid over it.
 */
const namePlate = (color: string) =>
  picture(200, 72, solid(block(14, 4, 183, 62, 14), color, { line: 3.6, shine: null }));

/** A page's number stands on a little cart. */
const pageCart = (color: string) =>
  picture(
    58,
    64,
    solid('M3,6H55L50,48H8Z', color, { line: 3.4 }) +
      each([[17], [41]], x => solid(oval(x, 52, 7), '#6d5a66', { line: 3, ...UNSHADED })),
  );

/**
 * The icon is raised by 16 to make room for the label at 34. The label has no outline, so its
 * colour alone must stand out from what lies behind.
 */
const stamp = (icon: string, label: string, color: string) =>
  centred(120, 110, place(0, -16, icon) + caption(0, 34, label, 24, { fill: color, outline: 0 }));

/** The inside of the mine, behind the ore in the detail panel. */
const pit = picture(
  628,
  184,
  solid(block(3, 3, 622, 178, 22), '#6b5670', {
    ...UNSHADED,
    inside:
      flat(block(0, 136, 628, 60, 0), '#9a7868') +
      each([[150], [290], [480]], x => flat(polygon([x - 20, 0], [x, 30], [x + 20, 0]), '#54405c')) +
      each(
        [[44], [562]],
        x => flat(block(x, 0, 22, 146, 4), wooden.face) + flat(block(x + 15, 0, 7, 146, 2), wooden.dark),
      ),
  }) +
    glow(384, 92, 86, '#ffe98a') +
    cat(180, 166, 0.6, digger) +
    sparkles([500, 56], [526, 104]),
);

/** Two banners that meet at a slant under the "VS". The names and powers stand on them. */
const banner = (color: string) => solid('M-352,-72H16L-24,64H-352L-326,-4Z', color, { line: 5 });
/**
 * The second banner is the first one turned by 180 degrees. The shape spans -72 to 64, whose
 * middle is -4, so moving the turned copy to -8 brings it back onto the same band. The slanted
 * edges then run parallel, 8 units apart: at the top one is at 16 and the other at 24. The star is
 * centred on -4 too, the point around which the halves are symmetrical, and it covers the middle
 * of the seam.
 */
const versus = centred(
  720,
  190,
  banner('#35548f') +
    place(0, -8, banner('#8f3545'), { turn: 180 }) +
    solid(star(0, -4, 76, 54, 10), '#ffb53a') +
    caption(0, -4, 'VS', 62, { fill: '#ffffff', top: '#fffbd0', turn: -8 }),
);

/**
 * Drawn once and used for both directions. The arrow sits 2 units off the knob's centre, towards
 * its right, and the mirrored copy for previous carries that shift to the left.
 */
const nextButton = knob(27, BUTTON.green[0], place(2, 0, icons.arrow(), { scale: 0.8 }));

/**
 * Several entries are pairs that differ in colour alone: holder and holder_own, page and
 * page_selected. Each pair comes from one helper, so the two keep the same size and outline and
 * can be exchanged without anything moving. In plate the rim is painted first and the disc covers
 * its upper part, which leaves a visible edge 12 units high. In napping the cat is drawn into the
 * cart before the whole is enlarged by 1.4, so its own 0.62 ends up at about 0.87. The ores share
 * one shape and differ only in rock and metal.
 */
const grabbingmine = {
  plate: centred(
    196,
    84,
    solid('M-92,-2V10A92,28,0,0,0,92,10V-2Z', '#a8805c', { line: 4, shine: null }) +
      solid(oval(0, -2, 92, 28), '#e6c592', { line: 4 }),
  ),
  holder: namePlate(paper.face),
  holder_own: namePlate('#dcf7b0'),
  level: picture(66, 22, flat(block(0, 0, 66, 22, 11), INK)),
  page: pageCart(wooden.face),
  page_selected: pageCart(BUTTON.green[0]),
  tab: tabPicture(200, 72),
  time: picture(112, 32, flat(block(0, 0, 112, 32, 16), INK, 0.72)),
  next: centred(62, 70, nextButton),
  previous: centred(62, 70, mirror(nextButton)),
  science: roundButton(icons.book(), '采矿科技', '#b5e3ff'),
  enemies: roundButton(icons.sword(), '敌对玩家', '#ffb8a8'),
  notices: roundButton(icons.scroll(), '抢矿信息', '#ffe29a'),
  search: roundButton(place(-12, 18, fishPick(), { scale: 0.52, turn: 24 }), '一键探矿', '#c9f0a0'),
  own_normal: roundButton(icons.coin(), '普通矿', '#ffe9b8'),
  own_diamond: roundButton(icons.gem(), '钻石矿', '#d9c8ff'),
  locked: stamp(icons.lock(), '未激活', '#9a7a5a'),
  learned: stamp(icons.tick(), '已激活', '#3f7a1c'),
  slate: picture(
    608,
    132,
    solid(block(3, 3, 602, 122, 18), '#382a40', { line: 4, ...UNSHADED }) + stroke('M24,45H584', 2, paper.face, 0.35),
  ),
  napping: centred(
    320,
    280,
    place(0, 122, boxCart(cat(0, -16, 0.62, napper)), { scale: 1.4 }) +
      caption(104, -70, 'z', 40, { fill: '#8fdcff' }) +
      caption(132, -104, 'Z', 48, { fill: '#8fdcff' }),
  ),
  pit,
  versus,
  shikuang_1: ore('#a8a29a', '#d6d0c6'),
  tiekuang_1: ore('#8a8f9c', '#c3cede'),
  tongkuang_1: ore('#9a7f72', '#e8945e'),
  yinkuang_1: ore('#8f97a8', '#f0f5fb'),
  jinkuang_1: ore('#a08a6a', '#ffcb3d'),
  shuijingkuang_1: ore('#8a8fb0', '#7fe0ff'),
  chishuijingkuang_1: ore('#9a7f90', '#ff6f8f'),
} satisfies Pictures;

/**
 * The cloud is an atlas of its own with a single picture, kept apart from grabbingmine. The outer
 * keys are atlas names and the inner ones picture names, so both count as identifiers and not as
 * free wording.
 */
export const mineAtlases: Atlases = {
  grabbingmine,
  cloud: { kuangquyunduo: centred(240, 100, cloud(8, 22, 1.25)) },
};
