// Equipment: the statistics that it adds, and what its levels and steps cost.
import { SystemID } from '../ids.ts';
import { MSG_ERROR_CODE, type ResultCode } from '../result.ts';
import type { EquipSuitInfo } from '../tables/equipment.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { type Refusal, refuseCost } from './items.ts';
import type { EquipState, PlayerState, Statistics } from './player.ts';
import { NOTHING } from './statistics-sum.ts';

export function equipStatistics(tables: Tables, equip: EquipState, lv = equip.lv): Statistics {
  const template = tables.equipment_basics.templates.named(equip.tplId);
  if (!template) return NOTHING;
  return {
    hp: template.hp + lv * template.hp_per,
    atk: template.atk + lv * template.atk_per,
    def: template.def + lv * template.def_per,
  };
}

/** The one statistic that a piece adds: attack for weapons, defence for rings, life for clothes and helmets. */
export function mainStatistic({ atk, def }: Statistics): keyof Statistics {
  if (atk) return 'atk';
  return def ? 'def' : 'hp';
}

export function heroEquips(player: PlayerState, heroID: number): EquipState[] {
  const worn: EquipState[] = [];
  for (const equip of player.equips.values()) if (equip.hero === heroID) worn.push(equip);
  return worn;
}

const SLOTS = 4;

/** The strengthen-master level that a set of worn pieces gives: by its lowest level, and only with all slots filled. */
export function masterLevel(tables: Tables, career: number, worn: readonly EquipState[]): number {
  if (worn.length !== SLOTS) return 0;
  const lowest = Math.min(...worn.map(equip => equip.lv));
  let level = 0;
  for (const suit of tables.strengthen_master.suits.named(career)?.values() ?? [])
    if (suit.equipLv <= lowest) level = suit.lv;
  return level;
}

export function heroMasterLevel(tables: Tables, player: PlayerState, heroID: number): number {
  const career = tables.hero.information.get(heroID)?.occupation;
  return career ? masterLevel(tables, career, heroEquips(player, heroID)) : 0;
}

/** The bonus of a master level for a hero's career; none for level 0 and above the highest level. */
export function masterBonus(tables: Tables, heroID: number, level: number): EquipSuitInfo | undefined {
  const career = tables.hero.information.get(heroID)?.occupation ?? 0;
  return tables.strengthen_master.suits.get(career)?.get(level);
}

/** What the one-key level-up raises: the lowest pieces up to the next higher one, or all by one when they are equal. */
export function getCanLvUpEquipAndLv(worn: readonly EquipState[]): { equips: EquipState[]; count: number } {
  const levels = [...new Set(worn.map(equip => equip.lv))].sort((a, b) => a - b);
  const [lowest = 0, next = lowest + 1] = levels;
  return { equips: worn.filter(equip => equip.lv === lowest), count: next - lowest };
}

/** The gold cost of `count` level-ups, starting at level `lv`. */
export function equipLevelCost(tables: Tables, lv: number, count = 1): number {
  let gold = 0;
  for (let at = lv; at < lv + count; at++) gold += tables.item_lvup.gold.named(at) ?? 0;
  return gold;
}

/** A refusal, with the result code that the server answers it with. */
export interface EquipRefusal extends Refusal {
  readonly code: ResultCode;
}

const AT_MAX_LEVEL = { toast: '装备已达到最大等级', code: MSG_ERROR_CODE.eEC_Equip_MaxLv };
const ABOVE_PLAYER_LEVEL = { toast: '装备强化不能超过玩家等级。', code: MSG_ERROR_CODE.eEC_Equip_MoreThanPlayerLv };
const AT_LAST_STEP = { toast: '装备已达到最大品阶', code: MSG_ERROR_CODE.eEC_Equip_MaxLv };

function refuseEquipCost(player: PlayerState, cost: readonly ItemInfo[]): EquipRefusal | undefined {
  const refusal = refuseCost(player, cost);
  return refusal && { ...refusal, code: MSG_ERROR_CODE.eEC_Equip_NotEnoughThing };
}

/** Judges `count` levels as a whole: all of them must be allowed and paid for. */
export function refuseEquipLevel(
  tables: Tables,
  player: PlayerState,
  equip: EquipState,
  count = 1,
): EquipRefusal | undefined {
  const target = equip.lv + count;
  if (target > tables.item_lvup.gold.last()) return AT_MAX_LEVEL;
  if (player.user.lv < target) return ABOVE_PLAYER_LEVEL;
  return refuseEquipCost(player, [{ id: SystemID.GOLD, amount: equipLevelCost(tables, equip.lv, count) }]);
}

/** Judges a button for several levels: the player's level must cover all of them, the gold only the first. */
export function refuseEquipLevelsUpTo(
  tables: Tables,
  player: PlayerState,
  equip: EquipState,
  count: number,
): EquipRefusal | undefined {
  const isBelowMax = equip.lv < tables.item_lvup.gold.last();
  if (isBelowMax && player.user.lv < equip.lv + count) return ABOVE_PLAYER_LEVEL;
  return refuseEquipLevel(tables, player, equip);
}

export function refuseEquipStep(tables: Tables, player: PlayerState, equip: EquipState): EquipRefusal | undefined {
  const { stepOpenLv, steps } = tables.advanced_lvup;
  if (player.user.lv < stepOpenLv) {
    return { toast: `装备进阶系统${stepOpenLv}级开启`, code: MSG_ERROR_CODE.eEC_LessLevel };
  }
  const step = steps.get(equip.tplId);
  return step?.toStepID ? refuseEquipCost(player, step.cost) : AT_LAST_STEP;
}
