// A player ends the first chapter, opens a star box, follows an item to its dungeon, and sweeps the soul dungeon.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DungeonType } from '../common/enums/battle.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

/** The map's list has an empty row, and then the fifteen chapters from the last to the first. */
const planet = (chapter: number) => `list_planet[${16 - chapter}]`;
/** The soul dungeon's list has its twenty checkpoints from the last to the first. */
const FIRST_SOUL_CELL = 'list_checkPoint[19]';

let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const closed = (view: string) => expect.poll(() => player.views()).not.toContain(view);

async function closeVictory(): Promise<void> {
  await player.dismiss('BattleVictoryView');
  await closed('BattleFieldView');
}

beforeAll(async () => {
  player = await openAtHome({ lv: 19, heroes: 12, checkpointsWon: { [DungeonType.NORMAL]: 9, [DungeonType.SOUL]: 1 } });
});
afterAll(() => player?.close());

test('winning the last checkpoint stamps the planet and opens the next one', async () => {
  await player.tap('HomeView', 'btn_adventure');
  await player.tap('PlanetMapView', `${planet(1)}.box_planet`);
  await reads('DungeonView', 'lab_num').toBe('27/30');
  await player.tap('DungeonView', 'list_checkpoint[0].btn_challenge');
  await player.tap('CheckPointView', 'btn_challenge', 2);
  await closeVictory();
  expect(await devClient(player.address).traffic('c2s_play_dungeon_req')).toHaveLength(1);
  await reads('DungeonView', 'lab_num').toBe('30/30');

  await player.tap('DungeonView', 'list_reward[2].box_reward');
  await player.dismiss('GetItemView');
  await player.tap('DungeonView', 'list_reward[2].box_reward');
  const claim = () => player.tap('DungeonRewardView', 'list_reward[0].btn_get');
  await player.loseAnswer('c2s_get_dungeon_star_reward_req', claim);
  await player.text('DungeonRewardView', 'list_reward[0].img_get');
  await player.tap('DungeonRewardView', 'btn_close');
  await player.tap('DungeonView', 'btn_close');
  await player.text('PlanetMapView', `${planet(1)}.img_perfect`);
  await reads('PlanetMapView', `${planet(2)}.lab_chapter`).toBe('第二章');
  await reads('PlanetMapView', `${planet(2)}.lab_num`).toBe('0/30');
});

test('a fight whose answer is lost has been won, and is not offered again', async () => {
  const server = devClient(player.address);
  await player.tap('PlanetMapView', `${planet(2)}.box_planet`);
  await player.tap('DungeonView', 'list_checkpoint[9].btn_challenge');
  await server.delay('c2s_play_dungeon_req', null);
  await player.tap('CheckPointView', 'btn_challenge');
  await player.waitFor('BattleFieldView');
  await server.drop('player1');
  await server.delay('c2s_play_dungeon_req', 0);
  await closeVictory();
  await closed('CheckPointView');
  await reads('DungeonView', 'lab_num').toBe('3/30');
  await player.tap('DungeonView', 'btn_close');
});

test('the equipment dungeon, opened over the map from a cost cell, leaves the map in its own kind', async () => {
  await player.tap('MainMenuView', 'btn_herolist');
  await player.tap('HeroDetailView', 'box_equip1');
  await player.tap('EquipView', 'list_cost[0]');
  await player.tap('GetItemTipView', 'list_source[1]');
  await player.tap('EquipDungeonView', 'btn_close');
  await player.tap('EquipView', 'btn_close');
  await player.tap('HeroDetailView', 'btn_exit');
  await player.tap('PlanetMapView', `${planet(2)}.box_planet`);
  await reads('DungeonView', 'list_checkpoint[9].lab_name').toBe('蛋糕山谷 2-1');
  await player.tap('DungeonView', 'btn_close');
});

test("a scroll's source opens the elite ladder over the map", async () => {
  await player.tap('MainMenuView', 'btn_herolist');
  await player.tap('HeroDetailView', 'box_equip1');
  await player.tap('EquipView', 'list_cost[1]');
  await player.tap('GetItemTipView', 'list_source[0]');
  await reads('DungeonView', 'list_checkpoint[4].lab_times').toBe('今日挑战：0/3');
  await player.tap('DungeonView', 'btn_close');
});

test('the soul dungeon counts its sweeps, also after a reload', async () => {
  await player.tap('MainMenuView', 'btn_back');
  await player.tap('HomeView', 'btn_family');
  await player.tap('ActivityDungeonView', 'list_dungeon[1]');
  await player.tap('SoulDungeonView', `${FIRST_SOUL_CELL}.btn_quick`);
  await closeVictory();
  await reads('SoulDungeonView', `${FIRST_SOUL_CELL}.lab_times`).toBe('今日挑战：1/5');

  await player.reload();
  await player.signIn();
  await player.tap('HomeView', 'btn_family');
  await reads('ActivityDungeonView', 'list_dungeon[1].lab_times').toBe('今日已挑战次数：1/5');
});
