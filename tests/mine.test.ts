// A player extends and gives up a stone mine, loses another to a robber, and holds the best mine until it runs out.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { HOUR } from '../common/time.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

/**
 * Plays one continuous session on a single shared player: each test starts on the screen where the
 * one before it ended, so they depend on their order and can't be run alone. Taps go through the
 * driver, texts are polled until they match, and the dev client stands in for what a player can't
 * do, such as sending rivals or moving the server's clock.
 */
const MAP = 'GrabbingMineView';
const DETAIL = 'GrabbingMineMessageView';
const RESULT = 'GrabbingBattleVictoryView';
const MORNING = new Date(2030, 0, 5, 8).getTime();

let player: Player;
/**
 * Returns a polling expectation, so its matcher must be awaited; it reads the text again until it
 * matches, which leaves time for an answer to reach the screen.
 */
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

async function enter(): Promise<void> {
  await player.tap('HomeView', 'btn_family');
  await player.drag('ActivityDungeonView', 'list_dungeon', { x: 0, y: -290 });
  await player.tap('ActivityDungeonView', 'list_dungeon[5]');
}

/**
 * Needs the mine's details open and ends back on the map. The same result view follows a lost
 * fight too, so this checks only who defended, and the caller must look at the map to learn who
 * holds the mine.
 */
async function occupy(defender = '矿场守卫'): Promise<void> {
  await player.tap(DETAIL, 'btn_grabbing');
  await player.tap('BattleFieldView', 'box_battle.btn_skip');
  await reads(RESULT, 'lab_enemyNme').toBe(defender);
  await player.dismiss(RESULT);
}

beforeAll(async () => {
  player = await openAtHome({ lv: 45, vip: 3, gear: false, server: { openingTime: MORNING } });
});
// The player is undefined if opening it failed, hence the optional call.
afterAll(() => player?.close());

test('the last page has a stone mine to take, extend and give up', async () => {
  await enter();
  await player.type(MAP, 'input_pageNum', '61');
  await player.tap(MAP, 'btn_turnPage');
  await reads('ToastView', 'lab_content').toBe('喵没找到这页');
  await player.tap(MAP, 'btn_pageLast');
  await player.tap(MAP, 'box_mine0');
  await reads(DETAIL, 'lab_title').toBe('石矿');
  await occupy();

  await player.tap(MAP, 'btn_nomal');
  await player.tap(DETAIL, 'btn_addTime');
  await reads(DETAIL, 'lab_hasTime').toBe('16小时');
  await reads(DETAIL, 'list_getReward[0].lab_amount').toBe('36480');
  await player.tap(DETAIL, 'btn_giveUp');
  await player.tap('AlertView', 'btn_confirm');
  await reads(MAP, 'lab_nomal').toBe('未开采');
});

test('the enemy list leads to the robber of a mine, who is too strong to be driven off', async () => {
  await player.tap(MAP, 'box_mine0');
  await occupy();
  // Simulated players attack in turn. Once one has the mine, the others are refused.
  for (let number = 1; number < 12; number++) {
    // A refusal rejects the command, and swallowing it lets the loop go on. The poll after the
    // loop proves that one attack succeeded.
    await devClient(player.address)
      .command('player1', `mine_attack ${number}`)
      .catch(() => {});
  }
  await reads(MAP, 'lab_nomal').toBe('未开采');
  // Leaving for the first page makes the jump from the enemy list visible: it has to turn to page
  // 60, which is index 59.
  await player.tap(MAP, 'btn_pageOne');
  await player.tap(MAP, 'btn_enemy');
  await player.tap('GrabbingEnemyView', 'list_enemy[0].box_mine');
  await reads(MAP, 'list_page[59].lab_page').toBe('60');
  await player.tap(MAP, 'box_mine0');
  await reads(DETAIL, 'box_player.lab_fighting').toMatch(/^战:[\d,]+$/);
  // This reads once without polling, so it comes after the poll that waits for the holder's
  // details.
  const robber = await player.text(DETAIL, 'box_player.lab_name');
  await occupy(robber);
  await reads(MAP, 'box_mine0.box_player.lab_name').toBe(robber);
});

test('the search finds a free red crystal mine, whose eight hours count for the science', async () => {
  await player.tap(MAP, 'tab_type.item1');
  await player.tap(MAP, 'btn_prospecting');
  await player.tap(MAP, 'list_mine[0]');
  await player.tap(MAP, 'box_mine4');
  await reads(DETAIL, 'lab_title').toBe('赤晶矿');
  await reads(DETAIL, 'list_goods[0].lab_amount').toBe('72');
  await reads(DETAIL, 'list_getReward[1].lab_amount').toBe('16320');
  await occupy();
  await reads(MAP, 'lab_diamond').toMatch(/^07:59/);

  // Nine hours after the morning the eight-hour mine has run out, and the science still counts 8
  // hours, not 9.
  await devClient(player.address).setTime(MORNING + 9 * HOUR);
  await reads(MAP, 'lab_diamond').toBe('未开采');
  await player.tap(MAP, 'btn_science');
  await reads('GrabbingScienceView', 'lab_totalGrabbingTime').toBe('8小时00分钟');
  await player.tap('GrabbingScienceView', 'btn_close');
});

test('a science level whose answer is lost is shown as learned, and the next one at its own price', async () => {
  await devClient(player.address).command('player1', 'mine_hours 200');
  await player.tap(MAP, 'btn_science');
  // Levels count from 1 and rows from 0, so learn(2) taps list_science[1].
  const learn = (level: number) => player.tap('GrabbingScienceView', `list_science[${level - 1}].btn_open`);
  await reads('GrabbingScienceView', 'list_science[0].box_cost').toBe('20');
  await player.loseAnswer('c2s_mine_upgrade_science_request', () => learn(1));
  await reads('GrabbingScienceView', 'list_science[1].box_cost').toBe('40');
  await learn(2);
  await reads('GrabbingScienceView', 'lab_totalAddition').toBe('15%');
});
