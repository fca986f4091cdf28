/*
 * A popup that zooms in, lists the rewards found in the `make_up` table for a star count, and
 * zooms out on a tap before it shuts down. The list is filled once, so `star` must be in the view
 * data before `createChildren` runs.
 */
import { GameData } from '../../app/GameData.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { shade, tapToCloseHint } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';

const POP_MS = 200;

const GetHeroUI = layout('ui.Hero.GetHeroUI', {
  img_maskbg: shade(0.7),
  box_makeup: box(
    { width: 720, height: 720, centerX: 0, centerY: 0, mouseEnabled: false },
    {
      img_makeupEffect: image({ skin: 'res/herorank/light_SSR.png', centerX: 0, centerY: 0, scaleX: 1.4, scaleY: 1.4 }),
      img_title: image({ skin: 'res/rescureherotip/yihuode.png', centerX: 0, centerY: -190 }),
      list_makeup: list(() => GetItemRenderView, { repeatY: 1, gap: 20, centerX: 0, centerY: 0 }),
      box_hint: tapToCloseHint(300),
    },
  ),
});

/** Lists what is given in place of a hero that the player already owns. The opener writes `star` into its data. */
export class GetHeroView extends screen(() => GetHeroUI)<object, { star: number }> {
  protected override createChildren(): void {
    // Only a missing `star` becomes 1; a star without an entry in the table gives an empty list.
    const rewards = GameData.tables.hero.make_up.get(this.viewData.star ?? 1) ?? [];
    this.list_makeup.show(rewards, (cell, { id, amount }) => {
      // Comes before the label is written, so that the amount set below is the one that stays.
      cell.setItem(id, amount, { noTip: true });
      // Unlike other item cells, this one shows an amount of 0 too.
      Object.assign(cell.lab_num, { text: `${amount}`, visible: true });
    });
    // `once` lets a single tap start the closing tween. A second tap within the 200 ms would
    // otherwise start another and shut the view down twice.
    this.img_maskbg.once('click', this, this.popOut);
    tweens.from<Node>(this.box_makeup, { zoom: 0 }, POP_MS);
  }

  private popOut(): void {
    // The shutdown waits in the completion callback, because closing at once would cut the
    // animation off.
    tweens.to<Node>(this.box_makeup, { zoom: 0 }, POP_MS, 'linear', () => UIManager.shutdown(this));
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GetHeroView: object;
  }
}
