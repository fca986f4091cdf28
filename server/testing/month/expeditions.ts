// The scripted player takes the day's free run of each expedition, and fights on until his team loses.
import { DungeonType } from '../../../common/enums/battle.ts';
import { PlayType } from '../../../common/rules/dungeon.ts';
import { BONUS_PRICES, DIFFICULTIES } from '../../../common/rules/expedition.ts';
import { runStars } from '../../features/dungeon/progress.ts';
import { teamPositions } from './heroes.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

const { DRAEM, PLANET } = DungeonType;

const lastWon = (player: ScriptedPlayer, type: number) => player.read(own => runStars(own, type).length);

/** Fights the run's next checkpoint, and tells whether he won. */
async function fightNext(player: ScriptedPlayer, type: number, difficulty?: number): Promise<boolean> {
  const level = lastWon(player, type) + 1;
  await player.ask('c2s_play_dungeon_req', { type, level, difficulty, play_type: PlayType.Fight, play_times: 1 });
  return lastWon(player, type) === level;
}

export async function exploreDreamLand(player: ScriptedPlayer): Promise<void> {
  if (!(await player.ask('c2s_set_dungeon_formation_req', { type: DRAEM, formation: teamPositions(player) }))) return;
  while (await fightNext(player, DRAEM));
}

export async function explorePlanets(player: ScriptedPlayer): Promise<void> {
  if (!(await player.ask('c2s_dungeon_refresh_req', { type: PLANET }))) return;
  const { checkPoint } = player.tables.chapter.dungeons.get(PLANET)!;
  for (const difficulty of DIFFICULTIES.toReversed()) {
    while (await fightNext(player, PLANET, difficulty)) {
      const { id, chapterID } = checkPoint.get(lastWon(player, PLANET))!;
      if (checkPoint.get(id + 1)?.chapterID !== chapterID) await takeBonus(player, chapterID);
    }
  }
}

async function takeBonus(player: ScriptedPlayer, chapter: number): Promise<void> {
  for (const star of BONUS_PRICES.toReversed()) {
    if (await player.ask('c2s_dungeon_extra_attr_got_req', { type: PLANET, chapter, star })) return;
  }
}
