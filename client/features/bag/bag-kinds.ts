// The kinds of things that the bag shows, and what it lists for each.
import { SystemID, type SystemIDType } from '../../../common/ids.ts';
import { sortItems, sortPieces } from '../../../common/rules/bag.ts';
import { sortEquips, sortTreasures, type TreasureKind } from '../../../common/rules/equipment-best.ts';
import type { EquipState, TreasureState } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { player } from '../../model/player.ts';
import type { HubMenuEntry } from '../../ui/common/HubMenuView.ts';

export type BagViewType = 'Prop' | 'Equip' | 'Soul' | 'Material' | 'Talisman' | 'TalismanPiece' | 'Pet' | 'PetPiece';

/** An entry of the strip below the list. */
export interface BagTab extends HubMenuEntry {
  /** One kind, or two that the sub-tabs choose between. */
  readonly kinds: readonly BagViewType[];
  /** Talismans and pets open at a player level and have a sub-tab for their pieces. */
  readonly treasure?: {
    readonly kind: TreasureKind;
    readonly name: string;
    readonly subTabs: readonly string[];
  };
}

export const BAG_TABS: readonly BagTab[] = [
  { icon: 'res/bag/daoju.png', kinds: ['Prop'] },
  { icon: 'res/bag/zhuangbei.png', kinds: ['Equip'] },
  { icon: 'res/bag/miaohun.png', kinds: ['Soul'] },
  { icon: 'res/bag/cailiao.png', kinds: ['Material'] },
  {
    icon: 'res/bag/baowu_03.png',
    kinds: ['Talisman', 'TalismanPiece'],
    treasure: {
      kind: 'talismans',
      name: '宝物',
      subTabs: ['宝 物', '宝物碎片'],
    },
    count: () => GameData.ReminderProxy.getTalismanPiece(),
  },
  {
    icon: 'res/bag/chongwu_02.png',
    kinds: ['Pet', 'PetPiece'],
    treasure: {
      kind: 'pets',
      name: '宠物',
      subTabs: ['宠 物', '宠物碎片'],
    },
    count: () => GameData.ReminderProxy.getPetPiece(),
  },
];

/** One row of the list. */
export type BagEntry =
  | { readonly item: number }
  | { readonly piece: number }
  | { readonly equip: EquipState }
  | { readonly treasure: TreasureState };

function items(type: SystemIDType): BagEntry[] {
  const ids = GameData.ItemProxy.getItemIDs(type).filter(id => id !== SystemID.VIP);
  return sortItems(GameData.tables, ids).map(item => ({ item }));
}
const pieces = (type: SystemIDType): BagEntry[] =>
  sortPieces(GameData.tables, player, GameData.ItemProxy.getItemIDs(type)).map(piece => ({ piece }));
const equips = (): BagEntry[] => sortEquips(GameData.tables, player.equips.values()).map(equip => ({ equip }));
const treasures = (kind: TreasureKind): BagEntry[] =>
  sortTreasures(GameData.tables, player[kind].values()).map(treasure => ({ treasure }));

interface BagKind {
  readonly entries: () => BagEntry[];
  /** Which of the item table's bag limits applies, if any. */
  readonly limit?: 'equipMax' | 'talismanMax' | 'petMax';
  readonly isRecyclable?: boolean;
}

export const BAG_KINDS: Readonly<Record<BagViewType, BagKind>> = {
  Prop: { entries: () => items('PROP') },
  Material: { entries: () => items('MATERIAL') },
  Soul: { entries: () => items('HERO_PIECE'), isRecyclable: true },
  Equip: { entries: equips, limit: 'equipMax', isRecyclable: true },
  Talisman: { entries: () => treasures('talismans'), limit: 'talismanMax', isRecyclable: true },
  TalismanPiece: { entries: () => pieces('TALISMAN_PIECE'), isRecyclable: true },
  Pet: { entries: () => treasures('pets'), limit: 'petMax', isRecyclable: true },
  PetPiece: { entries: () => pieces('PET_PIECE'), isRecyclable: true },
};
