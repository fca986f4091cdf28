// The pictures of the tutorial.
import type { Atlases } from '../kit/atlas.ts';
import { each, flat, oval, place, solid } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';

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

export const guideAtlases: Atlases = { guide: { yindao_2: arrow } };
