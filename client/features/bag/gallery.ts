import { SystemID } from '../../../common/ids.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

export const gallery: Gallery = {
  screens: {
    GetItemView: {
      open: () =>
        GameData.ItemProxy.push([SystemID.GOLD, SystemID.FOOD, 610003, 642001].map(id => ({ id, amount: 1200 }))),
    },
    GetItemTipView: { params: { itemID: 610003 } },
    GoldLessView: {},
    ItemLessView: { params: { itemID: SystemID.FOOD } },
  },
};
