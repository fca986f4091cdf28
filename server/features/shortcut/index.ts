// The one-time gift for adding the game to a phone's home screen.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';

const gifts = playerRecord('shortcut', () => ({ isTaken: false }));

export const hasShortcut = (player: Player): boolean => gifts.read(player).isTaken;

export const shortcut: Feature = {
  signIn(player) {
    player.send('s2c_shortcut_gift_status_notify', { status: Number(gifts(player).isTaken) });
  },

  requests: {
    c2s_get_shortcut_gift_request(player) {
      const gift = gifts(player);
      if (gift.isTaken) refuse(MSG_ERROR_CODE.eEC_Shortcut_HasGotGift);
      player.give(player.tables.collection.reward);
      gift.isTaken = true;
    },
  },
};
