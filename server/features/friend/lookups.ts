// Requests for the public data of other players.

import type { friend_info, Messages } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { lineup } from '../../../common/rules/player.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import type { Feature } from '../../core/feature.ts';
import { heroData, type Player } from '../../core/player.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';
import { baseInfo, friendInfo, profileOf } from '../user/profiles.ts';
import { friendTypeOf } from './index.ts';

/** The most profiles that one request returns; no page of the client lists more. */
const MAX_PROFILES = 100;

/**
 * The list is cut before anything is looked up, so one request costs at most 100 lookups. Of 150
 * ids the last 50 are ignored, even if some of the first 100 are unknown.
 */
function friendInfos(transaction: Transaction, ids: readonly PlayerId[]): { info: friend_info[] } {
  const profiles = ids.slice(0, MAX_PROFILES).map(id => profileOf(transaction, id));
  // Ids without a profile drop out, so the answer can be shorter than the request and its
  // positions need not match those of the ids.
  return { info: profiles.filter(profile => profile !== undefined).map(friendInfo) };
}

function detailsOf({ id, tables, record }: Player): Messages['s2c_player_details_ret'] {
  // A slot whose hero is missing from the record is left out, while the other slots keep their own
  // index: if the hero of slot 2 is missing, slots 1 and 3 are still sent as 1 and 3.
  const team = [...lineup(record)].flatMap(([index, heroID]) => {
    const hero = record.heroes.get(heroID);
    return hero ? [{ index, data: heroData(hero) }] : [];
  });
  return {
    player_id: id,
    player_lev: record.user.lv,
    team_combat: lineupPower(tables, record),
    gold: record.user.gold,
    hero_in_home: [...record.heroes.values()].map(heroData),
    hero_in_team: team,
  };
}

export const lookups: Feature = {
  requests: {
    c2s_given_player_data_req({ transaction }, { player_id = 0 }) {
      // An unknown id refuses the whole request here, whereas the list requests below just skip
      // it.
      const profile = profileOf(transaction, player_id) ?? refuse(MSG_ERROR_CODE.eEC_PlayerIdError);
      return { player_info: baseInfo(transaction, profile) };
    },
    c2s_normal_friends_info_req: ({ transaction }, { player_id }) => friendInfos(transaction, player_id),
    c2s_enemy_info_req: ({ transaction }, { player_id }) => friendInfos(transaction, player_id),
    c2s_player_details_req(player, { player_id = 0 }) {
      const other = player.transaction.player(player_id) ?? refuse(MSG_ERROR_CODE.eEC_PlayerIdError);
      // The relation depends on who asks, so it is added here and not in detailsOf, which sees
      // only the other player.
      return { ...detailsOf(other), friend_type: friendTypeOf(player, other.id) };
    },
  },
};
