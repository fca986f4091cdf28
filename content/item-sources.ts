// Checks that the dungeons and shops give what the tables promise, and everything that equipment needs to step up.
import { DungeonType } from '../common/enums/battle.ts';
import { FunctionId, type FunctionName } from '../common/enums/functions.ts';
import { checkpointsYielding } from '../common/rules/dungeon.ts';
import type { Tables } from '../common/tables.ts';

export function itemSourceFaults(tables: Tables): string[] {
  const { chapter, items, hero, magic_equip, pet_equip, advanced_lvup } = tables;
  const dungeon = (type: DungeonType) => (id: number) =>
    checkpointsYielding(chapter.dungeons.get(type)!, id).length > 0;
  const shop = ({ goods }: { goods: ReadonlyMap<number, { itemID: number }> }) => {
    const sold = new Set([...goods.values()].map(({ itemID }) => itemID));
    return (id: number) => sold.has(id);
  };
  const dungeons = {
    NormalDungeon: dungeon(DungeonType.NORMAL),
    EliteDungeon: dungeon(DungeonType.ELITE),
    EquipDungeon: dungeon(DungeonType.EQUIP),
    SoulDungeon: dungeon(DungeonType.SOUL),
  };
  /** By source, whether it gives an item. What other sources give is not in the tables alone. */
  const gives: Partial<Record<FunctionName, (id: number) => boolean>> = {
    ...dungeons,
    Shop: shop(tables.shop),
    HeroShop: shop(tables.hero_shop),
    EquipShop: shop(tables.equip_shop),
    TalismanShop: shop(tables.magic_equip_shop),
    PetShop: shop(tables.pet_equip_shop),
  };
  const names = Object.keys(gives) as FunctionName[];
  const promised = [items.items, hero.information, magic_equip.templates, pet_equip.templates];
  const falseSources = promised
    .flatMap(rows => [...rows.values()])
    .flatMap(({ id, sources }) =>
      names
        .filter(name => sources.some(({ systemModule }) => systemModule === FunctionId[name]) && !gives[name]!(id))
        .map(name => `${id}: its source ${name} never gives it`),
    );
  const materials = new Set([...advanced_lvup.steps.values()].flatMap(({ cost }) => cost.map(({ id }) => id)));
  const unobtainable = [...materials]
    .filter(id => !Object.values(dungeons).some(yields => yields(id)))
    .map(id => `advanced_lvup: material ${id} drops in no dungeon`);
  return [...falseSources, ...unobtainable];
}
