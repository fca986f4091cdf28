// The expeditions' models against the real server. The tests build on each other.
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { PlayType } from '../../../common/rules/dungeon.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { DAY } from '../../../common/time.ts';
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import type { ScreenEvent } from '../../app/notifications.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const { DRAEM, PLANET } = DungeonType;
const TEN_DREAM_WINS_TASK = 1170;
const NOON = new Date(2030, 0, 5, 12).getTime();
const ACCOUNT = 'dreamer1';
let server: TestServer;

const dream = () => GameData.DreamLandProxy;
const planets = () => GameData.PlanetAdventureProxy;
const count = (id: number) => GameData.ItemProxy.getItemCount(id);
const popups = () => seen.screens.filter(name => name !== 'MainView');

function endFight(): void {
  GameData.BattleFieldProxy.endBattle();
  seen.open.clear();
}

async function reconnect(): Promise<void> {
  SocketManager.readyForReconnect(true);
  await next('s2c_player_login_complete_notify');
  dream().requestFormation();
  await settled();
}

beforeAll(async () => {
  server = await open(features, NOON);
  await server.createPlayer(ACCOUNT, { lv: 90, checkpointsWon: { [DRAEM]: 20, [PLANET]: 7 } });
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
  await settled();
  dream().battleArray.replaceHeroes(GameData.BattleArrayProxy.getBattleArray().battleHeroes);
});
afterEach(() => {
  endFight();
  seen.screens.length = seen.toasts.length = 0;
});
afterAll(() => server.close());

test('a quick chain dreams up to the best checkpoint, and lists exactly what it has won', async () => {
  expect([dream().getMaxPassLevel(), dream().getStartLevel()]).toEqual([20, 6]);
  dream().requestGo();
  await settled();
  const before = new Map(Array.from(GameData.tables.items.items.keys(), id => [id, count(id)]));
  dream().startQuick();
  dream().startQuick();
  await next('QUICK_RUN_OVER');
  await settled();
  expect(await server.traffic('c2s_play_dungeon_req')).toHaveLength(15);
  expect(popups()).toEqual(['BattleVictoryView']);
  const gained = sumItems(Array.from(before, ([id, had]) => ({ id, amount: count(id) - had })));
  expect(new Set(dream().takeQuickReward())).toEqual(new Set(gained));
  expect(GameData.TaskProxy.getTask(TEN_DREAM_WINS_TASK).status).toBe(TaskStatus.FinishNotRewarded);

  await reconnect();
  expect([dream().progress.curLv, dream().isInBattle]).toEqual([21, true]);
});

test('an abandoned run stays ended, and a go without runs buys one at the price shown', async () => {
  dream().abandon();
  await reconnect();
  expect([dream().isInBattle, dream().hasTimes()]).toEqual([false, 0]);

  const diamonds = count(SystemID.MONEY);
  dream().requestGo();
  expect(seen.alerts.at(-1)!.content).toBe('是否花费20钻石购买挑战次数？');
  seen.alerts.at(-1)!.confirm();
  await settled();
  expect(dream()).toMatchObject({ isInBattle: true, wasAbandon: false, autoPlay: false, times: 2 });
  expect([diamonds - count(SystemID.MONEY), dream().progress.curLv]).toEqual([20, 6]);

  dream().buyAlert();
  seen.alerts.at(-1)!.confirm();
  expect(seen.toasts).toEqual(['今日购买已达到上限']);
});

test('abandoning stops a chain after the fight that is on its way', async () => {
  dream().startQuick();
  dream().abandon();
  await settled();
  expect([dream().progress.curLv, dream().isInBattle, dream().wasAbandon]).toEqual([7, false, true]);
});

test("a planet chain takes each chapter's dearest bonus by itself", async () => {
  planets().requestGo();
  await settled();
  expect([planets().progress.curLv, planets().getMaxPassLevel()]).toEqual([1, 7]);
  planets().startQuick();
  await next('QUICK_RUN_OVER');
  await settled();
  planets().requestBonuses();
  await settled();
  expect(planets()).toMatchObject({ gotChapter: [601, 602], canUseStar: 3, needSelectAttribute: false });
  expect(planets().takeQuickReward()).toContainEqual({ id: SystemID.PET_ESSENCE, amount: 18 + 18 });
  expect(planets().takeChapterBox()).toEqual([]);
});

test('a chain that loses its line ends, and shows what it has won', async () => {
  planets().quickLimitLv = 9;
  planets().requestQuick(8);
  await next('s2c_battle_notify');
  await reconnect();
  expect([planets().isInQuick, GameData.BattleFieldProxy.hasBattle]).toEqual([false, false]);
  expect(popups()).toEqual(['GetItemView']);
  expect(GameData.ItemProxy.shift()).toEqual(planets().dungeonInfo.checkPoint.get(8)!.rewards.get(3));
});

test('the free run returns when the clock is set to the next day, and a reconnect corrects stale counts', async () => {
  expect(planets().hasTimes()).toBe(0);
  await server.setTime(NOON + DAY);
  await settled();
  expect(planets().hasTimes()).toBe(1);

  // A midnight that passes while the line is down leaves yesterday's count behind.
  planets().times = 1;
  await reconnect();
  expect(planets().hasTimes()).toBe(1);
});

test('a planet chain takes the bonus for 6 stars where a chapter leaves it with 7', async () => {
  planets().requestGo();
  await settled();
  planets().requestFight(1, 1);
  await settled();
  endFight();
  planets().startQuick();
  await next('QUICK_RUN_OVER');
  await settled();
  planets().requestBonuses();
  await settled();
  // Nine wins give 1 + 8 * 3 stars. The first chapter's bonus costs 6 of them, the others 9 each.
  expect(planets()).toMatchObject({ gotChapter: [601, 602, 603], canUseStar: 1 });
  expect(seen.toasts).toEqual([]);
});

test("a dream chapter's box follows the result, unless the dream's own screen is there to show it", async () => {
  dream().requestGo();
  await settled();
  dream().quickLimitLv = 4;
  dream().requestQuick(1);
  await next('QUICK_RUN_OVER');
  endFight();
  GameData.DungeonProxy.requestPlayDungeon(DRAEM, 5, PlayType.Fight);
  await settled();
  const box = dream().chapterReward;
  expect(box).not.toEqual([]);

  const { facade, ItemProxy } = GameData;
  const closeBattle = () => facade.sendNotification('ON_VIEW_CLOSED', { name: 'BattleFieldView' } as ScreenEvent);
  seen.open.set('DreamLandView', undefined);
  closeBattle();
  expect(ItemProxy.shift()).toEqual([]);
  seen.open.delete('DreamLandView');
  closeBattle();
  expect([ItemProxy.shift(), dream().chapterReward]).toEqual([box, []]);
});
