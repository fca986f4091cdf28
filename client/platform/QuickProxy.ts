// The bridge to the SDK of the app-store editions: accounts, payment, and reports about the player's role.
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { APP_NOTIFY } from '../app/notifications.ts';
import { type Callback, call } from '../engine/core/handler.ts';
import { BaseProxy } from '../facade/facade.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { UIManager } from '../ui/UIManager.ts';
import { DeviceType } from './DeviceProxy.ts';
import { takeIdentity } from './shells.ts';

const CLASS = 'krbd.lumalu.QuickInterface';

interface Reply {
  readonly code?: number;
  readonly UID?: string;
  readonly UserName?: string;
  readonly Token?: string;
}

export class QuickProxy extends BaseProxy {
  static override readonly NAME = 'QuickProxy';

  override onRegister(): void {
    // The app keeps both callbacks and calls them on every change.
    this.callNative('gameEnterBackground', {}, () => this.sendNotification(APP_NOTIFY.EnterBackground));
    this.callNative('gameEnterForeground', {}, () => this.sendNotification(APP_NOTIFY.EnterForeground));
  }

  initializeSDK(ready: Callback): void {
    // The product code and key are issued by the store and set at build time.
    const { VITE_PRODUCT_CODE: productCode = '', VITE_PRODUCT_KEY: productKey = '' } = import.meta.env;
    this.ask('initializeSDK', { productCode, productKey }, ({ code }) => {
      if (code === 0) call(ready);
      else UIManager.showAlert('初始化失败，请重新打开游戏');
    });
  }

  /** Signs in through the SDK. `done` is called only on success, so a player who cancels can try again. */
  login(done: Callback): void {
    this.ask('login', {}, ({ code, UID = '', UserName = '', Token = '' }) => {
      if (code !== 0) return;
      this.callNative('getChannelType', {}, channel => {
        takeIdentity(`${channel}_${UID}`, Token, UserName);
        call(done);
      });
    });
  }

  logout(done: Callback): void {
    this.ask('logout', {}, () => call(done));
  }

  setGameRoleInfo(isCreateRole: boolean): void {
    this.ask('setGameRoleInfo', { isCreateRole, ...roleFields() });
  }

  /** Starts a payment of `Amount` yuan. The goods are delivered later by the game server. */
  pay(
    CpOrderID: string,
    GoodsName: string,
    GoodsID: string,
    Count: number,
    Amount: number,
    ExtrasParams: string,
  ): void {
    this.ask('pay', { ...roleFields(), CpOrderID, GoodsName, GoodsID, Count, Amount, ExtrasParams });
  }

  /** Calls an SDK method. Debug mode shows only the reply's code, because the rest may hold the player's secrets. */
  private ask(method: string, fields: object, answered?: (reply: Reply) => void): void {
    this.callNative(method, fields, text => {
      const reply = read(text);
      if (GameTool.DEBUG_MODE) UIManager.showToast(`${reply.code ?? ''}${method}`);
      answered?.(reply);
    });
  }

  private callNative(method: string, fields: object, answered: (reply: string) => void): void {
    const isIOS = GameData.DeviceProxy.getDeviceType() === DeviceType.IOS;
    const [name, signature] = isIOS ? [CLASS.split('.').at(-1)!, `${method}:`] : [CLASS, method];
    globalThis.nativeShell?.createClass(name)?.callWithBack(answered, signature, JSON.stringify(fields));
  }
}

function read(text: string): Reply {
  try {
    return Object(JSON.parse(text)) as Reply;
  } catch {
    return {};
  }
}

function roleFields() {
  const { userInfo } = GameData.UserProxy;
  return {
    ServerID: SocketManager.serviceID,
    GameRoleName: userInfo.name,
    GameRoleID: userInfo.id,
    GameBalance: userInfo.money,
    // The tables are not loaded before the first sign-in.
    VipLevel: GameData.tables ? userInfo.getVip() : 0,
    GameUserLevel: userInfo.lv,
  };
}

declare module '../app/GameData.ts' {
  interface Proxies {
    QuickProxy: QuickProxy;
  }
}
