// What is seen in a fight, by the number of the effect: wind-ups 202 and 203, blows 204, hits 205, states 206.

import { glove } from '../heroes/warriors.ts';
import type { Pictures } from '../kit/atlas.ts';
import {
  block,
  both,
  each,
  flat,
  mirror,
  oval,
  place,
  puff,
  round,
  solid,
  star,
  stroke,
  tube,
  withLine,
} from '../kit/draw.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { motifs } from '../skills/motifs.ts';
import { CONFETTI, easeOut, faded, frames, part, ripple, scatter, spark, spread, swell, wheel } from './frames.ts';

const SIZE = 240;
const once = (draw: (time: number) => string, count = 10, size = SIZE) => frames(count, size, size, draw);
const loop = (draw: (time: number) => string, count = 8, size = 180) => frames(count, size, size, draw, true);

const paw = (color: string) => () =>
  flat(oval(0, 4, 10, 8.5), color) +
  each(
    [
      [-11, -5],
      [-4, -12],
      [4, -12],
      [11, -5],
    ],
    (x, y) => flat(oval(x, y, 3.8, 4.8), color),
  );
const small = (drawing: () => string, scale: number) => () => place(0, 0, drawing(), { scale });
const feather = (color: string) => () =>
  solid('M0,16C-10,4 -8,-14 4,-20C12,-8 10,6 0,16Z', color, { line: 2.8, shade: null, shine: [1, 2] }) +
  stroke('M0,16L4,-14', 1.8, '#ffffff', 0.8);
export const heart = (color: string) => () =>
  solid('M0,14C-20,0 -18,-15 -9,-15C-3,-15 0,-11 0,-8C0,-11 3,-15 9,-15C18,-15 20,0 0,14Z', color, {
    line: 3,
    shade: null,
    shine: [1, 2],
  });
const plus = (color: string) => () =>
  solid('M-5,-15H5V-5H15V5H5V15H-5V5H-15V-5H-5Z', color, { line: 3, shade: null, shine: [1, 2] });
const cloudlet = (color: string) => () => flat(puff(0, 0, 20, 15, 7, 0.3), color, 0.9);
const leaf = (color: string) => () =>
  solid('M-12,10C-14,-6 -2,-15 13,-14C14,0 6,12 -12,10Z', color, { line: 2.8, shade: null, shine: null });
const shard = (color: string) => () =>
  solid('M-5,14L-9,-4L2,-17L8,2Z', color, { line: 2.8, shade: null, shine: [1, 2] });
const scrap = (color: string) => () => solid(block(-9, -7, 18, 14, 2), color, { line: 2.8, shade: null, shine: null });
export const iceCream =
  solid('M-18,6L0,54L18,6Z', '#efb968', { line: 4, shine: null }) +
  solid(oval(0, -6, 27, 25), '#ff9ec5', { line: 4, shade: [-3, -6] }) +
  solid(oval(8, -32, 8), '#ef3f56', { line: 3.4, shade: null, shine: [1, 2] });
export const paperPlane = solid('M-30,2L32,-18L8,22L2,8Z', '#ffffff', { line: 3.8, shade: [-1, -3], shine: null });
export const arrow =
  tube('M0,62V-36', 11, '#c98446') +
  solid('M-17,-32L0,-70L17,-32Z', '#cfdbe8', { line: 4.5, shine: null }) +
  solid('M0,62L-17,78V48L0,36L17,48V78Z', '#8fe04a', { line: 4.5, shine: null });
export const book =
  solid(block(-30, -38, 60, 76, 6), '#5a8fe0') +
  flat(block(-18, -24, 38, 18, 4), '#fffbe8') +
  stroke('M-24,28H26', 6, '#fffbe8');
export const bubble = (radius: number, opacity: number) =>
  flat(oval(0, 0, radius), '#bfeeff', opacity) +
  stroke(oval(0, 0, radius), 4, '#4db8ff') +
  stroke(
    `M${-radius * 0.7},${-radius * 0.36}Q${-radius * 0.58},${-radius * 0.66} ${-radius * 0.26},${-radius * 0.76}`,
    3 + radius / 16,
    '#ffffff',
  );
const flame = (time: number, color: string) =>
  solid(`M0,14C-14,4 -9,-10 ${5 * Math.sin(time * 6.28)},${-26 - 7 * Math.cos(time * 6.28)}C9,-10 14,4 0,14Z`, color, {
    line: 3.4,
    shade: null,
    shine: null,
  });
