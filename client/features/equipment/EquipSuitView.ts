/*
 * Shows the master level of the hero in `HeroDetailProxy`, the present and next bonus, each slot's
 * progress and the price of the next raise. Every refresh computes all of this anew from the
 * tables and the player's state, so the view keeps no copy. The raise button goes through
 * `EquipProxy`, which shows levels at once, and closing the screen sends those still waiting in
 * `StepProxy`.
 */
import {
  equipLevelCost,
  getCanLvUpEquipAndLv,
  heroEquips,
  heroMasterLevel,
  masterBonus,
} from '../../../common/rules/equipment.ts';
import { EQUIP_SLOTS, wornEquips } from '../../../common/rules/equipment-best.ts';
import { heroHints } from '../../../common/rules/hero-hints.ts';
import type { EquipSuitInfo } from '../../../common/tables/equipment.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { mark } from '../../ui/badges.ts';
import { TEXT_BAD, TEXT_GOOD } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { EquipSuitUI } from './EquipSuitUI.ts';
import { EQUIP_CHANGES } from './presentation.ts';

/**
 * The first line names the equipment level that the row asks for, the other three its bonuses.
 */
const bonusText = ({ equipLv, atk, def, hp }: EquipSuitInfo) =>
  [`(全身装备强化${equipLv}级)`, `攻击+${atk}`, `防御+${def}`, `生命+${hp}`].join('\n');

/** The strengthen master: the bonus that four worn pieces give by their lowest level, and one key to raise them. */
export class EquipSuitView extends screen(() => EquipSuitUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.btn_lv.clickHandler = () => this.raiseLowest();
    GameData.ReminderProxy.registerReminder(this, 'EQUIP', () => this.refreshSoon());
    GameData.GuideProxy.registerGuide('strengthen.raise', this.btn_lv);
    GameData.GuideProxy.registerGuide('strengthen.close', this.btn_close);
    this.refreshView();
  }

  protected override onOpened(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }

  protected override onClose(): void {
    // The back button and the shade both just shut the screen down, so sending here serves both.
    GameData.StepProxy.send();
  }

  protected override onClosed(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }

  refreshView(): void {
    const hero = GameData.HeroDetailProxy.detailHero;
    this.box_main.visible = !!hero;
    if (!hero) return;
    const { tables } = GameData;
    const level = heroMasterLevel(tables, player, hero.id);
    // At level 3 this reads rows 3 and 4. A missing `now` brings the prompt to strengthen, a
    // missing `next` the text for the highest level.
    const [now, next] = [level, level + 1].map(lv => masterBonus(tables, hero.id, lv));
    const worn = wornEquips(tables, player, hero.id);
    this.lab_level.text = `${level}`;
    this.lab_title1.text = `强化大师${level}级`;
    this.lab_desc1.text = now ? bonusText(now) : '强化装备\n可激活强化大师';
    this.lab_title2.text = `强化大师${next?.lv ?? level}级`;
    this.lab_desc2.text = next ? bonusText(next) : '强化大师\n已抵达最大等级';
    // Cells measure against the next row. At the highest level there is none, so they use the row
    // already reached; the `!` relies on one of the two existing.
    this.list_suit.show(EQUIP_SLOTS, (cell, slot) => cell.show(worn.get(slot), (next ?? now)!.equipLv));
    this.showCost(hero);
  }

  private showCost(hero: HeroInfo): void {
    const { tables } = GameData;
    const { gold } = player.user;
    const { equips, count } = getCanLvUpEquipAndLv(heroEquips(player, hero.id));
    // Pieces at the top level have no further price and are left out.
    const raisable = equips.filter(({ lv }) => lv < tables.item_lvup.gold.last());
    // The price covers `count` levels for each raisable piece: two pieces at 100 and 120 show 220,
    // even if the gold covers only one.
    const cost = raisable.reduce((sum, { lv }) => sum + equipLevelCost(tables, lv, count), 0);
    this.lab_gold.text = `${formatNum2Str(gold)}/${formatNum2Str(cost)}`;
    this.lab_gold.color = gold < cost ? TEXT_BAD : TEXT_GOOD;
    mark(this.btn_lv, heroHints(tables, player, hero).strengthen);
  }

  /**
   * The `!` on `detailHero` holds because `refreshView` hides the button's box when there is no
   * hero.
   */
  private raiseLowest(): void {
    const { tables, HeroDetailProxy, EquipProxy } = GameData;
    const { equips, count } = getCanLvUpEquipAndLv(heroEquips(player, HeroDetailProxy.detailHero!.id));
    // No return is needed, as the loop below has nothing to go through.
    if (equips.length === 0) UIManager.showToast('请先穿戴装备');
    for (const { id, tplId } of equips) {
      const slot = tables.equipment_basics.templates.named(tplId)!.type;
      // Each request spends gold before the next is checked, so earlier pieces have first claim on
      // it. A piece that gains no level doesn't bounce.
      if (EquipProxy.requestEquipLvUp(id, count)) this.list_suit.cellAt(slot)?.bounce();
    }
  }
}

export class EquipSuitViewMediator extends ScreenMediator<EquipSuitView> {
  override interests = [on(EQUIP_CHANGES, () => this.view.refreshSoon())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    EquipSuitView: object;
  }
}
