// All features. Who signs in is told about them in this order: later ones may rely on what earlier ones have told.
import { attendance } from './attendance.ts';
import { balloons } from './balloons.ts';
import { chat } from './chat.ts';
import type { Feature } from './core/feature.ts';
import { dailyTasks } from './daily-tasks.ts';
import { formations } from './formations.ts';
import { friends } from './friends.ts';
import { gear } from './gear.ts';
import { giftCodes } from './gift-codes.ts';
import { guide } from './guide.ts';
import { heroes } from './heroes.ts';
import { invitations } from './invitations.ts';
import { items } from './items.ts';
import { lookups } from './lookups.ts';
import { mail } from './mail.ts';
import { mainQuests } from './main-quests.ts';
import { messages } from './messages.ts';
import { newcomers } from './newcomers.ts';
import { operator } from './operator.ts';
import { pieceShops } from './piece-shops.ts';
import { rankings } from './rankings.ts';
import { recharge } from './recharge.ts';
import { shop } from './shop.ts';
import { shortcut } from './shortcut.ts';
import { simulated } from './simulated.ts';
import { unbuilt } from './unbuilt.ts';
import { user } from './user.ts';
import { vitality } from './vitality.ts';
import { work } from './work.ts';

export const features: readonly Feature[] = [
  unbuilt,
  newcomers,
  user,
  items,
  heroes,
  formations,
  gear,
  recharge,
  vitality,
  shortcut,
  giftCodes,
  invitations,
  work,
  shop,
  pieceShops,
  balloons,
  friends,
  lookups,
  chat,
  messages,
  mail,
  attendance,
  dailyTasks,
  mainQuests,
  rankings,
  // The client opens its first screen once it knows how far the tutorial has led.
  guide,
  operator,
  simulated,
];
