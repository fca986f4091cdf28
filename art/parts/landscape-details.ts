// Small things that enliven landscapes, and the faces of sun and clouds.
import { both, flat, GRASS_SHADOW, INK, oval, place, puff, type Solid, solid, star, stroke } from '../kit/draw.ts';

const PLAIN: Solid = { line: 3.2, shade: null, shine: null };
const asleep = (ink: string, width = 4.5) =>
  stroke('M-26,0Q-18,8 -10,0M10,0Q18,8 26,0M-7,11Q-3.5,15 0,11Q3.5,15 7,11', width, ink);

/** A sleepy sun with cat's ears and a radius of 120, drawn around its middle. */
export const sunCat = () =>
  flat(star(0, 0, 196, 158, 16, 4), '#fff6c8', 0.5) +
  both(side =>
    place(
      0,
      0,
      flat('M34,-106C44,-150 74,-174 94,-172C112,-150 116,-100 104,-62Z', '#ffd75e') +
        flat('M56,-112C62,-136 76,-150 88,-150C98,-134 100,-106 94,-84Z', '#ffb98a'),
      { scaleX: side, scaleY: 1 },
    ),
  ) +
  flat(oval(0, 0, 120), '#ffe27a') +
  flat(oval(-6, -10, 104, 100), '#ffeb9c') +
  place(0, -18, asleep('#c98a2e', 3.6), { scale: 1.9 }) +
  both(side => flat(oval(side * 70, 6, 17, 11), '#ff9a7a', 0.6));

/** A cloud in the shape of a sleeping cat. */
export const catCloud = (x: number, y: number, scale = 1, opacity = 0.95) =>
  place(
    x,
    y,
    flat(
      'M-70,10C-96,8 -92,-24 -64,-22C-62,-34 -54,-42 -44,-44L-42,-66L-26,-50Q-14,-52 -4,-48L12,-62L12,-38C26,-44 44,-40 46,-20C74,-26 88,8 62,10Z',
      '#ffffff',
      opacity,
    ) +
      flat('M-70,10C-84,9 -86,0 -84,-6Q-40,2 0,-2Q50,-6 73,-2Q74,9 62,10Z', '#d6efff', opacity) +
      place(-15, -26, asleep('#8fb8d8', 5), { scale: 0.62 }) +
      flat(oval(-36, -18, 5, 3), '#ffc2cf', 0.9) +
      flat(oval(6, -18, 5, 3), '#ffc2cf', 0.9),
    { scale },
  );

export const butterfly = (x: number, y: number, color: string, turn = 0, scale = 1) =>
  place(
    x,
    y,
    both(side =>
      place(
        0,
        0,
        solid('M1,-1C8,-15 22,-14 20,-4C19,3 8,3 1,1Z', color, PLAIN) +
          solid('M1,2C9,2 15,8 11,13C7,16 2,9 1,4Z', color, PLAIN),
        { scaleX: side, scaleY: 1 },
      ),
    ) + stroke('M0,-5V7M-1,-6L-5,-11M1,-6L5,-11', 3),
    { turn, scale },
  );

/** A ball of wool that has rolled away. `thread` is the path data of its loose end. */
export const lostWool = (x: number, y: number, color: string, thread: string, scale = 1) =>
  place(
    x,
    y,
    stroke(thread, 5.4) +
      stroke(thread, 2.4, color) +
      flat(oval(3, 0, 20, 5), GRASS_SHADOW, 0.24) +
      solid(oval(0, -15, 17), color, {
        line: 3.8,
        shade: [-3, -4],
        shine: [2, 3],
        inside: stroke('M-18,-22Q0,-32 18,-18M-18,-14Q0,-24 18,-10M-16,-6Q0,-16 17,-3', 2, '#ffffff', 0.7),
      }),
    { scale },
  );

export const mushroom = (x: number, y: number, color = '#f5604d', scale = 1) =>
  place(
    x,
    y,
    flat(oval(2, 0, 13, 4), GRASS_SHADOW, 0.24) +
      solid('M-5,0C-7,-8 -5,-14 -4,-16H4C5,-14 7,-8 5,0Z', '#fff3dc', PLAIN) +
      solid('M-17,-13C-16,-34 16,-34 17,-13Q0,-7 -17,-13Z', color, { ...PLAIN, shade: [-2, -3], shine: [1, 2] }) +
      flat(oval(-6, -21, 3), '#ffffff') +
      flat(oval(5, -23, 2.6), '#ffffff') +
      flat(oval(9, -15, 2), '#ffffff'),
    { scale },
  );

/** A mound with a door, out of which a mouse looks. */
export const mouseHole = (x: number, y: number, scale = 1) =>
  place(
    x,
    y,
    flat(oval(4, 0, 44, 8), GRASS_SHADOW, 0.24) +
      solid('M-42,0C-40,-38 -20,-50 0,-50C20,-50 40,-38 42,0Q0,6 -42,0Z', '#7cc94f', { line: 3.8, shade: [-4, -6] }) +
      solid('M-17,1V-16C-17,-36 17,-36 17,-16V1Z', '#4a3024', PLAIN) +
      both(side => solid(oval(side * 8, -19, 6), '#b9c3d4', { ...PLAIN, line: 2.6 })) +
      solid('M-11,1V-8C-11,-20 11,-20 11,-8V1Z', '#b9c3d4', { ...PLAIN, line: 2.6 }) +
      flat(oval(-4, -9, 1.8, 2.4), INK) +
      flat(oval(4, -9, 1.8, 2.4), INK) +
      flat(oval(0, -5, 1.8, 1.4), '#ff8a9a') +
      solid('M20,-2L34,-12V-2Z', '#ffd23f', { ...PLAIN, line: 2.4 }),
    { scale },
  );

/** A constellation: `dots` are its stars, and `lines` is the path data that joins them. */
export const constellation = (
  x: number,
  y: number,
  scale: number,
  dots: readonly (readonly [x: number, y: number])[],
  lines: string,
) =>
  place(
    x,
    y,
    `<path d="${lines}" fill="none" stroke="#fff6d8" stroke-opacity=".42" stroke-width="2.600" stroke-dasharray="2 8" stroke-linecap="round"/>` +
      dots.map(([dx, dy]) => flat(star(dx, dy, 10, 3.4, 4), '#fff6d8')).join(''),
    { scale },
  );

/** The silhouette of a cat that looks up at the stars, seen from behind. */
export const stargazer = (x: number, y: number, scale: number, color: string) =>
  place(
    x,
    y,
    `<path d="M24,-8C60,-4 70,-30 54,-44" fill="none" stroke="${color}" stroke-width="11" stroke-linecap="round"/>` +
      flat(
        'M-30,0C-38,-30 -30,-50 -22,-58C-36,-74 -34,-92 -34,-112L-16,-98Q0,-104 16,-98L34,-112C34,-92 36,-74 22,-58C30,-50 38,-30 30,0Z',
        color,
      ),
    { scale },
  );

/** Smoke that rises from a chimney at (x, y). */
export const smoke = (x: number, y: number, color = '#ffffff', opacity = 0.5) =>
  flat(puff(x, y, 13, 9, 6, 0.3), color, opacity) +
  flat(puff(x + 13, y - 26, 18, 12, 7, 0.3), color, opacity * 0.8) +
  flat(puff(x + 34, y - 58, 24, 15, 7, 0.3), color, opacity * 0.6);
