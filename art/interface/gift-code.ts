// The pictures of the gift-code page.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, each, flat, INK, oval, place, solid, stroke } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';
import { caption, textWidth } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { shadow } from '../parts/widgets.ts';
import { GOLDEN } from './shapes.ts';

const headline = (label: string, size: number) =>
  centred(Math.ceil(textWidth(label, size)) + 24, Math.ceil(size * 1.4), caption(0, -2, label, size, GOLDEN));

const chest = () => {
  const trim = '#ffe07a';
  const heap = each(
    [
      [-44, -46, icons.coin(), 0.8],
      [44, -48, icons.gem(), 0.86],
      [-16, -62, icons.gift(), 1],
      [20, -40, icons.coin(), 0.9],
      [-66, -34, icons.coin(), 0.7],
      [68, -32, icons.coin(), 0.72],
    ],
    (x, y, icon, scale) => place(x, y, icon, { scale }),
  );
  return (
    solid('M-88,-44C-104,-134 104,-134 88,-44Z', '#c9563f', {
      line: 5.5,
      shade: [-5, -8],
      shine: [4, 8],
      inside: flat('M-74,-34C-84,-108 84,-108 74,-34Z', '#7a2f24'),
    }) +
    heap +
    solid(block(-92, -32, 184, 98, 16), '#e8694a', {
      line: 5.5,
      shade: [-5, -9],
      shine: [3, 6],
      inside: flat('M-66,-40H-46V70H-66ZM46,-40H66V70H46Z', trim),
    }) +
    stroke('M-92,-12H92', 4) +
    solid(block(-20, -28, 40, 44, 10), trim, { shade: [-2, -4], shine: [2, 4] }) +
    flat(oval(0, -10, 6), INK) +
    flat('M-3,-8H3L5,6H-5Z', INK)
  );
};

const activationcode = {
  jihuoma: headline('激活码', 52),
  libao: headline('礼包', 52),
  baoxiang: centred(
    250,
    230,
    place(0, 6, glow(0, -30, 112, '#fff6b0', 0.95)) + place(0, 28, shadow(oval(0, 66, 100, 16)) + chest()),
  ),
} satisfies Pictures;

export const giftCodeAtlases: Atlases = { activationcode };
