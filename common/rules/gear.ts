// Equipment, talismans and pets: what they add, what raising them costs.
import { getSystemType, SystemID } from '../ids.ts';
import type { TreasureTable } from '../tables/gear.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { type Refusal, refuse, refuseCost, sumItems } from './items.ts';
import type { EquipState, PlayerState, Statistics, TreasureState } from './player.ts';

export const NOTHING: Statistics = { hp: 0, atk: 0, def: 0 };

export function sumStatistics(parts: Iterable<Statistics | undefined>): Statistics {
  let hp = 0;
  let atk = 0;
  let def = 0;
  for (const part of parts) {
    if (!part) continue;
    hp += part.hp;
    atk += part.atk;
    def += part.def;
  }
  return { hp, atk, def };
}

export function equipStatistics(tables: Tables, equip: EquipState, lv = equip.lv): Statistics {
  const template = tables.equipment_basics.templates.named(equip.tplId);
  if (!template) return NOTHING;
  return {
    hp: template.hp + lv * template.hp_per,
    atk: template.atk + lv * template.atk_per,
    def: template.def + lv * template.def_per,
  };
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

/** The gold for `count` levels from `lv` on. */
export function equipLevelCost(tables: Tables, lv: number, count = 1): number {
  let gold = 0;
  for (let at = lv; at < lv + count; at++) gold += tables.item_lvup.gold.named(at) ?? 0;
  return gold;
}

export function refuseEquipLevel(
  tables: Tables,
  player: PlayerState,
  equip: EquipState,
  count = 1,
): Refusal | undefined {
  const target = equip.lv + count;
  if (target > tables.item_lvup.gold.last()) return refuse('装备已达到最大等级');
  if (player.user.lv < target) return refuse('装备强化不能超过玩家等级。');
  return refuseCost(player, [{ id: SystemID.GOLD, amount: equipLevelCost(tables, equip.lv, count) }]);
}

export function refuseEquipStep(tables: Tables, player: PlayerState, equip: EquipState): Refusal | undefined {
  const { stepOpenLv, steps } = tables.advanced_lvup;
  if (player.user.lv < stepOpenLv) return refuse('');
  const step = steps.get(equip.tplId);
  if (!step?.toStepID) return refuse('');
  return refuseCost(player, step.cost);
}

/** The table that holds a talisman's or a pet's template. */
export function treasureTable(tables: Tables, tplId: number): TreasureTable {
  return getSystemType(tplId) === 'PET' ? tables.pet_equip : tables.magic_equip;
}

export function treasureMaxLv(table: TreasureTable, quality: number): number {
  const costs = table.lvUpCost.named(quality);
  return costs ? costs.last() + 1 : 0;
}

export function treasureMaxStep(table: TreasureTable, tplId: number): number {
  const costs = table.stepCost.named(tplId);
  return costs ? costs.last() + 1 : 0;
}

/** What a level gives, together with the talents of all levels up to it. Above the highest level it stays the same. */
export function treasureLevelStatistics(table: TreasureTable, treasure: TreasureState, lv = treasure.lv): Statistics {
  const template = table.templates.named(treasure.tplId);
  if (!template) return NOTHING;
  const capped = Math.min(lv, treasureMaxLv(table, template.quality));
  const talents = table.lvExtraAttribute.named(treasure.tplId)?.talents;
  return sumStatistics([
    table.lvAttribute.named(template.quality)?.named(template.grow)?.named(capped),
    ...(talents ? [...talents.values()].filter(talent => talent.lv <= capped) : []),
  ]);
}

export function treasureStepStatistics(
  table: TreasureTable,
  treasure: TreasureState,
  step = treasure.step,
): Statistics {
  const template = table.templates.named(treasure.tplId);
  if (!template) return NOTHING;
  const capped = Math.min(step, treasureMaxStep(table, treasure.tplId));
  return table.stepAttribute.named(template.quality)?.named(template.grow)?.named(capped) ?? NOTHING;
}

export function treasureStatistics(tables: Tables, treasure: TreasureState): Statistics {
  const table = treasureTable(tables, treasure.tplId);
  return sumStatistics([treasureLevelStatistics(table, treasure), treasureStepStatistics(table, treasure)]);
}

/** What `count` levels from `lv` on cost. */
export function treasureLevelCost(table: TreasureTable, quality: number, lv: number, count = 1): ItemInfo[] {
  const costs = table.lvUpCost.named(quality);
  return sumItems(...Array.from({ length: count }, (_, index) => costs?.named(lv + index) ?? []));
}

export function refuseTreasureLevel(
  tables: Tables,
  player: PlayerState,
  treasure: TreasureState,
  count = 1,
): Refusal | undefined {
  const table = treasureTable(tables, treasure.tplId);
  const quality = table.templates.named(treasure.tplId)?.quality ?? 0;
  const target = treasure.lv + count;
  if (player.user.lv < table.openLv) return refuse('未达到开放等级');
  if (target > treasureMaxLv(table, quality)) return refuse('已达到最大等级');
  if (player.user.lv < (table.lvLimit.get(target) ?? 0)) return refuse('玩家等级不足');
  return refuseCost(player, treasureLevelCost(table, quality, treasure.lv, count));
}

export function refuseTreasureStep(tables: Tables, player: PlayerState, treasure: TreasureState): Refusal | undefined {
  const table = treasureTable(tables, treasure.tplId);
  if (player.user.lv < table.openLv) return refuse('未达到开放等级');
  if (treasure.step >= treasureMaxStep(table, treasure.tplId)) return refuse('已达到最大阶级');
  if (player.user.lv < (table.stepLimit.get(treasure.step + 1) ?? 0)) return refuse('玩家等级不足');
  return refuseCost(player, table.stepCost.named(treasure.tplId)?.named(treasure.step) ?? []);
}
