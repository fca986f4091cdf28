// The present for a player who has put the game on their phone's desktop.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../core/feature.ts';
import { playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';

const presents = playerRecord('shortcut', () => ({ isTaken: false }));

export const shortcut: Feature = {
  signIn(player) {
    player.send('s2c_shortcut_gift_status_notify', { status: Number(presents(player).isTaken) });
  },

  requests: {
    c2s_get_shortcut_gift_request(player) {
      const present = presents(player);
      if (present.isTaken) refuse(MSG_ERROR_CODE.eEC_Shortcut_HasGotGift);
      player.give(player.tables.collection.reward);
      present.isTaken = true;
    },
  },
};
