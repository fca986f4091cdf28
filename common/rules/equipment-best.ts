// Picks the best gear for a hero among what no other hero wears, for the "wear best" button and its red dots.
import type { Tables } from '../tables.ts';
import { heroEquips } from './equipment.ts';
import type { EquipState, HeroState, PlayerState, TreasureState } from './player.ts';
import { treasureTable } from './treasure.ts';

/** The four equipment slots, numbered like the `type` of equipment templates. */
export const EQUIP_SLOTS = [0, 1, 2, 3] as const;

/** What the hero wears, by slot. */
export function wornEquips(tables: Tables, player: PlayerState, heroID: number): Map<number, EquipState> {
  const { templates } = tables.equipment_basics;
  return new Map(heroEquips(player, heroID).map(equip => [templates.get(equip.tplId)?.type ?? 0, equip]));
}

type Worn = { readonly hero: number };
/** The values by which gear is compared, most important first. Higher is better. */
type Rank = readonly number[];

function isBetter(one: Rank, other: Rank): boolean {
  const decides = one.findIndex((value, i) => value !== other[i]);
  return decides >= 0 && one[decides]! > other[decides]!;
}

/** The best-ranked piece that is free or worn by this hero. The first wins a tie; one without a rank is skipped. */
function best<T extends Worn>(all: Iterable<T>, heroID: number, rankOf: (one: T) => Rank | undefined): T | undefined {
  let found: { one: T; rank: Rank } | undefined;
  for (const one of all) {
    const rank = one.hero === 0 || one.hero === heroID ? rankOf(one) : undefined;
    if (rank && (!found || isBetter(rank, found.rank))) found = { one, rank };
  }
  return found?.one;
}

/** The best piece for one of the hero's slots: it may be the one that the hero wears. */
export function bestEquip(tables: Tables, player: PlayerState, heroID: number, slot: number): EquipState | undefined {
  const career = tables.hero.information.get(heroID)?.occupation;
  return best(player.equips.values(), heroID, ({ tplId, lv }) => {
    const template = tables.equipment_basics.templates.get(tplId);
    if (template?.type !== slot || template.career !== career) return undefined;
    return [template.quality, template.star, lv, -tplId];
  });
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
  const found = best(player[kind].values(), hero.id, ({ id, tplId, lv, step }) => {
    const quality = treasureTable(tables, tplId).templates.get(tplId)?.quality;
    return quality ? [quality, step, lv, -tplId, -id] : undefined;
  });
  if (!found || found.hero === hero.id) return undefined;
  const worn = player[kind].get(hero[treasureSlot[kind]]);
  return worn && (worn.lv === found.lv || worn.step === found.step) ? undefined : found;
}
