// What recycling one hero, piece of equipment, talisman or pet gives back. Ids keep the order in which they first occur.
import { getSystemType, SystemID } from '../ids.ts';
import type { TreasureTemplateInfo } from '../tables/treasure.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { equipLevelCost } from './equipment.ts';
import { breakCost, levelsCost, starCost } from './hero-growth.ts';
import { sumItems } from './items.ts';
import type { EquipState, HeroState, TreasureState } from './player.ts';
import { treasureLevelCost, treasureTable } from './treasure.ts';

export const multiplyItems = (items: readonly ItemInfo[], times: number): ItemInfo[] =>
  items.map(({ id, amount }) => ({ id, amount: amount * times }));

/** The numbers from `first` up to, but without, `end`. */
const range = (first: number, end: number) => Array.from({ length: end - first }, (_, index) => first + index);

/** Everything that a hero's levels, stars and breakthroughs have cost. */
export function heroReturns(tables: Tables, hero: HeroState): ItemInfo[] {
  return sumItems(
    levelsCost(tables, 1, hero.lv - 1),
    ...range(1, hero.star).map(star => starCost(tables, { ...hero, star })),
    ...range(0, hero.breakStep).map(breakStep => breakCost(tables, { ...hero, breakStep })),
  );
}

/** The step costs of all earlier templates of a chain, the latest first. */
function chainCost(tables: Tables, tplId: number): ItemInfo[] {
  const step = [...tables.advanced_lvup.steps.values()].find(({ toStepID }) => toStepID === tplId);
  return step ? [...step.cost, ...chainCost(tables, step.id)] : [];
}

/** Meteorites, the gold of the levels, and the steps of the whole chain, even if the piece was found that way. */
export function equipReturns(tables: Tables, { tplId, lv }: EquipState): ItemInfo[] {
  const gold = { id: SystemID.GOLD, amount: equipLevelCost(tables, 0, lv) };
  return sumItems(tables.equip_resolve.makeUp, [gold], chainCost(tables, tplId));
}

/**
 * The materials of a talisman's or pet's levels and steps. The treasure itself, and each copy that its steps have
 * consumed, becomes what `convert` says.
 */
export function treasureReturns(
  tables: Tables,
  { tplId, lv, step }: TreasureState,
  convert: (template: TreasureTemplateInfo) => readonly ItemInfo[],
): ItemInfo[] {
  const table = treasureTable(tables, tplId);
  const quality = table.templates.named(tplId)?.quality ?? 0;
  const steps = range(0, step).map(at => table.stepCost.named(tplId)?.named(at) ?? []);
  const spent = sumItems(treasureLevelCost(table, quality, 0, lv), ...steps.reverse(), [{ id: tplId, amount: 1 }]);
  const isCopy = ({ id }: ItemInfo) => getSystemType(id) === getSystemType(tplId);
  return sumItems(
    spent.filter(item => !isCopy(item)),
    ...spent.filter(isCopy).map(({ id, amount }) => multiplyItems(convert(table.templates.named(id)!), amount)),
  );
}
