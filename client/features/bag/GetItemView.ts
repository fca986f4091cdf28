// The reward popup. `GameData.ItemProxy.push` queues it, and closing it opens the next one in the queue.
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { GetItemType, type RewardParams } from '../../model/rewards.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { onColor, shade, tapToCloseHint } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The size of the visible grid. With more items, the list scrolls automatically. */
const [COLUMNS, ROWS] = [4, 2];
/** The distance from one row to the next. */
const ROW_STEP_PX = 200;
/** An item cell with room for the name beneath the frame. */
const cell = box({ width: 132, height: 170 }, { box_item: view(() => GetItemRenderView) });
const ENTRANCE_MS = 300;

const garland = (top: number, turn: number) =>
  image({ skin: 'res/getitem/shilian.png', anchorX: 0.5, anchorY: 0.5, x: 360, y: top, rotation: turn });

export const GetItemUI = layout('ui.GetItem.GetItemUI', {
  box_bg: box({}, { img_bg: shade(0.8) }),
  box_items: box(
    { width: 720, height: 900, centerX: 0, centerY: 0 },
    {
      img_light: image({ skin: 'res/effect/texiao.png', x: 360, y: 250, anchorX: 0.5, anchorY: 1 }),
      img_congratulations: image({ skin: 'res/getitem/gonxihuode.png', x: 360, y: 196, anchorX: 0.5, anchorY: 0.5 }),
      lab_gold: label({ ...onColor(28), centerX: 0, y: 262 }),
      img_black: image({ skin: 'res/common/bg/heidi.png', sizeGrid: '14,14,14,14', left: -120, right: -120, y: 340 }),
      img_upEffect: garland(340, 0),
      list_item: list(cell, { spaceX: 28, spaceY: ROW_STEP_PX - 170, centerX: 0, y: 386 }),
      img_downEffect: garland(600, 180),
    },
  ),
  box_hint: tapToCloseHint(440),
});

export class GetItemView extends screen(() => GetItemUI)<RewardParams> {
  protected override onOpened(): void {
    GameData.SoundProxy.playSound(ResManifest.getBuySuccessSound);
    this.showCaption();
    this.showItems();
    this.enter();
  }

  protected override onClosed(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
    GameData.ItemProxy.checkPush();
  }

  private showCaption(): void {
    const { type, giftID = 0 } = this.params;
    const { lab_gold } = this;
    if (type === GetItemType.change) lab_gold.text = '已拥有该英雄，自动转换为以下材料';
    if (type === GetItemType.item) lab_gold.text = GameData.tables.key.gifts.get(giftID)?.giftName ?? '';
    tweens.from(lab_gold, { alpha: 0 }, 1000);
  }

  private showItems(): void {
    const { list_item, img_black, img_upEffect, img_downEffect } = this;
    const items = GameData.ItemProxy.shift();
    const rows = Math.ceil(items.length / COLUMNS);
    list_item.repeatX = Math.min(items.length, COLUMNS);
    list_item.height = Math.min(rows, ROWS) * ROW_STEP_PX - 30;
    list_item.show(items, ({ in: { box_item } }, { id, amount }) => box_item.setItem(id, amount, { showName: true }));
    img_downEffect.y = list_item.y + list_item.height + 46;
    img_black.height = img_downEffect.y - img_upEffect.y;
    if (rows > ROWS) tweens.to(list_item.scrollBar, { value: ROW_STEP_PX * rows }, 200 * rows, 'linear', null, 500);
  }

  /** Plays the entrance animation, after which a tap closes the popup. */
  private enter(): void {
    const { img_light, img_congratulations, img_upEffect, img_downEffect, img_black } = this;
    tweens.from(img_light, { alpha: 0 }, ENTRANCE_MS, 'linear', () => this.listenForTouch());
    tweens.from(img_congratulations, { scaleX: 3, scaleY: 3 }, ENTRANCE_MS, 'backOut');
    tweens.from(img_upEffect, { y: img_upEffect.y - 20, alpha: 0 }, ENTRANCE_MS);
    tweens.from(img_downEffect, { y: img_downEffect.y + 20, alpha: 0 }, ENTRANCE_MS);
    tweens.from(img_black, { alpha: 0 }, ENTRANCE_MS);
  }

  private listenForTouch(): void {
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
  }
}
