import type {
  invited_player_and_gift_status,
  s2c_invited_player_and_gift_status_response,
} from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { daysBetween } from '../../../common/time.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** A player who joined through this player's invitation. */
export interface InvitePlayerInfo {
  readonly id: PlayerId;
  readonly avatar: string;
  /** Whether the reward for inviting this player has been claimed. */
  isRewarded: boolean;
}

const playerOf = ({ player_id = 0, figure_url = '', gift_status }: invited_player_and_gift_status) => ({
  id: player_id,
  avatar: figure_url,
  isRewarded: gift_status === 1,
});

/** The players that this player has invited, and the rewards for sharing the game. */
export class InviteProxy extends FeatureProxy {
  static override readonly NAME = 'InviteProxy';
  /** The invited players in order of joining. The nth player unlocks the nth reward. */
  invitedArr: InvitePlayerInfo[] = [];
  private isStatusKnown = false;
  /** How many share gifts were claimed on the day of `lastShareGift`. */
  private shareGifts = 0;
  private lastShareGift = 0;

  /** Marks the invitation status as stale, because a player may have joined while the connection was down. */
  override signInBegins(): void {
    super.signInBegins();
    this.isStatusKnown = false;
  }

  getInviteNum(): number {
    return this.invitedArr.length;
  }

  // Requests

  requestInviteStatus(): void {
    this.isStatusKnown ||= SocketManager.sendMsg('c2s_invited_player_and_gift_status_request');
  }

  /** Claims the reward for an invited player. `slot` counts from 1. */
  requestInviteSuccessReward(slot: number): void {
    SocketManager.sendMsg('c2s_get_invite_suc_gift_request', { idx: slot });
  }

  /** Claims a random gift for sharing, unless today's limit has been reached. */
  requestInviteSendReward(): void {
    if (this.shareGiftsToday < GameData.tables.invite.maxSend) {
      SocketManager.sendMsg('c2s_get_invite_rand_gift_request');
    }
  }

  reportInvite(): void {
    SocketManager.sendMsg('c2s_invite_operation_request');
  }

  reportShare(): void {
    SocketManager.sendMsg('c2s_share_operation_request');
  }

  // Updates from server messages

  updateStatus({
    data,
    rand_gift_count = 0,
    get_rand_gift_time = 0,
  }: s2c_invited_player_and_gift_status_response): void {
    this.invitedArr = data.map(playerOf);
    this.shareGifts = rand_gift_count;
    this.lastShareGift = get_rand_gift_time;
  }

  addPlayer(data: invited_player_and_gift_status): void {
    this.invitedArr.push(playerOf(data));
  }

  countShareGift(): void {
    this.shareGifts = this.shareGiftsToday + 1;
    this.lastShareGift = GameData.getNowTime();
  }

  private get shareGiftsToday(): number {
    return daysBetween(this.lastShareGift, GameData.getNowTime()) === 0 ? this.shareGifts : 0;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    InviteProxy: InviteProxy;
  }
}
