import { FeatureProxy } from '../../app/feature.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The present for a player who puts the game on the desktop. */
export class CollectProxy extends FeatureProxy {
  static override readonly NAME = 'CollectProxy';
  hasRewarded = false;

  /** The game stands on the desktop. */
  requestReward(): void {
    if (this.hasRewarded) UIManager.showToast('您已获得过该奖励~~');
    else SocketManager.sendMsg('c2s_get_shortcut_gift_request');
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    CollectProxy: CollectProxy;
  }
}
