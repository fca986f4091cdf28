// Lists the interface atlases of all features.
import { type Atlases, atlas } from '../kit/atlas.ts';
import { file } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { achievementAtlases } from './achievement.ts';
import { adventureAtlases } from './adventure.ts';
import { lampAtlases, lampCell } from './adventure-lamp.ts';
import { raidAtlases, raidFiles } from './adventure-raid.ts';
import { arenaAtlases } from './arena.ts';
import { assistantAtlases } from './assistant.ts';
import { bagAtlases } from './bag.ts';
import { battleAtlases } from './battle.ts';
import { chatAtlases } from './chat.ts';
import { backgrounds, buttons, symbols, words } from './common.ts';
import { dungeonAtlases } from './dungeon.ts';
import { equipmentAtlases } from './equipment.ts';
import { expeditionAtlases } from './expedition.ts';
import { familyAtlases } from './family.ts';
import { familyDungeonAtlases } from './family-dungeon.ts';
import { formationAtlases } from './formation.ts';
import { friendAtlases } from './friend.ts';
import { giftCodeAtlases } from './gift-code.ts';
import { guideAtlases } from './guide.ts';
import { heroAtlases } from './hero.ts';
import { heroCodexAtlases } from './hero-codex.ts';
import { heroRankAtlases } from './hero-rank.ts';
import { hubAtlases } from './hub.ts';
import { inboxAtlases } from './inbox.ts';
import { postOffice } from './inbox-post-office.ts';
import { festivity, inviteAtlases } from './invite.ts';
import { loginAtlases } from './login.ts';
import { mainAtlases } from './main.ts';
import { mineAtlases } from './mine.ts';
import { cloud, fan, messageAtlases, popups } from './popups.ts';
import { rankingAtlases } from './ranking.ts';
import { rechargeAtlases } from './recharge.ts';
import { recruitAtlases } from './recruit.ts';
import { recycleAtlases } from './recycle.ts';
import { settingsAtlases } from './settings.ts';
import { shopAtlases } from './shop.ts';
import { limitedShopAtlases } from './shop-limited.ts';
import { shortcutAtlases } from './shortcut.ts';
import { strongerAtlases } from './stronger.ts';
import { timeActivityAtlases } from './time-activity.ts';
import { treasureAtlases } from './treasure.ts';
import { vitalityAtlases } from './vitality.ts';
import { welfareAtlases } from './welfare.ts';
import { work } from './work.ts';
import { worldBossAtlases } from './world-boss.ts';

const common = { 'common/bg': backgrounds, 'common/btn': buttons, 'common/icon': symbols, 'common/txt': words };
/** One line for each feature. Several may add pictures to the same atlas. */
const parts: readonly Atlases[] = [
  common,
  popups,
  achievementAtlases,
  lampAtlases,
  adventureAtlases,
  raidAtlases,
  arenaAtlases,
  assistantAtlases,
  bagAtlases,
  battleAtlases,
  chatAtlases,
  dungeonAtlases,
  equipmentAtlases,
  expeditionAtlases,
  familyAtlases,
  familyDungeonAtlases,
  formationAtlases,
  friendAtlases,
  giftCodeAtlases,
  guideAtlases,
  heroCodexAtlases,
  heroAtlases,
  heroRankAtlases,
  hubAtlases,
  inboxAtlases,
  inviteAtlases,
  loginAtlases,
  mainAtlases,
  mineAtlases,
  messageAtlases,
  rankingAtlases,
  rechargeAtlases,
  recruitAtlases,
  recycleAtlases,
  settingsAtlases,
  shopAtlases,
  limitedShopAtlases,
  shortcutAtlases,
  timeActivityAtlases,
  treasureAtlases,
  strongerAtlases,
  vitalityAtlases,
  welfareAtlases,
  { work },
  worldBossAtlases,
];

const names = new Set(parts.flatMap(part => Object.keys(part)));

export const products: Products = () => [
  ...Array.from(names, name => atlas(name, Object.assign({}, ...parts.map(part => part[name])))),
  file('res/scenebg/yun.png', cloud),
  file('res/scenebg/haoyou.jpg', postOffice(), 90),
  lampCell(),
  ...raidFiles(),
  file('res/effect/texiao.png', fan),
  file('res/effect/shouchong.png', festivity(), 86),
];
