// Every shared popup and widget, over a town, opened by the button that bears its name.

import { GameData } from '../../client/app/GameData.ts';
import { APP_NOTIFY } from '../../client/app/notifications.ts';
import { Point } from '../../client/engine/core/geometry.ts';
import { image, label, row } from '../../client/engine/layout/controls.ts';
import { layout, list, view } from '../../client/engine/layout/layout.ts';
import { AvatarUI } from '../../client/ui/common/AvatarUI.ts';
import { CommonTopMenuView } from '../../client/ui/common/CommonTopMenuView.ts';
import { GetItemRenderView } from '../../client/ui/common/GetItemRenderView.ts';
import { HeroAniItemView } from '../../client/ui/common/HeroAniItemView.ts';
import { QualityLightItemView } from '../../client/ui/common/QualityLightItemView.ts';
import { SwitchButton } from '../../client/ui/common/SwitchButton.ts';
import { board, onColor, onPaper, textButton } from '../../client/ui/common/styles.ts';
import { TreasureBoxView } from '../../client/ui/common/TreasureBoxView.ts';
import { screen } from '../../client/ui/Screen.ts';
import { AlertInfoType, AlertMode, UIManager } from '../../client/ui/UIManager.ts';
import { scaleButton } from '../../client/ui/widgets/controls.ts';
import { TaskStatus } from '../../common/enums/welfare.ts';
import { SystemID } from '../../common/ids.ts';
import { startSimulatedGame } from './simulated.ts';

const HERO = 903028;
const ITEMS = [600030, 500013, 700001, 710001, 901003, SystemID.GOLD, SystemID.VITALITY];
/**
 * Each \\n is a backslash followed by an n, two characters and not a line break. Two rules
 * repeated 8 times make 16, enough for a long tip.
 */
const HELP = '1.派猫猫去甜点屋打工，时间越长，赚得越多。\\n2.猫猫会累，累了就要睡觉。\\n'.repeat(8);

const { CANCEL_CONFIRM } = AlertInfoType;

/**
 * The keys serve three times: as labels of the buttons in list_acts, as keys of the `popups`
 * global, and as the names by which popups.test.ts opens 'untitled' and 'toast'. Renaming one of
 * those two breaks the test.
 */
const acts: Readonly<Record<string, () => void>> = {
  notice: () => UIManager.showAlert('喵星网络开小差了，请重新登录。', null, '提示'),
  // popups.test.ts taps both the confirm and the cancel button of this alert, so it needs the mode
  // with two buttons.
  untitled: () => UIManager.showAlert('是否要退出游戏?', null, null, CANCEL_CONFIRM),
  // Ten characters 14 times over, so 140 in one message without a break.
  long: () => UIManager.showAlert('喵喵读不懂这份资料：'.repeat(14), null, '资料损坏啦'),
  vitality: () =>
    UIManager.showAlert('是否花费20钻石购买50体力', null, '购买体力', CANCEL_CONFIRM, null, null, AlertMode.Vitality),
  toast: () => UIManager.showToast('金币不足'),
  // All five are asked for in the same turn, without waiting for one to go, numbered 1 to 5.
  toasts: () => {
    for (let i = 1; i < 6; i++) UIManager.showToast(`第${i}只猫猫跑过去了`);
  },
  // The first argument takes two forms here: a picture's path for the three properties, and an
  // item id for the gold, which goes with true as the third argument.
  gains: () => {
    for (const name of ['gongji', 'fanyu', 'xue']) UIManager.showToastProperty(`res/common/icon/${name}-1.png`, 120);
    UIManager.showToastProperty(SystemID.GOLD, 3456, true);
  },
  busy: () => UIManager.toggleSimpleLoading(true, { content: '喵喵玩命加载中...' }),
  // The toast appears when the view calls its switchHandler, which shows that the handler was run.
  curtain: () => UIManager.startup('SwitchSceneView', { switchHandler: () => UIManager.showToast('换好啦') }),
  exit: () => UIManager.startup('ExitTipView'),
  critical: () => UIManager.startup('CriticalAnimationView', { criticalMul: 10 }, true),
  splash: () => UIManager.showGoldSplash(8000),
  collect: () => UIManager.showGoldCollect(200_000, new Point(100, 1000), new Point(600, 80)),
  level: () => UIManager.showPlayerLevelUp(),
  star: () => UIManager.startup('UpgradeSuccessView', { id: HERO, oldValue: 4, newValue: 5 }),
  // The popup gets only the id 1, so that piece of equipment is put into EquipProxy first, with a
  // tplId equal to oldValue. Pressing again replaces the entry under the same key.
  step: () => {
    GameData.EquipProxy.equipInfoDic.set(1, { id: 1, tplId: 500003, lv: 10, hero: 0 });
    UIManager.startup('UpgradeSuccessView', { id: 1, oldValue: 500003, newValue: 500004 });
  },
  // Three rewards of 20 each, against all seven with six-digit amounts and the rewarded flag in
  // `previews`.
  preview: () => UIManager.startup('RewardPreviewView', { rewards: ITEMS.slice(0, 3).map(id => ({ id, amount: 20 })) }),
  previews: () =>
    UIManager.startup('RewardPreviewView', { rewards: ITEMS.map(id => ({ id, amount: 123_456 })), rewarded: true }),
};

/**
 * The width and label style stand after the spread, so they win over those of textButton. Four
 * columns of 164 with gaps of 8 make the list 4 × 164 + 3 × 8 = 680 wide.
 */
const entry = (text: string) => scaleButton({ ...textButton(text, 'blue'), width: 164, labelStyle: onColor(24) });

