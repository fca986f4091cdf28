/*
 * Lets the player tap heroes in a pick list to make them assistants, and redraws the sites, the
 * combination panel and the counts from the shared player model. A tap goes through toggle, which
 * sends a request through the formation and calls refreshView at once; server messages reach the
 * same refreshView through the mediator. The counts are computed before anything is drawn, since
 * the pick list's cells read them. The pick list is filled and ordered once, when the view is
 * built, and later refreshes only redraw its cells.
 */
import { maxAssistants } from '../../../common/rules/formation.ts';
import { combinations, completionCounts, missingHeroes } from '../../../common/rules/hero-fetters.ts';
import type { CombinationInfo } from '../../../common/tables/hero.ts';
import { GameData } from '../../app/GameData.ts';
import { sortArrayWithKeys } from '../../app/lists.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { showRoster } from '../../ui/formation/HeroPickItemView.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getHeroAvatar, getTranslucentQualityBg } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { AssistantCombinationItemUI, AssistantUI } from './AssistantUI.ts';

/**
 * Stands behind each site without a hero, whether the site is open or still locked.
 */
const EMPTY_SITE = 'res/common/bg/kongkuang.png';
const HEADING_HEIGHT_PX = 46;

/** A fighter's id, which heads its combinations, or a combination. */
type PanelEntry = number | CombinationInfo;

/**
 * One row of the combination panel. The layout holds a heading box and a combination box, and show
 * turns on exactly one of them, so the same row can serve both sorts of entry.
 */
class PanelEntryView extends viewOf(() => AssistantCombinationItemUI) {
  show(entry: PanelEntry, isJustCompleted: boolean): void {
    const templates = GameData.tables.hero.information;
    const isHeading = typeof entry === 'number';
    this.box_type.visible = isHeading;
    this.box_normal.visible = !isHeading;
    if (isHeading) {
      this.lab_hero.text = templates.named(entry)!.name;
      this.height = HEADING_HEIGHT_PX;
      // A heading is a bare id and has no heros to read, so it must not reach the lines below.
      return;
    }
    // The row takes its quality from the combination's first hero. Both lookups are asserted, so
    // heros must not be empty and its first id must be in the table.
    this.box_normal.show(entry, templates.named(entry.heros[0]!)!.quality, true);
    if (isJustCompleted) tweens.from<Node>(this.box_normal, { zoom: 0.7 }, 400, 'backOut');
  }
}

