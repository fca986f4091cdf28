// The edition's platform services: accounts, the server list, payment, sharing and statistics.

import { GAME_TITLE } from '../../common/brand.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool, SDKType } from '../app/GameTool.ts';
import { type Callback, call } from '../engine/core/handler.ts';
import { loader } from '../engine/load/loader.ts';
import { BaseProxy } from '../facade/facade.ts';
import type { HttpReply } from '../net/HttpManager.ts';
import { md5 } from '../net/md5.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { ResManifest } from '../ui/res/manifest.ts';
import { UIManager } from '../ui/UIManager.ts';
import { type Form, postSigned } from './forms.ts';
import { LocalTrackEvent } from './LocalTrackEvent.ts';
import { type ServerEntry, ServerInfo } from './ServerInfo.ts';
import {
  isIOSShell,
  isQuickShell,
  type NativeProxy,
  type PageSDK,
  type PageShare,
  type QQWanProxy,
  takeIdentity,
} from './shells.ts';

interface StartReply extends HttpReply {
  readonly data?: {
    readonly server_list?: readonly ServerEntry[];
    readonly lately_login_server_ids?: readonly number[];
  };
}

/** Compares a reply code, which the host page may send as a number or as a string. */
const isOneOf = (value: unknown, ...wanted: number[]) => wanted.includes(Number.parseInt(`${value}`, 10));

export class SDKProxy extends BaseProxy {
  static override readonly NAME = 'SDKProxy';

  /** The servers by id, in the order of the server list. */
  private readonly servers = new Map<number, ServerInfo>();
  /** The servers that this player used recently, most recent first. */
  latestServerIDS: readonly number[] = [];
  private page: PageSDK | undefined;
  /** A unique id of this run of the program, for statistics. */
  private readonly eventId = `${GameData.getNowTime()}${`${Math.random()}`.slice(0, 8).replace('.', '')}`;

  override onRegister(): void {
    const { NativeProxy, QQWanProxy } = globalThis;
    Object.assign(GameData, { NativeProxy, QQWanProxy });
  }

  /** The host page's SDK. It is created on first use, because the page may load it after the game. */
  private get pageSDK(): PageSDK | undefined {
    const { TQ_H5_SDK } = globalThis;
    if (!this.page && TQ_H5_SDK) this.page = new TQ_H5_SDK({ appid: GameTool.AppID });
    return this.page;
  }

  // Accounts and servers

  /**
   * Copies the platform's account into `userInfo` and tells the handler whether there is one. Apps call back only on
   * success.
   */
  userInfo(handler: Callback<[isKnown: boolean]>): void {
    const { NativeProxy, QQWanProxy, QuickProxy } = GameData;
    const found = () => call(handler, true);
    const userInfo = this.pageSDK?.userInfo;
    if (isIOSShell()) {
      NativeProxy?.initializeAccountSDK(null, null, null, () => NativeProxy.loginAPI(found));
    } else if (isQuickShell()) {
      QuickProxy.initializeSDK(() => QuickProxy.login(found));
    } else if (GameTool.SDK_TYPE === SDKType.Wanyiwan && QQWanProxy) {
      QQWanProxy.getSelfInfo(found);
    } else if (GameTool.SDK_TYPE === SDKType.Wanba && userInfo) {
      userInfo.call(this.pageSDK, ({ err_code = 0, data }) => {
        if (data && !err_code) takeIdentity(data.openid, data.token, data.nickname, data.head_url);
        else GameTool.log(`获取用户信息失败 #${err_code}`);
        call(handler, !!data && !err_code);
      });
    } else {
      call(handler, false);
    }
  }

  signOut(done: Callback): void {
    if (isQuickShell()) {
      GameData.QuickProxy.logout(done);
      return;
    }
    GameData.NativeProxy?.signOut();
    call(done);
  }

  /** Opens the screen for choosing a server. */
  serverList(closeHandler: Callback): void {
    UIManager.startup('ServerListView', { closeHandler });
  }

  /** The currently chosen server. */
  get serverInfo(): ServerInfo | undefined {
    return this.servers.get(SocketManager.serviceID);
  }

  get serverIDS(): number[] {
    return [...this.servers.keys()];
  }

  getServerInfo(id: number): ServerInfo | undefined {
    return this.servers.get(id);
  }

  chooseServer({ server_id, login_server }: ServerInfo): void {
    SocketManager.serviceID = server_id;
    SocketManager.loginAddrWS = SocketManager.loginAddrWSS = login_server;
  }

