import { afterAll, beforeAll, expect, test } from 'vitest';
import { next, open, seen, signIn, type TestServer } from '../../../tests/game.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { listTemplates, sendCommand } from './console.ts';

let server: TestServer;

beforeAll(async () => {
  server = await open(features);
  await signIn('operator1', { register: true });
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());

test('a command is sent as typed, and its success shows a toast', async () => {
  const lines = { 'add_item 600040 1000': '600040 1000', send_notify: '', ' a  b ': 'a  b ', 'add_item  7': ' 7' };
  for (const line of Object.keys(lines)) sendCommand(line);
  await expect.poll(() => SocketManager.getReqNumber()).toBe(0);
  const sent = await server.traffic('c2s_gm_command_request');
  expect(sent.map(({ fields }) => (fields as { arg?: string }).arg ?? '')).toEqual(Object.values(lines));
  expect(seen.toasts).toContain('执行成功');
});

test('ids are found by name', () => {
  expect(listTemplates('猫粮').split('\n')).toContain('猫粮:600030');
  expect(listTemplates('').split('\n').length).toBeGreaterThan(200);
  expect(listTemplates('没有这种东西')).toBe('');
});
