/*
 * Resets the player's `buyTimes` on a new day and, when asked, brings the vitality up to the
 * server's time and tells the reminders.
 */
import { SystemID } from '../../common/ids.ts';
import { regenerated } from '../../common/rules/vitality.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';

export class VitalityProxy extends FeatureProxy {
  static override readonly NAME = 'VitalityProxy';

  override newDay(): void {
    GameData.UserProxy.userInfo.buyTimes = 0;
  }

  /** Vitality comes back by itself; the server says so only when it changes something else. */
  checkVitality(): void {
    const { userInfo } = GameData.UserProxy;
    const state = regenerated(GameData.tables, userInfo, userInfo.getVip(), GameData.getNowTime());
    if (state === userInfo) return;
    // Copying into the existing object keeps other references to it current. This comes first
    // because the reminder below reads the new vitality.
    Object.assign(userInfo, state);
    GameData.ReminderProxy.changeValue('VITALITY');
    GameData.ReminderProxy.changeItem(SystemID.VITALITY, userInfo.vitality);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    VitalityProxy: VitalityProxy;
  }
}
