/*
 * Runs the hero hub: it shows the hero held in `HeroDetailProxy.detailHero` and sends taps on
 * gear, treasures and growth buttons to the screens that deal with them. The selection lives in
 * the proxy, and the view reads it afresh on each access instead of keeping a copy. Changes arrive
 * both as reminders registered in `createChildren` and as messages heard by the mediator. Both
 * lead through `refreshSoon` to an update of the same hero, while the hero strip calls
 * `refreshView` for a full redraw.
 */
import { GuideActionCustom } from '../../../common/enums/guide.ts';
import { heroEquips, heroMasterLevel, refuseEquipStep } from '../../../common/rules/equipment.ts';
import {
  bestEquip,
  betterEquips,
  betterTreasure,
  EQUIP_SLOTS,
  type TreasureKind,
  treasureOpenLv,
  treasureSlot,
  WEAPON_SLOT,
  wornEquips,
} from '../../../common/rules/equipment-best.ts';
import { heroHints } from '../../../common/rules/hero-hints.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { mark } from '../../ui/badges.ts';
import { showHeroStars } from '../../ui/common/stars.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { HeroStrongViewType, isGrowthOpen } from './growth.ts';
import { HeroDetailUI } from './HeroDetailUI.ts';
import { gearChanges, growthChanges, heroMessages } from './refresh-triggers.ts';
import { wearBest } from './wearBest.ts';

/**
 * `break` is a reserved word and cannot name a variable, hence `breakUp`.
 */
const { lv, star, break: breakUp } = HeroStrongViewType;

/** The screens for viewing, choosing and obtaining a talisman or a pet. */
const treasureScreens = {
  talismans: {
    look: (id: number) => UIManager.startup('TalismanView', { talismanID: id }),
    choose: () => UIManager.startup('TalismanReplaceView', { mode: 1 }),
    // Talismans and pets share this screen and differ in `viewType`; `openSlot` opens it for gear
    // without one.
    find: () => UIManager.startup('GetEquipView', { viewType: 'Talisman' }),
  },
  pets: {
    look: (id: number) => UIManager.startup('PetView', { petID: id }),
    choose: () => UIManager.startup('PetReplaceView', { mode: 1 }),
    find: () => UIManager.startup('GetEquipView', { viewType: 'Pet' }),
  },
} as const;

/** The hero hub: one hero's gear and statistics, and the buttons for its upgrades. The bottom strip picks the hero. */
export class HeroDetailView extends screen(() => HeroDetailUI)<{ guideAction?: GuideActionCustom }> {
  /**
   * The index is the slot number, so the order matters: `box_equip3` is slot 2. Field initialisers
   * run after the base constructor, so the boxes must exist by then and `createChildren` must run
   * later.
   */
  private readonly slots = [this.box_equip1, this.box_equip2, this.box_equip3, this.box_equip4];

  protected override createChildren(): void {
    this.btn_exit.clickHandler = () => this.closeView();
    // Drops any argument, so `isUpdate` stays false and the hero's picture is reset.
    this.box_list.refreshHandler = () => this.refreshView();
    this.btn_upgradelv.clickHandler = () => this.raise(lv);
    this.btn_upgradestar.clickHandler = () => this.raise(star);
    this.btn_break.clickHandler = () => this.raise(breakUp);
    this.btn_forging.clickHandler = () => this.forge();
    this.btn_equipsuit.clickHandler = () => UIManager.startup('EquipSuitView');
    // The hero can be taken as present, because `box_main`, which holds this button, is hidden
    // while none is selected.
    this.btn_puton.clickHandler = () => wearBest(this.hero!);
    for (const [slot, cell] of this.slots.entries()) onTap(cell, () => this.openSlot(slot));
    onTap(this.box_bagTalisman, () => this.openTreasure('talismans'));
    onTap(this.box_talisman, () => this.openTreasure('talismans'));
    onTap(this.box_pet, () => this.openTreasure('pets'));
    for (const type of [...growthChanges, ...gearChanges]) {
      GameData.ReminderProxy.registerReminder(this, type, () => this.refreshSoon());
    }
    this.registerGuides();
    this.refreshView();
  }

  protected override onOpened(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
    if (this.params.guideAction === GuideActionCustom.Equip) GameData.GuideProxy.startupSpecialGuide(this.btn_forging);
  }

  /**
   * Half of the height beyond the design height goes to the boards: 200 px extra gives 404 + 100 =
   * 504. `max` keeps a shorter screen at 404, the height that `HeroFactsView` is laid out for.
   */
  protected override onResize(): void {
    // On a tall phone, the information boards take the extra height.
    this.box_info.height = 404 + Math.max(0, (this.height - GameData.designHeight) / 2);
  }

  override refreshSoon(): void {
    // Waits for the end of the frame, so that the redraw sees the data after the frame's other
    // changes. The `true` is `isUpdate`.
    clock.atFrameEnd(this, this.refreshView, [true]);
  }

  /** With `isUpdate` the hero is the same as before: numbers count to their new values and its animation continues. */
  refreshView(isUpdate = false): void {
    const { hero } = this;
    for (const part of [this.box_main, this.box_name, this.list_star, this.box_info]) part.visible = !!hero;
    // Comes before the early return, because the strip is needed even when no hero is selected.
    this.box_list.refresh();
    if (!hero) return;
    if (!isUpdate) this.box_hero.reset(hero.id);
    this.box_heroName.show(hero.id);
    showHeroStars(this.list_star, hero.star);
    this.box_info.show(hero, isUpdate);
    this.showEquips(hero, isUpdate);
    this.showTreasures(hero);
    this.showHints(hero);
  }

