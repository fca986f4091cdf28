// The banquet hall. The middle of the table stays free for the main course, which is the page's button.
import { block, both, each, flat, INK, oval, place, puff, solid, stroke, tube } from '../kit/draw.ts';
import { type Cat, drawCat } from '../parts/cat.ts';
import { fish, gold, PART, steel } from '../parts/icons.ts';
import { across, glow, STAGE } from '../parts/landscape.ts';
import { PASTRIES } from '../parts/pastries.ts';

/**
 * Builds the hall from back to front as one string: wall, curtains, chandelier, floor, the tail
 * under the table, the cats, and last the table with its plates. The cats are placed below
 * TABLE_BACK, so the table has to follow them to hide their lower parts. Between the plates at 150
 * and 570, which reach 68 to either side, the table stays empty from 218 to 502.
 */
const { left, top, right, bottom } = STAGE;
const TABLE_BACK = 690;
const TABLE_FRONT = 850;
const HEM = 990;

const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

const wall = () =>
  flat(across(top, bottom), '#8f6fd0') +
  repeat(13, i => flat(`M${left + 22 + i * 90},${top}h45V${TABLE_BACK}h-45Z`, '#a083dc')) +
  solid(across(560, 900), '#6f50ae', { shade: null }) +
  glow(360, 380, 380, '#fff0b0', 0.6);

/**
 * Drawn for the right half, measured from the middle of the stage at 360; a side of -1 mirrors it
 * to the left.
 */
const curtain = (side: -1 | 1) =>
  place(
    360,
    0,
    solid(`M190,${top}C200,120 270,330 372,430C340,520 340,620 350,720H600V${top}Z`, '#e8564f', {
      inside: stroke(`M270,${top}Q280,220 396,420M370,${top}Q370,220 430,420M470,${top}V720`, 6, '#c23b45'),
    }) + tube('M376,436Q470,470 600,430', 16, gold),
    { scaleX: side },
  );

/**
 * y is the foot of the candle, and the flame's tip is 76 above it. The holder is drawn last, over
 * the end of the wax.
 */
const candle = (x: number, y: number) =>
  glow(x, y - 58, 46, '#fff6b0', 0.9) +
  solid(block(x - 8, y - 44, 16, 44, 4), '#fff8e8', PART) +
  solid(`M${x},${y - 76}q18,22 0,30q-18,-8 0,-30Z`, '#ffb53a', PART) +
  solid(oval(x, y, 18, 7), gold, PART);

/** Sardines hang from the chandelier in place of crystals. */
const chandelier = () =>
  place(
    360,
    206,
    stroke('M0,-350V0', 6) +
      each(
        [[-104], [-52], [52], [104]],
        x => stroke(`M${x},14v30`, 3) + place(x, 62, fish('#bfe6ff', 0.85), { turn: -90 }),
      ) +
      tube('M-130,-10Q-120,34 0,22Q120,34 130,-10', 13, gold) +
      solid(oval(0, 16, 22), gold) +
      each([[-130], [130]], x => candle(x, -12)) +
      each([[-62], [62]], x => candle(x, 16)),
  );

const bib = solid('M-34,-84H34L0,-30Z', '#ffffff', { line: 3.6, shine: null });
/**
 * The grip is near 0,0, so a turn swings the fork about the paw that holds it.
 */
const fork = tube('M0,10V-60', 9, steel) + tube('M-13,-96V-72Q0,-52 13,-72V-96M0,-96V-62', 7, steel, { line: 3.4 });
/**
 * The bones are drawn twice: the pale line of 4 on the line of 9 leaves a rim of 2.5 on both
 * sides.
 */
const fishbone =
  stroke('M-36,0H34M-16,-14V14M-2,-16V16M12,-12V12', 9) +
  stroke('M-36,0H34M-16,-14V14M-2,-16V16M12,-12V12', 4, '#fff8e8') +
  solid('M-30,-16Q-62,0 -30,16ZM30,0L48,-14V14Z', '#fff8e8', PART);

const cat = (x: number, y: number, scale: number, who: () => Cat) =>
  place(x, y, drawCat(who, { shadow: false }), { scale });

