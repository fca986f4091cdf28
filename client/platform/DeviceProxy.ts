import '../app/GameData.ts';
import { APP_NOTIFY } from '../app/notifications.ts';
import { BaseProxy } from '../facade/facade.ts';
import { AlertInfoType, UIManager } from '../ui/UIManager.ts';
import { NetworkType } from './shells.ts';

export const DeviceType = { PC: 0, ANDROID: 1, IOS: 2 } as const;
export type DeviceType = (typeof DeviceType)[keyof typeof DeviceType];

/** Detects the device type, and handles the native shell's back key and network changes. */
export class DeviceProxy extends BaseProxy {
  static override readonly NAME = 'DeviceProxy';

  override onRegister(): void {
    const { nativeShell, mqq } = globalThis;
    mqq?.setOnCloseHandler(() => {
      if (UIManager.has('ExitTipView')) mqq.popBack();
      else UIManager.startup('ExitTipView');
    });
    if (!nativeShell) return;
    nativeShell.onNetworkChange = () => this.sendNotification(APP_NOTIFY.NetWorkChange, this.getNetworkType());
    const exit = () => nativeShell.exit();
    const { CANCEL_CONFIRM } = AlertInfoType;
    // The alert is a singleton, so a second press does not open another.
    nativeShell.onBackKey = () =>
      UIManager.showAlert('是否要退出游戏?', exit, null, CANCEL_CONFIRM, null, null, null, null, true);
  }

  getDeviceType(): DeviceType {
    const { nativeShell, GameStatusInfo } = globalThis;
    const { PC, ANDROID, IOS } = DeviceType;
    if (nativeShell) return first(nativeShell.os, [/ios/i, IOS], [/android/i, ANDROID]) ?? PC;
    if (GameStatusInfo) return GameStatusInfo.platform === 'ios' ? IOS : ANDROID;
    return first(navigator.userAgent, [/android/i, ANDROID], [/iphone|ipad/i, IOS]) ?? PC;
  }

  /** Shows or hides the app's floating helper button. */
  toggleAssistantTouch(isShown: boolean): void {
    globalThis.nativeShell?.showAssistantTouch?.(isShown);
  }

  getNetworkType(): NetworkType {
    return globalThis.nativeShell?.networkType ?? NetworkType.NET_UNKNOWN;
  }
}

const first = (system: string, ...signs: [sign: RegExp, type: DeviceType][]) =>
  signs.find(([sign]) => sign.test(system))?.[1];

declare module '../app/GameData.ts' {
  interface Proxies {
    DeviceProxy: DeviceProxy;
  }
}

declare module '../facade/facade.ts' {
  interface Notifications {
    NetWorkChange: NetworkType;
  }
}
