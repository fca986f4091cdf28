// The settings of each edition. `VITE_EDITION` chooses the edition at build time; the default is the plain web page.

import { GAME_TITLE } from '../../common/brand.ts';
import { CurrencyType, DebugLevel, GameTool, SDKType, type Settings } from '../app/GameTool.ts';
import { SocketManager } from '../net/SocketManager.ts';

export interface Edition {
  readonly GameTool?: Partial<Settings>;
  readonly SocketManager?: Partial<Pick<typeof SocketManager, 'loginAddrWSS' | 'loginAddrWS' | 'serviceID'>>;
}

const { PROD, VITE_LOGIN_HOST = '', VITE_SDK_KEY = '' } = import.meta.env;

const release: Partial<Settings> = {
  IS_RELEASE: true,
  DEBUG_MODE: false,
  debugLevel: DebugLevel.Warn | DebugLevel.Error,
};

const editions = {
  /** The plain web page. The game server serves it and accepts sockets on the same address. */
  None: (): Edition => ({
    GameTool: {
      ...(PROD && release),
      EnableWSS: location.protocol === 'https:',
      CurrencyType: CurrencyType.RMB,
      IsZipData: true,
      CustomerService: `亲爱的玩家您好！
    欢迎来到《${GAME_TITLE}》！游戏内如有遇到任何问题，请直接找开服务器的那位朋友。喵喵小助手也全天在线，就是不太会打字。
    祝您游戏愉快！`,
    },
    SocketManager: { loginAddrWSS: location.host, loginAddrWS: location.host },
  }),

  QVNE_Android_Quick: (): Edition => ({
    GameTool: {
      ...release,
      SDK_TYPE: SDKType.QVNE_Android_Quick,
      debugLevel: 0,
      MD5_PWD: false,
      EnableWSS: false,
      EnableShare: false,
      EnableFavorite: false,
      EnablePlatformFriend: false,
      EnableTmpDailyGift: false,
      ChannelType: 500000,
      PlatformName: 'Android',
      CurrencyType: CurrencyType.RMB,
      AppID: '70013060',
      SDKKey: VITE_SDK_KEY,
    },
    SocketManager: { loginAddrWSS: `${VITE_LOGIN_HOST}:8000`, loginAddrWS: `${VITE_LOGIN_HOST}:8501`, serviceID: 1 },
  }),
};

/** Applies the edition's settings. It must run before anything reads them. */
export function applyEdition(): void {
  const name = (import.meta.env.VITE_EDITION ?? 'None') as keyof typeof editions;
  const edition = editions[name]();
  Object.assign(GameTool, edition.GameTool);
  Object.assign(SocketManager, edition.SocketManager);
}
