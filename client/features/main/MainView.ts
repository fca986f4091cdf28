// The main screen, open for as long as the player is in the game: the player's box, the currencies, the chat line and
// the quest line. Opening it sets `UIManager.isGameReady` and opens the home scene.

import { PieceShopType } from '../../../common/enums/shop.ts';
import { isPlayerAttribute, SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { APP_NOTIFY, EnumCoreNotify } from '../../app/notifications.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import type { ValueChangeType } from '../../app/value-change-types.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { fade } from '../../ui/effects.ts';
import { formatNumber2Str } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { MainUI } from './MainUI.ts';

const FADE_MS = 200;
/** The `top` of the player's box while it is hidden above the screen. */
const HIDDEN_TOP_PX = -140;
/** How long the experience bar takes to fill, for each level gained. */
const EXP_BAR_MS = 300;
/** The delay before the numbers refresh after a screen has closed. */
const REFRESH_DELAY_MS = 100;

/** Which parts of the main screen a scene shows. */
interface Scene {
  readonly hasUser?: boolean;
  /** The frame of `switchUIAni` that positions the chat and quest lines. If undefined, they are hidden. */
  readonly lines?: number;
  readonly hasConsole?: boolean;
  /** The tutorial goes on once the player's box has come in. */
  readonly resumesTutorial?: boolean;
}
const town: Scene = { hasUser: true, lines: 2, hasConsole: true };
const scenes: { readonly [S in PrimarySystemView]?: Scene } = {
  [PrimarySystemView.HomeView]: { ...town, resumesTutorial: true },
  [PrimarySystemView.DungeonView]: town,
  [PrimarySystemView.AdventureView]: { hasUser: true, lines: 0, resumesTutorial: true },
  [PrimarySystemView.VisitView]: { hasConsole: true },
};

/** The changes after which the numbers, above all the fighting power, are refreshed. */
const reminderTypes: readonly ValueChangeType[] = [
  ...(['LAMP', 'VITALITY', 'TASK', 'SIGN', 'FORTUNE', 'ACTIVITY', 'FRIEND_LIST', 'MESSAGE_LIST'] as const),
  ...(['ServerOpenTarget', 'TimeActivity', 'Achievemnt', 'Talisman'] as const),
];

const levelText = {
  formatHandler: (lv: number) => `Lv.${lv}`,
  analyseHandler: (text: string) => Number(text.slice(3)),
};

export class MainView extends screen(() => MainUI) {
  private isUserShown: boolean | undefined;
  /** The level that the experience bar currently shows. */
  private lv = 0;
  /** Whether the player levelled up during an adventure or a fight, so that the banner is still to be shown. */
  private owesBanner = false;
  /** The item of the first currency counter. */
  private currency = 0;

  protected override createChildren(): void {
    const { ReminderProxy, GuideProxy } = GameData;
    onTap(this.box_avatar, () => UIManager.startup('SettingView'));
    onTap(this.lab_vip, () => UIManager.startup('VipView'));
    this.btn_superuser.clickHandler = () => UIManager.startup('SuperUserView');
    this.box_topmenu.formatGold = formatNumber2Str;
    this.showCurrency(SystemID.GOLD);

    const refresh = () => clock.atFrameEnd(this, this.refreshView);
    for (const type of reminderTypes) ReminderProxy.registerReminder(this, type, refresh);
    for (const id of Object.values(SystemID)) {
      if (isPlayerAttribute(id)) ReminderProxy.registerItemChgReminder(this, id, refresh);
    }
    const handler = () => {
      GameData.MainTaskProxy.requestReward(true);
      GuideProxy.startNormalGuide();
    };
    GuideProxy.registerGuide('main.quest', this.box_task, { handler, needWait: true });
  }

  protected override onOpened(): void {
    requestReminderData();
    UIManager.isGameReady = true;
    this.box_chat.refresh();
    this.refreshView(false);
    for (const name of ['LoginView', 'RegisterView', 'CreateRoleView', 'LoadingView'] as const)
      UIManager.shutdown(name);
    UIManager.startup('HomeView');
    UIManager.startup('MainMenuView');
    UIManager.startup('AdaptorView');
  }

  protected override onClosed(): void {
    UIManager.isGameReady = false;
    UIManager.closeLayer(UIManager.adaptorLayer);
  }

  /** Shows the parts that the current scene needs, or none while a screen covers it. */
  toggleUI(): void {
    const scene = GameData.SystemProxy.currPrimarySystemView;
    const isFree = UIManager.getNeedShowMainUI();
    const { hasUser = false, lines, hasConsole = false } = (isFree && scenes[scene]) || {};
    this.btn_superuser.visible = hasConsole && GameTool.DEBUG_MODE;
    if (isFree) this.showCurrency(scene === PrimarySystemView.AdventureView ? SystemID.GOLD : SystemID.MONEY);
    if (lines !== undefined) this.switchUIAni.index = lines;
    fade(this.box_chat, lines !== undefined);
    fade(this.box_task, lines !== undefined && !!GameData.MainTaskProxy.getCurrTask());
    this.moveUser(hasUser);
  }

  /** Setting a counter also updates its amount, which would give away the gains of a running adventure or fight. */
  private showCurrency(itemID: number): void {
    if (itemID === this.currency) return;
    this.currency = itemID;
    this.box_topmenu.setItem(itemID, SystemID.VITALITY, false, true);
  }

  private moveUser(isShown: boolean): void {
    if (isShown === this.isUserShown) return;
    this.isUserShown = isShown;
    const { box_topleft } = this;
    tweens.stop(box_topleft);
    const goals = { top: isShown ? 0 : HIDDEN_TOP_PX, alpha: Number(isShown), mouseEnabled: isShown };
    tweens.to<Node>(box_topleft, goals, FADE_MS, 'linear', () => {
      const scene = scenes[GameData.SystemProxy.currPrimarySystemView];
      if (isShown && scene?.resumesTutorial) GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
    });
  }

  /** Makes the numbers count to their current values. During an adventure or a fight they wait for its end. */
  refreshView(isUpdate = true): void {
    if (!UIManager.getVisible(this)) return;
    const { AdventureProxy, BattleFieldProxy, UserProxy } = GameData;
    const { userInfo } = UserProxy;
    if (!isUpdate || !(AdventureProxy.isAdventuring || BattleFieldProxy.hasBattle)) {
      this.updateNickName();
      UIManager.addNumberChangeEffect(this.lab_fighting, userInfo.battlevalue, { stepScale: isUpdate ? 0 : -1 });
      this.box_topmenu.refreshView();
      this.updateLevel(isUpdate);
    }
    const vip = userInfo.getVip();
    this.lab_vip.text = `VIP${vip}`;
    this.lab_vip.gray = !vip;
    this.lab_vip.visible = vip > 0 || !GameData.RechargeProxy.isClosed;
    this.box_task.refresh();
    userInfo.setAvatar(this.box_avatar.img_avatar);
  }

  updateNickName(): void {
    this.lab_name.text = GameData.UserProxy.userInfo.name;
  }

  /** Refreshes the quest line, and shows or hides it depending on whether there is a quest. */
  updateMainTask(): void {
    this.box_task.refresh();
    this.toggleUI();
  }

  private updateLevel(isUpdate: boolean): void {
    const { progress_exp, lab_level, lab_experience } = this;
    const { lv, exp } = GameData.UserProxy.userInfo;
    const need = GameData.tables.lv.exp.get(lv) ?? 0;
    const share = need ? exp / need : 1;
    const gained = isUpdate ? lv - this.lv : 0;
    this.lv = lv;
    const stepScale = isUpdate ? 0 : -1;
    UIManager.addNumberChangeEffect(lab_level, lv, { stepScale, ...levelText, needZoomIn: isUpdate });
    UIManager.addNumberChangeEffect(lab_experience, exp, { stepScale, formatHandler: value => `${value}/${need}` });

    tweens.stop(progress_exp);
    if (!isUpdate) progress_exp.value = share;
    for (let level = 0; level < gained; level++) {
      const empty = () => {
        progress_exp.value = 0;
      };
      tweens.to(progress_exp, { value: 1 }, EXP_BAR_MS, 'linear', empty, level * EXP_BAR_MS);
    }
    if (isUpdate)
      tweens.to(progress_exp, { value: share }, EXP_BAR_MS, 'linear', null, Math.max(0, gained) * EXP_BAR_MS);
    if (gained > 0 && this.owesBanner) UIManager.showPlayerLevelUp();
    this.owesBanner = false;
  }

  /** Defers the level-up banner if an adventure or a fight is running. */
  levelUp(): void {
    this.owesBanner = GameData.AdventureProxy.isAdventuring || GameData.BattleFieldProxy.hasBattle;
  }

  /** Shows an idle player unread messages, or points at a quest reward that is waiting. */
  checkCustomGuide(): void {
    GameData.MessageProxy.checkUnreadMessage();
    if (UIManager.has('MessageView')) return;
    const { AdventureProxy, GuideProxy, MainTaskProxy, VisitProxy } = GameData;
    if (VisitProxy.isVisiting || AdventureProxy.isAdventuring || !MainTaskProxy.canReward()) return;
    GuideProxy.startupSpecialGuide(this.box_task, {
      description: '有新的任务奖励可以领取哦',
      isIdle: true,
      handler: () => MainTaskProxy.requestReward(),
    });
  }
}

/** Requests the data that the home scene's red dots depend on. */
function requestReminderData(): void {
  GameData.WorldBossProxy.requestWorldBossData();
  for (const type of Object.values(PieceShopType)) GameData.PieceShopProxy.requestShopInfo(type);
  GameData.FamilyProxy.initFamilyInfo();
  GameData.DreamLandProxy.requestCounts();
  GameData.PlanetAdventureProxy.requestCounts();
}

/** The notifications after which parts of the main screen may have to be shown or hidden. */
const changes = [
  ...(['PrimarySystemViewChanged', 'HANG_UP_BEGIN', 'HANG_UP_END'] as const),
  ...(['ON_VIEW_OPEN', 'ON_VIEW_CLOSED', 'TOGGLE_DEBUG'] as const),
];

export class MainViewMediator extends ScreenMediator<MainView> {
  override interests = [
    on(['ADVENTURE_EVENT_OVER', 'BATTLE_OVER'], () => this.view.refreshView()),
    on('NicknameChanged', () => this.view.updateNickName()),
    on('PLAYER_LEVEL_UP', () => this.view.levelUp()),
    on('MainTaskUpdated', () => this.view.updateMainTask()),
    on('StartWeakUI', () => this.view.checkCustomGuide()),
    on(changes, () => this.view.toggleUI()),
    on(APP_NOTIFY.ON_VIEW_CLOSED, () => clock.after(REFRESH_DELAY_MS, this.view, this.view.refreshView)),
  ];

  override onRegister(): void {
    UIManager.firstLoadRes = false;
    UIManager.firstLaunchMain = true;
    super.onRegister();
  }

  override onRemove(): void {
    super.onRemove();
    UIManager.shutdown('AdventureView');
    UIManager.shutdown('HomeView');
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MainView: object;
  }
}
