// Tests how the home and main screens react to taps and server messages, without loading pictures.
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GuideId } from '../../../common/enums/guide.ts';
import type { Messages } from '../../../common/messages.ts';
import { SensitiveWordFilter } from '../../../common/SensitiveWordFilter.ts';
import { checkedTables } from '../../../content/check.ts';
import { GameData } from '../../app/GameData.ts';
import type { ReplyResult } from '../../app/notifications.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import type { Command } from '../../facade/facade.ts';
import { features } from '../../features.ts';
import { HeroInfo } from '../../model/HeroInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { startProgram } from '../../startup/start-up.ts';
import { advanceTime, startTestScreens } from '../../ui/testing.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { MainMenuView } from '../main/MainMenuView.ts';
import type { MainView } from '../main/MainView.ts';
import type { BalloonItemView } from './BalloonItemView.ts';
import type { HomeView } from './HomeView.ts';

const ME = 7;
const FRIEND = 8;
const sent: unknown[][] = [];
const toasts: string[] = [];

const view = <V>(name: string) => GameData.facade.retrieveMediator(`${name}Mediator`)!.viewComponent as V;
const home = () => view<HomeView>('HomeView');
const main = () => view<MainView>('MainView');
function receive<N extends keyof Messages>(name: N, fields: Messages[N] & ReplyResult): void {
  GameData.facade.sendNotification(name, { result: 0, ...fields } as never);
}

beforeAll(async () => {
  startTestScreens();
  startProgram(features);
  Object.assign(GameData.SoundProxy, { playMusic() {}, playSound() {} });
  GameData.tables = checkedTables().tables;
  GameData.sensitiveWords = new SensitiveWordFilter(['傻逼']);
  for (const Model of features.flatMap(({ proxies = [] }) => proxies)) GameData.registerProxy(new Model());
  for (const { commands = {} } of features)
    for (const [name, command] of Object.entries(commands))
      GameData.facade.registerCommand(name, command as Command<string>);
  vi.spyOn(SocketManager, 'sendMsg').mockImplementation((...message: unknown[]) => {
    sent.push(message);
    return true;
  });
  vi.spyOn(UIManager, 'showToast').mockImplementation(text => {
    toasts.push(text);
  });
  Object.assign(GameData.UserProxy.userInfo, { id: ME, name: '汤圆', lv: 20 });
  for (const id of [901001, 901002, 901003]) GameData.RoleProxy.heroInfoDic.set(id, new HeroInfo(id));
  UIManager.startup('MainView');
  await advanceTime(1000);
});
beforeEach(() => {
  sent.length = toasts.length = 0;
});

// The gate is left out, because its scene replaces the town. The adventure's journey goes through it.
const houses = [
  ...(['btn_family', 'btn_shop', 'btn_work', 'btn_mail', 'btn_adventure'] as const),
  ...(['btn_bar', 'btn_arena', 'btn_tree'] as const),
];

test('each house leads to a screen of its own, and a locked one says when it opens', () => {
  // Real screens would replace the home scene that the other tests need.
  const startup = vi.spyOn(UIManager, 'startup').mockReturnValue(false);
  for (const name of houses) home()[name].click();
  expect(new Set(startup.mock.calls.map(([screen]) => screen)).size).toBe(houses.length);
  startup.mockRestore();
  home().btn_tree.click();
  expect(toasts.at(-1)).toBe('家族25级开启');
});

test('two cats wander about and take turns to speak, in front of all houses', async () => {
  home().showResidents();
  const cats = home().heroViews;
  expect(cats.length).toBe(2);
  const places = cats.map(({ x, y }) => [x, y]);
  await advanceTime(100);
  expect(cats.map(({ x, y }) => [x, y])).not.toEqual(places);
  home().heroSpeak();
  home().heroSpeak();
  const front = Math.max(...houses.map(name => home()[name].zOrder));
  const state = () => cats.map(cat => [cat.isSpeaking, cat.zOrder > front]);
  await advanceTime(100);
  expect(state()).toEqual(Array(2).fill([true, true]));
  await advanceTime(3100);
  expect(state()).toEqual(Array(2).fill([false, false]));
});

test('a cat moves to a given point, waits, and then wanders again', async () => {
  const [cat] = home().heroViews;
  cat!.moveTo(500, 300, 800);
  await advanceTime(250);
  expect(cat!.x).not.toBe(300);
  await advanceTime(300);
  expect([cat!.x, cat!.y, cat!.isHangUp]).toEqual([300, 800, false]);
  cat!.hangUp();
  await advanceTime(100);
  // It resumes wandering from where it stands.
  expect([cat!.isHangUp, Math.hypot(cat!.x - 300, cat!.y - 800) < 10]).toEqual([true, true]);
});

