// Tests the models against the real server: optimistic changes, and what survives a new sign-in.
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { TimeActivityID, TimeActivityType } from '../../common/enums/time-activity.ts';
import { SystemID } from '../../common/ids.ts';
import { samePlayer } from '../../common/player-id.ts';
import { simulatedPlayers } from '../../server/features/simulated/index.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../tests/game.ts';
import { GameData } from '../app/GameData.ts';
import { features } from '../features.ts';
import { SocketManager } from '../net/SocketManager.ts';

const { LEVEL, GOLD, MONEY, FOOD, SOUL } = SystemID;
const FIRST = 901001;
/** Warriors of quality 2 and 1. */
const KNIGHT = 902001;
const PUNCHER = 901004;

let server: TestServer;

beforeAll(async () => {
  server = await open(features);
});
afterAll(() => server.close());

beforeEach(async () => {
  seen.gains.length = seen.toasts.length = seen.screens.length = seen.alerts.length = 0;
  await server.forgetTraffic();
});

async function enter(account: string, register = false): Promise<void> {
  if (SocketManager.isConnected) GameData.AppProxy.back2Login();
  const complete = next('s2c_player_login_complete_notify');
  await signIn(account, { register });
  await complete;
  // Heroes cannot rise above the player's level, so new players begin these tests at level 5.
  if (register) await give(account, [LEVEL, 4]);
  seen.screens.length = seen.gains.length = 0;
}

/** Gives items on the server and waits until the client has received them. */
async function give(account: string, ...gains: [id: number, amount: number][]): Promise<void> {
  await server.give(
    account,
    gains.map(([id, amount]) => ({ id, amount })),
  );
  await settled();
}

const count = (id: number) => GameData.ItemProxy.getItemCount(id);
const hero = (id: number) => GameData.RoleProxy.getHero(id)!;
const requests = async (name: 'c2s_hero_level_up_request' | 'c2s_update_battlearray_request') =>
  (await server.traffic(name)).map(({ fields }) => fields);

/** A snapshot of the player's state on the client. */
const state = () => ({
  user: { ...GameData.UserProxy.userInfo, power: GameData.UserProxy.userInfo.battlevalue },
  items: [...GameData.ItemProxy.itemInfos].filter(([, count]) => count).sort(),
  heroes: GameData.RoleProxy.heroInfos.map(hero => ({ ...hero, ...hero.getStatistics() })),
  equips: [...GameData.EquipProxy.equipInfoDic.values()],
  formations: [...GameData.BattleArrayProxy.formations],
  assistants: [...GameData.BattleArrayProxy.assistants],
});

test('level-ups show at once and are sent in one request', async () => {
  await enter('levels1', true);
  await give('levels1', [KNIGHT, 1], [FOOD, 1000 - count(FOOD)], [GOLD, 1000 - count(GOLD)]);
  expect(GameData.RoleProxy.requestHeroLvUp(KNIGHT)).toBe(true);
  await pass(600);
  expect(GameData.RoleProxy.requestHeroLvUp(KNIGHT)).toBe(true);
  expect([hero(KNIGHT).lv, count(FOOD), count(GOLD)]).toEqual([3, 470, 760]);
  expect(seen.gains.slice(0, 3)).toEqual([16, 8, 437]);
  await pass(600);
  expect(await requests('c2s_hero_level_up_request')).toEqual([]);
  await pass(600);
  await settled();
  expect(await requests('c2s_hero_level_up_request')).toEqual([{ id: KNIGHT, lev_up_count: 2 }]);
  let before = state();
  await enter('levels1');
  expect([hero(KNIGHT).lv, count(FOOD), count(GOLD)]).toEqual([3, 470, 760]);
  expect(state()).toEqual(before);

  // A level-up is kept even if the page closes right after the tap.
  GameData.RoleProxy.requestHeroLvUp(FIRST);
  before = state();
  GameData.facade.sendNotification('EnterBackground');
  GameData.AppProxy.back2Login();
  // A page takes seconds to come back. A sign-in within milliseconds could overtake the old connection's last request.
  await expect.poll(() => requests('c2s_hero_level_up_request')).toHaveLength(2);
  await enter('levels1');
  expect(hero(FIRST).lv).toBe(2);
  expect(state()).toEqual(before);
});

