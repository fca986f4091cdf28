// Fires at a planet on the real screen, without pictures. The test itself says what the server answers.
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { BattleArrayType } from '../../../common/rules/player.ts';
import { windowOf } from '../../../common/rules/world-boss.ts';
import { MINUTE } from '../../../common/time.ts';
import { checkedTables } from '../../../content/check.ts';
import { GameData } from '../../app/GameData.ts';
import type { Command } from '../../facade/facade.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { startProgram } from '../../startup/start-up.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { advanceTime, startTestScreens } from '../../ui/testing.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { WorldBossView } from './WorldBossView.ts';

const PRAISE = '恭喜您成功击败星球，活动结束邮件领取奖励呦';
const NEWS = '章鱼星球 已被摧毁!';
/** From the tap to shortly before the hit, and from there to shortly after it. */
const [BEFORE_HIT_MS, ACROSS_HIT_MS] = [1700, 200];

const toasts: string[] = [];
const sounds: string[] = [];
const model = () => GameData.WorldBossProxy;
const hear = GameData.facade.sendNotification.bind(GameData.facade);
const send = vi.spyOn(SocketManager, 'sendMsg').mockReturnValue(true);
const sent = (name: string) => send.mock.calls.filter(call => call[0] === name);
const screen = () => GameData.facade.retrieveMediator('WorldBossViewMediator')!.viewComponent as WorldBossView;
const data = (cur_boss_lev: number) => ({ is_join: true, treasure_number: 1, cur_boss_lev, inspire: [] });

/** The player fires the last shot, and hears at once what has come of it. */
function destroyPlanet(): void {
  screen().box_ship.emit('press');
  const shot = sent('c2s_world_boss_fire_request').at(-1)![3];
  hear('s2c_world_boss_fire_response', { err_code: 0, damage: 900, kill_boss: true }, shot);
  hear('s2c_world_boss_dead_notify', { dead_boss_lev: 20, next_boss_lev: 21 });
}

beforeAll(() => {
  startTestScreens();
  startProgram(features);
  Object.assign(GameData.SoundProxy, { playMusic() {}, playSound: (url: string) => sounds.push(url) });
  vi.spyOn(UIManager, 'showToast').mockImplementation(text => void toasts.push(text));
  GameData.tables = checkedTables().tables;
  for (const [name, command] of features.flatMap(({ commands = {} }) => Object.entries(commands))) {
    GameData.facade.registerCommand(name, command as Command<string>);
  }
});

beforeEach(async () => {
  for (const Model of features.flatMap(({ proxies = [] }) => proxies)) GameData.registerProxy(new Model());
  GameData.updateServerTime(windowOf(GameData.tables, GameData.getNowTime()).begin + MINUTE);
  GameData.UserProxy.userInfo.lv = 20;
  GameData.BattleArrayProxy.formations.set(BattleArrayType.WorldBoss, new Map([[1, 901003]]));
  hear('s2c_world_boss_data_response', data(20));
  UIManager.startup('WorldBossView', {});
  while (!model().canFire()) await advanceTime(100);
  hear('s2c_world_boss_hp_remain_response', { hp_remain: 900 });
  await advanceTime(1000);
  for (const list of [toasts, sounds]) list.length = 0;
  send.mockClear();
});
afterEach(() => UIManager.shutdown('WorldBossView', false));

test('a planet ends when it is struck, even if the line was lost and found again meanwhile', async () => {
  const shown = () => [
    screen().lab_bosshp.text,
    screen().box_boss.lab_bossname.text,
    screen().list_damage.cells.length,
  ];
  destroyPlanet();
  hear('s2c_world_boss_damage_rank_response', { rank_list: [{ player_brief: { player_id: 7 }, rank_value: 900 }] });
  hear('s2c_world_boss_data_response', data(21));
  await advanceTime(BEFORE_HIT_MS);
  expect([toasts, shown()]).toEqual([[], ['900/4530000', '章鱼星球:20级', 0]]);
  expect(sounds).not.toContain(ResManifest.worldbossHitSound);

  await advanceTime(ACROSS_HIT_MS);
  expect(toasts).toEqual([PRAISE, NEWS]);
  expect(sounds).toContain(ResManifest.worldbossHitSound);
  await advanceTime(700);
  expect(shown()).toEqual(['0/4530000', '章鱼星球:20级', 1]);
  await advanceTime(1500);
  expect(shown()).toEqual(['0', '蛋糕星球:21级', 1]);
});

test("a shot's gold can be spent at once, and shows when the shell hits", async () => {
  const { gold } = GameData.UserProxy.userInfo;
  const shown = () => screen().box_topmenu.lab_item1.text;
  const before = shown();
  destroyPlanet();
  hear('s2c_update_player_attribute_notify', { type: SystemID.GOLD, value: gold + 500 });
  await advanceTime(BEFORE_HIT_MS);
  expect([GameData.ItemProxy.getItemCount(SystemID.GOLD), shown()]).toEqual([gold + 500, before]);
  await advanceTime(ACROSS_HIT_MS + 1000);
  expect(shown()).toBe(`${gold + 500}`);
});

test.each([
  ['leaves the screen hears of it when the shell hits', () => {}, [PRAISE]],
  ['signs out hears nothing more', () => model().leave(), []],
])('who %s', async (_who, leave, news) => {
  destroyPlanet();
  UIManager.shutdown('WorldBossView', false);
  leave();
  await advanceTime(BEFORE_HIT_MS);
  expect(toasts).toEqual([]);
  await advanceTime(ACROSS_HIT_MS);
  expect(toasts).toEqual(news);
});

test('a shell that flies as the window closes hits at once, and the ranking is fetched a last time', async () => {
  destroyPlanet();
  await advanceTime(100);
  expect(toasts).toEqual([]);
  GameData.updateServerTime(windowOf(GameData.tables, GameData.getNowTime()).end);
  await advanceTime(1100);
  expect(toasts).toEqual([PRAISE, NEWS]);
  await advanceTime(20_000);
  expect(sent('c2s_world_boss_damage_rank_request')).toHaveLength(1);
});