const gold = (amount: number) => ({ id: 2, amount });
const balloons = () => home().box_balloon.children;

test('a balloon is requested once, opens over a dimmed town, and vanishes if another player was faster', async () => {
  const push = vi.spyOn(GameData.ItemProxy, 'push').mockReturnValue(true);
  const welfare_item = [1, 2, 3].map(pos => ({ pos, type: pos }));
  receive('s2c_welfare_item_data_notify', { welfare_item });
  expect(balloons().length).toBe(2);
  const first = balloons()[0] as BalloonItemView;
  for (let tap = 0; tap < 2; tap++) first.img_balloon.emit('click');
  expect(sent).toEqual([['c2s_get_welfare_item_request', { player_id: ME, item_pos: 1 }]]);

  receive('s2c_get_welfare_item_response', { player_id: ME, item_pos: 1, reward: [gold(500)] });
  await advanceTime(700);
  expect([balloons().length, home().img_mask.visible, push.mock.calls.length]).toEqual([1, true, 0]);
  await advanceTime(1500);
  expect([home().img_mask.visible, push.mock.calls]).toEqual([false, [[[gold(500)]]]]);

  receive('s2c_get_welfare_item_response', { result: 2500, player_id: ME, item_pos: 2, reward: [] });
  expect(balloons().length).toBe(0);
});

test("a balloon that a friend collects flies off by day, and the player's gains are shown", async () => {
  const push = vi.spyOn(GameData.ItemProxy, 'push').mockClear();
  const gain = vi.spyOn(UIManager, 'showToastProperty').mockImplementation(() => {});
  receive('s2c_welfare_item_data_notify', { welfare_item: [{ pos: 1, type: 1 }] });
  receive('s2c_welfare_item_be_collected_notify', { item_pos: 1, reward: [gold(500)] });
  await advanceTime(700);
  expect([balloons().length, home().img_mask.visible, gain.mock.calls]).toEqual([1, false, [[2, 500, true]]]);
  await advanceTime(1500);
  expect([balloons().length, push.mock.calls]).toEqual([0, []]);
  push.mockRestore();
});

test("a friend's home shows that friend's cats and balloons, and its houses are closed", async () => {
  const { FriendProxy, SystemProxy } = GameData;
  FriendProxy.curVisitFriendID = FRIEND;
  FriendProxy.getOrCreatePlayer(FRIEND).heroInfoDic = new Map([[901005, new HeroInfo(901005)]]);
  SystemProxy.currPrimarySystemView = PrimarySystemView.VisitView;
  receive('s2c_get_player_home_data_response', { player_id: FRIEND, welfare_item: [{ pos: 4, type: 2 }] });
  expect([home().heroViews.length, balloons().length, UIManager.has('MoreView')]).toEqual([1, 1, false]);
  home().btn_shop.click();
  expect(toasts).toEqual(['阁下留步，要家园主人才可进入哦']);

  const tapBalloon = () => (balloons()[0] as BalloonItemView).img_balloon.emit('click');
  const tapsSent = () => sent.filter(([name]) => name === 'c2s_get_welfare_item_request').length;
  const before = tapsSent();
  tapBalloon();
  // The request is lost with the line.
  receive('s2c_player_login_complete_notify', {});
  tapBalloon();
  expect(tapsSent() - before).toBe(2);

  // The tenth balloon of the day counts before the reply, and the eleventh stays where it is.
  toasts.length = 0;
  GameData.VisitProxy.helpTimes = 9;
  for (let taps = 0; taps < 2; taps++) {
    receive('s2c_player_login_complete_notify', {});
    tapBalloon();
  }
  expect([toasts, tapsSent() - before, balloons().length]).toEqual([['帮助他人次数已达到上限'], 3, 1]);

  // A late answer about the player's own home shows its reward, and leaves the friend's balloon alone.
  const push = vi.spyOn(GameData.ItemProxy, 'push').mockReturnValue(true);
  const reward = [{ id: 2, amount: 500 }];
  receive('s2c_get_welfare_item_response', { result: 0, player_id: ME, item_pos: 4, reward });
  expect([balloons().length, push.mock.lastCall]).toEqual([1, [reward]]);
  push.mockRestore();

  SystemProxy.currPrimarySystemView = PrimarySystemView.HomeView;
  await advanceTime(300);
  expect([home().heroViews.length, balloons().length, UIManager.has('MoreView')]).toEqual([2, 0, true]);
});

