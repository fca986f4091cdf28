// The medals and laurels of the rankings.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { both, hoop, light, oval, place, solid, star } from '../kit/draw.ts';
import { centred } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons, PART } from '../parts/icons.ts';

const METALS = { diyi: ['#ffc928', '#e8564f'], dier: ['#c9d8e8', '#4aa8f5'], disan: ['#e59a5c', '#7fbf4a'] } as const;
const byPlace = (draw: (metal: string, band: string, place: string) => Pictures[string]): Pictures =>
  Object.fromEntries(Object.entries(METALS).map(([name, [metal, band]], i) => [name, draw(metal, band, `${i + 1}`)]));

const medal = (metal: string, band: string, rank: string) =>
  both(side => solid(`M${side * 2},6L${side * 24},34L${side * 12},33L${side * 5},42L${side * -8},16Z`, band, PART)) +
  solid(star(0, -5, 31, 26, 14), metal, { line: 4, shade: [-3, -4], shine: [2, 4] }) +
  solid(oval(0, -5, 19), light(metal, 0.4), { line: 3, shade: null, shine: null }) +
  caption(0, -5, rank, 29, { outline: 6 });

/** For round heads of up to 92 px. */
const laurels = (metal: string) =>
  centred(
    140,
    140,
    hoop(oval(0, 0, 51), 8, metal) +
      [-150, -126, -102, -78, -54, -30]
        .flatMap(angle => [angle, 180 - angle])
        .map(angle =>
          place(0, 0, place(0, 57, solid('M-13,0C-6,-9 8,-9 14,0C8,9 -6,9 -13,0Z', metal, PART), {}), {
            turn: angle + 90,
          }),
        )
        .join('') +
      place(0, -50, icons.crown(), { scale: 0.56 }),
  );

export const rankingAtlases: Atlases = {
  rankingicon: byPlace((metal, band, rank) => centred(80, 92, medal(metal, band, rank))),
  ranking: byPlace(laurels),
};
