// The game's logo, and the meadow behind the sign-in and loading screens.

import { GAME_TITLE } from '../../common/brand.ts';
import * as archers from '../heroes/archers.ts';
import * as mages from '../heroes/mages.ts';
import * as warriors from '../heroes/warriors.ts';
import { each, flat, INK, light, mirror, place, round, solid } from '../kit/draw.ts';
import type { Picture } from '../kit/picture.ts';
import { text, textWidth } from '../kit/text.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { faint, glow, rolling, STAGE, sky } from '../parts/landscape.ts';
import { butterfly, lostWool, mouseHole, mushroom, sunCat } from '../parts/landscape-details.ts';
import { balloon, cloud, fence, flower, houses, roundTree, tuft } from '../parts/town.ts';

const LETTERS = ['#ff6f61', '#ffb53a', '#ffe14d', '#8fe04a', '#5cc0ff', '#b98cff', '#ff8ab8'] as const;

/** The name, each letter in a colour of its own and none quite straight; the i wears a fish, the T has ears. */
export function title(x: number, y: number, size: number) {
  const lean = [-5, 4, -3, 3, -4, 5, -3];
  const widths = Array.from(GAME_TITLE, letter => textWidth(letter, size) + size * 0.05);
  let at = x - widths.reduce((sum, width) => sum + width, 0) / 2;
  const letters = Array.from(GAME_TITLE, (letter, i) => {
    const middle = at + widths[i]! / 2;
    at += widths[i]!;
    return {
      letter,
      middle,
      y: y + (i % 2 ? size * 0.05 : 0),
      color: LETTERS[i % LETTERS.length]!,
      turn: lean[i % lean.length]!,
    };
  });
  const all = (style: (color: string) => Parameters<typeof text>[4]) =>
    letters
      .map(({ letter, middle, y: foot, color, turn }) => text(middle, foot, letter, size, { ...style(color), turn }))
      .join('');
  const ear = (dx: number, side: number) =>
    place(
      letters[0]!.middle + dx,
      y - size * 0.66,
      solid('M-20,8C-22,-14 -14,-28 -6,-36C8,-28 18,-14 22,8Z', LETTERS[0], { line: 8, shade: null }) +
        flat('M-8,2C-8,-10 -6,-18 -3,-23C4,-16 9,-8 11,2Z', '#ffc2b4'),
      { turn: side * 16, scale: size / 110 },
    );
  return (
    all(() => ({ fill: INK, outline: size * 0.34, drop: size * 0.07 })) +
    all(() => ({ fill: '#ffffff', ink: '#ffffff', outline: size * 0.18 })) +
    ear(-size * 0.22, -1) +
    ear(size * 0.2, 1) +
    all(color => ({ fill: color, top: light(color, 0.4), outline: size * 0.1 }))
  );
}

const sunrise = () => {
  const rays = Array.from({ length: 18 }, (_, i) => {
    const [a, b] = [i * 20, i * 20 + 10].map(turn => (turn * Math.PI) / 180) as [number, number];
    const far = (angle: number) => `${round(360 + 1500 * Math.cos(angle))},${round(560 + 1500 * Math.sin(angle))}`;
    return flat(`M360,560L${far(a)}L${far(b)}Z`, '#ffffff', 0.2);
  });
  return rays.join('') + glow(360, 560, 520, '#fff6c8', 0.95);
};

/** Friends on the hill as the sign-in screen has them, from back to front: who, where, how large. */
const FRIENDS: readonly (readonly [cat: () => Cat, x: number, y: number, scale: number, turn?: number])[] = [
  [mages.disco, 150, 724, 0.6, 0.4],
  [mages.umbrella, 566, 728, 0.6, -0.4],
  [archers.cupid, 254, 772, 0.65, 0.3],
  [archers.diver, 470, 772, 0.65, -0.3],
  [mages.icecream, 99, 822, 0.7, 0.5],
  [warriors.chef, 634, 822, 0.7, -0.5],
  [warriors.box, 360, 830, 0.91],
];

