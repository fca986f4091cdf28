import { TaskStatus } from '../../../common/enums/welfare.ts';
import {
  chestStatus,
  type FeaturedHero,
  featuredPair,
  fullPoints,
  inRound,
  type LimitDrawState,
  limitFreeWait,
  limitRoundAt,
  newLimitDrawState,
  refuseLimitDraw,
} from '../../../common/rules/recruit.ts';
import { startOfDay } from '../../../common/time.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { isAllowed } from '../../model/isAllowed.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const today = () => limitRoundAt(GameData.tables, GameData.serverOpenTime, GameData.getNowTime());

/** The limited draw, whose two featured heroes change with each round. A `heroIndex` is a position: 1 or 2. */
export class LimitDrawProxy extends FeatureProxy {
  static override readonly NAME = 'LimitDrawProxy';
  state = newLimitDrawState();

  /** Takes a new state, in the round that the clock says. Day change and sync may therefore come in any order. */
  update(state: LimitDrawState): void {
    this.state = inRound(state, today().round);
    GameData.ReminderProxy.changeValue('LimitDraw');
  }

  override newDay(): void {
    this.update(this.state);
  }

  /** The featured pair of a round, by position. */
  GetHeroMessages(round = this.state.round) {
    return featuredPair(GameData.tables, round);
  }

  GetHeroMessage(heroIndex: number): FeaturedHero {
    return this.GetHeroMessages().get(heroIndex)!;
  }

  GetTomorrowHeroName(): string[] {
    const pair = this.GetHeroMessages(this.state.round + 1);
    return Array.from(pair.values(), ({ heroID }) => GameData.RoleProxy.getRoleTemplate(heroID)!.name);
  }

  getTotalDrawProgressValue(heroIndex: number): number {
    return fullPoints(this.GetHeroMessage(heroIndex));
  }

  getDrawProgressRewardStatus(point: number): TaskStatus {
    return chestStatus(this.state, point);
  }

  /** How many chests can be claimed now. */
  countClaimable(): number {
    const points = [...this.GetHeroMessage(1).progress.keys()];
    return points.filter(point => chestStatus(this.state, point) === TaskStatus.FinishNotRewarded).length;
  }

  /** The ms until the next free draw; 0 or less if it is free now. */
  getDetailTime(): number {
    return limitFreeWait(GameData.tables, this.state, GameData.getNowTime());
  }

  /** Whether the next draw is free. If so the red dots are told, because nothing else reports that time has passed. */
  isfree(): boolean {
    const isFree = this.getDetailTime() <= 0;
    if (isFree) GameData.ReminderProxy.changeValue('LimitDraw');
    return isFree;
  }

  /** The ms that are left of the round. */
  getFreeTime(): number {
    const now = GameData.getNowTime();
    return startOfDay(now, GameData.tables.limit_recruit.time - today().day) - now;
  }

  /** Draws for a hero, after showing the compensation for any duplicate that an earlier draw gave. */
  canBuy(heroIndex: number): void {
    const { ItemProxy, tables } = GameData;
    ItemProxy.checkRepeat(() => {
      // A second request would pay for a draw that still looks free.
      if (SocketManager.isAwaited('c2s_ssr_draw_req')) return;
      if (!isAllowed(refuseLimitDraw(tables, this.state, this.GetHeroMessage(heroIndex)), true)) return;
      if (this.isfree() || ItemProxy.hasEnoughItems(tables.limit_recruit.cost, true)) {
        ItemProxy.requestGains('c2s_ssr_draw_req', { index: heroIndex - 1 });
      }
    });
  }

  requestDrawReward(heroIndex: number, point: number): void {
    SocketManager.sendMsg('c2s_ssr_draw_got_reward_req', { index: heroIndex - 1, progress: point });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    LimitDrawProxy: LimitDrawProxy;
  }
}
