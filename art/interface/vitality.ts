// The banquet's main course, and the cat of the vitality popup.
import type { Atlases } from '../kit/atlas.ts';
import { block, each, flat, INK, oval, place, solid, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { drawCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { button } from '../parts/widgets.ts';

/**
 * The pale cross stays inside the 19 by 13 rim.
 */
const lemon = (x: number, y: number) =>
  solid(oval(x, y, 19, 13), '#ffe14a', PART) + stroke(`M${x - 11},${y}h22M${x},${y - 7}v14`, 2.4, '#fff8d0');

/** The roast fish has taken its bath in the sauce, and enjoys it. */
const roast =
  solid('M62,6L112,-52Q134,-20 116,4Q136,26 118,52Z', '#e58a2e') +
  solid('M-44,-50Q-6,-96 42,-38Z', '#e58a2e') +
  solid('M-122,10C-96,-78 34,-76 88,6C40,72 -92,76 -122,10Z', '#ffb347', {
    line: 5.5,
    shade: [-5, -12],
    inside: stroke('M-18,-38L-34,36M12,-34L-4,36M42,-22L28,28', 7, '#b8621f'),
  }) +
  stroke('M-58,-34Q-40,4 -58,42M-98,-6Q-88,-18 -76,-6M-116,16Q-102,28 -90,18', 4.5) +
  flat(oval(-74, 14, 9, 6), '#ff7a6b', 0.8);

/**
 * Later pieces cover earlier ones: shadow, plate, leaves, fish, lemons, button. The leaves follow
 * the plate's curve, since y falls by 0.14 for each px from the middle: 52 at 0, 45 at 50, about
 * 38.6 at 96. The button is shifted left by half its width of 200 to stand in the middle.
 */
const course = centred(
  295,
  311,
  flat(oval(0, 66, 136, 30), INK, 0.25) +
    solid(oval(0, 44, 140, 44), '#e4edf6', { line: 5, shade: [0, -8] }) +
    each([[-96], [-50], [0], [50], [96]], x =>
      solid(oval(x, 52 - Math.abs(x) * 0.14, 30, 17), '#7ccf4a', { line: 3.4, shine: null }),
    ) +
    place(0, -6, roast) +
    lemon(-62, 56) +
    lemon(66, 52) +
    place(-100, 68, button(200, 80, 'orange')),
);

/**
 * The terminal comes first because the case, which ends at 42, has to cover its first 4 px. The
 * red bar fills just 12 of the case's 84 px.
 */
const battery =
  solid(block(38, -10, 12, 20, 3), '#d5e0ec', PART) +
  solid(block(-42, -24, 84, 48, 10), '#fff8e8', { shine: null }) +
  flat(block(-34, -16, 12, 32, 4), '#f5453d');

/** Asleep behind the popup's title, with an empty battery. */
const tiredCat = picture(
  460,
  230,
  place(
    230,
    262,
    drawCat(
      () => ({
        fur: '#9aa6ba',
        coat: 'tabby',
        coatColor: '#76829a',
        eyes: 'closed',
        mouth: 'o',
        head: 'chubby',
        tilt: 9,
      }),
      { outer: 3, shadow: false },
    ),
  ) +
    place(66, 104, battery + place(6, 0, icons.bolt(), { scale: 0.56 }), { turn: -12 }) +
    caption(366, 104, 'z', 34) +
    caption(396, 70, 'Z', 44),
);

/**
 * Both drawings are made once, when the module loads. The cat's origin is at y 262 in a picture
 * 230 high, so its lowest part falls below the edge.
 */
export const vitalityAtlases: Atlases = { getpower: { yanhuianniu: course }, vitality: { 'tired-cat': tiredCat } };
