import { BattleType } from '../../../common/enums/battle.ts';
import type { arena_rank_info, s2c_syn_arena_rank_info } from '../../../common/messages.ts';
import { type PlayerId, serverOf } from '../../../common/player-id.ts';
import { bestIndexInRange, challengeCost, dailyArenaReward, freeChallenges } from '../../../common/rules/arena.ts';
import { purchasesAllowed } from '../../../common/rules/purchases.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { HeroInfo } from '../../model/HeroInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { offerTry } from '../../ui/common/purchase-alerts.ts';
import { AlertMode, UIManager } from '../../ui/UIManager.ts';

/** An opponent. `rank` is its ladder index, which counts from 0. */
export interface RaceInfo {
  readonly rank: number;
  readonly playerID: PlayerId;
}

/** The server may number a defender's positions 7 to 12. */
const POSITIONS_PER_SIDE = 6;
const ALL_USED = '今日次数已使用完毕，请明日再战';

/** The player's arena state. The server sends it unasked, from the level at which the arena opens. */
export class RaceProxy extends FeatureProxy {
  static override readonly NAME = 'RaceProxy';
  /** The player's place, from 1; 0 before the player has joined the ladder. */
  site = 0;
  /** The place from which the last fight began. */
  oldSite = 0;
  /** The place that `upRankingReward` is for. Others may have taken it before the popup opens. */
  rewardedSite = 0;
  /** The offered opponents, best first. */
  ranking: readonly RaceInfo[] = [];
  /** How many challenges the player has made today. */
  times = 0;
  /** How many challenges the player may make today, including bought ones. */
  totalTimes = 0;
  /** What the last fight gave. The result popup shows and empties it. */
  readonly reward: ItemInfo[] = [];
  /** What a gain of places gave. Its popup opens when the battle screen has closed. */
  readonly upRankingReward: ItemInfo[] = [];

  /** Whether an arena fight has been asked for or is on show. */
  get isFighting(): boolean {
    const { hasBattle, battleType } = GameData.BattleFieldProxy;
    return hasBattle && battleType === BattleType.ARENA;
  }

  override newDay(): void {
    this.setTimes(0, freeChallenges(GameData.tables));
  }

  setTimes(times: number, totalTimes: number): void {
    this.times = times;
    this.totalTimes = totalTimes;
    GameData.ReminderProxy.changeValue('Race');
  }

  setLadder({ rank = 0, data }: s2c_syn_arena_rank_info): void {
    this.site = rank + 1;
    this.ranking = data.map(({ rank = 0, id = 0 }) => ({ rank, playerID: id })).sort((a, b) => a.rank - b.rank);
    for (const opponent of data) storeProfile(opponent);
  }

  /** The most challenges that the player's VIP level allows in a day. */
  getMaxTimes(): number {
    return purchasesAllowed.arena(GameData.tables, GameData.UserProxy.userInfo.getVip());
  }

  /** The price of the next challenge by use, even if it has been bought already; empty if it is free. */
  getCurrCost(): readonly ItemInfo[] {
    return challengeCost(GameData.tables, this.times);
  }

  getDailyReward(): readonly ItemInfo[] {
    return dailyArenaReward(GameData.tables, this.site);
  }

  /** The best ladder index that the player may challenge. */
  getRange(): number {
    return bestIndexInRange(GameData.tables, this.site - 1);
  }

  /** Whether the arena is unlocked and the next challenge is free. */
  canPK(): boolean {
    return GameData.UserProxy.hasLv(GameData.tables.arena.openLv) && this.getCurrCost().length === 0;
  }

  /** Challenges an opponent, after a purchase if no challenge is left. */
  requestPK(opponent: RaceInfo): void {
    if (this.isFighting) return;
    if (this.times >= this.getMaxTimes()) UIManager.showToast(ALL_USED);
    else if (opponent.rank < this.getRange()) UIManager.showToast('您的排名过低，请一步步来');
    else if (this.times < this.totalTimes) this.readyForPK(opponent);
    else this.buyAlter(() => this.readyForPK(opponent));
  }

  /** Buys a challenge for later. */
  requestBuy(): void {
    if (this.times >= this.getMaxTimes()) UIManager.showToast(ALL_USED);
    else if (this.totalTimes >= this.getMaxTimes()) UIManager.showToast('今日购买次数已完毕');
    else this.buyAlter();
  }

  private buyAlter(onBought?: () => void): void {
    const { ItemProxy, tables } = GameData;
    const cost = challengeCost(tables, this.totalTimes);
    const buy = () => {
      if (ItemProxy.hasEnoughItems(cost, true)) SocketManager.sendMsg('c2s_arena_buy_times_req', {}, onBought);
    };
    const [price] = cost;
    if (price) offerTry(AlertMode.Arena, '竞技场', price, buy);
    else buy();
  }

  private readyForPK({ rank, playerID }: RaceInfo): void {
    this.oldSite = this.site;
    GameData.BattleFieldProxy.requestBattle(BattleType.ARENA, 'c2s_arena_fight_req', { rank, player_id: playerID });
  }
}

function storeProfile({ id = 0, combat = 0, name, icon = '', hero }: arena_rank_info): void {
  // A guard's profile comes from the table.
  if (!serverOf(id)) return;
  const player = GameData.FriendProxy.getOrCreatePlayer(id);
  player.hasBasicData(true);
  Object.assign(player, { battleValue: combat, name: name ?? player.name, avatar: icon });
  // The other heroes stay known, because a visit to the player's home may still count on them.
  const fighters = hero.map(({ id = 0, lev, star }) => [id, HeroInfo.from({ id, lev, star })] as const);
  player.heroInfoDic = new Map([...player.heroInfoDic, ...fighters]);
  player.battleHeroes = new Map(hero.map(({ id = 0, pos = 1 }) => [((pos - 1) % POSITIONS_PER_SIDE) + 1, id]));
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    RaceProxy: RaceProxy;
  }
}
