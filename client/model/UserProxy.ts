import { type PlayerId, samePlayer } from '../../common/player-id.ts';
import { nextVipWithMore } from '../../common/rules/purchases.ts';
import { vipLevel } from '../../common/rules/recharge-vip.ts';
import { lineupPower } from '../../common/rules/statistics.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool, SDKType } from '../app/GameTool.ts';
import type { Image } from '../engine/widgets/image.ts';
import { BaseProxy } from '../facade/facade.ts';
import { showAvatar } from './avatars.ts';
import { player } from './player.ts';

/** The player who is signed in, or about to be. */
export class UserInfo {
  account = '';
  /** A digest of the password, or the platform's token. */
  pwd = '';
  id: PlayerId = 0;
  /** Empty until the player has chosen a name or the platform has supplied one. */
  name = '';
  avatar = '';
  lv = 1;
  exp = 0;
  gold = 0;
  /** The player's diamonds. */
  money = 0;
  vitality = 0;
  /** When the current vitality regeneration interval began, in ms since the epoch. */
  vitalityChangeTime = 0;
  /** How often vitality was bought today. `buyTime` is the time of the last purchase. */
  buyTimes = 0;
  buyTime = 0;
  /** 1 when others may challenge the player to a duel. */
  allowPK = 0;
  /** When the month card ends; 0 without one. */
  vipExpireTime = 0;
  createTime = 0;

  /** The fighting power: that of the default formation. */
  get battlevalue(): number {
    return lineupPower(GameData.tables, player);
  }

  getVip(): number {
    return vipLevel(GameData.tables, GameData.RechargeProxy.rechargeValues);
  }

  setAvatar(image: Image): void {
    showAvatar(image, this.avatar, this.account);
  }
}

export class UserProxy extends BaseProxy {
  static override readonly NAME = 'UserProxy';
  userInfo = new UserInfo();

  /** Resets the record when a different player signs in, keeping only the credentials and the platform's profile. */
  signedIn(id: PlayerId): void {
    if (samePlayer(id, this.userInfo.id)) return;
    const { account, pwd, name, avatar } = this.userInfo;
    const isFromPlatform = GameTool.SDK_TYPE !== SDKType.None;
    this.userInfo = Object.assign(new UserInfo(), { id, account, pwd }, isFromPlatform && { name, avatar });
  }

  /** Whether the player has reached a level. */
  hasLv(lv = 0): boolean {
    return this.userInfo.lv >= lv;
  }

  /** The next VIP level that allows more of something, and how much more; undefined if the player can reach none. */
  nextVipWithMore(allowed: (vip: number) => number, vip = this.userInfo.getVip()) {
    return GameData.RechargeProxy.isClosed ? undefined : nextVipWithMore(GameData.tables, vip, allowed);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    UserProxy: UserProxy;
  }
}
