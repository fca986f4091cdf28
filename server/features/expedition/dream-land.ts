// The dream land. Its heroes keep their wounds and their anger from fight to fight.
//
// To start a run, the client sends a restart and then a line-up, or only one of them. The first to arrive uses up one of
// the day's runs, rewinds the path and heals the heroes. After a restart, the line-up is free until the first fight.
import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import type { dungeon_formation } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { dropsOf } from '../../../common/rules/dungeon.ts';
import { dreamStart } from '../../../common/rules/expedition.ts';
import { swapped, usablePositions } from '../../../common/rules/formation.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { type Lineup, lineup } from '../../../common/rules/player.ts';
import type { CheckPointInfo, DungeonInfo } from '../../../common/tables/dungeon.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { fight, monsterSide, playerSide, type Side, withStart } from '../battle/index.ts';
import { drawRewards } from '../dungeon/play.ts';
import { rewindRun, runStars, sendCounts } from '../dungeon/progress.ts';
import { concludeFight, nextCheckpoint, spendRun } from './runs.ts';

const { DRAEM } = DungeonType;
const DRAWS_PER_BOX = 3;

const dreamRun = playerRecord('dream run', () => ({
  /** Hero ids by position. The run keeps its own line-up, because the server is not told when a run is given up. */
  heroes: new Map() as Lineup,
  /** By hero id, for those who have fought. `health` is a share from 0 to 1, so that it survives a level-up. */
  conditions: new Map<number, { health: number; anger: number }>(),
  /** A restart has paid for this run, and its line-up may still follow. */
  awaitsLineup: false,
}));

export function restartDream(player: Player, dungeon: DungeonInfo): void {
  const run = dreamRun(player);
  if (run.awaitsLineup) return;
  spendRun(player, dungeon);
  rewindRun(player, DRAEM, dreamStart(dungeon, runStars(player, DRAEM).length) - 1);
  sendCounts(player);
  // If the line-up is lost on its way, the run that was paid for can still be played.
  if (!run.heroes.size) run.heroes = new Map(lineup(player.record));
  run.conditions.clear();
  run.awaitsLineup = true;
}

export function startDream(player: Player, dungeon: DungeonInfo, heroes: Lineup): void {
  restartDream(player, dungeon);
  Object.assign(dreamRun(player), { heroes, awaitsLineup: false });
}

export function swapPositions(player: Player, one: number, other: number): void {
  const run = dreamRun(player);
  const usable = usablePositions(player.tables);
  if (!usable.includes(one) || !usable.includes(other)) refuse(MSG_ERROR_CODE.eEC_BattleArray_PosInvalid);
  if (!run.heroes.size) refuse(MSG_ERROR_CODE.eEC_Dungeon_PreConditionError);
  run.heroes = swapped(player.tables, run.heroes, one, other);
}

/** The run's heroes as they enter the next fight. */
function dreamSide(player: Player): Side {
  const { heroes, conditions } = dreamRun(player);
  return withStart(playerSide(player, heroes), ({ id, hp }) => {
    const { health = 1, anger = 0 } = conditions.get(id) ?? {};
    return { hp: health && Math.max(1, Math.round(health * Math.trunc(hp))), anger };
  });
}

export const dreamFormation = (player: Player): dungeon_formation[] =>
  dreamSide(player).combatants.map(({ id, site, hp, startHp, startAnger }) => ({
    hero_id: id,
    pos: site,
    hp: startHp,
    max_hp: Math.trunc(hp),
    anger: startAnger,
  }));

export function playDream(player: Player, dungeon: DungeonInfo, checkpointID: number): readonly ItemInfo[] {
  const run = dreamRun(player);
  const checkpoint = nextCheckpoint(player, dungeon, checkpointID);
  const heroes = dreamSide(player);
  if (!heroes.combatants.some(({ startHp }) => startHp)) refuse(MSG_ERROR_CODE.eEC_Dungeon_PreConditionError);

  const battle = fight(player, monsterSide(player.tables, checkpoint.monsters, { name: checkpoint.name }), heroes);
  const recovery = battle.isWin ? dungeon.extra.recoverPercent / 100 : 0;
  for (const { id, hp, maxHp, anger } of battle.attacker.combatants) {
    run.conditions.set(id, hp > 0 ? { health: Math.min(1, hp / maxHp + recovery), anger } : { health: 0, anger: 0 });
  }
  run.awaitsLineup = false;

  return concludeFight(player, dungeon, checkpoint, battle, {
    stars: battle.stars,
    task: TaskType.DreamLand,
    rewards: () => drawRewards(player, dungeon, checkpoint),
    chapterBox: () => drawBox(player, dungeon, checkpoint),
  });
}

/** A few draws from those drops of the chapter that the box's preview shows. */
function drawBox(player: Player, dungeon: DungeonInfo, checkpoint: CheckPointInfo): ItemInfo[] {
  const { completeShowIDs } = dungeon.chapter.get(checkpoint.chapterID)!;
  const drops = dropsOf(dungeon, checkpoint).filter(({ id }) => completeShowIDs.includes(id));
  const dice = player.dice('dream box');
  const drawn = Array.from({ length: DRAWS_PER_BOX }, () => dice.draw(drops));
  return sumItems(drawn.map(({ id, least, most }) => ({ id, amount: dice.number(least, most) })));
}
