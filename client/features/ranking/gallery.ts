import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

const select =
  (group: number, type: number): Step =>
  async ({ tap }) => {
    await tap('RankingView', `tab_change.item${group}`);
    await tap('RankingView', `tab_type.item${type}`);
  };

const acceptFriends: Step = ({ wait }) => {
  const { FriendProxy } = GameData;
  for (const id of [...FriendProxy.selfAddedFriends]) FriendProxy.requestAddFriend(id);
  return wait(500);
};

export const gallery: Gallery = {
  screens: {
    RankingView: [
      { tabs: false },
      { name: 'arena', act: select(0, 2), tabs: false },
      { name: 'gold of friends', before: acceptFriends, act: select(1, 2), tabs: false },
      { name: 'dungeon', act: select(2, 0), tabs: false },
    ],
  },
};