/** Puts heroes on the assistant sites, and shows which of the fighters' combinations they complete. */
export class AssistantView extends screen(() => AssistantUI) {
  /**
   * Fetched once and kept, so later refreshes see changes only because the model updates this same
   * object.
   */
  private readonly formation = GameData.BattleArrayProxy.getBattleArray();
  /** By hero id, how many combinations the hero would complete by joining. */
  private canEffectiveNumDic = new Map<number, number>();
  /** The deployed heroes that the combination panel was last drawn for, as "902001,902017". */
  private drawnFor: string | undefined;
  /**
   * The combinations found complete at the last drawing. It is undefined until the first one,
   * which keeps that drawing from treating old combinations as new.
   */
  private completed: ReadonlySet<PanelEntry> | undefined;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_resonate.clickHandler = () => this.goTo('ResonateView');
    // This must come before showHeroes, which sorts by the counts that refreshView computes.
    this.refreshView();
    this.showHeroes();
  }

  refreshView(): void {
    const { tables, UserProxy } = GameData;
    this.btn_resonate.gray = !UserProxy.hasLv(tables.hero_fetter.resonateOpenLv);
    this.canEffectiveNumDic = completionCounts(tables, player);
    this.showSites();
    this.showCombinations();
    this.list_hero.refresh();
  }

  /**
   * Draws a cell for each entry of siteOpenLv, which must list the sites in the order they open.
   * With 3 open sites and 2 assistants, cells 0 and 1 show heroes, cell 2 shows img_add, and the
   * rest show the level that opens them.
   */
  private showSites(): void {
    const { tables } = GameData;
    const assistants = [...player.assistants.values()];
    const openSites = maxAssistants(tables, player.user.lv);
    this.list_battle_array.show([...tables.hero_fetter.siteOpenLv.values()], (cell, openLv, index) => {
      const isOpen = index < openSites;
      // An open site beyond the last assistant looks up id 0. An id that the table lacks counts as
      // no hero, so the site is drawn as free.
      const hero = isOpen ? tables.hero.information.get(assistants[index] ?? 0) : undefined;
      cell.img_bg.skin = hero ? getTranslucentQualityBg(hero.quality) : EMPTY_SITE;
      cell.img_hero.skin = hero ? getHeroAvatar(hero.res_id) : '';
      cell.img_add.visible = isOpen && !hero;
      cell.lab_lv.text = isOpen ? '' : `${openLv}级\n开 启`;
    });
  }

  /**
   * Builds one flat list for the panel: each fighter's id, then its combinations. If fighter 5 has
   * combinations A and B and fighter 8 has none, the list is 5, A, B.
   */
  private showCombinations(): void {
    const fighters = [...this.formation.battleHeroes.values()];
    // The server's reply follows each tap at once, and would cut short the lighting up.
    const deployed = [...fighters, ...player.assistants.values()].join();
    if (deployed === this.drawnFor) return;
    this.drawnFor = deployed;

    const { byHero } = combinations(GameData.tables);
    // A fighter without combinations gets no heading either.
    const entries = fighters.flatMap((id): PanelEntry[] => (byHero.has(id) ? [id, ...byHero.get(id)!] : []));
    const completed = new Set(
      entries.filter(entry => typeof entry !== 'number' && !missingHeroes(player, entry).length),
    );
    // Compares by object identity: after a drawing with A complete, one with A and B complete
    // yields only B. A combination that was broken up and is completed again counts as new.
    const justCompleted = [...completed].filter(entry => this.completed && !this.completed.has(entry));
    this.completed = completed;
    if (justCompleted.length) GameData.SoundProxy.playSound(ResManifest.getBuffSound);

    const { panel_combination } = this;
    panel_combination.reset();
    // The render function closes over this drawing's entries, so it is replaced before setArray
    // hands over the new list.
    panel_combination.setRender(PanelEntryView, (cell, i) =>
      cell.show(entries[i]!, justCompleted.includes(entries[i]!)),
    );
    panel_combination.setArray(entries);
  }

  /** Fills the pick list. It is ordered only here, so that no cell moves away under the player's finger. */
  private showHeroes(): void {
    const { HeroDetailProxy, BattleArrayProxy } = GameData;
    // Reads the field at call time, so cells redrawn after a refresh show the new counts although
    // the list was filled earlier.
    const countOf = (id: number) => this.canEffectiveNumDic.get(id) ?? 0;
    HeroDetailProxy.sortHeroList();
    // filter makes a new array, so the sorting below leaves the model's own list alone.
    const heroes = HeroDetailProxy.heros.filter(({ id }) => !this.formation.hasHero(id));
    // The keys are negated to put larger values first: assistants (-1) before the others (0), then
    // a count of 3 (-3) before a count of 1 (-1).
    sortArrayWithKeys(heroes, [({ id }) => -Number(this.formation.hasAssistantHero(id)), ({ id }) => -countOf(id)]);
    showRoster(
      this.list_hero,
      heroes,
      (cell, hero) => {
        cell.box_hero.show(hero, { isInLineup: BattleArrayProxy.isInBattleArray(hero.id) });
        cell.lab_combination.text = countOf(hero.id) ? `可激活羁绊+${countOf(hero.id)}` : '';
      },
      hero => this.toggle(hero),
    );
  }

  private toggle({ id }: HeroInfo): void {
    const { formation } = this;
    // Fighters were left out when the list was filled, but the list is not filled again, so a hero
    // may have become one since.
    if (formation.hasHero(id)) UIManager.showToast('英雄在主阵上呀');
    else if (formation.hasAssistantHero(id)) formation.requestRemoveAssistantHero(id);
    else formation.requestAssistantHero(id, true);
    this.refreshView();
  }
}

/**
 * Messages after which the assistants or their resonance may look different. ResonateViewMediator
 * listens to them too, so an entry added here reaches both screens.
 */
export const assistantMessages = [
  's2c_update_player_battlearray_notify',
  's2c_hero_fetter_data_notify',
  's2c_hero_fetter_support_update_response',
  's2c_hero_resonate_lev_upgrade_response',
] as const;

export class AssistantViewMediator extends ScreenMediator<AssistantView> {
  override interests = [on(assistantMessages, () => this.view.refreshView())];
}

/**
 * Merges the screen into the map of known screens. The type object asks the caller for no
 * particular parameter.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    AssistantView: object;
  }
}
