// The page before the game takes over: in an old browser, where it cannot start, and on a phone with a home bar.
import type { Page } from 'playwright';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { open, PAGE_TIMEOUT_MS, type Player, SMALL } from './driver.ts';
import { registerAndEnterHome } from './new-account.ts';

/** What browsers have learnt since those that the README names. */
const NEWER_FUNCTIONS = `
  Array.fromAsync Array.prototype.toReversed Array.prototype.toSorted Array.prototype.toSpliced Array.prototype.with
  Object.groupBy Map.groupBy Promise.try Promise.withResolvers Set.prototype.difference Set.prototype.intersection
  Set.prototype.union Iterator Intl.Segmenter String.prototype.isWellFormed Uint8Array.fromBase64
  Uint8Array.prototype.toBase64 AbortSignal.any AbortSignal.timeout URL.canParse URL.parse structuredClone
  OffscreenCanvas CanvasRenderingContext2D.prototype.letterSpacing CanvasRenderingContext2D.prototype.reset
  CanvasRenderingContext2D.prototype.roundRect`;

let player: Player;

beforeAll(async () => {
  player = await open({ size: SMALL, patience: 30_000 });
});
afterAll(() => player?.close());

test.each<[string, (page: Page) => Promise<unknown>]>([
  ['without WebGL', page => page.addInitScript('HTMLCanvasElement.prototype.getContext = () => null')],
  ['when a script does not arrive', page => page.route('**/assets/*.js', route => route.abort())],
  [
    'when it fails halfway',
    page => page.addInitScript('Object.defineProperty(Array.prototype, "map", { get: () => undefined })'),
  ],
])('a sentence tells that the game cannot start %s', async (_, breakPage) => {
  const page = await player.page.context().browser()!.newPage();
  page.setDefaultTimeout(PAGE_TIMEOUT_MS);
  await breakPage(page);
  await page.goto(player.address);
  await expect.poll(() => page.innerText('#preload-box')).toContain('喵喵没能开门');
  expect(await page.locator('[role=alert]').count()).toBe(0);
  await page.close();
});

test('the game keeps clear of the notch and the home bar', async () => {
  const { page } = player;
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 47, bottom: 34 } });
  const box = () => page.locator('canvas').boundingBox();
  await expect.poll(box).toEqual({ x: 0, y: 47, width: SMALL.width, height: SMALL.height - 47 - 34 });
  await session.detach();
});

test('a browser of 2022 takes a newcomer home', async () => {
  const { page } = player;
  await page.addInitScript(paths => {
    for (const path of paths) {
      const names = path.split('.');
      const name = names.pop()!;
      const owner = names.reduce<Record<string, never> | undefined>(
        (object, key) => object?.[key],
        globalThis as never,
      );
      delete owner?.[name];
    }
  }, NEWER_FUNCTIONS.trim().split(/\s+/));
  await player.reload();
  expect(await page.evaluate(() => 'OffscreenCanvas' in window)).toBe(false);
  await player.limitDrawing();
  await registerAndEnterHome(player, 'oldcat1');
  await player.tap('MainMenuView', 'btn_bag');
  await player.waitFor('BagView');
});
