import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { type ScreenName, UIManager } from '../../ui/UIManager.ts';
import { routes } from './routes.ts';
import { unlocks } from './unlocks.ts';

/** From when on the player may go to a screen. */
export class SystemModuleInfo {
  readonly systemName: string;
  readonly openLv: number;

  constructor(systemName = '', openLv = 0) {
    this.systemName = systemName;
    this.openLv = openLv;
  }

  /** With `showAlert` the player is told if not. */
  isOpen(showAlert = false): boolean {
    const isOpen = GameData.UserProxy.hasLv(this.openLv);
    if (!isOpen && showAlert) UIManager.showToast(`${this.systemName}${this.openLv}级开启`);
    return isOpen;
  }
}

/** Where the player is, where the player may go, and how to get there. */
export class SystemProxy extends FeatureProxy {
  static override readonly NAME = 'SystemProxy';
  private scene: PrimarySystemView = PrimarySystemView.HomeView;

  /** The scene that lies beneath all screens. Everybody hears when it changes. */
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
   * Opens what a function of the game's list leads to; some screens look there for the item that the player wants. False
   * when nothing opens.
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