const say = (player_id: number, text: string, name = '小鱼干') =>
  receive('s2c_new_chat_notify', { channel: 0, record: { player_id, name, content: JSON.stringify(['0', text]) } });

test('the chat line escapes markup and masks banned words', async () => {
  const { box_chat } = main();
  say(FRIEND, '<font size="99">A&B</font> 傻逼', '<b>');
  await advanceTime(600);
  expect(box_chat.lab_chatContent.elements.map(each => (each.kind === 'text' ? each.text : each.kind)).join('')).toBe(
    '[世界] <b>: <font size="99">A&B</font> **',
  );
  const { x } = box_chat.lab_chatContent;
  say(FRIEND, '今晚一起炮轰星球喵'.repeat(6));
  await advanceTime(2000);
  expect(box_chat.lab_chatContent.x).toBeLessThan(x);
  say(0, '服务器要打个盹');
  await advanceTime(600);
  expect(box_chat.box_chatContent.visible).toBe(false);
});

test('the quest line shows the progress, or that a reward is waiting', () => {
  const quests = [...GameData.tables.main_quest.quests.values()];
  const line = (kind: number, main_quest_progress: number, main_quest_status = 0) => {
    const quest = quests.find(({ questType }) => questType === kind)!;
    receive('s2c_main_quest_data_notify', { main_quest_id: quest.id, main_quest_progress, main_quest_status });
    return main().box_task.lab_task.text.replace(quest.name, 'X');
  };
  expect([line(2, 1), line(12, 3900), line(24, 7), line(24, 8, 1)]).toEqual([
    'X （1/2）',
    'X （已达到3900名）',
    'X',
    'X （已完成）',
  ]);

  const { lab_task, img_taskBG } = main().box_task;
  line(12, 5001);
  expect(lab_task.x + lab_task.width * lab_task.scaleX).toBeLessThan(img_taskBG.width);
});

test('the top bar updates only after a fight, and the level-up banner shows once', async () => {
  const cheer = vi.spyOn(UIManager, 'showPlayerLevelUp').mockImplementation(() => {});
  const { BattleFieldProxy, ItemProxy } = GameData;
  const level = () => main().lab_level.text;
  BattleFieldProxy.hasBattle = true;
  ItemProxy.setItem(1, 23);
  await advanceTime(1000);
  expect([level(), cheer.mock.calls.length]).toEqual(['Lv.20', 0]);
  BattleFieldProxy.hasBattle = false;
  GameData.facade.sendNotification('ADVENTURE_EVENT_OVER');
  await advanceTime(1500);
  expect([level(), cheer.mock.calls.length]).toEqual(['Lv.23', 1]);
  ItemProxy.setItem(1, 24);
  await advanceTime(1000);
  expect([level(), cheer.mock.calls.length]).toEqual(['Lv.24', 2]);
  cheer.mockRestore();
});

test('the menu ignores taps during a fight', () => {
  GameData.BattleFieldProxy.inBattle = true;
  view<MainMenuView>('MainMenuView').btn_bag.click();
  expect([toasts, UIManager.isLoadingNum()]).toEqual([[], 0]);
  GameData.BattleFieldProxy.inBattle = false;
});

test("the menus and the player's box hide while a screen covers the town", async () => {
  const shown = () => [main().box_topleft, view<MainMenuView>('MainMenuView').box_btns].map(({ alpha }) => alpha);
  UIManager.startup('ReviseNameView');
  await advanceTime(1000);
  expect(shown()).toEqual([0, 0]);
  UIManager.shutdown('ReviseNameView');
  await advanceTime(1000);
  expect(shown()).toEqual([1, 1]);
});

test('a lesson waits until the banner of a new level has gone', async () => {
  const { GuideProxy } = GameData;
  const isShown = () => UIManager.has('GuideView');
  GuideProxy.initGuide(JSON.stringify(Object.values(GuideId).filter(id => id !== GuideId.Recruiting)));
  UIManager.showPlayerLevelUp();
  GuideProxy.initFirst();
  GuideProxy.startNormalGuide();
  await advanceTime(1000);
  expect(isShown()).toBe(false);
  await advanceTime(2000);
  expect(isShown()).toBe(true);
  // A banner that comes later sends the lesson away for its time.
  UIManager.showPlayerLevelUp();
  await advanceTime(1000);
  expect(isShown()).toBe(false);
  await advanceTime(2000);
  expect(isShown()).toBe(true);
});
