// What hero screens hear of, and the red dots that they show.
import { GameData } from '../app/GameData.ts';
import type { ValueChangeType } from '../app/values.ts';
import type { Node } from '../engine/display/node.ts';
import { UIManager } from '../ui/UIManager.ts';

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

const values: readonly ValueChangeType[] = [
  'HERO_LIST',
  'HERO_STAR',
  'HERO_LV',
  'GOLD',
  'SOUL',
  'FOOD',
  'EQUIP',
  'Talisman',
  'Pet',
];

/** Until the screen closes. */
export function watchHeroes(screen: object, handler: () => void): void {
  for (const value of values) GameData.ReminderProxy.registerReminder(screen, value, handler);
}

export function mark(control: Node, isOn: boolean): void {
  UIManager.getOrAddReminderView(control, { right: -4, y: -4 }).visible = isOn;
}
