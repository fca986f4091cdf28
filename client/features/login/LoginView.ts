// The sign-in screen. In the plain web edition players type an account; in the others the platform supplies it, and
// they choose a server.
import { formatDate } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool, SDKType } from '../../app/GameTool.ts';
import { LocalKey } from '../../app/LocalKey.ts';
import { APP_NOTIFY } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import { fonts } from '../../engine/text/fonts.ts';
import { recallCredential, recallSession } from '../../net/credential.ts';
import { md5 } from '../../net/md5.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { DeviceType } from '../../platform/DeviceProxy.ts';
import { isIOSShell, isQuickShell } from '../../platform/shells.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { leaveCover, takeCover } from './Cover.ts';
import { enterGame, loadAlerts } from './enter-game.ts';
import { LoginUI, Panel } from './LoginUI.ts';
import { linkFields } from './parts.ts';

/** Stands in the field for a remembered password, shown as dots. No keyboard types this private-use character. */
const PLACEHOLDER_CHAR = '\uE000';
const PLACEHOLDER_LENGTH = 8;
/** How long a native app's own progress bar stays full before the splash screen replaces it. */
const SPLASH_DELAY_MS = 2000;

const isPlainPage = () => GameTool.SDK_TYPE === SDKType.None;

/** True after the first opening. A native app's progress bar is shown only at program start. */
let hasStarted = false;

export class LoginView extends screen(() => LoginUI) {
  /** Whether the account to sign in with is known. */
  private hasUserInfo = false;
  /** Whether the server to connect to is known. */
  private hasServerInfo = false;
  /** The digest of the remembered password. It is sent unchanged unless the player types another. */
  private originPWD = '';

  protected override createChildren(): void {
    fonts.defaultFamily = 'fzcy, fzcy-full';
    this.btn_login.clickHandler = () => this.login();
    this.btn_simulate.clickHandler = () => this.simulate();
    this.btn_register.clickHandler = () => this.register();
    this.btn_forgotten.clickHandler = () => UIManager.showToast('喵喵也想不起来，翻翻您的小本本吧');
    this.btn_announcement.clickHandler = () => UIManager.startup('AnnouncementView');
    this.btn_logout.clickHandler = () => this.logout();
    for (const words of [this.btn_register, this.btn_forgotten]) words.caption.underline = true;
    this.input_pwd.on('input', this, this.replaceRemembered);
    linkFields([this.input_account, this.input_pwd], () => this.login());
    this.img_selectserverbg.on('click', this, this.chooseServer);
    this.check_useragreement.on('change', this, () => {
      GameData.UserAgreementProxy.hasAgreed = this.check_useragreement.selected;
    });
    this.lab_agree.on('link', this, () => UIManager.startup('UserAgreementView'));
  }

  protected override onOpen(): void {
    takeCover(this);
    this.showPanel();
    this.refreshAgreement();
    // Fade the page's placeholder out once this screen has been rendered.
    clock.afterFrames(2, this, fadePlaceholder);
  }

  protected override onOpened(): void {
    loadAlerts();
    const bar = hasStarted ? undefined : globalThis.nativeShell?.startupBar;
    hasStarted = true;
    const begin = () => this.begin();
    if (!bar) begin();
    else {
      const isAndroid = GameData.DeviceProxy.getDeviceType() === DeviceType.ANDROID;
      if (isAndroid)
        clock.after(SPLASH_DELAY_MS, this, () => UIManager.startup('SplashScreenView', { switchHandler: begin }));
      bar.loading(100);
      bar.release();
      if (!isAndroid) begin();
    }
    if (GameTool.DEBUG_MODE) UIManager.showToast(`Build:${formatDate(GameTool.BuildTime)}`);
  }

  /** Starts over when the screen is opened again on the return from the game. */
  override onParams(): void {
    this.begin();
  }

  protected override onClosed(): void {
    leaveCover(this);
  }

  refreshAgreement(): void {
    this.check_useragreement.selected = GameData.UserAgreementProxy.hasAgreed;
  }

  private begin(): void {
    this.hasUserInfo = this.hasServerInfo = false;
    this.refreshServer();
    this.prepareLogin();
  }

  private get panel(): number {
    if (isPlainPage()) return GameTool.DEBUG_MODE ? Panel.Developer : Panel.Account;
    return isIOSShell() || isQuickShell() ? Panel.ServerAndAgreement : Panel.Server;
  }

  private showPanel(): void {
    this.switchUIAni.index = this.panel;
    this.btn_logout.visible &&= this.hasUserInfo;
  }

  /** Shows the right panel, and fetches the account or the server list if either is still unknown. */
  private prepareLogin(): void {
    this.showPanel();
    if (isPlainPage()) void this.fillFields();
    else if (!this.hasUserInfo) this.askPlatform();
    else if (!this.hasServerInfo) void this.askServers();
  }

