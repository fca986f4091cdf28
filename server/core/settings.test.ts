import { afterEach, expect, test, vi } from 'vitest';
import { readSettings } from './settings.ts';
import { StartError } from './start-error.ts';

afterEach(() => void vi.unstubAllEnvs());

test('settings are read from the environment, and wrong ones are named', () => {
  expect(readSettings({ PORT: '8600', TRUSTED_PROXY: '10.0.0.2, fd00::/8' })).toMatchObject({
    port: 8600,
    proxies: ['10.0.0.2/32', 'fd00::/8'],
  });
  expect(readSettings({ PORT: '8600 ', TEST_PURCHASES: 'off ' })).toMatchObject({ port: 8600, testPurchases: false });
  for (const [name, value] of Object.entries({ PORT: 'abc', SEED: '-1', TRUSTED_PROXY: 'caddy' })) {
    expect(() => readSettings({ [name]: value }), name).toThrow(StartError);
  }
});

test('a time zone that Node would take for UTC is refused, and every other way to write one is not', () => {
  const read = (zone: string) => {
    vi.stubEnv('TZ', zone);
    return readSettings(process.env);
  };
  for (const zone of ['Shanghai', 'asia/shanghai', 'CST', 'UTC+08:00', 'CET-1CEST']) {
    expect(() => read(zone), zone).toThrow(`TZ must be a time zone like Asia/Shanghai, not "${zone}"`);
  }
  const places = ['Asia/Shanghai', ':Asia/Shanghai', 'CST-8', 'Europe/London', ':/etc/localtime'];
  for (const zone of [...places, 'UTC', ':UTC', 'UTC0', 'UTC+0', '']) read(zone);
  read('Asia/Shanghai ');
  expect(new Date(0).getHours()).toBe(8);
});
