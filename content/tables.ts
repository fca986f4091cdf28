// Every table of the game by file name.
import type { DraftOf } from '../common/tables/form.ts';
import type { TableName, tableForms } from '../common/tables.ts';
import { achievement } from './achievement.ts';
import { adventure, lamp, mapLampBoss } from './adventure.ts';
import { arena, jjcmonster } from './arena.ts';
import { buffTableDraft } from './battle-buffs.ts';
import { effectTimes } from './battle-effects.ts';
import { monster } from './battle-monsters.ts';
import { shout } from './battle-shouts.ts';
import { skill } from './battle-skills.ts';
import { chat } from './chat.ts';
import { chapter } from './dungeon.ts';
import { advancedLvup, equipmentBasics, itemLvup, strengthenMaster } from './equipment.ts';
import { donate, family, familyShop } from './family.ts';
import { familyChapter } from './family-dungeon.ts';
import { matrix } from './formation.ts';
import { contest, friend } from './friend.ts';
import { functionModule } from './functions.ts';
import { key } from './gift-code.ts';
import { guide, sourceText } from './guide.ts';
import { hero, lv } from './hero.ts';
import { heroBreak } from './hero-break.ts';
import { heroFetter } from './hero-fetters.ts';
import { signature, welfareItems } from './home.ts';
import { news } from './inbox.ts';
import { invite, share } from './invite.ts';
import { items } from './items.ts';
import { mineGrabbing } from './mine.ts';
import { ranking, villainRanking } from './ranking.ts';
import { monthCard, pay } from './recharge.ts';
import { addPay, everydayPay, firstPay, growFund } from './recharge-gifts.ts';
import { vip } from './recharge-vip.ts';
import { limitRecruit, recruit } from './recruit.ts';
import {
  equipResolve,
  heroResolve,
  heroSoulResolve,
  magicEquipReborn,
  magicEquipResolve,
  petReborn,
  petResolve,
} from './recycle.ts';
import { randomName, rename } from './rename.ts';
import { shop } from './shop.ts';
import { globalShop } from './shop-limited.ts';
import { equipShop, heroShop, petShop, talismanShop } from './shop-pieces.ts';
import { collection } from './shortcut.ts';
import { stronger } from './stronger.ts';
import { activity } from './time-activity.ts';
import { activityCalendar } from './time-activity-calendar.ts';
import { activityReward } from './time-activity-rewards.ts';
import { magicEquip, petEquip } from './treasure.ts';
import { buyPower, everydayGetPower, power } from './vitality.ts';
import { levelGift, sign } from './welfare.ts';
import { mission } from './welfare-daily-tasks.ts';
import { fortune } from './welfare-fortune.ts';
import { mainQuest } from './welfare-main-quests.ts';
import { openService } from './welfare-seven-days.ts';
import { work } from './work.ts';
import { worldBoss } from './world-boss.ts';

export const drafts: { [N in TableName]: DraftOf<(typeof tableForms)[N]> } = {
  achievement,
  activity,
  activity_calendar: activityCalendar,
  activity_reward: activityReward,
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
  global_shop: globalShop,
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
