// A player looks through the ranking boards.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

let player: Player;
const reads = (control: string) => expect.poll(() => player.text('RankingView', control));

beforeAll(async () => {
  player = await openAtHome({ lv: 5, heroes: 1, gear: false, riches: false });
});
afterAll(() => player?.close());

test('scrolling loads the next page, and each group shows its own boards', async () => {
  await player.tap('MainActivityMenuView', 'btn_ranking');
  await reads('list_ranking[0].lab_num').toMatch(/^[\d,]+$/);
  await reads('lab_site').toBe('暂时不在排行榜上，继续努力');
  // It takes two drags. Before the answer is there, a busy machine may make more, and load further pages.
  const secondPage = async () => {
    await player.drag('RankingView', 'list_ranking', { x: 0, y: -550 });
    return (await devClient(player.address).traffic('c2s_get_rank_list_request'))[1]?.fields;
  };
  await expect.poll(secondPage).toMatchObject({ begin_idx: 12, end_idx: 23 });

  await player.tap('RankingView', 'tab_change.item1');
  await player.tap('RankingView', 'tab_type.item2');
  await reads('list_ranking[0].lab_num').toMatch(/^\d+K$/);
  await reads('lab_site').toBe('当前排名：1');

  await player.tap('RankingView', 'tab_change.item2');
  await reads('list_ranking[0].lab_num').toMatch(/^关卡\d+-\d+$/);
  await player.tap('RankingView', 'btn_close');
});
