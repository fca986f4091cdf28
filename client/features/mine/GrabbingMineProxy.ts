// The mines as the client knows them: the player's own holds, the holds of the page fetched last, the science, the
// enemies and the notices. It checks costs before a request, and changes only when the server has answered.
import { BattleType } from '../../../common/enums/battle.ts';
import { MineType } from '../../../common/enums/mine.ts';
import { ShopItemListType } from '../../../common/enums/shop.ts';
import { SystemID } from '../../../common/ids.ts';
import type { mine_info, mining_enemy_info, mining_message, s2c_mine_info_notify } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { findSite, isSamePlace, type MinePlace, type MineSite, nextExtension } from '../../../common/rules/mine.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { HOUR } from '../../../common/time.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { isSelf } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { eventText } from '../../ui/eventText.ts';
import { AlertInfoType, UIManager } from '../../ui/UIManager.ts';

/** One hold. */
export interface MineNotifyInfo extends MineSite {
  readonly playerId: PlayerId;
  readonly startTime: number;
  /** After an extension, the new finish time comes with the next page. */
  readonly finishTime: number;
  buyTimes: number;
}

/** How the server's messages name a site. */
interface SentPlace {
  readonly chapter_id?: number;
  readonly site?: number;
}

const AREA_NAMES: Readonly<Record<number, string>> = { [MineType.NORMAL]: '普通', [MineType.DIAMOND]: '钻石' };

const siteOf = ({ chapter_id = 0, site = 0 }: SentPlace) => findSite(GameData.tables, { chapterID: chapter_id, site });
const sent = ({ chapterID, site }: MinePlace) => ({ chapter_id: chapterID, site });
export const isOwnHold = ({ playerId }: MineNotifyInfo) => isSelf(playerId);

/** Reads the server's holds, without those that have run out: the screens would free them and ask again for ever. */
const readHolds = (holds: readonly mine_info[]): MineNotifyInfo[] =>
  holds.flatMap(data => {
    const { owner_id = 0, start_time = 0, finish_time = 0, buy_times = 0 } = data;
    const site = siteOf(data);
    if (!site || finish_time < GameData.getNowTime()) return [];
    return { ...site, playerId: owner_id, startTime: start_time, finishTime: finish_time, buyTimes: buy_times };
  });

/** Whether the player can pay. If not it says what is short, and with `offersRecharge` opens the shop for diamonds. */
function canPay(cost: readonly ItemInfo[], { offersRecharge }: { offersRecharge: boolean }): boolean {
  const { ItemProxy } = GameData;
  const short = cost.find(({ id, amount }) => !ItemProxy.hasEnoughItem(id, amount));
  if (!short) return true;
  const opensShop = offersRecharge && short.id === SystemID.MONEY;
  if (opensShop) UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE });
  UIManager.showToast(opensShop ? '钻石不足!' : `${ItemProxy.getItemTemplate(short.id)?.name}不足`);
  return false;
}

export class GrabbingMineProxy extends FeatureProxy {
  static override readonly NAME = 'GrabbingMineProxy';
  /** The player's own holds, by area. */
  readonly playerMineDic = new Map<number, MineNotifyInfo>();
  scienceLV = 0;
  /** The time of all ended holds, in ms. */
  totalGrabbingTime = 0;
  enemyMessage: readonly mining_enemy_info[] = [];
  /** The notices since the sign-in, in the order of their arrival. */
  history: mining_message[] = [];
  /** The page that the search has found and the map has yet to show; 0 for none. */
  findMinePosition = 0;
  /** The area and the mine of the last fight asked for. The battle screen shows that mine's ground. */
  battleAreaType = 0;
  battleMineID = 0;
  /** Other players' holds on the page fetched last. */
  private pageHolds: readonly MineNotifyInfo[] = [];

  override signInBegins(): void {
    this.history = [];
  }

  /** Without a mine in the normal area, the mines have a red dot. */
  get holdsNormalMine(): boolean {
    return this.playerMineDic.has(MineType.NORMAL);
  }

  getHold(place: MinePlace): MineNotifyInfo | undefined {
    return [...this.pageHolds, ...this.playerMineDic.values()].find(hold => isSamePlace(hold, place));
  }

  /** The time left on the player's hold in an area, in ms; 0 without one. */
  getCumulativeTime(area: number): number {
    return Math.max(0, (this.playerMineDic.get(area)?.finishTime ?? 0) - GameData.getNowTime());
  }

