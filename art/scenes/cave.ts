// The caves of the mines, in which fights take place.
import { block, dark, each, flat, light, oval, place, solid, stroke } from '../kit/draw.ts';
import { icons } from '../parts/icons.ts';
import { glow, rolling, STAGE, sky, stitches } from '../parts/landscape.ts';

/**
 * Draws one cave as a string of shapes, where what is joined on later paints over what came
 * before. Small builders close over the two colours: rock and its darker or lighter tints give the
 * walls, ground and outlines, and gem gives the crystals and the light in the middle. Wood, metal
 * and lamps keep fixed colours, so they look alike in every cave.
 */
const { left, top, right } = STAGE;

/** A cave with crystals, in the colours of its rock and its gems. */
export const cave = (rock: string, gem: string) => {
  // The foot of the crystal is at 0,0 and its tip 104 above, so y is where it stands: at y 712 and
  // scale 2 it reaches up to about 504 before the tilt. The parameters follow the order of the
  // rows at the end of the scene, which are handed straight to this function.
  const crystal = (x: number, y: number, scale: number, turn: number) =>
    place(
      x,
      y,
      solid('M-26,0L-34,-62L-12,-104L10,-58L6,0Z', gem, { ink: dark(rock, 0.5), shade: [-5, -7], shine: [4, 6] }) +
        solid('M4,0L6,-44L26,-72L40,-34L34,0Z', light(gem, 0.3), {
          ink: dark(rock, 0.5),
          shade: [-4, -5],
          shine: null,
        }),
      { scale, turn },
    );
  const ink = dark(rock, 0.5);
  /** A bat with a cat's face. */
  const bat = (x: number, y: number, scale: number, turn: number) =>
    place(
      x,
      y,
      flat(
        'M-14,-4C-30,-26 -58,-24 -74,-10C-62,-10 -58,0 -54,8C-44,2 -36,6 -32,14C-26,8 -18,8 -12,10H12C18,8 26,8 32,14C36,6 44,2 54,8C58,0 62,-10 74,-10C58,-24 30,-26 14,-4L16,-24L6,-14H-6L-16,-24Z',
        dark(rock, 0.78),
      ) +
        flat(oval(-5, -3, 2.6, 3.4), '#ffe98a') +
        flat(oval(5, -3, 2.6, 3.4), '#ffe98a'),
      { scale, turn },
    );
  // The cord starts at 140, inside the crossbeam that spans 96 to 144 and is drawn later, so its
  // upper end stays hidden.
  const lamp = (x: number) =>
    glow(x, 226, 130, '#ffe0a0', 0.55) +
    stroke(`M${x},140V196`, 5, ink) +
    solid(`M${x - 20},204H${x + 20}L${x + 15},248H${x - 15}Z`, '#ffe98a', { ink, line: 4, shade: null, shine: null }) +
    solid(block(x - 24, 194, 48, 13, 5), '#8a5a3c', { ink, line: 4, shade: null, shine: null });
  const rails =
    Array.from({ length: 20 }, (_, i) => flat(block(left + 8 + i * 60, 768, 34, 13, 4), dark('#a5623a', 0.3))).join(
      '',
    ) + stroke(`M${left},764H${right}M${left},784H${right}`, 6, dark('#8f9fb8', 0.2));
  // Crystals and fish come before the body, whose rim at -58 hides the crystals' feet at -44. The
  // wheels end 15 below 766, at 781, just where the lower rail begins.
  const cart = place(
    196,
    766,
    crystal(-34, -44, 0.6, -16) +
      crystal(22, -44, 0.7, 14) +
      place(-4, -66, icons.fish(), { scale: 0.9, turn: -70 }) +
      solid('M-74,-58H74L60,-6H-60Z', '#7a88a4', { ink, shade: [0, -8], shine: [0, 5] }) +
      stroke('M-70,-40H70', 4, ink) +
      each([[-38], [38]], x => solid(oval(x, 0, 15), '#4a5064', { ink }) + flat(oval(x, 0, 5), '#cfd8e6')),
    {},
  );
  const beam = (x: number) =>
    solid(block(x - 22, 120, 44, 640, 4), '#a5623a', { ink: '#5a3020', shade: [-6, 0], shine: [5, 0] });
  // The first strip of ground follows the big crystals and the posts to cover their feet; rails
  // and cart come after it to stand on top.
  return (
    sky([0, dark(rock, 0.55)], [0.5, dark(rock, 0.2)], [1, rock]) +
    glow(360, 560, 360, gem, 0.35) +
    flat(
      `M${left},${top}H${right}V240C900,330 850,180 760,260C680,330 640,200 540,240C440,280 400,180 300,236C200,290 160,190 60,250C-40,310 -120,200 ${left},280Z`,
      dark(rock, 0.62),
    ) +
    bat(210, 330, 1, -8) +
    bat(520, 400, 0.8, 10) +
    bat(-120, 420, 1, 12) +
    bat(850, 380, 1.1, -10) +
    crystal(90, 712, 2, -10) +
    crystal(630, 712, 2.2, 12) +
    crystal(420, 706, 1.3, 6) +
    crystal(-140, 724, 2.1, -14) +
    crystal(856, 722, 2, 10) +
    lamp(60) +
    lamp(360) +
    lamp(660) +
    beam(-40) +
    beam(760) +
    solid(block(-90, 96, 900, 48, 6), '#b5703c', { ink: '#5a3020', shade: [0, -6], shine: [0, 5] }) +
    rolling([720, 690, 706, 694, 710, 690, 720], dark(rock, 0.08)) +
    rails +
    cart +
    flat(oval(360, 1000, 430, 240), light(rock, 0.22)) +
    stitches(oval(360, 1000, 404, 218), '#ffffff', 0.35) +
    rolling([1240, 1196, 1214, 1200, 1220, 1196, 1240], dark(rock, 0.16)) +
    each(
      [
        [30, 860, 0.4, -20],
        [690, 880, 0.46, 18],
        [-110, 1100, 0.6, -10],
        [830, 1120, 0.6, 12],
        [60, 1260, 0.5, 8],
        [660, 1270, 0.5, -8],
      ],
      crystal,
    )
  );
};
