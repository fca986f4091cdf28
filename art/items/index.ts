// A picture for every id that can lie in a cell: items, equipment, talismans, pets, and the pieces of them.
import { equipID } from '../../content/equipment.ts';
import { cast } from '../../content/hero-cast.ts';
import { pets, talismans } from '../../content/treasure-cast.ts';
import { CAST } from '../heroes/cast.ts';
import { atlas, type Pictures } from '../kit/atlas.ts';
import { flat, oval, place, puff, solid, star, withLine } from '../kit/draw.ts';
import { centred, type Picture, standing } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { avatarOf } from '../parts/figure.ts';
import { QUALITY, RANK } from '../parts/widgets.ts';
import { withStars } from './equipment-stars.ts';
import { GEAR } from './gear.ts';
import { THINGS } from './things.ts';
import { drawPet, petHead, TALISMANS } from './treasures.ts';

const SIZE = 80;
/** Icons are drawn in a box of about 64. */
const icon = (drawing: string) => standing(drawing, SIZE, SIZE / 68);
const head = ({ drawing, width }: Picture) => centred(SIZE, SIZE, place(0, 0, drawing, { scale: SIZE / width }));

/** The mark of a piece, of which players collect several to get the whole thing: a puzzle corner. */
const pieceMark = place(
  -25,
  26,
  solid('M-15,-13H-5C-9,-22 7,-22 3,-13H13V-3C22,-7 22,9 13,5V15H-15V5C-7,8 -7,-6 -15,-3Z', '#ffe14d', {
    line: 4.8,
    shade: [-2, -3],
    shine: null,
  }),
  { scale: 0.7 },
);
/** The pictures of a thing and of its pieces. */
const withPiece = (id: number, pieceID: number, whole: Picture) => [
  [id, whole],
  [pieceID, { ...whole, drawing: whole.drawing + pieceMark }],
];
/** The light behind a hero's soul piece, by rank: the same hero has a piece for each rank. */
const rankLights = [
  [oval(0, 0, 37), RANK.R],
  [puff(0, 0, 33, 33, 8), RANK.SR],
  [star(0, 0, 38, 31, 12), RANK.SSR],
].map(([path, color]) => flat(path!, color!, 0.75) + flat(oval(0, 0, 27), '#ffffff', 0.55));

/** The fifteen steps in which equipment grows: the first quality has no stars, the second up to one, and so on. */
const STEPS = [0, 1, 2, 3, 4].flatMap(quality => Array.from({ length: quality + 1 }, (_, star) => ({ quality, star })));

const items = (): Pictures =>
  Object.fromEntries([
    ...Object.entries(THINGS).map(([id, draw]) => [id, icon(draw())]),
    ...GEAR.flatMap((careers, slot) =>
      careers.flatMap((designs, career) =>
        STEPS.map(({ quality, star }, step) => [
          equipID(slot, career, step),
          icon(withStars(designs[quality]!(), star, QUALITY[quality]!)),
        ]),
      ),
    ),
    ...talismans.flatMap(({ key, id, pieceID }) => withPiece(id, pieceID, icon(TALISMANS[key]()))),
    ...pets.flatMap(({ key, id, pieceID }) => withPiece(id, pieceID, head(petHead(key)))),
    ...CAST.flatMap(([cat], i) => {
      const { drawing, width } = avatarOf(cat);
      const face = place(0, 0, drawing, { scale: (SIZE * 0.9) / width });
      return cast[i]!.names.map((_, rank) => [
        640001 + rank * 1000 + i,
        centred(SIZE, SIZE, rankLights[rank] + face + pieceMark),
      ]);
    }),
  ]);

const LARGE = 300;
const large = (draw: () => string) => standing(withLine(0.5, draw), LARGE, LARGE / 70);

export const products: Products = () => [
  atlas('items', items(), { scale: 2, mipmaps: true, distinct: true, onDemand: true }),
  atlas('magicequip', Object.fromEntries(talismans.map(({ key, id }) => [id, large(TALISMANS[key])])), {
    scale: 1,
    mipmaps: true,
    distinct: true,
  }),
  atlas('petimg', Object.fromEntries(pets.map(({ key, id }) => [id, standing(drawPet(key, 1, 2.6), LARGE)])), {
    scale: 1,
    mipmaps: true,
    distinct: true,
  }),
];
