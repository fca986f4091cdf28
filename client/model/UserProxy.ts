import '../app/GameData.ts';
import type { PlayerId } from '../../common/player-id.ts';
import { BaseProxy } from '../facade/facade.ts';

/** The player who is signed in, or about to be. */
export class UserInfo {
  account = '';
  /** A digest of the password, or the platform's token. */
  pwd = '';
  id: PlayerId = 0;
  /** When the month card ends; 0 without one. */
  vipExpireTime = 0;
  /** Today's purchases of vitality. */
  buyTimes = 0;
}

export class UserProxy extends BaseProxy {
  static override readonly NAME = 'UserProxy';
  userInfo = new UserInfo();
}

declare module '../app/GameData.ts' {
  interface Proxies {
    UserProxy: UserProxy;
  }
}
