// The first half of the film: the cats' peace, and how they lose it. Each shot is given its length in seconds.
import {
  belly,
  boxer,
  cucumber,
  demon,
  duck,
  type Faces,
  figure,
  fisher,
  head,
  type Role,
  shadow,
  striding,
  umbrella,
} from './cast.ts';
import * as props from './props.ts';
import { drift, during, glide, group, hops, pop, show, snap, swing } from './reel.ts';
import * as scenery from './scenery.ts';

const FRIENDS = [umbrella, fisher, boxer] as const;

/** The planet sleeps among the stars, and a fish goes round it. */
export const sleepingPlanet = (seconds: number) =>
  group(
    {},
    scenery.nightSky(),
    scenery.stars(seconds, 760, 48),
    show(scenery.moon, { x: -240, y: -520 }),
    group(
      { y: -40, scale: glide([0, 0.82], [seconds, 1.06]), rotation: drift(0, seconds, -7, 3) },
      scenery.halo({ scale: 5, alpha: 0.5 }),
      show(props.planet, { scaleY: swing(0, seconds, 1.6, 1, 1.03) }),
      show(props.smallBubble, { x: 44, y: 50, scale: swing(0, seconds, 1.6, 0.5, 1.5) }),
      group(
        { rotation: drift(0, seconds, 50, -40) },
        show(props.fish, { y: 350, scale: 1.7, rotation: swing(0, seconds, 0.6, -8, 8) }),
      ),
      scenery.snores(200, -310, 0.4, 1.3),
    ),
  );

/** A cat on its back, who purrs when the sun reaches it at `warmed` and starts up at `woken`. */
function sunbather(who: Role, x: number, y: number, side: number, warmed: number, woken: number) {
  const faces: Faces = [
    [0, 'asleep'],
    [warmed, 'happy'],
    [warmed + 1.4, 'asleep'],
    [woken, 'startled'],
  ];
  const purr = swing(warmed, warmed + 1.2, 0.4, 1, 1.12);
  return group(
    { x, y },
    show(shadow, { scaleX: 2.5, scaleY: 1.6 }),
    group(
      { scaleX: side, y: hops(0, 46, woken) },
      show(belly(who), {
        x: 46,
        scaleY: [...swing(warmed - 3.6, warmed, 1.8, 1, 1.06), ...purr, ...swing(warmed + 1.2, woken, 1.8, 1, 1.06)],
      }),
      head(who, faces, {
        x: -62,
        y: -22,
        scale: 0.9,
        rotation: glide([warmed, -30], [warmed + 0.5, -18], [warmed + 1.4, -30], [woken, -30], [woken + 0.2, -4]),
      }),
    ),
    scenery.halo({
      x: side * 56,
      y: -90,
      scale: 1.3,
      alpha: glide([warmed - 0.2, 0], [warmed + 0.2, 0.7], [warmed + 1, 0.7], [warmed + 1.4, 0]),
    }),
    show(props.heart, {
      x: side * 50,
      y: drift(warmed, warmed + 1.4, -170, -240),
      scale: pop(warmed + 0.1, 1, warmed + 1.2),
    }),
    scenery.snores(side * -70, -190, warmed > 2 ? 0.2 : warmed + 1.6, 0.8),
    show(props.exclamation, { x: side * 30, y: -200, scale: pop(woken, 0.8) }),
  );
}

/** The sun warms one belly after another. At `omen` the sky cracks, and a bubble sinks out of it. */
export function sunnyMeadow(seconds: number, omen: number) {
  const aim = (...angles: [number, number, number]) =>
    glide([0, angles[0]], [1.7, angles[0]], [2.1, angles[1]], [3.2, angles[1]], [3.6, angles[2]]);
  const sunX = [...aim(-190, 0, 150), ...glide([omen + 0.2, 150], [omen + 1.1, 800])];
  const woken = omen + 0.5;
  return group(
    { scale: glide([0, 1.05], [omen, 1.02]), x: swing(omen + 0.1, omen + 0.7, 0.1, 0, 10) },
    scenery.daySky(),
    scenery.clouds(seconds),
    during(omen, seconds, scenery.stormSky({ alpha: glide([omen, 0], [omen + 0.8, 0.92]) })),
    scenery.land(-150),
    scenery.village(-150),
    scenery.flowers(110),
    during(omen, seconds, scenery.dusk({ alpha: glide([omen, 0], [omen + 0.8, 0.3]) })),
    group(
      { x: sunX, y: -450 },
      show(scenery.sunbeam, {
        rotation: aim(-9, -8, 14),
        scaleY: aim(0.75, 0.92, 1.14),
        alpha: glide([0.2, 0], [0.6, 1], [omen - 0.3, 1], [omen, 0]),
      }),
      show(scenery.sun, { scale: 0.72, rotation: swing(0, seconds, 2, -6, 6) }),
    ),
    sunbather(umbrella, -150, 120, 1, 0.6, woken),
    sunbather(boxer, 150, 255, -1, 2.1, woken + 0.12),
    sunbather(fisher, -120, 400, 1, 3.6, woken + 0.24),
    show(props.crack, {
      y: -490,
      rotation: -6,
      scaleX: glide([omen, 0], [omen + 0.3, 1]),
      scaleY: [
        [omen + 0.3, 0.12, 'backOut'],
        [omen + 0.8, 1.1],
      ],
    }),
    group(
      {
        x: swing(omen + 0.9, seconds + 1, 1.6, -20, 24),
        y: glide([omen + 0.9, -490], [seconds, -320]),
        scale: glide([omen + 0.8, 0], [seconds - 0.5, 0.85]),
      },
      show(props.bubble),
      show(demon, { y: 140, alpha: glide([omen + 1.2, 0], [omen + 2, 1]) }),
    ),
  );
}

