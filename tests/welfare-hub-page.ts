// Setup for the tests that run on pages/welfare-hub.html, a simulated game that opens on the welfare hub.
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { GameData as Game } from '../client/app/GameData.ts';
import type { GameTool as Tool } from '../client/app/GameTool.ts';
import type { ScreenName } from '../client/ui/UIManager.ts';
import { open, type Player, SMALL } from './driver.ts';
import { servePages } from './pages.ts';

/** The globals that the page exposes, besides `UIManager`. */
declare global {
  var GameData: typeof Game;
  var GameTool: typeof Tool;
}

/** The player on the page, from the first test of a file that has called `useWelfareHubPage`. */
export let player: Player;

export function useWelfareHubPage(): void {
  let pages: Awaited<ReturnType<typeof servePages>>;
  beforeAll(async () => {
    pages = await servePages();
    player = await open({ address: `${pages.address}/welfare-hub.html`, size: SMALL, patience: 30_000 });
    await player.waitFor('ActivityView');
    await player.page.evaluate(() => probe.keepToasts());
  });
  afterAll(async () => {
    await player?.close();
    await pages?.close();
  });
}

/** Opens a screen and waits for the end of its opening effect. */
export const show = (view: ScreenName) =>
  player.page.evaluate(
    name => new Promise<void>(done => UIManager.startup(name as 'SettingView', { openHandler: () => done() })),
    view,
  );
export const close = (view: ScreenName) => player.page.evaluate(name => void UIManager.shutdown(name), view);

/** Adds a test that the controls, given as space-separated names by screen, can be tapped in a wide and a narrow window. */
export function testControlsInReach(controls: Partial<Record<ScreenName, string>>): void {
  test.each([
    { width: 1280, height: 720 },
    { width: 375, height: 812 },
  ])('every control can be tapped in a window of $width x $height', async size => {
    await player.resize(size);
    for (const [view, names] of Object.entries(controls) as [ScreenName, string][]) {
      await show(view);
      const reach = () =>
        player.page.evaluate(([view, names]) => names.map(name => probe.locate(view, name)), [
          view,
          names.split(' '),
        ] as const);
      await expect.poll(reach).not.toContainEqual({ fault: expect.anything() });
      await close(view);
    }
  });
}
