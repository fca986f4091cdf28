// A player dresses a hero, raises the pieces, steps one up and changes another, and finds it so after a reload.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const [FIRST_RING_SCROLL, FISHBONE_SWORD] = [610054, 500002];

let player: Player;
let server: DevClient;

const give = (...items: [id: number, amount: number][]) =>
  server.give(
    'player1',
    items.map(([id, amount]) => ({ id, amount })),
  );
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

beforeAll(async () => {
  player = await openAtHome({ lv: 20, heroes: 1, gear: false, riches: false });
  server = devClient(player.address);
});
afterAll(() => player?.close());

test('the one-key button raises all pieces, and x1 and x5 raise the chosen one', async () => {
  await player.tap('MainMenuView', 'btn_herolist');
  await player.tap('HeroDetailView', 'btn_puton');
  await player.tap('HeroDetailView', 'btn_equipsuit');
  await reads('EquipSuitView', 'lab_gold').toBe('5,000/200');
  await player.tap('EquipSuitView', 'btn_lv', 3);
  await reads('EquipSuitView', 'list_suit[3].lab_lv').toBe('3/5');
  await player.tap('EquipSuitView', 'btn_close');

  await give([SystemID.GOLD, 10_000]);
  await player.tap('HeroDetailView', 'box_equip1');
  await player.tap('EquipView', 'btn_lv');
  for (const slot of [1, 2]) {
    await player.tap('EquipView', `list_equip[${slot}]`);
    await player.tap('EquipView', 'btn_lv', 2);
    await reads('EquipView', 'lab_lv').toBe('5/100');
  }
  await player.tap('EquipView', 'list_equip[0]');
  await player.tap('EquipView', 'btn_lv5');
  await reads('EquipView', 'lab_lv').toBe('9/100');
  await reads('EquipView', 'lab_addProperty').toBe('+36');
});

test('a level and, right after it, a double tap on step-up give one step; level 5 then brings the master banner', async () => {
  // Every player starts with the 50 nails.
  await give([FIRST_RING_SCROLL, 5]);
  await player.tap('EquipView', 'list_equip[3]');
  await reads('EquipView', 'list_cost[0]').toBe('50/50');
  await player.tap('EquipView', 'btn_lv');
  await player.tap('EquipView', 'btn_step', 2);
  await reads('UpgradeSuccessView', 'list_property[1]').toBe('16 23');
  await expect
    .poll(async () => {
      await player.page.mouse.click(180, 560);
      return player.views();
    })
    .not.toContain('UpgradeSuccessView');
  await reads('EquipView', 'lab_name').toBe('螺丝戒');
  await reads('EquipView', 'list_cost').toBe('0/50 0/80 0/5');

  await player.tap('EquipView', 'btn_lv');
  expect(await player.text('EquipSuitUpView', 'lab_lv')).toBe('1');
});

test('a piece is changed and taken off, and a reload keeps it all', async () => {
  await give([FISHBONE_SWORD, 1]);
  await player.tap('EquipView', 'list_equip[0]');
  await player.tap('EquipView', 'btn_change');
  await reads('ReplaceEquipView', 'box_card.lab_name').toBe('牙签剑+9');
  await player.tap('ReplaceEquipView', 'list_equip[0].btn_use');
  await player.tap('HeroDetailView', 'box_equip2');
  await player.tap('EquipView', 'btn_takeoff');
  await expect.poll(() => server.traffic('s2c_equip_take_off_ret')).toHaveLength(1);

  // The answer that closes the choice is lost with the line.
  await player.tap('HeroDetailView', 'box_equip1');
  await reads('EquipView', 'lab_name').toBe('鱼骨剑');
  await player.tap('EquipView', 'btn_change');
  const change = () => player.tap('ReplaceEquipView', 'list_equip[0].btn_use');
  await player.loseAnswer('c2s_equip_put_on_req', change);
  await expect.poll(() => player.views()).not.toContain('ReplaceEquipView');

  await player.reload();
  await player.signIn();
  await player.tap('MainMenuView', 'btn_herolist');
  await player.tap('HeroDetailView', 'box_equip1');
  await reads('EquipView', 'lab_name').toBe('牙签剑');
  await player.tap('EquipView', 'list_equip[2]');
  await reads('EquipView', 'lab_name').toBe('螺丝戒');
  await reads('EquipView', 'lab_lv').toBe('5/100');
});
