// The picture book of the codices and the roster, with its cards and tabs, and the doors to the codices.

import { wheel } from '../effects/frames.ts';
import { fisher } from '../heroes/archers.ts';
import { disco, librarian } from '../heroes/mages.ts';
import { box, panda, pirate } from '../heroes/warriors.ts';
import type { Atlases } from '../kit/atlas.ts';
import { block, each, flat, INK, mix, oval, place, solid, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { smallCat } from '../parts/cat.ts';
import { fish, icons } from '../parts/icons.ts';
import { BUTTON, knob, paper, RANK, rankBadge, ribbon, shadow, wooden } from '../parts/widgets.ts';
import { castMember, pawPrint, tabPicture } from './shapes.ts';

/** A card of the book: a stage to stand on, and a paper label for the name below it. */
const card = (rank: keyof typeof RANK) => {
  const color = RANK[rank];
  const [w, h] = [184, 268];
  const rays = Array.from({ length: 12 }, (_, i) =>
    place(w / 2, 132, flat('M-16,-190L0,0L16,-190Z', '#ffffff', 0.3), { turn: i * 30 }),
  );
  return picture(
    190,
    280,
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
            flat(oval(w / 2, 240, 130, 52), mix(color, '#ffffff', 0.3)) +
            flat(oval(w / 2, 211, 54, 9), mix(color, '#5c1f3a', 0.25), 0.4) +
            flat(block(0, 225, w, 40, 0), paper.face) +
            stroke(`M0,225H${w}`, 3),
        }),
    ),
  );
};

/** A well-read ring book: a cat has walked over the page, and a ribbon marks it. */
const book = () => {
  const page = (inset: number) => block(34, 22, 652 - inset, 1090 - inset, 18);
  const ring = (y: number) =>
    flat(oval(54, y, 8), wooden.deep) +
    tube(`M54,${y}C40,${y - 20} 8,${y - 16} 10,${y + 8}`, 11, '#ffcb3d', { line: 3.4 });
  return picture(
    712,
    1150,
    shadow(block(12, 12, 696, 1132, 30)) +
      solid(block(12, 4, 696, 1132, 30), '#3f9fa8', { line: 5, shade: [0, -7], shine: [0, 5] }) +
      solid(page(-6), '#e9cf9f', { line: 3.4, shade: null, shine: null }) +
      solid('M584,1100H616V1147L600,1133L584,1147Z', '#ff8a6b', { line: 3.6, shade: [-4, 0], shine: null }) +
      solid(page(2), paper.face, {
        line: 3.4,
        shade: null,
        shine: null,
        inside:
          flat(block(34, 22, 34, 1090, 0), paper.band) +
          each(
            [
              [110, 1074, 50],
              [150, 1050, 70],
              [192, 1062, 100],
            ],
            (x, y, turn) => place(x, y, pawPrint('#ecd0a0'), { turn }),
          ),
      }) +
      Array.from({ length: 11 }, (_, i) => ring(90 + i * 96)).join(''),
  );
};

const blankCard = solid(block(-38, -54, 76, 108, 10), paper.band, {
  line: 3.6,
  shine: null,
  inside: solid(block(-28, -44, 56, 70, 7), '#ffffff', { line: 2.6, shade: null, shine: null }),
});

/** Fills the lower part of a page with few cards: the cat who glues them in is asleep, with one stuck to its head. */
const sleepingGluer = picture(
  560,
  264,
  flat(oval(280, 240, 210, 16), INK, 0.14) +
    place(112, 212, blankCard, { turn: 84, scale: 0.9 }) +
    place(128, 200, blankCard, { turn: 97, scale: 0.9 }) +
    place(120, 188, blankCard, { turn: 88, scale: 0.9 }) +
    smallCat(280, 240, 0.9, {
      fur: '#f9a642',
      coat: 'tabby',
      eyes: 'closed',
      mouth: 'w',
      tilt: -5,
      cloth: '#3f9fa8',
      hat: place(34, -196, blankCard, { turn: 24, scale: 0.8 }),
    }) +
    caption(378, 84, 'z', 26) +
    caption(402, 56, 'Z', 36) +
    solid('M410,240V176Q410,164 422,164H470Q482,164 482,176V240Z', '#ffffff') +
    solid(block(416, 148, 60, 20, 6), '#ff6f61', { line: 3.6, shine: null }) +
    place(446, 206, fish('#57b9f2', 0.7)),
);

const tab = (rank: keyof typeof RANK) =>
  tabPicture(180, 74, '', { emblem: place(0, 0, rankBadge(rank), { scale: 1.3 }) });

/** A door to a codex: its name on a sheet at the left, with room for a description, and a scene at the right. */
const entrance = (name: string, color: string, scene: string) =>
  picture(
    600,
    220,
    shadow(block(4, 10, 592, 206, 24)) +
      solid(block(4, 4, 592, 206, 24), mix(color, '#ffffff', 0.45), {
        shade: [0, -6],
        shine: [0, 5],
        inside: place(440, 130, wheel(14, 0, 420, '#ffffff', 0, 0.25)) + flat(oval(430, 240, 330, 76), color),
      }) +
      scene +
      solid(block(28, 30, 250, 160, 16), paper.face, { line: 3.6, shade: [0, -5], shine: null }) +
      place(20, 34, ribbon(266, 70, name, { size: 36 })),
  );

const manualentrance = {
  // A group photograph, in which the fisher has dozed off.
  tujian_01: entrance(
    '喵喵图鉴',
    '#58b8f7',
    castMember(fisher, 353, 186, 0.5) + castMember(disco, 504, 186, 0.5) + castMember(box, 428, 200, 0.6),
  ),
  // The pirate shows off his loot.
  tujian_02: entrance(
    '宝物图鉴',
    '#ffb53a',
    castMember(pirate, 366, 196, 0.6) +
      place(510, 150, icons.chest(), { scale: 1.7 }) +
      place(478, 60, icons.lantern(), { turn: -14 }) +
      place(548, 66, icons.bell(), { turn: 16 }),
  ),
  // The chicks take the fake panda for their mother.
  tujian_03: entrance(
    '宠物图鉴',
    '#8fd55a',
    castMember(panda, 366, 196, 0.6) +
      each(
        [
          [466, 166, 1.1],
          [520, 172, 0.9],
          [564, 178, 0.7],
          [366, 42, 0.7],
        ],
        (x, y, scale) => place(x, y, icons.chick(), { scale }),
      ),
  ),
  // The librarian guards the books that are not written yet.
  tujian_04: entrance(
    '敬请期待',
    '#b98cff',
    castMember(librarian, 376, 196, 0.6) +
      place(514, 130, icons.book(), { scale: 1.9, turn: 8 }) +
      place(526, 150, icons.lock()),
  ),
};

export const heroCodexAtlases: Atlases = {
  manualentrance,
  herolist: {
    shu: book(),
    kong: sleepingGluer,
    'tujian-1': card('SSR'),
    'tujian-2': card('SR'),
    'tujian-3': card('R'),
    tujian: centred(64, 70, knob(28, BUTTON.green[0], place(2, 0, icons.arrow(), { scale: 0.86 }))),
    ssr: tab('SSR'),
    sr: tab('SR'),
    R: tab('R'),
  },
};