test('one request of nine levels charges what nine requests of one do', async () => {
  const bills: number[][] = [];
  for (const [account, isOneByOne] of [
    ['atonce1', false],
    ['oneby1', true],
  ] as const) {
    await enter(account, true);
    await give(account, [LEVEL, 5], [FOOD, 20_000], [GOLD, 20_000]);
    for (let i = 0; i < 9; i++) {
      GameData.RoleProxy.requestHeroLvUp(FIRST, false, true);
      if (!isOneByOne) continue;
      await pass(1100);
      await settled();
    }
    await pass(1100);
    await settled();
    const bill = [hero(FIRST).lv, count(FOOD), count(GOLD)];
    await enter(account);
    expect([hero(FIRST).lv, count(FOOD), count(GOLD)]).toEqual(bill);
    bills.push(bill);
  }
  expect(bills[0]).toEqual(bills[1]);
  expect(await requests('c2s_hero_level_up_request')).toHaveLength(10);
  expect(seen.gains).toEqual([]);
});

test('a changed count notifies the red dots and screens that depend on it', async () => {
  await enter('counts1', true);
  const { TimeActivityProxy, ItemProxy, UserProxy } = GameData;
  const spending = TimeActivityProxy.getActivity(TimeActivityID.DailyConsume, TimeActivityType.Days)!;
  for (const money of [500, 300, 800, 800, 700]) ItemProxy.setItem(MONEY, money);
  expect([spending.status.consume, UserProxy.userInfo.money]).toEqual([300, 700]);

  const risen = next('PLAYER_LEVEL_UP');
  await give('counts1', [LEVEL, 1], [SystemID.FamilyContribution, 9]);
  expect([await risen, UserProxy.hasLv(6), UserProxy.hasLv(7), UserProxy.hasLv()]).toEqual([6, true, false, true]);
  expect([count(SystemID.FamilyContribution), count(7)]).toEqual([9, 0]);
  expect(ItemProxy.checkBagFull(500001, true)).toBe(true);
});

test('a refused upgrade shows its reason and is neither sent nor paid for', async () => {
  await enter('limits1', true);
  await give('limits1', [FOOD, 10_000]);
  while (hero(FIRST).lv < 5) GameData.RoleProxy.requestHeroLvUp(FIRST);
  await pass(1100);
  await server.forgetTraffic();
  const food = count(FOOD);
  expect(GameData.RoleProxy.requestHeroLvUp(FIRST)).toBe(false);
  await pass(1100);
  expect([seen.toasts, count(FOOD)]).toEqual([['英雄等级不能超过玩家等级。'], food]);
  expect(await requests('c2s_hero_level_up_request')).toEqual([]);
});

test("a shortage opens the item's source, and the upgrade is retried after the purchase", async () => {
  await enter('hungry1', true);
  await give('hungry1', [FOOD, 110 - count(FOOD)]);
  const less = next('ITEM_LESS');
  expect(GameData.RoleProxy.requestHeroLvUp(FIRST)).toBe(false);
  const { okHandler, ...shortage } = await less;
  expect(shortage).toEqual({ id: FOOD, missing: 70, ignoreGetItemTip: true });
  await give('hungry1', [FOOD, 100]);
  (okHandler as () => void)();
  expect([hero(FIRST).lv, count(FOOD), seen.toasts]).toEqual([2, 30, ['猫粮不足']]);

  const { ItemProxy } = GameData;
  expect(ItemProxy.hasEnoughItem(MONEY, 1, true)).toBe(false);
  expect(ItemProxy.hasEnoughItem(GOLD, 1_000_000, true)).toBe(false);
  expect(ItemProxy.hasEnoughItem(GOLD, 1_000_000)).toBe(false);
  expect(ItemProxy.hasEnoughItem(GOLD, count(GOLD), true)).toBe(true);
  expect(seen.screens).toEqual(['ItemLessView', 'ShopView', 'GoldLessView']);
  expect(seen.toasts.slice(1)).toEqual(['钻石数量不足，请前往充值', '金币不足']);
});

test('a star-up and a breakthrough show their gains', async () => {
  await enter('stars11', true);
  await give('stars11', [LEVEL, 12], [PUNCHER, 1], [SOUL, 60], [FOOD, 20_000], [GOLD, 20_000]);
  // A new hero takes a free formation position, so remove it before making it an assistant.
  GameData.BattleArrayProxy.getBattleArray().requestRemoveHero(PUNCHER);
  while (hero(PUNCHER).lv < 10) GameData.RoleProxy.requestHeroLvUp(PUNCHER, false, true);
  GameData.StepProxy.send();
  expect(hero(PUNCHER).getStatistics()).toMatchObject({ hp: 5040, atk: 180 });
  expect(hero(PUNCHER).canUpgradeStar()).toBe(true);
  SocketManager.sendMsg('c2s_hero_star_up_request', { id: PUNCHER });
  await next('s2c_hero_star_up_response');
  expect(hero(PUNCHER).getStatistics()).toMatchObject({ hp: 6048, atk: 216 });
  expect([hero(PUNCHER).star, count(SOUL), seen.screens]).toEqual([2, 0, ['UpgradeSuccessView']]);

  await give('stars11', [LEVEL, 11], [610017, 100]);
  expect(hero(PUNCHER).canBreak()).toBe(true);
  const before = hero(PUNCHER).getStatistics();
  SocketManager.sendMsg('c2s_hero_break_up_request', { id: PUNCHER });
  await next('s2c_hero_break_up_response');
  const after = hero(PUNCHER).getStatistics();
  expect(seen.gains).toEqual([after.atk - before.atk, after.def - before.def, after.hp - before.hp]);
  expect(seen.gains[0]).toBeGreaterThan(0);
});

