import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { type ScreenName, UIManager } from '../../ui/UIManager.ts';
import { routes } from './routes.ts';
import { unlocks } from './unlocks.ts';

/** The player level at which a screen unlocks. */
export class SystemModuleInfo {
  readonly systemName: string;
  readonly openLv: number;

  constructor(systemName = '', openLv = 0) {
    this.systemName = systemName;
    this.openLv = openLv;
  }

  /** Whether the screen is unlocked. With `showAlert`, a toast tells the level that it needs. */
  isOpen(showAlert = false): boolean {
    const isOpen = GameData.UserProxy.hasLv(this.openLv);
    if (!isOpen && showAlert) UIManager.showToast(`${this.systemName}${this.openLv}级开启`);
    return isOpen;
  }
}

/** The current scene, the screens' unlock levels, and navigation by function id. */
export class SystemProxy extends FeatureProxy {
  static override readonly NAME = 'SystemProxy';
  private scene: PrimarySystemView = PrimarySystemView.HomeView;

  /** The scene beneath all screens. Changing it sends `PrimarySystemViewChanged`. */
  get currPrimarySystemView(): PrimarySystemView {
    return this.scene;
  }
  set currPrimarySystemView(scene: PrimarySystemView) {
    if (scene === this.scene) return;
    this.scene = scene;
    this.sendNotification(EnumCoreNotify.PrimarySystemViewChanged, scene);
  }

  getSystemModuleByViewCls(name: ScreenName): SystemModuleInfo {
    const [systemName, openLv] = unlocks[name] ?? [];
    return new SystemModuleInfo(systemName, openLv?.(GameData.tables));
  }

  /**
   * Opens the screen of an id in the function table, and returns whether one opens. Some screens scroll to where
   * `itemID` can be obtained.
   */
  gotoSystem(moduleID: number | undefined, itemID?: number): boolean {
    return routes[moduleID ?? 0]?.(itemID) ?? false;
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    SystemProxy: SystemProxy;
  }
}
