import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';

/** A speech bubble with something to eat in it. */
export const HeroFoodItemUI = layout(
  'ui.Hero.HeroFoodItemUI',
  {
    img_bubble: image({ skin: 'res/work/guaji1.png' }),
    img_content: image({ skin: 'res/common/icon/mianbao.png', centerX: 0, centerY: -9 }),
  },
  { width: 108, height: 92 },
);
