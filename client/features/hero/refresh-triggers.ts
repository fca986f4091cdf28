// What the hero screens redraw on: the server's messages at once, and the red-dot changes when they have settled.

/** The red-dot changes that decide whether a hero can gain a level, a star or a breakthrough. */
export const growthChanges = ['HERO_LIST', 'HERO_STAR', 'HERO_LV', 'GOLD', 'SOUL', 'FOOD'] as const;
export const gearChanges = ['EQUIP', 'Talisman', 'Pet'] as const;

/** The server messages that may change a hero, its gear, or the items that its upgrades cost. */
export const heroMessages = [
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
