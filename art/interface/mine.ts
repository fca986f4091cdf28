// The pictures of the mines.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { each, flat, INK, oval, place, solid, star } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';

/** A heap of ore in the colour of what is in it. */
const ore = (rock: string, metal: string) =>
  centred(
    180,
    160,
    flat(oval(4, 62, 76, 12), INK, 0.22) +
      solid('M-80,60L-62,4L-24,-14L-4,-52L38,-40L52,-4L80,18L84,60Q0,70 -80,60Z', rock, {
        shade: [-7, -9],
        shine: [5, 7],
      }) +
      each(
        [
          [-38, 26, 17, 0],
          [10, -10, 20, 30],
          [40, 34, 16, 60],
          [-4, 38, 12, 10],
        ],
        (x, y, r, turn) =>
          place(
            x,
            y,
            solid(
              `M0,${-r}L${r * 0.9},${-r * 0.2}L${r * 0.5},${r * 0.9}L${-r * 0.6},${r * 0.8}L${-r},${-r * 0.3}Z`,
              metal,
              { line: 3.8, shade: [-2, -4], shine: [2, 3] },
            ),
            { turn },
          ),
      ) +
      flat(star(28, -34, 11, 3.4, 4), '#ffffff'),
  );
const grabbingmine = {
  shikuang_1: ore('#a8a29a', '#d6d0c6'),
  tiekuang_1: ore('#8a8f9c', '#c3cede'),
  tongkuang_1: ore('#9a7f72', '#e8945e'),
  yinkuang_1: ore('#8f97a8', '#f0f5fb'),
  jinkuang_1: ore('#a08a6a', '#ffcb3d'),
  shuijingkuang_1: ore('#8a8fb0', '#7fe0ff'),
  chishuijingkuang_1: ore('#9a7f90', '#ff6f8f'),
} satisfies Pictures;

export const mineAtlases: Atlases = { grabbingmine };
