// Behind the counter of the player's dessert shop.
import { block, each, flat, INK, oval, place, solid, stroke, tube } from '../kit/draw.ts';
import { fish, PART } from '../parts/icons.ts';
import { glow, STAGE } from '../parts/landscape.ts';
import { pastry } from '../parts/pastries.ts';

/**
 * Paints the shop from the back wall to the front by joining strings, where later pieces cover
 * earlier ones. bakery puts down the striped wall, the tiled lower wall and its ledge, then the
 * floor, and sets the oven, lamps, racks and flour sacks on top. FLOOR is the line where wall and
 * floor meet, and the oven and sacks stand a little below it, so moving it moves them too.
 */
const { left, top, right, bottom } = STAGE;
const FLOOR = 760;

/** Tiles that grow towards the onlooker. */
const floor = () => {
  // Distances below FLOOR of the tiles' edges. The gaps widen from 34 to 200, and nine edges make
  // eight rows.
  const rows = [0, 34, 78, 136, 212, 310, 436, 600, 800];
  // A column is 70 wide at the back and 70 + 800 * 0.42 = 406 at the front. The width grows evenly
  // with the distance, which keeps the joints straight from row to row.
  const at = (column: number, row: number) => 360 + column * (70 + rows[row]! * 0.42);
  let dark = '';
  for (let row = 0; row < rows.length - 1; row++) {
    for (let column = -10; column < 10; column++) {
      // An odd negative sum gives -1, which also counts as true, so the chequers go on unbroken
      // left of the middle.
      if ((row + column) % 2) continue;
      const [y, foot] = [FLOOR + rows[row]!, FLOOR + rows[row + 1]!];
      dark += `M${at(column, row)},${y}H${at(column + 1, row)}L${at(column + 1, row + 1)},${foot}H${at(column, row + 1)}Z`;
    }
  }
  return flat(`M${left},${FLOOR}H${right}V${bottom}H${left}Z`, '#fff0d6') + flat(dark, '#f3b8a0');
};

/**
 * x and y mark the middle of the oven's foot. The sill comes last, to cover the lower edge of the
 * mouth.
 */
const oven = (x: number, y: number) =>
  place(
    x,
    y,
    flat(oval(0, 6, 190, 18), INK, 0.25) +
      solid(block(-34, -560, 68, 240, 8), '#d9785f', { shade: [-7, 0] }) +
      solid('M-170,0V-190C-170,-360 170,-360 170,-190V0Z', '#e8917a', {
        shade: [-8, -10],
        inside: each(
          [
            [-120, -60],
            [96, -84],
            [-104, -200],
            [84, -232],
            [-20, -290],
            [126, -150],
          ],
          (bx, by) => flat(block(bx, by, 46, 20, 5), '#d9785f', 0.8),
        ),
      }) +
      solid('M-104,-44V-140C-104,-236 104,-236 104,-140V-44Z', '#4a2c2a', {
        inside: place(0, -60, glow(0, 0, 120, '#ff9a2e', 1)) + pastry(0, -42, -74, 1) + pastry(2, 40, -72, 1),
      }) +
      solid(block(-126, -50, 252, 22, 8), '#b5703c', { shine: null }),
  );

const rack = (x: number, y: number) =>
  [0, 1, 2]
    .map(row => {
      // With y at 240 the shelves lie at 240, 372 and 504. Their pastries are numbered 0 to 2, 2
      // to 4 and 4 to 6, and the board is drawn after them to cover their feet.
      const foot = y + row * 132;
      return (
        flat(block(x - 128, foot + 12, 256, 12, 4), INK, 0.14) +
        [-86, 0, 86].map((dx, i) => pastry(row * 2 + i, x + dx, foot - 36, 1.3)).join('') +
        solid(block(x - 140, foot, 280, 16, 6), '#c98a4b', { line: 4, shade: [0, -5], shine: null })
      );
    })
    .join('');

const lamp = (x: number) =>
  stroke(`M${x},${top}V40`, 5) +
  glow(x, 96, 150, '#fff0b0', 0.7) +
  solid(`M${x - 56},92Q${x - 48},38 ${x},38Q${x + 48},38 ${x + 56},92Z`, '#5fc2b0') +
  solid(oval(x, 96, 20, 11), '#fffbe0', PART);

const flour = (x: number) =>
  place(
    x,
    FLOOR + 50,
    flat(oval(0, 2, 92, 12), INK, 0.25) +
      solid(
        'M-40,-128C-64,-150 -30,-160 0,-154C30,-160 64,-150 40,-128C84,-90 96,-30 78,-4Q0,12 -78,-4C-96,-30 -84,-90 -40,-128Z',
        '#fff6e2',
      ) +
      tube('M-38,-126Q0,-114 38,-126', 9, '#e8564f', { line: 4, shine: 0 }) +
      place(0, -56, fish('#8fd0ff', 1.3)),
  );

export const bakery = () =>
  flat(`M${left},${top}H${right}V${FLOOR}H${left}Z`, '#ffe0cf') +
  Array.from({ length: 15 }, (_, i) => flat(`M${left + i * 80},${top}h40V${FLOOR}h-40Z`, '#ffd2c0', 0.8)).join('') +
  flat(`M${left},520H${right}V${FLOOR}H${left}Z`, '#a9ddd0') +
  stroke(
    `M${left},600H${right}M${left},680H${right}${Array.from({ length: 15 }, (_, i) => `M${left + 40 + i * 80},520V${FLOOR}`).join('')}`,
    3.4,
    '#86c4b6',
  ) +
  solid(block(left - 10, 508, right - left + 20, 22, 6), '#fff6e2', { line: 4, shade: [0, -5], shine: null }) +
  floor() +
  flat(`M${left},${FLOOR - 8}H${right}V${FLOOR + 8}H${left}Z`, '#8a5230') +
  oven(360, FLOOR + 24) +
  [-120, 190, 530, 840].map(lamp).join('') +
  rack(20, 240) +
  rack(700, 240) +
  flour(-130) +
  flour(850);
