// The pictures of the chapter map and of the checkpoints' lists.
import { MAP_ROW, PLANET_PLACES, placementOf, ROUTE_TOP_PX } from '../../common/dungeon-map.ts';
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, flat, INK, type Point, place, solid, star, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { filling, groove, shadow, wooden } from '../parts/widgets.ts';
import { hubScenes } from './dungeon-hub.ts';
import { medallionButton, pawPrint, tabPicture } from './shapes.ts';

const GOLD = '#ffd84a';

// ---- the routes: paw prints from planet to planet

/** The two control points of the curve from each placement to the next, in the row that the route leads to. */
const BENDS: readonly (readonly [Point, Point])[] = [
  [
    [280, 540],
    [130, 460],
  ],
  [
    [420, 360],
    [620, 600],
  ],
  [
    [340, 560],
    [150, 470],
  ],
  [
    [660, 540],
    [620, 330],
  ],
];
const STRIDE_PX = 40;
/** No print lies closer than this to the centre of a planet. */
const PLANET_REACH_PX = 96;

/** Points on a cubic curve, one stride apart, each with the direction of travel in degrees. */
function strides(points: readonly [Point, Point, Point, Point]) {
  const at = (t: number, axis: 0 | 1) =>
    [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3].reduce(
      (sum, k, i) => sum + k * points[i]![axis],
      0,
    );
  const found = [{ x: points[0][0], y: points[0][1], turn: 0 }];
  for (let t = 0; t <= 1; t += 0.002) {
    const [x, y, last] = [at(t, 0), at(t, 1), found.at(-1)!];
    const turn = (Math.atan2(y - last.y, x - last.x) * 180) / Math.PI + 90;
    if (Math.hypot(x - last.x, y - last.y) >= STRIDE_PX) found.push({ x, y, turn });
  }
  return found;
}

/** The route from a placement to the next. Where the player has been, it is a lit ribbon with golden prints. */
function route(placement: number, isLit: boolean) {
  const [start, end] = [PLANET_PLACES[placement]!, PLANET_PLACES[placementOf(placement + 1)]!];
  const from: Point = [start.x, start.y + MAP_ROW.height];
  const to: Point = [end.x, end.y];
  const [first, second] = BENDS[placement]!;
  const path = `M${from}C${first} ${second} ${to}`;
  const prints = strides([from, first, second, to])
    .filter(({ x, y }) => [from, to].every(([px, py]) => Math.hypot(x - px, y - py) > PLANET_REACH_PX))
    .map(({ x, y, turn }, i) =>
      place(x, y, place(i % 2 ? 7 : -7, 0, pawPrint(isLit ? '#c9701a' : '#b9b2e6'), { scale: 0.72 }), { turn }),
    );
  const ribbon = isLit
    ? stroke(path, 72, GOLD, 0.16) + stroke(path, 56, INK) + stroke(path, 48, GOLD) + stroke(path, 34, '#fff0a6')
    : stroke(path, 52, '#ffffff', 0.12);
  return picture(MAP_ROW.width, 440, place(0, -ROUTE_TOP_PX, ribbon + prints.join('')));
}

const routes: Pictures = Object.fromEntries(
  PLANET_PLACES.flatMap((_, placement) => [
    [`${placement + 1}`, route(placement, false)],
    [`${placement + 1}-1`, route(placement, true)],
  ]),
);

// ---- the map's plates and tabs

const mapTab = (label: string, icon: string) =>
  tabPicture(228, 76, '', { emblem: place(-72, 0, icon, { scale: 0.68 }) + caption(22, 0, label, 30) });

export const planetMapPictures = {
  putongmoshi: mapTab('普通副本', icons.planet()),
  yingxiongmoshi: mapTab('精英副本', icons.crown()),
  halo: centred(320, 320, glow(0, 0, 158, '#fff3a0', 0.85) + flat(star(0, 0, 138, 96, 14), '#fff6c8', 0.3)),
  xingqiudi: picture(
    216,
    90,
    shadow(block(4, 9, 208, 79, 20)) +
      solid(block(4, 4, 208, 79, 20), wooden.face, { shade: [0, -4], shine: [0, 4] }) +
      flat(block(44, 46, 128, 29, 14), wooden.deep),
  ),
  xingqiudi1: picture(
    48,
    80,
    solid('M7,6H41V76L24,65L7,76Z', '#e8564f', { line: 3.6, shade: [-3, 0], shine: null }) +
      solid(block(2, 2, 44, 8, 4), GOLD, { line: 3, shade: null, shine: null }),
  ),
} satisfies Pictures;

// ---- the lists of checkpoints

const cardFrame = block(7, 7, 86, 84, 16);

export const dungeonAtlases: Atlases = {
  'planetmap/route': routes,
  dungeon: {
    kuang: picture(100, 100, stroke(cardFrame, 13, INK) + stroke(cardFrame, 6, wooden.light)),
    mingpai: picture(
      296,
      52,
      solid('M3,3H290L274,25L290,47H3Z', '#a86d36', { line: 4, shade: [0, -4], shine: [0, 4] }),
    ),
    xingjibaoxiang: picture(200, 30, groove(200, 30)),
    xingjibaoxiang$bar: picture(200, 30, filling(200, 30, GOLD)),
  },
  checkpoint: { buzhen1: medallionButton(96, 104, icons.flag(), '布阵', '#b7e88f') },
  activitydungeon: hubScenes,
};