/**
 * The keys become the fields that PlayroomView reads. popups.test.ts also finds cell_food,
 * btn_beneath, lab_below and box_low by these names, so a rename must be made in both places.
 */
const PlayroomUI = layout('ui.Test.PlayroomUI', {
  img_town: image({ skin: 'res/scenebg/neicheng.jpg', centerX: 0, centerY: 0 }),
  box_topmenu: view(() => CommonTopMenuView, { left: 0, right: 0, top: 8 }),
  row_cells: row(
    { centerX: 0, top: 90, gap: 8 },
    {
      cell_food: view(() => GetItemRenderView),
      cell_hero: view(() => GetItemRenderView),
      cell_sword: view(() => GetItemRenderView),
      cell_gold: view(() => GetItemRenderView),
      cell_ring: view(() => GetItemRenderView),
    },
  ),
  row_small: row(
    { centerX: 0, top: 270, gap: 10, align: 'middle' },
    {
      box_closed: view(() => TreasureBoxView),
      box_ready: view(() => TreasureBoxView),
      box_open: view(() => TreasureBoxView),
      btn_off: view(() => SwitchButton),
      btn_on: view(() => SwitchButton),
    },
  ),
  row_more: row(
    { centerX: 0, top: 390, gap: 10, align: 'middle' },
    {
      box_avatar: view(() => AvatarUI, { scaleX: 0.6, scaleY: 0.6 }),
      box_light: view(() => QualityLightItemView, { scaleX: 0.8, scaleY: 0.8 }),
      box_hero: view(() => HeroAniItemView, { scaleX: 0.4, scaleY: 0.4 }),
    },
  ),
  lab_below: label({ text: '', ...onPaper(24), centerX: 0, top: 640 }),
  btn_beneath: scaleButton({ ...textButton('在下面', 'green'), width: 700, centerX: 0, centerY: 20 }),
  list_acts: list(entry(''), { columns: 4, gap: 8, centerX: 0, bottom: 20 }),
  box_high: image({ ...board, width: 90, height: 70, left: 4, top: 400 }),
  box_low: image({ ...board, width: 90, height: 70, right: 4, bottom: 460 }),
});

/**
 * Fills the parts of the layout each time the view opens: sample items and states first, then
 * reminders and tips, and last the buttons that run the acts.
 */
class PlayroomView extends screen(() => PlayroomUI) {
  protected override onOpen(): void {
    const [food, hero, sword, gold, ring] = [
      this.cell_food,
      this.cell_hero,
      this.cell_sword,
      this.cell_gold,
      this.cell_ring,
    ];
    // The cells differ in their options: an amount above 100,000 here, an effect on the sword, and
    // no tip but a coloured number on the ring.
    food.setItem(600030, 100_001, { showName: true });
    hero.setItem(HERO, 5, { showName: true });
    sword.setItem(500013, 12, { isShowEffect: true, showName: true });
    gold.setItem(SystemID.GOLD, 999, { showName: true });
    ring.setItem(700001, 1, { noTip: true, numberColor: '#ff8a6b', showName: true });
    // One box for each task status, so that all three looks stand side by side.
    this.box_closed.setState(TaskStatus.Running, 'silver');
    this.box_ready.setState(TaskStatus.FinishNotRewarded);
    this.box_open.setState(TaskStatus.Rewarded, 'king');
    this.btn_on.selected = true;
    GameData.UserProxy.userInfo.setAvatar(this.box_avatar.img_avatar);
    this.box_light.setItem(700001);
    this.box_hero.reset(901001);
    // The visible trace of a tap: popups.test.ts taps this button while a toast is up and then
    // reads lab_below.
    this.btn_beneath.clickHandler = () => {
      this.lab_below.text = '点到了';
    };
    UIManager.getOrAddReminderView(this.btn_beneath, { y: -6, right: -6 });
    UIManager.getOrAddReminderView(this.btn_on, { y: -16, right: -10 }, 12);
    // The two boards stand near opposite corners, left above and right below, so their tips have
    // different room around them. The test expects the tip of box_low above it.
    UIManager.addTipHelp(this.box_high, HELP);
    UIManager.addTipSkill(this.box_low, 801001, 3);
    UIManager.addTipShopItem(this.box_light, 600030);
    UIManager.addTipText(this.box_avatar, '战斗力');
    // The text is given as a function here, and as a plain string for the avatar.
    UIManager.addTipText(this.box_open, () => '猫猫们说，'.repeat(12));
    // The handler is assigned and not added, so a cell that is filled again with another entry
    // runs only the newer act.
    this.list_acts.show(Object.entries(acts), (cell, [name, act]) => {
      cell.label = name;
      cell.clickHandler = act;
    });
  }
}

/**
 * Merges the test view's name into the Screens interface of UIManager.ts. It exists for the type
 * checker alone and leaves nothing at run time.
 */
declare module '../../client/ui/UIManager.ts' {
  interface Screens {
    PlayroomView: object;
  }
}

await startSimulatedGame();
// The game goes home by itself, and clears away what is open there.
await new Promise<void>(done => {
  // The command stays registered after the first HomeView, but calling done again has no effect.
  GameData.facade.registerCommand(APP_NOTIFY.ON_VIEW_OPENED, ({ name }) => {
    if (name === 'HomeView') done();
  });
});
// The view has to be registered before it can be started by name, and both wait for the home,
// whose opening would otherwise clear it away.
UIManager.registerViewData({ view: PlayroomView, effect: 'static', isFullScreen: true });
UIManager.startup('PlayroomView');
// popups.test.ts calls these globals from inside the page.
Object.assign(globalThis, { popups: acts, UIManager });
