// Where the nine sites of a mine page stand, in design pixels. The screen and the valley's picture both follow this.

/** How far each site stands right of, and above, its left neighbour. */
export const SITE_STEP = { x: 204, y: -34 };
const ROW_STEP_PX = 256;

/** The middle of a site's plate. Sites count from 1, row by row from the top. */
export function siteCentre(site: number): { x: number; y: number } {
  const [row, column] = [Math.floor((site - 1) / 3), (site - 1) % 3];
  return { x: 156 + column * SITE_STEP.x, y: 456 + row * ROW_STEP_PX + column * SITE_STEP.y };
}
