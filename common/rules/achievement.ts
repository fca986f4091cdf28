// What the achievements measure, and what the reached ones add to the formation.
import { AchievementKind, AchieveType } from '../enums/achievement.ts';
import type { AchievementTplInfo } from '../tables/achievement.ts';
import type { Tables } from '../tables.ts';
import type { PlayerState, Statistics } from './player.ts';
import { NOTHING, STATISTICS } from './statistics-sum.ts';

/** The measured values that are not part of a `PlayerState`. */
export interface Milestones {
  readonly adventureLevelsCleared: number;
  readonly platformFriends: number;
  readonly bestDreamCheckpoint: number;
  readonly bestPlanetCheckpoint: number;
}

/** A player's progress in every series, by `AchieveType`. */
export function measureAchievements(
  { hero, equipment_basics }: Tables,
  player: PlayerState,
  milestones: Milestones,
): Readonly<Record<number, number>> {
  const heroes = (quality: number) =>
    [...player.heroes.keys()].filter(id => hero.information.get(id)?.quality === quality).length;
  const equips = (quality: number) =>
    [...player.equips.values()].filter(({ tplId }) => equipment_basics.templates.get(tplId)?.quality === quality)
      .length;
  return {
    [AchieveType.HeroR]: heroes(1),
    [AchieveType.HeroSR]: heroes(2),
    [AchieveType.HeroSSR]: heroes(3),
    [AchieveType.Adventure]: milestones.adventureLevelsCleared,
    [AchieveType.PlatformFriend]: milestones.platformFriends,
    [AchieveType.EquipBlue]: equips(2),
    [AchieveType.EquipPurple]: equips(3),
    [AchieveType.EquipOrange]: equips(4),
    [AchieveType.EquipRed]: equips(5),
    [AchieveType.DreamLand]: milestones.bestDreamCheckpoint,
    [AchieveType.Planet]: milestones.bestPlanetCheckpoint,
  };
}

/** Friends and equipment are shown as lists, all other kinds as maps. */
export const isOnMap = ({ type }: AchievementTplInfo): boolean =>
  type !== AchievementKind.Friend && type !== AchievementKind.Equip;

/** The summed bonuses of the reached achievements, by formation position. */
export function sumPositionBonuses(reached: readonly AchievementTplInfo[]): Map<number, Statistics> {
  const bonuses = new Map<number, Statistics>();
  for (const { id, position, number } of reached.flatMap(({ attributes }) => attributes)) {
    const [sum, statistic] = [bonuses.get(position) ?? NOTHING, STATISTICS[id]!];
    bonuses.set(position, { ...sum, [statistic]: sum[statistic] + number });
  }
  return bonuses;
}
