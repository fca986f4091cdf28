// The two rooms of recycling: the workshop with its cauldron, and the night garden of rebirth.
import { block, both, each, FLOOR_SHADOW, flat, oval, place, puff, solid, star, stroke, tube } from '../kit/draw.ts';
import { picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { glow, gradient } from '../parts/landscape.ts';

/**
 * These rooms have a size of their own instead of the stage's, with 0,0 at the top left corner.
 */
const [WIDTH, HEIGHT] = [640, 520];

/**
 * The gradient fills the whole picture, and the things are painted over it in the order of the
 * arguments, so whatever stands at the back has to be passed first.
 */
const room = (top: string, bottom: string, ...things: string[]) =>
  picture(WIDTH, HEIGHT, gradient(block(0, 0, WIDTH, HEIGHT, 0), top, bottom) + things.join(''));

/** A cauldron with a cat's ears and a full belly, drawn round its middle. A fish is taking a bath in it. */
export const cauldron = (): string =>
  both(side => solid(`M${side * 40},60L${side * 62},92H${side * 36}L${side * 16},64Z`, '#4d4a70', PART)) +
  solid('M-30,92Q-42,70 -20,56Q-14,68 -6,60Q-2,44 10,42Q10,62 24,60Q42,76 28,92Z', '#ff9a2e', PART) +
  solid('M-72,-36C-108,20 -70,72 0,72C70,72 108,20 72,-36Z', '#6b6896') +
  both(
    side =>
      stroke(`M${side * 18},16Q${side * 30},4 ${side * 42},16`, 4) + flat(oval(side * 52, 30, 11, 7), '#ff9ab0', 0.7),
  ) +
  stroke('M-14,30Q-7,40 0,30Q7,40 14,30', 4) +
  solid(oval(0, -40, 84, 22), '#8c89b8') +
  solid(oval(0, -43, 68, 13), '#9df06a', PART) +
  place(-22, -62, icons.fish(), { scale: 0.85, turn: 50 }) +
  solid(puff(-16, -42, 28, 5, 7), '#d9ffc0', PART) +
  each(
    [
      [30, -52, 10],
      [46, -78, 7],
      [24, -98, 5],
    ],
    (x, y, radius) => solid(oval(x, y, radius), '#d9ffc0', PART),
  );

/**
 * Eight lines of seven bricks. The lowest line ends at 350, just above the floor that `workshop`
 * starts at 366.
 */
const bricks = Array.from({ length: 56 }, (_, i) => {
  const line = Math.floor(i / 7);
  return flat(block(4 + (i % 7) * 86 + (line % 2) * 36, 6 + line * 44, 78, 36, 8), '#ffffff', 0.09);
}).join('');

/**
 * `x` is the jar's middle. Its base is fixed at 92, the top of the shelf in `workshop`, so the two
 * have to move together. The lid overlaps the glass by 2 to leave no gap.
 */
const jar = (x: number, color: string) =>
  solid(block(x - 16, 54, 32, 38, 10), color, PART) + solid(block(x - 11, 45, 22, 11, 4), '#c98a4b', PART);

/**
 * The gaps between the floor's lines grow from 36 to 44 to 50, which makes the boards seem to come
 * nearer. The shelf follows the jars and covers their lower edge. The glow and the shadow come
 * before the cauldron, whose legs end at 92 in its own drawing: scaled by 1.1 and moved by 322,
 * that is about 423, right on the shadow at 424.
 */
export const workshop = () =>
  room(
    '#2f7f94',
    '#7fd0c4',
    bricks,
    flat(block(0, 366, WIDTH, 154, 0), '#96602f'),
    each([[366], [402], [446], [496]], y => stroke(`M0,${y}H${WIDTH}`, 4, '#70431f', 0.7)),
    jar(52, '#ff8fb1') + jar(96, '#ffd24a') + place(150, 68, icons.catFace(), { scale: 0.75, turn: 14 }),
    solid(block(22, 92, 164, 13, 5), '#c98a4b', PART),
    glow(320, 290, 190, '#eaffb0', 0.7),
    stroke(oval(320, 268, 226, 190), 5, '#ffffff', 0.25),
    flat(oval(320, 424, 92, 14), FLOOR_SHADOW, 0.3),
    place(320, 322, cauldron(), { scale: 1.1 }),
  );

/**
 * The height of -252 counts from the cat's own origin, not from the room's, where it would lie
 * above the picture. `rebirthGarden` hands it to both cats as their hat, so a change here shows on
 * the two of them.
 */
const halo = () => stroke(oval(0, -252, 44, 11), 10, '#ffe14d');

/** Two attendants wait for the newborn: one has fallen asleep, the other has the milk ready. */
export const rebirthGarden = () =>
  room(
    '#35307e',
    '#b58ae0',
    Array.from({ length: 22 }, (_, i) =>
      flat(star(20 + ((i * 227) % 600), 84 + ((i * 97) % 240), 4 + (i % 4) * 2, 2, 4), '#fff6c8', 0.8),
    ).join(''),
    place(574, 120, icons.moon(), { scale: 1.2 }),
    flat('M270,0H370L450,400H190Z', '#fffbe0', 0.14),
    flat(puff(320, 450, 290, 50, 18, 0.2), '#d9c4f5'),
    flat(block(0, 440, WIDTH, 80, 0), '#d9c4f5'),
    smallCat(80, 470, 0.5, { fur: '#b9b4c4', eyes: 'closed', mouth: 'o', tilt: 12, cloth: '#ffffff', hat: halo() }),
    caption(126, 338, 'z', 22) + caption(144, 318, 'Z', 28),
    smallCat(566, 470, 0.5, {
      fur: '#f9a642',
      eyes: 'big',
      mouth: 'smile',
      turn: -0.8,
      cloth: '#ffffff',
      hat: halo(),
      armL: [-96, -70, -66, -56],
      holdL: tube('M-112,-128V-146', 12, '#ffb3ab') + solid(block(-132, -126, 40, 68, 12), '#ffffff'),
    }),
    both(side => solid(puff(320 + side * 244, 478, 52, 10, 9), '#ffffff', { shine: null })),
  );
