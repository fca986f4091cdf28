// The achievements: the cups of the point tiers, and the maps' floating islands with the road between them.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, each, flat, hoop, oval, place, solid, star, stroke, tube, UNSHADED } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { BODY, icons, PART, wood } from '../parts/icons.ts';
import { glow, gradient } from '../parts/landscape.ts';
import { cloud, flower, tuft } from '../parts/town.ts';
import { groove, medallion, paper, rankBadge, wooden } from '../parts/widgets.ts';
import { pawPrint, tabPicture } from './shapes.ts';

const CUP_COLORS: readonly (readonly [metal: string, gem: string])[] = [
  ['#c98a5a', '#8fe04a'],
  ['#c98a5a', '#5cc0ff'],
  ['#c9d8e8', '#8fe04a'],
  ['#c9d8e8', '#ff8ab0'],
  ['#ffc928', '#e8564f'],
  ['#ffc928', '#5cc0ff'],
  ['#7fe0ff', '#ffe14d'],
  ['#c58bff', '#ffe14d'],
  ['#ff8ab0', '#ffffff'],
  ['#ff6b57', '#ffe14d'],
];
/** One of ten cups, each grander than the one before. */
const cup = (level: number) => {
  const [metal, gem] = CUP_COLORS[level]!;
  const leaves = (side: -1 | 1) =>
    each(
      [
        [38, 26, 30],
        [46, 8, 8],
        [46, -12, -14],
        [38, -30, -36],
      ],
      (x, y, turn) =>
        place(side * x, y, solid('M0,12C-10,4 -8,-10 0,-14C8,-10 10,4 0,12Z', '#8fce5a', PART), { turn: side * turn }),
    );
  return centred(
    120,
    120,
    (level > 7 ? flat(star(0, -8, 50, 39, 16), '#fff3a0', 0.9) : '') +
      (level > 3 ? both(leaves) : '') +
      (level % 2
        ? both(side => hoop(`M${side * 20},-26H${side * 33}C${side * 36},-4 ${side * 28},6 ${side * 14},4`, 4.5, metal))
        : '') +
      solid('M-24,-34H24C25,-2 16,14 0,16C-16,14 -25,-2 -24,-34Z', metal, BODY) +
      solid('M-5,14H5V27H-5Z', metal, PART) +
      solid(block(-20, 26, 40, 15, 5), wood, { ...BODY, shine: null }) +
      (level > 5 ? place(0, -38, icons.crown(), { scale: 0.56 }) : '') +
      solid(star(0, -13, 12, 6), gem, PART),
  );
};

/** An island of 427 px, with a plate in front for the goal. */
const island = () =>
  picture(
    427,
    150,
    solid(
      'M8,42C14,92 70,104 104,120Q130,142 166,132Q214,158 258,132Q296,142 324,118C360,104 412,92 419,42Z',
      '#c98a4b',
    ) +
      solid(oval(213, 42, 206, 36), '#a9de6e', { shade: [0, -7], shine: [0, 5] }) +
      tuft(150, 62) +
      tuft(278, 36) +
      flower(30, 44) +
      flower(398, 50, '#ffd23f') +
      solid(block(73, 78, 280, 46, 16), paper.face, { line: 4, shade: [0, -4], shine: null }),
  );

/** A stretch of road that climbs to the next island. Once walked, it is golden and has paw prints on it. */
function road(x: number, foot: number, bend: number, isLit: boolean) {
  const height = foot - 40;
  const path = `M${x},${foot}Q${x + 2 * bend},${foot - height / 2} ${x},40`;
  const prints = [0.14, 0.32, 0.5, 0.68, 0.86].map((t, i) =>
    place(x + 4 * bend * t * (1 - t) + (i % 2 ? 8 : -8), foot - height * t, pawPrint('#e5861a'), { scale: 0.62 }),
  );
  const drawing = isLit
    ? stroke(path, 84, '#fff3a0', 0.55) + tube(path, 60, '#ffd23f', { shine: 0 }) + prints.join('')
    : tube(path, 60, '#e4eef8', { shine: 0, ink: '#8ea9c8' });
  return picture(220, foot + 46, drawing);
}

