// Stores which tutorial modules a player has been through. The list grants nothing, so only its form is checked.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { parseProgress } from '../../../common/rules/guide.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';

/** `finished` is the client's JSON text, such as "[200,201,203]"; empty for a new player. */
const progress = playerRecord('guide', () => ({ finished: '' }));

function finishAll(player: Player): void {
  progress(player).finished = JSON.stringify(player.tables.guide.sequence.map(({ ID }) => ID));
}

export const guide: Feature = {
  // The client waits for the tutorial's progress before it opens its first screen.
  signIn(player) {
    player.send('s2c_novice_guide_status_notify', { novice_guide_status: progress(player).finished });
  },

  // Prepared players are past the tutorial, so that tests find them at home.
  prepare: finishAll,

  upgrades: {
    'players from before the tutorial skip it': {
      player(player) {
        if (player.record.user.name && !progress.read(player).finished) finishAll(player);
      },
    },
  },

  requests: {
    c2s_update_novice_guide_status_request(player, { novice_guide_status: finished = '' }) {
      if (!parseProgress(finished)) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      progress(player).finished = finished;
    },
  },
};
