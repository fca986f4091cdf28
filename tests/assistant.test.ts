// A player fills all assistant sites and unlocks resonance.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const [ASSISTANTS, RESONANCE] = ['AssistantView', 'ResonateView'];

let player: Player;
let server: DevClient;

beforeAll(async () => {
  player = await openAtHome({ lv: 75, heroes: 1, gear: false });
  server = devClient(player.address);
  // Four of them join the formation, and ten are left to assist.
  for (let id = 902002; id <= 902015; id++) await server.command('player1', `add_hero ${id}`);
  await player.tap('MainMenuView', 'btn_battlearray');
  await player.tap('BattleArrayView', 'btn_assistant');
});
afterAll(() => player?.close());

test('a hero who completes a combination is offered first', async () => {
  expect(await player.text(ASSISTANTS, 'list_hero[0].lab_combination')).toBe('可激活羁绊+1');
});

test('ten raised assistants unlock a resonance level, and each screen leads back to its opener', async () => {
  for (let i = 0; i < 10; i++) await player.tap(ASSISTANTS, `list_hero[${i}]`);
  await player.tap(ASSISTANTS, 'btn_resonate');
  expect(await player.text(RESONANCE, 'lab_need')).toBe('所有小伙伴提升至25级所需');
  await player.tap(RESONANCE, 'btn_lv_up');
  expect(await player.text(RESONANCE, 'lab_need')).toBe('解锁共鸣等级所需');
  await player.tap(RESONANCE, 'btn_unlock');
  await expect.poll(() => player.text(RESONANCE, 'lab_need')).toBe('所有小伙伴提升至35级所需');
  expect(await player.text(RESONANCE, 'lab_unlock')).toBe('已解锁25级');

  await player.tap(RESONANCE, 'btn_close');
  await player.tap(ASSISTANTS, 'btn_close');
  await player.waitFor('BattleArrayView');
});
