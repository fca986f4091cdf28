// Parts that the layouts of both expeditions share.
import { image } from '../../engine/layout/controls.ts';
import { view } from '../../engine/layout/layout.ts';
import { TreasureBoxView } from '../../ui/common/TreasureBoxView.ts';

export const STAR_ICON = 'res/common/icon/xingxing.png';

export const smallStar = () => image({ skin: STAR_ICON, width: 32, height: 32 });

export const chest = (place: { x: number; y: number }) =>
  view(() => TreasureBoxView, { ...place, anchorX: 0.5, anchorY: 0.5, scaleX: 1.5, scaleY: 1.5, mouseThrough: true });
