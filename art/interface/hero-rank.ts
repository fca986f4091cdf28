// The light behind a large hero and the stand beneath it, which tell its rank. The feet stand at a stand's centre.
import { wheel } from '../effects/frames.ts';
import type { Atlases } from '../kit/atlas.ts';
import { both, each, FLOOR_SHADOW, flat, GOLD, light, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';
import { glow } from '../parts/landscape.ts';
import { RANK, rankBadge } from '../parts/widgets.ts';

const sparkles = (count: number, radius: number, size: number, color: string) =>
  Array.from({ length: count }, (_, i) =>
    place(0, 0, flat(star(0, -radius + (i % 2) * 14, size, size * 0.3, 4), color), { turn: (i * 360) / count + 12 }),
  ).join('');

/** Rays in three lengths, one over the other, so that they fade towards their ends. */
const rays = (count: number, length: number, color: string) =>
  each([[1], [0.88], [0.76]], share => wheel(count, 0, length * share, color, 0, 0.3));

const halo = (drawing: string) => centred(360, 360, drawing);

/** A round platform with the rank's badge on its front. */
const stand = (rank: keyof typeof RANK, radius: number, side: string, top: string, { trim = '', behind = '' } = {}) =>
  centred(
    440,
    150,
    flat(oval(0, 30, radius + 12, 28), FLOOR_SHADOW, 0.25) +
      behind +
      solid(`M${-radius},-4V26A${radius},24,0,0,0,${radius},26V-4Z`, side, {
        shade: [-8, -5],
        shine: null,
        inside: trim,
      }) +
      solid(oval(0, -4, radius, 24), top, { shade: null, shine: [0, 4] }) +
      stroke(oval(0, -4, radius - 22, 16), 3, light(top, 0.6)) +
      place(0, 36, rankBadge(rank), { scale: 0.95 }),
  );

const goldenWing = (side: -1 | 1) =>
  place(
    side * 164,
    14,
    solid('M0,14C30,14 42,2 40,-8C52,-16 52,-28 46,-34C54,-46 52,-60 46,-68C26,-52 2,-40 0,-14Z', '#fff0a8', {
      inside: stroke('M40,-8L14,-4M46,-34L16,-18', 3, '#e5861a'),
    }),
    { scaleX: side, scaleY: 1 },
  );
const gem = (x: number, y: number, color: string) =>
  solid(star(x, y, 10, 7, 4), color, { line: 2.6, shade: null, shine: null });

export const heroRankAtlases: Atlases = {
  herorank: {
    light_R: halo(glow(0, 0, 160, RANK.R, 0.9) + glow(0, 0, 130, '#e6f7ff', 0.9)),
    light_SR: halo(glow(0, 0, 176, RANK.SR, 1) + rays(10, 156, '#d9a6ff') + sparkles(6, 146, 10, '#ffffff')),
    light_SSR: halo(
      glow(0, 0, 178, RANK.SSR, 1) +
        rays(16, 176, '#ffd83d') +
        glow(0, 0, 140, '#fffbe0', 1) +
        sparkles(12, 160, 13, '#ffffff'),
    ),
    // A cardboard box with blue tape, a velvet pouffe, and winged gold.
    stand_R: stand('R', 140, '#d9a566', '#ecc48c', { trim: stroke('M-150,14Q0,56 150,14', 12, RANK.R) }),
    stand_SR: stand('SR', 156, '#8f53d6', '#c58bff', {
      trim: both(side =>
        each(
          [
            [56, 34],
            [96, 30],
            [132, 22],
          ],
          (x, y) => flat(star(side * x, y, 8), '#f0e6ff'),
        ),
      ),
    }),
    stand_SSR: stand('SSR', 172, GOLD, '#e8564f', {
      behind: both(goldenWing),
      trim: both(
        side => gem(side * 62, 34, '#5cc0ff') + gem(side * 104, 30, '#f5453d') + gem(side * 144, 22, '#8fe04a'),
      ),
    }),
  },
};