  /** The notices as rich text, the newest first. */
  getNotices(): { time: number; content: string }[] {
    return this.history
      .map(notice => ({ time: notice.time ?? 0, content: noticeText(notice) }))
      .filter(({ content }) => content)
      .sort((a, b) => b.time - a.time);
  }

  // Requests

  /** Attacks a site, unless an earlier fight is on its way or on show. The server knows who defends the site. */
  toGrabbingMine(site: MineSite): void {
    if (GameData.BattleFieldProxy.hasBattle) return;
    this.battleAreaType = site.area;
    this.battleMineID = site.mine.mineID;
    if (!canPay(site.mine.mineCost, { offersRecharge: false })) return;
    GameData.BattleFieldProxy.requestBattle(BattleType.GrabbingMIne, 'c2s_mine_occupy_request', sent(site));
  }

  buyAddTime(area: number): void {
    const hold = this.runningHold(area);
    if (!hold) return;
    const extension = nextExtension(GameData.tables, area, hold.buyTimes);
    if (!extension) UIManager.showToast('延长次数已达上限');
    else if (canPay(extension.addTimeCost, { offersRecharge: true })) {
      SocketManager.sendMsg('c2s_mine_buy_extend_request', sent(hold));
    }
  }

  giveUpGrabbing(area: number): void {
    const giveUp = () => {
      const hold = this.runningHold(area);
      if (hold) SocketManager.sendMsg('c2s_mine_give_up_request', sent(hold));
    };
    UIManager.showAlert('您确定停止占领吗?', giveUp, '提示', AlertInfoType.CANCEL_CONFIRM);
  }

  toStartScience(cost: readonly ItemInfo[]): void {
    if (canPay(cost, { offersRecharge: true })) SocketManager.sendMsg('c2s_mine_upgrade_science_request');
  }

  private runningHold(area: number): MineNotifyInfo | undefined {
    return this.getCumulativeTime(area) > 0 ? this.playerMineDic.get(area) : undefined;
  }

  // Changes

  applyOwnMines({ science_lev = 0, science_exp = 0, mine }: s2c_mine_info_notify): void {
    this.scienceLV = science_lev;
    this.totalGrabbingTime = science_exp;
    this.playerMineDic.clear();
    this.fileOwnHolds(readHolds(mine));
  }

  applyPage(mine: readonly mine_info[]): void {
    const holds = readHolds(mine);
    this.pageHolds = holds.filter(hold => !isOwnHold(hold));
    this.fileOwnHolds(holds.filter(isOwnHold));
  }

  applyOccupied(place: SentPlace): void {
    const startTime = GameData.getNowTime();
    const finishTime = startTime + GameData.tables.mine_grabbing.occupyTimeMax;
    const site = siteOf(place)!;
    this.release(site);
    this.fileOwnHolds([{ ...site, playerId: GameData.UserProxy.userInfo.id, startTime, finishTime, buyTimes: 0 }]);
  }

  applyExtended(place: SentPlace): void {
    const hold = this.getHold(siteOf(place)!);
    const extension = hold && nextExtension(GameData.tables, hold.area, hold.buyTimes++);
    if (extension) UIManager.showToast(`成功延长${extension.time_add / HOUR}小时占领时间`);
  }

  applyGivenUp(place: SentPlace): void {
    this.release(siteOf(place)!);
    UIManager.showToast('放弃占领成功，奖励已通过邮件发送');
  }

  /** Forgets the hold on a site, whoever's it was. */
  release(site: MineSite): void {
    this.pageHolds = this.pageHolds.filter(hold => !isSamePlace(hold, site));
    if (this.getHold(site)) this.playerMineDic.delete(site.area);
    GameData.ReminderProxy.changeValue('GrabbingMine');
  }

  private fileOwnHolds(holds: readonly MineNotifyInfo[]): void {
    for (const hold of holds) this.playerMineDic.set(hold.area, hold);
    GameData.ReminderProxy.changeValue('GrabbingMine');
  }
}

function noticeText(notice: mining_message): string {
  const { news_id = 0, robber_name = '', owner_name } = notice;
  const site = siteOf(notice);
  if (!site) return '';
  const names = owner_name ? [robber_name, owner_name] : [robber_name];
  return eventText(news_id, [...names, AREA_NAMES[site.area]!, site.pageIndex + 1, site.mine.mineName]);
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    GrabbingMineProxy: GrabbingMineProxy;
  }
}
