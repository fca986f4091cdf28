// Stores which tutorial steps a player has finished.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../core/feature.ts';
import { playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';

const progress = playerRecord('guide', () => ({ finished: '' }));

export const guide: Feature = {
  // The client waits for the tutorial's progress before it opens its first screen.
  signIn(player) {
    player.send('s2c_novice_guide_status_notify', { novice_guide_status: progress(player).finished });
  },

  // Prepared players are past the tutorial, so that tests find them at home.
  prepare(player) {
    progress(player).finished = JSON.stringify([...player.tables.guide.modules.keys()]);
  },

  requests: {
    c2s_update_novice_guide_status_request(player, { novice_guide_status: finished = '' }) {
      if (finished.length > 4096 || !/^\[(\d+(,\d+)*)?\]$/.test(finished)) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      progress(player).finished = finished;
    },
  },
};