export const bolt = (scale = 1) =>
  place(
    0,
    0,
    solid('M6,-54L-22,6H-4L-14,54L24,-12H4L16,-54Z', '#ffe14d', { line: 4.5, shade: null, shine: null }) +
      flat('M4,-44L-12,0H0L-6,34L14,-6H-2L8,-44Z', '#ffffff', 0.8),
    { scale },
  );

/** Things on a ring that draw together. */
const closingIn = (time: number, count: number, thing: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => {
    const angle = (i / count + time * 0.2) * 2 * Math.PI;
    const far = 108 - 84 * easeOut(time);
    return place(Math.cos(angle) * far, Math.sin(angle) * far * 0.7, faded(thing(i), swell(time * 0.92 + 0.06) * 1.5), {
      turn: (angle * 180) / Math.PI + 90,
    });
  }).join('') + (time > 0.55 ? faded(glow(0, 0, 90, '#ffffff', 0.9), swell(part(time, 0.55, 1))) : '');
/** Things that rise in a spiral. */
const whirl = (time: number, count: number, thing: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => {
    const own = Math.min(1, Math.max(0, time * 1.5 - spread(i) * 0.5));
    const angle = (own * 1.2 + i / count) * 2 * Math.PI;
    return place(Math.cos(angle) * (80 - own * 30), 90 - own * 190, faded(thing(i), swell(own) * 1.4), {
      turn: own * 300,
      scale: 0.7 + 0.5 * (Math.sin(angle) + 1) * 0.5,
    });
  }).join('');
/** A short light at the feet. */
const gleam = (color: string) =>
  once(
    time =>
      place(0, 70, ripple(time, 20, 100, color, 14, 0.34)) +
      faded(place(0, 50, glow(0, 0, 80, color, 0.9), { scaleX: 1, scaleY: 0.8 }), swell(time)) +
      scatter(7, time, 80, () => spark(0, 0, 11)),
    6,
  );
const dust = (color: string, count: number) =>
  once(
    time =>
      Array.from({ length: count }, (_, i) =>
        place(
          (i - (count - 1) / 2) * (110 / (count - 1)) * (0.5 + easeOut(time)),
          78 - 26 * easeOut(time) * (0.4 + spread(i)),
          faded(cloudlet(color)(), 1 - time),
          { scale: 0.7 + time },
        ),
      ).join(''),
    6,
  );
/** The frame size of effects in which something flies in from outside. */
const WIDE_SIZE = 480;
/** `thing` comes down from above, hits, and jumps back while `burst` spreads. */
const strike = (time: number, thing: string, burst: string) => {
  const fall = part(time, 0, 0.12);
  const after = part(time, 0.12, 1);
  return (
    (after ? faded(place(0, 20, burst, { scale: 0.5 + easeOut(after) * 0.8 }), 1 - after ** 2) : '') +
    place(34 * (1 - fall), -130 * (1 - fall ** 2) + 10 - 40 * easeOut(after), faded(thing, 1 - part(after, 0.5, 1)), {
      turn: 40 * (1 - fall) - 10 * after,
    })
  );
};
/** Appears at once, grows, and fades before it hides the fighter for long. */
const burst = (time: number, thing: string) =>
  faded(place(0, 0, thing, { scale: 0.6 + 0.55 * easeOut(part(time, 0, 0.5)) }), 1 - part(time, 0.55, 0.95));
const bang =
  solid(star(0, 0, 96, 54, 12, 8), '#ffef6a', { line: 5, shade: null, shine: null }) +
  flat(star(0, 0, 66, 38, 12, -4), '#ffffff');
/** Flies through from side to side. */
const sweep = (time: number, count: number, thing: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => {
    const own = Math.min(1, Math.max(0, time * 1.6 - spread(i) * 0.6));
    return own > 0 && own < 1 ? place(-150 + own * 300, (spread(i, 2) - 0.5) * 170 - swell(own) * 30, thing(i)) : '';
  }).join('');
