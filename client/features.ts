// The features of the game, one line each.

import { achievement } from './achievement/index.ts';
import { adventure } from './adventure/index.ts';
import type { Feature } from './app/feature.ts';
import { app } from './app/index.ts';
import { bag } from './bag/index.ts';
import { battle } from './battle/index.ts';
import { challenge } from './challenge/index.ts';
import { chat } from './chat/index.ts';
import { dungeon } from './dungeon/index.ts';
import { equip } from './equip/index.ts';
import { family } from './family/index.ts';
import { familyDungeon } from './familydungeon/index.ts';
import { friend } from './friend/index.ts';
import { hero } from './hero/index.ts';
import { home } from './home/index.ts';
import { login } from './login/index.ts';
import { main } from './main/index.ts';
import { model } from './model/index.ts';
import { net } from './net/index.ts';
import { operator } from './operator/index.ts';
import { platform, reports } from './platform/index.ts';
import { recharge } from './recharge/index.ts';
import { recruit } from './recruit/index.ts';
import { rename } from './rename/index.ts';
import { shop } from './shop/index.ts';
import { social } from './social/index.ts';
import { timeActivity } from './timeactivity/index.ts';
import { treasure } from './treasure/index.ts';
import { common } from './ui/common/index.ts';
import { welfare } from './welfare/index.ts';
import { worldBoss } from './worldboss/index.ts';

export const features: readonly Feature[] = [
  app,
  platform,
  reports,
  login,
  net,
  common,
  main,
  home,
  model,
  rename,
  social,
  battle,
  hero,
  bag,
  equip,
  treasure,
  friend,
  chat,
  achievement,
  recharge,
  adventure,
  welfare,
  dungeon,
  challenge,
  recruit,
  shop,
  timeActivity,
  worldBoss,
  family,
  familyDungeon,
  operator,
];
