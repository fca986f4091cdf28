// The pictures of the player's settings card.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, both, flat, INK, oval, place, solid, stroke, tube } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';
import type { Cat } from '../parts/cat.ts';
import { BODY, icons, PART, steel } from '../parts/icons.ts';
import { BUTTON, knob, medallion } from '../parts/widgets.ts';
import { catHead } from './shapes.ts';

/**
 * The radius of 34 makes a disc 68 across, so the 80 px frame keeps 6 px on each side. The empty
 * string takes the place of a label, which leaves the foot of the disc bare.
 */
const disc = (icon: string, color: string) => centred(80, 80, place(0, -2, medallion(icon, '', color, { radius: 34 })));

/**
 * Drawn lying flat and slanted only at the end, so that its parts keep simple coordinates. The
 * lead is cut at x -20 with half-height 4.5, close to the 4.3 that the slope from -26 to -12 gives
 * there.
 */
const pencil = place(
  0,
  0,
  solid('M-26,0L-12,-10H20V10H-12Z', '#ffd23f', BODY) +
    flat('M-26,0L-12,-10V10Z', '#ffe9c4') +
    flat('M-26,0L-20,-4.500V4.500Z', INK) +
    stroke('M-12,-10V10', 3) +
    solid(block(14, -10, 14, 20, 4), '#ff8ab8', PART),
  { turn: -45 },
);

/**
 * Each head sits 7 left of its stem's end and 1 below it: the stem at (-8,14) gives (-15,15), and
 * the one at (18,8) gives (11,9). Move them together, or the heads come off.
 */
const note =
  tube('M-8,14V-18L18,-24V8', 6, '#ffffff', { line: 3.4, shine: 0 }) +
  solid(oval(-15, 15, 10, 8), '#ffffff', PART) +
  solid(oval(11, 9, 10, 8), '#ffffff', PART);
/**
 * One upright sword is drawn twice, turned by -42 and by 42. It reaches from -28 to 27, so its
 * origin is near its middle and the two cross there.
 */
const swords = both(side =>
  place(
    0,
    2,
    solid('M-4,12V-20L0,-28L4,-20V12Z', steel, PART) +
      solid(block(-11, 10, 22, 6, 3), '#ffc928', PART) +
      solid(block(-3.5, 16, 7, 11, 3), '#b5703c', PART),
    { turn: side * 42 },
  ),
);

/** The cat of the customer service, with its headset. */
const operator: Cat = {
  fur: '#fff3df',
  coat: 'patch',
  coatColor: '#f7a845',
  eyes: 'big',
  mouth: 'smile',
  hat:
    stroke('M-86,-136C-96,-232 96,-232 86,-136', 17) +
    stroke('M-86,-136C-96,-232 96,-232 86,-136', 8, '#ff8ab8') +
    both(side => solid(block(side * 88 - 15, -152, 30, 46, 13), '#ff6f9d', { shade: [-2, -4], shine: [2, 4] })),
  visor:
    tube('M88,-112Q88,-74 40,-80', 8, '#ff8ab8', { line: 4, shine: 0 }) + solid(oval(32, -81, 11, 8), '#ff6f9d', PART),
};

/**
 * A cat's origin is at its feet and its head far above, so `kefu` moves the drawing down by 128
 * after scaling. The top of the headset, at about -208, then lands near -43.
 */
const setting = {
  gaiming: centred(60, 66, knob(25, BUTTON.blue[0], pencil, 0.78)),
  yinyue: disc(note, '#ff8ab8'),
  yinxiao: disc(icons.headsUp(), '#9bd8ff'),
  juedou: disc(swords, '#ffb36b'),
  kefu: centred(188, 172, place(0, 128, catHead(operator), { scale: 0.82 })),
} satisfies Pictures;

/**
 * The shorthand makes the constant's name the atlas's name, so renaming `setting` would rename the
 * atlas too.
 */
export const settingsAtlases: Atlases = { setting };
