// Equipment: the statistics that it adds, and what its levels and steps cost.
import { SystemID } from '../ids.ts';
import type { Tables } from '../tables.ts';
import { type Refusal, refuse, refuseCost } from './items.ts';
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

/** The gold cost of `count` level-ups, starting at level `lv`. */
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
