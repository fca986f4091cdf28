// Tests the family's models against the real server.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ChatChannelID } from '../../../common/enums/chat.ts';
import { FamilyShopType } from '../../../common/enums/family.ts';
import { SystemID } from '../../../common/ids.ts';
import { DAY, HOUR, MINUTE, SECOND } from '../../../common/time.ts';
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { familyInfoOf } from './FamilyProxy.ts';
import { logEntries, onlineFormat } from './texts.ts';

const account = 'member11';

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await server.createPlayer(account, { family: 'member' });
  await signIn(account, { password: account });
  await next('s2c_player_login_complete_notify');
  SocketManager.sendMsg('c2s_family_info_req');
  await settled();
});
afterAll(() => server.close());

test.each([
  [59 * SECOND, '当前'],
  [31 * MINUTE - SECOND, '30分钟前'],
  [45 * MINUTE, '半小时前'],
  [2 * HOUR, '2小时前'],
  [7 * DAY - HOUR, '6天前'],
  [8 * DAY, '1周前'],
])('a member who left %i ms ago was last online "%s"', (awayMs, text) => {
  expect(onlineFormat(1, 2, 2 + awayMs)).toBe(text);
});

test('a donation and a purchase that are tapped twice are each made and counted once', async () => {
  const { DonateProxy, FamilyProxy, FamilyShopProxy, UserProxy } = GameData;
  expect([DonateProxy.requestDonate(3), DonateProxy.requestDonate(3)]).toEqual([true, false]);
  await settled();
  const own = DonateProxy.donateInfos.filter(({ name }) => name === UserProxy.userInfo.name);
  const gain = own[0]!.isCrit ? 4500 : 3000;
  expect([own.length, FamilyProxy.activeDegree]).toEqual([1, gain]);

  const offer = FamilyShopProxy.getOffer(FamilyShopType.Static, 2010)!;
  FamilyShopProxy.requestBuy(offer);
  FamilyShopProxy.requestBuy(offer);
  await settled();
  expect(GameData.ItemProxy.getItemCount(SystemID.FamilyContribution)).toBe(gain - 750);
  expect(FamilyShopProxy.getOffer(FamilyShopType.Static, 2010)!.left).toBe(2);
});

test('a line that arrives while the chat history is on its way is shown once', async () => {
  const { ChatProxy } = GameData;
  ChatProxy.send(ChatChannelID.FALIMY, '开饭了');
  ChatProxy.requestFamilyHistory();
  await settled();
  expect(ChatProxy.getChat(ChatChannelID.FALIMY).filter(({ text }) => text.includes('开饭了'))).toHaveLength(1);
});

test('an offer that has run out cannot be bought while the new list is on its way', async () => {
  const { FamilyShopProxy, FamilyProxy } = GameData;
  await server.give(account, [{ id: SystemID.FamilyContribution, amount: 3000 }]);
  FamilyShopProxy.getLeftRandomRefreshTime();
  await settled();
  const before = FamilyProxy.activeDegree;
  await server.setTime(GameData.getNowTime() + DAY + MINUTE);
  await settled();
  FamilyShopProxy.getLeftRandomRefreshTime();
  FamilyShopProxy.requestBuy(FamilyShopProxy.getOffer(FamilyShopType.Random, 0)!);
  await settled();
  expect([seen.toasts.at(-1), FamilyProxy.activeDegree]).toEqual(['这件商品已经下架啦', before]);
});

test('leaving forgets the old family but keeps the contribution, and a refused application is undone', async () => {
  const { FamilyProxy } = GameData;
  const { activeDegree, myFamilyID } = FamilyProxy;
  SocketManager.sendMsg('c2s_family_history_req');
  await settled();
  expect(logEntries()).not.toEqual([]);
  SocketManager.sendMsg('c2s_exit_family_req');
  await settled();
  expect(seen.toasts).toContain('您离开家族');
  expect([logEntries(), FamilyProxy.familyInfo.memberCnt, FamilyProxy.activeDegree]).toEqual([[], 0, activeDegree]);

  FamilyProxy.addListPage([familyInfoOf({ id: myFamilyID })]);
  FamilyProxy.applyFamily(myFamilyID);
  expect(FamilyProxy.applyFamilyIDs).toEqual([myFamilyID]);
  await settled();
  expect(FamilyProxy.applyFamilyIDs).toEqual([]);
});

test('a player who founds a family and loses the line before the reply is told of it at the next sign-in', async () => {
  const { FamilyProxy } = GameData;
  await server.setTime(GameData.getNowTime() + 2 * DAY);
  await server.command(account, 'recharge 4 10');
  UIManager.isGameReady = true;
  SocketManager.sendMsg('c2s_create_family_req', { name: '断线的家' });
  SocketManager.readyForReconnect(true);
  expect(FamilyProxy.myFamilyID).toBe(0);
  await next('s2c_player_login_complete_notify');
  await settled();
  UIManager.isGameReady = false;
  expect([seen.toasts.at(-1), FamilyProxy.familyInfo.name]).toEqual(['您已加入家族', '断线的家']);
});

test('a list page replaces the families at its places, and paging ignores a family known from an application', () => {
  const { FamilyProxy } = GameData;
  const pageOf = (firstID: number) =>
    Array.from({ length: 20 }, (_, rank) => familyInfoOf({ id: firstID + rank, rank }));
  FamilyProxy.familyInfoDic.set(900, familyInfoOf({ id: 900, rank: 57 }));
  FamilyProxy.addListPage(pageOf(100));
  FamilyProxy.addListPage(pageOf(101));
  expect([FamilyProxy.nextListRank, FamilyProxy.familyInfoDic.size, FamilyProxy.familyInfoDic.has(100)]).toEqual([
    20,
    21,
    false,
  ]);
});
