// Whom each tab of the friend screen lists, and in which order.
import { comparePlayerIds, type PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';

const playerOf = (id: PlayerId) => GameData.FriendProxy.getOrCreatePlayer(id);

/** The friends of one `FriendType`: higher levels first, then those with more gold. */
export function friendsOf(type: number): PlayerId[] {
  return GameData.FriendProxy.friends
    .map(playerOf)
    .filter(friend => (friend.type ?? 0) & type)
    .sort((a, b) => b.lv - a.lv || b.money - a.money)
    .map(({ id }) => id);
}

/** The enemies, after the player's master if the master is not one of them. */
export function enemiesAndMaster(): PlayerId[] {
  const { FriendProxy, WorkProxy } = GameData;
  const { master } = WorkProxy;
  return [...(master && !FriendProxy.isEnemy(master) ? [master] : []), ...FriendProxy.enemys];
}

/** The recommended players: strangers before friends, then higher levels first, then larger ids. */
export function recommendedPlayers(): PlayerId[] {
  const { FriendProxy } = GameData;
  const friendship = (id: PlayerId) => Number(FriendProxy.isFriend(id));
  return FriendProxy.recommendFriends.toSorted(
    (a, b) => friendship(a) - friendship(b) || playerOf(b).lv - playerOf(a).lv || comparePlayerIds(b, a),
  );
}

/** The recommended players who are not friends yet, in the order of their tab. */
export const addablePlayers = (): PlayerId[] => recommendedPlayers().filter(id => !GameData.FriendProxy.isFriend(id));
