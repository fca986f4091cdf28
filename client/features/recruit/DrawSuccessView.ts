// The reveal of a ten-draw: a flash, then one hero after another. An SSR hero stops the row with its own entrance, and
// the row goes on when that closes. The buttons come with the last hero.
import { Pool, SSR_QUALITY } from '../../../common/rules/recruit.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, frames, image } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { shade, textButton } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { parkBackdrop } from './controls.ts';
import { DrawSuccessItemView } from './DrawSuccessItemView.ts';

/**
 * The screen turns white in 500 ms and clears in 200, so the first hero is announced about 700 ms
 * after opening.
 */
const [FLASH_IN_MS, FLASH_OUT_MS] = [500, 200];
const REVEAL_STEP_MS = 300;

/**
 * The three rows hold 3, 4 and 3 cards, which makes the ten of a draw.
 */
const heroRow = (columns: number, y: number) => list(() => DrawSuccessItemView, { columns, gap: 2, centerX: 0, y });
/**
 * Both buttons start hidden, and reveal shows them after the last hero, so the row cannot be cut
 * short through them.
 */
const choice = (text: string, color: 'blue' | 'orange', centerX: number) =>
  scaleButton({ ...textButton(text, color), width: 240, centerX, y: 1110, visible: false });

/**
 * box_mask comes last so that the flash covers everything, and it ignores the mouse so that it
 * does not block the buttons while transparent.
 */
const DrawSuccessUI = layout('ui.Draw.DrawSuccessUI', {
  img_scene: parkBackdrop,
  img_dark: shade(0.8),
  box_content: box(
    { width: 720, height: 1280, centerX: 0, centerY: 0 },
    {
      img_light: image({ skin: 'res/effect/texiao.png', x: 360, y: 240, anchorX: 0.5, anchorY: 1 }),
      img_title: image({ skin: 'res/getitem/gonxihuode.png', centerX: 0, y: 120 }),
      list_top: heroRow(3, 290),
      list_middle: heroRow(4, 555),
      list_bottom: heroRow(3, 820),
      btn_draw: choice('再抽十次', 'blue', -140),
      btn_confirm: choice('确定', 'orange', 140),
      ani_lightStartUp: frames({ interval: 60, centerX: 0, centerY: 0, scaleX: 5, scaleY: 5 }),
    },
  ),
  box_mask: box({ fill: true, mouseEnabled: false, alpha: 0 }),
});

export class DrawSuccessView extends screen(() => DrawSuccessUI) {
  /**
   * Copied when the view is created, so curResult must be set before then. A later draw does not
   * change the heroes shown here.
   */
  private readonly heroIDs = GameData.DrawProxy.curResult.map(({ id }) => id);
  /**
   * All cards in the order of the rows, so that index i here belongs to heroIDs[i].
   */
  private readonly cells: DrawSuccessItemView[] = [];

  protected override createChildren(): void {
    this.btn_draw.clickHandler = () => this.drawAgain();
    this.btn_confirm.clickHandler = () => this.confirm();
    this.showHeroes();
  }

  protected override onResize(): void {
    // The old rectangle is cleared first, or each resize would lay another one on top.
    this.box_mask.graphics.clear().rect(0, 0, this.width, this.height).fill(0xfdfdfd);
  }

  protected override onOpened(): void {
    const { ani_lightStartUp: burst, box_mask } = this;
    GameData.SoundProxy.playSound(ResManifest.greatResultSound);
    burst.source = ResManifest.drawLightStartUPAni;
    burst.once('complete', burst, burst.destroy);
    burst.play(0, false);
    // The steps are chained through callbacks, so no hero appears until the flash has gone.
    const fadeOut = () => tweens.to(box_mask, { alpha: 0 }, FLASH_OUT_MS, 'linear', () => this.announce(0));
    tweens.to(box_mask, { alpha: 1 }, FLASH_IN_MS, 'linear', fadeOut);
  }

  private showHeroes(): void {
    for (const row of [this.list_top, this.list_middle, this.list_bottom]) {
      // The number of cards collected so far tells where the row starts. With ten heroes the rows
      // take indexes 0 to 2, 3 to 6 and 7 to 9.
      const heroIDs = this.heroIDs.slice(this.cells.length).slice(0, row.repeatX);
      row.show(heroIDs, (cell, id) => cell.show(id));
      this.cells.push(...row.cells);
    }
    for (const cell of this.cells) cell.alpha = 0;
  }

  /**
   * announce and reveal call each other until the heroes run out. An SSR hero goes through
   * ShowHeroView first, and its card is revealed by that screen's closeHandler.
   */
  private announce(index: number): void {
    const id = this.heroIDs[index]!;
    const isSSR = GameData.tables.hero.information.get(id)!.quality === SSR_QUALITY;
    // The player has just watched an entrance, so the next hero follows without a pause.
    if (isSSR) UIManager.startup('ShowHeroView', { id, closeHandler: () => this.reveal(index, 0) });
    else this.reveal(index, REVEAL_STEP_MS);
  }

  private reveal(index: number, pauseMs: number): void {
    // The callback can arrive after this screen has closed, for instance from ShowHeroView, and
    // must then not go on with the row.
    if (!this.isOpened) return;
    this.cells[index]!.reveal();
    if (index + 1 < this.heroIDs.length) clock.after(pauseMs, this, () => this.announce(index + 1));
    else this.btn_draw.visible = this.btn_confirm.visible = true;
  }

  /**
   * The draw is passed to checkRepeat as a callback and not called right after it, so the
   * compensation for repeated heroes can come first.
   */
  private drawAgain(): void {
    UIManager.shutdown(this);
    GameData.ItemProxy.checkRepeat(() => GameData.DrawProxy.onIsDraw(Pool.Ocean));
  }

  private confirm(): void {
    UIManager.shutdown(this);
    GameData.ItemProxy.checkRepeat();
    // DrawView sends the same notification when it opens. Here it lets the tutorial go on once the
    // result has been confirmed.
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DrawSuccessView: object;
  }
}
