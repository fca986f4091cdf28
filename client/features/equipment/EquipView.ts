/*
 * Shows one piece, chosen by `params.equipID`, and turns taps into requests to `EquipProxy`. That
 * id is the only selection state: the `equip` getter looks the record up anew, and choosing
 * another slot rewrites the id in place. Notices and reminders lead to `refreshSoon`, which
 * redraws at the end of the frame as an update, while opening and choosing redraw at once. Levels
 * gather in `StepProxy`, so leaving a piece by another slot or by closing sends them first.
 */
import { SystemID } from '../../../common/ids.ts';
import {
  equipLevelCost,
  equipStatistics,
  heroEquips,
  mainStatistic,
  refuseEquipLevel,
  refuseEquipStep,
} from '../../../common/rules/equipment.ts';
import { EQUIP_SLOTS } from '../../../common/rules/equipment-best.ts';
import type { EquipState } from '../../../common/rules/player.ts';
import type { EquipTemplateInfo } from '../../../common/tables/equipment.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { player } from '../../model/player.ts';
import { mark } from '../../ui/badges.ts';
import { TEXT_BAD, TEXT_PLAIN } from '../../ui/common/styles.ts';
import { getOccupationPath, getQualityColorOnPaper } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { EquipUI } from './EquipUI.ts';
import { EQUIP_CHANGES, QUALITY_NAMES, SLOT_NAMES, STATISTIC_LOOKS } from './presentation.ts';
import { showQualityStars } from './quality-stars.ts';

/**
 * Undefined for an id that the table lacks, which the callers use to detect a missing piece or a
 * missing next step.
 */
const templateOf = (tplId: number) => GameData.tables.equipment_basics.templates.get(tplId);
/**
 * These two ask the same rules as the proxy does before a request, so a mark agrees with what a
 * tap would be allowed.
 */
const canUpLv = (equip: EquipState) => !refuseEquipLevel(GameData.tables, player, equip);
const canUpStep = (equip: EquipState) => !refuseEquipStep(GameData.tables, player, equip);

/** A piece's statistic at a level: what its template gives, and what the levels add. */
function statisticOf(equip: EquipState, lv = equip.lv) {
  // The main statistic is chosen at the asked level, and the base is then read for that same one
  // at level 0. A total of 130 over a base of 100 gives 30 added.
  const statistics = equipStatistics(GameData.tables, equip, lv);
  const which = mainStatistic(statistics);
  const base = equipStatistics(GameData.tables, equip, 0)[which];
  const total = statistics[which];
  return { caption: `${STATISTIC_LOOKS[which].name}:`, base, total, added: total - base };
}

