// The missiles that fly from a fighter to its target, by effect id. They are drawn pointing up; the game turns them.
import { glove } from '../heroes/warriors.ts';
import type { Pictures } from '../kit/atlas.ts';
import { each, flat, place, puff, solid, UNSHADED } from '../kit/draw.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { motifs } from '../skills/motifs.ts';
import { arrow, bolt, book, bubble, heart, iceCream, paperPlane } from './battle.ts';
import { frames, spark, spread, wheel } from './frames.ts';

/**
 * Builds looping frames for each missile: a coloured comet's tail that wags below the middle,
 * sparks that drift down along it, and on top a head chosen by effect id. The head is a function
 * of the same `time` as the tail, and `missile` asks it anew for each frame; `still` and
 * `spinning` turn a finished drawing into such a function. Four looped frames give the times 0,
 * 0.25, 0.5 and 0.75, and the flickering heads depend on these.
 */
const FRAMES = 4;

/** A head with a comet's tail. The head is drawn around its own middle. */
function missile(color: string, head: (time: number) => string): Pictures {
  const draw = (time: number) => {
    const wag = 6 * Math.sin(time * 2 * Math.PI);
    const tail = (width: number, length: number) =>
      `M${-width},0Q${-width},${length * 0.45} ${wag},${length}Q${width},${length * 0.45} ${width},0Z`;
    // The sparks run a third of the loop apart, and the remainder sends each back to the head once
    // it has gone its 90 units. At time 0.25 the third has `own` 0.917 and radius 1.08, too small
    // for `spark`, which then draws nothing.
    const sparks = [0, 1, 2].map(i => {
      const own = (time + i / 3) % 1;
      return spark((spread(i) - 0.5) * 76, 40 + own * 90, 13 * (1 - own));
    });
    return flat(tail(36, 140), color, 0.8) + flat(tail(17, 104), '#ffffff', 0.9) + sparks.join('') + head(time);
  };
  return frames(FRAMES, 200, 290, draw, true);
}

const still =
  (drawing: string, scale = 1, turn = 0) =>
  () =>
    place(0, 0, drawing, { scale, turn });
/**
 * One full turn per loop: 0, 90, 180 and 270 degrees, so the next first frame carries on without a
 * jump.
 */
const spinning = (drawing: string, scale: number) => (time: number) =>
  place(0, 0, drawing, { scale, turn: time * 360 });

const slashes = each([[-30], [0], [30]], x =>
  solid(
    `M${x},${-62 + Math.abs(x) * 0.6}Q${x + 22},-8 ${x},46Q${x - 10},-8 ${x},${-62 + Math.abs(x) * 0.6}Z`,
    '#ffffff',
    {
      ink: '#e8433a',
      line: 6,
      ...UNSHADED,
    },
  ),
);
const bubbles = place(24, 34, bubble(17, 0.9)) + place(-26, 24, bubble(21, 0.9)) + place(0, -14, bubble(36, 0.9));

/**
 * `time % 0.5` is 0 in the first and third frames and 0.25 in the others, so those heads switch
 * between two poses on every frame; another `FRAMES` would change that rhythm. The eight rays of
 * 204006 turn 45 degrees per loop, exactly the gap between two rays.
 */
export const missiles: Readonly<Record<number, Pictures>> = {
  204001: missile('#ff8a7a', still(slashes)),
  204002: missile('#ffd23f', still(glove(), 1.7)),
  204003: missile('#ffb36b', spinning(motifs.pan(), 1.7)),
  204004: missile('#6fc8ff', still(motifs.drop('#4db8ff'), 1.6, 180)),
  204005: missile('#c9f5a0', still(arrow)),
  204006: missile(
    '#c58bff',
    time => glow(0, 0, 70, '#b57df0', 1) + wheel(8, 6, 54, '#ffffff', time * 45) + spark(0, 0, 40, '#e6d3ff'),
  ),
  204007: missile('#d7f6ff', still(bubbles)),
  204008: missile('#cdeffb', still(iceCream, 1.3)),
  204009: missile('#ff8a2e', still(motifs.rocket(), 1.6, -32)),
  204010: missile('#fff3a0', time => place(time % 0.5 ? 7 : -7, 0, bolt(1.25), { turn: 168 })),
  204011: missile('#c9a2f5', time =>
    place(0, 0, motifs.note('#ff6f8f'), { scale: 1.5, turn: time % 0.5 ? -80 : -100 }),
  ),
  204012: missile('#e6f9ff', still(paperPlane, 1.8, -66)),
  204013: missile('#ff9ac0', time => place(0, 0, heart('#ff4f7d')(), { scale: time % 0.5 ? 2.9 : 2.5, turn: 180 })),
  204014: missile('#5cc0ff', spinning(motifs.yarn(), 1.4)),
  204015: missile('#fff3dc', spinning(book, 1)),
  204016: missile(
    '#b8f58a',
    time => solid(puff(0, 0, 42, 38, 8, 0.3, time), '#ffffff') + place(0, 0, icons.sprout(), { scale: 0.8 }),
  ),
};
