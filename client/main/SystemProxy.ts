import { FeatureProxy } from '../app/feature.ts';
import type { ScreenName } from '../ui/UIManager.ts';

export interface SystemModuleInfo {
  /** Whether the player may go there; with `showAlert` they are told if not. */
  isOpen(showAlert?: boolean): boolean;
}

const alwaysOpen: SystemModuleInfo = { isOpen: () => true };

export class SystemProxy extends FeatureProxy {
  static override readonly NAME = 'SystemProxy';

  /** A screen without a level of its own is open to all. */
  getSystemModuleByViewCls(_name: ScreenName): SystemModuleInfo {
    return alwaysOpen;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    SystemProxy: SystemProxy;
  }
}
