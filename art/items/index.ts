// A picture for every id that can lie in a cell: items, equipment, talismans, pets, and the pieces of them.
import { equipID } from '../../content/equipment.ts';
import { cast } from '../../content/heroes.ts';
import { pets, talismans } from '../../content/treasures.ts';
import { CAST } from '../heroes/cast.ts';
import { atlas, type Pictures } from '../kit/atlas.ts';
import { flat, oval, place, solid, withLine } from '../kit/draw.ts';
import { centred, type Picture } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { avatarOf, iconOf } from '../parts/figure.ts';
import { GEAR } from './gear.ts';
import { THINGS } from './things.ts';
import { PET_HEADS, PETS, TALISMANS } from './treasures.ts';

const SIZE = 80;
/** Icons are drawn in a box of 64 and a little rim. */
const icon = (drawing: string, more = '') => centred(SIZE, SIZE, place(0, 0, drawing, { scale: SIZE / 68 }) + more);
const head = (picture: Picture, more = '') =>
  centred(SIZE, SIZE, place(0, 0, picture.drawing, { scale: SIZE / picture.width }) + more);

/** A piece is the whole with a puzzle corner. */
const corner = () =>
  place(
    -22,
    22,
    solid('M-15,-13H-5C-9,-22 7,-22 3,-13H13V-3C22,-7 22,9 13,5V15H-15V5C-7,8 -7,-6 -15,-3Z', '#ffe14d', {
      line: 3.6,
      shade: [-2, -3],
      shine: null,
    }),
  );
const soul = () => flat(oval(0, 0, 38), '#b07bff', 0.42) + flat(oval(0, 0, 30), '#d9bfff', 0.6);

/** Fifteen places of a chain in five qualities: one, two, three, four and five stars of the same thing. */
const QUALITIES = [1, 2, 3, 4, 5].flatMap(quality => Array<number>(quality).fill(quality - 1));

const items = (): Pictures =>
  Object.fromEntries([
    ...Object.entries(THINGS).map(([id, draw]) => [id, icon(draw())]),
    ...GEAR.flatMap((careers, slot) =>
      careers.flatMap((designs, career) => {
        const drawn = designs.map(draw => icon(draw()));
        return QUALITIES.map((quality, place) => [equipID(slot, career, place), drawn[quality]]);
      }),
    ),
    ...talismans.flatMap(({ id, pieceID }, i) => [
      [id, icon(TALISMANS[i]!())],
      [pieceID, icon(TALISMANS[i]!(), corner())],
    ]),
    ...pets.flatMap(({ id, pieceID }, i) => {
      const picture = PET_HEADS[i]!();
      return [
        [id, head(picture)],
        [pieceID, head(picture, corner())],
      ];
    }),
    ...CAST.flatMap(([cat], i) => {
      const { drawing, width } = avatarOf(cat);
      const picture = centred(SIZE, SIZE, soul() + place(0, 0, drawing, { scale: (SIZE * 0.9) / width }) + corner());
      return cast[i]!.names.map((_, rank) => [640001 + rank * 1000 + i, picture]);
    }),
  ]);

const LARGE = 300;
const large = (draw: () => string) => centred(LARGE, LARGE, place(0, 0, withLine(0.5, draw), { scale: LARGE / 70 }));

export const products: Products = () => [
  atlas('items', items(), { scale: 2 }),
  atlas('magicequip', Object.fromEntries(talismans.map(({ id }, i) => [id, large(TALISMANS[i]!)])), { scale: 1 }),
  atlas('petimg', Object.fromEntries(pets.map(({ id }, i) => [id, iconOf(PETS[i]!(1, 2.6), LARGE)])), { scale: 1 }),
];
