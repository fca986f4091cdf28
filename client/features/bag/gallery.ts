import { SystemID } from '../../../common/ids.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { GetItemType } from '../../model/rewards.ts';
import type { BagViewType } from './bag-kinds.ts';
import type { ItemLessView } from './ItemLessView.ts';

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
    GetItemView: [
      {
        open: () =>
          GameData.ItemProxy.push([SystemID.GOLD, SystemID.FOOD, 610003, 642001].map(id => ({ id, amount: 1200 }))),
      },
      {
        name: 'three rows',
        open: () =>
          GameData.ItemProxy.push(
            Array.from({ length: 10 }, (_, i) => ({ id: 610002 + i, amount: 1 })),
            { type: GetItemType.change },
          ),
        waitMs: 3000,
      },
    ],
    GetItemTipView: { params: { itemID: 610003 } },
    GoldLessView: [{}, { name: 'fortune cat locked', player: { lv: 11 } }],
    ItemLessView: [
      { params: { itemID: SystemID.FOOD } },
      { name: 'not sold', params: { itemID: 610054, number: 5 } },
      {
        name: 'diamonds short',
        params: { itemID: SystemID.FOOD },
        act: ({ find }) => find<ItemLessView>('ItemLessView').toggleRecharge(true),
      },
    ],
  },
};
