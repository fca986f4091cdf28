// The frame animations of the screens, by the name of their atlas.

import type { Pictures } from '../kit/atlas.ts';
import { block, each, flat, hoop, INK, oval, place, puff, solid, star, stroke } from '../kit/draw.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { CONFETTI, easeOut, faded, frames, part, ripple, scatter, spark, spread, swell, wheel } from './frames.ts';
import { curledCat } from './world-boss.ts';

/**
 * The remainder lets the index run past the end of CONFETTI, so the number of flying pieces need
 * not match the number of colours.
 */
const bit = (i: number) => flat(block(-5, -3, 10, 6, 2), CONFETTI[i % CONFETTI.length]!);
/**
 * The inner radius is half the outer, but the line stays 3.4 wide, so small stars look heavier in
 * outline. An undefined colour, as from an index past the end of CONFETTI, falls back to the
 * yellow default.
 */
const star5 = (radius: number, color = '#ffd02e') =>
  solid(star(0, 0, radius, radius * 0.5), color, { line: 3.4, shade: [-1, -3], shine: [1, 3] });

/** A column of light with arrows that rise in it. */
const levelUp = (time: number) => {
  // The round glow becomes a column only when it is placed, with its height stretched by 1.3.
  // `uieffect/worldbossinspire` uses this drawing too, so a change here shows in both.
  const light = glow(0, 0, 120, '#d8ff9a', 0.9);
  // Drawn once, then reused for the five arrows at different scales.
  const arrow = solid('M0,-20L19,0H9V16H-9V0H-19Z', '#8fe04a', { line: 3.8, shade: [-2, -3], shine: [1, 3] });
  // The middle arrow, index 2, is the large one at 1.25; the others are 0.85.
  const rising = [-78, -40, 0, 42, 80].map((x, i) => {
    // Staggers the arrows: those with an even index run from 0 to 0.8 of the time, the odd ones
    // from 0.1 to 0.95. At time 0.4 an even arrow is halfway, an odd one only about a third of the
    // way.
    const own = part(time, i % 2 ? 0.1 : 0, i % 2 ? 0.95 : 0.8);
    // Climbs from y 90 to -100. With its tip 20 above its middle, the large arrow reaches -125,
    // which leaves little room in a picture 280 high.
    return place(x, 90 - own * 190, faded(arrow, swell(own) * 1.4), { scale: i === 2 ? 1.25 : 0.85 });
  });
  return (
    faded(place(0, 40, light, { scaleX: 1, scaleY: 1.3 }), swell(time)) +
    place(0, 104, ripple(time, 20, 110, '#ffffff', 12, 0.3)) +
    rising.join('') +
    scatter(8, part(time, 0.2, 1), 120, i => spark(0, 0, 10 + (i % 3) * 3))
  );
};

/** A star drops in, bursts, and leaves little ones. */
const starUp = (time: number) => {
  // The fall takes the first 30 percent. Over it the star shrinks from scale 2.2 to 1 and turns
  // from -60 degrees to upright.
  const landed = part(time, 0, 0.3);
  // Stays 0 until the star has landed, which also holds back the little stars, since 0 counts as
  // false. The big star fades between 0.35 and 0.75 of this span, about 0.55 to 0.83 of the whole
  // time, and is left out once nothing of it would show.
  const gone = part(time, 0.3, 1);
  return (
    faded(wheel(12, 20, 130, '#fff3a0', time * 40), swell(part(time, 0.15, 1))) +
    (gone < 0.75
      ? place(0, 0, faded(star5(56), 1 - part(gone, 0.35, 0.75)), {
          scale: 2.2 - easeOut(landed) * 1.2 + gone * 0.5,
          turn: (1 - landed) * -60,
        })
      : '') +
    place(0, 0, ripple(gone, 40, 140, '#ffffff', 14)) +
    (gone ? scatter(10, gone, 135, i => star5(11 + (i % 3) * 3, CONFETTI[(i * 2) % 6]), { fall: 20 }) : '')
  );
};