/** The meadow in the morning, without the cats and clouds that move there as pictures of their own. */
export const meadow = (more = ''): Picture => {
  const ground = [
    rolling([640, 600, 650, 590, 640, 600, 650], '#a5dccb'),
    rolling([700, 660, 690, 640, 680, 650, 700], '#8fd596'),
    rolling([800, 760, 740, 730, 740, 760, 810], '#a9de6e'),
    rolling([1000, 980, 960, 956, 962, 980, 1000], '#95d15c'),
    rolling([1180, 1150, 1160, 1140, 1170, 1150], '#87c750'),
  ];
  // The friends stand before the middle: the town looks out on both sides, and more of it on wide windows.
  const town =
    place(44, 668, houses.gate(), { scale: 0.44 }) +
    place(690, 676, houses.work(), { scale: 0.46 }) +
    place(-112, 716, houses.bar(), { scale: 0.66 }) +
    place(838, 716, houses.shop(), { scale: 0.62 });
  return {
    width: 1170,
    height: 1560,
    originX: -STAGE.left,
    originY: -STAGE.top,
    drawing:
      sky([0, '#48a8f2'], [0.3, '#8fd4fb'], [0.5, '#fdf0cc']) +
      sunrise() +
      place(360, 520, sunCat(), { scale: 0.94 }) +
      ground.slice(0, 2).join('') +
      faint(town, '#8a6a58') +
      ground.slice(2).join('') +
      each(
        [
          [-190, 810, 1.2],
          [-16, 760, 0.9],
          [912, 820, 1.2],
          [744, 770, 0.9],
          [-150, 980, 1.5],
          [880, 990, 1.5],
        ],
        (x, y, s) => faint(roundTree(x, y, s), '#70492f'),
      ) +
      fence(-210, 1090, 8) +
      fence(750, 1100, 8) +
      mouseHole(656, 920, 0.9) +
      lostWool(52, 922, '#ff8ab0', 'M0,-6C40,6 20,26 56,22C90,18 84,38 120,34', 1.05) +
      mushroom(26, 1120) +
      mushroom(50, 1130, '#ffb53a', 0.8) +
      mushroom(690, 1130, '#b98cff', 0.9) +
      lostWool(-110, 1260, '#5cc0ff', 'M0,-6C-40,8 -20,26 -70,22C-110,18 -100,40 -160,34', 1.4) +
      butterfly(30, 860, '#ffe14d', -14) +
      butterfly(700, 1010, '#ffffff', 16, 0.9) +
      butterfly(-60, 1020, '#ffb3d0', 12, 1.1) +
      butterfly(800, 1200, '#9fe0ff', -10, 1.1) +
      each(
        [
          [40, 1010, '#ff7fa8'],
          [62, 1022, '#ffd23f'],
          [670, 1016, '#ffffff'],
          [690, 1026, '#ff7fa8'],
          [130, 1240, '#ffffff'],
          [590, 1250, '#ffd23f'],
          [-80, 1120, '#ff7fa8'],
          [800, 1140, '#ffd23f'],
          [110, 1330, '#ff7fa8'],
          [600, 1340, '#ffffff'],
        ],
        (x, y, color) => flower(x, y, color, 1.2),
      ) +
      each(
        [
          [150, 1040, 1.1],
          [560, 1050, 1.1],
          [330, 1200, 1.2],
          [640, 1220, 1],
          [60, 1220, 1],
          [420, 1350, 1.2],
        ],
        (x, y, s) => tuft(x, y, s),
      ) +
      more,
  };
};

/** The meadow with the cats in it, as one still picture. */
export const signIn = (): Picture =>
  meadow(
    each(
      [
        [70, 90, 1.1],
        [640, 60, 1.2],
        [-90, 260, 1.2],
        [810, 250, 1.1],
        [120, 430, 0.8],
        [620, 440, 0.8],
      ],
      (x, y, s) => cloud(x, y, s, 0.92),
    ) +
      place(640, 520, faint(balloon(), '#70492f'), { scale: 0.8 }) +
      place(92, 560, faint(balloon(), '#82604e'), { scale: 0.5 }) +
      FRIENDS.map(([cat, x, y, scale, turn = 0]) =>
        place(
          x,
          y,
          // The animated figures are mirrored too. Unmirrored, the outer cats would hold their things off the screen.
          mirror(drawCat(() => ({ ...cat(), turn: -turn }), { line: 1.15, outer: 3.2 })),
          { scale },
        ),
      ).join('') +
      title(360, 279, 141),
  );
