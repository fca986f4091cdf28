import { box, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../Screen.ts';

const AdaptorUI = layout('ui.Common.AdaptorUI', {
  box_fixtop: box(
    {},
    {
      img_top: image({
        skin: 'res/common/bg/ixzhuyeshang.png',
        sizeGrid: '0,0,6,0',
        width: 960,
        height: 205,
        centerX: 0,
        bottom: 0,
      }),
    },
  ),
  box_fixbottom: box(
    {},
    {
      img_bottom: image({
        skin: 'res/common/bg/ixzhuyexia.png',
        sizeGrid: '8,8,8,8',
        width: 960,
        height: 62,
        centerX: 0,
      }),
      img_handle: image({
        skin: 'res/common/bg/ixzhuyexia1.png',
        sizeGrid: '0,34,0,35',
        width: 336,
        height: 46,
        centerX: 0,
        y: 8,
      }),
    },
  ),
});

/** Decorative bars that fill the margins above and below the game on a phone with a notch. */
export class AdaptorView extends screen(() => AdaptorUI) {}
