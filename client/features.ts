// The features of the game, one line each.
import type { Feature } from './app/feature.ts';
import { achievement } from './features/achievement/index.ts';
import { adventure } from './features/adventure/index.ts';
import { arena } from './features/arena/index.ts';
import { assistant } from './features/assistant/index.ts';
import { bag } from './features/bag/index.ts';
import { battle } from './features/battle/index.ts';
import { chat } from './features/chat/index.ts';
import { dungeon } from './features/dungeon/index.ts';
import { equipment } from './features/equipment/index.ts';
import { expedition } from './features/expedition/index.ts';
import { family } from './features/family/index.ts';
import { familyDungeon } from './features/family-dungeon/index.ts';
import { formation } from './features/formation/index.ts';
import { friend } from './features/friend/index.ts';
import { giftCode } from './features/gift-code/index.ts';
import { guide } from './features/guide/index.ts';
import { hero } from './features/hero/index.ts';
import { heroCodex } from './features/hero-codex/index.ts';
import { home } from './features/home/index.ts';
import { inbox } from './features/inbox/index.ts';
import { invite } from './features/invite/index.ts';
import { login } from './features/login/index.ts';
import { main } from './features/main/index.ts';
import { mine } from './features/mine/index.ts';
import { operator } from './features/operator/index.ts';
import { ranking } from './features/ranking/index.ts';
import { recharge } from './features/recharge/index.ts';
import { recruit } from './features/recruit/index.ts';
import { recycle } from './features/recycle/index.ts';
import { rename } from './features/rename/index.ts';
import { settings } from './features/settings/index.ts';
import { shop } from './features/shop/index.ts';
import { shortcut } from './features/shortcut/index.ts';
import { story } from './features/story/index.ts';
import { stronger } from './features/stronger/index.ts';
import { timeActivity } from './features/time-activity/index.ts';
import { treasure } from './features/treasure/index.ts';
import { vitality } from './features/vitality/index.ts';
import { welfare } from './features/welfare/index.ts';
import { work } from './features/work/index.ts';
import { worldBoss } from './features/world-boss/index.ts';
import { model } from './model/index.ts';
import { net } from './net/index.ts';
import { platform, reports } from './platform/index.ts';
import { startup } from './startup/index.ts';
import { common } from './ui/common/index.ts';

/**
 * Gathers the feature object exported by each module into a single read-only list, so that code
 * walking the list can treat every feature alike through the Feature type. platform and reports
 * come from the same module; each other entry has a module of its own. An import alone adds
 * nothing here: a new feature needs both its import and an entry in the array. A loop meets the
 * entries in the order written, starting with startup, platform and reports, which is not the
 * alphabetical order of the imports, so sorting the array to match them would change that order.
 */
export const features: readonly Feature[] = [
  startup,
  platform,
  reports,
  login,
  net,
  common,
  main,
  guide,
  story,
  home,
  work,
  model,
  rename,
  settings,
  giftCode,
  shortcut,
  invite,
  formation,
  battle,
  hero,
  heroCodex,
  assistant,
  stronger,
  bag,
  equipment,
  treasure,
  recycle,
  friend,
  ranking,
  chat,
  inbox,
  achievement,
  recharge,
  adventure,
  vitality,
  welfare,
  dungeon,
  expedition,
  arena,
  recruit,
  shop,
  timeActivity,
  worldBoss,
  family,
  familyDungeon,
  mine,
  operator,
];
