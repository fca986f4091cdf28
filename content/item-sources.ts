// Checks that the dungeons give what the item table promises, and everything that equipment needs to step up.
import { DungeonType } from '../common/enums/battle.ts';
import { FunctionId } from '../common/enums/functions.ts';
import { checkpointsYielding } from '../common/rules/dungeon.ts';
import type { Tables } from '../common/tables.ts';

/** The kind of dungeon that each source of an item leads to, by function id. */
const DUNGEON_SOURCES: Readonly<Record<number, DungeonType>> = {
  [FunctionId.NormalDungeon]: DungeonType.NORMAL,
  [FunctionId.EliteDungeon]: DungeonType.ELITE,
  [FunctionId.EquipDungeon]: DungeonType.EQUIP,
  [FunctionId.SoulDungeon]: DungeonType.SOUL,
};

export function itemSourceFaults({ chapter, items, advanced_lvup }: Tables): string[] {
  const yields = (type: DungeonType, id: number) => checkpointsYielding(chapter.dungeons.get(type)!, id).length > 0;
  const falseSources = [...items.items.values()].flatMap(({ id, sources }) =>
    sources
      .filter(({ systemModule }) => systemModule in DUNGEON_SOURCES && !yields(DUNGEON_SOURCES[systemModule]!, id))
      .map(({ systemModule }) => `items ${id}: its source ${systemModule} never gives it`),
  );
  const materials = new Set([...advanced_lvup.steps.values()].flatMap(({ cost }) => cost.map(({ id }) => id)));
  const unobtainable = [...materials]
    .filter(id => !Object.values(DUNGEON_SOURCES).some(type => yields(type, id)))
    .map(id => `advanced_lvup: material ${id} drops in no dungeon`);
  return [...falseSources, ...unobtainable];
}
