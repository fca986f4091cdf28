import { SystemID } from '../../../common/ids.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import type { BagViewType } from './bag-kinds.ts';

const showKind = (viewType: BagViewType) => ({ name: viewType, params: { viewType }, tabs: false }) as const;

export const gallery: Gallery = {
  async setUp({ give }) {
    for (const [id, amount] of [
      [601041, 5],
      [601075, 1],
      [601073, 12],
      [642001, 35],
      [640003, 8],
      [620001, 12],
      [620002, 4],
    ] as const) {
      await give(id, amount);
    }
  },
  screens: {
    BagView: [
      ...(['Prop', 'Equip', 'Soul', 'Material', 'Talisman', 'TalismanPiece', 'Pet'] as const).map(showKind),
      { ...showKind('Soul'), name: 'empty', player: { lv: 5, heroes: 1, gear: false, riches: false }, setUp: () => {} },
    ],
    BatchUseView: { params: { id: 601041 } },
    GetItemView: {
      open: () =>
        GameData.ItemProxy.push([SystemID.GOLD, SystemID.FOOD, 610003, 642001].map(id => ({ id, amount: 1200 }))),
    },
    GetItemTipView: { params: { itemID: 610003 } },
    GoldLessView: {},
    ItemLessView: { params: { itemID: SystemID.FOOD } },
  },
};
