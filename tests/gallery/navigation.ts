// The half of tests/navigation.test.ts that runs inside the gallery's page: it taps a button or follows a link, tells
// which screen that opened, and taps its way back home. It also reads the red dots and glow rings.
import { GameData } from '../../client/app/GameData.ts';
import { clock } from '../../client/engine/core/clock.ts';
import type { Node } from '../../client/engine/display/node.ts';
import { stage } from '../../client/engine/display/stage.ts';
import type { Label } from '../../client/engine/text/label.ts';
import type { List } from '../../client/engine/widgets/list.ts';
import { Tabs } from '../../client/engine/widgets/tabs.ts';
import type { HomeView } from '../../client/features/home/HomeView.ts';
import { enterGame } from '../../client/features/login/enter-game.ts';
import { md5 } from '../../client/net/md5.ts';
import { Screen } from '../../client/ui/Screen.ts';
import { UIManager } from '../../client/ui/UIManager.ts';
import { checkpointsYielding } from '../../common/rules/dungeon.ts';
import type { PlayerProfile } from '../../server/core/player-profile.ts';
import { find, upwards } from '../probe.ts';
import { shownNodes } from './checks.ts';
import { skipGraphicsCalls, untilInRealTime, wait } from './frames.ts';
import { begin, isResting, isShown, openScreens, SETTLE_MS, tools } from './visits.ts';

/** The controls by which a player leaves a screen, the likeliest first. */
const EXITS = ['btn_close', 'btn_exit', 'btn_back', 'btn_cancel', 'btn_confirm', 'btn_colse', 'box_battle.btn_skip'];
/** Screens that are part of the home, or that come by themselves and take no taps. */
const BYSTANDERS = ['MainActivityMenuView', 'NotifyView', 'PushView', 'GuideView', 'ToastView'];
const MAX_TAPS = 200;
/** Game time in which a screen opens or closes, on top of what the gallery's tap waits itself. */
const MOTION_MS = 500;

const toasts: string[] = [];
/** The controls at which hints have pointed. The gallery shows none of them. */
const hints: Node[] = [];
const nameOf = (node: Node) => node.constructor.name;
const canTap = (view: string, control: string) => 'found' in probe.locate(view, control);
const screensAboveHome = () => openScreens().filter(each => !isResting(each) && !BYSTANDERS.includes(nameOf(each)));

/** "MainMenuView.btn_bag" as the view's name and the control's path. */
function splitPath(path: string): [view: string, control: string] {
  const [view, ...control] = path.split('.');
  return [view!, control.join('.')];
}

/** Scrolls a list to the entry that the path names, if that is out of reach. */
function scrollIntoView(view: string, control: string): void {
  const [, list, index] = /^(list_\w+)\[(\d+)\]/.exec(control) ?? [];
  if (list && !canTap(view, control)) tools.find<List<Node>>(view, list).scrollTo(Number(index));
}

/** A screen and the pages that it hosts, each with its selected tab unless that is the first: "ShopView:1". */
function describeScreen(screen: Node): string[] {
  const nodes = [screen, ...shownNodes(screen)];
  const ownerOf = (node: Node) => [...upwards(node)].find(each => each instanceof Screen);
  return [...new Set(nodes.filter(node => node instanceof Screen))].map(view => {
    const tabs = nodes.find(node => node instanceof Tabs && ownerOf(node) === view) as Tabs | undefined;
    return nameOf(view) + (tabs && tabs.selectedIndex > 0 ? `:${tabs.selectedIndex}` : '');
  });
}

/** Leaves the uppermost screen by its own button, by the bottom menu, or by a tap beside it. */
async function leaveTopScreen(): Promise<void> {
  const view = nameOf(screensAboveHome().at(-1)!);
  const exit = EXITS.find(control => canTap(view, control));
  if (exit) await tools.tap(view, exit);
  else if (canTap('MainMenuView', 'btn_back')) await tools.tap('MainMenuView', 'btn_back');
  else {
    stage.input.press(stage.width - 2, stage.height / 4);
    stage.input.release(stage.width - 2, stage.height / 4);
  }
  await wait(MOTION_MS);
}

/** Leaves screens until `view` is the uppermost, or hosted by it. Without a view, until the player is at home. */
async function goBack(view?: string): Promise<void> {
  const isThere = () => {
    const top = screensAboveHome().at(-1);
    return top ? !!view && isShown(view) && top.contains(find(view, '')) : canTap('MoreView', 'btn_more');
  };
  for (let taps = 0; !isThere(); taps++) {
    if (taps > MAX_TAPS) throw new Error(`no way back from ${probe.views().join(', ')}`);
    if (screensAboveHome().length) await leaveTopScreen();
    else await wait(MOTION_MS);
  }
}

/** The open screens and then the toasts since the last call: 'ActivityView VipView', '"尚未加入家族"'. */
function whereAmI(): string {
  const texts = toasts.splice(0).map(text => `"${text}"`);
  return [...screensAboveHome().flatMap(describeScreen), ...texts].join(' ');
}

