// Cards, cups and medals: how heroes and players are ranked.
import type { Pictures } from '../kit/atlas.ts';
import { block, both, each, flat, hoop, light, mix, oval, place, solid, star } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { BODY, icons, PART, wood } from '../parts/icons.ts';
import { BUTTON, button, knob, RANK, rankBadge, shadow } from '../parts/widgets.ts';

const METALS = { diyi: ['#ffc928', '#e8564f'], dier: ['#c9d8e8', '#4aa8f5'], disan: ['#e59a5c', '#7fbf4a'] } as const;
const byPlace = (draw: (metal: string, band: string, place: string) => Pictures[string]): Pictures =>
  Object.fromEntries(Object.entries(METALS).map(([name, [metal, band]], i) => [name, draw(metal, band, `${i + 1}`)]));

const medal = (metal: string, band: string, rank: string) =>
  both(side => solid(`M${side * 2},6L${side * 24},34L${side * 12},33L${side * 5},42L${side * -8},16Z`, band, PART)) +
  solid(star(0, -5, 31, 26, 14), metal, { line: 4, shade: [-3, -4], shine: [2, 4] }) +
  solid(oval(0, -5, 19), light(metal, 0.4), { line: 3, shade: null, shine: null }) +
  caption(0, -5, rank, 29, { outline: 6 });

/** A hero's card in the codex: room for a name above, and a stage to stand on below. */
const card = (rank: keyof typeof RANK) => {
  const color = RANK[rank];
  const [w, h] = [139, 208];
  const rays = Array.from({ length: 12 }, (_, i) =>
    place(w / 2, 118, flat('M-12,-150L0,0L12,-150Z', '#ffffff', 0.22), { turn: i * 30 }),
  );
  return picture(
    145,
    220,
    place(
      3,
      3,
      shadow(block(0, 6, w, h, 20)) +
        solid(block(0, 0, w, h, 20), color, { shade: [0, -6], shine: [0, 5] }) +
        solid(block(9, 9, w - 18, h - 18, 13), mix(color, '#ffffff', 0.62), {
          line: 3,
          shade: null,
          shine: null,
          inside:
            rays.join('') +
            flat(oval(w / 2, h + 6, 96, 50), mix(color, '#ffffff', 0.3)) +
            flat(oval(w / 2, h - 32, 46, 10), mix(color, '#5c1f3a', 0.25), 0.4),
        }),
    ),
  );
};
const tab = (rank: keyof typeof RANK) => {
  const side = (color: 'grey' | 'orange') => button(180, 74, color) + place(90, 34, rankBadge(rank), { scale: 1.3 });
  return picture(180, 148, side('grey') + place(0, 74, side('orange')));
};

/** For round heads of up to 92 px. */
const laurels = (metal: string) =>
  centred(
    140,
    140,
    hoop(oval(0, 0, 51), 8, metal) +
      [-150, -126, -102, -78, -54, -30]
        .flatMap(angle => [angle, 180 - angle])
        .map(angle =>
          place(0, 0, place(0, 57, solid('M-13,0C-6,-9 8,-9 14,0C8,9 -6,9 -13,0Z', metal, PART), {}), {
            turn: angle + 90,
          }),
        )
        .join('') +
      place(0, -50, icons.crown(), { scale: 0.56 }),
  );

/** Ten cups, each grander than the one before. */
const cup = (level: number) => {
  const metal = [
    '#c98a5a',
    '#c98a5a',
    '#c9d8e8',
    '#c9d8e8',
    '#ffc928',
    '#ffc928',
    '#7fe0ff',
    '#c58bff',
    '#ff8ab0',
    '#ff6b57',
  ][level]!;
  const gem = [
    '#8fe04a',
    '#5cc0ff',
    '#8fe04a',
    '#ff8ab0',
    '#e8564f',
    '#5cc0ff',
    '#ffe14d',
    '#ffe14d',
    '#ffffff',
    '#ffe14d',
  ][level]!;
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
    (level > 7 ? flat(star(0, 0, 57, 44, 16), '#fff3a0', 0.9) : '') +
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

const title = (words: string) =>
  centred(420, 110, caption(0, 0, words, 64, { fill: '#ffb21f', top: '#fff3a0', drop: 5 }));

export const honours: Readonly<Record<string, Pictures>> = {
  herolist: {
    'tujian-1': card('SSR'),
    'tujian-2': card('SR'),
    'tujian-3': card('R'),
    tujian: centred(64, 70, knob(28, BUTTON.green[0], place(2, 0, icons.arrow(), { scale: 0.86 }))),
    ssr: tab('SSR'),
    sr: tab('SR'),
    R: tab('R'),
  },
  rankingicon: byPlace((metal, band, rank) => centred(80, 92, medal(metal, band, rank))),
  ranking: byPlace(laurels),
  acheivementbadge: Object.fromEntries(Array.from({ length: 10 }, (_, i) => [`jiangbei${i + 1}`, cup(i)])),
  rescureherotip: { yihuode: title('已获得'), jiejiu: title('解救成功'), xinyinxiong: title('新英雄') },
};
