// What players learn of each other.
import type { friend_info, Messages, player_base_info } from '../common/messages.ts';
import type { PlayerId } from '../common/player-id.ts';
import { MSG_ERROR_CODE } from '../common/result.ts';
import { lineup } from '../common/rules/player.ts';
import { lineupPower } from '../common/rules/statistics.ts';
import type { Feature } from './core/feature.ts';
import { heroData, type Player } from './core/player.ts';
import { refuse } from './core/turn.ts';
import { simulatedPlayers } from './simulated.ts';

/** As many as a client could ever list on one page. */
const MAX_PROFILES = 100;

export function baseInfo({ turn, id, tables, record }: Player): player_base_info {
  const { user, loginTime, logoutTime } = record;
  // Who was online when the server went down has left no time of leaving.
  const isKnown = turn.game.online.has(id) || simulatedPlayers.includes(id);
  return {
    player_id: id,
    name: user.name,
    icon: user.avatar,
    lev: user.lv,
    combat: lineupPower(tables, record),
    login_time: loginTime,
    logout_time: isKnown ? logoutTime : Math.max(logoutTime, loginTime + 1),
  };
}

function friendInfo({ id, tables, record }: Player): friend_info {
  const { name, avatar, lv, gold } = record.user;
  return {
    player_id: id,
    name,
    figure_url: avatar,
    level: lv,
    gold,
    battle_value: lineupPower(tables, record),
    hero_amount: record.heroes.size,
  };
}

function friendInfos(asking: Player, ids: readonly PlayerId[]): { info: friend_info[] } {
  const players = ids.slice(0, MAX_PROFILES).map(id => asking.turn.player(id));
  return { info: players.filter(player => player !== undefined).map(friendInfo) };
}

function detailsOf({ id, tables, record }: Player): Messages['s2c_player_details_ret'] {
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

export const profiles: Feature = {
  requests: {
    c2s_given_player_data_req({ turn }, { player_id = 0 }) {
      const other = turn.player(player_id) ?? refuse(MSG_ERROR_CODE.eEC_PlayerIdError);
      return { player_info: baseInfo(other) };
    },
    c2s_normal_friends_info_req: (player, { player_id }) => friendInfos(player, player_id),
    c2s_enemy_info_req: (player, { player_id }) => friendInfos(player, player_id),
    c2s_player_details_req: ({ turn }, { player_id = 0 }) =>
      detailsOf(turn.player(player_id) ?? refuse(MSG_ERROR_CODE.eEC_PlayerIdError)),
  },
};
