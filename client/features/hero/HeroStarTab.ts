/*
 * Compares a hero at its present star with the same hero one star higher, and requests the star-up
 * when the button is tapped. `show()` redraws everything from the hero it is given, while
 * `raise()` works on `HeroDetailProxy.detailHero`, so the owner has to show that same hero. No
 * star is changed locally: the new state appears when `show()` is called again with the updated
 * hero.
 */
import { SystemID } from '../../../common/ids.ts';
import { starCost } from '../../../common/rules/hero-growth.ts';
import { heroHints } from '../../../common/rules/hero-hints.ts';
import { heroStatistics } from '../../../common/rules/statistics.ts';
import { GameData } from '../../app/GameData.ts';
import { box, frames, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { mark } from '../../ui/badges.ts';
import { HeroStrongItemView } from '../../ui/common/HeroStrongItemView.ts';
import { board, onColor, onPaper } from '../../ui/common/styles.ts';
import { playOnce } from '../../ui/effects.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';
import { GrowthRow, showGrowth } from './GrowthRow.ts';
import type { GrowthTab } from './growth.ts';

const CARD_SCALE = 0.84;
/**
 * The plates use the same `centerX` values as the two hero cards, -178 and 178, so each sits on
 * the axis of its card.
 */
const boostPlate = (centerX: number) => ({
  skin: 'res/common/bg/renwutiao.png',
  sizeGrid: '20,22,24,22',
  width: 270,
  height: 52,
  centerX,
  centerY: -2,
});
const boostText = () => label({ ...onPaper(24), centerX: 0, centerY: -3 });

const HeroStarTabUI = layout(
  'ui.Hero.HeroStarTabUI',
  {
    box_starHero1: view(() => HeroStrongItemView, {
      centerX: -178,
      centerY: -240,
      scaleX: CARD_SCALE,
      scaleY: CARD_SCALE,
    }),
    box_starHero2: view(() => HeroStrongItemView, {
      centerX: 178,
      centerY: -240,
      scaleX: CARD_SCALE,
      scaleY: CARD_SCALE,
    }),
    img_next: image({ skin: 'res/common/icon/jiantou_1.png', centerX: 0, centerY: -200 }),
    img_add1: image(boostPlate(-178), { lab_add1: boostText() }),
    img_add2: image(boostPlate(178), { lab_add2: boostText() }),
    ani_starup: frames({
      source: ResManifest.heroStarUpAtlas,
      interval: 60,
      centerX: 0,
      centerY: -200,
      scaleX: 1.5,
      scaleY: 1.5,
      visible: false,
    }),
    box_panel: image(
      { ...board, width: 640, height: 440, centerX: 0, bottom: 0 },
      {
        list_property: list(() => GrowthRow, { columns: 1, gap: 8, centerX: 0, top: 42 }),
        box_cost: box(
          { width: 560, height: 70, centerX: 0, top: 222 },
          {
            lab_caption: label({ text: '消耗', ...onPaper(26), x: 8, centerY: 0 }),
            img_soul: image({ skin: getItemIcon(SystemID.SOUL), x: 72, centerY: 0, width: 60, height: 60 }),
            progress_soul: maskProgress(
              { skin: 'res/herostrong/jindu.png', sizeGrid: '0,17,0,17', x: 144, width: 408, centerY: 0 },
              { lab_soul: label({ ...onColor(24), centerX: 0, centerY: -1 }) },
            ),
          },
        ),
        btn_star: scaleButton({ skin: 'res/herostrong/shengxing.png', centerX: 0, bottom: 24 }),
      },
    ),
  },
  { width: 720 },
);

export class HeroStarTab extends viewOf(() => HeroStarTabUI) implements GrowthTab {
  /**
   * `as const` makes this a fixed pair; a plain array literal would be typed as an array of any
   * length and would not satisfy `GrowthTab`.
   */
  readonly items = [SystemID.GOLD, SystemID.SOUL] as const;

  protected override createChildren(): void {
    this.btn_star.clickHandler = () => this.raise();
  }

  show(hero: HeroInfo): void {
    const { tables, ItemProxy } = GameData;
    const { id, star } = hero;
    // Undefined when the table has no row for the next star, which is how the top is recognised:
    // if the rows end at 5, a hero with 5 stars looks up 6 and finds nothing.
    const next = tables.hero.star.get(star + 1);
    // Works on a copy with only the star replaced, so the real hero stays untouched. The spread
    // copies own properties only, so `heroStatistics` gets nothing from the prototype of
    // `HeroInfo`.
    const statisticsAt = (star: number) => heroStatistics(tables, player, { ...hero, star }, true);
    showGrowth(this.list_property, statisticsAt(star), next && statisticsAt(next.star));
    this.box_starHero1.show(id, star);
    // At the top a single card stands in the middle. Position and visibility are set on each call,
    // because the same tab is shown again for other heroes.
    this.box_starHero1.centerX = next ? -178 : 0;
    for (const part of [this.box_starHero2, this.img_next, this.img_add2]) part.visible = !!next;
    // At star 1 only the right plate shows, at star 3 with a further star both do, and at the top
    // neither does.
    this.img_add1.visible = !!next && star > 1;
    this.btn_star.gray = !next;
    mark(this.btn_star, heroHints(tables, player, hero).star);
    // Has to return before the lines below, which read `next.star`.
    if (!next) {
      this.lab_soul.text = '已升星至满级';
      this.progress_soul.value = 1;
      return;
    }
    this.box_starHero2.show(id, next.star);
    this.lab_add1.text = boostOf(star);
    this.lab_add2.text = boostOf(next.star);
    // Only the first entry of the cost is shown, and it is taken to be souls. With 30 souls
    // against a cost of 120, the label reads "30/120" and the bar gets 0.25.
    const needed = starCost(tables, hero)[0]?.amount ?? 0;
    const souls = ItemProxy.getItemCount(SystemID.SOUL);
    this.lab_soul.text = `${souls}/${needed}`;
    this.progress_soul.value = souls / needed;
  }

  /** Requests a star-up. `isCallback` marks a retry after the player has bought what was missing. */
  private raise(isCallback = false): void {
    const hero = GameData.HeroDetailProxy.detailHero!;
    // Ignore taps until the reply has come, or a double tap would pay for two stars.
    if (SocketManager.isAwaited('c2s_hero_star_up_request')) return;
    // A retry starts again from the top with `isCallback` true: it reads the selected hero afresh
    // and passes both checks again, this time with false as the first argument.
    if (!hero.canUpgradeStar(!isCallback, () => this.raise(true))) return;
    // Plays as the request goes out and does not wait for the reply.
    playOnce(this.ani_starup);
    SocketManager.sendMsg('c2s_hero_star_up_request', { id: hero.id });
  }
}

/**
 * A coefficient of 1.15 times 100 is slightly below 115 in floating point, so it is rounded to
 * give 115%. A star without a row counts as 1, or 100%.
 */
const boostOf = (star: number) =>
  `英雄属性提升${Math.round((GameData.tables.hero.star.named(star)?.coefficient ?? 1) * 100)}%`;
