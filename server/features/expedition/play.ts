// Fights in the expeditions. Their request is the one of all dungeons, whose handler passes them on to here.
import { DungeonType } from '../../../common/enums/battle.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { type Play, PlayType } from '../../../common/rules/dungeon.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { playDream } from './dream-land.ts';
import { playPlanet } from './planets.ts';
import { openExpedition } from './runs.ts';

/** Returns what was won. There are no sweeps: a quick chain is a series of ordinary fights. */
export function playExpedition(player: Player, play: Play, difficulty = 0): readonly ItemInfo[] {
  const { type, checkpointID, playType, count } = play;
  const dungeon = openExpedition(player, type);
  if (playType !== PlayType.Fight || count !== 1) refuse(MSG_ERROR_CODE.eEC_Dungeon_PlayTypeError);
  if (type === DungeonType.DRAEM) return playDream(player, dungeon, checkpointID);
  return playPlanet(player, dungeon, checkpointID, difficulty);
}
