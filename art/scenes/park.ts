// The park at night, behind the hero draws.
import { each, flat, oval, place, solid, stroke } from '../kit/draw.ts';
import { glow, roads, rolling, STAGE, sky, strewn } from '../parts/landscape.ts';
import { lampPost } from '../parts/town.ts';
import { motifs } from '../skills/motifs.ts';

const { left, top, right } = STAGE;
const WIDTH = right - left;

/** A cable that sags between the points, on which lanterns hang. */
const cable = (points: readonly (readonly [x: number, y: number])[]) => {
  // Taking the first point off shifts the indexes: `rest[i]` is the end of a span and `points[i]`
  // its start. The list needs at least one point, since an empty one would put "undefined" into
  // the path.
  const [first, ...rest] = points;
  // Each span bends towards a point midway between its ends and 34 below the lower one. From 40,90
  // to 360,30 that is 200,124.
  return stroke(
    `M${first}${rest.map(([x, y], i) => `Q${(x + points[i]![0]) / 2},${Math.max(y, points[i]![1]) + 34} ${x},${y}`).join('')}`,
    3.4,
    '#8a5a2e',
  );
};

/** The park at night, where new friends are met. */
export const park = () => {
  // The foot of the tent is at the origin and everything else rises above it, so tents of
  // different scales all stand at the height they are given. The roof follows the walls to cover
  // their upper edge, and the door comes last to lie over the stripes.
  const tent = (x: number, y: number, scale: number, color: string) =>
    place(
      x,
      y,
      solid('M-110,0V-90H110V0Z', color, {
        inside: [-88, -44, 0, 44, 88].map(cx => flat(`M${cx - 11},-100H${cx + 11}V10H${cx - 11}Z`, '#fff3dc')).join(''),
      }) +
        solid(
          'M-130,-86C-80,-110 -30,-150 0,-196C30,-150 80,-110 130,-86Q108,-70 87,-86Q65,-70 43,-86Q22,-70 0,-86Q-22,-70 -43,-86Q-65,-70 -87,-86Q-108,-70 -130,-86Z',
          color,
          { inside: flat('M0,-200L-44,-80H44Z', '#fff3dc') },
        ) +
        stroke('M0,-196V-224', 5) +
        solid('M0,-224L32,-213L0,-202Z', '#ffe14d', { line: 3.6, shade: null, shine: null }) +
        solid('M-24,0C-20,-40 -10,-62 0,-76C10,-62 20,-40 24,0Z', '#4a2c4a', { line: 4, shade: null, shine: null }),
      { scale },
    );
  // Ten cabins sit 36 degrees apart. Cabin 0 is at the far right, and since y grows downwards the
  // following ones go clockwise; cabin 1 lands near 535,547. The angle moves a cabin but is not
  // passed on as a turn, so they all hang upright. Five colours for ten cabins give opposite ones
  // the same colour.
  const cabin = (i: number) => {
    const angle = (i * Math.PI) / 5;
    return place(
      360 + Math.cos(angle) * 216,
      420 + Math.sin(angle) * 216,
      stroke('M0,-24V-12', 4, '#ffe9b8') +
        solid(
          'M-26,-10L-24,-28L-12,-19H12L24,-28L26,-10C28,20 -28,20 -26,-10Z',
          ['#ff6f8f', '#ffb53a', '#8fe04a', '#6fc8ff', '#b98cff'][i % 5]!,
          { line: 4 },
        ) +
        flat(oval(0, 0, 14, 8), '#fff6c0'),
    );
  };
  // The cable is drawn first and the bulbs over it. Each point but the first adds three bulbs for
  // the span that ends there, so none hangs on the points themselves.
  const bulbs = (points: readonly (readonly [x: number, y: number])[]) =>
    cable(points) +
    points
      .flatMap(([x, y], i) =>
        i
          ? [0.25, 0.5, 0.75].map(t => {
              const [px, py] = points[i - 1]!;
              // This is the curve of `cable` worked out again: at `t` it lies 2t(1-t) times the
              // control point's depth below the straight line. The 34 must equal the one in
              // `cable`, or the bulbs leave the wire. Between 40,90 and 360,30 the middle sags by
              // 32, so with the extra 6 the bulb hangs at 98. No such correction is needed for x,
              // because the control point is midway.
              const sag = 4 * t * (1 - t) * (Math.max(y, py) + 34 - (y + py) / 2) * 0.5;
              // The quarters turn into 1, 2 and 3, so a span shows each of the three colours once,
              // and adding `i` starts the next span on another one.
              return solid(
                oval(px + (x - px) * t, py + (y - py) * t + sag + 6, 8),
                ['#ffe14d', '#ff8ab0', '#8fd4ff'][(i + Math.round(t * 4)) % 3]!,
                { line: 3, shade: null, shine: null },
              );
            })
          : [],
      )
      .join('');
  // The wheel's centre 360,420 and radius 216 are repeated in the glow, legs, spokes, rims, cabins
  // and cat's face, so they have to change together. Frame and rim are stroked twice, wide and
  // then narrow, which leaves an outline: 20 under 12 shows 4 on each side. The hills after the
  // wheel cover the feet of its legs, the tents stand before those hills, and the bulbs come last
  // to hang in front of it all.
  return (
    sky([0, '#2f3f8a'], [0.4, '#7a5bb0'], [0.62, '#f09aa8'], [0.7, '#ffd9a8']) +
    each(strewn(40, left, top, WIDTH, 560), (x, y, i) => flat(oval(x, y, 1.5 + (i % 3)), '#ffffff', 0.7)) +
    rolling([760, 720, 750, 710, 750, 720, 760], '#6a5aa8') +
    glow(360, 420, 330, '#ffe9b8', 0.45) +
    stroke('M360,420L250,800M360,420L470,800', 20) +
    stroke('M360,420L250,800M360,420L470,800', 12, '#ffe9b8') +
    [0, 1, 2, 3, 4]
      .map(i => {
        // Each line crosses the whole wheel, so five of them make ten spokes. The angle uses the
        // same step as `cabin`, which puts a cabin at every spoke's end.
        const a = (i * Math.PI) / 5;
        return stroke(
          `M${360 - Math.cos(a) * 216},${420 - Math.sin(a) * 216}L${360 + Math.cos(a) * 216},${420 + Math.sin(a) * 216}`,
          6,
          '#ffe9b8',
        );
      })
      .join('') +
    stroke(oval(360, 420, 216), 16) +
    stroke(oval(360, 420, 216), 9, '#ff8ab0') +
    Array.from({ length: 10 }, (_, i) => cabin(i)).join('') +
    solid('M326,396L322,362L342,378H378L398,362L394,396C404,440 316,440 326,396Z', '#ffb53a') +
    stroke('M342,402Q348,396 354,402M366,402Q372,396 378,402M354,414Q357,418 360,414Q363,418 366,414', 4) +
    rolling([820, 800, 812, 800, 820], '#7fbf6a') +
    tent(360, 876, 0.56, '#b98cff') +
    tent(40, 870, 1, '#e8564f') +
    tent(690, 880, 1.05, '#5c8fe8') +
    tent(-130, 900, 0.9, '#8fce5a') +
    tent(870, 900, 0.95, '#ffb53a') +
    rolling([960, 930, 950, 930, 960], '#6aae58') +
    rolling([1180, 1150, 1170, 1140, 1180], '#5c9f4c') +
    roads(
      [
        { path: 'M360,906V1000', width: 54 },
        { path: 'M360,1000C350,1120 300,1260 320,1460', width: 130 },
        { path: 'M40,890Q120,980 360,990Q600,980 690,900', width: 46 },
      ],
      [{ x: 360, y: 1000, rx: 190, ry: 62 }],
      { sand: '#d9b98f', edge: '#a5805f' },
    ) +
    each(
      [
        [110, 1050, 1.2],
        [610, 1050, 1.2],
        [-120, 1150, 1.4],
        [840, 1150, 1.4],
      ],
      (x, y, s) => glow(x, y - 74 * s, 90, '#ffe9a8', 0.6) + lampPost(x, y, s),
    ) +
    place(196, 1014, stroke('M0,30Q10,60 0,96', 3) + motifs.balloonCat(), { scale: 1 }) +
    place(524, 1030, stroke('M0,30Q-10,60 0,96', 3) + motifs.balloonCat(), { scale: 0.9 }) +
    bulbs([
      [left, 40],
      [40, 90],
      [360, 30],
      [680, 90],
      [right, 40],
    ])
  );
};
