// The player's dessert shop: its front with the customers' window, the counter, the plates, and the staff's frames.
import type { Pictures } from '../kit/atlas.ts';
import { block, each, flat, hoop, INK, oval, place, solid, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { BODY, icons } from '../parts/icons.ts';
import { bitten, dish, leavings, PASTRIES, pastry } from '../parts/pastries.ts';
import { paper, sign, wooden } from '../parts/widgets.ts';
import { medallionButton } from './shapes.ts';

/**
 * This sets just the size of the finished picture. The awning, posts, shelf and boards use plain
 * numbers fitted to 720, with 360 as the middle, and do not follow a change here.
 */
const WIDTH = 720;
/** Customers walk behind the window; the counter's top begins at its sill. */
const WINDOW = { x: 26, y: 176, width: 668, height: 236 };
/**
 * 176 + 236 = 412. The wall ends here and the boards and cloths are measured from here, so they
 * move together when WINDOW changes.
 */
const SILL = WINDOW.y + WINDOW.height;

/**
 * The cloth narrows towards the top, and each stripe ends in a scallop.
 */
const awning = () => {
  // Ten stripes of 71.2 px make 712, from 4 to 716, the same foot as the outline drawn last.
  const stripes = Array.from({ length: 10 }, (_, i) => {
    // Left edge and width at the foot: the first stripe covers 4 to 75.2, the last 644.8 to 716.
    const [x, w] = [4 + i * 71.2, 71.2];
    // With an even number of stripes the two ends differ: pink at the left, cream at the right.
    const color = i % 2 ? '#fff6e2' : '#ff7f97';
    // The top corners are pulled towards 360 by a tenth, so x 4 becomes 39.6. The scallop starts
    // at 150, 6 px above the stripe's foot, to leave no gap.
    return (
      flat(`M${360 + (x - 360) * 0.9},58H${360 + (x + w - 360) * 0.9}L${x + w},156H${x}Z`, color) +
      solid(`M${x},150H${x + w}V164A${w / 2},26,0,0,1,${x},164Z`, color, { line: 4, shade: [0, -5], shine: null })
    );
  });
  // The shadow on the wall goes first. The scallops hang to 190, so just its lower part, down to
  // 206, stays visible.
  return (
    flat(`M10,170H710V206H10Z`, INK, 0.24) +
    stripes.join('') +
    flat('M40,58H680L690,84H30Z', '#ffffff', 0.28) +
    stroke('M40.400,58H679.600L716,156H4Z', 5)
  );
};

/** A shelf with pastries. The wall above it stays bare, because the customers' names appear there. */
const shelf = (y: number) =>
  [88, 196, 304, 416, 524, 632].map((x, i) => pastry(i, x, y - 24, 0.8)).join('') +
  solid(block(30, y, 660, 10, 3), '#b97a4a', { line: 3.4, shade: null, shine: null });
/**
 * The last wall stripe starts at 26 + 16 * 42 = 698, beyond the window's edge at 694. The right
 * post is drawn over it, so the posts have to come later.
 */
const inside = () =>
  flat(`M${WINDOW.x},${WINDOW.y}H${WINDOW.x + WINDOW.width}V${SILL}H${WINDOW.x}Z`, '#ffe3c2') +
  Array.from({ length: 17 }, (_, i) => flat(`M${WINDOW.x + i * 42},${WINDOW.y}h20V${SILL}h-20Z`, '#ffd7ae', 0.75)).join(
    '',
  ) +
  `<g opacity=".62">${shelf(352)}</g>` +
  each(
    [[150], [360], [570]],
    x =>
      stroke(`M${x},${WINDOW.y}V204`, 3.4) +
      solid(`M${x - 24},226Q${x - 20},202 ${x},202Q${x + 20},202 ${x + 24},226Z`, '#ffd23f', { line: 3.6 }) +
      flat(oval(x, 229, 12, 5), '#fffbe0'),
  );
/** Boards below the counter, with a cloth over them. */
const front = () =>
  solid(block(8, SILL, 704, 218, 10), '#e8a07a', {
    line: 5,
    shade: [0, -7],
    shine: null,
    inside: Array.from({ length: 9 }, (_, i) =>
      stroke(`M${80 * i + 40},${SILL}V${SILL + 230}`, 3, '#c9765a', 0.7),
    ).join(''),
  }) +
  [130, 360, 590]
    .map(
      (x, i) =>
        solid(block(x - 84, SILL + 102, 168, 88, 14), '#fff3dc', { line: 4, shade: [0, -4], shine: null }) +
        [-46, 0, 46].map((dx, n) => pastry(i * 3 + n, x + dx, SILL + 144, 0.7)).join(''),
    )
    .join('');

/**
 * Puts the layers together from back to front.
 */
const shop = () => {
  // A post is 24 px wide and overlaps the window by 2 px: the left one ends at 28, the window
  // begins at 26.
  const post = (x: number) =>
    solid(block(x, 150, 24, 270, 4), wooden.face, { line: 4.4, shade: [-5, 0], shine: [3, 0] });
  // The posts run from 150 to 420. The awning hides their tops and the boards, which begin at 412,
  // hide their feet, so both have to follow them.
  return (
    inside() +
    post(4) +
    post(692) +
    front() +
    awning() +
    place(360, 44, sign(0, 0, '喵喵甜点屋', { size: 40, margin: 30 }))
  );
};

/**
 * `at` is the tile's place in a row of three, from 0 at the left to 2 at the right. It shifts the
 * wood grain, so that neighbours do not look alike.
 */
const counter = (at: number) => {
  const [w, h] = [240, 80];
  // Six scallops of 40 px fill the 240 exactly. A tile begins pink and ends white, so the colours
  // go on alternating across a joint.
  const lace = Array.from({ length: 6 }, (_, i) =>
    solid(`M${i * 40},44H${i * 40 + 40}V54A20,18,0,0,1,${i * 40},54Z`, i % 2 ? '#ffffff' : '#ffd0da', {
      line: 3.4,
      shade: null,
      shine: null,
    }),
  ).join('');
  // The closing line at an outer end; the middle tile gets none, or a seam would show.
  const end = (x: number) => stroke(`M${x},0V46`, 5);
  // The lace begins at 44 and the board ends at 46, so the board has to be drawn over it.
  return picture(
    w,
    h,
    lace +
      flat(`M0,2H${w}V46H0Z`, '#f3c58a') +
      flat(`M0,2H${w}V10H0Z`, '#ffe0ad') +
      flat(`M0,36H${w}V46H0Z`, '#c98a4b') +
      stroke(`M0,2H${w}M0,46H${w}`, 5) +
      stroke(`M${30 + at * 14},22H${90 + at * 20}M${150 - at * 9},28H${205 - at * 10}`, 2.6, '#d9a35f') +
      (at === 0 ? end(2) : at === 2 ? end(w - 2) : ''),
  );
};

/** A ring with a title across its foot. It lies over a round avatar of 98 px, whose middle is at 66, 62. */
const staff = (title: string, color: string) =>
  picture(
    132,
    140,
    hoop(oval(66, 62, 53), 8, color) +
      place(
        66,
        118,
        solid(block(-42, -17, 84, 34, 12), color, { line: 4, shade: [0, -4], shine: [0, 3] }) +
          caption(0, 0, title, 23, { outline: 5 }),
      ),
  );

/**
 * The position in PASTRIES becomes part of the name: the first gives `mianbao` and `mianbao-`, the
 * second `mianbao_1` and `mianbao-1`. Reordering that list gives the names to other pastries.
 */
const pastries: Pictures = Object.fromEntries(
  PASTRIES.flatMap((draw, i) => {
    const onDish = centred(72, 68, draw());
    // `flatMap` removes one level of nesting, which leaves the name and picture pairs that
    // `fromEntries` needs. Whole and bitten share one size, so they can be swapped in place.
    return [
      [`mianbao${i ? `_${i}` : ''}`, onDish],
      [`mianbao-${i || ''}`, centred(72, 68, bitten(draw()))],
    ];
  }),
);

/**
 * `satisfies` checks the entries and keeps the inferred type. `touxiangdi` has the size and the
 * middle (66, 62) of the `staff` rings, so the two line up when stacked.
 */
export const work = {
  dianpu: { width: WIDTH, height: 640, drawing: shop() },
  'guaji-1_01': counter(0),
  'guaji-1_02': counter(1),
  'guaji-1_03': counter(2),
  guaji1: picture(
    108,
    92,
    solid('M20,4H88Q104,4 104,20V54Q104,70 88,70H64L52,86L46,70H20Q4,70 4,54V20Q4,4 20,4Z', '#ffffff', {
      ...BODY,
      shade: [0, -4],
      shine: null,
    }),
  ),
  ...pastries,
  panzi: centred(104, 44, dish()),
  panzi1: centred(64, 24, leavings()),
  huoji: medallionButton(116, 124, icons.friends(), '伙计', '#8fd0ff', { radius: 46, size: 27 }),
  touxiangdi: picture(132, 140, flat(oval(66, 66, 59), INK, 0.28) + flat(oval(66, 62, 53), paper.band)),
  zhangguidi: staff('掌柜', '#ffb53a'),
  huojidi: staff('伙计', '#8fd0ff'),
} satisfies Pictures;
