// The list of all server features. Their hooks run in this order, which is also the order of the messages at sign-in.

import type { Feature } from './core/feature.ts';
import { achievement } from './features/achievement/index.ts';
import { adventure } from './features/adventure/index.ts';
import { lamp } from './features/adventure/lamp.ts';
import { raids } from './features/adventure/raids.ts';
import { arena } from './features/arena/index.ts';
import { bag } from './features/bag/index.ts';
import { battle } from './features/battle/commands.ts';
import { chat } from './features/chat/index.ts';
import { dungeon } from './features/dungeon/index.ts';
import { equipment } from './features/equipment/index.ts';
import { expedition } from './features/expedition/index.ts';
import { familyApplications } from './features/family/applications.ts';
import { familyChat } from './features/family/chat.ts';
import { familyDonations } from './features/family/donations.ts';
import { familyManagement } from './features/family/management.ts';
import { familyShop } from './features/family/shop.ts';
import { simulatedFamilies } from './features/family/simulated.ts';
import { familyDungeon } from './features/family-dungeon/index.ts';
import { simulatedTries } from './features/family-dungeon/simulated.ts';
import { formation } from './features/formation/index.ts';
import { duels } from './features/friend/duels.ts';
import { friend } from './features/friend/index.ts';
import { lookups } from './features/friend/lookups.ts';
import { giftCode } from './features/gift-code/index.ts';
import { guide } from './features/guide/index.ts';
import { hero } from './features/hero/index.ts';
import { home } from './features/home/index.ts';
import { mail } from './features/inbox/mail.ts';
import { messages } from './features/inbox/messages.ts';
import { rareFinds } from './features/inbox/rare-finds.ts';
import { invite } from './features/invite/index.ts';
import { mine } from './features/mine/index.ts';
import { simulatedMiners } from './features/mine/simulated.ts';
import { operator } from './features/operator/index.ts';
import { preparedPlayers } from './features/operator/prepared-players.ts';
import { ranking } from './features/ranking/index.ts';
import { rechargeGifts } from './features/recharge/gifts.ts';
import { recharge } from './features/recharge/index.ts';
import { recruit } from './features/recruit/index.ts';
import { limitDraw } from './features/recruit/limit-draw.ts';
import { recycle } from './features/recycle/index.ts';
import { shop } from './features/shop/index.ts';
import { limitedShops } from './features/shop/limited-shops.ts';
import { pieceShops } from './features/shop/piece-shops.ts';
import { shortcut } from './features/shortcut/index.ts';
import { growth } from './features/simulated/growth.ts';
import { simulated } from './features/simulated/index.ts';
import { neighbours } from './features/simulated/neighbours.ts';
import { timeActivity } from './features/time-activity/index.ts';
import { treasure } from './features/treasure/index.ts';
import { user } from './features/user/index.ts';
import { newcomers } from './features/user/newcomers.ts';
import { vitality } from './features/vitality/index.ts';
import { dailyTasks } from './features/welfare/daily-tasks.ts';
import { fortune } from './features/welfare/fortune.ts';
import { levelGifts } from './features/welfare/level-gifts.ts';
import { mainQuests } from './features/welfare/main-quests.ts';
import { sevenDays } from './features/welfare/seven-days.ts';
import { signInCalendar } from './features/welfare/sign-in-calendar.ts';
import { work } from './features/work/index.ts';
import { worldBoss } from './features/world-boss/index.ts';
import { worldBossShooters } from './features/world-boss/simulated.ts';

export const features: readonly Feature[] = [
  newcomers,
  preparedPlayers,
  user,
  bag,
  hero,
  formation,
  equipment,
  treasure,
  recycle,
  recharge,
  rechargeGifts,
  vitality,
  dungeon,
  expedition,
  shortcut,
  giftCode,
  invite,
  work,
  recruit,
  limitDraw,
  shop,
  pieceShops,
  limitedShops,
  // Before the mail, so that the list sent at sign-in holds the rewards left unclaimed.
  timeActivity,
  home,
  friend,
  lookups,
  duels,
  adventure,
  lamp,
  raids,
  mine,
  chat,
  messages,
  mail,
  rareFinds,
  // Achievements follow all that they measure, and their bonuses count where the arena seats the simulated players.
  achievement,
  arena,
  signInCalendar,
  dailyTasks,
  mainQuests,
  sevenDays,
  fortune,
  levelGifts,
  ranking,
  worldBoss,
  worldBossShooters,
  familyManagement,
  familyApplications,
  familyDonations,
  familyShop,
  familyChat,
  simulatedFamilies,
  familyDungeon,
  simulatedTries,
  // The guide follows all features with state: the client opens its first screen when the tutorial's progress arrives.
  guide,
  battle,
  operator,
  simulated,
  growth,
  neighbours,
  simulatedMiners,
];
