// The player's own record: level, money, vitality, name and the duel switch.
import { MSG_ERROR_CODE } from '../common/result.ts';
import { lineupPower } from '../common/rules/statistics.ts';
import type { Feature } from './core/feature.ts';
import { refuse } from './core/turn.ts';

export const user: Feature = {
  signIn(player) {
    const { user } = player.record;
    player.tell('s2c_player_attribute_notify', {
      name: user.name,
      figure_url: user.avatar,
      lv: user.lv,
      exp: user.exp,
      gold: user.gold,
      money: user.money,
      vitality: user.vitality,
      vitality_change_time: user.vitalityChangeTime,
      battlevalue: lineupPower(player.tables, player.record),
      allow_pvp: user.allowPK,
      vitality_buy_times: user.buyTimes,
      vitality_buy_time: user.buyTime,
      create_time: user.createTime,
      rename_count: user.renames,
    });
  },

  requests: {
    c2s_set_allow_pvp_request(player, { allow_pvp = 0 }) {
      if (allow_pvp > 1) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      player.record.user.allowPK = allow_pvp;
    },
  },
};
