// The valley of the mine map: three slanted terraces, each with a track beneath its sites.
import { SITE_STEP, siteCentre } from '../../common/mine-map.ts';
import { both, each, flat, oval, place, polygon, solid, stroke } from '../kit/draw.ts';
import { cat } from '../parts/header-scene.ts';
import { faint, rolling, STAGE, sky, stitches, strewn } from '../parts/landscape.ts';
import { boxCart, digger, napper } from '../parts/miners.ts';
import { bush, CAVE_MOUTH, cloud, fangs, flower, pine, tuft } from '../parts/town.ts';

/**
 * The drop in height for each unit to the right, taken from the step between sites. The ground,
 * the rails and the carts all derive from it, so the scenery follows when the step changes. The
 * step's x must not be zero.
 */
const SLOPE = SITE_STEP.y / SITE_STEP.x;
/**
 * The same slope as an angle for `turn`, which takes degrees while `Math.atan` gives radians. A
 * slope of 0.1, for instance, would be about 5.7 degrees.
 */
const TILT_DEGREES = (Math.atan(SLOPE) * 180) / Math.PI;
/**
 * The ground and rails reach 20 past the stage on both sides, which keeps their cut ends out of
 * sight.
 */
const [LEFT, RIGHT] = [STAGE.left - 20, STAGE.right + 20];

/** The height at `x` of the line through a row's plates. */
function rowLine(row: number, x: number): number {
  // Sites count from 1 with three to a row, so rows 0, 1 and 2 start at sites 1, 4 and 7.
  // `mineValley` also asks for row 3, so `siteCentre` has to give a position for site 10 too.
  const first = siteCentre(row * 3 + 1);
  return first.y + (x - first.x) * SLOPE;
}

/** The ground from a line parallel to a row down to the picture's foot, with a wavy edge. */
function below(row: number, offset: number, color: string, step = 121): string {
  let path = `M${LEFT},${rowLine(row, LEFT) + offset}`;
  // Running on to `RIGHT + step` makes the last wave end at or beyond the right edge, whatever the
  // step. Stopping at RIGHT could leave a gap there.
  for (let x = LEFT + step; x < RIGHT + step; x += step) {
    // The control point lies 16 below the line, and a quadratic curve goes half of that way, so
    // each wave sags by 8 in its middle.
    path += `Q${x - step / 2},${rowLine(row, x - step / 2) + offset + 16} ${x},${rowLine(row, x) + offset}`;
  }
  return flat(`${path}V${STAGE.bottom}H${LEFT}Z`, color);
}

function track(row: number): string {
  const rail = (offset: number) => `M${LEFT},${rowLine(row, LEFT) + offset}L${RIGHT},${rowLine(row, RIGHT) + offset}`;
  // The sleepers run from 16 above the row's line to 24 below it and so stick out past the rails
  // at -8 and 14. Their number is fixed: 36 at a spacing of 34 span 1190, so a wider stage needs
  // more of them.
  const sleepers = Array.from({ length: 36 }, (_, i) => LEFT + i * 34).map(x => `M${x},${rowLine(row, x) - 16}l-6,40`);
  return stroke(sleepers.join(''), 10, '#c08f58') + stroke(rail(-8) + rail(14), 5, '#8a7478');
}

/**
 * Each call of `below` fills everything down to the picture's foot, so the layers have to come in
 * order of growing offset; a later one leaves just a band of the one before. The sand thus shows
 * from -46 to 62, with the track on it. The differing steps keep the wavy edges from running in
 * parallel. The heights given to `strewn` are distances from the row's line, which is added for
 * each point.
 */
const terrace = (row: number, grass: string) =>
  below(row, -84, grass) +
  below(row, -46, '#f3dca6', 173) +
  track(row) +
  below(row, 62, grass, 151) +
  below(row, 104, '#c79468') +
  below(row, 138, '#b07e5c', 97) +
  each(strewn(14, LEFT, 122, RIGHT - LEFT, 36), (x, y, n) =>
    flat(oval(x, rowLine(row, x) + y, 9 + (n % 3) * 3, 6), n % 4 ? '#dcb088' : '#ffe14d'),
  ) +
  each(strewn(9, LEFT, 88, RIGHT - LEFT, 12), (x, y, n) => tuft(x, rowLine(row, x) + y, 0.8 + (n % 3) * 0.2));

/** The mountain is a cat, and the way into the mine is its yawn. */
const catMountain = () =>
  faint(
    solid('M-250,90Q-170,20 -128,-80L-116,-196L-48,-140Q0,-152 48,-140L116,-196L128,-80Q170,20 250,90Z', '#b9a8c9') +
      both(
        side =>
          flat(polygon([side * 106, -170], [side * 68, -136], [side * 110, -116]), '#f3c6d6') +
          stroke(`M${side * 34},-84Q${side * 54},-102 ${side * 74},-84`, 5) +
          stroke(`M${side * 78},-44l${side * 40},-8M${side * 80},-26l${side * 42},4`, 4),
      ) +
      flat('M-10,-78H10L0,-66Z', '#f08aa6') +
      place(0, 14, solid(CAVE_MOUTH, '#54405c', { shade: null, shine: null }) + fangs()),
    '#82604e',
  );

const onTrack = (row: number, x: number, drawing: string) =>
  place(x, rowLine(row, x) + 10, drawing, { turn: TILT_DEGREES, scale: 0.62 });

/**
 * The order runs from far to near. The first terrace covers the feet of the pines, which stand 14
 * below its upper edge, and each further terrace covers the lower ground of the one above. The
 * carts and diggers must follow all the terraces, or the next row's ground could hide them.
 */
export const mineValley = (): string =>
  sky([0, '#58b8f7'], [0.3, '#d9f1ec'], [1, '#fdf4d4']) +
  cloud(-90, 70, 1.1) +
  cloud(640, 30, 0.9) +
  cloud(130, -60, 0.8) +
  cloud(860, 130, 0.7) +
  rolling([250, 170, 260, 200, 240, 150, 230], '#a5dccb') +
  rolling([330, 280, 310, 290, 270, 240, 260], '#8fd596') +
  place(360, 290, catMountain(), { scale: 0.86 }) +
  each([[-170], [-90], [20], [70], [700], [790], [880]], x => pine(x, rowLine(0, x) - 70)) +
  terrace(0, '#a9de6e') +
  terrace(1, '#9dd663') +
  terrace(2, '#92cf5a') +
  below(3, -84, '#87c750') +
  stitches(`M${LEFT},${rowLine(3, LEFT) - 30}L${RIGHT},${rowLine(3, RIGHT) - 30}`) +
  onTrack(0, -58, boxCart(cat(0, -14, 0.62, napper))) +
  onTrack(2, 785, boxCart(cat(0, -14, 0.62, { ...napper, fur: '#9aa3b5', eyes: 'big' }))) +
  cat(-77, rowLine(2, -77) + 10, 0.42, digger) +
  cat(764, rowLine(0, 764) + 14, 0.4, { ...digger, cloth: '#ff8a6b' }) +
  bush(-70, 740) +
  bush(780, 450) +
  each(strewn(14, LEFT, 1200, RIGHT - LEFT, 200), (x, y, n) => (n % 2 ? tuft(x, y) : flower(x, y)));
