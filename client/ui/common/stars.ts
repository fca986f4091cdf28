// How many stars something has.
import { image } from '../../engine/layout/controls.ts';
import { list } from '../../engine/layout/layout.ts';
import type { Image } from '../../engine/widgets/image.ts';
import type { List } from '../../engine/widgets/list.ts';

const SIZE = 46;

/** A row of stars, as large as they are many. */
export const stars = (scale = 1, props: Parameters<typeof image>[0] = {}) =>
  list(image({ width: SIZE, height: SIZE }), { repeatY: 1, gap: -4, scaleX: scale, scaleY: scale, ...props });

/** The places that are left stay hollow. */
export function showStars(row: List<Image>, count: number, places = count): void {
  row.show(Array(places).fill(0), (star, _, i) => {
    star.skin = `res/common/icon/${i < count ? 'xingxing' : 'kongxin'}.png`;
  });
}

/** Of a hero, out of five. */
export const showHeroStars = (row: List<Image>, star: number) => showStars(row, star, 5);
