import { beforeAll, beforeEach, expect, test } from 'vitest';
import { checkedTables } from '../../../content/check.ts';
import { seen, useNoScreens } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { UserProxy } from '../../model/UserProxy.ts';
import type { ScreenName } from '../../ui/UIManager.ts';
import { SystemProxy } from './SystemProxy.ts';
import { unlocks } from './unlocks.ts';

beforeAll(() => {
  useNoScreens();
  GameData.tables = checkedTables().tables;
  GameData.registerProxy(new UserProxy());
  GameData.registerProxy(new SystemProxy());
});
beforeEach(() => {
  seen.toasts.length = seen.screens.length = 0;
});
const isOpen = (name: ScreenName, lv: number) => {
  GameData.UserProxy.userInfo.lv = lv;
  return GameData.SystemProxy.getSystemModuleByViewCls(name).isOpen(true);
};

test.each<[ScreenName, openLv: number, toast: string]>([
  ['RaceView', 15, '竞技场15级开启'],
  ['PetListView', 33, '宠物33级开启'],
  ['FamilyView', 25, '家族25级开启'],
  ['ResonateView', 75, '共鸣75级开启'],
])('%s opens at level %i', (name, openLv, toast) => {
  expect([isOpen(name, openLv - 1), isOpen(name, openLv)]).toEqual([false, true]);
  expect(seen.toasts).toEqual([toast]);
});

test('every unlock level is reachable, and screens without one are open to all', () => {
  const last = GameData.tables.lv.maxLv;
  for (const name of Object.keys(unlocks) as ScreenName[]) expect([name, isOpen(name, last)]).toEqual([name, true]);
  expect(isOpen('BagView', 1)).toBe(true);
});

test.each<[what: string, id: number, item: number | undefined, screen: string | undefined, params?: object]>([
  ['the daily tasks', 212, undefined, 'DailyView', {}],
  ['the achievements', 211, undefined, 'DailyView', { selectedIndex: 1 }],
  ['where an item drops', 321, 600030, 'PlanetMapView', { selectedIndex: 1, findItemID: 600030 }],
  ['the shop for diamonds', 150, undefined, 'ShopView', { shopType: 3 }],
  ['nowhere, but says why', 170, undefined, undefined],
  ['nowhere', 641, undefined, undefined],
])('the function list leads to %s', (_, id, item, screen, params) => {
  GameData.SystemProxy.gotoSystem(id, item);
  expect(seen.screens).toEqual(screen ? [screen] : []);
  if (screen) expect(seen.open.get(screen)).toEqual(params);
  expect(seen.toasts).toEqual(id === 170 ? ['游戏后台赠送。'] : []);
});

test('a scene change is notified once', () => {
  const scenes: number[] = [];
  GameData.facade.registerCommand('PrimarySystemViewChanged', scene => scenes.push(scene));
  for (const scene of [PrimarySystemView.HomeView, PrimarySystemView.VisitView, PrimarySystemView.VisitView]) {
    GameData.SystemProxy.currPrimarySystemView = scene;
  }
  expect(scenes).toEqual([PrimarySystemView.VisitView]);
});