/** Chains tighten and break. */
const breakThrough = (time: number) => {
  // Progress of the first phase, in which the chains only tremble.
  const held = part(time, 0, 0.35);
  // Progress after the break. It is 0 before that, and the tests on `free` rely on this to hold
  // back the rays, the ring and the sparks.
  const free = part(time, 0.35, 1);
  // The hole is a dark oval painted on the link, not a real opening, so the glow does not shine
  // through it.
  const link =
    solid(`${oval(0, 0, 15, 10)}`, '#aeb9cc', { line: 3.4, shade: null, shine: null }) +
    flat(oval(0, 0, 7, 3.6), '#5c6882');
  // The two calls, with side 1 and -1, lay nine links each along crossing diagonals.
  const chain = (side: number) =>
    Array.from({ length: 9 }, (_, i) => {
      // Runs from -104 to 104 in steps of 26; link 4 sits at 0, where the chains cross.
      const at = (i - 4) * 26;
      // A slope of 0.55 is an angle of about 29 degrees, which the turn of 28 on the links
      // follows. Change the two together.
      const [x, y] = [at, at * 0.55 * side];
      // Stays 0 until the break, so the links keep their line. The middle link has `at` 0, whose
      // sign would give it no sideways push, so it takes its chain's side instead. Odd links fly
      // down and even ones up, while `free * free * 90` pulls them all down ever faster, and they
      // have faded out when `free` reaches 1.
      const away = free * (60 + spread(i, side) * 90);
      return place(
        x + Math.sign(at || side) * away,
        y + away * 0.7 * (i % 2 ? 1 : -1) + free * free * 90,
        faded(link, 1 - free * free),
        { turn: 28 * side + free * 260 * (i % 2 ? 1 : -1) },
      );
    }).join('');
  // Trembles by up to 4 to either side, and stops at the break so that it does not disturb the
  // flight of the links.
  const shake = free ? 0 : Math.sin(held * 40) * 4;
  return (
    faded(glow(0, 0, 150, '#ffe98a', 0.95), swell(part(time, 0.2, 1))) +
    (free ? faded(wheel(10, 24, 150, '#ffffff', free * 30), 1 - free) : '') +
    place(shake, 0, chain(1) + chain(-1)) +
    (free
      ? ripple(free, 30, 150, '#ffb53a', 18) +
        scatter(9, free, 140, i => spark(0, 0, 13 + (i % 3) * 4, i % 2 ? '#ffe14d' : '#ffffff'))
      : '')
  );
};

/** A padlock springs open. */
const unlock = (time: number) => {
  // The lock opens between 0.25 and 0.55 of the time. The same value drives the shackle, calms the
  // rattling and lets the sparks start.
  const open = part(time, 0.25, 0.55);
  // Goes from 0,-12 to 14,-24 and tilts by 24 degrees. Only the rise is eased, so it leads the
  // sideways move.
  const shackle = place(
    14 * open,
    -12 - 12 * easeOut(open),
    hoop('M-17,0V-16C-17,-40 17,-40 17,-16V0', 7, '#d5e0ec', 4),
    { turn: 24 * open },
  );
  // Kept apart from the shackle so that only the shackle turns; the two are joined again below to
  // rattle and fade as one.
  const body =
    solid(block(-30, -6, 60, 46, 10), '#ffc928', { shade: [-3, -5] }) +
    flat(oval(0, 12, 6), INK) +
    stroke('M0,12V24', 5);
  // The rattle of up to 4 dies away as `open` nears 1, and the lock fades over the last quarter.
  // The sparks have a clock of their own that starts at 0.35, a little after the opening begins.
  return (
    faded(wheel(12, 20, 110, '#fff3a0', time * 50), swell(part(time, 0.25, 1))) +
    faded(place(Math.sin(time * 60) * 4 * (1 - open), 0, shackle + body), 1 - part(time, 0.75, 1)) +
    (open ? scatter(9, part(time, 0.35, 1), 110, i => spark(0, 0, 12 + (i % 3) * 3)) : '')
  );
};

/** Sparks at the given places, which come and go at different times. */
const twinkles = (places: readonly (readonly [x: number, y: number, radius: number])[], time: number) =>
  places.map(([x, y, radius], i) => spark(x, y, radius * swell(((time + spread(i)) % 1) * 1.6))).join('');

/** Sparks that circle on an oval. */
const halo = (time: number, colors: readonly string[], rx: number, ry: number) =>
  colors
    .map((color, i) => {
      // Dividing by the number of colours spaces the sparks evenly: four of them start at 0, 90,
      // 180 and 270 degrees. The remainder makes time 1 the same picture as time 0, so the
      // circling has no seam.
      const angle = ((time + i / colors.length) % 1) * 2 * Math.PI;
      // Maps the sine to a range from about 0.17 to 1. Sparks low on the oval count as near and
      // get scale 1.2 and full strength; those at the back shrink to about 0.62 but never vanish,
      // thanks to the 1.4.
      const near = (Math.sin(angle) + 1.4) / 2.4;
      return place(Math.cos(angle) * rx, Math.sin(angle) * ry, faded(spark(0, 0, 18, color), near), {
        scale: 0.5 + near * 0.7,
      });
    })
    .join('');

