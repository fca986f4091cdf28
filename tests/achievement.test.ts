// A player opens the chests of a map and of a point tier, and follows a row to where it is earned and back.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DungeonType } from '../common/enums/battle.ts';
import { openAtHome, type Player } from './driver.ts';

const VIEW = 'AchievementView';
let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const closed = (view: string) => expect.poll(() => player.views()).not.toContain(view);

beforeAll(async () => {
  player = await openAtHome({ heroes: 40, gear: false, checkpointsWon: { [DungeonType.DRAEM]: 5 } });
  await player.tap('MainActivityMenuView', 'btn_task');
  await player.tap('DailyView', 'tab_view.item1');
});
afterAll(() => player?.close());

test('the chest of a reached node pays once, and the one above only previews', async () => {
  const [reached, above] = ['box_map.panel_achievement[29]', 'box_map.panel_achievement[28]'];
  await player.tap(VIEW, 'tab_view.item1');
  await player.tap(VIEW, 'tab_adventure.item1');
  await reads(VIEW, `${reached}.lab_detail1`).toBe('通关梦境1-5');
  await reads(VIEW, `${reached}.lab_name`).toBe('橘猫队长1');
  await player.tap(VIEW, `${reached}.box_reward`);
  await reads('GetItemView', 'list_item[0].box_item.lab_num').toBe('1600');
  await player.dismiss('GetItemView');
  for (const node of [reached, above]) {
    await player.tap(VIEW, `${node}.box_reward`);
    await player.tap('RewardPreviewView', 'btn_confirm');
    await closed('RewardPreviewView');
  }
});

test('a point tier gives its rewards and then its title', async () => {
  await player.tap(VIEW, 'box_pointBar.box_reward');
  await player.dismiss('GetItemView');
  await player.tap('GetAchievementView', 'btn_confirm');
  await closed('GetAchievementView');
  await reads(VIEW, 'box_pointBar.lab_currtarget').toBe('200成就点');
});

test('a row leads to the equipment dungeon and back to its list', async () => {
  await player.tap(VIEW, 'tab_view.item3');
  await player.tap(VIEW, 'list_achievement[0].btn_go');
  await closed('DailyView');
  await player.tap('EquipDungeonView', 'btn_close');
  await reads(VIEW, 'list_achievement[0].lab_desc').toBe('拥有4件蓝色装备');
});

test('a row of friends leads to the invitations and back', async () => {
  await player.tap(VIEW, 'tab_view.item2');
  await player.tap(VIEW, 'list_achievement[0].btn_go');
  await closed('DailyView');
  await player.tap('ActivityView', 'btn_close');
  await reads(VIEW, 'list_achievement[0].lab_desc').toBe('拥有2个QQ好友');
});