/** The cook swears that he has not tasted anything. A tail hangs from his mouth. */
const cook = (): Cat => ({
  fur: '#fff3df',
  coat: 'patch',
  coatColor: '#ffb45c',
  head: 'chubby',
  eyes: 'happy',
  cloth: '#ffffff',
  wide: 14,
  hat: solid(puff(0, -256, 46, 24, 7), '#ffffff') + solid(block(-34, -236, 68, 40, 8), '#ffffff', { shine: null }),
  visor: solid('M6,-112L26,-106L46,-116L38,-98L42,-80L24,-96L4,-102Z', '#57b9f2', PART),
});
/**
 * The fork in holdR sits at the height of the first point of armR, -62, and 4 beside it, so change
 * the two together.
 */
const hungryGuest = (): Cat => ({
  fur: '#ffb45c',
  coat: 'tabby',
  coatColor: '#e08a2e',
  eyes: 'big',
  mouth: 'smile',
  turn: 0.8,
  tilt: 5,
  over: bib,
  armR: [92, -62, 62, -52],
  holdR: place(96, -62, fork, { turn: 10 }),
});
const fullGuest = (): Cat => ({
  fur: '#9aa6ba',
  coat: 'tuxedo',
  coatColor: '#ffffff',
  head: 'chubby',
  eyes: 'closed',
  mouth: 'o',
  tilt: 10,
  wide: 26,
  over: bib,
});

/**
 * The dish is drawn round its own 0,0, which lands 6 above the plate's middle. An empty string
 * leaves the plate bare.
 */
const plate = (x: number, y: number, dish: string) =>
  flat(oval(x, y + 8, 70, 20), INK, 0.14) + solid(oval(x, y, 68, 21), '#e4edf6', { line: 4 }) + place(x, y - 6, dish);
/**
 * The index must exist in PASTRIES: the exclamation mark quiets the type check, but a missing
 * entry would still throw when called.
 */
const pastry = (index: number) => place(0, -26, PASTRIES[index]!(), { scale: 1.3 });

/**
 * The hem runs back to the right in 14 scallops of 90, 1260 in all, so their number depends on the
 * width of the stage. The 7 stripes start at the same left - 45 and come every 180, so each fills
 * one scallop and leaves the next plain. They are 180 long to reach past the scallops, which hang
 * 26 below HEM.
 */
const table = () =>
  solid(across(TABLE_BACK, TABLE_FRONT), '#fff8e8', { shade: null, shine: null }) +
  solid(`M${right + 45},${TABLE_FRONT}H${left - 45}V${HEM}${'a45,26,0,0,0,90,0'.repeat(14)}Z`, '#ffd9d0', {
    shine: null,
    inside: repeat(7, i => flat(`M${left - 45 + i * 180},${TABLE_FRONT}h90v180h-90Z`, '#ffb9b0')),
  }) +
  plate(150, 724, '') +
  plate(570, 724, fishbone) +
  plate(78, 822, pastry(0)) +
  plate(642, 822, pastry(2)) +
  plate(-70, 780, pastry(1)) +
  plate(790, 780, pastry(3));

/** A guest who was not invited dines under the table. */
const gatecrasher = () =>
  tube('M590,980C590,1040 650,1048 680,1028', 22, '#4f4a5e') + place(96, 1032, fishbone, { turn: 8, scale: 0.7 });

/**
 * The tail begins at 980, above the hem, so the gatecrasher must come before the table: the cloth
 * then hides where it starts.
 */
export const banquetHall = () =>
  wall() +
  both(curtain) +
  chandelier() +
  flat(across(900, bottom), '#b5703c') +
  repeat(5, i => stroke(`M${left},${1050 + i * 80}H${right}`, 3, '#8a5230', 0.6)) +
  flat(across(900, HEM + 44), INK, 0.3) +
  gatecrasher() +
  cat(360, 700, 1.3, cook) +
  cat(100, 716, 0.94, hungryGuest) +
  cat(620, 716, 0.94, fullGuest) +
  table();
