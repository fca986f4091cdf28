// The red dots of hero screens, and what turns them on and off.
import type { Node } from '../../engine/display/node.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** What the server tells when a hero, what it wears or what its growth costs has changed. */
export const heroNews = [
  's2c_hero_list_notify',
  's2c_hero_data_modified',
  's2c_add_player_item_notify',
  's2c_del_player_item_notify',
  's2c_update_player_attribute_notify',
  's2c_equip_update',
  's2c_magic_equip_update_notify',
  's2c_pet_update_notify',
  's2c_shop_buy_goods_response',
] as const;

export function mark(control: Node, isOn: boolean): void {
  UIManager.getOrAddReminderView(control, { right: -4, y: -4 }).visible = isOn;
}
