// A template's stars, in the colour of its quality.
import type { EquipTemplateInfo } from '../../../common/tables/equipment.ts';
import { image } from '../../engine/layout/controls.ts';
import { list, type Props } from '../../engine/layout/layout.ts';
import type { Image } from '../../engine/widgets/image.ts';
import type { List } from '../../engine/widgets/list.ts';
import { getEquipStarColor } from '../../ui/res/paths.ts';

export const qualityStars = (sizePx: number, place: Props<List> = {}) =>
  list(image({ width: sizePx, height: sizePx }), { repeatY: 1, ...place });

export function showQualityStars(stars: List<Image>, { star, quality }: EquipTemplateInfo): void {
  stars.show(Array(star).fill(0), cell => {
    cell.skin = getEquipStarColor(quality);
  });
}
