// Popups around the things that a player has, gets and lacks.
import type { Feature } from '../../app/feature.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { GetItemTipView } from './GetItemTipView.ts';
import { GetItemView } from './GetItemView.ts';
import { GoldLessView } from './GoldLessView.ts';
import { ItemLessView, ItemLessViewMediator } from './ItemLessView.ts';

export const bag: Feature = {
  screens: [
    { view: GetItemView, layer: 'alertLayer', effect: 'static' },
    { view: GetItemTipView, sound: true },
    { view: GoldLessView, sound: true },
    { view: ItemLessView, mediator: ItemLessViewMediator, sound: true },
  ],
  commands: {
    /** Each shortage opens its own popup, even if one is already open. */
    ITEM_LESS({ id: itemID, missing: number, okHandler, ignoreGetItemTip }) {
      UIManager.startup('ItemLessView', { itemID, number, okHandler, ignoreGetItemTip }, true);
    },
  },
};
