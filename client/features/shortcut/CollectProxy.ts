import { FeatureProxy } from '../../app/feature.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The one-time gift for adding a desktop shortcut to the game. */
export class CollectProxy extends FeatureProxy {
  static override readonly NAME = 'CollectProxy';
  hasRewarded = false;

  /** Claims the gift, after the shortcut has been added. */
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
