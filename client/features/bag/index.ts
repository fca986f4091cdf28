// The bag, and the popups around the things that a player has, gets and lacks.
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { itemOf } from '../../model/rewards.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { BagView, BagViewMediator } from './BagView.ts';
import { BatchUseView } from './BatchUseView.ts';
import { GetItemTipView } from './GetItemTipView.ts';
import { GetItemView } from './GetItemView.ts';
import { GoldLessView } from './GoldLessView.ts';
import { ItemLessView, ItemLessViewMediator } from './ItemLessView.ts';

const OK = MSG_ERROR_CODE.eEC_Sucess;

function showComposed({ result, config_id = 0 }: { result?: number; config_id?: number }): void {
  if (result === OK) GameData.ItemProxy.push([{ id: config_id, amount: 1 }]);
}

export const bag: Feature = {
  screens: [
    { view: BagView, mediator: BagViewMediator, sound: true },
    { view: BatchUseView, sound: true },
    { view: GetItemView, layer: 'alertLayer', effect: 'static' },
    { view: GetItemTipView, sound: true },
    { view: GoldLessView, sound: true },
    { view: ItemLessView, mediator: ItemLessViewMediator, sound: true },
  ],
  commands: {
    s2c_use_item_response({ result, rewards }) {
      if (result === OK) GameData.ItemProxy.push(rewards.map(itemOf));
    },
    s2c_magic_equip_compose_response: showComposed,
    s2c_pet_compose_response: showComposed,
    ITEM_LESS({ id: itemID, missing: number, okHandler, ignoreGetItemTip }) {
      if (itemID === SystemID.GOLD) UIManager.startup('GoldLessView');
      else if (itemID === SystemID.VITALITY) GameData.VitalityProxy.buyPowerPrompt();
      // Each shortage opens its own popup, even if one is already open.
      else UIManager.startup('ItemLessView', { itemID, number, okHandler, ignoreGetItemTip }, true);
    },
  },
};
