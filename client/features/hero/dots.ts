// The messages after which the hero screens refresh their red dots.

/** The server messages that may change a hero, its gear, or the items that its upgrades cost. */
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
