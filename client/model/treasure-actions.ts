// What a row of talismans, pets or their pieces does when it is tapped, in the bag and in their own lists.
import { getSystemType } from '../../common/ids.ts';
import { treasureTable } from '../../common/rules/treasure.ts';
import { GameData } from '../app/GameData.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { UIManager } from '../ui/UIManager.ts';

const TALISMAN = {
  tip: 'BagTalismanTipView',
  recycle: 'RecycleMagicEquipView',
  compose: 'c2s_magic_equip_compose_request',
} as const;
const PET = { tip: 'BagPetTipView', recycle: 'RecyclePetView', compose: 'c2s_pet_compose_request' } as const;

const kindOf = (tplId: number) => (getSystemType(tplId) === 'PET' ? PET : TALISMAN);

/** `itemID` is the serial id of an owned one, or the item id of its pieces. */
export function openTreasureTip(tplId: number, itemID: number): void {
  UIManager.startup(kindOf(tplId).tip, { itemID });
}

/** Asks the server to make a talisman or pet. The server checks whether there are enough pieces. */
export function composeTreasure(tplId: number): void {
  const { tables, UserProxy, ItemProxy } = GameData;
  const { recycle, compose } = kindOf(tplId);
  if (!UserProxy.hasLv(treasureTable(tables, tplId).openLv)) UIManager.showToast('等级不足');
  else if (!ItemProxy.checkBagFull(tplId, true)) UIManager.startup(recycle);
  else SocketManager.sendMsg(compose, { config_id: tplId });
}