/** The demon announces three baths a day, and the cats like each one less. */
export function decree(seconds: number) {
  const blows = [1.3, 1.9, 2.5];
  return group(
    { scale: glide([0, 1], [seconds, 1.05]) },
    scenery.stormSky(),
    scenery.rays(seconds, { y: -250, scale: 1.7, alpha: 0.1 }),
    scenery.fizz(seconds),
    group(
      {
        y: swing(0, seconds, 2, -270, -250),
        scale: [
          [0, 0.7, 'backOut'],
          [0.6, 1],
        ],
      },
      show(props.bubble, { scaleX: swing(0, seconds, 1.3, 1.56, 1.5), scaleY: swing(0, seconds, 1.3, 1.5, 1.56) }),
      show(demon, {
        y: hops(215, 22, ...blows),
        scale: 1.5,
        rotation: [...swing(0, 2.9, 1, -2, 3), ...swing(3, seconds, 0.22, -2, 2)],
      }),
    ),
    FRIENDS.map((who, i) => {
      const at = blows[i]!;
      const faces: Faces = [
        [0, 'startled'],
        [at, 'scared'],
        [3.1, 'wailing'],
      ];
      return group(
        { x: (i - 1) * 225 },
        show(shadow, { y: 424 }),
        figure(who, faces, {}, { y: hops(424, 30, at), x: swing(3.1, seconds, 0.14, 0, 5), scale: 0.88 }),
        show(props.bath('早中晚'[i]!, i), { y: i === 1 ? 76 : 46, scale: pop(at), rotation: (i - 1) * -8 }),
      );
    }),
  );
}

/** A cat who runs with a bundle until a bubble takes it at `caught`. */
function fugitive(who: Role, x: number, y: number, caught: number, seconds: number) {
  const away = caught + 0.2;
  const track = drift(0, caught, x - 50, x + 30);
  return [
    show(shadow, { x: track, y, alpha: glide([caught, 1], [away + 0.2, 0]) }),
    group(
      {
        x: [...track, ...glide([away, x + 30], [away + 1.6, x * 1.2])],
        y: glide([away, y - 120], [away + 1.6, -420 + x / 3]),
        scale: glide([away, 1], [away + 1.8, 0.68]),
      },
      group(
        { rotation: glide([away, 8], [away + 1, -24], [away + 2.4, 20]), y: swing(0, caught, 0.18, 0, -14) },
        show(props.bundle, { x: -76, y: 36, rotation: -24 }),
        figure(
          who,
          [
            [0, 'scared'],
            [caught, 'wailing'],
          ],
          striding(0, seconds, 0.36),
          { y: 120 },
        ),
      ),
      show(props.bubble, {
        x: glide([caught - 0.6, -520], [caught, 0]),
        y: glide([caught - 0.6, -160], [caught, -8]),
        scale: [...glide([caught - 0.6, 0], [caught, 0.7]), ...swing(caught + 0.01, seconds, 0.6, 0.86, 0.82)],
      }),
    ),
  ];
}

/** The cats flee by night, and are caught one by one. */
export const flight = (seconds: number) =>
  group(
    {},
    scenery.nightSky(),
    scenery.land(-190),
    scenery.passing(seconds, -190, 330),
    scenery.dusk({ alpha: 0.55 }),
    scenery.stars(seconds, -340),
    show(scenery.moon, { x: 240, y: -550, scale: 0.8 }),
    show(cucumber, { x: drift(0.8, seconds, -720, 90), y: swing(0, seconds, 0.3, 170, 145), scaleX: -1, rotation: 6 }),
    fugitive(umbrella, 0, 170, 1.8, seconds),
    fugitive(fisher, -190, 380, 1, seconds),
    fugitive(boxer, 190, 370, 2.6, seconds),
    show(duck, {
      x: drift(1, seconds, -740, -40),
      y: swing(0, seconds, 0.36, 400, 366),
      scaleX: -1,
      rotation: swing(0, seconds, 0.72, -6, 8),
    }),
  );