  /** Fills the fields with the server, account and password that the device remembers. */
  private async fillFields(): Promise<void> {
    const { userInfo } = GameData.UserProxy;
    const session = recallSession();
    const account = session?.account ?? GameData.LocalProxy.get(LocalKey.ACCOUNT, userInfo.account)!;
    this.input_account.text = account;
    this.input_serviceID.text = `${GameData.LocalProxy.get(LocalKey.SERVICE_ID, SocketManager.serviceID)}`;
    const { loginAddr } = SocketManager;
    this.input_host.text = GameTool.IS_RELEASE ? loginAddr : GameData.LocalProxy.get(LocalKey.LOGIN_HOST, loginAddr)!;
    this.input_pwd.text = this.originPWD = '';
    // The digest in memory may belong to another account, whose registration was refused.
    const known = userInfo.account === account ? userInfo.pwd : '';
    const credential = session?.credential || (await recallCredential()) || known;
    if (this.destroyed) return;
    this.hasUserInfo = this.hasServerInfo = true;
    // Keep what the player has already typed while the credential was loading.
    if (!credential || this.input_pwd.text) return;
    this.originPWD = credential;
    this.input_pwd.text = PLACEHOLDER_CHAR.repeat(PLACEHOLDER_LENGTH);
  }

  /** The remembered password cannot be edited, so the first keystroke replaces it. */
  private replaceRemembered(): void {
    const { originPWD, input_pwd } = this;
    if (!originPWD) return;
    this.originPWD = '';
    input_pwd.text = input_pwd.text.replaceAll(PLACEHOLDER_CHAR, '');
  }

  private askPlatform(): void {
    const hasOwnScreens = isIOSShell() || isQuickShell();
    if (!hasOwnScreens) UIManager.toggleSimpleLoading(true, { content: '加载用户数据' });
    GameData.SDKProxy.userInfo(isKnown => {
      if (!hasOwnScreens) UIManager.toggleSimpleLoading(false);
      if (!isKnown || this.destroyed) return;
      GameData.SDKProxy.statAccountLogin();
      this.hasUserInfo = true;
      this.prepareLogin();
    });
  }

  private async askServers(): Promise<void> {
    UIManager.toggleSimpleLoading(true, { content: '请求服务器' });
    const hasList = await GameData.SDKProxy.serverListData();
    UIManager.toggleSimpleLoading(false);
    if (!hasList || this.destroyed) return;
    this.hasServerInfo = true;
    this.refreshServer();
    GameData.AnnouncementProxy.requestAnnoucement();
  }

  private refreshServer(): void {
    this.lab_servername.text = GameData.SDKProxy.serverInfo?.server_name ?? '';
  }

  private chooseServer(): void {
    GameTool.log('点击服务器');
    GameData.SDKProxy.serverList(() => this.refreshServer());
  }

  private logout(): void {
    GameData.SDKProxy.signOut(() => {
      this.hasUserInfo = false;
      this.prepareLogin();
    });
  }

  private login(): void {
    GameTool.log('登录');
    if (isPlainPage()) this.enterWithPassword();
    else if (!this.hasUserInfo || !this.hasServerInfo) this.prepareLogin();
    else if (GameData.SDKProxy.serverInfo?.inMaintain) UIManager.showAlert('服务器正在维护中，请选择其他服务器');
    else if (this.box_agreement.visible && !GameData.UserAgreementProxy.hasAgreed) {
      UIManager.showAlert('请先阅读并同意用户协议');
    } else {
      const { account, pwd } = GameData.UserProxy.userInfo;
      enterGame(account, pwd);
    }
  }

  private enterWithPassword(): void {
    if (!this.hasUserInfo) return;
    // Phone keyboards add a space after a suggested word. No account has one.
    const account = this.input_account.text.trim();
    const pwd = this.input_pwd.text;
    if (!account) {
      UIManager.showToast('请输入帐号');
      return;
    }
    this.takeAddress();
    enterGame(account, this.originPWD || (GameTool.MD5_PWD && pwd ? md5(pwd) : pwd));
  }

  private register(): void {
    this.takeAddress();
    UIManager.startup('RegisterView');
  }

  private takeAddress(): void {
    SocketManager.loginAddr = this.input_host.text;
    SocketManager.serviceID = Number.parseInt(this.input_serviceID.text, 10) || SocketManager.serviceID;
  }

  /** Enters the game with simulated data and no server. */
  private simulate(): void {
    GameTool.log('模拟登录');
    GameData.facade.sendNotification(APP_NOTIFY.TOGGLE_DEBUG, true);
    enterGame(this.input_account.text, '', { isSimulated: true });
  }
}

function fadePlaceholder(): void {
  const placeholder = document.getElementById('preload-box');
  if (!placeholder) return;
  placeholder.style.pointerEvents = 'none';
  placeholder.animate({ opacity: [1, 0] }, 300).onfinish = () => placeholder.remove();
}

export class LoginViewMediator extends ScreenMediator<LoginView> {
  override interests = [on(APP_NOTIFY.UserAgreement, () => this.view.refreshAgreement())];

  override onRemove(): void {
    super.onRemove();
    UIManager.shutdown('RegisterView');
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    LoginView: object;
  }
}
