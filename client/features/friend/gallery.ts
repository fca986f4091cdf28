/*
 * Prepares the friend screen, the player card and the visit screen for the gallery. The state
 * carries over from one entry to the next: the empty lists come first, then `makeFriends` fills
 * them, and the entries after it rely on the friends and the enemy it has made.
 */
import { FriendListType } from '../../../common/enums/friend.ts';
import { NAME_WIDTH } from '../../../common/rules/rename.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

const WIDEST_NAME = 'W'.repeat(NAME_WIDTH.most);

/** Adds all recommended players. The first gets a gift, the widest name and the widest badge, and is an enemy too. */
const makeFriends: Step = async ({ wait }) => {
  const { FriendProxy } = GameData;
  // The recommendations arrive with the server's answer, so the list is read only after the wait.
  FriendProxy.requestRefreshRecommend();
  await wait(500);
  // The first recommended player is skipped and so remains a stranger on the recommended tab.
  for (const id of FriendProxy.recommendFriends.slice(1)) FriendProxy.requestAddFriend(id);
  await wait(1000);
  const id = FriendProxy.friends[0]!;
  FriendProxy.requestSendGift(id);
  FriendProxy.addEnemy(id);
  // Changes the client's record only. The server keeps the real values.
  Object.assign(FriendProxy.getOrCreatePlayer(id), { name: WIDEST_NAME, vip: 10, lv: 100, money: 1e9 });
  await wait(4000);
};

const visitFirstFriend: Step = async ({ tap, until }) => {
  const { FriendProxy } = GameData;
  // `friendsOf` puts higher levels first, so level 100 brings this friend to row 0, whose button
  // is tapped below.
  FriendProxy.getOrCreatePlayer(FriendProxy.friends[0]!).lv = 100;
  UIManager.startup('FriendView');
  await tap('FriendView', 'list_friend[0].btn_visit');
  await until('VisitView');
};

/** Visits from a card over the adventure, where the home is closed, and comes back to the chat and the card. */
const visitAndReturn: Step = async ({ tap, until, wait }) => {
  UIManager.startup('AdventureView');
  await wait(2500);
  // Names the screen to which closing the visit leads back. The last step waits until both this
  // one and the card are open again.
  GameData.VisitProxy.backView = 'ChatView';
  GameData.FriendProxy.openCard(GameData.FriendProxy.friends[1]!, { type: 1 });
  await tap('FriendDetailView', 'btn_visit');
  await tap('VisitView', 'btn_close');
  await until(() => UIManager.has('ChatView') && UIManager.has('FriendDetailView'));
};

export const gallery: Gallery = {
  screens: {
    FriendView: [
      { name: 'empty', tabs: false },
      { name: 'no enemies', params: { friendListType: FriendListType.Villian }, tabs: false },
      { name: 'friends', before: makeFriends, tabs: false },
      { name: 'enemies', params: { friendListType: FriendListType.Villian }, tabs: false },
      {
        name: 'recommended',
        params: { friendListType: FriendListType.Recommend },
        act: ({ tap }) => tap('FriendView', 'btn_selectall'),
        tabs: false,
      },
    ],
    FriendDetailView: [
      { open: () => GameData.FriendProxy.openCard(GameData.FriendProxy.friends[0]!) },
      { name: 'after a visit', open: visitAndReturn },
      { name: 'guard', open: () => GameData.FriendProxy.openCard(GameData.tables.jjcmonster.robots.first()) },
    ],
    VisitView: { open: visitFirstFriend, waitMs: 2500 },
  },
};
