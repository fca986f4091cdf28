// The cut of the opening story: which shot runs under which captions, and how one shot gives way to the next.
import { sourceText } from '../../content/guide.ts';
import { decree, flight, prison, sleepingPlanet, sunnyMeadow } from './first-half.ts';
import { type Actor, during, glide, record } from './reel.ts';
import { darkness, iris } from './scenery.ts';
import { captainWanted, lastBox, march, sevenLamps } from './second-half.ts';

/** The closest captions are 39 frames apart, which makes 3 s. The player poses the film between its frames. */
const FRAME_RATE = 13;
/** As long as the music. */
const SECONDS = 60;
const FADE_SECONDS = 0.22;

/** Each shot with the number of its first caption. It is told its length, and when its second caption appears. */
const SHOTS: readonly (readonly [caption: number, shot: (seconds: number, second: number) => Actor])[] = [
  [0, sleepingPlanet],
  [1, sunnyMeadow],
  [3, decree],
  [4, flight],
  [5, prison],
  [6, lastBox],
  [8, sevenLamps],
  [9, captainWanted],
  [11, march],
];

const captionTimes = [...Array.from(sourceText.story!, ([frame], i) => (i ? frame / FRAME_RATE : 0)), SECONDS];

const dip = during(
  -FADE_SECONDS,
  FADE_SECONDS,
  darkness({ alpha: glide([-FADE_SECONDS, 0], [0, 1], [FADE_SECONDS, 0]) }),
);
const opening = during(
  0,
  1.1,
  iris({
    scale: [
      [0, 0.6, 'cubicIn'],
      [1.1, 16],
    ],
  }),
);
/** Closes on the knight's face. */
const ending = during(
  -1,
  1,
  iris({
    y: 90,
    scale: [
      [-1, 16, 'cubicOut'],
      [-0.45, 2.8],
      [-0.25, 2.8, 'sineIn'],
      [0, 0.6],
    ],
  }),
);

export function film() {
  const shots = SHOTS.map(([caption, shot], i) => {
    const start = captionTimes[caption]!;
    const seconds = captionTimes[SHOTS[i + 1]?.[0] ?? captionTimes.length - 1]! - start;
    return [start, during(0, seconds, shot(seconds, captionTimes[caption + 1]! - start))] as const;
  });
  const dips = shots.slice(1).map(([start]) => [start, dip] as const);
  return record([...shots, ...dips, [0, opening], [SECONDS, ending]], FRAME_RATE, SECONDS);
}
