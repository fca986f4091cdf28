import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { createPlayerId, serverOf } from './player-id.ts';
import { createWire } from './wire.ts';

const wire = createWire(readFileSync('res/protobuf/client_message.proto', 'utf8'));

test('every message name has a hash of its own, never 0', () => {
  expect(wire.hashes.size).toBe(537);
  expect(wire.names.size).toBe(537);
  expect(wire.names.has(0)).toBe(false);
});

test('a frame is length, hash and body', () => {
  const frame = wire.encode('c2s_heartbeat_req');
  expect([...frame.subarray(0, 4)]).toEqual([8, 0, 0, 0]);
  expect(new DataView(frame.buffer, frame.byteOffset).getUint32(4, true)).toBe(wire.hashes.get('c2s_heartbeat_req'));
  expect(wire.decode(frame)).toMatchObject({ name: 'c2s_heartbeat_req' });
});

test('fields arrive as they were sent', () => {
  const player = createPlayerId(1, 7);
  expect(serverOf(player)).toBe(1);
  const ids = [1, 2 ** 32, 2 ** 49, 2 ** 53 - 1, '9007199254740992', player, '18446744073709551615'];
  const { fields } = wire.decode(wire.encode('c2s_normal_friends_info_req', { player_id: ids }));
  expect(fields).toEqual({ player_id: ids });
  expect(JSON.parse(JSON.stringify(fields))).toEqual({ player_id: ids });
});

test('what was not sent is absent, unless the schema gives it a value', () => {
  const refusal = wire.decode(wire.encode('s2c_use_item_response', { err_code: 0 }));
  if (refusal.name !== 's2c_use_item_response') throw new Error(refusal.name);
  expect(refusal.fields.err_code).toBe(0);
  expect(refusal.fields.item_id).toBeUndefined();
  expect(refusal.fields.rewards).toEqual([]);

  const friend = wire.decode(wire.encode('friend_info'));
  if (friend.name !== 'friend_info') throw new Error(friend.name);
  expect(friend.fields.gold).toBe(0);
  expect(friend.fields.add_time).toBeUndefined();
});

test('each request is paired with its reply', () => {
  expect(wire.replies.size).toBe(174);
  expect(wire.replies.get('c2l_player_regist_req')).toBe('l2c_player_regist_ret');
  expect(wire.replies.get('c2s_gm_command_request')).toBe('c2s_gm_command_response');
  expect(wire.replies.get('c2s_pay_success_request')).toBe('s2c_recharge_success_notify');
});

const good = wire.encode('c2s_player_rename_req', { name: '小橘' });
test.each([
  ['no header', good.subarray(0, 7)],
  ['a wrong length', good.subarray(0, good.length - 1)],
  ['an unknown name', Uint8Array.from(good, (byte, i) => (i === 4 ? byte ^ 1 : byte))],
  ['a body cut short', Uint8Array.from([10, 0, 0, 0, ...good.subarray(4, 8), 10, 200])],
])('a frame with %s is refused', (_, frame) => {
  expect(() => wire.decode(frame)).toThrow();
});
