// The bag: the player's items, using them, and composing talismans and pets from pieces.
import type { Feature } from '../../core/feature.ts';
import { compose } from './compose.ts';
import { useItem } from './use-item.ts';

export const bag: Feature = {
  signIn(player) {
    const data = Array.from(player.record.items, ([id, count]) => ({ id, count }));
    player.send('s2c_player_item_notify', { data });
  },

  requests: {
    c2s_use_item_request(player, { item_id = 0, use_num = 0 }) {
      return { item_id, use_num, rewards: useItem(player, item_id, use_num) };
    },
    c2s_magic_equip_compose_request: (player, { config_id = 0 }) => compose(player, 'talismans', config_id),
    c2s_pet_compose_request: (player, { config_id = 0 }) => compose(player, 'pets', config_id),
  },
};
