/*
 * Opens the popups page in a browser and checks where popups stand and what a tap reaches. All
 * tests share one page and one player, so each closes its popup and leaves the window at its first
 * size for the next. A popup is opened by calling the page's own function, touched through the
 * player, and measured inside the page. Most checks are polled, because layout and closing take a
 * moment after a resize or tap.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { ScreenManager } from '../client/ui/UIManager.ts';
import { open, type Player, SMALL } from './driver.ts';
import { servePages } from './pages.ts';

/** The globals that pages/popups.ts exposes. */
declare global {
  // Only `var` in a global declaration also types the property on globalThis. The functions given
  // to evaluate are checked here but run in the page, where these globals exist.
  var UIManager: ScreenManager;
  var popups: Record<string, () => void>;
}

let pages: Awaited<ReturnType<typeof servePages>>;
let player: Player;

beforeAll(async () => {
  pages = await servePages();
  player = await open({ address: `${pages.address}/popups.html`, size: SMALL, patience: 30_000 });
  await player.waitFor('PlayroomView');
});
afterAll(async () => {
  // If beforeAll fails, either variable may still be unset, and afterAll runs all the same.
  await player?.close();
  await pages?.close();
});

/**
 * The function is sent to the page as source and cannot see variables of the test, so the name
 * travels as an argument.
 */
const show = (name: string) => player.page.evaluate(popup => popups[popup]!(), name);
const isOpen = async (view: string) => (await player.views()).includes(view);

/** Where a part of an open view stands, and the part of the stage that the game fills. */
const placeOf = (layer: 'alertLayer' | 'tipLayer' | 'toastLayer', control: string) =>
  player.page.evaluate(
    ([layer, control]) => {
      // Defined inside the callback because nothing outside it reaches the page.
      const edges = ({ x, y, width, height }: DOMRectInit) => ({
        left: x!,
        top: y!,
        right: x! + width!,
        bottom: y! + height!,
      });
      // The last child is the one on top of its layer, here the popup just opened.
      const view = UIManager[layer].children.at(-1) as never;
      return { box: edges(UIManager.getTargetStageBounds(view[control])), screen: edges(UIManager.getStageBounds()) };
    },
    [layer, control] as const,
  );

/**
 * Begins with the size the page was opened at, and ends with it so that later taps and clicks meet
 * the same window.
 */
const windows = [SMALL, { width: 640, height: 360 }, { width: 375, height: 812 }, SMALL];

test('an alert stays in the middle while the window turns, and its buttons answer where they are drawn', async () => {
  await show('untitled');
  await player.waitFor('AlertView');
  const offCentre = async () => {
    const { box, screen } = await placeOf('alertLayer', 'box_panel');
    // Each sum of edges is twice a centre, hence the halving below. A box from 100 to 300 on a
    // screen from 0 to 390 gives 400 - 390 = 10, so it is 5 off.
    const [dx, dy] = [
      box.left + box.right - screen.left - screen.right,
      box.top + box.bottom - screen.top - screen.bottom,
    ];
    return Math.max(Math.abs(dx), Math.abs(dy)) / 2;
  };
  for (const size of windows) {
    await player.resize(size);
    await expect.poll(offCentre).toBeLessThan(2);
    await player.tap('AlertView', 'btn_confirm');
    await expect.poll(() => isOpen('AlertView')).toBe(false);
    // Confirming has closed the alert, so each round opens a new one; the one left after the last
    // round is closed by cancel.
    await show('untitled');
  }
  await player.tap('AlertView', 'btn_cancel');
  await expect.poll(() => isOpen('AlertView')).toBe(false);
});

test('what lies beneath a toast can be tapped', async () => {
  for (let i = 0; i < 3; i++) await show('toast');
  await player.waitFor('ToastView');
  // A fixed wait and not a poll: a count of one could be met at once, before the later toasts had
  // their chance to appear.
  await sleep(500);
  expect((await player.views()).filter(view => view === 'ToastView')).toHaveLength(1);
  await player.tap('PlayroomView', 'btn_beneath');
  expect(await player.text('PlayroomView', 'lab_below')).toBe('点到了');
  await expect.poll(() => isOpen('ToastView')).toBe(false);
});

test.each([
  ['cell_food', 'below'],
  ['box_low', 'above'],
])('the tip of %s stays %s it while the window turns, and goes at the next press elsewhere', async (control, side) => {
  await player.tap('PlayroomView', control);
  await player.waitFor('TipView');
  const distance = async () => {
    const { box, screen } = await placeOf('tipLayer', 'box_content');
    // These stand inside the polled function, so the tip must also keep within the screen sideways
    // at every window size.
    expect(box.left).toBeGreaterThanOrEqual(screen.left);
    expect(box.right).toBeLessThanOrEqual(screen.right);
    const target = await player.page.evaluate(name => {
      const room = UIManager.secondLayer.children[0] as never;
      const { y, height } = UIManager.getTargetStageBounds(room[name]);
      return { top: y, bottom: y + height };
    }, control);
    // The gap between the facing edges: a control ending at 200 and a tip starting at 201 give 1,
    // which passes. A tip on the wrong side gives a large number.
    return Math.abs(side === 'below' ? box.top - target.bottom : target.top - box.bottom);
  };
  for (const size of windows) {
    await player.resize(size);
    await expect.poll(distance).toBeLessThan(2);
  }
  // The loop has ended at SMALL, so its measures give a point inside the window, away from both
  // controls.
  await player.page.mouse.click(SMALL.width / 2, SMALL.height * 0.6);
  await expect.poll(() => isOpen('TipView')).toBe(false);
});
