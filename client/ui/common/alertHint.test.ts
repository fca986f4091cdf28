import { beforeAll, expect, it } from 'vitest';
import { PieceShopType } from '../../../common/enums/shop.ts';
import { checkedTables } from '../../../content/check.ts';
import { GameData } from '../../app/GameData.ts';
import { UserProxy } from '../../model/UserProxy.ts';
import { AlertMode } from '../UIManager.ts';
import { alertHint } from './alertHint.ts';

const { Normal, Vitality, Arena, WorldBoss, DreamLand, PieceShopRefresh, FamilyDungeon } = AlertMode;
const recharge = { isClosed: false };
/**
 * `getVip` reads the field on each call, so a case only has to assign `vip`.
 */
const userInfo = { vip: 0, buyTimes: 0, getVip: () => userInfo.vip };

beforeAll(() => {
  GameData.tables = checkedTables().tables;
  Object.assign(GameData, {
    UserProxy: Object.assign(new UserProxy(), { userInfo }),
    RechargeProxy: recharge,
    RaceProxy: { totalTimes: 7 },
    WorldBossProxy: { usedRefreshTimes: 0 },
    DreamLandProxy: { buyTimes: 1 },
    PieceShopProxy: { status: new Map([[PieceShopType.Pet, { playerRefreshTimes: 2 }]]) },
    FamilyDungeonProxy: { buyTimes: 0 },
  });
});

// Exact texts pin the counts, so they depend on the tables: 7 arena purchases used and 3 left
// means 10 allowed. Patterns check only the form.
it.each([
  ['nothing to buy', Normal, 0, ''],
  ['the next VIP level gives one more', Vitality, 0, '今日还可购买1次，VIP1可提升1次。'],
  ['the next VIP level gives nothing', Vitality, 1, '今日还可购买2次。'],
  ['some are used up', Arena, 0, '今日还可购买3次。'],
  ['all are used up', DreamLand, 0, '今日还可购买0次。'],
  ['a far VIP level gives more', WorldBoss, 0, /^今日还可购买\d+次，VIP\d+可提升\d+次。$/],
  ['the highest VIP level', WorldBoss, 10, /^今日还可购买\d+次。$/],
  ['a shop', PieceShopRefresh, 0, /^今日还可刷新\d+次，VIP\d+可提升\d+次。$/],
  ['the family dungeon', FamilyDungeon, 0, /^今日还可购买\d+次， VIP\d+可提升\d+次$/],
])('%s', (_, mode, vip, hint) => {
  userInfo.vip = vip;
  const said = alertHint(mode, PieceShopType.Pet);
  if (typeof hint === 'string') expect(said).toBe(hint);
  else expect(said).toMatch(hint);
});

it('promises no VIP level while none can be bought', () => {
  userInfo.vip = 0;
  // Stays true afterwards, so cases that expect a VIP remark must run before this one.
  recharge.isClosed = true;
  expect(alertHint(Vitality)).toBe('今日还可购买1次。');
});
