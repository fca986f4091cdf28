// What players learn of each other.
import type { friend_info, Messages, player_base_info } from '../common/messages.ts';
import { type PlayerId, playerKey } from '../common/player-id.ts';
import { MSG_ERROR_CODE } from '../common/result.ts';
import { lineup } from '../common/rules/player.ts';
import { lineupPower } from '../common/rules/statistics.ts';
import type { Feature } from './core/feature.ts';
import { heroData, type Player } from './core/player.ts';
import { refuse, type Turn } from './core/turn.ts';
import { simulatedPlayers } from './simulated.ts';

/** A player in few words. */
export interface Profile {
  id: string;
  name: string;
  avatar: string;
  lv: number;
  gold: number;
  power: number;
  heroes: number;
  loginTime: number;
  logoutTime: number;
}

/** Remembered until the player changes, so that long lists cost little. */
export function profileOf(turn: Turn, player: PlayerId): Profile | undefined {
  const id = playerKey(player);
  const describe = () => {
    const found = turn.player(id);
    if (!found) return undefined;
    const { tables, record } = found;
    const { name, avatar, lv, gold } = record.user;
    const { loginTime, logoutTime, heroes } = record;
    return {
      id,
      name,
      avatar,
      lv,
      gold,
      power: lineupPower(tables, record),
      heroes: heroes.size,
      loginTime,
      logoutTime,
    };
  };
  // What this turn has changed may yet be undone.
  return turn.isOpen(id) ? describe() : turn.game.store.derive(`player/${id}`, describe);
}

export function baseInfo(
  turn: Turn,
  { id, name, avatar, lv, power, loginTime, logoutTime }: Profile,
): player_base_info {
  // Who was online when the server went down has left no time of leaving.
  const isKnown = turn.game.online.has(id) || simulatedPlayers.includes(id);
  return {
    player_id: id,
    name,
    icon: avatar,
    lev: lv,
    combat: power,
    login_time: loginTime,
    logout_time: isKnown ? logoutTime : Math.max(logoutTime, loginTime + 1),
  };
}

/** As many as a client could ever list on one page. */
const MAX_PROFILES = 100;

function friendInfos(turn: Turn, ids: readonly PlayerId[]): { info: friend_info[] } {
  const profiles = ids.slice(0, MAX_PROFILES).map(id => profileOf(turn, id));
  return {
    info: profiles
      .filter(profile => profile !== undefined)
      .map(({ id, name, avatar, lv, gold, power, heroes }) => ({
        player_id: id,
        name,
        figure_url: avatar,
        level: lv,
        gold,
        battle_value: power,
        hero_amount: heroes,
      })),
  };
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
      const profile = profileOf(turn, player_id) ?? refuse(MSG_ERROR_CODE.eEC_PlayerIdError);
      return { player_info: baseInfo(turn, profile) };
    },
    c2s_normal_friends_info_req: ({ turn }, { player_id }) => friendInfos(turn, player_id),
    c2s_enemy_info_req: ({ turn }, { player_id }) => friendInfos(turn, player_id),
    c2s_player_details_req: ({ turn }, { player_id = 0 }) =>
      detailsOf(turn.player(player_id) ?? refuse(MSG_ERROR_CODE.eEC_PlayerIdError)),
  },
};
