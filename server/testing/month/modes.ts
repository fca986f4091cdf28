// The modes of play: the level that opens each, and how to tell that the player has entered it.
import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import type { Tables } from '../../../common/tables.ts';
import { totalProgress } from '../../features/welfare/progress.ts';
import { bestOf } from './dungeons.ts';
import { teamOf } from './heroes.ts';
import type { ScriptedPlayer } from './scripted-player.ts';
import { wornTreasures } from './treasures.ts';

export interface Mode {
  readonly name: string;
  readonly openLv: number;
  isEntered(player: ScriptedPlayer): boolean;
}

export function modesOf(tables: Tables): Mode[] {
  const mode = (name: string, openLv: number, isEntered: Mode['isEntered']): Mode => ({ name, openLv, isEntered });
  const counted = (name: string, openLv: number, task: TaskType) =>
    mode(name, openLv, player => Boolean(player.read(totalProgress)[task]));
  const dungeon = (name: string, type: number) =>
    mode(name, tables.chapter.dungeons.get(type)!.openLv, player => bestOf(player, type) > 0);
  return [
    counted('adventure', tables.adventure.openlv, TaskType.Adventure),
    dungeon('campaign', DungeonType.NORMAL),
    dungeon('elite dungeon', DungeonType.ELITE),
    mode('recruiting', tables.recruit.openLv, player => Boolean(player.last('s2c_sync_draw_info')!.times.length)),
    counted('fortune cat', tables.fortune.openLv, TaskType.Fortune),
    counted('arena', tables.arena.openLv, TaskType.Arena),
    dungeon('equipment dungeon', DungeonType.EQUIP),
    dungeon('soul dungeon', DungeonType.SOUL),
    mode('hero stars', tables.hero.star_openlv, player => teamOf(player).some(({ star }) => star > 1)),
    counted('world boss', tables.world_boss.openLv, TaskType.WorldBoss),
    counted('family', tables.family.openLv, TaskType.FamilyDonate),
    counted('family dungeon', tables.family.openLv, TaskType.FamilyDungeon),
    mode('talismans', tables.magic_equip.openLv, player => wornTreasures(player, 'talismans').length > 0),
    dungeon('dream land', DungeonType.DRAEM),
    mode('breakthroughs', tables.hero_break.openLv, player => teamOf(player).some(({ breakStep }) => breakStep > 0)),
    mode('pets', tables.pet_equip.openLv, player => wornTreasures(player, 'pets').length > 0),
    dungeon('planet adventure', DungeonType.PLANET),
    counted('mines', tables.mine_grabbing.openLV, TaskType.GrabMine),
    mode('limited draw', tables.limit_recruit.openLv, player =>
      Boolean(Number(player.last('s2c_sync_ssr_draw_info')!.last_free_time)),
    ),
    mode('assistants', tables.hero_fetter.openLv, ({ state }) => state.assistants.size > 0),
  ];
}
