import type { Feature } from '../../core/feature.ts';

export const bag: Feature = {
  signIn(player) {
    const data = Array.from(player.record.items, ([id, count]) => ({ id, count }));
    player.send('s2c_player_item_notify', { data });
  },
};
