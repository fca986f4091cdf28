// A player waits for the evening, joins, fires automatically, and opens a box afterwards.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { HOUR, MINUTE, SECOND } from '../common/time.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const VIEW = 'WorldBossView';
const INSPIRE = 'WorldBossInspireView';
const BOXES = 'WorldBossTreasureBoxView';
const NOON = new Date(2030, 0, 5, 12).getTime();
const OPENS = NOON + 6 * HOUR;

let player: Player;
const server = () => devClient(player.address);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const shots = () =>
  expect.poll(async () =>
    (await server().traffic('s2c_world_boss_fire_response')).map(({ fields }) => Object(fields).err_code),
  );

beforeAll(async () => {
  player = await openAtHome({ lv: 20, server: { openingTime: NOON } });
});
afterAll(() => player?.close());

test('at noon the hub leads to a screen that only waits', async () => {
  await player.tap('HomeView', 'btn_family');
  await player.tap('ActivityDungeonView', 'list_dungeon[2]');
  await reads(VIEW, 'lab_opentime').toBe('每天18:00:00开启');
  await player.tap(VIEW, 'btn_combatinspire');
  await player.tap(INSPIRE, 'list_inspire[0].btn_inspire');
  await reads('ToastView', 'lab_content').toBe('别心急,活动还没有开始');
  await player.tap(INSPIRE, 'btn_close');
});

test("at six the player joins, and a shot whose reply is lost with the line still ends its hero's turn", async () => {
  await server().setTime(OPENS);
  await player.tap(VIEW, 'btn_join');
  await player.tap('WorldBossBattleArrayPromptView', 'btn_confirm');
  await reads(VIEW, 'lab_bosshp').toBe('4530000/4530000');
  await server().delay('c2s_world_boss_fire_request', null);
  // The shell lands before the client hears from the server again.
  await server().delay('c2s_world_boss_data_request', 2 * SECOND);
  await player.tap(VIEW, 'btn_autoon');
  await expect.poll(() => server().traffic('c2s_world_boss_fire_request')).not.toEqual([]);
  await server().drop('player1');
  await player.tap(VIEW, 'btn_autooff');
  await reads(VIEW, 'lab_refreshcountdown').toMatch(/^刷新倒计时：/);
  // Reading a control waits until it is visible.
  await player.text(VIEW, 'list_hero[1].img_selected');
});

test('the auto mode goes on after a bought refresh', async () => {
  await server().delay('c2s_world_boss_fire_request', 0);
  await server().delay('c2s_world_boss_data_request', 0);
  await server().forgetTraffic();
  await player.tap(VIEW, 'btn_autoon');
  await shots().toEqual([0]);
  await player.tap(VIEW, 'btn_refresh');
  await player.tap('AlertView', 'btn_confirm');
  await reads(VIEW, 'lab_refreshtimes').toBe('刷新次数：0');
  await shots().toEqual([0, 0]);
});

test('after a reload the row button leads back into the fight, whose end brings a box', async () => {
  await player.reload();
  await player.signIn();
  await player.tap('MainActivityMenuView', 'btn_worldboss');
  await reads(VIEW, 'lab_refreshcountdown').toMatch(/^刷新倒计时：/);
  await server().setTime(OPENS + 16 * MINUTE);
  await player.text(VIEW, 'ani_boxCanReward');
  await player.tap(VIEW, 'btn_tresureboxreward');
  await reads(BOXES, 'lab_leftdrawtimes').toBe('剩余宝箱次数：1');
  await player.tap(BOXES, 'btn_opentreasurebox');
  await player.dismiss('GetItemView');
  await reads(BOXES, 'lab_leftdrawtimes').toBe('剩余宝箱次数：0');
  await reads(BOXES, 'list_history[0].lab_rewarditem').toMatch(/X\d+$/);
});
