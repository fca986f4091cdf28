// Every table of the game by file name.
import type { DraftOf } from '../common/tables/form.ts';
import type { TableName, tableForms } from '../common/tables.ts';
import { adventure, lamp, mapLampBoss } from './adventure.ts';
import { heroBreak } from './break.ts';
import { buffTableDraft } from './buffs.ts';
import { chapter } from './dungeons.ts';
import { buyPower, everydayGetPower, fortune, power, shop, vip } from './economy.ts';
import { effectTimes } from './effects.ts';
import { advancedLvup, equipmentBasics, itemLvup, strengthenMaster } from './equipment.ts';
import { donate, family, familyChapter, familyShop } from './family.ts';
import { heroFetter } from './fetters.ts';
import { functionModule } from './functions.ts';
import {
  activity,
  addPay,
  collection,
  everydayPay,
  firstPay,
  growFund,
  invite,
  key,
  levelGift,
  share,
  sign,
  stronger,
} from './gifts.ts';
import { guide, sourceText } from './guide.ts';
import { hero, lv } from './hero.ts';
import { signature, welfareItems, work } from './home.ts';
import { items } from './items.ts';
import { matrix } from './matrix.ts';
import { mineGrabbing } from './mines.ts';
import { monster } from './monsters.ts';
import { randomName, rename } from './names.ts';
import { news } from './news.ts';
import { monthCard, pay } from './pay.ts';
import {
  equipResolve,
  equipShop,
  heroResolve,
  heroShop,
  heroSoulResolve,
  magicEquipReborn,
  magicEquipResolve,
  petReborn,
  petResolve,
  petShop,
  talismanShop,
} from './piece-shops.ts';
import { limitRecruit, recruit } from './recruit.ts';
import { shout } from './shouts.ts';
import { skill } from './skills.ts';
import { arena, chat, contest, friend, jjcmonster, ranking, villainRanking } from './social.ts';
import { achievement, mainQuest, mission, openService } from './tasks.ts';
import { magicEquip, petEquip } from './treasure-tables.ts';
import { worldBoss } from './world-boss.ts';

export const drafts: { [N in TableName]: DraftOf<(typeof tableForms)[N]> } = {
  achievement,
  activity,
  add_pay: addPay,
  advanced_lvup: advancedLvup,
  adventure,
  arena,
  buff: buffTableDraft,
  buy_power: buyPower,
  chapter,
  chat,
  collection,
  contest,
  donate,
  effect_times: effectTimes,
  equip_resolve: equipResolve,
  equip_shop: equipShop,
  equipment_basics: equipmentBasics,
  everyday_get_power: everydayGetPower,
  everyday_pay: everydayPay,
  family,
  family_chapter: familyChapter,
  family_shop: familyShop,
  first_pay: firstPay,
  fortune,
  friend,
  function_module: functionModule,
  grow_fund: growFund,
  guide,
  hero,
  hero_break: heroBreak,
  hero_fetter: heroFetter,
  hero_resolve: heroResolve,
  hero_shop: heroShop,
  hero_soul_resolve: heroSoulResolve,
  invite,
  item_lvup: itemLvup,
  items,
  jjcmonster,
  key,
  lamp,
  level_gift: levelGift,
  limit_recruit: limitRecruit,
  lv,
  magic_equip: magicEquip,
  magic_equip_reborn: magicEquipReborn,
  magic_equip_resolve: magicEquipResolve,
  magic_equip_shop: talismanShop,
  main_quest: mainQuest,
  map_lamp_boss: mapLampBoss,
  matrix,
  mine_grabbing: mineGrabbing,
  mission,
  monster,
  month_card: monthCard,
  news,
  open_service: openService,
  pay,
  pet_equip: petEquip,
  pet_equip_shop: petShop,
  pet_reborn: petReborn,
  pet_resolve: petResolve,
  power,
  random_name: randomName,
  ranking,
  recruit,
  rename,
  share,
  shop,
  shout,
  sign,
  signature,
  skill,
  source_text: sourceText,
  strengthen_master: strengthenMaster,
  stronger,
  villain_ranking: villainRanking,
  vip,
  welfare_items: welfareItems,
  work,
  world_boss: worldBoss,
};