const jet = (time: number, color: string) => {
  const long = easeOut(part(time, 0, 0.3));
  return (
    faded(
      tube(
        `M-116,20Q${-116 + long * 120},${-20 - long * 20} ${-116 + long * 232},10`,
        34 * (1 - part(time, 0.6, 1)) + 4,
        color,
        { line: 5, shine: 0.6 },
      ),
      1 - part(time, 0.8, 1),
    ) +
    scatter(
      9,
      part(time, 0.35, 1),
      110,
      small(() => motifs.drop(color), 0.4),
      { fall: 60 },
    )
  );
};
const claws = (time: number) =>
  [-34, 0, 34]
    .map((x, i) => {
      const drawn = part(time, i * 0.04, 0.16 + i * 0.04);
      const [fromX, fromY, toX, toY] = [x + 44, -84, x - 44, 84];
      const [tipX, tipY] = [fromX + (toX - fromX) * drawn, fromY + (toY - fromY) * drawn];
      const slash = `M${fromX},${fromY}Q${(fromX + tipX) / 2 + 20},${(fromY + tipY) / 2} ${tipX},${tipY}Q${(fromX + tipX) / 2 + 2},${(fromY + tipY) / 2 - 6} ${fromX},${fromY}Z`;
      return drawn
        ? faded(
            stroke(slash, 17, '#d8322c') + stroke(slash, 8, '#ffffff') + flat(slash, '#ffffff'),
            1 - part(time, 0.6, 1),
          )
        : '';
    })
    .join('');
const flash = (time: number, color: string) => faded(glow(0, 0, 110, color, 1), 1 - part(time, 0, 0.6));
const hit = (thing: (i: number) => string, color: string, { count = 9, reach = 100, fall = 20 } = {}) =>
  once(
    time => flash(time, color) + ripple(time, 16, reach, '#ffffff', 12) + scatter(count, time, reach, thing, { fall }),
    8,
    300,
  );