test('server updates do not undo level-ups that are still unsent', async () => {
  await enter('steady1', true);
  const [food, gold] = [count(FOOD), count(GOLD)];
  GameData.RoleProxy.requestHeroLvUp(FIRST);
  GameData.StepProxy.send();
  GameData.RoleProxy.requestHeroLvUp(FIRST);
  await give('steady1', [GOLD, 500]);
  expect([hero(FIRST).lv, count(FOOD), count(GOLD)]).toEqual([3, food - 530, gold - 240 + 500]);
  await pass(1100);
  await settled();
  expect([hero(FIRST).lv, count(FOOD), count(GOLD)]).toEqual([3, food - 530, gold - 240 + 500]);
});

test('level and materials stay as shown while two batches of level-ups await their answers', async () => {
  await enter('delayed1', true);
  const shown: number[][] = [];
  const look = () => shown.push([hero(FIRST).lv, count(FOOD)]);
  for (let batches = 0; batches < 2; batches++) {
    GameData.RoleProxy.requestHeroLvUp(FIRST);
    GameData.StepProxy.send();
  }
  look();
  GameData.facade.registerCommand('s2c_hero_data_modified', look);
  await give('delayed1', [GOLD, -100]);
  expect(shown).toEqual(Array(3).fill(shown[0]));
  const before = state();
  await enter('delayed1');
  expect(state()).toEqual(before);
});

test("a reconnect restores the server's state into the same objects that screens hold", async () => {
  await enter('return1', true);
  const knight = hero(FIRST);
  GameData.ItemProxy.setItem(SOUL, 7);
  const souls: number[] = [];
  GameData.ReminderProxy.registerItemChgReminder(souls, SOUL, left => souls.push(left));
  GameData.RoleProxy.addHero(new (Object.getPrototypeOf(knight).constructor)(KNIGHT));
  const food = count(FOOD);
  GameData.RoleProxy.requestHeroLvUp(FIRST);
  const back = next('s2c_player_login_complete_notify');
  await server.drop('return1');
  await back;
  expect(hero(FIRST)).toBe(knight);
  expect([knight.lv, count(FOOD), count(SOUL), hero(KNIGHT)]).toEqual([1, food, 0, undefined]);
  await pass(1100);
  expect(await requests('c2s_hero_level_up_request')).toEqual([]);
  expect(souls.at(-1)).toBe(0);
});

test('a level that the server refuses is taken back', async () => {
  await enter('greedy1', true);
  const food = 100;
  await give('greedy1', [FOOD, food - count(FOOD)]);
  GameData.ItemProxy.setItem(FOOD, 100_000);
  GameData.RoleProxy.requestHeroLvUp(FIRST);
  const back = next('s2c_player_login_complete_notify');
  GameData.StepProxy.send();
  await back;
  expect([hero(FIRST).lv, count(FOOD), seen.alerts]).toEqual([1, food, []]);
});

test('signing in as another player resets the models', async () => {
  await enter('former1', true);
  SocketManager.sendMsg('c2s_player_rename_req', { name: '先来的猫' });
  await next('NicknameChanged');
  const { userInfo } = GameData.UserProxy;
  expect([userInfo.name, GameData.RenameProxy.recount]).toEqual(['先来的猫', 1]);
  await enter('latter1', true);
  expect(GameData.UserProxy.userInfo).toMatchObject({ account: 'latter1', name: '', vipExpireTime: 0 });
  expect(samePlayer(GameData.UserProxy.userInfo.id, userInfo.id)).toBe(false);
  await enter('former1');
  expect(GameData.UserProxy.userInfo.name).toBe('先来的猫');
});

