// The game's data tables as records, the same on both sides: give `readTables` the parsed JSON files by name.
import { adventureTable, lampTable, mapLampBossTable } from './tables/adventure.ts';
import { buffTable, effectTimesTable, shoutTable, skillTable } from './tables/battle.ts';
import { chapterTable, familyChapterTable, mineGrabbingTable, worldBossTable } from './tables/dungeons.ts';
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
import { guideTable, sourceTextTable } from './tables/guide.ts';
import { heroBreakTable, heroFetterTable, heroTable, lvTable, matrixTable, monsterTable } from './tables/heroes.ts';
import { signatureTable, welfareItemsTable, workTable } from './tables/home.ts';
import { itemsTable } from './tables/items.ts';
import { randomNameTable, renameTable } from './tables/names.ts';
import { monthCardTable, payTable } from './tables/pay.ts';
import {
  equipResolveTable,
  equipShopTable,
  heroResolveTable,
  heroShopTable,
  heroSoulResolveTable,
  limitRecruitTable,
  recruitTable,
  treasureRebornTable,
  treasureResolveTable,
  treasureShopTable,
} from './tables/recruit.ts';
import {
  achievementTable,
  activityTable,
  addPayTable,
  collectionTable,
  everydayPayTable,
  firstPayTable,
  growFundTable,
  inviteTable,
  keyTable,
  levelGiftTable,
  mainQuestTable,
  missionTable,
  openServiceTable,
  shareTable,
  signTable,
  strongerTable,
} from './tables/rewards.ts';
import {
  arenaTable,
  chatTable,
  contestTable,
  donateTable,
  familyShopTable,
  familyTable,
  friendTable,
  jjcmonsterTable,
  newsTable,
  rankingTable,
  villainRankingTable,
} from './tables/social.ts';
import { functionModuleTable } from './tables/system.ts';

export { Rows } from './tables/form.ts';
export type { ItemInfo, ItemSourceInfo } from './tables/shared.ts';

/** By file name: `hero` is res/data/hero.json. */
export const tableForms = {
  achievement: achievementTable,
  activity: activityTable,
  add_pay: addPayTable,
  advanced_lvup: advancedLvupTable,
  adventure: adventureTable,
  arena: arenaTable,
  buff: buffTable,
  buy_power: buyPowerTable,
  chapter: chapterTable,
  chat: chatTable,
  collection: collectionTable,
  contest: contestTable,
  donate: donateTable,
  effect_times: effectTimesTable,
  equip_resolve: equipResolveTable,
  equip_shop: equipShopTable,
  equipment_basics: equipmentBasicsTable,
  everyday_get_power: everydayGetPowerTable,
  everyday_pay: everydayPayTable,
  family: familyTable,
  family_chapter: familyChapterTable,
  family_shop: familyShopTable,
  first_pay: firstPayTable,
  fortune: fortuneTable,
  friend: friendTable,
  function_module: functionModuleTable,
  grow_fund: growFundTable,
  guide: guideTable,
  hero: heroTable,
  hero_break: heroBreakTable,
  hero_fetter: heroFetterTable,
  hero_resolve: heroResolveTable,
  hero_shop: heroShopTable,
  hero_soul_resolve: heroSoulResolveTable,
  invite: inviteTable,
  item_lvup: itemLvupTable,
  items: itemsTable,
  jjcmonster: jjcmonsterTable,
  key: keyTable,
  lamp: lampTable,
  level_gift: levelGiftTable,
  limit_recruit: limitRecruitTable,
  lv: lvTable,
  magic_equip: magicEquipTable,
  magic_equip_reborn: treasureRebornTable,
  magic_equip_resolve: treasureResolveTable,
  magic_equip_shop: treasureShopTable,
  main_quest: mainQuestTable,
  map_lamp_boss: mapLampBossTable,
  matrix: matrixTable,
  mine_grabbing: mineGrabbingTable,
  mission: missionTable,
  monster: monsterTable,
  month_card: monthCardTable,
  news: newsTable,
  open_service: openServiceTable,
  pay: payTable,
  pet_equip: petEquipTable,
  pet_equip_shop: treasureShopTable,
  pet_reborn: treasureRebornTable,
  pet_resolve: treasureResolveTable,
  power: powerTable,
  random_name: randomNameTable,
  ranking: rankingTable,
  recruit: recruitTable,
  rename: renameTable,
  share: shareTable,
  shop: shopTable,
  shout: shoutTable,
  sign: signTable,
  signature: signatureTable,
  skill: skillTable,
  source_text: sourceTextTable,
  strengthen_master: strengthenMasterTable,
  stronger: strongerTable,
  villain_ranking: villainRankingTable,
  vip: vipTable,
  welfare_items: welfareItemsTable,
  work: workTable,
  world_boss: worldBossTable,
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
