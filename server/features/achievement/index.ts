// Achievements. The client reports one as soon as it sees it reached, and the server checks that by its own measure.
// Whatever went unreported is caught up at the next sign-in. A reached achievement stays reached.
import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import type { achievement_friend_info } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { isOnMap, measureAchievements, sumPositionBonuses } from '../../../common/rules/achievement.ts';
import type { AchievementTplInfo } from '../../../common/tables/achievement.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { rescueCount } from '../adventure/progress.ts';
import { bestCheckpoint } from '../dungeon/progress.ts';
import { friendIds, platformFriendIds } from '../friend/index.ts';
import { simulatedPlayers } from '../simulated/index.ts';

const achievements = playerRecord('achievements', () => ({
  /** By achievement id, with the time at which it was reached. */
  reached: new Map<number, { time: number; isClaimed: boolean }>(),
  /** The ids of the point tiers whose rewards were taken. */
  claimedTiers: [] as number[],
}));

/** The reached achievements in table order. */
function reachedBy(player: Player): AchievementTplInfo[] {
  const { reached } = achievements.read(player);
  return [...player.tables.achievement.achievements.values()].filter(({ id }) => reached.has(id));
}

const pointsOf = (player: Player) => reachedBy(player).reduce((sum, { pointNum }) => sum + pointNum, 0);

/** Marks those of the candidates that the player has newly earned, and returns how many they are. */
function reach(player: Player, candidates: Iterable<AchievementTplInfo>): number {
  const progress = measureAchievements(player.tables, player.record, {
    adventureLevelsCleared: rescueCount(player),
    platformFriends: platformFriendIds(player).length,
    bestDreamCheckpoint: bestCheckpoint(player, DungeonType.DRAEM),
    bestPlanetCheckpoint: bestCheckpoint(player, DungeonType.PLANET),
  });
  const { reached } = achievements(player);
  const earned = [...candidates].filter(each => !reached.has(each.id) && progress[each.achieveType]! >= each.needTimes);
  for (const { id } of earned) reached.set(id, { time: player.transaction.now, isClaimed: false });
  player.record.positionBonuses = sumPositionBonuses(reachedBy(player));
  player.hasChanges = true;
  return earned.length;
}

const reachAllEarned = (player: Player) => reach(player, player.tables.achievement.achievements.values());

function sendAchievements(player: Player): void {
  const { reached, claimedTiers } = achievements.read(player);
  const status = Array.from(reached, ([id, { isClaimed }]) => ({
    id,
    status: isClaimed ? TaskStatus.Rewarded : TaskStatus.FinishNotRewarded,
  }));
  player.send('s2c_achievement_data_notify', { point: pointsOf(player), status, got_point_reward_id: claimedTiers });
}

const find = ({ tables }: Player, id: number) =>
  tables.achievement.achievements.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Achievement_NotFound);

/** A player's furthest node on each map. */
function positionsOf(player: Player): achievement_friend_info[] {
  const { reached } = achievements.read(player);
  const onMaps = reachedBy(player).filter(isOnMap);
  const furthest = new Map(onMaps.map(({ achieveType, id }) => [achieveType, id]));
  return Array.from(furthest.values(), id => ({
    player_id: player.id,
    top_id: id,
    top_id_time: reached.get(id)!.time,
  }));
}

export const achievement: Feature = {
  upgrades: {
    'simulated players have achievements': {
      world(transaction) {
        for (const id of simulatedPlayers) reachAllEarned(transaction.player(id)!);
      },
    },
  },

  signIn(player) {
    reachAllEarned(player);
    sendAchievements(player);
  },

  requests: {
    c2s_achievement_complete_request(player, { id = 0 }) {
      const achievement = find(player, id);
      if (achievements(player).reached.has(id)) refuse(MSG_ERROR_CODE.eEC_Achievement_HasGotReward);
      if (!reach(player, [achievement])) refuse(MSG_ERROR_CODE.eEC_Achievement_NotComplete);
      return { id, type: achievement.achieveType };
    },

    // The client marks a reward as claimed when it asks, so after a refusal it needs the true state again.
    c2s_achievement_get_reward_request(player, { id = 0 }) {
      player.onRefusal({ push: sendAchievements });
      const { rewards, achieveType } = find(player, id);
      const state = achievements(player).reached.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Achievement_NotComplete);
      if (state.isClaimed) refuse(MSG_ERROR_CODE.eEC_Achievement_HasGotReward);
      player.checkRoom(rewards).give(rewards);
      state.isClaimed = true;
      return { id, type: achieveType };
    },

    c2s_achievement_get_point_reward_request(player, { id = 0 }) {
      player.onRefusal({ push: sendAchievements });
      const tier = player.tables.achievement.points.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Achievement_NotFound);
      const { claimedTiers } = achievements(player);
      if (pointsOf(player) < tier.point) refuse(MSG_ERROR_CODE.eEC_Achievement_NotComplete);
      if (claimedTiers.includes(id)) refuse(MSG_ERROR_CODE.eEC_Achievement_HasGotReward);
      player.checkRoom(tier.rewards).give(tier.rewards);
      claimedTiers.push(id);
      return { id };
    },

    c2s_achievement_get_friend_pos_request: player => ({
      friend_info: friendIds(player).flatMap(id => positionsOf(player.transaction.player(id)!)),
    }),
  },
};
