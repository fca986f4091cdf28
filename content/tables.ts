// Every table of the game by file name.
import type { DraftOf } from '../common/tables/form.ts';
import type { TableName, tableForms } from '../common/tables.ts';
import { heroBreak } from './break.ts';
import { buffTableDraft } from './buffs.ts';
import { buyPower, everydayGetPower, fortune, power, shop, vip } from './economy.ts';
import { effectTimes } from './effects.ts';
import { advancedLvup, equipmentBasics, itemLvup, strengthenMaster } from './equipment.ts';
import { heroFetter } from './fetters.ts';
import { functionModule } from './functions.ts';
import { hero, lv } from './hero.ts';
import { signature, welfareItems, work } from './home.ts';
import { items } from './items.ts';
import { matrix } from './matrix.ts';
import { monster } from './monsters.ts';
import { randomName, rename } from './names.ts';
import { monthCard, pay } from './pay.ts';
import { shout } from './shouts.ts';
import { skill } from './skills.ts';
import { magicEquip, petEquip } from './treasure-tables.ts';

export const drafts: { [N in TableName]?: DraftOf<(typeof tableForms)[N]> } = {
  advanced_lvup: advancedLvup,
  buff: buffTableDraft,
  buy_power: buyPower,
  effect_times: effectTimes,
  equipment_basics: equipmentBasics,
  everyday_get_power: everydayGetPower,
  fortune,
  function_module: functionModule,
  hero,
  hero_break: heroBreak,
  hero_fetter: heroFetter,
  item_lvup: itemLvup,
  items,
  lv,
  magic_equip: magicEquip,
  matrix,
  monster,
  month_card: monthCard,
  pay,
  pet_equip: petEquip,
  power,
  random_name: randomName,
  rename,
  shop,
  shout,
  signature,
  skill,
  strengthen_master: strengthenMaster,
  vip,
  welfare_items: welfareItems,
  work,
};