export const navigation = {
  goBack,
  whereAmI,
  isThere: (path: string) => canTap(...splitPath(path)),
  text: (path: string) => (find(...splitPath(path)) as Label).text,

  async begin(player: Partial<PlayerProfile>, time: number): Promise<void> {
    skipGraphicsCalls();
    await begin({ player, time: () => time });
    // The gallery closes the activity rows.
    UIManager.startup('MainActivityMenuView');
    GameData.GuideProxy.startupSpecialGuide = control => void hints.push(control);
    const { showToast } = UIManager;
    UIManager.showToast = (text, ...rest) => {
      toasts.push(text);
      return showToast(text, ...rest);
    };
    await wait(SETTLE_MS);
  },

  async signInAgain(time: number): Promise<void> {
    GameData.AppProxy.back2Login();
    await untilInRealTime(() => isShown('LoginView'), 'the sign-in screen');
    await tools.server.setTime(time);
    enterGame(tools.account, md5(tools.account));
    await untilInRealTime(() => isShown('MainActivityMenuView'), 'the home');
    await wait(SETTLE_MS);
  },

  functionIds: () => [...GameData.tables.function_module.functions.keys()],

  /** Returns what the router answered. */
  async followFunction(id: number, itemID?: number): Promise<boolean> {
    const isOpening = GameData.SystemProxy.gotoSystem(id, itemID);
    await wait(SETTLE_MS);
    return isOpening;
  },

  /** Every source of every item, as the item's id, the source's place in its row, and its function id. */
  itemSources() {
    const { items, hero, magic_equip, pet_equip, equipment_basics } = GameData.tables;
    const [anyEquip] = equipment_basics.templates.keys();
    const kinds = [items.items, hero.information, magic_equip.templates, pet_equip.templates];
    return [...kinds.flatMap(kind => [...kind]), [anyEquip!, equipment_basics] as const].flatMap(
      ([itemID, { sources }]) => sources.map(({ systemModule }, index) => ({ itemID, index, id: systemModule })),
    );
  },

  dungeonGives: (type: number, itemID: number) => !!GameData.DungeonProxy.getFindItemCheckPointId(itemID, type),

  /** Whether the hint finger points at the challenge button of a checkpoint that gives the item. */
  async pointsAtSource(itemID: number): Promise<boolean> {
    const findHint = () => hints.find(({ name }) => name === 'btn_challenge');
    await tools.until(findHint);
    const screen = screensAboveHome().at(-1)!;
    const list = [...shownNodes(screen)].find(({ name }) => /^list_checkpoint$/i.test(name)) as List<Node>;
    const shown = list.array.find((_, index) => list.cellAt(index)?.contains(findHint()!));
    const dungeons = [...GameData.tables.chapter.dungeons.values()];
    return dungeons.some(dungeon => checkpointsYielding(dungeon, itemID).some(each => each === shown));
  },

  /** In how many frames of five idle seconds the home works out its red dots. */
  async countIdleRefreshes(): Promise<number> {
    const home = tools.find<HomeView>('HomeView');
    const { refreshReminder } = home;
    const frames = new Set<number>();
    home.refreshReminder = () => {
      frames.add(clock.frame);
      refreshReminder.call(home);
    };
    await wait(5000);
    home.refreshReminder = refreshReminder;
    return frames.size;
  },

  async command(line: string): Promise<void> {
    await tools.command(line);
    await wait(SETTLE_MS);
  },

  async give(id: number, amount: number): Promise<void> {
    await tools.give(id, amount);
    await wait(SETTLE_MS);
  },

  async dropItems(ids: readonly number[]): Promise<void> {
    for (const id of ids) await navigation.give(id, -GameData.ItemProxy.getItemCount(id));
  },

  async followSource(itemID: number, index: number): Promise<void> {
    UIManager.startup('GetItemTipView', { itemID });
    await tools.until('GetItemTipView');
    await wait(MOTION_MS);
    hints.length = 0;
    await navigation.tap(`GetItemTipView.list_source[${index}]`);
  },

  /** The names of the controls at which hints point after a tap. */
  async hintsAfter(path: string): Promise<(string | undefined)[]> {
    hints.length = 0;
    await navigation.tap(path);
    return hints.map(({ name }) => name);
  },

  async tap(...paths: string[]): Promise<void> {
    for (const path of paths) {
      const [view, control] = splitPath(path);
      scrollIntoView(view, control);
      await tools.tap(view, control);
      await wait(2 * MOTION_MS);
    }
  },

  /** Taps a control, and closes the popups that follow, until it is gone or grey, or asks for payment. */
  async tapWhileThere(path: string): Promise<void> {
    const [view, control] = splitPath(path);
    for (let taps = 0; canTap(view, control) && !find(view, control).gray; taps++) {
      if (taps > MAX_TAPS) throw new Error(`${path} never goes away`);
      await navigation.tap(path);
      const asksToPay = isShown('AlertView');
      await goBack(view);
      if (asksToPay) return;
    }
  },

  /** Claims through the model, because achievements lie scattered over maps that would have to be dragged. */
  async claimAchievements(): Promise<void> {
    const { AchievementProxy, tables } = GameData;
    for (const achievement of tables.achievement.achievements.values()) {
      AchievementProxy.requestAchievementReward(achievement);
    }
    await wait(SETTLE_MS);
    for (const tier of AchievementProxy.getAllPointInfos()) AchievementProxy.requestAchievementPointReward(tier);
    await wait(SETTLE_MS);
  },

  /** The positions of the more menu's entries that have a red dot. It opens the panel to see them, and closes it. */
  async marksOfMoreMenu(): Promise<number[]> {
    await navigation.tap('MoreView.btn_more');
    const { cells } = tools.find<List<Node>>('MoreView', 'list_functionBtn');
    const marked = cells.flatMap((cell, index) => (cell.getChildByName('box_reminder')?.visible ? [index] : []));
    await navigation.tap('MoreView.box_bg');
    return marked;
  },

  /** The names of a view's controls that have a red dot or a glow ring. */
  marks: (view: string): string[] =>
    [...shownNodes(find(view, ''))]
      .filter(({ name }) => name === 'box_reminder' || name === 'box_effect')
      .map(({ parent }) => parent!.name.replace('slot_', '') || nameOf(parent!)),
};
