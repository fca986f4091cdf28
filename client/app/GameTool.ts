// The client's settings with their development defaults, price formatting, and the log. Editions (startup/editions.ts)
// and, within limits, URL parameters (startup/launch.ts) override the settings.
import { DEVELOPER_NAME } from '../../common/brand.ts';
import { PUBLISH_CREDENTIAL } from '../../common/data-files.ts';

/** The platform that an edition runs on, and whose accounts and payments it uses. */
export const SDKType = {
  /** A plain web page with the game's own accounts. */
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

/** Bit flags of `GameTool.debugLevel` that choose what is logged. */
export const DebugLevel = { Log: 1, Info: 2, Warn: 4, Error: 8 } as const;

export class Settings {
  SDK_TYPE: SDKType = SDKType.None;
  /** In a release, closed screens keep their files loaded for a while and developer tools are hidden. */
  IS_RELEASE = false;
  /** Shows the frame-rate overlay and the operator console. Ctrl+Shift+X toggles it. */
  DEBUG_MODE = true;
  debugLevel: number = DebugLevel.Log | DebugLevel.Info | DebugLevel.Warn | DebugLevel.Error;
  BuildTime = Date.now();
  GameVersion = '0.10.1';
  /** Sends passwords only as digests. Off in editions whose platform supplies a token instead. */
  MD5_PWD = true;
  /** Whether to use a secure WebSocket. With null, platform editions do and the plain page does not. */
  EnableWSS: boolean | null = null;
  /** Sent as the device type when signing in. */
  ChannelType = 0;
  /** The base URL of the resources; empty if they are served with the page. */
  BaseURL = '';
  /** Loads resources from their plain paths, ignoring the version manifests. */
  DisableRev = false;
  /** The data tables come in one archive instead of a file each. */
  IsZipData = false;
  /** The data tables come as JSON instead of XML. */
  JSON_DATA = true;
  GUIDE_FLAG = true;
  NORMAL_GUIDE_FLAG = true;
  /** Uses made-up talismans, pets and tutorial progress, for developing their screens. */
  FAKE_MODE = false;
  /** Runs the game with simulated data and no server. */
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
  /** The key that signs requests to the statistics service. */
  SDKKey = '';
  UseDevServer = false;
  PublishCredential = PUBLISH_CREDENTIAL.text;
  CurrencyType: CurrencyType = CurrencyType.QQStamps;
  DeveloperName = DEVELOPER_NAME;
  /** Replaces the default text of the customer service screen. */
  CustomerService = '';
  /** The base URL of the service that collects warnings, in editions that have one. */
  LogURL = '';
}

const SECRETS = /^(password|token|sign)$/;
const SECRETS_IN_TEXT = /\b(password|token|sign)(["']?\s*[=:]\s*["']?)[^&\s"',}]*/g;

/** Removes passwords, tokens and signatures from a value before it is logged. */
function redactSecrets(item: unknown): unknown {
  if (typeof item === 'string') return item.replace(SECRETS_IN_TEXT, '$1$2***');
  if (typeof item !== 'object' || !item || !Object.keys(item).some(key => SECRETS.test(key))) return item;
  return Object.fromEntries(Object.entries(item).filter(([key]) => !SECRETS.test(key)));
}

function serialize(entry: readonly unknown[]): string {
  try {
    return JSON.stringify(entry, (_, item) => (item instanceof Error ? `${item}` : item));
  } catch {
    // Nodes and other circular objects have no JSON form.
    return JSON.stringify(entry.map(String));
  }
}

const twoDigits = (n: number) => String(n).padStart(2, '0');

class Tool extends Settings {
  /** Whether the game reaches under the device's notch and home bar. The page's body keeps clear of those it knows of. */
  get isIphoneX(): boolean {
    const { clientWidth, clientHeight } = document.body;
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

  /** Converts a price in fen, the unit of the tables, to the displayed currency. */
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
    const entry = [`${time} ${now.getMilliseconds()}`, ...items.map(redactSecrets)];
    const method = kind === 'Warn' ? 'warn' : kind === 'Error' ? 'error' : 'log';
    // The logs of the two runtimes take a single text.
    if (globalThis.nativeShell) console[method](serialize(entry));
    else if (globalThis.playRuntime) globalThis.playRuntime.log(1, 1, serialize(entry));
    else console[method](...entry);
    if (kind === 'Warn' && this.SDK_TYPE === SDKType.Wanyiwan) {
      const body = new URLSearchParams(entry.map((item, i) => [`${i}`, String(item)]));
      fetch(`${this.LogURL}/index/log/insert.html`, { method: 'POST', body }).catch(() => {});
    }
  }
}

export const GameTool = new Tool();
