// The banner for a new player level: a ribbon under bunting with a fish among its flags, and two cats in party hats.
import { block, both, each, flat, oval, place, polygon, solid, star, stroke } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';
import type { Cat } from '../parts/cat.ts';
import { fish } from '../parts/icons.ts';
import { QUALITY, ribbon } from '../parts/widgets.ts';
import { catHead } from './shapes.ts';

const colorAt = (index: number) => QUALITY[index % QUALITY.length]!;

const partyHat = (color: string) =>
  solid(polygon([-30, -184], [0, -268], [30, -184]), color, {
    inside: stroke('M-40,-196L40,-216M-40,-226L40,-246', 10, '#fff3dc'),
  }) + solid(oval(0, -270, 12), '#ffe14d');

/**
 * Head and hat share one transform. For the left cat the bobble at -270, scaled by 0.58 and turned
 * by 4 degrees, lands near (-199, -160), which is where the string of the bunting starts.
 */
const guest = (cat: Cat, hatColor: string, x: number, turn: number) =>
  place(x, -4, catHead(cat) + partyHat(hatColor), { scale: 0.58, turn });

/**
 * The ribbon's top edge is at -54, so paws at -46 grip it, provided they are painted after it.
 * Their fur must be given the same colour as the guest's.
 */
const paws = (x: number, fur: string) =>
  both(side => solid(oval(x + side * 36, -46, 13, 11), fur, { line: 3.6, shade: [-1, -3], shine: null }));

/** The string hangs from hat to hat. */
const stringY = (x: number) => -118 - 42 * (x / 200) ** 2;
/**
 * This curve and stringY are the same parabola: -160 at the ends and -118 in the middle. Change
 * both or the flags leave the string.
 */
const bunting =
  stroke('M-200,-160Q0,-76 200,-160', 3.6) +
  [-150, -100, -50, 0, 50, 100, 150]
    .map((x, index) => {
      const flag = solid(polygon([-18, 0], [18, 0], [0, 38]), colorAt(index), { line: 3.6, shine: null });
      const hanging = x === 50 ? place(0, 26, fish(), { turn: 90, scale: 0.8 }) : flag;
      // The turn follows the slope of the string closely: at x 100 it gives -12.5 degrees, and the
      // curve itself falls by about 11.9.
      return place(x, stringY(x), hanging, { turn: -x / 8 });
    })
    .join('');

const confetti = Array.from({ length: 26 }, (_, index) => {
  const x = -338 + index * 27;
  // Only pieces 1, 23 and 25 are both far enough out and odd, so they float beside the hats. The
  // rest fall below the ribbon, between 74 and 129. Remainders instead of random numbers keep the
  // picture the same on each run.
  const y = Math.abs(x) > 270 && index % 2 ? -70 - ((index * 37) % 90) : 74 + ((index * 29) % 56);
  return place(x, y, flat(block(-7, -4, 14, 8, 2), colorAt(index)), { turn: index * 47 });
}).join('');

const stars = each(
  [
    [-312, -104, 20],
    [318, -122, 16],
    [-226, 84, 15],
    [250, 88, 19],
  ],
  (x, y, radius) => solid(star(x, y, radius), '#ffd83a', { line: 3.4 }),
);

/** The words stand on the ribbon, in the picture's middle. */
export const levelUpBanner = centred(
  720,
  360,
  confetti +
    bunting +
    guest({ fur: '#f7a845', coat: 'tabby', eyes: 'happy', mouth: 'shout' }, '#39a9ff', -210, 4) +
    guest({ fur: '#fffaf0', eyes: 'wink', mouth: 'grin' }, '#b55cf5', 210, -4) +
    place(-340, -54, ribbon(680, 112)) +
    paws(-206, '#f7a845') +
    paws(206, '#fffaf0') +
    stars,
);
