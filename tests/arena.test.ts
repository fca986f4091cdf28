// A player enters the arena, wins a place, buys challenges, and finds a list that has changed meanwhile.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { TestPlayer } from '../server/testing/player.ts';
import { open, type Player, SMALL } from './driver.ts';

const NOON = new Date(2040, 0, 10, 12).getTime();
const JUST_ABOVE = 'list_ranking[7].box_figure.img_hero';
let player: Player;
let rival: TestPlayer;
let server: DevClient;
let playerID: string;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000, server: { openingTime: NOON } });
  await player.limitDrawing();
  server = devClient(player.address);
  await server.createPlayer('rival1', { lv: 100 });
  playerID = (await server.createPlayer('player1')).id;
  rival = new TestPlayer(Number(new URL(player.address).port), 'rival1');
  await rival.signIn();
  await player.signIn();
  await player.tap('HomeView', 'btn_arena');
});
afterAll(() => {
  rival?.socket.terminate();
  return player?.close();
});

test('an opponent who has moved on costs no challenge, and the list is drawn anew', async () => {
  await reads('RaceView', 'lab_site').toBe('5002');
  await reads('RaceView', 'list_ranking[7].box_figure.lab_name').toBe('橘猫队长1');
  const { rank, id } = rival.last('s2c_syn_arena_rank_info')!.data.at(-1)!;
  await rival.ask('c2s_arena_fight_req', { rank, player_id: id });
  await player.tap('RaceView', JUST_ABOVE);
  await reads('RaceView', 'list_ranking[7].box_figure.lab_name').toBe('竞技场守卫喵');
  await reads('RaceView', 'lab_num').toBe('5');
});

test('a new best place is rewarded, even if a rival takes it before the fight has been seen', async () => {
  const place = await player.text('RaceView', 'list_ranking[6].box_figure.lab_num');
  await player.tap('RaceView', 'list_ranking[6].box_figure.img_hero');
  await player.waitFor('BattleFieldView');
  const rivalPlace = rival.last('s2c_syn_arena_rank_info')!.rank! + 1;
  await rival.ask('c2s_arena_fight_req', { rank: Number.parseInt(place, 10) - 1, player_id: playerID });
  await player.dismiss('BattleVictoryView');
  await reads('RaceRankRewardView', 'lab_oldOrder').toBe('5002名');
  await reads('RaceRankRewardView', 'lab_newOrder').toBe(place);
  await player.dismiss('RaceRankRewardView');
  await reads('RaceView', 'lab_site').toBe(`${rivalPlace}`);
  await reads('RaceView', 'lab_num').toBe('4');
});

test("a guard's card opens from its magnifier", async () => {
  await player.tap('RaceView', 'list_ranking[7].img_detail');
  await player.tap('FriendDetailView', 'btn_close');
  await expect.poll(() => player.views()).not.toContain('FriendDetailView');
});

test('the plus buys a challenge without a fight, and the reward list drops', async () => {
  await player.tap('RaceView', 'btn_add');
  await reads('AlertView', 'lab_content').toBe('是否花费5钻石购买挑战次数？');
  await player.tap('AlertView', 'btn_confirm');
  await reads('RaceView', 'lab_num').toBe('5');
  await player.tap('RaceView', 'btn_rewardList');
  await reads('RaceView', 'box_list.list_reward[3].lab_site').toBe('第4名');
});
