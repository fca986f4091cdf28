// The world boss: the aim bar, the buttons, the banner, the cheerleaders and the room of the boxes.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, each, flat, INK, oval, place, puff, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import type { Cat } from '../parts/cat.ts';
import { cat, floor, scene, sparkles, strew } from '../parts/header-scene.ts';
import { icons } from '../parts/icons.ts';
import { filling, groove, paper, wooden } from '../parts/widgets.ts';
import { chestBox, chestLid } from './adventure-props.ts';
import { buttonPicture, medallionButton, tabPicture } from './shapes.ts';

/**
 * Fixes size, radius and lettering in one place, so that the four buttons match.
 */
const roundButton = (icon: string, label: string, color: string) =>
  medallionButton(130, 124, icon, label, color, { radius: 46, size: 25 });

/** The middle of the cursor travels 214 px. Each band shows what its shell does: nothing, a graze, or the full blow. */
function aimBar() {
  // `as const` makes this a pair rather than an array of any length, so both values are known to
  // exist when it is taken apart below.
  const miss = ['#8d93b8', stroke('M-5,-5L5,5M5,-5L-5,5', 3.4, '#e6e9fa')] as const;
  const graze = ['#ffc928', solid(star(0, 0, 7.5, 3.8), '#fffbe0', { line: 1.8, shade: null, shine: null })] as const;
  const perfect = ['#f5453d', solid(star(0, 1, 13, 6.4), '#ffe14d', { line: 2.2, shade: null, shine: null })] as const;
  // Six edges bound five bands. The middle one runs from -22.5 to 20.5, so its centre is at -1,
  // not 0: the right side cannot be had by mirroring the left.
  const edges = [-116, -65, -22.5, 20.5, 63, 116];
  // From left to right; the outer two kinds appear on both sides.
  const bands = [miss, graze, perfect, graze, miss].map(([color, mark], i) => {
    // The `!` holds because there is one edge more than there are bands: the last band, 4, reads
    // edges 4 and 5.
    const [left, right] = [edges[i]!, edges[i + 1]!];
    // Square corners let neighbours meet without a gap. The mark goes to the band's own middle,
    // for the first (-116 - 65) / 2 = -90.5.
    return (
      flat(block(left, -16, right - left, 32, 0), color) +
      stroke(`M${left},-16V16`, 2) +
      place((left + right) / 2, 0, mark)
    );
  });
  // The bands are 32 high and the trough just 30, with round ends, so being `inside` trims them to
  // its shape.
  return centred(
    256,
    52,
    solid(block(-124, -22, 248, 44, 22), wooden.face, { line: 3.4, shade: [0, -3], shine: [0, 2] }) +
      solid(block(-116, -15, 232, 30, 15), INK, { line: 2.6, shade: null, shine: [0, 4], inside: bands.join('') }),
  );
}

/**
 * `xuetiao` and `xuetiao$bar` share the size 200 by 40, so the filling fits its groove.
 * `xuanzhong` is a stroke of 11 under a yellow one of 6, which leaves a rim of 2.5 px on both
 * sides. The burst behind PERFECT is stretched by 2.8, so its radius of 78 becomes about 218 of
 * the 230 available.
 */
