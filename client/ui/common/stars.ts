// Rows of stars for heroes and equipment.
import { image } from '../../engine/layout/controls.ts';
import { list } from '../../engine/layout/layout.ts';
import type { Image } from '../../engine/widgets/image.ts';
import type { List } from '../../engine/widgets/list.ts';

const STAR_PX = 46;

/** The layout of a row of stars, whose width follows the number of stars. */
export const stars = (scale = 1, props: Parameters<typeof image>[0] = {}) =>
  list(image({ width: STAR_PX, height: STAR_PX }), { repeatY: 1, gap: -4, scaleX: scale, scaleY: scale, ...props });

/** Shows `count` filled stars, followed by hollow ones up to `places`. */
export function showStars(row: List<Image>, count: number, places = count): void {
  row.show(Array(places).fill(0), (star, _, i) => {
    star.skin = `res/common/icon/${i < count ? 'xingxing' : 'kongxin'}.png`;
  });
}

/** Shows a hero's stars out of five. */
export const showHeroStars = (row: List<Image>, star: number) => showStars(row, star, 5);
