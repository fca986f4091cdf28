/*
 * Drives panels on the shared stage with simulated taps, drags and wheel events, then reads back
 * scroll values, child positions and thumb geometry. A panel of 300 by 400 px is filled and run
 * for a frame before a test continues, so assertions start from a settled layout. Reading `max`
 * recomputes it from the content's current size, while `value` waits for a refit, hence the frames
 * and refreshes between expectations.
 */
import { beforeEach, expect, test } from 'vitest';
import { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import { Panel } from './panel.ts';
import { clearStage, drag, frames, lift, tap } from './testing.ts';

beforeEach(clearStage);

function panelWith(...children: Partial<Node>[]): Panel {
  const panel = stage.addChild(Object.assign(new Panel(), { width: 300, height: 400 }));
  for (const props of children) panel.addChild(Object.assign(new Node(), props));
  frames();
  return panel;
}

test("a panel's scroll range follows the extent of its children", () => {
  const panel = panelWith({ name: 'title', width: 100, height: 50, centerX: 0 }, { y: 500, width: 300, height: 100 });
  const { vScrollBar } = panel;
  const [title, text] = panel.children as [Node, Node];
  // The content ends at 500 + 100 = 600, which leaves 600 - 400 = 200 to scroll. The title is
  // centred at (300 - 100) / 2 = 100. The count omits the scroll bars, because child operations go
  // to the inner node.
  expect([vScrollBar.max, panel.hScrollBar.max, title.x, panel.numChildren]).toEqual([200, 0, 100, 2]);
  expect(panel.getChildByName('title')).toBe(title);
  vScrollBar.value = 900;
  expect(text.stageBounds().y).toBe(300);
  text.y = 400;
  expect(vScrollBar.max).toBe(100);
  frames();
  expect(vScrollBar.value).toBe(100);
  text.height = 50;
  panel.refresh();
  expect(vScrollBar.value).toBe(50);
  panel.removeChild(text);
  frames();
  expect([vScrollBar.value, panel.clip]).toEqual([0, null]);
});

test('a panel at its end stays there as it shrinks', () => {
  const panel = panelWith({ width: 300, height: 1000 });
  panel.vScrollBar.value = 600;
  // Losing 100 px of height raises the range from 600 to 700, and `resizeViewport` moves a value
  // that was at the end along with it.
  panel.height = 300;
  frames();
  expect(panel.vScrollBar.value).toBe(700);
});

test("a panel's content is clipped, draggable, and elastic past its ends", () => {
  const panel = panelWith({ width: 300, height: 1000 });
  const [text] = panel.children as [Node];
  let taps = 0;
  text.on('click', text, () => taps++);
  tap(100, 390);
  // This tap lands below the 400 px viewport, where the clipped text must not receive it.
  tap(100, 410);
  expect(taps).toBe(1);
  drag(100, 100, [0, 40]);
  expect(panel.vScrollBar.value).toBe(-40);
  // A refresh during the pull does not end it.
  panel.refresh();
  expect([panel.vScrollBar.value, text.stageBounds().y]).toEqual([-40, 40]);
  lift();
  frames(30);
  expect([panel.vScrollBar.value, panel.vScrollBar.isRunning, taps]).toEqual([0, false, 1]);
});

test('a panel that scrolls both ways is dragged along one axis at a time', () => {
  const panel = panelWith({ width: 900, height: 900 });
  panel.direction = 'both';
  // The finger travels 60 px across but 40 down, so the horizontal bar takes the drag and releases
  // the vertical one.
  drag(100, 100, [-30, -20], [-30, -20]);
  expect([panel.hScrollBar.value, panel.vScrollBar.value]).toEqual([60, 0]);
  lift();
  frames(200);
  panel.direction = 'horizontal';
  expect([panel.hScrollBar.max, panel.vScrollBar.max]).toEqual([600, 0]);
});

test('the wheel scrolls the innermost container that can still move', () => {
  const panel = panelWith({ width: 300, height: 1000 });
  const inner = panel.addChild(Object.assign(new Panel(), { width: 300, height: 200 }));
  inner.addChild(Object.assign(new Node(), { height: 300 }));
  // A step is capped at 80, and what the inner panel cannot use of it is dropped: the second event
  // moves it by 20 and the outer panel by nothing. The outer one scrolls once the inner one cannot
  // move at all.
  const values = [120, 120, 30, -120].map(delta => {
    stage.input.wheel(100, 50, delta);
    return [inner.vScrollBar.value, panel.vScrollBar.value];
  });
  expect(values).toEqual([
    [80, 0],
    [100, 0],
    [100, 30],
    [20, 30],
  ]);
});

test('the thumb shows the visible share and position, and with autoHide only while scrolling', () => {
  const panel = panelWith({ width: 300, height: 1600 });
  const { vScrollBar } = panel;
  vScrollBar.thumb.width = 10;
  vScrollBar.autoHide = true;
  frames();
  // The thumb's length is 400 * 400 / 1600 = 100, which leaves it 300 px of travel. Scrolling by
  // 120 of 1200 therefore puts it at 30.
  expect([vScrollBar.thumb.height, vScrollBar.thumb.y, vScrollBar.x, vScrollBar.thumb.alpha]).toEqual([100, 0, 290, 0]);
  drag(100, 300, [0, -120]);
  expect([vScrollBar.thumb.y, vScrollBar.thumb.alpha]).toEqual([30, 1]);
  lift();
  frames(200);
  expect(vScrollBar.thumb.alpha).toBe(0);
  vScrollBar.value = 9999;
  expect(vScrollBar.thumb.y).toBe(300);
});