const worldboss = {
  miaozhun: aimBar(),
  guangbiao: centred(
    16,
    48,
    solid('M-6.5,-22H6.5L2.4,-13V13L6.5,22H-6.5L-2.4,13V-13Z', '#ffffff', { line: 2.2, shade: null, shine: null }),
  ),
  perfect: centred(
    460,
    170,
    place(0, 0, solid(star(0, 0, 78, 56, 14), '#f5453d', { line: 3 }), { scaleX: 2.8, scaleY: 1 }) +
      caption(0, -2, 'PERFECT', 72, { fill: '#ffe14d', top: '#fffbd0', drop: 4 }),
  ),
  boli: picture(
    80,
    80,
    flat(block(2, 2, 76, 76, 20), '#2a2350', 0.55) + stroke(block(2, 2, 76, 76, 20), 3, '#efe2ff', 0.7),
  ),
  hang: picture(266, 36, flat(block(0, 0, 266, 36, 12), paper.face)),
  huise: picture(84, 84, flat(block(2, 2, 80, 80, 15), '#55545e', 0.72)),
  xuanzhong: centred(
    100,
    100,
    stroke(block(-43, -43, 86, 86, 20), 11) + stroke(block(-43, -43, 86, 86, 20), 6, '#ffe14d'),
  ),
  xuetiao: picture(200, 40, groove(200, 40)),
  xuetiao$bar: picture(200, 40, filling(200, 40, '#f5453d')),
  canjia: buttonPicture(330, 104, 'orange', '参加活动', { icon: icons.cannon(), iconScale: 0.9, size: 42 }),
  paiming: roundButton(icons.cup(), '奖励排名', '#c9b2ff'),
  guwu: roundButton(icons.power(), '战力鼓舞', '#ffb0a0'),
  baoxiang: roundButton(icons.chest(), '宝箱奖励', '#9bd8ff'),
  buzhen: roundButton(icons.flag(), '布阵', '#b5ebd9'),
};

/**
 * Shared by the cheerleaders and the cheering gunner. It is spread first, so later settings win
 * over it.
 */
const pawsUp: Cat = { armL: [-98, -110, -70, -70], armR: [98, -110, 70, -70] };

/**
 * The pompoms have to cover the paws. At scale 0.46 a paw at 98,-110 lands near 45,7, and the
 * pompoms sit at 46,2 with a radius of 14. Changing the scale or `pawsUp` means moving them.
 * `looks` comes last and may replace the pose or the mouth.
 */
const cheerleader = (pompom: string, looks: Cat) =>
  centred(
    134,
    140,
    cat(0, 58, 0.46, { ...pawsUp, mouth: 'shout', ...looks }) +
      both(side => solid(puff(side * 46, 2, 14, 14, 9), pompom, { line: 2.8, shade: [-2, -3], shine: [1, 2] })),
  );

/**
 * Box and lid share one origin, so joining them gives a closed chest that can be scaled as a
 * whole.
 */
const chest = chestBox('#b98af0') + chestLid('#b98af0');

/** The gunners are back: one cheers, and the one who was fired last is still sooty and seeing stars. */
const boxRoom = scene(
  '#57b9c4',
  [350, 200],
  floor(262, '#e2aa68') + flat(oval(350, 308, 170, 26), '#e8564f'),
  cat(112, 312, 0.82, { ...pawsUp, eyes: 'happy', mouth: 'shout', cloth: '#5cc0ff', tilt: -6 }) +
    cat(590, 312, 0.82, { fur: '#6f6878', eyes: 'sleepy', mouth: 'o', cloth: '#8d93b8', tilt: 10 }) +
    each(
      [
        [540, 96],
        [596, 78],
        [650, 102],
      ],
      (x, y) => solid(star(x, y, 15, 7), '#ffe14d', { line: 3, shade: null }),
    ) +
    strew(icons.coin, [206, 306, -10]) +
    strew(icons.gem, [498, 306, 12]) +
    sparkles([230, 70], [450, 56], [60, 60]),
  350,
);

/**
 * The chest and the waiting cat stand at y 108, close to the lower edge, because their drawings
 * rise from the origin.
 */
const worldbossreward = {
  baoku: boxRoom,
  baoxiang: centred(250, 230, place(0, 108, chest, { scale: 1.6 })),
  dengdai: centred(
    340,
    240,
    cat(-70, 108, 0.88, { eyes: 'sleepy', mouth: 'o', cloth: '#ff9fc0', tilt: 8 }) +
      place(90, 50, icons.hourglass(), { scale: 1.8 }),
  ),
  laladui1: cheerleader('#ffd02e', { eyes: 'happy', cloth: '#e8564f' }),
  laladui2: cheerleader('#6fc8ff', { fur: '#ffffff', eyes: 'big', cloth: '#b98af0' }),
  yeqian: tabPicture(280, 72),
};

/**
 * The shorthand turns the two constants' names into atlas names, so renaming a constant renames
 * its atlas.
 */
export const worldBossAtlases: Atlases = { worldboss, worldbossreward };
