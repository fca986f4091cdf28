// The one-time gifts for reaching player levels.
import { LEVEL_GIFT_CLAIMED } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../core/feature.ts';
import { playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';

const claims = playerRecord('level gifts', () => ({ levels: [] as number[] }));

export const levelGifts: Feature = {
  signIn(player) {
    const status = claims.read(player).levels.map(level => ({ level, status: LEVEL_GIFT_CLAIMED }));
    player.send('s2c_level_gift_get_status_notify', { status });
  },

  requests: {
    c2s_get_level_gift_request(player, { level = 0 }) {
      const { rewards } = player.tables.level_gift.gifts.get(level) ?? refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      const { levels } = claims(player);
      if (player.lv < level) refuse(MSG_ERROR_CODE.eEC_LessLevel);
      if (levels.includes(level)) refuse(MSG_ERROR_CODE.eEC_LevelGift_HasGotGift);
      player.checkRoom(rewards).give(rewards);
      levels.push(level);
      return { level };
    },
  },
};
