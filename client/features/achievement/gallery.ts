/*
 * Tells the gallery how to open each achievement screen and which state to prepare first.
 * `AchievementView` is shown once per tab, through the daily hub that contains it.
 */
import { RankingType } from '../../../common/enums/ranking.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

/**
 * The outer index picks the hub's tab, the inner one the tab within `AchievementView`.
 */
const openTab = (selectedIndex: number) => () =>
  UIManager.startup('DailyView', { selectedIndex: 1, subViewData: { selectedIndex } });

const befriendMany: Step = async ({ wait }) => {
  const board = GameData.RankingProxy.getRanking(RankingType.Hero);
  board.load();
  // `load` returns before the ranking has arrived, and the loop below needs its ids.
  await wait(500);
  for (const id of [...board.ranking, ...GameData.FriendProxy.selfAddedFriends])
    GameData.FriendProxy.requestAddFriend(id);
  await wait(500);
};

export const gallery: Gallery = {
  screens: {
    AchievementView: [
      { name: 'heroes', before: befriendMany, open: openTab(0), tabs: false },
      { name: 'stages', open: openTab(1), tabs: false },
      { name: 'friends', open: openTab(2), tabs: false },
      { name: 'equipment', open: openTab(3), tabs: false },
    ],
    AchievementActivationView: {
      before() {
        GameData.AchievementProxy.achievementPoint = 435;
      },
    },
    GetAchievementView: { params: () => ({ pointInfo: GameData.tables.achievement.points.get(4)! }) },
    AchievementAdditionView: {},
    AchievementAdditionView2: {},
  },
};
