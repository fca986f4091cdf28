// The pieces of the talisman and pet screens, and the headers of their tip.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, flat, hoop, light, mix, place, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { glow } from '../parts/landscape.ts';
import { paper, RANK, wooden } from '../parts/widgets.ts';
import { pawPrint, tabPicture } from './shapes.ts';

/**
 * The pieces run outwards from the middle: the bar ends at 130, the paw is centred at 158, and the
 * line runs from 184 to 282. That leaves 8 px before the picture's edge at 290.
 */
const sectionBar = centred(
  580,
  44,
  flat(block(-130, -20, 260, 40, 20), wooden.face) +
    both(
      side =>
        stroke(`M${side * 184},0H${side * 282}`, 4, wooden.light) +
        place(side * 158, 0, pawPrint(wooden.face), { scale: 0.75, turn: side * 20 }),
    ),
);

/** The header is this dark so that a name in its quality's colour stands out. */
const NIGHT = '#1e1430';

/**
 * The frame keeps 3 px free on each side (3 + 618 = 621 of 624) for its outline. The paws climb to
 * the right, at 520,186, then 554,134, then 588,82, and take less of NIGHT than the ground so that
 * they show faintly.
 */
const header = (color: string) =>
  picture(
    624,
    220,
    solid(block(3, 3, 618, 214, 22), mix(color, NIGHT, 0.82), {
      shine: null,
      inside: [0, 1, 2]
        .map(i => place(520 + i * 34, 186 - i * 52, pawPrint(mix(color, NIGHT, 0.68)), { scale: 1.2, turn: 30 }))
        .join(''),
    }),
  );

/**
 * The star's points reach 96 of the 100 px from the middle to the edge, so the spikes are not cut
 * off.
 */
const rays = (color: string) =>
  centred(200, 200, flat(star(0, 0, 96, 62, 12), color, 0.55) + glow(0, 0, 92, light(color, 0.8)));

/**
 * The order decides the picture names below: index 0 gives -4 and -9, index 2 gives -2 and -7.
 */
const QUALITY_COLORS = [RANK.R, RANK.SR, RANK.SSR];

export const treasureAtlases: Atlases = {
  talisman: {
    biaoqian: tabPicture(200, 64),
    'zhuangbeixinxi-1': sectionBar,
    xuxian: picture(
      100,
      100,
      stroke('M0,0H100V100H0Z', 14, paper.face) + hoop(block(7, 7, 86, 86, 16), 5, wooden.face),
    ),
    tongyonxiadi: picture(340, 62, solid(block(3, 3, 334, 56, 28), paper.face, { shine: null })),
    tianfu: picture(600, 84, flat(block(0, 0, 600, 84, 18), paper.face)),
    qianghuadashi: centred(96, 72, solid('M-42,-14H2V-31L42,0L2,31V14H-42Z', '#8fe04a')),
  },
  bagtalismantip: Object.fromEntries(
    QUALITY_COLORS.flatMap((color, i) => [
      [`zhuanbeixingxi-${4 - i}`, header(color)],
      [`zhuanbeixingxi-${9 - i}`, rays(color)],
    ]),
  ),
};
