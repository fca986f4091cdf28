// Buttons, captions and window pieces that the pictures of several features share.
import type { Pictures } from '../kit/atlas.ts';
import { block, bold, both, flat, oval, place, solid } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption, type Lettering, textWidth } from '../kit/text.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { headOf } from '../parts/figure.ts';
import { icons } from '../parts/icons.ts';
import { type ButtonColor, board, button, knob, medallion, paper, ribbon, wooden } from '../parts/widgets.ts';

/** The letters of large titles: orange gold, or the lighter yellow of what rises. */
export const GOLDEN: Lettering = { fill: '#ffb21f', top: '#fff3a0', drop: 4 };
export const YELLOW: Lettering = { fill: '#ffe14d', top: '#fffbc8', drop: 3 };

export const buttonPicture = (
  width: number,
  height: number,
  color: ButtonColor,
  label: string,
  more?: Parameters<typeof button>[4],
) => picture(width, height, button(width, height, color, label, more));
/** A round button: an icon on a coloured disc, with its name across the foot. */
export const medallionButton = (
  width: number,
  height: number,
  icon: string,
  label: string,
  color: string,
  more?: Parameters<typeof medallion>[3],
) => centred(width, height, place(0, -8, medallion(icon, label, color, more)));
export const captionPicture = (label: string, size: number, style?: Lettering) => {
  const width = Math.ceil(textWidth(label, size)) + size;
  return centred(width, Math.ceil(size * 1.5), caption(0, 0, label, size, style));
};

/**
 * A tab's two states, one above the other: wood while it is not selected, orange while it is. A tab is never drawn grey,
 * because grey means locked. `label` is a text, and `emblem` a drawing around the origin.
 */
export function tabPicture(width: number, height: number, label = '', { emblem = '' } = {}) {
  const size = height * 0.43;
  const [w, h] = [width - 6, height - 11];
  const unselected =
    solid(block(3, 6, w, h, h * 0.4), wooden.dark, { shade: null, shine: null }) +
    flat(block(6.5, 9.5, w - 7, h - 11, h * 0.4 - 3), '#b57c45') +
    (label ? caption(width / 2, h / 2 + 3, label, size, { fill: paper.face, outline: size * 0.16 }) : '') +
    place(width / 2, h / 2 + 5, emblem);
  const selected = button(width, height, 'orange', label, { size }) + place(width / 2, h / 2 + 2, emblem);
  return picture(width, height * 2, unselected + place(0, height, selected));
}
export const titleBar = (width: number) => picture(width, 74, ribbon(width, 74));

/** The pieces of a popup window. Screens before sign-in cannot use the common atlas, so each packs its own copy. */
export const windowPieces = {
  board: picture(200, 200, board(200, 200)),
  sheet: picture(120, 120, flat(block(1, 1, 118, 118, 16), paper.band)),
  ribbon: picture(360, 74, ribbon(360, 74)),
  orange: picture(200, 78, button(200, 78, 'orange')),
  blue: picture(200, 78, button(200, 78, 'blue')),
} satisfies Pictures;

export const closeButton = centred(70, 76, knob(30, '#ff8a6b', icons.cross()));

/** About 36 wide, toes up, drawn round its middle. */
export const pawPrint = (color: string) =>
  flat(oval(0, 7, 12, 10), color) +
  both(side => flat(oval(side * 13, -4, 4.4, 5.6) + oval(side * 5, -12, 4.4, 5.6), color));

export const catHead = (cat: Cat) => bold(headOf(cat), 3);

/** A cat in a little scene, with its feet at the given point. */
export const castMember = (cat: () => Cat, x: number, y: number, scale: number) =>
  place(x, y, drawCat(cat, { line: 1.3, outer: 3.4 }), { scale });

/** Empty above, ticked below. */
export const checkBox = picture(
  44,
  88,
  [0, 1]
    .map(ticked =>
      place(
        22,
        22 + ticked * 44,
        solid(block(-17, -17, 34, 34, 9), '#fff8e8', { line: 3.8, shade: [0, -4], shine: null }) +
          (ticked ? place(2, -2, icons.tick(), { scale: 0.74 }) : ''),
      ),
    )
    .join(''),
);
