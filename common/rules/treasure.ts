// Talismans and pets (together: treasures): the statistics that they add, and what their levels and steps cost.
import { getSystemType } from '../ids.ts';
import type { TreasureTable } from '../tables/treasure.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { type Refusal, refuse, refuseCost, sumItems } from './items.ts';
import type { PlayerState, Statistics, TreasureState } from './player.ts';
import { NOTHING, sumStatistics } from './statistics-sum.ts';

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

/** The statistics from a treasure's level, including all talents up to it. Levels are capped at the maximum. */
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

/** The total cost of `count` level-ups, starting at level `lv`. */
export function treasureLevelCost(table: TreasureTable, quality: number, lv: number, count = 1): ItemInfo[] {
  const costs = table.lvUpCost.named(quality);
  return sumItems(...Array.from({ length: count }, (_, index) => costs?.named(lv + index) ?? []));
}

/** The cost of the next step; empty at the last. An entry with the template's own id stands for spare copies. */
export const treasureStepCost = (table: TreasureTable, { tplId, step }: TreasureState): readonly ItemInfo[] =>
  table.stepCost.named(tplId)?.get(step) ?? [];

/** How many spare copies the next step consumes. */
export const treasureStepCopies = (table: TreasureTable, treasure: TreasureState): number =>
  treasureStepCost(table, treasure).find(({ id }) => id === treasure.tplId)?.amount ?? 0;

/** The highest treasure level that a player's level allows. */
export const treasureLimitLv = (table: TreasureTable, playerLv: number): number =>
  [...table.lvLimit].findLast(([, neededLv]) => neededLv <= playerLv)?.[0] ?? 0;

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
  return refuseCost(player, treasureStepCost(table, treasure));
}
