/*
 * Checks what the log prints, how prices are formatted, and which fields launch settings may
 * change. The tests work on the shared `GameTool` and `SocketManager` objects themselves. A
 * setting changed in one test therefore still holds in the next.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { SocketManager } from '../net/SocketManager.ts';
import { applyLaunchSettings } from '../startup/launch.ts';
import { CurrencyType, DebugLevel, GameTool, SDKType } from './GameTool.ts';

afterEach(() => vi.restoreAllMocks());

test('the log filters by level, adds the time, and hides secrets', () => {
  // Month 2 is March. The date is built in local time, as the log reads it, so the expected text
  // holds in any time zone.
  vi.useFakeTimers({ now: new Date(2019, 2, 5, 9, 5, 7, 45) });
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  GameTool.debugLevel = DebugLevel.Log;
  GameTool.log('[Send] ', { name: 'a', password: 'b' }, 'https://cats.example/?token=c&d=1');
  GameTool.log('{"token":"c","d":1}');
  GameTool.error('unheard');
  expect(log.mock.calls).toEqual([
    ['09:05:07 45', '[Send] ', { name: 'a' }, 'https://cats.example/?token=***&d=1'],
    ['09:05:07 45', '{"token":"***","d":1}'],
  ]);
  expect(error).not.toHaveBeenCalled();
  vi.useRealTimers();
});

test('prices are shown in the currency of the edition', () => {
  // Stamps divide the price by 10, yuan by 100.
  expect(GameTool.formatMoney(600, CurrencyType.QQStamps)).toBe('60点券');
  expect(GameTool.formatMoney(648, CurrencyType.RMB)).toBe('6.48元');
});

test('URL parameters can set switches, but not addresses, keys or unknown fields', () => {
  const { log, loginAddrWS } = { ...GameTool, ...SocketManager };
  applyLaunchSettings({
    GameTool:
      '{"EnableShare":0,"SDK_TYPE":7,"BaseURL":"//evil/","SDKKey":"x","log":1,"isIphoneX":true,"__proto__":{"a":1}}',
    SocketManager: '{"loginAddrWS":"evil","serviceID":3,"isRegister":true}',
    zorv_fake: '1',
    zorv_normalguide: 'abc',
  });
  // The text "false" is a non-empty string, so plain truthiness would switch sharing back on.
  applyLaunchSettings({ GameTool: '{"MD5_PWD":false,"SIMULATE_LOGIN":true,"EnableShare":"false"}' });
  expect(GameTool).toMatchObject({ MD5_PWD: true, SIMULATE_LOGIN: false });
  applyLaunchSettings({ GameTool: 'meow', SocketManager: '7' });
  expect(GameTool).toMatchObject({ EnableShare: false, FAKE_MODE: true, NORMAL_GUIDE_FLAG: false });
  expect(GameTool).toMatchObject({ SDK_TYPE: SDKType.None, BaseURL: '', log });
  expect(GameTool.SDKKey).not.toBe('x');
  expect(SocketManager).toMatchObject({ loginAddrWS, serviceID: 3, isRegister: false });
  // `in` also searches the prototype chain, so this would notice a `__proto__` entry that had
  // replaced the prototype.
  expect('a' in GameTool).toBe(false);
});
