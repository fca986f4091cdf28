import { GameData } from '../../app/GameData.ts';
import { LocalKey } from '../../app/LocalKey.ts';
import { APP_NOTIFY } from '../../app/notifications.ts';
import { BaseProxy } from '../../facade/facade.ts';

/** Remembers on the device whether the player has accepted the user agreement. */
export class UserAgreementProxy extends BaseProxy {
  static override readonly NAME = 'UserAgreementProxy';

  private agreed = false;

  override onRegister(): void {
    this.agreed = GameData.LocalProxy.get(LocalKey.UserAgreement, false, true)!;
  }

  get hasAgreed(): boolean {
    return this.agreed;
  }
  set hasAgreed(value: boolean) {
    if (value === this.agreed) return;
    this.agreed = value;
    GameData.LocalProxy.set(LocalKey.UserAgreement, value, true);
    this.sendNotification(APP_NOTIFY.UserAgreement, value);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    UserAgreementProxy: UserAgreementProxy;
  }
}
