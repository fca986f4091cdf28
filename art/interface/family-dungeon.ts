// The pictures of the family dungeon: the chapters' marks, the guards' cave's controls, the vault and the card.
import type { MonsterName } from '../../content/monster-cast.ts';
import type { Atlases } from '../kit/atlas.ts';
import { arch, block, bold, both, each, flat, INK, oval, place, RED, solid, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { sparkles } from '../parts/header-scene.ts';
import { icons, PART } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { MONSTERS } from '../parts/monsters.ts';
import { board, filling, groove, knob, wooden } from '../parts/widgets.ts';
import { chestBox, chestLid } from './adventure-props.ts';
import { castMember, medallionButton, pawPrint } from './shapes.ts';

/**
 * Draws the pictures of five atlases for the family dungeon. The larger props are functions that
 * return markup around their own origin, the hoard and the chests standing on it and the demon
 * king centred on it, so one drawing can serve several pictures at different scales. The picture
 * builders place these props on a canvas, and familyDungeonAtlases calls them while the module
 * loads. Colours and helpers therefore have to be declared above that table. Painting order is
 * depth: whatever is added later lies in front.
 */
const GOLD = '#ffd23f';
const ROYAL = '#9a5cd8';

/**
 * The bolding is applied before the callers shrink the monster to 0.63 or 0.62, so the heavier
 * outline is scaled down with it.
 */
const monster = (name: MonsterName) => bold(MONSTERS[name](), 3);

/** The pictures of the chapters: three monsters take turns. */
const chapterPicture = (name: MonsterName) =>
  centred(260, 220, flat(oval(4, 92, 104, 14), INK, 0.24) + place(0, 88, monster(name), { scale: 0.63 }));

/** A heap of gold, 240 wide, standing on the origin. */
export const hoard = () =>
  solid('M-120,0Q-96,-22 -66,-44Q-30,-92 4,-90Q40,-86 70,-42Q100,-24 120,0Q0,18 -120,0Z', GOLD, {
    inside: each(
      [
        [-70, -16],
        [-34, -44],
        [-18, -12],
        [8, -62],
        [34, -30],
        [72, -12],
      ],
      (x, y) => stroke(`M${x - 11},${y}q11,10 22,0`, 3.5, '#d98a1a'),
    ),
  }) +
  place(-48, -30, icons.gem(), { scale: 0.55, turn: -16 }) +
  place(52, -44, icons.fish(), { scale: 0.7, turn: -50 }) +
  place(104, -2, icons.coin(), { scale: 0.5 });

/**
 * The box follows the lid, so it covers the lid where they overlap. The result is already bold;
 * callers only place it.
 */
const closedChest = (color: string) => bold(chestLid(color) + chestBox(color), 2);

/**
 * Plate and text sit in one place call and tilt together. Turned by 12 degrees, the plate of 120
 * by 48 needs about 64 units to each side and 36 up and down, which fits the half sizes of 70 and
 * 42. A longer text needs a wider plate and canvas.
 */
const stamp = (text: string, color: string) =>
  centred(
    140,
    84,
    place(0, 0, solid(block(-60, -24, 120, 48, 12), color, { ...PART }) + caption(0, 0, text, 30), { turn: -12 }),
  );

/** The demon king's face: small horns, large eyebrows, and a crown that is too big for him. */
export const demonKing = () =>
  bold(
    both(side =>
      solid(`M${side * 30},-34Q${side * 66},-40 ${side * 60},-76Q${side * 50},-54 ${side * 18},-50Z`, '#fff3dc'),
    ) +
      solid(oval(0, 0, 60, 50), ROYAL) +
      both(
        side =>
          solid(oval(side * 22, -2, 13, 12), '#fff6b0', { ...PART }) +
          flat(oval(side * 20, 0, 5, 8), INK) +
          stroke(`M${side * 7},-10L${side * 38},-22`, 7) +
          solid(`M${side * 8},27l${side * 6},13l${side * 5},-15Z`, '#ffffff', { line: 2.6, shade: null, shine: null }),
      ) +
      stroke('M-24,23Q0,32 24,23', 4) +
      place(5, -56, icons.crown(), { scale: 0.85, turn: 10 }),
    2,
  );

/**
 * The niches' centres are 204 apart, exactly the shelf's width, so shelves laid edge to edge can
 * each be centred on a niche: the first spans 14 to 218 around 116. An arch's outline has its foot
 * at 776, below the picture's height of 772, so no line crosses the bottom, while its top stays
 * level with the fill at 30.
 */
const vault = () =>
  picture(
    640,
    772,
    solid(block(3, 3, 634, 766, 22), '#4f3d80', {
      shade: null,
      shine: null,
      inside: each(
        [[116], [320], [524]],
        x => flat(arch(x, 770, 172, 740), '#67529f') + stroke(arch(x, 776, 172, 746), 4, '#8670c2'),
      ),
    }),
  );

/**
 * Colour and lines run the full width with square corners and no strokes at the ends, so
 * neighbouring shelves join without a seam.
 */
const shelf = picture(
  204,
  40,
  flat(block(0, 3, 204, 34, 0), wooden.face) +
    flat(block(0, 3, 204, 7, 0), wooden.light) +
    stroke('M0,3H204M0,37H204', 4),
);

/**
 * The raised lid is drawn first and the flattened box in front of it. The dark lining runs to y =
 * -44, past the lid's edge at -54, so no rim shows below it. Unlike closedChest, this is not bold
 * yet; the caller adds that.
 */
const openChest = () =>
  solid(block(-62, -126, 124, 72, 24), RED, { inside: flat(block(-50, -114, 100, 70, 16), '#7a2a3a') }) +
  place(0, 0, chestBox(RED), { scaleY: 0.72 });

/**
 * castMember receives the function itself, not its result. as const keeps the mouth as the literal
 * 'smirk' instead of a plain string.
 */
const burglar = () => ({ fur: '#ffc27a', cloth: '#3d3560', mouth: 'smirk', tilt: 6 }) as const;

/** A cat tiptoes up to the hoard, while the guard looks the other way. */
const card = () =>
  picture(
    680,
    470,
    board(680, 470) +
      solid(block(18, 18, 644, 322, 16), '#5a4596', { shade: null, shine: null }) +
      flat(block(20, 270, 640, 68, 14), '#7d68b8') +
      glow(370, 210, 128, '#ffe98a', 0.6) +
      place(370, 312, hoard(), { scale: 1.15 }) +
      place(372, 232, closedChest(RED), { scale: 0.72, turn: -5 }) +
      place(570, 316, monster('bathtub'), { scale: 0.62, scaleX: -0.62 }) +
      castMember(burglar, 130, 318, 0.78) +
      each(
        [
          [60, 326],
          [34, 314],
        ],
        (x, y) => place(x, y, pawPrint('#5a4596'), { scale: 0.5, turn: 90 }),
      ) +
      sparkles([280, 170], [462, 140], [440, 84]),
  );

/**
 * The rod comes after the cloth and covers its top edge: 8 units thick at y = -44, it spans -48 to
 * -40, and the cloth starts at -42. It sticks out 8 units on either side.
 */
const banner = centred(
  108,
  116,
  solid('M-36,-42H36V48L0,28L-36,48Z', RED) +
    tube('M-44,-44H44', 8, GOLD) +
    place(0, -4, pawPrint('#fff3dc'), { scale: 1.15 }),
);

/**
 * Fixes the canvas only and leaves the radius and text size to the defaults of medallionButton.
 */
const roundButton = (icon: string, name: string, color: string) => medallionButton(124, 116, icon, name, color);

/**
 * health and health$bar are both 180 by 30, so the filling lies exactly over its groove; resize
 * them together. In the emblem the hoard comes before the demon king, who therefore rises in front
 * of it. The closed and the open chest share canvas and standing point, so the chest keeps its
 * place when one replaces the other.
 */
export const familyDungeonAtlases: Atlases = {
  familydungeon: {
    jiazumowangbz_01: chapterPicture('bathtub'),
    jiazumowangbz_02: chapterPicture('emptyBowl'),
    jiazumowangbz_03: chapterPicture('thundercloud'),
    health: picture(180, 30, groove(180, 30)),
    health$bar: picture(180, 30, filling(180, 30, '#ff6a5a')),
    cleared: stamp('已通关', '#5fb32a'),
    lock: centred(80, 80, place(0, 0, bold(icons.lock(), 2), { scale: 1.05 })),
    ranking: roundButton(icons.cup(), '奖励排名', '#8fd0ff'),
    reset: roundButton(icons.hourglass(), '副本重置', '#b7e88f'),
    banner,
  },
  familychapter: {
    defeated: stamp('已击败', RED),
    chest: centred(170, 180, place(0, 58, closedChest(RED)) + caption(0, 66, '藏宝阁', 30)),
    plate: picture(400, 72, solid(block(3, 3, 394, 66, 33), wooden.dark, { shade: [0, -4], shine: [0, 4] })),
    add: centred(70, 76, knob(28, '#8fe04a', icons.plus(), 0.8)),
    emblem: centred(330, 250, place(0, 104, hoard(), { scale: 1.25 }) + place(0, -4, demonKing(), { scale: 1.15 })),
  },
  familycheckpoint: { guard: centred(144, 144, place(0, 18, demonKing(), { scale: 0.94 })) },
  familydungeonreward: {
    vault: vault(),
    shelf,
    closed: centred(156, 144, place(0, 65, closedChest(RED), { scale: 0.92 })),
    open: centred(156, 144, place(0, 65, bold(openChest(), 2), { scale: 0.96 })),
  },
  familyactivity: { mowangfuben: card() },
};
