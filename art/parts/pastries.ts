// What the dessert shop sells, each in a 64 x 64 box round (0,0), whole and half eaten.
import {
  block,
  both,
  each,
  flat,
  INK,
  newId,
  oval,
  PUPIL,
  place,
  puff,
  silhouette,
  solid,
  star,
  stroke,
} from '../kit/draw.ts';
import { BODY, cream, PART, pink, red } from './icons.ts';

const eyes = (x: number, y: number, apart: number) =>
  both(side => flat(oval(x + side * apart, y, 2.8, 3.6), PUPIL)) +
  stroke(`M${x - 4},${y + 6}Q${x - 2},${y + 8.5} ${x},${y + 6}Q${x + 2},${y + 8.5} ${x + 4},${y + 6}`, 2.2);

export const PASTRIES: readonly (() => string)[] = [
  // A bun with ears.
  () =>
    solid(
      'M-27,14C-30,-4 -26,-12 -24,-26L-11,-17Q0,-20 11,-17L24,-26C26,-12 30,-4 27,14C24,24 -24,24 -27,14Z',
      '#f0a850',
      {
        ...BODY,
        inside: flat('M-30,8Q0,20 30,8V30H-30Z', '#ffdf9e') + flat(oval(-8, -12, 7, 2.6), '#ffffff', 0.5),
      },
    ) + eyes(0, -1, 9),
  // A ring with icing.
  () =>
    solid('M28,2A28,24,0,1,1,-28,2A28,24,0,1,1,28,2ZM9,0A9,7,0,1,0,-9,0A9,7,0,1,0,9,0Z', '#e0a05a', BODY) +
    solid(
      'M25,-2C24,10 18,4 13,11C8,17 3,9 -3,13C-9,17 -12,8 -17,9C-23,9 -25,4 -25,-2A25,19,0,1,1,25,-2ZM9,-1A9,7,0,1,0,-9,-1A9,7,0,1,0,9,-1Z',
      pink,
      { ...PART, shine: [2, 3] },
    ) +
    each(
      [
        [-18, -6, 30, '#ffffff'],
        [-10, -14, -20, '#ffe14d'],
        [2, -16, 60, '#8fe04a'],
        [14, -11, 10, '#ffffff'],
        [19, -2, 70, '#6fc8ff'],
        [-15, 4, -50, '#6fc8ff'],
        [11, 7, 20, '#ffe14d'],
      ],
      (x, y, turn, color) => place(x, y, flat(block(-3.5, -1.4, 7, 2.8, 1.4), color), { turn }),
    ),
  // A fish of batter, filled with beans.
  () =>
    solid(
      'M-29,2C-22,-20 4,-24 16,-8C20,-14 26,-20 31,-18C29,-10 28,0 31,14C25,16 19,12 16,8C4,24 -22,22 -29,2Z',
      '#e59a45',
      {
        ...BODY,
        inside:
          stroke('M-8,-16Q2,0 -8,18M2,-8Q8,-2 3,3M10,-6Q15,0 10,6M0,8Q6,10 5,14', 2.6, '#b5702a') +
          flat('M18,-20L34,-22V18L18,12Q24,0 18,-20Z', '#f4b765', 0.7),
      },
    ) +
    flat(oval(-18, -3, 3), PUPIL) +
    stroke('M-27,6Q-22,9 -19,6', 2.2),
  // Cake with a berry on top.
  () =>
    solid('M-28,-6L10,-20Q26,-16 28,-4V18Q0,26 -28,18Z', '#fff3dc', {
      ...BODY,
      inside: flat('M-30,2Q0,10 30,0V7Q0,16 -30,8Z', pink) + flat('M-30,13Q0,21 30,12V28H-30Z', '#ffd98a'),
    }) +
    solid('M-28,-6L10,-20Q26,-16 28,-4Q24,3 18,-1Q12,6 5,1Q-2,8 -9,2Q-16,8 -20,1Q-27,2 -28,-6Z', '#ffffff', {
      ...PART,
      shade: [0, -2],
    }) +
    solid('M4,-10C-8,-14 -6,-27 4,-27C14,-27 16,-14 4,-10Z', red, PART) +
    flat('M-4,-26L4,-31L12,-26L4,-23Z', '#6fbb49'),
  // A cup of puffy dough with a paw on it.
  () =>
    solid('M-19,4H19L13,27Q0,30 -13,27Z', '#6fc8ff', {
      ...BODY,
      inside: stroke('M-10,2L-7,30M0,2V30M10,2L7,30', 3.4, '#d6f0ff'),
    }) +
    solid(puff(0, -5, 23, 15, 9, 0.2), '#b97845', BODY) +
    flat(oval(0, -4, 7, 5.4), cream) +
    each(
      [
        [-9, -11],
        [-3, -15],
        [4, -15],
        [9, -10],
      ],
      (x, y) => flat(oval(x, y, 2.6, 3.2), cream),
    ),
];

/** The n-th pastry in a larger picture. After the last kind they start over. */
export const pastry = (n: number, x: number, y: number, scale: number) =>
  place(x, y, PASTRIES[n % PASTRIES.length]!(), { scale });

/** The pastry with a bite out of it. The bite's outline is the rim of a dark copy whose bite is a little smaller. */
export function bitten(drawing: string) {
  const cut = (less: number) => {
    const id = newId();
    const bite = each(
      [
        [30, -20, 20],
        [9, -28, 14],
        [31, 6, 17],
      ],
      (x, y, r) => flat(oval(x, y, r - less), '#000000'),
    );
    return [
      id,
      `<mask id="${id}" maskUnits="userSpaceOnUse" x="-40" y="-40" width="80" height="80">${flat('M-40,-40H40V40H-40Z', '#ffffff')}${bite}</mask>`,
    ];
  };
  const [rim, rimMask] = cut(3.4);
  const [body, bodyMask] = cut(0);
  return `${rimMask}<g mask="url(#${rim})">${silhouette(drawing, 0, INK)}</g>${bodyMask}<g mask="url(#${body})">${drawing}</g>`;
}

const crumbs = (color: string) =>
  each(
    [
      [-16, -2, 3],
      [-6, 4, 2.4],
      [3, -4, 2.6],
      [12, 2, 3.4],
      [20, -3, 2],
    ],
    (x, y, r) => flat(oval(x, y, r, r * 0.8), color),
  );
/** A plate, seen a little from above. */
export const dish = () =>
  flat(oval(0, 10, 50, 12), INK, 0.25) +
  solid(oval(0, 4, 48, 15), '#ffffff', { ...BODY, shade: [0, -5], shine: null }) +
  flat(oval(0, 1, 34, 8.5), '#dcebf2');
export const leavings = () => crumbs('#b5702a') + place(24, -2, solid(star(0, 0, 4, 1.6, 4), '#ffffff', { line: 0 }));
