// The seven kinds of recycle as one table: what each accepts, costs and returns. The client previews a recycle with
// these rules and the server performs it with them, so the preview equals the result.
import { RecycleType } from '../enums/recycle.ts';
import { getSystemType, SystemID } from '../ids.ts';
import { sortedBy } from '../sort.ts';
import type { Rows } from '../tables/form.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import type { TreasureKind } from './equipment-best.ts';
import { canReborn } from './hero-growth.ts';
import { sumItems } from './items.ts';
import type { PlayerState, TreasureState } from './player.ts';
import { equipReturns, heroReturns, multiplyItems, treasureReturns } from './recycle-returns.ts';
import { treasureTable } from './treasure.ts';

export const RESOLVE_SLOTS = 5;

/** Something that a player may recycle. */
export interface Recyclable {
  /** The hero's id, the gear's serial id, or the soul's item id. */
  readonly id: number;
  readonly tplId: number;
  /** The size of a stack of souls; 1 for everything else. */
  readonly amount: number;
  /** Lists sort by these, ascending, so that the least valuable comes first. */
  readonly sortKeys: readonly number[];
  /** The fee for one. */
  fee(): readonly ItemInfo[];
  /** The returns of one. */
  returns(): readonly ItemInfo[];
}

interface RecycleRule {
  readonly table: Extract<keyof Tables, `${string}_resolve` | `${string}_reborn`>;
  readonly isReborn: boolean;
  candidates(tables: Tables, player: PlayerState): Recyclable[];
}

/** A quality without a row of its own uses the first row. */
const rowOf = <T>(rows: Rows<T>, quality: number): T => rows.get(quality) ?? rows.get(rows.first())!;

export const hasGrown = ({ lv, step }: TreasureState): boolean => lv > 0 || step > 0;

function heroes(tables: Tables, player: PlayerState): Recyclable[] {
  return [...player.heroes.values()]
    .filter(hero => canReborn(player, hero))
    .map(hero => ({
      id: hero.id,
      tplId: hero.id,
      amount: 1,
      sortKeys: [tables.hero.information.named(hero.id)?.quality ?? 0, hero.lv, hero.star],
      fee: () => [{ id: SystemID.MONEY, amount: tables.hero_resolve.cost.get(hero.star) ?? 0 }],
      returns: () => heroReturns(tables, hero),
    }));
}

function souls(tables: Tables, player: PlayerState): Recyclable[] {
  return [...player.items]
    .filter(([id, amount]) => amount > 0 && getSystemType(id) === 'HERO_PIECE')
    .map(([id, amount]) => {
      const quality = tables.items.items.named(id)?.star ?? 0;
      const { cost, extraReward } = rowOf(tables.hero_soul_resolve.resolve, quality);
      return { id, tplId: id, amount, sortKeys: [quality], fee: () => cost, returns: () => extraReward };
    });
}

function equips(tables: Tables, player: PlayerState): Recyclable[] {
  return [...player.equips.values()]
    .filter(equip => equip.hero === 0)
    .map(equip => {
      const { quality = 0, star = 0 } = tables.equipment_basics.templates.named(equip.tplId) ?? {};
      const gold = tables.equip_resolve.cost.find(row => row.quality === quality && row.star === star)?.gold ?? 0;
      return {
        id: equip.id,
        tplId: equip.tplId,
        amount: 1,
        sortKeys: [quality, star, equip.lv],
        fee: () => [{ id: SystemID.GOLD, amount: gold }],
        returns: () => equipReturns(tables, equip),
      };
    });
}

function treasureRule(kind: TreasureKind, name: 'magic_equip' | 'pet', way: 'resolve' | 'reborn'): RecycleRule {
  const table = `${name}_${way}` as const;
  const isReborn = way === 'reborn';
  const toRecyclable = (tables: Tables, treasure: TreasureState): Recyclable => {
    const { id, tplId, lv, step } = treasure;
    const quality = treasureTable(tables, tplId).templates.named(tplId)?.quality ?? 0;
    return {
      id,
      tplId,
      amount: 1,
      sortKeys: [quality, lv, step, tplId],
      fee: () => rowOf(tables[table].cost, quality),
      returns: () =>
        treasureReturns(tables, treasure, copy =>
          isReborn
            ? [{ id: copy.pieceID, amount: copy.pieceNum }]
            : rowOf(tables[`${name}_resolve`].extraReward, copy.quality),
        ),
    };
  };
  return {
    table,
    isReborn,
    candidates: (tables, player) =>
      [...player[kind].values()]
        .filter(treasure => treasure.hero === 0 && (!isReborn || hasGrown(treasure)))
        .map(treasure => toRecyclable(tables, treasure)),
  };
}

const RULES: Readonly<Record<RecycleType, RecycleRule>> = {
  [RecycleType.EquipResolve]: { table: 'equip_resolve', isReborn: false, candidates: equips },
  [RecycleType.HeroReborn]: { table: 'hero_resolve', isReborn: true, candidates: heroes },
  [RecycleType.HeroPieceResolve]: { table: 'hero_soul_resolve', isReborn: false, candidates: souls },
  [RecycleType.MagicEquipResolve]: treasureRule('talismans', 'magic_equip', 'resolve'),
  [RecycleType.MagicEquipReborn]: treasureRule('talismans', 'magic_equip', 'reborn'),
  [RecycleType.PetResolve]: treasureRule('pets', 'pet', 'resolve'),
  [RecycleType.PetReborn]: treasureRule('pets', 'pet', 'reborn'),
};

export const isReborn = (type: RecycleType): boolean => RULES[type].isReborn;

/** How many things one recycle takes at most. */
export const recycleLimit = (type: RecycleType): number => (isReborn(type) ? 1 : RESOLVE_SLOTS);

export const recycleHelp = (tables: Tables, type: RecycleType): string => tables[RULES[type].table].help;

/** All that the player may recycle in this way, the least valuable first. */
export const recyclables = (tables: Tables, player: PlayerState, type: RecycleType): Recyclable[] =>
  sortedBy(RULES[type].candidates(tables, player), ({ sortKeys }) => sortKeys);

/** The candidates with these ids, in the order of the ids. Ids that name no candidate are left out. */
export const pickRecyclables = (candidates: readonly Recyclable[], ids: readonly number[]): Recyclable[] =>
  ids.flatMap(id => candidates.find(candidate => candidate.id === id) ?? []);

export const recycleFee = (things: readonly Recyclable[]): ItemInfo[] =>
  sumItems(...things.map(thing => multiplyItems(thing.fee(), thing.amount)));

export const recycleReturns = (things: readonly Recyclable[]): ItemInfo[] =>
  sumItems(...things.map(thing => multiplyItems(thing.returns(), thing.amount)));
