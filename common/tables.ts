// The game's data tables as records, the same on both sides: give `readTables` the parsed JSON files by name.

import { achievementTable } from './tables/achievement.ts';
import { adventureTable, lampTable, mapLampBossTable } from './tables/adventure.ts';
import { arenaTable, jjcmonsterTable } from './tables/arena.ts';
import { buffTable, effectTimesTable, shoutTable, skillTable } from './tables/battle.ts';
import { chatTable } from './tables/chat.ts';
import { chapterTable } from './tables/dungeon.ts';
import { advancedLvupTable, equipmentBasicsTable, itemLvupTable, strengthenMasterTable } from './tables/equipment.ts';
import { donateTable, familyShopTable, familyTable } from './tables/family.ts';
import { familyChapterTable } from './tables/family-dungeon.ts';
import { type Form, type RowOf, readTable } from './tables/form.ts';
import { contestTable, friendTable } from './tables/friend.ts';
import { keyTable } from './tables/gift-code.ts';
import { guideTable, sourceTextTable } from './tables/guide.ts';
import {
  heroBreakTable,
  heroFetterTable,
  heroTable,
  lvTable,
  matrixTable,
  monsterTable,
  strongerTable,
} from './tables/hero.ts';
import { signatureTable, welfareItemsTable } from './tables/home.ts';
import { newsTable } from './tables/inbox.ts';
import { inviteTable, shareTable } from './tables/invite.ts';
import { itemsTable } from './tables/items.ts';
import { mineGrabbingTable } from './tables/mine.ts';
import { rankingTable, villainRankingTable } from './tables/ranking.ts';
import {
  addPayTable,
  everydayPayTable,
  firstPayTable,
  growFundTable,
  monthCardTable,
  payTable,
} from './tables/recharge.ts';
import { vipTable } from './tables/recharge-vip.ts';
import { limitRecruitTable, recruitTable } from './tables/recruit.ts';
import {
  equipResolveTable,
  heroResolveTable,
  heroSoulResolveTable,
  treasureRebornTable,
  treasureResolveTable,
} from './tables/recycle.ts';
import { randomNameTable, renameTable } from './tables/rename.ts';
import { equipShopTable, globalShopTable, heroShopTable, shopTable, treasureShopTable } from './tables/shop.ts';
import { collectionTable } from './tables/shortcut.ts';
import { functionModuleTable } from './tables/system.ts';
import { activityCalendarTable, activityRewardTable, activityTable } from './tables/time-activity.ts';
import { magicEquipTable, petEquipTable } from './tables/treasure.ts';
import { buyPowerTable, everydayGetPowerTable, powerTable } from './tables/vitality.ts';
import {
  fortuneTable,
  levelGiftTable,
  mainQuestTable,
  missionTable,
  openServiceTable,
  signTable,
} from './tables/welfare.ts';
import { workTable } from './tables/work.ts';
import { worldBossTable } from './tables/world-boss.ts';

export { Rows } from './tables/form.ts';
export type { ItemInfo, ItemSourceInfo } from './tables/shared.ts';

/** The form of each table, by file name: `hero` is res/data/hero.json. */
export const tableForms = {
  achievement: achievementTable,
  activity: activityTable,
  activity_calendar: activityCalendarTable,
  activity_reward: activityRewardTable,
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
  global_shop: globalShopTable,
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

/** Returns all tables, each parsed lazily on first access, because most screens and tests need only a few. */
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
