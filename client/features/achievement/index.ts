// Achievements: the daily hub's second tab, the point tiers, and the bonuses for the formation.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { AchievementActivationView, AchievementActivationViewMediator } from './AchievementActivationView.ts';
import { AchievementAdditionView, AchievementAdditionView2 } from './AchievementAdditionView.ts';
import { AchievementProxy } from './AchievementProxy.ts';
import { AchievementView, AchievementViewMediator } from './AchievementView.ts';
import { GetAchievementView } from './GetAchievementView.ts';

/**
 * Shared by the activation screen and the claim popup, which both list it as a resource.
 */
const badges = 'res/atlas/res/acheivementbadge.atlas';

/**
 * Registers the screens with the resources they need, the proxy, and the handlers of server
 * messages. The handlers keep no state: they turn ids into table rows and pass these to
 * `AchievementProxy`.
 */
export const achievement: Feature = {
  screens: [
    {
      view: AchievementView,
      mediator: AchievementViewMediator,
      layer: 'dailyShowLayer',
      effect: 'static',
      ignoreViewEvent: true,
      resources: ['res/atlas/res/achievement/route.atlas', ResManifest.qualityLightAtlas, ResManifest.boxCanRewardAni],
    },
    { view: AchievementActivationView, mediator: AchievementActivationViewMediator, resources: [badges] },
    { view: GetAchievementView, resources: [badges] },
    { view: AchievementAdditionView },
    { view: AchievementAdditionView2 },
  ],
  proxies: [AchievementProxy],
  commands: {
    s2c_achievement_data_notify: state => GameData.AchievementProxy.initByData(state),
    // A `result` of zero means success. A failed reply, or an id that the table lacks, changes
    // nothing here. A missing id becomes 0 and goes through the same lookup.
    s2c_achievement_complete_response({ result, id = 0 }) {
      const reached = GameData.tables.achievement.achievements.get(id);
      if (!result && reached) GameData.AchievementProxy.completed(reached);
    },
    s2c_achievement_get_reward_response({ result, id = 0 }) {
      const claimed = GameData.tables.achievement.achievements.get(id);
      if (!result && claimed) GameData.AchievementProxy.rewarded(claimed);
    },
    // This id belongs to a point tier, so it is looked up in `points` and not in `achievements`. A
    // refusal is passed over here, so undoing the advance change of a claim does not depend on
    // this handler.
    s2c_achievement_get_point_reward_response({ result, id = 0 }) {
      const tier = GameData.tables.achievement.points.get(id);
      if (!result && tier) GameData.AchievementProxy.tierRewarded(tier);
    },
    // This reply is passed on without a check of any result.
    s2c_achievement_get_friend_pos_response: ({ friend_info }) =>
      GameData.AchievementProxy.setFriendPositions(friend_info),
  },
};
