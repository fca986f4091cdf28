// The heading and the grid of items that the reward popups share, and their entrance.
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { list, type Members, view } from '../../engine/layout/layout.ts';
import { ResManifest } from '../res/manifest.ts';
import { GetItemRenderView } from './GetItemRenderView.ts';

/** The size of the visible grid. With more items, the list scrolls automatically. */
const [COLUMNS, ROWS] = [4, 2];
/** The distance from one row to the next. */
const ROW_STEP_PX = 200;
/** An item cell with room for the name beneath the frame. */
const cell = box({ width: 132, height: 170 }, { box_item: view(() => GetItemRenderView) });
const ENTRANCE_MS = 300;
/** The upper edge of the band behind the items. The light rises from it. */
const BAND_Y = 340;

const garland = (top: number, turn: number) =>
  image({ skin: 'res/getitem/shilian.png', anchorX: 0.5, anchorY: 0.5, x: 360, y: top, rotation: turn });

/** The controls, for a box that is 720 wide. */
export const rewardGrid = {
  img_light: image({ skin: 'res/effect/texiao.png', x: 360, y: BAND_Y, anchorX: 0.5, anchorY: 1 }),
  img_congratulations: image({ skin: 'res/getitem/gonxihuode.png', x: 360, y: 230, anchorX: 0.5, anchorY: 0.5 }),
  img_black: image({ skin: 'res/common/bg/heidi.png', sizeGrid: '14,14,14,14', left: -120, right: -120, y: BAND_Y }),
  img_upEffect: garland(BAND_Y, 0),
  list_item: list(cell, { spaceX: 28, spaceY: ROW_STEP_PX - 170, centerX: 0, y: 386 }),
  img_downEffect: garland(600, 180),
};

/** Fills the grid and plays its entrance. */
export function showRewardGrid(
  controls: Members<typeof rewardGrid>,
  items: readonly ItemInfo[],
  options: { noTip?: boolean },
  onEntered: () => void,
): void {
  const { list_item, img_light, img_congratulations, img_upEffect, img_downEffect, img_black } = controls;
  const rows = Math.ceil(items.length / COLUMNS);
  list_item.repeatX = Math.min(items.length, COLUMNS);
  list_item.height = Math.min(rows, ROWS) * ROW_STEP_PX - 30;
  list_item.show(items, ({ in: { box_item } }, { id, amount }) =>
    box_item.setItem(id, amount, { ...options, showName: true }),
  );
  img_downEffect.y = list_item.y + list_item.height + 46;
  img_black.height = img_downEffect.y - img_upEffect.y;
  if (rows > ROWS) tweens.to(list_item.scrollBar, { value: ROW_STEP_PX * rows }, 200 * rows, 'linear', null, 500);

  GameData.SoundProxy.playSound(ResManifest.getBuySuccessSound);
  tweens.from(img_light, { alpha: 0 }, ENTRANCE_MS, 'linear', onEntered);
  tweens.from(img_congratulations, { scaleX: 3, scaleY: 3 }, ENTRANCE_MS, 'backOut');
  tweens.from(img_upEffect, { y: img_upEffect.y - 20, alpha: 0 }, ENTRANCE_MS);
  tweens.from(img_downEffect, { y: img_downEffect.y + 20, alpha: 0 }, ENTRANCE_MS);
  tweens.from(img_black, { alpha: 0 }, ENTRANCE_MS);
}
