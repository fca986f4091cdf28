import { PieceShopType } from '../../../common/enums/shop.ts';
import type { random_shop_data } from '../../../common/messages.ts';
import { freeRefreshes, maxRefreshes, pieceShopTable } from '../../../common/rules/shop-pieces.ts';
import type { PieceShopTable } from '../../../common/tables/shop.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { offerPurchase } from '../../ui/common/purchase-alerts.ts';
import { format } from '../../ui/richText.ts';
import { AlertMode, UIManager } from '../../ui/UIManager.ts';
import { pieceShopKinds } from './piece-shop-kinds.ts';

/** One slot of a piece shop. */
export interface PieceShopStatusItemInfo {
  readonly type: PieceShopType;
  /** The id of the goods in the shop's table. */
  readonly id: number;
  readonly index: number;
  isSoldOut: boolean;
}

/** The current state of one piece shop. Until the server has sent it, the shop is empty and due for a refresh. */
export class PieceShopStatusInfo {
  readonly type: PieceShopType;
  list: readonly PieceShopStatusItemInfo[] = [];
  /** When the goods were last refreshed automatically. */
  lastAutoRefreshTime = 0;
  lastPlayerRefreshTime = 0;
  /** How often the player has refreshed the goods today, including free refreshes. */
  playerRefreshTimes = 0;

  constructor(type: PieceShopType) {
    this.type = type;
  }

  get table(): PieceShopTable {
    return pieceShopTable(GameData.tables, this.type);
  }

  /** When the goods will next be refreshed automatically. */
  get nextAutoRefreshTime(): number {
    return this.lastAutoRefreshTime + this.table.refreshInterval;
  }

  get maxPlayerRefreshTimes(): number {
    return maxRefreshes(this.table, GameData.UserProxy.userInfo.getVip());
  }

  get maxPlayerFreeRefreshTimes(): number {
    return freeRefreshes(this.table, GameData.UserProxy.userInfo.getVip());
  }

  get refreshIsFree(): boolean {
    return this.playerRefreshTimes < this.maxPlayerFreeRefreshTimes;
  }

  update({ goods_list, last_refresh_time, last_player_refresh_time, player_refresh_times }: random_shop_data): void {
    const { type } = this;
    this.list = goods_list.map(({ goods_id: id = 0, status }, index) => ({ type, id, index, isSoldOut: status === 1 }));
    this.lastAutoRefreshTime = last_refresh_time ?? 0;
    this.lastPlayerRefreshTime = last_player_refresh_time ?? 0;
    this.playerRefreshTimes = player_refresh_times ?? 0;
    this.newDay();
  }

  newDay(): void {
    if (isYesterday(this.lastPlayerRefreshTime)) this.playerRefreshTimes = 0;
  }
}

/** The four piece shops. Each sells its goods once, and refreshes them on a timer or at the player's request. */
export class PieceShopProxy extends FeatureProxy {
  static override readonly NAME = 'PieceShopProxy';
  readonly status = new Dictionary<PieceShopStatusInfo>();

  override onRegister(): void {
    for (const type of Object.values(PieceShopType)) this.status.set(type, new PieceShopStatusInfo(type));
  }

  override newDay(): void {
    for (const shop of this.status.values) shop.newDay();
  }

  /** A sign-in does not bring the lists, and a lost line may have swallowed the reply to a purchase or a refresh. */
  override signInEnds(): void {
    for (const { type, list } of this.status.values) if (list.length > 0) this.requestShopInfo(type);
  }

  getShopStatusInfo(type: PieceShopType): PieceShopStatusInfo {
    return this.status.get(type)!;
  }

  /** Whether a free refresh waits in a shop that the player may enter. */
  hasFreeRefresh(type: PieceShopType): boolean {
    const { view } = pieceShopKinds[type];
    return GameData.SystemProxy.getSystemModuleByViewCls(view).isOpen() && this.getShopStatusInfo(type).refreshIsFree;
  }

  requestShopInfo(shop_type: PieceShopType): void {
    SocketManager.sendMsg('c2s_get_random_shop_data_request', { shop_type });
  }

  /** Asks for a list whose time is up, one request at a time. An open shop calls it once a second. */
  requestIfDue(type: PieceShopType): void {
    const isDue = GameData.getNowTime() >= this.getShopStatusInfo(type).nextAutoRefreshTime;
    if (isDue && !SocketManager.isAwaited('c2s_get_random_shop_data_request')) this.requestShopInfo(type);
  }

  /** Asks to buy a slot's goods. Returns whether the request was sent. */
  requestBuy({ type, id, index, isSoldOut }: PieceShopStatusItemInfo): boolean {
    const { ItemProxy } = GameData;
    const goods = this.getShopStatusInfo(type).table.goods.get(id);
    if (!goods) return false;
    if (!ItemProxy.hasEnoughItem(goods.costID, goods.costNumber, true)) return false;
    if (!ItemProxy.checkBagFull(goods.itemID, true)) return false;
    if (isSoldOut) {
      UIManager.showToast('已经卖完啦');
      return false;
    }
    return SocketManager.sendMsg('c2s_random_shop_buy_goods_request', {
      shop_type: type,
      goods_id: id,
      goods_idx: index,
    });
  }

  /** Asks to refresh a shop, after a confirmation if it is not free. Returns whether the request was sent. */
  requestRefresh(type: PieceShopType, hasConfirmed = false): boolean {
    this.getShopStatusInfo(type).newDay();
    const { refreshIsFree, maxPlayerRefreshTimes, playerRefreshTimes, table } = this.getShopStatusInfo(type);
    const { id, amount: number } = table.playerRefreshCost;
    if (!refreshIsFree && !hasConfirmed) {
      const item = GameData.ItemProxy.getItemTemplate(id)?.name ?? '';
      const question = format('是否花费{number}{item}刷新商品列表？', { number, item });
      offerPurchase(AlertMode.PieceShopRefresh, null, question, () => this.requestRefresh(type, true), type);
      return false;
    }
    if (playerRefreshTimes >= maxPlayerRefreshTimes) {
      UIManager.showToast('今日刷新次数已用完');
      return false;
    }
    if (!refreshIsFree && !GameData.ItemProxy.hasEnoughItem(id, number, true)) return false;
    return SocketManager.sendMsg('c2s_random_shop_refresh_request', { shop_type: type });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    PieceShopProxy: PieceShopProxy;
  }
}