/** When things happen in the prison, in seconds from the start of the shot. */
const prisonMoments = (seconds: number) => ({
  /** The dish arrives, its cover is lifted, and the prisoners cry. */
  served: 1.5,
  lifted: 3.3,
  wail: 4.4,
  seconds,
});
type PrisonMoments = ReturnType<typeof prisonMoments>;

/** One of the three prisoners, under a dripping shower. */
function prisoner(who: Role, i: number, { served, lifted, wail, seconds }: PrisonMoments) {
  const tears = (side: number) =>
    Array.from({ length: 5 }, (_, n) => {
      const at = wail + n * 0.55;
      return show(props.tear, {
        x: drift(at, at + 0.5, side * 52, side * 104),
        y: [
          [at, -128, 'backIn'],
          [at + 0.5, -60],
        ],
        rotation: side * -40,
        scale: snap([0, 0], [at, 1], [at + 0.5, 0]),
      });
    });
  return group(
    { x: (i - 1) * 216, y: 100 },
    show(scenery.shower, { y: -530 }),
    show(props.tear, {
      y: [0, 1, 2, 3, 4].flatMap(n => [
        [n * 1.5 + i * 0.4, -515, 'sineIn'] as const,
        [n * 1.5 + i * 0.4 + 0.6, -270, 'step'] as const,
      ]),
      scale: [0, 1, 2, 3, 4].flatMap(n => snap([n * 1.5 + i * 0.4, 1], [n * 1.5 + i * 0.4 + 0.6, 0])),
    }),
    show(shadow),
    group(
      {
        y: hops(0, 26, served + i * 0.12, served + 0.7 + i * 0.12),
        rotation: swing(wail, seconds, 0.7, 0, i % 2 ? 3 : -3),
      },
      figure(
        who,
        [
          [0, 'glum'],
          [served - 0.3, 'eager'],
          [lifted + 0.2, 'startled'],
          [wail, 'wailing'],
        ],
        { tail: { rotation: swing(served, lifted, 0.3, 0, 20) } },
      ),
      show(props.foam, { y: -222, scale: swing(0, seconds, 1.8, 0.8, 0.9) }),
    ),
    tears(-1),
    tears(1),
  );
}

/** The duck serves a dish with a cover, and under the cover is shampoo. */
const dinner = ({ served, lifted, wail, seconds }: PrisonMoments) =>
  group(
    {
      x: [
        [0.2, 780, 'cubicOut'],
        [served, 0],
      ],
      y: 385,
    },
    show(shadow, { scale: 2 }),
    scenery.halo({ y: -100, scale: pop(lifted, 2.2) }),
    show(props.dish),
    show(props.shampoo, {
      y: -18,
      scale: [
        [lifted + 0.1, 0.8, 'backOut'],
        [lifted + 0.5, 1.3],
      ],
      rotation: swing(wail, seconds, 0.9, 0, 4),
    }),
    show(props.cloche, {
      x: glide([lifted, 0], [lifted + 0.6, -226]),
      y: [
        [lifted, -20, 'sineOut'],
        [lifted + 0.3, -170, 'bounceOut'],
        [lifted + 1, 0],
      ],
      rotation: [...swing(lifted - 0.8, lifted, 0.16, 0, 2), [lifted + 0.3, -30], [lifted + 0.7, 0]],
      scale: glide([lifted, 1], [lifted + 0.6, 0.7]),
    }),
    show(shadow, { x: 230, scale: 1.1 }),
    show(duck, {
      x: 226,
      y: hops(0, 20, wail, wail + 0.4, wail + 0.8, wail + 1.8, wail + 2.2),
      scale: 0.8,
      rotation: swing(0, served, 0.3, 0, -8),
    }),
  );

/** Dinner comes to the cell. The prisoners dream of fish, but it is shampoo. */
export function prison(seconds: number) {
  const moments = prisonMoments(seconds);
  const { served, lifted } = moments;
  return group(
    { scale: glide([0, 1], [lifted, 1.04], [lifted + 0.3, 1.1], [seconds, 1.04]) },
    scenery.cell(),
    scenery.halo({ y: -120, scale: 5, alpha: 0.4 }),
    FRIENDS.map((who, i) => prisoner(who, i, moments)),
    scenery.bars(-125),
    group(
      { x: 20, y: -370, scale: pop(served, 1.1, lifted + 0.5) },
      show(props.dream),
      [-1, 0, 1].map(i =>
        show(props.fish, {
          x: i * 76,
          y: swing(served, lifted + 1, 0.6, i ? 8 : -14, i ? -10 : 6),
          scale: 1.3,
          rotation: -24,
        }),
      ),
    ),
    scenery.burst(20, -370, lifted + 0.55, 170),
    dinner(moments),
    scenery.fizz(seconds, 10),
  );
}
