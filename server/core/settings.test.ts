import { expect, test } from 'vitest';
import { readSettings } from './settings.ts';
import { StartError } from './start-error.ts';

test('settings are read from the environment, and wrong ones are named', () => {
  expect(readSettings({ PORT: '8600', TRUSTED_PROXY: '10.0.0.2, fd00::/8' })).toMatchObject({
    port: 8600,
    proxies: ['10.0.0.2/32', 'fd00::/8'],
  });
  for (const [name, value] of Object.entries({ PORT: 'abc', SEED: '-1', TRUSTED_PROXY: 'caddy' })) {
    expect(() => readSettings({ [name]: value }), name).toThrow(StartError);
  }
});
