/*
 * Draws `HeroDetailProxy.heros` as a scrolling row of cards and lets the player move the selection
 * by tapping a card or an arrow. The selection itself is kept in `HeroDetailProxy.detailHero`, not
 * in the view, so other code that reads the proxy sees the same hero. A change made here redraws
 * the cards and then calls `refreshHandler`, while `refresh()` from outside only redraws.
 */
import { canGrow, hasHint, heroHints } from '../../../common/rules/hero-hints.ts';
import { GameData } from '../../app/GameData.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { mark } from '../../ui/badges.ts';
import { getHeroAvatar, getHeroDetailQualityItemBg, getHeroQuality } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { addPressEffect } from '../../ui/widgets/press.ts';
import { onRowTap } from '../../ui/widgets/row-tap.ts';

/** How many cards are visible to the left of the selected one. */
const CARDS_BEFORE_SELECTED = 1.75;

const StarUpgradeItemUI = layout(
  'ui.Hero.StarUpgradeItemUI',
  {
    img_bg: image(),
    img_selected: image({ skin: 'res/herodetail/xuanzhong.png' }),
    img_avatar: image({ width: 92, height: 92, centerX: 0, y: 14 }),
    img_quality: image({ y: -6, scaleX: 0.72, scaleY: 0.72 }),
    icon_choice: image({ skin: 'res/herodetail/shangzhen.png', right: -2, y: 80 }),
    img_assistant: image({ skin: 'res/herodetail/zhuzhan.png', right: -2, y: 80 }),
  },
  { width: 106, height: 122 },
);

class HeroCard extends viewOf(() => StarUpgradeItemUI) {
  protected override createChildren(): void {
    addPressEffect(this);
  }

  /**
   * Sets each state-dependent property both ways, on and off, so the same card can be drawn again
   * for another hero or after losing the selection.
   */
  show(hero: HeroInfo, isSelected: boolean, hasDot: boolean): void {
    // The hero must have a row in the information table: the `!` only silences the compiler, and
    // destructuring a missing row would throw.
    const { res_id, quality } = GameData.tables.hero.information.named(hero.id)!;
    const formation = GameData.BattleArrayProxy.getBattleArray();
    this.img_avatar.skin = getHeroAvatar(res_id);
    this.img_bg.skin = getHeroDetailQualityItemBg(quality);
    this.img_quality.skin = getHeroQuality(quality);
    this.img_selected.visible = isSelected;
    // Neighbouring cards overlap slightly, and the frame must stay whole.
    this.zOrder = Number(isSelected);
    this.icon_choice.visible = formation.hasHero(hero.id);
    this.img_assistant.visible = formation.hasAssistantHero(hero.id);
    mark(this, hasDot, { right: -3, y: -7 });
  }
}

const HeroSrocllUI = layout(
  'ui.Hero.HeroSrocllUI',
  {
    img_bg: image({
      skin: 'res/herodetail/yingxionglan.png',
      sizeGrid: '36,36,40,36',
      left: 32,
      right: 32,
      top: 0,
      bottom: 0,
      mouseEnabled: true,
    }),
    list_hero: list(() => HeroCard, { repeatY: 1, gap: -2, left: 48, right: 48, top: 10, height: 122, overhang: 8 }),
    btn_left: scaleButton({ skin: 'res/herodetail/jiantou.png', left: 2, centerY: -2, scaleX: -1 }),
    btn_right: scaleButton({ skin: 'res/herodetail/jiantou.png', right: 2, centerY: -2 }),
  },
  { width: 720, height: 150 },
);

/** The strip of hero cards with which the player picks the hero that the screen shows. */
export class HeroSrocllView extends viewOf(() => HeroSrocllUI) {
  /** Called when the player has picked another hero. */
  refreshHandler: Callback | null = null;

  protected override createChildren(): void {
    const { list_hero, btn_left, btn_right } = this;
    const { HeroDetailProxy } = GameData;
    // The callback reads `detailHero` each time it runs, so a refresh moves the frame without a
    // new list. Selection is compared by identity, so `detailHero` has to be the very object in
    // `heros`, not a copy.
    list_hero.show(HeroDetailProxy.heros, (card, hero, i) => {
      card.show(hero, hero === HeroDetailProxy.detailHero, this.hasDot(hero));
      this.bindTutorial(card, i);
    });
    onRowTap(list_hero, index => this.pick(index));
    // The proxy moves the selection before `step` runs; `step` only receives whether it moved.
    btn_left.clickHandler = () => this.step(HeroDetailProxy.prev());
    btn_right.clickHandler = () => this.step(HeroDetailProxy.next());
    // Comes after `show`, because the scroll distance is measured from the first cell.
    this.scrollToSelected();
  }

  /** Redraws the cards without re-sorting them, so that they do not move while the screen is open. */
  refresh(): void {
    this.list_hero.refresh();
  }

  /** The tutorial points at the second card, which is the hero who has just joined. */
  private bindTutorial(card: HeroCard, index: number): void {
    const { GuideProxy } = GameData;
    // Runs before the index test, so a card now drawn at another index loses its old guide, and a
    // redraw of the second card does not register it twice.
    GuideProxy.unregisterGuide(card);
    if (index !== 1) return;
    GuideProxy.registerGuide('heroStrip.newHero', card, { handler: () => this.pick(index), autoStart: true });
  }

  /** Whether a card has a red dot. On the upgrade screen only levels, stars and breakthroughs count. */
  private hasDot(hero: HeroInfo): boolean {
    const hints = heroHints(GameData.tables, player, hero);
    // Asked anew on each draw, so the strip needs no mode flag, but its dots follow the open
    // screens only when it is redrawn.
    return UIManager.has('HeroStrongView') ? canGrow(hints) : hasHint(hints);
  }

  private pick(index: number): void {
    const { HeroDetailProxy } = GameData;
    const hero = HeroDetailProxy.heros[index];
    // Tapping the selected card stops here, so `refreshHandler` runs only for a real change.
    // Unlike `step`, a tap does not scroll, since the tapped card is already in view.
    if (hero === HeroDetailProxy.detailHero) return;
    HeroDetailProxy.detailHero = hero;
    this.change();
  }

  private step(isChanged: boolean): void {
    if (!isChanged) return;
    this.change();
    this.scrollToSelected();
  }

  /**
   * The handler may call `refresh()` on this strip again, as `HeroStrongView` does. That cannot
   * loop, because `refresh()` never calls the handler.
   */
  private change(): void {
    this.refresh();
    call(this.refreshHandler);
  }

  private scrollToSelected(): void {
    const { heros, detailHero } = GameData.HeroDetailProxy;
    const { list_hero } = this;
    // The distance from one card to the next. With a card 106 wide and a `spaceX` of -2 it is 104,
    // so index 5 scrolls to (5 - 1.75) * 104 = 338. Index 0 gives -182, a position before the
    // start of the strip.
    const width = (list_hero.cells[0]?.width ?? 0) + list_hero.spaceX;
    list_hero.scrollBar.value = (heros.indexOf(detailHero!) - CARDS_BEFORE_SELECTED) * width;
  }
}