const roads = Object.fromEntries(
  (
    [
      [150, 290, -22],
      [80, 290, 40],
      [110, 250, -26],
    ] as const
  ).flatMap(([x, foot, bend], i) => [
    [`${i + 1}`, road(x, foot, bend, false)],
    [`${i + 1}-1`, road(x, foot, bend, true)],
  ]),
);

const MAP_FRAME = block(2, 2, 640, 756, 22);
/** The sky behind the maps. */
export const achievementSky = () =>
  picture(
    644,
    760,
    gradient(MAP_FRAME, '#6dbcf5', '#d9f2fb') +
      each(
        [
          [170, 70, 0.8],
          [520, 250, 0.7],
          [110, 470, 0.9],
          [530, 560, 0.8],
          [130, 700, 0.7],
        ],
        (x, y, scale) => cloud(x, y, scale, 0.75),
      ) +
      stroke(MAP_FRAME, 4, wooden.dark),
  );

/** Two cats cheer beside the podium on which a new cup stands. */
const ceremony = () =>
  picture(
    500,
    310,
    flat(star(250, 156, 150, 104, 14), '#ffe9a0') +
      glow(250, 156, 140, '#ffffff') +
      solid(block(160, 236, 180, 62, 10), '#e8564f') +
      solid(star(250, 267, 20), '#ffd23f', PART) +
      smallCat(80, 298, 0.66, { fur: '#ffc27a', cloth: '#8fd0ff', eyes: 'closed', tilt: 8 }) +
      smallCat(420, 298, 0.66, { fur: '#f4f0ea', cloth: '#ff8ab0', tilt: -8 }),
  );

const seriesButton = (emblem: string) => tabPicture(92, 88, '', { emblem });
const rankButton = (rank: 'R' | 'SR' | 'SSR') => seriesButton(place(0, 0, rankBadge(rank), { scale: 1.05 }));
const stageButton = (icon: string, name: string) =>
  seriesButton(place(0, -11, icon, { scale: 0.72 }) + caption(0, 21, name, 21));
const positionDot = (color: string) => centred(30, 30, solid(oval(0, 0, 12), color, { line: 3, ...UNSHADED }));
const markArrow = (color: string) => picture(20, 22, solid('M3,3L17,11L3,19Z', color, { line: 3, ...UNSHADED }));

export const achievementAtlases: Atlases = {
  'achievement/route': roads,
  achievement: {
    dao: island(),
    jiacheng: picture(200, 60, solid(block(3, 3, 194, 52, 16), paper.face, { line: 3.6, shade: [0, -4], shine: null })),
    yeqian: tabPicture(160, 68),
    ssr: rankButton('SSR'),
    sr: rankButton('SR'),
    r: rankButton('R'),
    maoxian: stageButton(icons.flag(), '冒险'),
    mengjing: stageButton(icons.moon(), '梦境'),
    xingqiu: stageButton(icons.planet(), '星球'),
    weizhi: positionDot('#d9c4a0'),
    'weizhi-1': positionDot('#ff6b57'),
    huagan: picture(30, 303, place(25, 0, groove(303, 20), { turn: 90 })),
    huakuai: centred(34, 34, solid(oval(0, 0, 14), '#ffb53a', PART)),
    'jiantou-ziji': markArrow('#8fe04a'),
    'jiantou-haoyou': markArrow('#ff8ab0'),
    chenghao: centred(112, 114, place(0, -6, medallion(icons.cup(), '称号', '#cfa6f5', { radius: 44, size: 25 }))),
    chengjiudian: centred(42, 42, place(0, 0, icons.medal(), { scale: 0.62 })),
    jiazi: picture(180, 60, solid(block(4, 10, 172, 44, 10), wooden.face)),
    banjiang: ceremony(),
  },
  acheivementbadge: Object.fromEntries(CUP_COLORS.map((_, level) => [`jiangbei${level + 1}`, cup(level)])),
};