  /** Fetches the server list and selects the player's last server. On failure, shows an alert and returns false. */
  async serverListData(): Promise<boolean> {
    GameTool.UseDevServer = await needsTestServer();
    if (GameTool.UseDevServer) {
      const { serviceID: server_id, loginAddr: login_server } = SocketManager;
      this.takeServers([{ server_id, server_name: '测试服', sign: '新服', login_server }]);
      return true;
    }
    const { serviceID } = SocketManager;
    const { err_code, data = {} } = await this.start();
    const { server_list = [], lately_login_server_ids = [] } = data;
    if (!isOneOf(err_code, 0) || !server_list.length) {
      UIManager.showAlert('获取服务器失败');
      return false;
    }
    this.takeServers(server_list, lately_login_server_ids);
    // Keep the player's own choice if it was made while the list was loading.
    if (serviceID === SocketManager.serviceID) this.chooseServer(this.servers.get(this.latestServerIDS[0]!)!);
    return true;
  }

  private takeServers(list: readonly ServerEntry[], lately: readonly number[] = []): void {
    this.servers.clear();
    for (const entry of list) {
      const server = new ServerInfo(entry);
      this.servers.set(server.server_id, server);
    }
    const known = lately.filter(id => this.servers.has(id));
    this.latestServerIDS = known.length ? known : this.serverIDS.slice(0, 1);
  }

  private start(): Promise<StartReply> {
    const timestamp = GameData.getNowTime();
    return postSigned('/statistic/client/init.html', {
      appid: GameTool.AppID,
      platform: GameTool.PlatformName,
      platform_uid: GameData.UserProxy.userInfo.account,
      nonce_str: md5(`${timestamp}`),
      timestamp,
    });
  }

  // Payment

  /** Starts a payment on the host page. The goods are delivered later by the game server. */
  pay(good_id: number, role_id: string | number, server_id: number, type = 2, handler?: Callback): void {
    const { pageSDK } = this;
    if (!pageSDK?.pay) {
      UIManager.showAlert('充值系统暂未开放');
      return;
    }
    const order = { good_id, role_id, server_id, type };
    if (type !== 2) pageSDK.pay(order);
    else
      pageSDK.pay(order, ({ err_code }) => {
        if (isOneOf(err_code, 0)) call(handler);
        else UIManager.showAlert(`充值失败 #${err_code}`);
      });
  }

  // Sharing

  showShareMenu(): void {
    this.offer(
      () => GameData.InviteProxy.reportShare(),
      runtime => runtime.showShareMenu(),
      page => page.showShareMenu(),
    );
  }

  showShareMenuCustom(title?: string, description?: string): void {
    this.offer(
      () => GameData.InviteProxy.reportShare(),
      runtime => runtime.showShareMenu(title, description),
      page => page.setOnShareHandlerCustom(contentOf(title, description), () => {}),
    );
  }

  /** Opens the share menu with the texts of a `ShareEventID`. */
  showShareWithId(id: number): void {
    const share = GameData.tables.share.events.get(id);
    if (share) this.showShareMenuCustom(share.title, share.description);
  }

  showInviteMenu(): void {
    this.offer(
      () => GameData.InviteProxy.reportInvite(),
      runtime => runtime.showInviteMenu(),
      page => page.showShareMenu(),
    );
  }

  /**
   * Reports a share or invitation to the server and opens the platform's menu for it. Native apps have no such menu.
   */
  private offer(report: () => void, onRuntime: (runtime: QQWanProxy) => void, onPage: (page: PageShare) => void): void {
    const { SDK_TYPE } = GameTool;
    if (SDK_TYPE > SDKType.Wanba) return;
    report();
    if (SDK_TYPE === SDKType.Wanba) {
      const share = this.pageSDK?.share?.();
      if (share) onPage(share);
      return;
    }
    GameData.InviteProxy.requestInviteSendReward();
    if (SDK_TYPE === SDKType.Wanyiwan && GameData.QQWanProxy) onRuntime(GameData.QQWanProxy);
  }

  /** Adds the player's id to shared links, so that whoever follows one counts as invited. */
  setShareHandler(): void {
    if (GameTool.SDK_TYPE === SDKType.None) return;
    const param = { inviter_id: GameData.UserProxy.userInfo.id };
    this.pageSDK?.share?.().setOnShareHandler({ param }, reply => {
      if (isOneOf(reply?.retCode, 0)) GameData.InviteProxy.requestInviteSendReward();
    });
  }

