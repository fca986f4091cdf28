// A player resolves souls and equipment, has a hero reborn, and sees the returns of each once.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { devClient } from '../server/dev-client.ts';
import { TestPlayer } from '../server/testing/player.ts';
import { openAtHome, type Player } from './driver.ts';

const TIN_KNIGHT = 902001;

let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

async function openEntry(index: number): Promise<void> {
  await player.tap('MoreView', 'btn_more');
  await player.tap('MoreView', 'list_functionBtn[0]');
  await player.tap('RecycleEntranceView', `list_recycle[${index}]`);
}

beforeAll(async () => {
  player = await openAtHome({ lv: 20, heroes: 1, gear: false, riches: false });
  await devClient(player.address).give('player1', [
    { id: 640001, amount: 3 },
    { id: 642001, amount: 2 },
    { id: 500002, amount: 1 },
    { id: SystemID.GOLD, amount: 30_000 },
  ]);
});
afterAll(() => player?.close());

test('auto-add chooses the souls, and their jade arrives after the effect', async () => {
  await openEntry(0);
  await player.tap('RecycleHeroView', 'btn_auto');
  await reads('RecycleHeroView', 'lab_cost').toBe('消耗：25,000');
  await player.tap('RecycleHeroView', 'btn_recycle');
  await reads('RecycleRewardView', 'lab_tip').toBe('此次分解预计收益');
  await player.tap('RecycleRewardView', 'btn_confirm');
  await player.waitFor('GetItemView');
  await reads('GetItemView', 'list_item[0]').toContain('92');
  await player.dismiss('GetItemView');
  await reads('RecycleHeroView', 'lab_balance').toBe('喵魂玉：92');
  await reads('RecycleHeroView', 'lab_cost').toBe('消耗：0');
  await player.tap('RecycleHeroView', 'btn_close');
});

test('raised equipment is warned of, and its returns show once although the screen closes at once', async () => {
  await player.tap('RecycleEntranceView', 'list_recycle[1]');
  await player.tap('RecycleEquipView', 'list_candidates[4]');
  await player.tap('RecycleEquipView', 'btn_recycle');
  await reads('RecycleRewardView', 'lab_tip').toBe('此次回收中含有培养过的装备');
  await player.tap('RecycleRewardView', 'btn_confirm');
  // A tap beside the panel closes the screen; on a slow machine the popup may have come first.
  await expect
    .poll(async () => {
      const views = await player.views();
      if (views.at(-1) === 'RecycleEquipView') await player.page.mouse.click(120, 45);
      return views;
    })
    .toContain('GetItemView');
  await reads('GetItemView', 'list_item[1]').toContain('生锈铁钉');
  await player.dismiss('GetItemView');
  expect(await player.views()).not.toContain('GetItemView');
});

test('a hero that was raised on another device is reborn, and its costs come back', async () => {
  // The device signs in first, because the game in the browser would put a new hero into the formation.
  const device = new TestPlayer(Number(new URL(player.address).port), 'player1');
  await device.signIn();
  await devClient(player.address).give('player1', [
    { id: TIN_KNIGHT, amount: 1 },
    { id: SystemID.FOOD, amount: 7160 },
    { id: SystemID.MONEY, amount: 10 },
  ]);
  await device.ask('c2s_hero_level_up_request', { id: TIN_KNIGHT, lev_up_count: 9 });
  await player.reload();
  await player.signIn();

  await openEntry(0);
  await player.tap('RecycleHeroView', 'item1');
  await player.tap('RecycleHeroView', 'list_candidates[0]');
  await reads('RecycleHeroView', 'box_showcase.lab_heroname').toBe('铁皮骑士LV.10');
  await player.tap('RecycleHeroView', 'btn_recycle');
  await player.tap('RecycleRewardView', 'btn_confirm');
  await player.waitFor('GetItemView');
  await reads('GetItemView', 'list_item[0]').toContain('7160');
});
