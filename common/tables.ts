// The game's data tables as records, the same on both sides: give `readTables` the parsed JSON files by name.
import { buffTable, effectTimesTable, shoutTable, skillTable } from './tables/battle.ts';
import {
  buyPowerTable,
  everydayGetPowerTable,
  fortuneTable,
  powerTable,
  shopTable,
  vipTable,
} from './tables/economy.ts';
import { type Form, type RowOf, readTable } from './tables/form.ts';
import {
  advancedLvupTable,
  equipmentBasicsTable,
  itemLvupTable,
  magicEquipTable,
  petEquipTable,
  strengthenMasterTable,
} from './tables/gear.ts';
import { heroBreakTable, heroFetterTable, heroTable, lvTable, matrixTable, monsterTable } from './tables/heroes.ts';
import { signatureTable, welfareItemsTable, workTable } from './tables/home.ts';
import { itemsTable } from './tables/items.ts';
import { randomNameTable, renameTable } from './tables/names.ts';
import { monthCardTable, payTable } from './tables/pay.ts';
import { functionModuleTable } from './tables/system.ts';

export { Rows } from './tables/form.ts';
export type { ItemInfo, ItemSourceInfo } from './tables/shared.ts';

/** By file name: `hero` is res/data/hero.json. */
export const tableForms = {
  advanced_lvup: advancedLvupTable,
  buff: buffTable,
  buy_power: buyPowerTable,
  effect_times: effectTimesTable,
  equipment_basics: equipmentBasicsTable,
  everyday_get_power: everydayGetPowerTable,
  fortune: fortuneTable,
  function_module: functionModuleTable,
  hero: heroTable,
  hero_break: heroBreakTable,
  hero_fetter: heroFetterTable,
  item_lvup: itemLvupTable,
  items: itemsTable,
  lv: lvTable,
  magic_equip: magicEquipTable,
  matrix: matrixTable,
  monster: monsterTable,
  month_card: monthCardTable,
  pay: payTable,
  pet_equip: petEquipTable,
  power: powerTable,
  random_name: randomNameTable,
  rename: renameTable,
  shop: shopTable,
  shout: shoutTable,
  signature: signatureTable,
  skill: skillTable,
  strengthen_master: strengthenMasterTable,
  vip: vipTable,
  welfare_items: welfareItemsTable,
  work: workTable,
} satisfies Record<string, Form>;

export type TableName = keyof typeof tableForms;
export type TableOf<N extends TableName> = RowOf<(typeof tableForms)[N]>;
export type Tables = { readonly [N in TableName]: TableOf<N> };

export const tableNames = Object.keys(tableForms) as TableName[];

/** Each table is read when it is first asked for: most screens and most tests need few of them. */
export function readTables(documentOf: (name: TableName) => unknown): Tables {
  const tables = {};
  for (const name of tableNames)
    Object.defineProperty(tables, name, {
      enumerable: true,
      configurable: true,
      get() {
        const value = readTable(tableForms[name] as Form, documentOf(name));
        Object.defineProperty(tables, name, { value, enumerable: true });
        return value;
      },
    });
  return tables as Tables;
}
