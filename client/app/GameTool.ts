// The switches of the program with their values in development, prices, and the log. An edition, and within limits a
// link, sets others.

/** The edition: what the program runs in, and whose accounts and payments it uses. */
export const SDKType = {
  /** A plain page, with accounts of our own. */
  None: 0,
  Wanyiwan: 1,
  Wanba: 2,
  QVNE_IOS_PLTX: 5,
  QVNE_IOS_KRBD: 6,
  QVNE_Android_Quick: 7,
  QVNE_IOS_Quick: 8,
} as const;
export type SDKType = (typeof SDKType)[keyof typeof SDKType];

export const CurrencyType = { RMB: 0, QQStamps: 1 } as const;
export type CurrencyType = (typeof CurrencyType)[keyof typeof CurrencyType];

const prices: Record<CurrencyType, { unit: string; fen: number }> = {
  [CurrencyType.RMB]: { unit: '元', fen: 100 },
  [CurrencyType.QQStamps]: { unit: '点券', fen: 10 },
};

/** Bits of `GameTool.debugLevel`: what is written to the log. */
export const DebugLevel = { Log: 1, Info: 2, Warn: 4, Error: 8 } as const;

export class Settings {
  SDK_TYPE: SDKType = SDKType.None;
  /** Closed screens keep their pictures for a while, and nothing of the workshop shows. */
  IS_RELEASE = false;
  /** Figures on the screen and the operator console; Ctrl+Shift+X switches it. */
  DEBUG_MODE = true;
  debugLevel: number = DebugLevel.Log | DebugLevel.Info | DebugLevel.Warn | DebugLevel.Error;
  BuildTime = Date.now();
  GameVersion = '0.10.1';
  /** Passwords leave the device as digests only. Off where the platform gives a token instead. */
  MD5_PWD = true;
  /** Whether the socket is a secure one; while it isn't said, platform editions use one. */
  EnableWSS: boolean | null = null;
  /** Added to the device type of a sign-in. */
  ChannelType = 0;
  /** Where resources lie, when not beside the program. */
  BaseURL = '';
  /** Resources come from their plain paths, without version manifests. */
  DisableRev = false;
  GUIDE_FLAG = true;
  NORMAL_GUIDE_FLAG = true;
  /** Made-up talismans, pets and tutorial progress, for work on their screens. */
  FAKE_MODE = false;
  /** A walk through the game without a server. */
  SIMULATE_LOGIN = false;

  EnableRecharge = true;
  EnableLimitActivity = true;
  EnableFavorite = true;
  EnablePlatformFriend = true;
  EnableShare = true;
  EnableActivation = true;
  EnableTmpDailyGift = true;
  EnableSkeleton = true;
  EnableRingEffect = true;
  EnableRenameCost = true;
  EnableGetPower = true;

  PlatformName = 'qqwanyiwan';
  AppID = '06258326';
  /** Signs what goes to the statistics service. */
  SDKKey = '';
  UseDevServer = false;
  PublishCredential = 'wanyiwan_publish.txt';
  CurrencyType: CurrencyType = CurrencyType.QQStamps;
  DeveloperName = 'Ombrellecorp';
  /** What the customer service screen says, when not its own text. */
  CustomerService = '';
  /** The service that gathers warnings, for editions that have one. */
  LogURL = '';
}

const SECRETS = /^(password|token|sign)$/;
const SECRETS_IN_TEXT = /\b(password|token|sign)(["']?\s*[=:]\s*["']?)[^&\s"',}]*/g;

/** What goes to the log leaves credentials and signatures out. */
function discreet(item: unknown): unknown {
  if (typeof item === 'string') return item.replace(SECRETS_IN_TEXT, '$1$2***');
  if (typeof item !== 'object' || !item || !Object.keys(item).some(key => SECRETS.test(key))) return item;
  return Object.fromEntries(Object.entries(item).filter(([key]) => !SECRETS.test(key)));
}

const twoDigits = (n: number) => String(n).padStart(2, '0');

class Tool extends Settings {
  /** Whether the screen has a notch at its top and a bar at its bottom. */
  get isIphoneX(): boolean {
    const { clientWidth, clientHeight } = document.documentElement;
    return clientWidth * 2436 === clientHeight * 1125;
  }
  get EnableFixTop(): boolean {
    return this.isIphoneX;
  }
  get EnableFixBottom(): boolean {
    return this.isIphoneX;
  }
  get marginTop(): number {
    return 60;
  }
  get marginBottom(): number {
    return 60;
  }

  /** From fen, in which prices are kept, to the currency that is shown. */
  exchangeMoney(money: number, currencyType = this.CurrencyType): number {
    return money / prices[currencyType].fen;
  }

  formatMoney(money: number, currencyType = this.CurrencyType): string {
    return `${this.exchangeMoney(money, currencyType)}${prices[currencyType].unit}`;
  }

  log = (...items: unknown[]) => this.write('Log', items);
  info = (...items: unknown[]) => this.write('Info', items);
  warn = (...items: unknown[]) => this.write('Warn', items);
  error = (...items: unknown[]) => this.write('Error', items);

  private write(kind: keyof typeof DebugLevel, items: unknown[]): void {
    if (!(this.debugLevel & DebugLevel[kind])) return;
    const now = new Date();
    const time = [now.getHours(), now.getMinutes(), now.getSeconds()].map(twoDigits).join(':');
    const entry = [`${time} ${now.getMilliseconds()}`, ...items.map(discreet)];
    console[kind === 'Warn' ? 'warn' : kind === 'Error' ? 'error' : 'log'](...entry);
    if (kind === 'Warn' && this.SDK_TYPE === SDKType.Wanyiwan) {
      const body = new URLSearchParams(entry.map((item, i) => [`${i}`, String(item)]));
      fetch(`${this.LogURL}/index/log/insert.html`, { method: 'POST', body }).catch(() => {});
    }
  }
}

export const GameTool = new Tool();