/** A flash in the middle, a ring, and things that fly. */
const burst = (time: number, draw: (i: number) => string, count: number, reach: number, color = '#fff3a0') =>
  faded(wheel(14, 8, reach * 0.95, color, time * 25), 1 - time) +
  faded(glow(0, 0, reach * 0.7, '#ffffff', 1), 1 - part(time, 0, 0.5)) +
  ripple(time, reach * 0.2, reach, '#ffffff', 16) +
  scatter(count, time, reach, draw, { fall: reach * 0.15 });

/**
 * One pad and four toes, drawn about the origin so that a paw turns and scales round its middle.
 */
const paw = (color: string) =>
  flat(oval(0, 4, 9, 7.5), color) +
  each(
    [
      [-10, -4],
      [-4, -11],
      [4, -11],
      [10, -4],
    ],
    (x, y) => flat(oval(x, y, 3.4, 4.2), color),
  );

/**
 * An entry gives the number of frames, the width, the height and a function that draws the picture
 * for a time. Those with a final `true` draw things that come round again, with whole turns or a
 * remainder of 1; keep that when changing them, or the last frame will not lead into the first.
 */
export const effects: Readonly<Record<string, Pictures>> = {
  'uieffect/herolvup': frames(10, 260, 280, levelUp),
  'uieffect/herostarup': frames(10, 300, 300, starUp),
  'uieffect/herobreakthrough': frames(14, 480, 480, breakThrough),
  'uieffect/resonateunlock': frames(10, 240, 240, unlock),
  'uieffect/task': frames(
    8,
    440,
    100,
    time =>
      twinkles(
        [
          [-196, -24, 15],
          [-80, 26, 11],
          [40, -27, 13],
          [150, 24, 12],
          [198, -22, 16],
          [-150, -26, 9],
        ],
        time,
      ),
    true,
  ),
  'uieffect/teen': frames(10, 230, 230, time => burst(time, i => (i % 2 ? spark(0, 0, 12) : bit(i)), 16, 96)),
  'uieffect/draw': frames(10, 340, 340, time =>
    burst(time, i => (i % 3 ? spark(0, 0, 15) : paw('#ff8ab0')), 14, 145, '#ffe0f0'),
  ),
  'uieffect/talismannom': frames(
    19,
    220,
    220,
    time =>
      glow(0, 0, 96, '#ffe98a', 0.35 + 0.2 * Math.sin(time * 2 * Math.PI)) +
      halo(time, ['#ffe14d', '#ffffff', '#9fe9ff', '#ffffff'], 84, 40),
    true,
  ),
  'uieffect/talismanstar': frames(7, 60, 60, time => spark(0, 0, 26 * swell(time))),
  'uieffect/talismanup': frames(19, 220, 220, time =>
    burst(time, i => spark(0, 0, 14 + (i % 3) * 4, CONFETTI[i % 6]), 14, 86, '#ffe98a'),
  ),
  'uieffect/pet1': frames(
    10,
    300,
    300,
    time =>
      Array.from({ length: 6 }, (_, i) => {
        // Gives the six paws different starting heights on the same climb from y 130 to -80. After
        // the top the remainder sends a paw back to the bottom.
        const own = (time + spread(i)) % 1;
        return place(
          -100 + i * 40,
          130 - own * 210,
          faded(place(0, 0, paw(CONFETTI[i]!), { scale: 1.3, turn: (i % 2 ? 1 : -1) * 14 }), swell(own)),
        );
      }).join(''),
    true,
  ),
  'uieffect/pet2': frames(
    10,
    300,
    200,
    time => halo(time, ['#ff8ab0', '#ffffff', '#ffe14d', '#ffffff', '#8fe04a', '#ffffff'], 130, 42),
    true,
  ),
  'uieffect/notify': frames(
    11,
    200,
    200,
    time => scatter(9, time, 84, i => spark(0, 0, 12 + (i % 3) * 3)) + faded(glow(0, 0, 60, '#ffffff', 0.9), 1 - time),
  ),
  'uieffect/bossshowup': frames(10, 600, 200, time => {
    // Flickers between half and full strength with each tenth of the time, beginning at half. The
    // words do not flicker; they shrink from 1.6 to their own size by 0.3.
    const light = Math.floor(time * 10) % 2 ? 1 : 0.5;
    return (
      faded(place(0, 0, glow(0, 0, 76, '#ff5a4a', 1), { scaleX: 2.2, scaleY: 1 }), light) +
      place(0, 0, caption(0, 0, 'BOSS来袭', 62, { fill: '#ff6a5a', top: '#ffe0c4', drop: 5 }), {
        scale: 1 + 0.6 * (1 - easeOut(part(time, 0, 0.3))),
      })
    );
  }),
  'uieffect/donationup': frames(10, 260, 320, time => whirlOfCoins(time)),
  'uieffect/donationleft': frames(8, 300, 320, time =>
    scatter(12, time, 120, i => place(0, 0, icons.coin(), { scale: 0.4 + (i % 3) * 0.12 }), { fall: 40 }),
  ),
  'uieffect/donationfire': frames(
    8,
    200,
    260,
    time =>
      [-44, 0, 44]
        .map((x, i) =>
          place(
            x,
            100,
            solid(
              `M0,10C${-30 - 6 * Math.sin((time + i / 3) * 6.28)},-10 -26,-60 ${10 * Math.sin((time + i / 3) * 6.28)},${-120 - 16 * Math.cos(time * 6.28 + i)}C26,-60 30,-10 0,10Z`,
              i === 1 ? '#ffd23f' : '#ff8a3c',
              { line: 5, shade: null, shine: null },
            ),
          ),
        )
        .join(''),
    true,
  ),
  // The world boss: the cat that the cannon fires, the shot, the blow and the boss's change.
  'uieffect/worldbosscat': frames(8, 160, 160, time => place(0, 0, curledCat, { turn: time * 360 }), true),
  'uieffect/worldbossfire': frames(
    18,
    400,
    440,
    time =>
      faded(
        place(
          0,
          -30,
          solid(star(0, 0, 120, 62, 12, 8), '#ffb53a', { line: 6, shade: null, shine: null }) +
            flat(star(0, 0, 78, 40, 12), '#fff6c0'),
          { scale: 0.4 + easeOut(time) * 0.8 },
        ),
        1 - part(time, 0.25, 0.7),
      ) +
      scatter(11, time, 130, i => flat(puff(0, 0, 26, 20, 7, 0.3), i % 2 ? '#ffffff' : '#d6cfd8', 0.9), { fall: -60 }),
  ),
  'uieffect/worldbosshit': frames(10, 320, 320, time =>
    burst(time, i => (i % 2 ? star5(14) : spark(0, 0, 16)), 14, 136, '#ffd9a8'),
  ),
  'uieffect/worldbossinspire': frames(10, 280, 280, time => levelUp(time)),
  'uieffect/worldbosstrailing': frames(
    5,
    200,
    90,
    time =>
      [0, 1, 2, 3, 4]
        .map(i =>
          faded(flat(oval(-70 + i * 32, Math.sin((time + i / 5) * 6.28) * 6, 12 + i * 6), CONFETTI[i]!), 0.5 + i * 0.1),
        )
        .join(''),
    true,
  ),
  'uieffect/worldbosstransform': frames(
    21,
    320,
    320,
    time =>
      faded(glow(0, 0, 150, '#ffffff', 1), swell(time)) +
      wheel(12, 20 + 60 * time, 150, '#ffe98a', time * 120, 0.8 * swell(time)) +
      [0, 0.2, 0.4].map(late => ripple(part(time, late, 1), 30, 150, '#b98cff', 16)).join('') +
      scatter(12, part(time, 0.3, 1), 150, () => spark(0, 0, 16)),
  ),
};

/**
 * A function declaration can be used by `effects` above it even while the module is still loading;
 * a `const` in this place could not.
 */
function whirlOfCoins(time: number) {
  return Array.from({ length: 9 }, (_, i) => {
    // Coins set off at different times yet finish by time 1. With a spread of 0 a coin climbs from
    // 0 to two thirds of the time, with 1 from one third to the end. The limits keep it at the
    // bottom before and at the top after.
    const own = Math.min(1, Math.max(0, time * 1.5 - spread(i) * 0.5));
    // The second argument of `spread` gives a sideways place that is not tied to the coin's delay.
    return place((spread(i, 2) - 0.5) * 190, 130 - own * 250, faded(icons.coin(), swell(own) * 1.5), { scale: 0.6 });
  }).join('');
}
