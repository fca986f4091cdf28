// The bag: whether gains fit into it, and which talisman or pet a set of pieces makes.
import { getSystemType } from '../ids.ts';
import type { TreasureTemplateInfo } from '../tables/treasure.ts';
import type { ItemInfo, Tables } from '../tables.ts';
import { bagRoom, itemCount } from './items.ts';
import type { PlayerState } from './player.ts';

/** Whether all gains together fit: equipment, talismans and pets each have a limit. */
export function fitsIntoBag(tables: Tables, player: PlayerState, gains: readonly ItemInfo[]): boolean {
  const amounts = new Map<ReturnType<typeof getSystemType>, number>();
  for (const { id, amount } of gains) {
    const kind = getSystemType(id);
    amounts.set(kind, (amounts.get(kind) ?? 0) + amount);
  }
  return [...amounts].every(([kind, amount]) => amount <= bagRoom(tables, player, kind));
}

/** The talisman or pet that pieces of this id make. */
export function composeTarget(tables: Tables, pieceID: number): TreasureTemplateInfo | undefined {
  const { templates } = getSystemType(pieceID) === 'PET_PIECE' ? tables.pet_equip : tables.magic_equip;
  return [...templates.values()].find(template => template.pieceID === pieceID);
}

export const hasAllPieces = (player: PlayerState, { pieceID, pieceNum }: TreasureTemplateInfo): boolean =>
  itemCount(player, pieceID) >= pieceNum;

export function canCompose(tables: Tables, player: PlayerState, pieceID: number): boolean {
  const target = composeTarget(tables, pieceID);
  return !!target && hasAllPieces(player, target);
}

const qualityOf = (tables: Tables, id: number) => tables.items.items.get(id)?.star ?? 0;

/** The order of plain items: the highest quality first. */
export const sortItems = (tables: Tables, ids: readonly number[]): number[] =>
  ids.toSorted((a, b) => qualityOf(tables, b) - qualityOf(tables, a));

/** The order of talisman and pet pieces: complete sets first, then the lowest quality. */
export function sortPieces(tables: Tables, player: PlayerState, ids: readonly number[]): number[] {
  const complete = new Set(ids.filter(id => canCompose(tables, player, id)));
  return ids.toSorted(
    (a, b) => Number(complete.has(b)) - Number(complete.has(a)) || qualityOf(tables, a) - qualityOf(tables, b),
  );
}