test('names are validated before a rename is requested', async () => {
  await enter('naming1', true);
  const { RenameProxy } = GameData;
  expect(RenameProxy.cost?.number).toBe(0);
  expect(RenameProxy.requestRename('abc')).toBe(false);
  expect(RenameProxy.requestRename('七个字的名字呀')).toBe(false);
  expect(RenameProxy.requestRename(GameData.NameProxy.getRandomName())).toBe(true);
  await next('NicknameChanged');
  expect([RenameProxy.cost?.number, RenameProxy.requestRename('六个字的名字')]).toEqual([30, false]);
  expect(RenameProxy.requestRename(GameData.UserProxy.userInfo.name)).toBe(false);
  const length = '名字字符长度为：6~12字符，中文占两个字符';
  expect(seen.toasts).toEqual([length, length, '钻石不足', '名字重复，请重新输入']);
  expect(seen.screens).toEqual(['ShopView']);
});

test('formations change at once, and the server keeps them', async () => {
  await enter('places1', true);
  await give('places1', [KNIGHT, 1], [PUNCHER, 1]);
  const formation = GameData.BattleArrayProxy.getBattleArray();
  const positions = () => Object.fromEntries(formation.battleHeroes);
  // The new heroes have joined the formation automatically.
  expect(positions()).toEqual({ 1: FIRST, 3: KNIGHT, 4: PUNCHER });
  formation.requestInterchangeHero(1, 6);
  formation.requestInterchangeHero(3, 2);
  formation.requestAddHero(PUNCHER, 5);
  formation.requestRemoveHero(KNIGHT);
  formation.requestAddHero(PUNCHER, undefined, true);
  expect([positions(), seen.toasts]).toEqual([{ 5: PUNCHER, 6: FIRST }, ['英雄已上阵']]);
  expect([formation.getNextPos(5), formation.getNextPos(6), formation.getNextPos(6, true)]).toEqual([6, undefined, 5]);
  formation.requestRemoveHero(FIRST);
  formation.requestRemoveHero(PUNCHER, true);
  expect(seen.toasts.at(-1)).toBe('必须保留一个喵星人在阵法上');

  await give('places1', [LEVEL, 35]);
  expect(formation.requestAssistantHero(KNIGHT)).toBe(true);
  expect(formation.requestAssistantHero(PUNCHER, true)).toBe(false);
  await settled();
  const before = state();
  await enter('places1');
  expect(state()).toEqual(before);
  expect(Object.fromEntries(GameData.BattleArrayProxy.assistants)).toEqual({ 1: KNIGHT });
});

test('heroes are sorted in one order, which the hero screens page through', async () => {
  await enter('ordered1', true);
  await give('ordered1', [901002, 1], [901005, 1], [901008, 1], [901011, 1], [KNIGHT, 1], [PUNCHER, 1]);
  const { HeroDetailProxy } = GameData;
  HeroDetailProxy.sortHeroList();
  expect(HeroDetailProxy.heros.map(({ id }) => id).slice(5)).toEqual([KNIGHT, PUNCHER]);
  expect([HeroDetailProxy.prev(), HeroDetailProxy.next()]).toEqual([false, true]);
  expect(HeroDetailProxy.detailHero).toBe(HeroDetailProxy.heros[0]);
  HeroDetailProxy.detailHero = hero(PUNCHER);
  expect([HeroDetailProxy.next(), HeroDetailProxy.prev(), HeroDetailProxy.detailHero]).toEqual([
    false,
    true,
    hero(KNIGHT),
  ]);
});

test("another player's data is requested once, and a late reply does not fill a reused row", async () => {
  await enter('curious1', true);
  // Some simulated players have asked the newcomer for friendship, and so are known.
  const strangers = simulatedPlayers.map(id => GameData.FriendProxy.getOrCreatePlayer(id)).filter(({ name }) => !name);
  const [first, second] = [strangers[0]!, strangers[1]!];
  const row = { name: '' };
  const heard: string[] = [];
  const show = (player: typeof first) =>
    player.showIn(row, () => {
      row.name = player.name;
      heard.push(player.name);
    });
  show(first);
  expect(first.hasBasicData(true, () => heard.push('known'))).toBe(false);
  show(second);
  await settled();
  expect(heard).toEqual(['', '', 'known', second.name]);
  expect(row.name).toBe(second.name);
  expect(await server.traffic('c2s_given_player_data_req')).toHaveLength(2);
  expect(first.hasBasicData()).toBe(true);

  expect(first.hasDetailData(true, () => heard.push('details'))).toBe(false);
  await settled();
  expect(heard.at(-1)).toBe('details');
  expect(first.battleHeroes.size).toBe(5);
  expect(first.heroInfoDic.get([...first.battleHeroes.values()][0]!)!.getFighting()).toBeGreaterThan(0);
});
