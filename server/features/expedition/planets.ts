// The planet adventure. Each win earns as many stars as its difficulty, and stars buy one bonus for each chapter.
import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { checkpointsOf } from '../../../common/rules/dungeon.ts';
import { DIFFICULTIES, planetBox, planetMonsters, sumStars } from '../../../common/rules/expedition.ts';
import type { Statistics } from '../../../common/rules/player.ts';
import { sumStatistics } from '../../../common/rules/statistics-sum.ts';
import type { DungeonInfo } from '../../../common/tables/dungeon.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { fight, monsterSide, playerSide, withBonus } from '../battle/index.ts';
import { dungeonRecord, rewindRun, runStars } from '../dungeon/progress.ts';
import { concludeFight, nextCheckpoint, spendRun } from './runs.ts';

const { PLANET } = DungeonType;

const planetRun = playerRecord('planet run', () => ({
  /** By chapter id, the stars paid for its bonus: 3, 6 or 9. The price also tells which bonus it was. */
  bonuses: new Map<number, number>(),
}));

export function restartPlanets(player: Player, dungeon: DungeonInfo): void {
  spendRun(player, dungeon);
  rewindRun(player, PLANET, 0);
  planetRun(player).bonuses.clear();
}

/** What the run's bonuses add to every hero. */
function totalBonus(player: Player): Statistics {
  const { chapter } = player.tables.chapter.dungeons.get(PLANET)!;
  const { bonuses } = planetRun.read(player);
  return sumStatistics([...bonuses].flatMap(([id, price]) => chapter.get(id)?.starAttributeConfig.get(price) ?? []));
}

export function bonusReport(player: Player) {
  const { bonuses } = planetRun.read(player);
  const total_star = sumStars(runStars(player, PLANET));
  const cur_star = total_star - sumStars(bonuses.values());
  return { ...totalBonus(player), total_star, cur_star, got_chapter: [...bonuses.keys()] };
}

/** Every checkpoint ever won, in rising order: the client finds the end of a quick chain by walking this list back. */
export function difficultyReport(player: Player) {
  const best = dungeonRecord.read(player).stars.get(PLANET) ?? [];
  const run = runStars(player, PLANET);
  return [...best]
    .sort(([a], [b]) => a - b)
    .map(([level, max_diff]) => ({ level, max_diff, cur_diff: run[level - 1] ?? 0 }));
}

export function takeBonus(player: Player, dungeon: DungeonInfo, chapterID: number, price: number): void {
  const { bonuses } = planetRun(player);
  if (!dungeon.chapter.get(chapterID)?.starAttributeConfig.has(price)) refuse(MSG_ERROR_CODE.eEC_Dungeon_ConfigError);
  const lastWon = runStars(player, PLANET).length;
  if (checkpointsOf(dungeon, chapterID).some(({ id }) => id > lastWon)) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotComplete);
  if (bonuses.has(chapterID)) refuse(MSG_ERROR_CODE.eEC_Dungeon_RewardGot);
  if (bonusReport(player).cur_star < price) refuse(MSG_ERROR_CODE.eEC_Dungeon_NotEnoughStar);
  bonuses.set(chapterID, price);
}

export function playPlanet(
  player: Player,
  dungeon: DungeonInfo,
  checkpointID: number,
  wanted: number,
): readonly ItemInfo[] {
  const difficulty = DIFFICULTIES.find(each => each === wanted) ?? refuse(MSG_ERROR_CODE.eEC_Dungeon_PlayTypeError);
  const checkpoint = nextCheckpoint(player, dungeon, checkpointID);
  const enemies = monsterSide(player.tables, planetMonsters(checkpoint, difficulty), { name: checkpoint.name });
  const battle = fight(player, enemies, withBonus(playerSide(player), totalBonus(player)));

  return concludeFight(player, dungeon, checkpoint, battle, {
    stars: difficulty,
    task: TaskType.PlanetAdventure,
    rewards: () => checkpoint.rewards.get(difficulty) ?? [],
    chapterBox() {
      const run = runStars(player, PLANET);
      const stars = checkpointsOf(dungeon, checkpoint.chapterID).map(({ id }) => run[id - 1] ?? difficulty);
      return planetBox(dungeon.chapter.get(checkpoint.chapterID)!, sumStars(stars));
    },
  });
}
