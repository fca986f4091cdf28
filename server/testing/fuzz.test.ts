// Fuzz tests: a client that sends random requests and frames can neither crash the server nor gain anything.
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import protobuf from 'protobufjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RequestName } from '../../common/wire.ts';
import { Dice } from '../core/dice.ts';
import { simulatedPlayers } from '../features/simulated/index.ts';
import { type GameServer, startServer } from '../main.ts';
import { TestPlayer, wire } from './player.ts';

const schema = protobuf.parse(readFileSync('res/protobuf/client_message.proto', 'utf8'), { keepCase: true }).root;
const dice = new Dice(7);
const dataDir = mkdtempSync(join(tmpdir(), 'game-'));
let server: GameServer;

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error');
  server = await startServer({ port: 0, dataDir, testPurchases: false });
});

afterEach(async () => {
  await server.close();
  rmSync(dataDir, { recursive: true });
});

const numbers = [0, 1, 2, 3, 4, 5, 6, 7, 100, 901001, 902001, 600030, 500001, 2 ** 31, 2 ** 32 - 1];
const texts = [
  '',
  'a',
  '小橘猫咪',
  'add_item',
  '3 1000',
  'recharge',
  '__proto__',
  '[1]',
  '<b>',
  'x'.repeat(20_000),
  '\0',
];
const longs = [...numbers, -1, 2 ** 53, '18446744073709551615', ...simulatedPlayers.slice(0, 2)];

function anyValue(type: string): unknown {
  if (type === 'string') return dice.pick(texts);
  if (type === 'bool') return dice.pick([true, false]);
  if (type === 'uint64') return dice.pick(longs);
  return schema.get(type) ? anyFields(type) : dice.pick(numbers);
}

function anyFields(name: string): object {
  const fields: Record<string, unknown> = {};
  for (const field of schema.lookupType(name).fieldsArray) {
    if (dice.number(0, 3) === 0) continue;
    const { type, repeated } = field;
    fields[field.name] = repeated ? Array.from({ length: dice.number(0, 8) }, () => anyValue(type)) : anyValue(type);
  }
  return fields;
}

/** A player's money, items, heroes and equipment, as a fresh sign-in reports them. */
async function wealthOf(account: string): Promise<Map<string, number>> {
  const player = new TestPlayer(server.port, account);
  await player.signIn();
  const wealth = new Map<string, number>();
  for (const { name, fields } of player.received) {
    if (name === 's2c_player_attribute_notify') {
      for (const key of ['lv', 'exp', 'gold', 'money', 'vitality'] as const) wealth.set(key, fields[key]!);
    } else if (name === 's2c_player_item_notify') {
      for (const { id, count } of fields.data) wealth.set(`item ${id}`, count!);
    } else if (name === 's2c_hero_list_notify') wealth.set('heroes', fields.hero.length);
    else if (name === 's2c_equip_update') wealth.set('equips', fields.data.length);
  }
  player.socket.terminate();
  return wealth;
}

/** Requests by which a new player rightly gains something: limited gifts, and the rewards of playing. */
const earningRequests: RequestName[] = [
  'c2s_work_collect_reward_request',
  'c2s_get_shortcut_gift_request',
  'c2s_get_vip_lev_gift_request',
  'c2s_get_invite_rand_gift_request',
  'c2s_get_welfare_item_request',
  'c2s_receive_friend_reward_req',
  'c2s_everyday_vitality_get_request',
  'c2s_daily_sign_request',
  'c2s_fortune_draw_request',
  'c2s_get_level_gift_request',
  'c2s_get_seven_day_quest_reward_request',
  'c2s_enter_adventure_request',
  'c2s_play_dungeon_req',
  'c2s_equip_resolve_req',
  'c2s_draw_req',
  'c2s_ssr_draw_req',
];

async function sendAtRandom(account: string, requests: readonly RequestName[]): Promise<void> {
  const player = new TestPlayer(server.port, account);
  await player.signIn();
  for (let i = 0; i < 20_000; i++) {
    const name = dice.pick(requests);
    player.send(name, anyFields(name));
    if (i % 500 === 0) await player.ask('c2s_heartbeat_req');
  }
  await player.ask('c2s_heartbeat_req');
  player.socket.terminate();
}

test('random requests gain nothing and cause no error', async () => {
  await new TestPlayer(server.port, 'fuzzer1').register();
  const before = await wealthOf('fuzzer1');
  const requests = [...wire.replies.keys()].filter(name => !name.startsWith('c2l'));
  await sendAtRandom(
    'fuzzer1',
    requests.filter(name => !earningRequests.includes(name)),
  );
  const after = await wealthOf('fuzzer1');
  for (const [what, amount] of after) expect(amount, what).toBeLessThanOrEqual(before.get(what) ?? 0);

  await sendAtRandom('fuzzer1', requests);
  expect(console.warn).not.toHaveBeenCalled();
  expect(console.error).not.toHaveBeenCalled();
});

test('corrupted frames cause no error and disturb no other player', async () => {
  const witness = new TestPlayer(server.port, 'witness');
  await witness.register();
  await witness.signIn();
  const names = [...wire.hashes.keys()] as RequestName[];
  for (let i = 0; i < 300; i++) {
    const player = new TestPlayer(server.port, 'witness');
    await player.opened;
    const name = dice.pick(names);
    const frame = Uint8Array.from(wire.encode(name, anyFields(name)));
    for (let flips = dice.number(0, 4); flips > 0; flips--)
      frame[dice.number(0, frame.length - 1)] = dice.number(0, 255);
    player.socket.send(frame);
    player.socket.close();
    await player.closed;
  }
  expect(await witness.ask('c2s_heartbeat_req')).toBeDefined();
  expect(console.error).not.toHaveBeenCalled();
});
