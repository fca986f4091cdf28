// A chief sweeps a guard, fights the next, opens a chapter's box, reads the rankings and resets the dungeon.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const MAP = 'FamilyDungeonView';
const CHAPTER = 'FamilyChapterView';
const RESULT = 'FamilyDungeonBattleView';
const RANKING = 'FamilyDungeonRankingView';
const FIRST_CHAPTER = 'list_bg[7].box_chapter4';

let player: Player;
const command = (line: string) => devClient(player.address).command('player1', line);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

beforeAll(async () => {
  player = await openAtHome({ lv: 100, family: 'chief', server: { openingTime: new Date(2026, 5, 1, 9).getTime() } });
  await command('recharge 8 1');
  await player.dismiss('GetItemView');
});
afterAll(() => player?.close());

test('a sweep and a fight each fell a guard, and the cleared chapter gives a box', async () => {
  await command('family_dungeon_pass 3');
  await player.tap('HomeView', 'btn_tree');
  await player.tap('FamilyView', 'btn_dungeon');
  await reads('FamilyActivityView', 'list_activity[0].lab_times').toBe('今日已挑战次数：0/5');
  await player.tap('FamilyActivityView', 'list_activity[0]');
  await player.tap(MAP, FIRST_CHAPTER);
  await reads(CHAPTER, 'box_checkpoint3.lab_player').toBe('最高伤害：魔王大人');
  await player.tap(CHAPTER, 'box_checkpoint4');
  await player.tap('FamilyCheckPointView', 'btn_quick');
  await reads(RESULT, 'lab_kill').toBe('击杀奖励');
  expect(await player.views()).not.toContain('BattleFieldView');
  await player.dismiss(RESULT);
  await reads(CHAPTER, 'box_checkpoint4.lab_player').toMatch(/^最高伤害：橘猫队长/);

  await player.tap(CHAPTER, 'box_checkpoint5');
  await player.tap('FamilyCheckPointView', 'btn_challenge');
  await player.tap('BattleFieldView', 'box_battle.btn_skip');
  await player.dismiss(RESULT);
  await player.tap(CHAPTER, 'btn_add');
  await player.tap('AlertView', 'btn_confirm');
  await reads(CHAPTER, 'lab_times').toBe('今日可挑战次数：4');

  await player.tap(CHAPTER, 'btn_reward');
  await player.tap('FamilyDungeonRewardView', 'list_reward[0].img_can');
  await player.dismiss('GetItemView');
  await player.tap('FamilyDungeonRewardView', 'list_reward[0].img_can');
  await reads('ToastView', 'lab_content').toBe('您已经领过奖励了');
  await player.tap('FamilyDungeonRewardView', 'btn_close');
  await player.tap(CHAPTER, 'btn_close');
});

test('the rankings list damage and chapters, and a reset brings the guards back', async () => {
  await player.loseAnswer('c2s_family_dungeon_player_rank_req', () => player.tap(MAP, 'btn_ranking'));
  await reads(RANKING, 'lab_site').toBe('当前排名：1');
  await reads(RANKING, 'list_ranking[0].lab_num').toMatch(/^[\d,]+K$/);
  await player.tap(RANKING, 'tab_type.item2');
  await reads(RANKING, 'list_ranking[0].lab_num').toMatch(/^第\d+章 魔王宝藏$/);
  await player.tap(RANKING, 'btn_close');
  await player.tap(MAP, 'btn_reset');
  await player.tap('AlertView', 'btn_confirm');
  await reads(MAP, `${FIRST_CHAPTER}.box_hp.lab_hp`).toBe('100%');
});
