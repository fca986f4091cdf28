import { getSystemType, type SystemIDType } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** Other full bags are reported by the server. */
const FULL_BAG_TOASTS: { readonly [Kind in SystemIDType]?: string } = {
  EQUIPMENT: '装备背包已满',
  TALISMAN: '宝物背包已满',
};

export function requestUse(item_id: number, use_num: number): void {
  GameData.ItemProxy.requestGains('c2s_use_item_request', { item_id, use_num });
}

/** Opens the player's only pack or box of a kind, or asks how many when there are several. */
export function useItem(id: number): void {
  const { tables, ItemProxy } = GameData;
  const kind = getSystemType(tables.items.items.get(id)?.reward[0]?.id ?? 0);
  const fullToast = kind && ItemProxy.isBagFull(kind) && FULL_BAG_TOASTS[kind];
  if (fullToast) UIManager.showToast(fullToast);
  else if (ItemProxy.getItemCount(id) > 1) UIManager.startup('BatchUseView', { id });
  else requestUse(id, 1);
}
