// Controls that several recruiting screens share.

import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import type { Members } from '../../engine/layout/layout.ts';
import { background } from '../../ui/common/scene-controls.ts';
import { onColor, textButton } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';

export const parkBackdrop = background('res/scenebg/lumaluleyuan.jpg');

export const pointsBar = (x: number, y: number, width: number) =>
  maskProgress({ skin: 'res/limitdraw/loading-1.png', sizeGrid: '0,18,0,18', x, y, width });

/** The limited draw's button, and beneath it the price or the word for free. */
export const buyControls = (centerX: number, y: number) => ({
  btn_buy: scaleButton({ ...textButton('买一次', 'blue'), width: 240, centerX, y }),
  box_priceTag: box(
    { width: 240, height: 44, centerX, y: y + 84 },
    {
      box_price: row(
        { centerX: 0, centerY: 0 },
        { img_price: image({ width: 44, height: 44 }), lab_price: label({ ...onColor(30), y: 4 }) },
      ),
      lab_free: label({ text: '免费', ...onColor(30), color: '#b6f56a', centerX: 0, centerY: 0 }),
    },
  ),
});

export function showPrice(controls: Members<ReturnType<typeof buyControls>>): void {
  const { id, amount } = GameData.tables.limit_recruit.cost[0]!;
  const isFree = GameData.LimitDrawProxy.isfree();
  controls.img_price.skin = getItemIcon(id);
  controls.lab_price.text = `${amount}`;
  controls.box_price.visible = !isFree;
  controls.lab_free.visible = isFree;
}