  /** Adds a desktop shortcut to the game and claims the gift for it. */
  shortcut(): void {
    const ask = () => GameData.CollectProxy.requestReward();
    if (GameTool.SDK_TYPE === SDKType.None) {
      ask();
      return;
    }
    this.pageSDK?.shortcut?.(reply => {
      if (!reply) return;
      if (isOneOf(reply.result, 0, -4)) ask();
      else UIManager.showAlert('已取消添加到桌面');
    });
  }

  // Statistics. Reports are fire-and-forget, and the plain web edition sends none.

  statAccountLogin(): void {
    this.report('ACCOUNT_LOGIN');
  }

  /** Reports that the player has entered the game, with a new role or an existing one. */
  statCreateRole(): void {
    const { serviceID } = SocketManager;
    this.latestServerIDS = [serviceID, ...this.latestServerIDS.filter(id => id !== serviceID)];
    this.report('CREATE_ROLE', {}, native => native.statLogin());
  }

  statLevel(level: number): void {
    if (isQuickShell()) GameData.QuickProxy.setGameRoleInfo(false);
    else this.report('LEVEL', { level }, native => native.statLevel(level));
  }

  /** Reports a payment of `amount` yuan. */
  statRecharge(amount: number, subject: string, source = GameTool.PlatformName, payment = '内购', sn = ''): void {
    this.report('RECHARGE', { sn, amount, subject, source, payment }, native =>
      native.statRechargeWithAmount(amount, subject, payment, source, sn),
    );
  }

  /** Reports tutorial progress: `status` is 0 when a chapter begins and 1 when a step is stored. */
  statGuide(map_id: number, status: number): void {
    this.report('MAP', { map_id, status }, native => native.statMapWithMapid(map_id, status));
  }

  /** Reports that the player has entered (status 0) or left (1) a tracked screen. */
  statEventTracking(map_id: number, status?: number): void {
    if (LocalTrackEvent.isLocalEvent(map_id)) return;
    this.report('MAP', { map_id, status: status ?? 0, event_id: this.eventId }, native =>
      native.statMapWithMapid(map_id, status),
    );
    GameTool.info('[statEventTracking]', map_id, status);
  }

  statUpdateRole(): void {
    const { name } = GameData.UserProxy.userInfo;
    this.report('ROLE_UPDATE', { role_nickname: name }, native => native.statUpdateWithNickName(name));
  }

  /** Sends a statistics event. The iOS apps report through their native side instead. */
  private report(event_type: string, contents: Form = {}, onIOS?: (native: NativeProxy) => void): void {
    const { SDK_TYPE } = GameTool;
    if (SDK_TYPE === SDKType.None) return;
    if (isIOSShell()) {
      if (GameData.NativeProxy) onIOS?.(GameData.NativeProxy);
      return;
    }
    const { gameVersion = 'v4.05', platform = 'ios' } = globalThis.GameStatusInfo ?? {};
    const { account, id, name, lv } = GameData.UserProxy.userInfo;
    const timestamp = GameData.getNowTime();
    void postSigned('/sdk/statistic/event.html', {
      device_sign: 0,
      app_bundle_id: 'lumalu',
      app_bundle_version: gameVersion,
      system: platform,
      app_distribution_channel: GameData.AppProxy.getURLParam('inviter_id') ? 'QQShare' : '',
      sdk_appid: GameTool.AppID,
      sdk_version: 1,
      api_version: 'V20171212',
      user_platform: GameTool.PlatformName,
      user_platform_uid: account,
      role_server_id: SocketManager.serviceID,
      role_id: id,
      role_nickname: name,
      role_level: lv,
      event_id: this.eventId,
      event_type,
      event_package: JSON.stringify(contents),
      nonce_str: timestamp,
      timestamp,
    });
  }
}

/** Whether to use the test server. On Wanyiwan a published file says whether this version has been released. */
async function needsTestServer(): Promise<boolean> {
  if (GameTool.SDK_TYPE !== SDKType.Wanyiwan) return isIOSShell();
  return (await loader.file<string>(ResManifest.wanyiwan_publish)) !== GameTool.PublishCredential;
}

const contentOf = (title = '推荐大家一个好玩的游戏', desc = `大家都在玩${GAME_TITLE}哦~`) => ({
  title,
  desc,
  image_url: document.querySelector<HTMLLinkElement>('link[rel=icon]')?.href,
  param: { openid: 1 },
});

declare module '../app/GameData.ts' {
  interface Proxies {
    SDKProxy: SDKProxy;
  }
}