  private showEquips({ id }: HeroInfo, isUpdate: boolean): void {
    const { tables } = GameData;
    const worn = wornEquips(tables, player, id);
    for (const slot of EQUIP_SLOTS) {
      const cell = this.slots[slot]!;
      const equip = worn.get(slot);
      // An empty cell is also told whether the player has something to put into it.
      if (equip) cell.showEquip(equip, isUpdate);
      else cell.showEmpty(slot, !!bestEquip(tables, player, id, slot));
      // Runs for empty slots too, which clears a mark left by the hero shown before.
      mark(cell, !!equip && !refuseEquipStep(tables, player, equip));
    }
    const { GuideProxy } = GameData;
    // The weapon may have gone since the last refresh, so the old registration is dropped first
    // and the guide cannot point at an empty cell.
    GuideProxy.unregisterGuide(this.box_equip1);
    if (worn.has(WEAPON_SLOT)) {
      GuideProxy.registerGuide('hero.weapon', this.box_equip1, {
        handler: () => this.openSlot(WEAPON_SLOT),
        autoStart: true,
      });
    }
    this.lab_equipsuitlv.text = `${heroMasterLevel(tables, player, id)}级`;
  }

  private showTreasures(hero: HeroInfo): void {
    this.box_bagTalisman.show('talismans', hero);
    this.box_pet.show('pets', hero);
    const talisman = player.talismans.get(hero.talismanID);
    // The talisman appears twice: in its gear cell, and floating beside the hero only while one is
    // worn.
    this.box_talisman.visible = !!talisman;
    if (talisman) this.img_talisman.skin = getItemIcon(talisman.tplId);
  }

  private showHints(hero: HeroInfo): void {
    // Worked out once and shared by the eight marks below.
    const hints = heroHints(GameData.tables, player, hero);
    mark(this.btn_upgradelv, hints.level);
    mark(this.btn_upgradestar, hints.star);
    mark(this.btn_break, hints.break);
    mark(this.btn_forging, hints.forge);
    mark(this.btn_equipsuit, hints.strengthen);
    mark(this.btn_puton, hints.wear);
    mark(this.box_bagTalisman, hints.talisman);
    mark(this.box_pet, hints.pet);
    // Shows whether the upgrade is open for the player; `raise` checks it again on a tap.
    this.btn_upgradestar.gray = !isGrowthOpen(star);
    this.btn_break.gray = !isGrowthOpen(breakUp);
  }

  /**
   * Undefined before a hero is picked and again after `closeView`.
   */
  private get hero(): HeroInfo | undefined {
    return GameData.HeroDetailProxy.detailHero;
  }

  /** Closes the hub and clears the selection, so that it next opens on the first hero. */
  private closeView(): void {
    this.leave();
    GameData.HeroDetailProxy.detailHero = undefined;
  }

  private raise(type: HeroStrongViewType): void {
    if (isGrowthOpen(type, true)) this.goTo('HeroStrongView', { type });
  }

  private forge(): void {
    // Opens the first piece that the hero wears. With none, the index gives `undefined` and the
    // player is told to put on gear.
    const equip = heroEquips(player, this.hero!.id)[0];
    if (equip) UIManager.startup('EquipView', { equipID: equip.id });
    else UIManager.showToast('请先穿戴装备，开启锻造功能');
  }

  /**
   * A worn piece opens its own screen, an empty slot with something to wear opens the choice, and
   * otherwise the player is shown where to get gear.
   */
  private openSlot(slot: number): void {
    const { id } = this.hero!;
    const worn = wornEquips(GameData.tables, player, id).get(slot);
    if (worn) UIManager.startup('EquipView', { equipID: worn.id });
    else if (bestEquip(GameData.tables, player, id, slot)) UIManager.startup('ReplaceEquipView', { type: slot });
    else UIManager.startup('GetEquipView');
  }

  private openTreasure(kind: TreasureKind): void {
    const hero = this.hero!;
    const { tables } = GameData;
    const { look, choose, find } = treasureScreens[kind];
    const openLv = treasureOpenLv(tables, kind);
    // `kind` is both the name of the player's collection and the key of the screens, while
    // `treasureSlot` names the hero's field that holds the worn item's id.
    const worn = player[kind].get(hero[treasureSlot[kind]]);
    // The order decides the case: below the opening level there is only a toast, and the choice of
    // another item is offered only when none is worn.
    if (!GameData.UserProxy.hasLv(openLv)) UIManager.showToast(`${openLv}级开启`);
    else if (worn) look(worn.id);
    else if (betterTreasure(tables, player, kind, hero)) choose();
    else find();
  }

  /** Registers the controls that the tutorial's steps point at. */
  private registerGuides(): void {
    const { GuideProxy } = GameData;
    const { btn_exit, btn_puton, btn_equipsuit, btn_upgradelv } = this;
    GuideProxy.registerGuide('hero.levels', btn_upgradelv);
    GuideProxy.registerGuide('hero.strengthen', btn_equipsuit);
    GuideProxy.registerGuide('hero.close', btn_exit);
    // A lesson that starts again after a reload may find the hero dressed.
    const isNeedless = () => betterEquips(GameData.tables, player, this.hero!.id).length === 0;
    // Passed as a function, so it is evaluated for the hero selected when the tutorial asks. At
    // registration there may be no hero yet.
    GuideProxy.registerGuide('hero.wearBest', btn_puton, { isNeedless });
  }
}

export class HeroDetailViewMediator extends ScreenMediator<HeroDetailView> {
  /**
   * `EQUIP_LEVEL_UP` is added to the shared list because the hub also shows figures and marks that
   * depend on gear levels.
   */
  override interests = [on([...heroMessages, 'EQUIP_LEVEL_UP'], () => this.view.refreshSoon())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    HeroDetailView: { guideAction?: GuideActionCustom };
  }
}
