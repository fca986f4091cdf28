// How many of a thing a player has, whether a cost is covered, whether a bag has room.
import { getSystemType, isPlayerAttribute, SystemID, SystemID2PlayerAttribute, type SystemIDType } from '../ids.ts';
import type { EquipTemplateInfo } from '../tables/equipment.ts';
import type { RoleTemplateInfo } from '../tables/hero.ts';
import type { ItemTemplateInfo } from '../tables/items.ts';
import type { TreasureTemplateInfo } from '../tables/treasure.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import type { PlayerState, TreasureState } from './player.ts';

/** Why a step is not allowed. */
export interface Refusal {
  /** What the player is told; empty when the screen itself shows that the feature is closed. */
  readonly toast: string;
  /** The first item of the cost that is short, and how many are missing. */
  readonly short?: ItemInfo;
}

export const refuse = (toast: string): Refusal => ({ toast });

export type AnyTemplate = ItemTemplateInfo | EquipTemplateInfo | TreasureTemplateInfo | RoleTemplateInfo;

/** The template of anything that has an id; none when no table knows it. */
export function itemTemplate(tables: Tables, id: number): AnyTemplate | undefined {
  switch (getSystemType(id)) {
    case 'EQUIPMENT':
      return tables.equipment_basics.templates.get(id);
    case 'TALISMAN':
      return tables.magic_equip.templates.get(id);
    case 'PET':
      return tables.pet_equip.templates.get(id);
    case 'HERO':
      return tables.hero.information.get(id);
    case 'MONSTER':
      return tables.monster.information.get(id);
    default:
      return tables.items.items.get(id);
  }
}

/** What a player gets for a hero who is there already. */
export function makeupRewards(tables: Tables, heroID: number): ItemInfo[] {
  const hero = tables.hero.information.named(heroID);
  return hero ? sumItems(tables.hero.make_up.get(hero.quality) ?? [], hero.makeupRewards) : [];
}

/** Only what nobody wears and nobody has raised counts as a copy to spend. */
export function spareCopies(treasures: ReadonlyMap<number, TreasureState>, tplId: number): TreasureState[] {
  return [...treasures.values()].filter(one => one.tplId === tplId && one.hero === 0 && one.lv === 0 && one.step === 0);
}

export function itemCount(player: PlayerState, id: number): number {
  if (id === SystemID.FamilyContribution) return player.activeDegree;
  if (isPlayerAttribute(id)) return player.user[SystemID2PlayerAttribute[id]];
  const kind = getSystemType(id);
  if (kind === 'TALISMAN') return spareCopies(player.talismans, id).length;
  if (kind === 'PET') return spareCopies(player.pets, id).length;
  return player.items.get(id) ?? 0;
}

/** The first item of a cost that the player lacks, with the missing amount. */
export function shortItem(player: PlayerState, cost: Iterable<ItemInfo>): ItemInfo | undefined {
  for (const { id, amount } of cost) {
    const owned = itemCount(player, id);
    if (owned < amount) return { id, amount: amount - owned };
  }
  return undefined;
}

export function refuseCost(player: PlayerState, cost: Iterable<ItemInfo>): Refusal | undefined {
  const short = shortItem(player, cost);
  return short && { toast: '', short };
}

/** One entry for each id, in the order in which the ids first come; what adds up to nothing is left out. */
export function sumItems(...lists: Iterable<ItemInfo>[]): ItemInfo[] {
  const sums = new Map<number, number>();
  for (const list of lists)
    for (const { id, amount } of list) if (amount !== 0) sums.set(id, (sums.get(id) ?? 0) + amount);
  return Array.from(sums, ([id, amount]) => ({ id, amount }));
}

/** Whether the bag for a kind of things is full: worn pieces take room as well. Most kinds have no limit. */
export function isBagFull(tables: Tables, player: PlayerState, kind: SystemIDType | undefined): boolean {
  const { equipMax, talismanMax, petMax } = tables.items.bag_limit;
  switch (kind) {
    case 'EQUIPMENT':
      return player.equips.size >= equipMax;
    case 'TALISMAN':
      return player.talismans.size >= talismanMax;
    case 'PET':
      return player.pets.size >= petMax;
    default:
      return false;
  }
}
