// Duels: a player pays to fight another's default formation. Nothing is won but the honour.
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { duelCost } from '../../../common/rules/friend.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { type Fight, fight, playerSide } from '../battle/index.ts';
import { leaveMessage } from '../inbox/messages.ts';

/** Has the two fight, and tells the target who came and who won. */
export function duel(challenger: Player, target: Player): Fight {
  const result = fight(challenger, playerSide(target));
  leaveMessage(target, result.isWin ? MessageEventID.DUEL_LOST : MessageEventID.DUEL_WON, challenger);
  return result;
}

export const duels: Feature = {
  requests: {
    c2s_challenge_player_request(player, { player_id = 0 }) {
      const target = player.transaction.player(player_id);
      if (!target || target === player) refuse(MSG_ERROR_CODE.eEC_Challenge_PlayerNotFound);
      if (!target.record.user.allowPK) refuse(MSG_ERROR_CODE.eEC_Challenge_PlayerNotAllowPVP);
      player.take([duelCost(player.tables, player.lv)]);
      duel(player, target).send();
      return { player_id };
    },
  },
};
