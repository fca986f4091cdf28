// The pictures of the tutorial.
import { box } from '../heroes/warriors.ts';
import type { Atlases } from '../kit/atlas.ts';
import { block, each, flat, oval, place, solid } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { castMember } from './shapes.ts';

const arrow = centred(
  120,
  160,
  solid('M-24,-66H24V6H52L0,68L-52,6H-24Z', '#ffd23f', { line: 6, shade: [-5, -8], shine: [4, 7] }) +
    place(
      0,
      -22,
      flat(oval(0, 4, 11, 9), '#ffffff') +
        each(
          [
            [-12, -6],
            [-4, -14],
            [4, -14],
            [12, -6],
          ],
          (x, y) => flat(oval(x, y, 4, 5), '#ffffff'),
        ),
    ),
);

const outline = (color: string, width: number) =>
  `<path d="${block(8, 8, 56, 56, 12)}" fill="none" stroke="${color}" stroke-width="${width}"/>`;

/** The frame round the control to tap. It is stretched in nine parts. */
const frame = picture(72, 72, outline('#5a2d0c', 12) + outline('#ffd23f', 7));

/** The speech bubble of the hint, with its tail towards the knight. */
const bubble = picture(
  506,
  148,
  solid('M54,4H474Q502,4 502,32V112Q502,140 474,140H54Q26,140 26,112V96L4,84L26,66V32Q26,4 54,4Z', '#8a5230', {
    line: 5,
    shade: [0, -7],
    shine: [0, 5],
  }),
);

const knight = centred(176, 160, castMember(box, 4, 73, 0.53));

export const guideAtlases: Atlases = { guide: { yindao_2: arrow, frame, bubble, knight } };
