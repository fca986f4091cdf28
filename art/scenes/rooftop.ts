// The rooftop from which the world boss is shot at.
import { block, flat, place, solid, stroke, tube } from '../kit/draw.ts';
import { rolling, STAGE } from '../parts/landscape.ts';
import { smoke } from '../parts/landscape-details.ts';
import { starrySky } from './night-sky.ts';

const { left, right, bottom } = STAGE;
const WIDTH = right - left;

/**
 * `y` is nearly the foot: the stack ends 4 below it, so at 1066 it stands on the ledge, which
 * spans 1056 to 1090. The smoke is drawn first and rises from behind the cap. The joints of the
 * bricks are 26 apart, and the upright ones change place from course to course.
 */
const chimney = (x: number, y: number) =>
  smoke(x + 4, y - 132, '#d6c8f0', 0.4) +
  solid(block(x - 26, y - 96, 52, 100, 3), '#b5604a', {
    shade: [-6, 0],
    shine: [4, 0],
    inside: stroke(
      `M${x - 30},${y - 70}H${x + 30}M${x - 30},${y - 44}H${x + 30}M${x - 30},${y - 18}H${x + 30}M${x},${y - 96}V${y - 70}M${x - 12},${y - 70}V${y - 44}M${x + 12},${y - 44}V${y - 18}`,
      3,
      '#8a3f34',
    ),
  }) +
  solid(block(x - 34, y - 112, 68, 22, 6), '#e8a07a', { shade: [0, -5], shine: null });
/** A cat that sleeps on the roof. */
const napping = () =>
  tube('M34,-8C62,-6 74,10 62,30', 14, '#8f9fc0', { shine: 0.2 }) +
  solid('M-30,0C-34,-40 44,-44 46,0Z', '#8f9fc0', {
    shade: [-4, -6],
    inside: stroke('M4,-44V-26M18,-42V-24M32,-38V-20', 7, '#6f7fa4'),
  }) +
  solid(
    'M-62,0C-70,-20 -66,-32 -58,-38L-56,-54L-42,-44Q-34,-46 -26,-44L-12,-54L-10,-38C-2,-30 0,-16 -8,0Q-34,8 -62,0Z',
    '#9fb0d0',
    {
      shade: [-3, -5],
    },
  ) +
  stroke('M-52,-18Q-47,-13 -42,-18M-28,-18Q-23,-13 -18,-18M-38,-9Q-35,-6 -32,-9', 3.4);

/** From the roof the whole town aims at a planet. */
export const rooftop = () =>
  starrySky() +
  rolling([1010, 980, 1004, 976, 1000, 984, 1010], '#6a58b0') +
  Array.from({ length: 26 }, (_, i) => {
    // The half step puts each house in the middle of one of 26 equal slots, so none is centred on
    // the picture's edge.
    const x = left + ((i + 0.5) * WIDTH) / 26;
    // The sizes look random but depend on `i` alone, so each run draws the same town. Widths go
    // through 44, 58 and 72; heights stay between 50 and 119. House 3, for example, is 44 wide and
    // 91 high.
    const [wide, high] = [44 + (i % 3) * 14, 50 + ((i * 37) % 70)];
    // The windows hang 10 below the eaves whatever the height, and at 15 to the side at most they
    // fit even the narrowest house, which reaches 22.
    const lit =
      flat(block(x - 8, 1084 - high, 9, 12, 2), '#ffe28a') + flat(block(x + 6, 1084 - high, 9, 12, 2), '#ffe28a');
    // Every fourth house, from the first on, stays dark. The walls go down to 1090, past the
    // roof's edge at 1080, and the roof and its ledge are painted afterwards to hide their feet.
    return (
      flat(
        `M${x - wide / 2},1090V${1074 - high}L${x},${1050 - high}L${x + wide / 2},${1074 - high}V1090Z`,
        i % 2 ? '#4f4290' : '#594a9c',
      ) + (i % 4 ? lit : '')
    );
  }).join('') +
  flat(`M${left},1080H${right}V${bottom}H${left}Z`, '#c9664e') +
  [1110, 1160, 1220, 1290, 1370]
    .map((y, row) =>
      Array.from({ length: 15 }, (_, i) =>
        stroke(`M${left + i * 84 + (row % 2) * 42},${y}q42,34 84,0`, 4, '#8a3f34', 0.7),
      ).join(''),
    )
    .join('') +
  solid(block(left - 20, 1056, WIDTH + 40, 34, 10), '#e8a07a', { line: 5, shade: [0, -6], shine: [0, 5] }) +
  chimney(34, 1066) +
  chimney(848, 1066) +
  place(690, 1058, napping());
