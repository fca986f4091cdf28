// How main quests and seven-day targets are measured. Both tables number their kinds of goal alike, so one table of
// measures serves them. A feature that brings a new measure adds a line to `countedActions` or `states`.

import { DungeonType } from '../../../common/enums/battle.ts';
import { RankingType } from '../../../common/enums/ranking.ts';
import { ServerOpenQuestType as Kind, MainTaskType, TaskType } from '../../../common/enums/welfare.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import { sevenDayDates } from '../../../common/rules/welfare-seven-days.ts';
import type { Player } from '../../core/player.ts';
import { rescueCount } from '../adventure/progress.ts';
import { ladderIndexOf } from '../arena/ladder.ts';
import { bestCheckpoint } from '../dungeon/progress.ts';
import { placeOf } from '../ranking/standings.ts';
import { totalRecharge } from '../recharge/index.ts';
import { hasShortcut } from '../shortcut/index.ts';
import { type Progress, totalProgress, totalWorkGold } from './progress.ts';

export interface Goal {
  readonly type: number;
  /** The value to reach, and for some kinds the level or quality from which a hero or a piece counts. */
  readonly number: readonly number[];
}

/** Kinds that count actions, with the progress count that each one reads. */
const countedActions: Readonly<Record<number, TaskType>> = {
  [Kind.Adventure]: TaskType.Adventure,
  [Kind.Fortune]: TaskType.Fortune,
  [Kind.SendVitality]: TaskType.SendVitality,
  [Kind.Chat]: TaskType.Chat,
  [Kind.WorkTimes]: TaskType.Work,
  [Kind.Shop]: TaskType.Shop,
  [Kind.ArenaTimes]: TaskType.Arena,
};

const countOf = <T>(owned: ReadonlyMap<number, T>, counts: (each: T) => boolean) =>
  [...owned.values()].filter(counts).length;

const equipLevels = ({ record }: Player) => Array.from(record.equips.values(), equip => equip.lv);

/** Kinds that measure the player's present state, no matter when it was reached. */
const states: Readonly<Record<number, (player: Player, threshold: number) => number | undefined>> = {
  [Kind.HeroLevel]: ({ record }, lv) => countOf(record.heroes, hero => hero.lv >= lv),
  [Kind.HeroStar]: ({ record }, star) => countOf(record.heroes, hero => hero.star >= star),
  [Kind.HeroRescure]: rescueCount,
  // A target counts the pieces from a level on. A main quest names no level, and counts all levels gained.
  [Kind.TotalEquipLevel]: (player, lv) =>
    lv
      ? equipLevels(player).filter(each => each >= lv).length
      : equipLevels(player).reduce((sum, each) => sum + each, 0),
  [Kind.EquipLevel]: player => Math.max(0, ...equipLevels(player)),
  [Kind.EquipNum]: ({ tables, record }, quality) =>
    countOf(record.equips, ({ tplId }) => (tables.equipment_basics.templates.get(tplId)?.quality ?? 0) >= quality),
  [Kind.Copy]: player => bestCheckpoint(player, DungeonType.NORMAL),
  [Kind.EliteCopy]: player => bestCheckpoint(player, DungeonType.ELITE),
  [Kind.ArenaRanking]: player => ladderIndexOf(player) + 1,
  [Kind.BattleValue]: ({ tables, record }) => lineupPower(tables, record),
  [Kind.BattleValueRanking]: player => placeOf(player, RankingType.battleValue),
  [Kind.TotalRecharge]: player => totalRecharge(player),
  [Kind.TotalWorkReward]: totalWorkGold,
  [Kind.LoginServer]: player => datesOf(player).currDayIndex + 1,
  [MainTaskType.Favorite]: player => Number(hasShortcut(player)),
  [MainTaskType.PlayerLevel]: player => player.lv,
};

export const datesOf = ({ tables, record, transaction }: Player) =>
  sevenDayDates(tables, record.user.createTime, transaction.now);

/** The player's value for a kind of goal; undefined if nothing measures it. Actions count from the counts `since`. */
export function measure(player: Player, { type, number: [, threshold = 0] }: Goal, since: Progress = {}) {
  const action = countedActions[type];
  return action ? (totalProgress(player)[action] ?? 0) - (since[action] ?? 0) : states[type]?.(player, threshold);
}

export function isReached({ type, number: [goal = 0] }: Goal, value: number): boolean {
  if (type === Kind.LoginServer) return value === goal;
  const isPlace = type === Kind.ArenaRanking || type === Kind.BattleValueRanking;
  return isPlace ? value <= goal : value >= goal;
}
