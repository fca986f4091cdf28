// The cats of the equipment screens: the smith, whose hammer is a frozen fish, and his old master.
import { block, both, flat, GOLD, hoop, INK, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { type Cat, drawCat } from '../parts/cat.ts';

/** The smith's hammer, held by its tail. */
const frozenFish = () =>
  solid('M0,-8L-17,18Q0,10 17,18Z', '#7fb6e0', { shine: null }) +
  solid('M0,-6C-34,-34 -30,-84 0,-104C30,-84 34,-34 0,-6Z', '#a8dcf7', {
    inside: stroke('M-24,-62Q0,-50 24,-62M-12,-44Q-6,-37 0,-44Q6,-37 12,-44M-6,-31Q0,-24 6,-31', 3, '#5f93c4'),
  }) +
  stroke('M-2,-84L10,-72M10,-84L-2,-72', 3.6);

/**
 * The strap's curve peaks at y = -180, so lenses centred at -181 sit on it, with a gap of 12 units
 * between them. The golden hoop supplies the rim, which is why the glass itself has no line.
 */
const goggles = () =>
  stroke('M-80,-168Q0,-192 80,-168', 13, INK) +
  both(side => solid(oval(side * 25, -181, 19), '#9be8ff', { line: 0 }) + hoop(oval(side * 25, -181, 19), 5, GOLD));

/**
 * The flag switches face, tilt and hammer arm together. The arm's first pair is the hand, and the
 * fish is placed on that same point, with the paw drawn over it within 2 units; change them as a
 * set. In the striking pose the turn of 62 carries the fish's head from (0, -104) to about (176,
 * -125), which a caller's canvas must have room for.
 */
export const smith = (isStriking: boolean) =>
  drawCat(
    (): Cat => ({
      fur: '#b9b4c4',
      head: 'chubby',
      eyes: isStriking ? 'squeezed' : 'stern',
      mouth: isStriking ? 'shout' : 'smirk',
      turn: 0.8,
      tilt: isStriking ? 7 : -5,
      wide: 6,
      cloth: '#e8564f',
      dress:
        solid('M-26,-84H26L40,-10H-40Z', '#a86d36', { shine: null }) +
        solid(block(-16, -52, 32, 22, 6), '#c98a4b', { line: 3, shine: null }),
      tail: 'M-40,-26C-70,-22 -88,-44 -80,-72',
      hat: goggles(),
      armR: isStriking ? [84, -76, 60, -66] : [92, -92, 70, -66],
      frontR:
        place(isStriking ? 84 : 92, isStriking ? -76 : -92, frozenFish(), { turn: isStriking ? 62 : 8 }) +
        solid(oval(isStriking ? 86 : 92, isStriking ? -78 : -94, 14), '#b9b4c4', { shine: null }),
    }),
    { line: 1.2, outer: 3 },
  );

/**
 * The ribbon's ends meet at (0, -52). The disc reaches up to -59 and is drawn later, so it hides
 * the joint.
 */
const medal = () =>
  stroke('M-22,-88L0,-52L22,-88', 8, '#e8564f') +
  solid(oval(0, -42, 17), GOLD, { line: 3.6 }) +
  flat(star(0, -42, 10), '#fff6b8');

/**
 * The path is drawn for positive x only, from 16 to about 86. Scaling x by -1 about the cat's
 * middle line gives the other brow, so the placement has to stay at 0.
 */
const whiteBrow = (side: -1 | 1) =>
  place(
    0,
    0,
    solid('M16,-156Q44,-176 72,-150Q86,-134 80,-116Q64,-150 16,-148Z', '#ffffff', { line: 3.4, shine: null }),
    {
      scaleX: side,
      scaleY: 1,
    },
  );

/** The old master lifts a barbell of yarn balls in his sleep. */
export const master = () =>
  drawCat(
    (): Cat => ({
      fur: '#f9a642',
      head: 'tufted',
      eyes: 'closed',
      mouth: 'smile',
      tilt: -3,
      wide: 8,
      cloth: '#5cc0ff',
      over: medal(),
      brow: both(whiteBrow),
      armL: [-100, -70, -72, -50],
      armR: [100, -70, 72, -50],
      behind: stroke('M-190,-76H190', 17) + stroke('M-190,-76H190', 7, '#cfdbe8') + both(side => yarn(side * 186, -76)),
    }),
    { line: 1.1, outer: 2.6 },
  );

/**
 * master may use this constant although it is declared further down, because it reads it only when
 * called; calling master before this line has run would throw. The loose end is a separate stroke
 * because it runs to y = 76, beyond the ball's radius of 44.
 */
const yarn = (x: number, y: number) =>
  place(
    x,
    y,
    solid(oval(0, 0, 44), '#ff8fb1', {
      inside: stroke(
        'M-44,-14Q0,-34 36,-30M-44,6Q0,-16 44,-10M-10,44Q-14,10 6,-12M12,44Q8,12 28,-12M-30,36Q-32,14 -16,-6',
        3,
        '#c2527c',
      ),
    }) + stroke('M10,43Q4,64 20,70T30,76', 4, '#c2527c'),
  );

/** Blows a trumpet towards the right. */
export const trumpeter = (fur: string) =>
  drawCat(
    (): Cat => ({
      fur,
      head: 'chubby',
      eyes: 'squeezed',
      mouth: 'hidden',
      turn: 1,
      tilt: -6,
      cloth: '#5cc0ff',
      armR: [70, -100, 62, -70],
      visor: place(
        16,
        -97,
        solid('M72,0V40L88,30L104,40V0Z', '#e8564f', { line: 3.6, shine: null }) +
          solid('M0,-5H86Q118,-8 132,-32V32Q118,8 86,5H0Z', GOLD, { shade: [0, -4], shine: [0, 3] }) +
          solid(oval(132, 0, 9, 32), '#e5861a', { shine: null }),
        { turn: -14 },
      ),
    }),
    { line: 1.3, outer: 3.4, shadow: false },
  );
