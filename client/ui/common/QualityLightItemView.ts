import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { lookOf } from '../res/paths.ts';

const QualityLightItemUI = layout(
  'ui.Common.QualityLightItemUI',
  {
    img_light: image({ centerX: 0, centerY: 0 }),
    img_item: image({ width: 90, height: 90, centerX: 0, centerY: 0 }),
  },
  { width: 242, height: 202 },
);

/** An item's icon in front of a glow in the colour of its quality. */
export class QualityLightItemView extends viewOf(() => QualityLightItemUI) {
  setItem(id: number): void {
    if (!id) return;
    const look = lookOf(id);
    this.img_item.skin = look?.icon ?? '';
    this.img_light.skin = look?.glow ?? '';
  }
}
