// The hint in a purchase alert that says how many purchases are left today.

import type { PieceShopType } from '../../../common/enums/shop.ts';
import { purchasesAllowed } from '../../../common/rules/purchases.ts';
import { GameData } from '../../app/GameData.ts';
import { AlertMode } from '../UIManager.ts';

interface Hint {
  readonly allowed: keyof typeof purchasesAllowed;
  readonly used: (shop: PieceShopType) => number;
  readonly action?: string;
  /** How many VIP levels ahead to look for one that allows more purchases; none by default. */
  readonly levelsAhead?: number;
  /** The punctuation before the VIP remark and at the end of the hint. */
  readonly marks?: readonly [string, string];
}

export type PurchaseMode = Exclude<AlertMode, typeof AlertMode.Normal>;

const hints: Readonly<Record<PurchaseMode, Hint>> = {
  [AlertMode.Vitality]: { allowed: 'vitality', used: () => GameData.UserProxy.userInfo.buyTimes, levelsAhead: 1 },
  [AlertMode.Arena]: { allowed: 'arena', used: () => GameData.RaceProxy.totalTimes },
  [AlertMode.WorldBoss]: {
    allowed: 'worldBoss',
    used: () => GameData.WorldBossProxy.usedRefreshTimes,
    levelsAhead: Number.POSITIVE_INFINITY,
  },
  [AlertMode.DreamLand]: { allowed: 'dreamLand', used: () => GameData.DreamLandProxy.buyTimes },
  [AlertMode.PlanetAdventure]: { allowed: 'planetAdventure', used: () => GameData.PlanetAdventureProxy.buyTimes },
  [AlertMode.PieceShopRefresh]: {
    allowed: 'pieceShop',
    used: shop => GameData.PieceShopProxy.status.get(shop)?.playerRefreshTimes ?? 0,
    action: '刷新',
    levelsAhead: Number.POSITIVE_INFINITY,
  },
  [AlertMode.FamilyDungeon]: {
    allowed: 'familyDungeon',
    used: () => GameData.FamilyDungeonProxy.buyTimes,
    levelsAhead: Number.POSITIVE_INFINITY,
    marks: ['， ', ''],
  },
};

/** The next VIP level that allows more purchases a day than the player's, and how many more. */
export function nextVipWithMorePurchases(mode: PurchaseMode, shop?: PieceShopType) {
  const { tables, UserProxy } = GameData;
  const allowed = purchasesAllowed[hints[mode].allowed];
  return UserProxy.nextVipWithMore(level => allowed(tables, level, shop!));
}

/** What a higher VIP level would add, such as "VIP8可提升2次"; empty when no level near enough adds anything. */
export function vipHint(mode: PurchaseMode, shop?: PieceShopType): string {
  const { levelsAhead = 0 } = hints[mode];
  const vip = GameData.UserProxy.userInfo.getVip();
  const better = nextVipWithMorePurchases(mode, shop);
  return better && better.vip <= vip + levelsAhead ? `VIP${better.vip}可提升${better.more}次` : '';
}

/** The hint's text, empty for an ordinary alert. `extraData` is the shop type when a piece shop is refreshed. */
export function alertHint(mode: AlertMode, extraData?: unknown): string {
  if (mode === AlertMode.Normal) return '';
  const { tables, UserProxy } = GameData;
  const { allowed, used, action = '购买', marks = ['，', '。'] } = hints[mode];
  const shop = extraData as PieceShopType;
  const left = purchasesAllowed[allowed](tables, UserProxy.userInfo.getVip(), shop) - used(shop);
  const more = vipHint(mode, shop);
  return `今日还可${action}${left}次${more && marks[0] + more}${marks[1]}`;
}