const drawn: Readonly<Record<string, Pictures>> = {
  '010': once(
    time =>
      faded(wheel(12, 16, 118, '#ffe98a', time * 40), swell(time)) +
      faded(glow(0, 0, 80, '#ffffff', 1), swell(time)) +
      scatter(8, time, 112, () => spark(0, 0, 15)),
  ),
  202001: once(time => closingIn(time, 8, paw('#ff5a4a'))),
  202002: once(time => whirl(time, 10, i => feather(i % 2 ? '#8fe04a' : '#5fb32a')())),
  202003: once(
    time =>
      faded(
        place(
          0,
          40,
          place(
            0,
            0,
            stroke(oval(0, 0, 92), 7, '#c9a2f5') +
              stroke(oval(0, 0, 74), 3.4, '#ffffff') +
              stroke(star(0, 0, 74, 34, 6), 4.5, '#b57df0'),
            { turn: time * 120 },
          ),
          { scaleX: 1, scaleY: 0.5 },
        ),
        swell(time) * 1.5,
      ) + whirl(time, 7, () => spark(0, 0, 12, '#e6d3ff')),
  ),
  202004: once(
    time => faded(wheel(14, 10, 116, '#ffd23f', time * 50), swell(time) * 1.3) + whirl(time, 6, () => spark(0, 0, 14)),
  ),
  202005: once(
    time =>
      Array.from({ length: 8 }, (_, i) =>
        place(
          (i - 3.5) * 17,
          60 - easeOut(time) * (60 + 60 * spread(i)),
          faded(cloudlet('#4a3a5a')(), swell(time) * 1.4),
          { scale: 1 + time },
        ),
      ).join('') +
      faded(
        both(side =>
          place(side * 26, -12, solid('M-16,-6L14,4Q4,14 -10,9Z', '#ff5a4a', { line: 3, shade: null, shine: null }), {
            scaleX: -side,
            scaleY: 1,
          }),
        ),
        swell(part(time, 0.25, 1)) * 1.6,
      ),
  ),
  203001: dust('#e6cfa0', 5),
  203002: gleam('#a6f06a'),
  203003: gleam('#c58bff'),
  203004: dust('#c9b08a', 7),
  203005: gleam('#ff8a7a'),
  203006: gleam('#7fd0ff'),
  203007: once(
    time =>
      Array.from({ length: 5 }, (_, i) =>
        place((i - 2) * 32, 70 - time * (90 + 40 * spread(i)), faded(cloudlet('#ffffff')(), swell(time) * 1.3), {
          scale: 0.6 + time * 0.8,
        }),
      ).join(''),
    6,
  ),
  203008: once(
    time =>
      faded(
        place(
          0,
          84,
          [-70, -30, 8, 40, 74]
            .map((x, i) =>
              stroke(
                `M0,0L${x * 0.5},${i % 2 ? -8 : 8}L${x * easeOut(time)},${i % 2 ? 4 : -4}L${x * 1.3 * easeOut(time)},${i % 2 ? 12 : -10}`,
                6,
              ),
            )
            .join(''),
        ),
        1 - part(time, 0.6, 1),
      ) + scatter(6, time, 80, shard('#c9b08a'), { fall: 60 }),
    6,
  ),
  204001: once(time => claws(time) + mirror(claws(part(time, 0.2, 1)))),
  204002: once(time => strike(time, place(0, 0, glove(), { scale: 2 }), bang), 10, WIDE_SIZE),
  204003: once(time => strike(time, place(0, 0, motifs.pan(), { scale: 2.1 }), bang), 10, WIDE_SIZE),
  204004: once(
    time =>
      burst(time, place(0, 0, motifs.drop('#4db8ff'), { scale: 2.2, turn: -70 })) +
      place(-84, 0, jet(time, '#6fc8ff'), { scale: 0.8 }),
    10,
    420,
  ),
  204005: once(
    time =>
      [-44, 34, -4]
        .map((y, i) => {
          const own = part(time, i * 0.08, 0.2 + i * 0.08);
          const stuck = place(-170 + own * 130, y - 40 * (1 - own), arrow, { scale: 1.1, turn: 100 - i * 6 });
          return own
            ? faded((own === 1 ? place(34, y + 8, bang, { scale: 0.36 }) : '') + stuck, 1 - part(time, 0.75, 1))
            : '';
        })
        .join(''),
    10,
    520,
  ),
  204006: once(
    time =>
      burst(
        time,
        glow(0, 0, 100, '#b57df0', 1) +
          place(0, 0, solid(star(0, 0, 78, 36), '#c58bff') + flat(star(0, 0, 44, 20), '#ffffff'), { turn: time * 140 }),
      ) + scatter(12, time, 140, i => spark(0, 0, 22, i % 2 ? '#e6d3ff' : '#ffd3f0')),
    10,
    340,
  ),
  204007: once(time => burst(time, bubble(74, 0.6)) + whirl(time, 11, i => bubble(17 + (i % 3) * 6, 0.9)), 10, 300),
  204008: once(
    time =>
      strike(
        time,
        place(0, -8, iceCream, { scale: 1.7, turn: 160 }),
        solid(star(0, 0, 92, 44, 6, 0), '#cdeffb', { line: 5, shade: null, shine: null }) +
          flat(star(0, 0, 60, 26, 6, 0), '#ffffff'),
      ),
    10,
    WIDE_SIZE,
  ),
  204009: once(
    time =>
      flash(time, '#ffb36b') +
      burst(
        time,
        solid(puff(0, 0, 70, 64, 9, 0.3, time), '#ff7a2e') +
          flat(puff(0, 0, 44, 40, 7, 0.3, -time), '#ffe14d') +
          flat(oval(0, 0, 20), '#ffffff'),
      ) +
      scatter(16, time, 140, i => solid(star(0, 0, 20, 9), CONFETTI[i % 6]!, { line: 3, shade: null, shine: null }), {
        fall: 30,
      }),
    10,
    380,
  ),
  204010: once(
    time =>
      (Math.floor(time * 9) % 3 === 2 ? '' : place((Math.floor(time * 9) % 2) * 22 - 11, -10, bolt(1.9))) +
      faded(glow(0, 70, 110, '#ffe98a', 1), swell(time)) +
      scatter(7, part(time, 0.3, 1), 100, () => spark(0, 0, 13)),
    9,
    270,
  ),
  204011: once(
    time =>
      [0, 0.2, 0.4].map(late => ripple(part(time, late, 1), 24, 128, '#b57df0', 16)).join('') +
      burst(time, place(0, 0, motifs.note('#ff6f8f'), { scale: 2, turn: 14 * Math.sin(time * 14) })) +
      scatter(8, time, 130, i => place(0, 0, motifs.note(CONFETTI[i % 6]!), { scale: 0.9 })),
    10,
    320,
  ),
  204012: once(
    time => sweep(time, 9, i => (i % 3 ? paperPlane : place(0, 0, icons.fish(), { scaleX: -0.8, scaleY: 0.8 }))),
    10,
    WIDE_SIZE,
  ),
  204013: once(
    time =>
      burst(time, place(0, 0, withLine(0.4, heart('#ff4f7d')), { scale: 4.2 })) +
      whirl(time, 10, i => heart(i % 2 ? '#ff4f7d' : '#ff9ac0')()),
    10,
    280,
  ),
  204014: once(
    time => {
      const turns = `M-92,40C-92,${-10 - 50 * time} 92,${-10 - 50 * time} 92,40C92,${80 - 30 * time} -92,${80 - 30 * time} -92,${10 - 20 * time}C-92,-50 92,-50 92,${-10 - 10 * time}C92,20 -92,20 -92,-20`;
      const dash = `<g stroke-dasharray="${round(900 * easeOut(time))} 2000">${tube(turns, 12, '#5cc0ff', { shine: 0 })}</g>`;
      return (
        faded(dash, 1 - part(time, 0.8, 1)) +
        place(
          Math.cos(time * 12) * 96,
          30 - time * 60 + Math.sin(time * 12) * 26,
          faded(motifs.yarn(), 1 - part(time, 0.85, 1)),
          { scale: 1.1, turn: time * 500 },
        )
      );
    },
    10,
    300,
  ),
  204015: once(
    time =>
      strike(time, place(0, 0, book, { scale: 1.5, turn: -14 }), '') +
      whirl(time, 10, i =>
        place(0, 0, scrap(i % 3 ? '#fffbe8' : '#ffe14d')() + stroke('M-5,-2H5M-5,3H2', 2, '#c98a4b'), { scale: 1.7 }),
      ),
    10,
    WIDE_SIZE,
  ),
  204016: once(
    time =>
      burst(
        time,
        solid(puff(0, 0, 76, 58, 9, 0.3, time), '#f2ffe8', { ink: '#4f9a4a' }) +
          stroke('M-34,6C-34,-34 30,-34 30,0C30,24 -8,24 -8,2', 7, '#8fd86a'),
      ) + whirl(time, 12, i => place(0, 0, leaf(i % 2 ? '#8fd86a' : '#ffc2d8')(), { scale: 1.4 })),
    10,
    300,
  ),
  205001: hit(i => stroke('M0,-12V12', 7, i % 2 ? '#ffffff' : '#ffe14d'), '#ffffff', { count: 6, reach: 84 }),
  205002: hit(() => solid(star(0, 0, 15, 7.5), '#ffe14d', { line: 3, shade: null, shine: null }), '#fff3a0', {
    count: 6,
    reach: 90,
  }),
  205003: hit(
    small(() => motifs.drop(), 0.5),
    '#a6e3ff',
    { fall: 60 },
  ),
  205004: hit(shard('#bfeaff'), '#e6f9ff', { fall: 40 }),
  205005: hit(
    i =>
      solid('M0,-18C9,-6 12,2 9,9C5,18 -5,18 -9,9C-12,2 -6,-8 0,-18Z', i % 2 ? '#ff8a2e' : '#ffd23f', {
        line: 3,
        shade: null,
        shine: null,
      }),
    '#ffb36b',
    { fall: -40 },
  ),
  205006: once(
    time =>
      flash(time, '#fff3a0') +
      Array.from({ length: 5 }, (_, i) =>
        Math.floor(time * 8 + i) % 2
          ? place((spread(i) - 0.5) * 150, (spread(i, 3) - 0.5) * 150, bolt(0.55), { turn: i * 70 })
          : '',
      ).join(''),
    8,
  ),
  205007: once(time => [0, 0.18, 0.36].map(late => ripple(part(time, late, 1), 14, 108, '#ffffff', 12)).join(''), 8),
  205008: hit(i => scrap(i % 2 ? '#fffbe8' : '#ffd3e2')(), '#ffffff', { fall: 50 }),
  205009: once(
    time =>
      faded(place(0, 20, glow(0, 0, 100, '#b8ffb0', 0.95), { scaleX: 0.9, scaleY: 1.1 }), swell(time)) +
      Array.from({ length: 8 }, (_, i) => {
        const own = part(time, spread(i) * 0.4, 0.6 + spread(i) * 0.4);
        return place(
          (spread(i, 4) - 0.5) * 160,
          80 - own * 160,
          faded(plus(i % 2 ? '#5fd06a' : '#a6f06a')(), swell(own) * 1.4),
          { scale: 0.8 + (i % 3) * 0.25 },
        );
      }).join(''),
  ),
  205010: once(
    time =>
      flash(time, '#ffb36b') +
      faded(place(0, 0, bang, { scale: 0.4 + easeOut(time) * 0.8 }), 1 - time ** 2) +
      scatter(10, time, 116, i => (i % 2 ? cloudlet('#8a7a8a')() : shard('#ff9d5c')()), { fall: 30 }),
  ),
  205011: once(time => {
    const apart = part(time, 0.35, 1);
    const half = (side: -1 | 1) =>
      place(
        side * apart * 46,
        apart * apart * 50,
        faded(
          solid(
            side < 0
              ? 'M0,52C-66,10 -62,-48 -30,-48C-14,-48 -4,-38 0,-28L-12,-6L8,8L-6,26Z'
              : 'M0,52L-6,26L8,8L-12,-6L0,-28C4,-38 14,-48 30,-48C62,-48 66,10 0,52Z',
            '#ff4f7d',
            { line: 5, shade: [-3, -5], shine: [2, 4] },
          ),
          1 - apart,
        ),
        { turn: side * apart * 24 },
      );
    return half(-1) + half(1);
  }, 8),
  205012: once(
    time =>
      faded(
        [-40, -14, 12, 38]
          .map(
            (y, i) =>
              stroke(
                `M${-90 + 40 * easeOut(time)},${y}Q0,${y + (i % 2 ? 16 : -16)} ${90 - 40 * easeOut(time)},${y}`,
                11,
              ) +
              stroke(
                `M${-90 + 40 * easeOut(time)},${y}Q0,${y + (i % 2 ? 16 : -16)} ${90 - 40 * easeOut(time)},${y}`,
                5.5,
                CONFETTI[(i * 2) % 6]!,
              ),
          )
          .join(''),
        1 - part(time, 0.7, 1),
      ),
    8,
  ),
  205013: hit(cloudlet('#ffffff'), '#ffffff', { count: 8, reach: 90, fall: -30 }),
  206001: loop(time =>
    place(Math.cos(time * 2 * Math.PI) * 62, 10 + Math.sin(time * 2 * Math.PI) * 22, icons.def(), {
      scale: 0.6 + 0.16 * Math.sin(time * 2 * Math.PI),
    }),
  ),
  206002: loop(time =>
    Array.from({ length: 6 }, (_, i) => {
      const own = (time + spread(i)) % 1;
      return place((spread(i, 5) - 0.5) * 120, 70 - own * 140, faded(leaf('#8fd86a')(), swell(own) * 1.4), {
        turn: own * 200,
      });
    }).join(''),
  ),
  206003: loop(
    time =>
      [0, 1, 2]
        .map(i => {
          const angle = (time + i / 3) * 2 * Math.PI;
          return place(
            Math.cos(angle) * 50,
            -56 + Math.sin(angle) * 14,
            solid(star(0, 0, 14, 7), '#ffe14d', { line: 3, shade: null, shine: null }),
            { scale: 1 + 0.25 * Math.sin(angle) },
          );
        })
        .join(''),
    6,
  ),
  206004: loop(
    time =>
      [0, 1, 2]
        .map(i => {
          const own = (time + i / 3) % 1;
          return place(
            42 + own * 30,
            -10 - own * 56,
            faded(caption(0, 0, 'z', 40, { outline: 8, fill: '#d7e6ff' }), swell(own) * 1.5),
            { scale: 0.5 + own * 0.7 },
          );
        })
        .join(''),
    6,
  ),
  206005: loop(time =>
    place(0, 0, bubble(72, 0.16), {
      scaleX: 1 + 0.03 * Math.sin(time * 6.28),
      scaleY: 1 - 0.03 * Math.sin(time * 6.28),
    }),
  ),
  206006: loop(time =>
    place(
      34,
      -30,
      faded(spark(0, 0, 30 * swell(time), '#ffffff') + wheel(6, 4, 36 * swell(time), '#ffe98a', time * 90, 0.6), 1),
    ),
  ),
  206007: loop(time =>
    both(side =>
      place(
        side * 56,
        20 - 44 * ((time + (side + 1) / 4) % 1),
        faded(icons.atk(), swell((time + (side + 1) / 4) % 1) * 2),
        { scale: 0.52 },
      ),
    ),
  ),
  206008: loop(
    time =>
      [-44, -10, 26, 56]
        .map((y, i) => {
          const own = (time + spread(i)) % 1;
          return faded(stroke(`M${80 - own * 160},${y}h${36 + 10 * (i % 2)}`, 6, '#ffffff'), swell(own) * 1.4);
        })
        .join(''),
    8,
    260,
  ),
  206009: loop(time => place(0, -26 + 3 * Math.sin(time * 6.28), motifs.sock(), { scale: 1.15, turn: -78 }), 6),
  206010: loop(
    time =>
      place(
        0,
        10,
        solid(block(-44, -13, 88, 26, 4), '#cfe9f5', { line: 4, shade: [0, -3] }) +
          stroke('M-30,-4H30', 3, '#ffffff', 0.9),
        { scale: 0.56, turn: -6 + 3 * Math.sin(time * 6.28) },
      ),
    6,
  ),
  206011: loop(time =>
    [-44, -22, 0, 22, 44]
      .map((x, i) => place(x, 50 - Math.abs(x) / 6, flame(time + i / 3, i % 2 ? '#ffd23f' : '#ff6a3a')))
      .join(''),
  ),
  206012: loop(
    time =>
      place(
        -44,
        30 - 6 * Math.abs(Math.sin(time * 3.14)),
        solid('M-34,-36Q0,-48 34,-36V2Q28,32 0,44Q-28,32 -34,2Z', '#9fb2cc', { line: 4.5 }) +
          stroke('M4,-42L-8,-16L10,2L-4,22L4,42', 5),
        { scale: 0.5 },
      ),
    6,
  ),
  206013: loop(time =>
    Array.from({ length: 7 }, (_, i) => {
      const own = (time + spread(i)) % 1;
      return place(
        (spread(i, 5) - 0.5) * 110,
        60 - own * 120,
        faded(solid(oval(0, 0, 8 + (i % 3) * 4), '#b57df0', { line: 3, shade: null, shine: [1, 2] }), swell(own) * 1.5),
      );
    }).join(''),
  ),
  206014: loop(
    time =>
      place(
        0,
        0,
        stroke(oval(0, 0, 52), 7, '#ff5a4a') +
          stroke('M0,-68V-36M0,68V36M-68,0H-36M68,0H36', 7, '#ff5a4a') +
          flat(oval(0, 0, 8), '#ff5a4a'),
        { turn: time * 90, scale: 1 + 0.06 * Math.sin(time * 6.28) },
      ),
    8,
  ),
  209037: frames(
    8,
    320,
    320,
    time => wheel(12, 20, 156, '#fff3a0', time * 30, 0.55) + glow(0, 0, 110, '#ffffff', 0.8) + halo(time),
    true,
  ),
};