/** One worn piece: here it gains levels and steps, is taken off or changed. The row at the foot chooses the piece. */
export class EquipView extends screen(() => EquipUI)<{ equipID: number }> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.closeView();
    // The shade goes through `closeView` like the back button, so that waiting levels are sent.
    this.box_bg.on('click', this, this.closeView);
    this.btn_lv.clickHandler = () => this.raise(1);
    this.btn_lv5.clickHandler = () => this.raise(5);
    // The id is read at the tap, not when the handler is made, because `selectSlot` may have
    // changed it.
    this.btn_step.clickHandler = () => GameData.EquipProxy.requestStepUp(this.params.equipID);
    this.btn_takeoff.clickHandler = () => this.takeOff();
    this.btn_change.clickHandler = () => this.change();
    this.list_equip.selectable = true;
    this.list_equip.selectHandler = index => this.selectSlot(index);
    UIManager.addTipItem(this.icon_money, SystemID.GOLD);
    GameData.ReminderProxy.registerReminder(this, 'EQUIP', () => this.refreshSoon());
    // A player who has already spent the materials has learnt this lesson.
    const isNeedless = () => !this.equip || !canUpStep(this.equip);
    GameData.GuideProxy.registerGuide('equip.stepUp', this.btn_step, { isNeedless });
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  override onParams(): void {
    this.refreshView();
  }

  protected override onOpened(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }

  protected override onClosed(): void {
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }

  override refreshSoon(): void {
    // The `true` marks a change to the piece already in view. `onOpen`, `onParams` and
    // `selectSlot` call `refreshView` without it, since a roll from another piece's number would
    // mean nothing.
    clock.atFrameEnd(this, this.refreshView, [true]);
  }

  /** With `isUpdate` the same piece has changed, and its statistic rolls to the new value. */
  refreshView(isUpdate = false): void {
    const { equip } = this;
    const template = equip && templateOf(equip.tplId);
    // Without a record or a template the main box disappears, and the stale texts inside it are
    // left alone.
    this.box_main.visible = !!template;
    if (!equip || !template) return;
    this.box_topmenu.refreshView();
    this.showDetail(equip, template, isUpdate);
    this.showLevelUp(equip);
    this.showStepUp(equip);
    this.showSlots();
  }

  private showDetail(equip: EquipState, template: EquipTemplateInfo, isUpdate: boolean): void {
    const { caption, base, added } = statisticOf(equip);
    this.box_forge.show(template);
    this.lab_name.text = template.name;
    this.img_career.skin = getOccupationPath(template.career);
    this.lab_type.text = SLOT_NAMES[template.type]!;
    this.lab_step.text = QUALITY_NAMES[template.quality]!;
    this.lab_name.color = this.lab_type.color = this.lab_step.color = getQualityColorOnPaper(template.quality);
    this.lab_lv.text = `${equip.lv}/${GameData.tables.item_lvup.gold.last()}`;
    this.lab_property.text = caption;
    this.lab_propertyNum.text = `${base}`;
    UIManager.addNumberChangeEffect(this.lab_addProperty, added, {
      stepScale: isUpdate ? 0 : -1,
      // At level 0 nothing has been added, and the label stays blank instead of reading "+0".
      formatHandler: value => (value ? `+${value}` : ''),
    });
  }

  private showLevelUp(equip: EquipState): void {
    const { tables, ItemProxy } = GameData;
    const maxLv = tables.item_lvup.gold.last();
    const isMax = equip.lv >= maxLv;
    // The preview is one level ahead but stops at the top, so no statistic is asked for beyond the
    // table.
    const { caption, base, total, added } = statisticOf(equip, Math.min(equip.lv + 1, maxLv));
    const gold = isMax ? 0 : equipLevelCost(tables, equip.lv);
    this.lab_lvMax.visible = this.btn_lv.gray = this.btn_lv5.gray = isMax;
    // At the top level these must be hidden: with a maximum of 100, the text written next would
    // read "101/100".
    this.lab_newLv.visible = this.lab_newAddProperty.visible = !isMax;
    this.lab_newLv.text = `${equip.lv + 1}/${maxLv}`;
    this.lab_newProperty.text = caption;
    // Below the top, base and gain stand apart. If a piece has a base of 200 and gains 5 a level,
    // level 10 shows "200" and "+55" for level 11. At the top the gain is hidden, so the total
    // stands alone.
    this.lab_newPropertyNum.text = `${isMax ? total : base}`;
    this.lab_newAddProperty.text = `+${added}`;
    this.lab_money.text = `${gold}`;
    this.lab_money.color = ItemProxy.hasEnoughItem(SystemID.GOLD, gold) ? TEXT_PLAIN : TEXT_BAD;
    mark(this.btn_lv, canUpLv(equip));
  }

  private showStepUp(equip: EquipState): void {
    // A piece without a further step falls back to id 0 and no cost. This relies on 0 naming no
    // template, which leaves `next` undefined.
    const { toStepID = 0, cost = [] } = GameData.tables.advanced_lvup.steps.get(equip.tplId) ?? {};
    const next = templateOf(toStepID);
    const { caption, total } = statisticOf(equip);
    this.lab_stepMax.visible = this.lab_nocost.visible = this.btn_step.gray = !next;
    // These parts describe the next step only. They are hidden before the early return below, so
    // nothing of an earlier piece lingers.
    for (const part of [this.list_cost, this.lab_newStep, this.list_star, this.img_addStep, this.lab_newStepProperty]) {
      part.visible = !!next;
    }
    this.lab_stepProperty.text = caption;
    this.lab_oldStepProperty.text = `${total}`;
    mark(this.btn_step, canUpStep(equip));
    if (!next) return;
    this.lab_newStep.text = QUALITY_NAMES[next.quality]!;
    this.lab_newStep.color = getQualityColorOnPaper(next.quality);
    showQualityStars(this.list_star, next);
    // The next step is previewed at the present level on a copy. Writing `tplId` to `equip` itself
    // would alter the record that the proxy holds.
    this.lab_newStepProperty.text = `${statisticOf({ ...equip, tplId: next.id }).total}`;
    this.list_cost.show(cost, (cell, item) => cell.show(item));
  }

  private showSlots(): void {
    // Taken once for the whole row, as the getter filters and sorts at each read.
    const { worn } = this;
    this.list_equip.show(EQUIP_SLOTS, (cell, _, index) => {
      // The index counts within `worn`, as it does in `selectSlot`, so a tap chooses the piece
      // that its cell shows.
      const equip = worn[index];
      mark(cell, !!equip && (canUpLv(equip) || canUpStep(equip)));
      if (!equip) return cell.showVacant();
      cell.showEquip(equip);
      cell.showStarPlaces(equip);
      cell.img_selected.visible = equip.id === this.params.equipID;
    });
  }

  private get equip(): EquipState | undefined {
    return GameData.EquipProxy.getEquip(this.params.equipID);
  }

  /** What the shown hero wears, in the order of the slots: template ids ascend with the slot. */
  private get worn(): EquipState[] {
    const hero = GameData.HeroDetailProxy.detailHero;
    return hero ? heroEquips(player, hero.id).sort((a, b) => a.tplId - b.tplId) : [];
  }

  private selectSlot(index: number): void {
    const equip = this.worn[index];
    if (!equip) return;
    // Changing the id in place moves the buttons, the getter and the selection frame to the new
    // piece together.
    this.params.equipID = equip.id;
    // Send the levels of the piece being left before showing the other.
    GameData.StepProxy.send();
    this.refreshView();
  }

  private raise(levels: number): void {
    // The smith strikes if at least one level was gained: asking for 5 with gold for 3 still
    // counts.
    if (GameData.EquipProxy.requestEquipLvUp(this.params.equipID, levels)) this.box_forge.strike();
  }

  private takeOff(): void {
    GameData.EquipProxy.requestTakeOff(this.params.equipID);
    // Closes without waiting for the server's answer.
    UIManager.shutdown(this);
  }

  private change(): void {
    // The `!` holds because the button lies in `box_main`, hidden when there is no piece. Both ids
    // are read before the screen shuts down.
    const { id: equipID, tplId } = this.equip!;
    UIManager.shutdown(this);
    UIManager.startup('ReplaceEquipView', { type: templateOf(tplId)!.type, equipID });
  }

  private closeView(): void {
    GameData.StepProxy.send();
    UIManager.shutdown(this);
  }
}

export class EquipViewMediator extends ScreenMediator<EquipView> {
  override interests = [on(EQUIP_CHANGES, () => this.view.refreshSoon())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    EquipView: { equipID: number };
  }
}
