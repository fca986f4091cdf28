// The scripted player fights on until he loses, goes back for missing stars, and sweeps with his remaining vitality.
import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import {
  chapterStars,
  dropsOf,
  MAX_STARS,
  PlayType,
  playsLeft,
  refusePlay,
  sweepCount,
} from '../../../common/rules/dungeon.ts';
import { sortedBy } from '../../../common/sort.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import { bestCheckpoint, progressOf } from '../../features/dungeon/progress.ts';
import { isBetterPiece, missingMaterials } from './gear.ts';
import type { ScriptedPlayer } from './scripted-player.ts';
import { teamSouls } from './shops.ts';

const { NORMAL, ELITE, EQUIP, SOUL } = DungeonType;
/** How many defeats in a row make him give a checkpoint up until he is stronger. */
const MAX_DEFEATS = 2;
/** How many of the last checkpoints he fights again for their missing stars. */
const REVISITED = 12;

const dungeonOf = ({ tables }: ScriptedPlayer, type: number) => tables.chapter.dungeons.get(type)!;
const starsAt = (player: ScriptedPlayer, type: number, id: number) => player.read(progressOf).getStatus(id, type);
export const bestOf = (player: ScriptedPlayer, type: number): number => player.read(own => bestCheckpoint(own, type));

/** The checkpoints that he has won, the highest first. */
function wonCheckpoints(player: ScriptedPlayer, type: number) {
  const best = bestOf(player, type);
  return [...dungeonOf(player, type).checkPoint.values()].filter(({ id }) => id <= best).reverse();
}

async function play(player: ScriptedPlayer, type: number, checkpointID: number, playType: PlayType, count = 1) {
  if (refusePlay(player.tables, player.state, player.read(progressOf), 0, { type, checkpointID, playType, count })) {
    return undefined;
  }
  return player.ask('c2s_play_dungeon_req', { type, level: checkpointID, play_type: playType, play_times: count });
}

async function fightOn(player: ScriptedPlayer, type: number): Promise<void> {
  for (let defeats = 0; defeats < MAX_DEFEATS; ) {
    const reply = await play(player, type, bestOf(player, type) + 1, PlayType.Fight);
    if (!reply) return;
    defeats = reply.item.length > 0 ? 0 : defeats + 1;
  }
}

async function sweep(player: ScriptedPlayer, type: number, id: number): Promise<boolean> {
  const dungeon = dungeonOf(player, type);
  const count = sweepCount(dungeon, player.state, playsLeft(dungeon, player.read(progressOf), 0, id));
  return Boolean(await play(player, type, id, PlayType.Sweep, count));
}

async function openStarBoxes(player: ScriptedPlayer, type: number): Promise<void> {
  const [dungeon, progress] = [dungeonOf(player, type), player.read(progressOf)];
  for (const chapter of dungeon.chapter.keys()) {
    for (const { threshold: star, status } of chapterStars(dungeon, progress, chapter).boxes) {
      if (status !== TaskStatus.FinishNotRewarded) continue;
      await player.ask('c2s_get_dungeon_star_reward_req', { type, chapter, star });
    }
  }
}

export async function advanceInCampaign(player: ScriptedPlayer): Promise<void> {
  for (const type of [NORMAL, ELITE]) {
    await fightOn(player, type);
    await openStarBoxes(player, type);
  }
}

export async function collectMissingStars(player: ScriptedPlayer): Promise<void> {
  for (const type of [NORMAL, ELITE]) {
    const lacking = wonCheckpoints(player, type).filter(({ id }) => starsAt(player, type, id) < MAX_STARS);
    for (const { id } of lacking.slice(-REVISITED)) await play(player, type, id, PlayType.Fight);
  }
}

/** Sweeps once where the gear's next steps find their materials, or else where it pays best. False if he cannot. */
export async function sweepOnce(player: ScriptedPlayer): Promise<boolean> {
  const missing = missingMaterials(player);
  for (const type of [ELITE, NORMAL]) {
    const useful = wonCheckpoints(player, type).filter(({ getItem }) => getItem.some(id => missing.has(id)));
    for (const { id } of useful) if (await sweep(player, type, id)) return true;
  }
  for (const { id } of wonCheckpoints(player, NORMAL)) if (await sweep(player, NORMAL, id)) return true;
  return false;
}

/** Uses one play of a daily dungeon, where the team can find better gear if there is such a place. */
async function playOnce(player: ScriptedPlayer, type: number): Promise<boolean> {
  const dungeon = dungeonOf(player, type);
  const useful = (checkpoint: CheckPointInfo) =>
    dropsOf(dungeon, checkpoint).reduce(
      (sum, { id, weight }) => sum + (isBetterPiece(player, id) || teamSouls(player).includes(id) ? weight : 0),
      0,
    );
  for (const { id } of sortedBy(wonCheckpoints(player, type), checkpoint => [-useful(checkpoint)])) {
    if ((await sweep(player, type, id)) || (await play(player, type, id, PlayType.Fight))?.item.length) return true;
  }
  return false;
}

export async function playDailyDungeons(player: ScriptedPlayer): Promise<void> {
  for (const type of [EQUIP, SOUL]) {
    await fightOn(player, type);
    while (await playOnce(player, type));
  }
}
