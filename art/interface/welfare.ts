// The header scenes of sign-in, level gifts, daily tasks and the seven days, and the fortune cat's shrine.
import { wheel } from '../effects/frames.ts';
import type { Atlases } from '../kit/atlas.ts';
import { block, both, each, flat, INK, oval, place, puff, RED, solid, star, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption, text } from '../kit/text.ts';
import { drawCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { paper, shadow, wooden } from '../parts/widgets.ts';
import { captionPicture, GOLDEN, medallionButton, pawPrint, tabPicture } from './shapes.ts';

/**
 * Seven colours for seven days. The banner draws one arch for each, with radii from 262 down to
 * 148, and the day buttons take their number from the index. An eighth colour would find no
 * numeral in the label of `dayButton`.
 */
const RAINBOW = ['#ff8a7a', '#ffb36b', '#ffe14d', '#a6e07a', '#7fe0d8', '#9bd8ff', '#c9a2f5'];

/**
 * A framed scene. What is `inside` is cut off at the frame. Cats go in `front`, because the renderer crashes on a
 * clipped cat.
 */
function header(width: number, height: number, color: string, inside: string, front = '') {
  // One shape serves twice: at y 10 as the shadow and at y 4 as the panel. With a height of 228
  // the panel ends at 218 and the shadow at 224, which leaves 4 px below.
  const frame = (y: number) => block(4, y, width - 8, height - 14, 26);
  return picture(
    width,
    height,
    shadow(frame(10)) + solid(frame(4), color, { line: 5, shade: null, shine: null, inside }) + front,
  );
}

/**
 * The height is tied to the width, so a cloud of size 70 is given 29.4 for its height and keeps
 * its shape at any size.
 */
const cloud = (x: number, y: number, size: number) => flat(puff(x, y, size, size * 0.42, 9, 0.3), '#ffffff', 0.92);

/**
 * The bow is drawn before the lid, which hides its foot: the bow starts at -22 and the lid's top
 * is at -24. The lid ends at -7 and so overlaps the box, which begins at -12. The ribbon is drawn
 * in both parts and trimmed by each outline.
 */
const present = (color: string, band: string) =>
  solid(block(-27, -12, 54, 44, 6), color, { inside: flat('M-6,-20H6V40H-6Z', band) }) +
  both(side => solid(`M0,-22C${side * 8},-44 ${side * 32},-36 ${side * 20},-22Z`, band, PART)) +
  solid(block(-32, -24, 64, 17, 5), color, { shade: [0, -3], shine: [1, 3], inside: flat('M-6,-30H6V0H-6Z', band) });

// ---- sign-in: the clerk has stamped every day of the calendar, the wall, and his own forehead
const calendar =
  solid(block(-66, -74, 132, 148, 12), '#fffdf4', { inside: flat('M-70,-80H70V-38H-70Z', RED) }) +
  both(side => tube(`M${side * 34},-84V-64`, 10, '#d5e0ec', { line: 3.4 })) +
  [0, 1, 2, 3, 4, 5, 6, 7, 8]
    .map(i =>
      place(-38 + (i % 3) * 38, -16 + Math.floor(i / 3) * 33, pawPrint(RED), { scale: 0.8, turn: (i % 4) * 12 - 18 }),
    )
    .join('');

/**
 * The stamp in `holdL` is placed by hand at -112,-96, next to the -102,-96 of `armL`. Move the two
 * together, or the stamp leaves the paw.
 */
const clerk = drawCat(() => ({
  fur: '#fff3df',
  coat: 'plain',
  cloth: '#4b7bd8',
  eyes: 'happy',
  mouth: 'grin',
  tilt: -7,
  turn: -0.5,
  brow: place(8, -174, pawPrint(RED), { turn: 18, scale: 1.15 }),
  armL: [-102, -96, -70, -70],
  holdL: place(-112, -96, tube('M-20,0H20', 17, wooden.face) + solid(block(-42, -27, 24, 54, 6), RED, PART)),
}));

/**
 * The wheel, the floor and the loose paw prints overrun the panel and are trimmed by it. The
 * calendar and the clerk are passed as `front`, so they stay whole and lie over the frame.
 */
const signInHeader = header(
  684,
  228,
  '#6fcbd0',
  place(470, 120, wheel(14, 30, 560, '#ffffff', 0, 0.2)) +
    flat('M0,196H684V228H0Z', '#f8e3b0') +
    each(
      [
        [330, 36, -20],
        [650, 40, 24],
        [306, 186, 10],
      ],
      (x, y, turn) => place(x, y, pawPrint(RED), { turn }),
    ),
  place(408, 116, calendar, { turn: -5, scale: 0.94 }) + place(584, 212, clerk, { scale: 0.8 }),
);

// ---- level gifts: a kitten who stands on presents to be measured
const ruler =
  solid(block(-16, -196, 32, 196, 5), '#ffe07a', { shine: null }) +
  stroke([1, 2, 3, 4, 5, 6, 7, 8].map(i => `M-16,${-22 * i}h${i % 2 ? 10 : 17}`).join(''), 3);

/**
 * The two arms mirror each other: just the sign of x differs.
 */
const kitten = drawCat(
  () => ({
    fur: '#f7a845',
    cloth: '#8fe04a',
    eyes: 'squeezed',
    mouth: 'grin',
    armL: [-98, -124, -78, -80],
    armR: [98, -124, 78, -80],
  }),
  { line: 1.25, outer: 3.2, shadow: false },
);

/**
 * The kitten's y is worked out from the present under him: it stands at 180 and its lid's top is
 * 24 higher, so his origin is at 156. If that present is moved or its `scaleY` changed, move him
 * too. It is widened by 1.7 to about 109 px, so that he has room to stand.
 */
const levelGiftHeader = header(
  684,
  228,
  '#b7a0f2',
  place(520, 110, wheel(14, 30, 560, '#ffffff', 0, 0.2)) + flat('M0,200H684V228H0Z', '#f8e3b0'),
  place(628, 212, ruler) +
    place(420, 184, present('#5cc0ff', '#ffffff'), { turn: -8, scale: 0.9 }) +
    place(524, 180, present('#ff8ab0', '#ffe14d'), { scaleX: 1.7, scaleY: 1 }) +
    place(524, 156, kitten, { scale: 0.58 }) +
    text(32, 98, '升级有礼', 70, { ...GOLDEN, anchor: 'start' }) +
    text(36, 156, '踮脚不算，垫礼物才算！', 29, { anchor: 'start' }),
);

// ---- daily tasks: a cat behind the board, whose list of things to do is sleep, fish and sleep
const checklist =
  solid(block(-66, -78, 132, 170, 10), paper.face, { shine: null }) +
  solid(block(-26, -88, 52, 20, 7), '#d5e0ec', PART) +
  ['睡觉', '吃鱼', '再睡']
    .map(
      (chore, i) =>
        place(-38, -42 + i * 36, icons.tick(), { scale: 0.48 }) +
        caption(16, -42 + i * 36, chore, 27, { fill: paper.text, outline: 0 }),
    )
    .join('');

/**
 * The raised arm is meant for the board in `dailyHeader`. At scale 0.88 and x 292, its first point
 * of -108,-92 lands near 197,141, beside the board's right edge at 196.
 */
const planner = drawCat(
  () => ({
    fur: '#9aa6ba',
    coatColor: '#76829a',
    head: 'chubby',
    eyes: 'sleepy',
    mouth: 'smirk',
    tilt: 6,
    armL: [-108, -92, -70, -70],
  }),
  { outer: 3, shadow: false },
);

/**
 * There is no panel behind this one, so what is not drawn stays transparent. The planner follows
 * the checklist so that his paw lies over it. His origin at 222 is below the picture's height of
 * 200, which cuts him off at the bottom.
 */
const dailyHeader = picture(
  520,
  200,
  place(130, 108, checklist, { turn: -9 }) +
    place(292, 222, planner, { scale: 0.88 }) +
    place(430, 128, icons.cup(), { scale: 1.3, turn: 12 }),
);

// ---- seven days: the prize hero stands on the cloud at the right, under a rainbow of seven days
const sevenDaysBanner = header(
  684,
  292,
  '#6fc3f7',
  RAINBOW.map((color, i) => stroke(oval(556, 290, 262 - i * 19), 20, color)).join('') +
    cloud(60, 20, 70) +
    cloud(350, 280, 70) +
    cloud(556, 282, 130) +
    text(26, 104, '七日狂欢', 76, { ...GOLDEN, anchor: 'start' }) +
    text(30, 160, '一天一个色，集齐变彩虹', 28, { anchor: 'start' }),
);

/**
 * The index counts from 0: index 0 shows the number 1 and takes the first numeral of the string.
 * It has to stay between 0 and 6.
 */
const dayButton = (color: string, index: number) =>
  medallionButton(110, 112, caption(0, -2, index + 1, 46), `第${'一二三四五六七'[index]}天`, color);

// ---- the fortune cat sits on a cushion between heaps of coins; a mouse is making off with one
const coinHeap = each(
  [
    [-50, 0],
    [0, 4],
    [50, 0],
    [-26, -34],
    [26, -32],
    [0, -66],
  ],
  (x, y) => place(x, y, icons.coin(), { turn: x }),
);

/**
 * The cord is drawn first, so the body covers its inner ends. It starts 90 above the middle, which
 * at y 96 in the shrine is y 6, just under the frame's top edge.
 */
const lantern =
  stroke('M0,-90V-36M0,36V62', 5, '#ffd23f') +
  solid(oval(0, 0, 42, 36), '#ff7a5c', { inside: stroke(oval(0, 0, 26, 36), 2.6, INK, 0.3) }) +
  caption(0, 0, '财', 34, { fill: '#ffe36b' });

/**
 * The mouse faces left, with its eye at -19 and its tail reaching 44 on the right. The tail and
 * the ear come before the body, which hides where they join it.
 */
const mouse =
  stroke('M20,6Q46,10 44,-14', 4) +
  solid(oval(-10, -18, 10), '#ffb3ab', PART) +
  solid('M-34,6C-20,-24 24,-26 24,10Z', '#b9b4c6', PART) +
  flat(oval(-19, -3, 2.6), INK) +
  place(8, -32, icons.coin(), { scale: 0.6, turn: 20 });

/**
 * No cat is drawn here, so the whole scene can go `inside` and be trimmed by the frame. The floor
 * makes use of that and runs from -10 to 600 in a picture 584 wide. The cushion and the mirrored
 * pairs are set around x 292, the middle.
 */
const shrine = header(
  584,
  566,
  '#d9483f',
  place(292, 290, wheel(16, 40, 460, '#ffb53a', 0, 0.35)) +
    solid(oval(292, 274, 196), '#ffd86b', { shade: null, shine: null, inside: flat(oval(292, 274, 174), '#ffeab0') }) +
    solid('M-10,450H600V580H-10Z', wooden.face, { shade: null }) +
    solid(block(150, 440, 284, 56, 28), '#8f53d6') +
    both(side => place(292 + side * 222, 96, lantern) + place(292 + side * 212, 452, coinHeap, { scale: 0.9 })) +
    place(76, 532, mouse) +
    each(
      [
        [110, 230],
        [486, 250],
        [440, 170],
      ],
      (x, y) => flat(star(x, y, 16, 5, 4), '#fff6c0'),
    ),
);

/**
 * Outer keys name the atlas, inner keys the picture. The day buttons get the keys 1 to 7 from
 * their colour's index. JavaScript lists such whole-number keys before the others, so `qiri` does
 * not come first when the entries are walked.
 */
export const welfareAtlases: Atlases = {
  activity: { fuwuqixuanze: tabPicture(160, 68) },
  signin: {
    header: signInHeader,
    qiandao: captionPicture('签到', 64, GOLDEN),
    tick: centred(44, 44, place(0, 0, icons.tick(), { scale: 0.7 })),
    liwu: centred(84, 84, place(0, 4, present('#ff8ab0', '#ffe14d'))),
    'liwu-1': centred(84, 84, place(0, 4, present('#5cc0ff', '#ffffff'))),
    'liwu-2': centred(84, 84, flat(star(0, 0, 42, 32, 12), '#ffd23f') + place(0, 4, present('#b55cf5', '#ffe14d'))),
  },
  levelgift: { header: levelGiftHeader },
  daily: {
    header: dailyHeader,
    meirirenwu: tabPicture(230, 72, '每日任务'),
    chengjiujiangli: tabPicture(230, 72, '成就奖励'),
  },
  serveropentarget: {
    qiri: sevenDaysBanner,
    strike: picture(220, 24, stroke('M6,18L214,6', 5, RED)),
    ...Object.fromEntries(RAINBOW.map((color, index) => [index + 1, dayButton(color, index)])),
  },
  fortune: { shrine, rays: centred(560, 560, wheel(14, 60, 274, '#ffffff', 0, 0.95)) },
};
