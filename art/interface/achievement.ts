// The cups of the achievements.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, each, flat, hoop, place, solid, star } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';
import { BODY, icons, PART, wood } from '../parts/icons.ts';

/** Ten cups, each grander than the one before. */
const cup = (level: number) => {
  const metal = [
    '#c98a5a',
    '#c98a5a',
    '#c9d8e8',
    '#c9d8e8',
    '#ffc928',
    '#ffc928',
    '#7fe0ff',
    '#c58bff',
    '#ff8ab0',
    '#ff6b57',
  ][level]!;
  const gem = [
    '#8fe04a',
    '#5cc0ff',
    '#8fe04a',
    '#ff8ab0',
    '#e8564f',
    '#5cc0ff',
    '#ffe14d',
    '#ffe14d',
    '#ffffff',
    '#ffe14d',
  ][level]!;
  const leaves = (side: -1 | 1) =>
    each(
      [
        [38, 26, 30],
        [46, 8, 8],
        [46, -12, -14],
        [38, -30, -36],
      ],
      (x, y, turn) =>
        place(side * x, y, solid('M0,12C-10,4 -8,-10 0,-14C8,-10 10,4 0,12Z', '#8fce5a', PART), { turn: side * turn }),
    );
  return centred(
    120,
    120,
    (level > 7 ? flat(star(0, 0, 57, 44, 16), '#fff3a0', 0.9) : '') +
      (level > 3 ? both(leaves) : '') +
      (level % 2
        ? both(side => hoop(`M${side * 20},-26H${side * 33}C${side * 36},-4 ${side * 28},6 ${side * 14},4`, 4.5, metal))
        : '') +
      solid('M-24,-34H24C25,-2 16,14 0,16C-16,14 -25,-2 -24,-34Z', metal, BODY) +
      solid('M-5,14H5V27H-5Z', metal, PART) +
      solid(block(-20, 26, 40, 15, 5), wood, { ...BODY, shine: null }) +
      (level > 5 ? place(0, -38, icons.crown(), { scale: 0.56 }) : '') +
      solid(star(0, -13, 12, 6), gem, PART),
  );
};

export const achievementAtlases: Atlases = {
  acheivementbadge: Object.fromEntries(Array.from({ length: 10 }, (_, i) => [`jiangbei${i + 1}`, cup(i)])),
};
