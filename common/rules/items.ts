// Item counts, cost checks and bag limits.
import { getSystemType, isPlayerAttribute, SystemID, SystemID2PlayerAttribute, type SystemIDType } from '../ids.ts';
import type { EquipTemplateInfo } from '../tables/equipment.ts';
import type { RoleTemplateInfo } from '../tables/hero.ts';
import type { ItemTemplateInfo } from '../tables/items.ts';
import type { TreasureTemplateInfo } from '../tables/treasure.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import type { PlayerState, TreasureState } from './player.ts';

/** The reason why a rule does not allow an action. */
export interface Refusal {
  /** The message for the player. Empty for a shortage, or when the screen already shows that the feature is locked. */
  readonly toast: string;
  /** The first item of the cost that is short, and how many are missing. */
  readonly short?: ItemInfo;
}

export const refuse = (toast: string): Refusal => ({ toast });

export type AnyTemplate = ItemTemplateInfo | EquipTemplateInfo | TreasureTemplateInfo | RoleTemplateInfo;

/** The template of any item, gear, hero or monster; undefined if no table has the id. */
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

/** The compensation for winning a hero that the player already owns. */
export function makeupRewards(tables: Tables, heroID: number): ItemInfo[] {
  const hero = tables.hero.information.named(heroID);
  return hero ? sumItems(tables.hero.make_up.get(hero.quality) ?? [], hero.makeupRewards) : [];
}

/** The copies of a talisman or pet that can be spent as material: not worn and never upgraded. */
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

/** Merges item lists into one entry for each id, in first-seen order. Entries with an amount of 0 are skipped. */
export function sumItems(...lists: Iterable<ItemInfo>[]): ItemInfo[] {
  const sums = new Map<number, number>();
  for (const list of lists)
    for (const { id, amount } of list) if (amount !== 0) sums.set(id, (sums.get(id) ?? 0) + amount);
  return Array.from(sums, ([id, amount]) => ({ id, amount }));
}

/** How many more of a kind fit into its bag: worn pieces take room as well. Most kinds have no limit. */
export function bagRoom(tables: Tables, player: PlayerState, kind: SystemIDType | undefined): number {
  const { equipMax, talismanMax, petMax } = tables.items.bag_limit;
  switch (kind) {
    case 'EQUIPMENT':
      return equipMax - player.equips.size;
    case 'TALISMAN':
      return talismanMax - player.talismans.size;
    case 'PET':
      return petMax - player.pets.size;
    default:
      return Number.POSITIVE_INFINITY;
  }
}

export const isBagFull = (tables: Tables, player: PlayerState, kind: SystemIDType | undefined): boolean =>
  bagRoom(tables, player, kind) <= 0;

/** The lines of an item's description: the first is for the bag, the second for the chapter map. Empty if there is none. */
export function descriptionLines(tables: Tables, id: number): { summary: string; mapTip: string } {
  const [summary = '', mapTip = ''] = tables.items.items.get(id)?.description.split('\n') ?? [];
  return { summary, mapTip };
}
