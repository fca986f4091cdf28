// A new player arranges the formation by taps and drags, and looks at the heroes' skills.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const VIEW = 'BattleArrayView';
const slot = (position: number) => `box_slots.box_battlehero${position - 1}`;

let player: Player;
let server: DevClient;

const power = () => player.text(VIEW, 'lab_fighting');
const nameOn = (position: number) => player.text(VIEW, `${slot(position)}.lab_heroname`);
const requests = async () => (await server.traffic('c2s_update_battlearray_request')).map(({ fields }) => fields);

beforeAll(async () => {
  player = await openAtHome({ lv: 1, heroes: 1, gear: false, riches: false });
  server = devClient(player.address);
  await player.tap('MainMenuView', 'btn_battlearray');
});
afterAll(() => player?.close());

test('the last hero cannot be dragged off, and a new hero takes the next free position', async () => {
  expect(await power()).toBe('478');
  await player.drag(VIEW, slot(1), 'list_hero');
  await expect.poll(() => player.text('ToastView', 'lab_content')).toBe('必须保留一个喵星人在阵法上');

  await server.command('player1', 'add_hero 901002');
  await expect.poll(() => nameOn(3)).toBe('瞌睡渔夫');
  await expect.poll(power).toBe('929');
});

test('in the skill view a tap on the roster only chooses whose skills are shown', async () => {
  await player.tap(VIEW, 'btn_close');
  await player.tap('MainMenuView', 'btn_battlearray');
  await server.forgetTraffic();
  await player.tap(VIEW, 'btn_goSkill');
  expect(await player.text(VIEW, 'box_skill.box_name')).toBe('纸箱骑士');
  await player.tap(VIEW, 'box_skill.img_skill1.img_skill');
  expect(await player.text('TipView', 'lab_skillname')).toBe('鱼骨斩');
  await player.tap(VIEW, 'list_hero[1]');
  expect(await player.text(VIEW, 'box_skill.img_skill1')).toBe('梦里甩竿');
  await player.tap(VIEW, 'box_skill.btn_back');
  expect(await nameOn(3)).toBe('瞌睡渔夫');
  expect(await requests()).toEqual([]);
});

test('heroes are swapped, moved, taken off and put back, and stand so after a reload', async () => {
  await player.drag(VIEW, slot(1), slot(3));
  await expect.poll(() => nameOn(1)).toBe('瞌睡渔夫');
  await player.drag(VIEW, slot(3), slot(5));
  await expect.poll(() => nameOn(5)).toBe('纸箱骑士');
  await player.drag(VIEW, slot(1), 'list_hero');
  await expect.poll(power).toBe('478');
  await player.loseAnswer('c2s_update_battlearray_request', () => player.tap(VIEW, 'list_hero[1]'));
  await expect.poll(power).toBe('929');

  await player.reload();
  await player.signIn();
  await player.tap('MainMenuView', 'btn_battlearray');
  expect([await nameOn(1), await nameOn(5)]).toEqual(['瞌睡渔夫', '纸箱骑士']);
});
