// Short summaries of players, for lists that other players see.
import type { friend_info, player_base_info, rank_player_brief } from '../../../common/messages.ts';
import { type PlayerId, playerKey } from '../../../common/player-id.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import type { Transaction } from '../../core/transaction.ts';
import { vipOf } from '../recharge/index.ts';
import { simulatedPlayers } from '../simulated/index.ts';

export interface Profile {
  id: string;
  name: string;
  avatar: string;
  lv: number;
  vip: number;
  gold: number;
  power: number;
  heroes: number;
  loginTime: number;
  logoutTime: number;
}

/** A player's summary. It is cached until the player's record changes, so that long lists cost little. */
export function profileOf(transaction: Transaction, player: PlayerId): Profile | undefined {
  const id = playerKey(player);
  const describe = () => {
    const found = transaction.player(id);
    if (!found) return undefined;
    const { tables, record } = found;
    const { name, avatar, lv, gold } = record.user;
    const { loginTime, logoutTime, heroes } = record;
    return {
      id,
      name,
      avatar,
      lv,
      vip: vipOf(found),
      gold,
      power: lineupPower(tables, record),
      heroes: heroes.size,
      loginTime,
      logoutTime,
    };
  };
  // A player whom this transaction has opened bypasses the cache, because the changes may still be undone.
  return transaction.isOpen(id) ? describe() : transaction.game.store.derive(`player/${id}`, describe);
}

export function baseInfo(
  transaction: Transaction,
  { id, name, avatar, lv, vip, power, loginTime, logoutTime }: Profile,
): player_base_info {
  // A player who was online when the server was killed has no logout time, and must still show as offline.
  const isKnown = transaction.game.online.has(id) || simulatedPlayers.includes(id);
  return {
    player_id: id,
    name,
    icon: avatar,
    lev: lv,
    vip_lev: vip,
    combat: power,
    login_time: loginTime,
    logout_time: isKnown ? logoutTime : Math.max(logoutTime, loginTime + 1),
  };
}

/** How rankings and similar lists name a player. */
export function playerBrief(transaction: Transaction, id: string): rank_player_brief {
  const { name, avatar, vip } = profileOf(transaction, id)!;
  return { player_id: id, name, figure_url: avatar, vip_lev: vip };
}

export const friendInfo = ({ id, name, avatar, lv, vip, gold, power, heroes }: Profile): friend_info => ({
  player_id: id,
  name,
  figure_url: avatar,
  level: lv,
  vip_lev: vip,
  gold,
  battle_value: power,
  hero_amount: heroes,
});
