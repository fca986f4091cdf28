// Picks the best gear for a hero among what no other hero wears, for the "wear best" button and its red dots.
import { sortedBy } from '../sort.ts';
import type { Tables } from '../tables.ts';
import { heroEquips } from './equipment.ts';
import type { EquipState, HeroState, PlayerState, TreasureState } from './player.ts';
import { treasureTable } from './treasure.ts';

/** The four equipment slots, numbered like the `type` of equipment templates. */
export const EQUIP_SLOTS = [0, 1, 2, 3] as const;
export const WEAPON_SLOT = EQUIP_SLOTS[0];

/** What the hero wears, by slot. */
export function wornEquips(tables: Tables, player: PlayerState, heroID: number): Map<number, EquipState> {
  const { templates } = tables.equipment_basics;
  return new Map(heroEquips(player, heroID).map(equip => [templates.get(equip.tplId)?.type ?? 0, equip]));
}

type Worn = { readonly hero: number };
/** Sort keys, the most important first: the first that differs decides, and the higher one is better. */
type Rank = readonly number[];

/** The best first; equals keep their order. */
const sortByRank = <T>(all: Iterable<T>, rankOf: (one: T) => Rank): T[] =>
  sortedBy(all, one => rankOf(one).map(key => -key));

/** The best of what is free or worn by this hero. */
function best<T extends Worn>(all: Iterable<T>, heroID: number, rankOf: (one: T) => Rank): T | undefined {
  const available = [...all].filter(({ hero }) => hero === 0 || hero === heroID);
  return sortByRank(available, rankOf)[0];
}

function equipRank(tables: Tables, { tplId, lv }: EquipState): Rank {
  const { quality = 0, star = 0 } = tables.equipment_basics.templates.get(tplId) ?? {};
  return [quality, star, lv, -tplId];
}

function treasureRank(tables: Tables, { id, tplId, lv, step }: TreasureState): Rank {
  const table = treasureTable(tables, tplId);
  // Equal talismans go by serial id, while equal pets keep the order of the collection.
  return [table.templates.get(tplId)?.quality ?? 0, step, lv, -tplId, table === tables.pet_equip ? 0 : -id];
}

/** The order of equipment lists: worn pieces first, grouped by wearer, then the best. */
export const sortEquips = (tables: Tables, equips: Iterable<EquipState>): EquipState[] =>
  sortByRank(equips, equip => [equip.hero, ...equipRank(tables, equip)]);

/** The order of talisman and pet lists: worn ones first, then the best. */
export const sortTreasures = (tables: Tables, treasures: Iterable<TreasureState>): TreasureState[] =>
  sortByRank(treasures, treasure => [Number(treasure.hero !== 0), ...treasureRank(tables, treasure)]);

/** Talismans or pets with the best first, whether they are worn or not. */
export const rankTreasures = (tables: Tables, treasures: Iterable<TreasureState>): TreasureState[] =>
  sortByRank(treasures, treasure => treasureRank(tables, treasure));

/** All pieces of the hero's career for a slot, whoever wears them. */
export function fittingEquips(tables: Tables, player: PlayerState, heroID: number, slot: number): EquipState[] {
  const career = tables.hero.information.get(heroID)?.occupation;
  return [...player.equips.values()].filter(({ tplId }) => {
    const template = tables.equipment_basics.templates.get(tplId);
    return template?.type === slot && template.career === career;
  });
}

/** The best piece for one of the hero's slots: it may be the one that the hero wears. */
export function bestEquip(tables: Tables, player: PlayerState, heroID: number, slot: number): EquipState | undefined {
  return best(fittingEquips(tables, player, heroID, slot), heroID, equip => equipRank(tables, equip));
}

/** The pieces that are better than what the hero wears, at most one for each slot. */
export function betterEquips(tables: Tables, player: PlayerState, heroID: number): EquipState[] {
  return EQUIP_SLOTS.flatMap(slot => {
    const equip = bestEquip(tables, player, heroID, slot);
    return equip && equip.hero !== heroID ? [equip] : [];
  });
}

export type TreasureKind = 'talismans' | 'pets';
export const treasureSlot = { talismans: 'talismanID', pets: 'petID' } as const;

/** The player level at which talismans or pets can be worn. */
export const treasureOpenLv = (tables: Tables, kind: TreasureKind): number =>
  (kind === 'pets' ? tables.pet_equip : tables.magic_equip).openLv;

/** The talisman or pet that the hero should change to. The worn one is kept if it has the same level or step. */
export function betterTreasure(
  tables: Tables,
  player: PlayerState,
  kind: TreasureKind,
  hero: HeroState,
): TreasureState | undefined {
  if (player.user.lv < treasureOpenLv(tables, kind)) return undefined;
  const found = best(player[kind].values(), hero.id, treasure => treasureRank(tables, treasure));
  if (!found || found.hero === hero.id) return undefined;
  const worn = player[kind].get(hero[treasureSlot[kind]]);
  return worn && (worn.lv === found.lv || worn.step === found.step) ? undefined : found;
}
