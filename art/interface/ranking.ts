// The rankings: medals, laurels, tabs, tinted rows, and the cat who sleeps on the empty podium.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, both, each, flat, hoop, INK, light, oval, place, solid, star } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { drawCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { shadow, wooden } from '../parts/widgets.ts';
import { tabPicture } from './shapes.ts';

/**
 * The order of the keys matters: `byPlace` numbers them by position, so the first key gets '1',
 * the second '2' and the third '3'. In each pair the first colour is the metal and the second the
 * ribbon band.
 */
const METALS = { diyi: ['#ffc928', '#e8564f'], dier: ['#c9d8e8', '#4aa8f5'], disan: ['#e59a5c', '#7fbf4a'] } as const;
/**
 * Calls `draw` once for each entry of `METALS` and files the result under the same key. The place
 * is passed as text, since it is written on the medal: `disan` has index 2 and so gets '3'. A
 * drawing may take fewer arguments, as `laurels` does, which uses the metal alone.
 */
const byPlace = (draw: (metal: string, band: string, place: string) => Pictures[string]): Pictures =>
  Object.fromEntries(Object.entries(METALS).map(([name, [metal, band]], i) => [name, draw(metal, band, `${i + 1}`)]));

/**
 * The ribbon tails come first so that the star covers their upper ends. The star reaches down to y
 * 26 and the tails to y 42, so about 16 units of ribbon hang out below. On the 92-high picture
 * that leaves 4 units under the tails for the outline.
 */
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

/** Has the shape of the common row background, which it covers. */
const tintedRow = (color: string) =>
  picture(160, 120, solid(block(3, 3, 154, 108, 18), color, { ink: wooden.dark, shade: [0, -5], shine: null }));

/**
 * Every block stands on y 172, so its top is 172 minus its height: 68 for the first place. The cat
 * and its shadow sit at y 72, just below that edge, and must move along if the height 104 changes.
 * The first place is drawn last because it overlaps each neighbour by 6 units.
 */
const emptyPodium = () =>
  centred(
    440,
    380,
    shadow(oval(0, 172, 212, 14), 0.2) +
      each(
        [
          [-130, 70, METALS.dier[0], '2'],
          [130, 52, METALS.disan[0], '3'],
          [0, 104, METALS.diyi[0], '1'],
        ] as const,
        (x, height, metal, rank) =>
          solid(block(x - 68, 172 - height, 136, height, 10), metal) + caption(x, 170 - height / 2, rank, 36),
      ) +
      flat(oval(0, 72, 52, 6), INK, 0.2) +
      place(
        0,
        72,
        drawCat(() => ({ fur: '#ffc27a', eyes: 'closed', cloth: '#8fd0ff', tilt: 12 })),
        { scale: 0.92 },
      ) +
      each(
        [
          [112, -96, 28],
          [140, -126, 36],
          [174, -160, 44],
        ],
        (x, y, size) => caption(x, y, 'Z', size, { fill: '#8fd0ff' }),
      ),
  );

export const rankingAtlases: Atlases = {
  rankingicon: byPlace((metal, band, rank) => centred(80, 92, medal(metal, band, rank))),
  ranking: {
    ...byPlace(laurels),
    fenzu: tabPicture(220, 88),
    leixing: tabPicture(200, 70),
    jiantou: picture(28, 20, solid('M4,4H24L14,16Z', '#ffb53a', { line: 3.4, shade: null, shine: null })),
    ziji: tintedRow('#e4f7c4'),
    kong: emptyPodium(),
  },
  'common/bg': { eren: tintedRow('#ffcfc4'), eren_1: tintedRow('#ead6fa'), eren_2: tintedRow('#d3e8fa') },
};
