// The wallpaper behind a hub's pages: a fairground tent with paw prints and fish.
import { flat, oval, place } from '../kit/draw.ts';
import { FISH } from '../parts/icons.ts';
import { STAGE, sky } from '../parts/landscape.ts';

/**
 * The three bounds set where the columns and rows start and how far down each band runs.
 */
const { left, top, bottom } = STAGE;
const STRIPE = 130;

const paw =
  flat(oval(0, 8, 15, 12), '#ffffff', 0.4) +
  [-17, -6, 6, 17].map(x => flat(oval(x, Math.abs(x) * 0.8 - 20, 5.4, 7), '#ffffff', 0.4)).join('');
const fish = flat(FISH, '#ffffff', 0.4);

/**
 * Odd columns get the pale band and start 85 lower, half the row step of 170, so neighbouring
 * columns interlock. Row plus column picks the figure: column 0 starts with a fish, column 1 with
 * a paw.
 */
const stripe = (column: number) =>
  (column % 2 ? flat(`M${left + column * STRIPE},${top}h${STRIPE}V${bottom}h${-STRIPE}Z`, '#ffffff', 0.16) : '') +
  Array.from({ length: 10 }, (_, row) =>
    place(left + (column + 0.5) * STRIPE, top + row * 170 + (column % 2) * 85, (row + column) % 2 ? paw : fish, {
      turn: row % 2 ? 18 : -18,
    }),
  ).join('');

export const hubWallpaper = () =>
  sky([0, '#57b9c4'], [1, '#b5ebd9']) + Array.from({ length: 9 }, (_, column) => stripe(column)).join('');