/**
 * Effects are drawn around the middle of a body, but play at the anchor that their table row names: most at a quarter of
 * the fighter's height, some high above its name. This is how far each is moved up from there, in px.
 */
const ON_BODY_PX = 28;
const RISES_PX: Readonly<Record<string, number>> = {
  205010: 0,
  206003: -150,
  206004: -116,
  206009: 8,
  206010: 18,
  206014: -144,
};
const riseOf = (id: string) => RISES_PX[id] ?? (/^20[456]/.test(id) ? ON_BODY_PX : 0);

/** Adds empty room to one side of each frame, which moves the drawing off the frame's middle. */
const raise = (pictures: Pictures, px: number): Pictures =>
  Object.fromEntries(
    Object.entries(pictures).map(([name, frame]) => [
      name,
      { ...frame, height: frame.height + 2 * Math.abs(px), originY: frame.height / 2 + Math.max(0, -2 * px) },
    ]),
  );

export const battle: Readonly<Record<string, Pictures>> = Object.fromEntries(
  Object.entries(drawn).map(([id, pictures]) => [id, raise(pictures, riseOf(id))]),
);

/** Four sparks that circle the fighter; one run of the effect is a quarter turn, so that it loops. */
function halo(time: number) {
  return [0, 1, 2, 3]
    .map(i => {
      const angle = (time / 4 + i / 4) * 2 * Math.PI;
      return place(Math.cos(angle) * 118, Math.sin(angle) * 118, spark(0, 0, 16));
    })
    .join('');
}
