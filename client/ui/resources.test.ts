import { setTimeout as sleep } from 'node:timers/promises';
import { beforeAll, expect, test, vi } from 'vitest';
import { useNoScreens } from '../../tests/game.ts';
import { GameTool, SDKType } from '../app/GameTool.ts';
import { clock } from '../engine/core/clock.ts';
import { loader } from '../engine/load/loader.ts';
import { checkRes, checkResNoLoading, clearRes, hasRes, resolveRes } from './resources.ts';
import { ViewDataInfo } from './screen-registry.ts';
import type { ScreenEntry } from './UIManager.ts';

beforeAll(() => {
  useNoScreens();
  GameTool.debugLevel = 0;
  for (const type of ['atlas', 'image', 'fnt', 'json']) {
    loader.define(type, { extensions: [type, type === 'image' ? 'png' : type], load: async () => ({}) });
  }
});

/** Waits until the files have loaded and the next frame has run their callbacks. */
async function settle(): Promise<void> {
  await sleep(5);
  clock.step(clock.now + 16);
}

test('a nested resource list resolves to each resource once', () => {
  let hero = 1;
  const figure = () => [`res/skeleton/${hero}.sk`, null];
  const list = ['res/a/x.png', ['res/a/x.png', [figure]], undefined, '', 'res/sound/mp3/juqing.mp3'];
  const paths = () => resolveRes(list).map(each => (typeof each === 'string' ? each : each.url));
  expect(paths()).toEqual(['res/a/x.png', 'res/skeleton/1.sk', 'res/skeleton/1.atlas', 'res/sound/mp3/juqing.mp3']);
  hero = 2;
  Object.assign(GameTool, { SDK_TYPE: SDKType.Wanyiwan });
  globalThis.GameStatusInfo = {};
  expect(paths()).toEqual(['res/a/x.png', 'res/skeleton/2.sk', 'res/skeleton/2.atlas']);
  globalThis.GameStatusInfo = undefined;
  Object.assign(GameTool, { SDK_TYPE: SDKType.None });
});

test('a shared file stays loaded until its last user releases it; fonts and skeletons are never released', async () => {
  const done = vi.fn();
  const list = ['res/b/one.atlas', 'res/b/font.fnt', 'res/b/cat.sk'];
  checkRes(list, done);
  checkResNoLoading('res/b/one.atlas');
  expect(done).not.toHaveBeenCalled();
  await settle();
  expect([done.mock.calls, hasRes(list)]).toEqual([[[true]], true]);
  clearRes(list);
  expect(hasRes(list)).toBe(true);
  clearRes('res/b/one.atlas');
  expect([hasRes('res/b/one.atlas'), hasRes(list.slice(1))]).toEqual([false, true]);
});

test.each([
  ['a browser releases', undefined, false],
  ['an app shell keeps', {}, true],
])("%s a closed screen's files", async (_, shell, isKept) => {
  vi.stubGlobal('nativeShell', shell);
  const record = new ViewDataInfo({ view: class PondView {} } as unknown as ScreenEntry);
  record.clearRes = checkResNoLoading('res/c/pond.atlas');
  await settle();
  record.checkClearRes();
  clock.step(clock.now + 60_000);
  vi.unstubAllGlobals();
  expect(hasRes(record.clearRes)).toBe(isKept);
});
