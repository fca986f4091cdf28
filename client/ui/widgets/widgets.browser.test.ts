/*
 * Drives the widgets through simulated pointer input and stepped frames, then compares their state
 * with worked-out numbers. The button, progress bar and panel tests need no files. The animation
 * tests first replace the shared loader's `file` with canned data and let pending promises run
 * before they look at a figure. The stage is cleared before each test and mocks are undone after
 * it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GameTool } from '../../app/GameTool.ts';
import type { MovieClip } from '../../engine/anim/movie-clip.ts';
import type { Skeleton } from '../../engine/anim/skeleton.ts';
import { Node } from '../../engine/display/node.ts';
import { stage } from '../../engine/display/stage.ts';
import { loader } from '../../engine/load/loader.ts';
import { clearStage, drag, frames, lift } from '../../engine/widgets/testing.ts';
import { CustomPanel } from './CustomPanel.ts';
import { HeroAction, HeroAnimation } from './HeroAnimation.ts';
import { MaskProgress } from './MaskProgress.ts';
import { PoolManager } from './PoolManager.ts';
import { ScaleButton } from './ScaleButton.ts';

GameTool.debugLevel = 0;
beforeEach(clearStage);
// Takes the spy of `withFiles` off the shared loader, so that canned files do not reach a later
// test.
afterEach(() => vi.restoreAllMocks());

test('a button shrinks when pressed and springs back on any release, without moving its neighbours or its hit area', () => {
  const button = stage.addChild(
    Object.assign(new ScaleButton(), { width: 100, height: 50, scaleX: -1, anchorX: 0.5, x: 100 }),
  );
  let clicks = 0;
  button.clickHandler = () => clicks++;
  // The unscaled button spans x 50 to 150 and y 0 to 50. At 0.8 about its centre it spans only 60
  // to 140 and 5 to 45, so the release at (148, 48) clicks only because the hit area keeps its
  // full size.
  stage.input.press(148, 48);
  frames(10);
  // Zoom multiplies the drawn scale and leaves `scaleX` alone, so the mirrored button is drawn at
  // -1 × 0.8 = -0.8.
  expect([button.zoom, button.scaleX, button.pixi.scale.x, button.pixi.scale.y]).toEqual([0.8, -1, -0.8, 0.8]);
  expect([button.pixi.position.x, button.pixi.position.y]).toEqual([100, 25]);
  stage.input.release(148, 48);
  frames(10);
  expect([button.zoom, clicks]).toEqual([1, 1]);
  // A release outside the button restores the zoom but adds no click.
  stage.input.press(100, 20);
  stage.input.release(500, 500);
  frames(10);
  expect([button.zoom, clicks]).toEqual([1, 1]);
  button.selected = true;
  stage.input.press(100, 20);
  frames(10);
  expect(button.zoom).toBe(1);
});

test('a progress bar fills its share of the track, whichever property is set first', () => {
  const bar = Object.assign(new MaskProgress(), { value: 0.25, width: 472 });
  const values: number[] = [];
  bar.changeHandler = value => values.push(value);
  stage.addChild(bar);
  frames();
  // A quarter of the 472 px track is 118, although the value was set before the width.
  expect(bar.bar.width).toBe(118);
  bar.value = 1.5;
  bar.value = 1;
  bar.value = -0.2;
  // 1.5 is held to 1 and reported, the repeated 1 is not reported, and -0.2 is held to 0, which
  // hides the bar.
  expect([values, bar.bar.visible]).toEqual([[1, 0], false]);
});

test('a CustomPanel fills each cell once, attaches only visible ones, and skips empty entries', () => {
  const panel = stage.addChild(Object.assign(new CustomPanel(), { width: 100, height: 300 }));
  const filled: number[] = [];
  const shown = () => panel.children.filter(cell => cell.name).map(cell => [cell.name, cell.y]);
  const heights = [100, 50, 0, 80, ...Array(96).fill(40)];
  panel.setRender(Node, (cell, index) => {
    Object.assign(cell, { name: `${index}`, width: 100, height: panel.array[index] });
    filled.push(index);
  });
  panel.setArray(heights.slice(0, 4));
  frames();
  // Each cell takes its height plus a gap of 10, so the second stands at 110. The entry 0 gets
  // neither cell nor gap, which puts index 3 at 110 + 50 + 10 = 170.
  expect([shown(), panel.vScrollBar.max]).toEqual([
    [
      ['0', 0],
      ['1', 110],
      ['3', 170],
    ],
    0,
  ]);
  panel.setArray(heights);
  frames();
  // Only the 96 new entries are filled, 3 + 96 = 99. The first three cells take 260 with their
  // gaps, and the window of 300 also shows index 4.
  expect([filled.length, panel.vScrollBar.max, shown().length]).toEqual([99, 260 + 96 * 50 - 300, 4]);
  // The value is held to the maximum of 4760, which is just where cell 94 begins: 260 + 90 × 50.
  panel.vScrollBar.value = 5000;
  expect(shown().map(([name]) => name)).toEqual(['94', '95', '96', '97', '98', '99']);
  panel.reset();
  panel.setArray(heights.slice(0, 2));
  frames();
  // After a reset cells are filled anew, so two more calls make 101.
  expect([shown().length, panel.vScrollBar.value, filled.length]).toEqual([2, 0, 101]);
});

test('entries added while the panel is pulled past its end appear without ending the pull', () => {
  const panel = stage.addChild(Object.assign(new CustomPanel(), { width: 100, height: 300 }));
  panel.setRender(Node, cell => cell.size(100, 190));
  panel.setArray([1, 2, 3]);
  frames();
  drag(50, 50, [0, 30]);
  panel.setArray([1, 2, 3, 4]);
  frames();
  // The new entry raises the maximum from 3 × 200 - 300 = 300 to 500, while the pull stays at -30
  // until the pointer is lifted.
  expect([panel.vScrollBar.value, panel.vScrollBar.max]).toEqual([-30, 500]);
  lift();
  frames(30);
  expect(panel.vScrollBar.value).toBe(0);
});

// Pooled animations

const skeleton = { parts: [], clips: [{ name: 'stand', duration: 100, tracks: [] }] };
const film = { frameCount: 175, parts: [], tracks: [] };

function withFiles(): void {
  vi.spyOn(loader, 'file').mockImplementation(
    async path => (path.endsWith('.sk') ? skeleton : path.endsWith('.swf') ? film : new Map()) as never,
  );
}
/**
 * The canned files arrive through promises alone, so a few microtask turns finish a load without
 * advancing a frame.
 */
const settle = async () => {
  for (let i = 0; i < 5; i++) await Promise.resolve();
};

test('a recycled animation is reset for reuse and never calls its previous owner', async () => {
  withFiles();
  const heard: string[] = [];
  const hear = (what: string) => () => heard.push(what);
  const early = PoolManager.getSkeleton('res/skeleton/1.sk', hear('early'));
  // Recovered before its file arrives, so 'early' must never be heard.
  PoolManager.recoverSkeleton(early);
  const first = PoolManager.getSkeleton('res/skeleton/1.sk', hear('first'));
  // Asked for before the load is done; the action must still take effect afterwards.
  HeroAnimation.play(first, HeroAction.STAND, true);
  await settle();
  expect([heard, (first as Skeleton).clipName, HeroAnimation.getAction(first)]).toEqual([['first'], 'stand', 'stand']);

  stage.addChild(first).pos(5, 5).alpha = 0.5;
  first.on('stopped', first, hear('old'));
  PoolManager.recoverSkeleton(first);
  const again = PoolManager.getSkeleton('res/skeleton/1.sk', hear('again'));
  expect([again === first, again.x, again.alpha, again.parent, again.hasListener('stopped')]).toEqual([
    true,
    0,
    1,
    null,
    false,
  ]);
  // Even for a figure that is already loaded, the callback waits for the next frame, so the caller
  // has its return value first.
  expect(heard).toEqual(['first']);
  frames();
  expect(heard).toEqual(['first', 'again']);
  expect(PoolManager.updateSkeleton(again, 'res/skeleton/1.sk', hear('same'))).toBe(again);
  expect(heard.at(-1)).toBe('same');
  // A different path yields another figure and puts the old one back in the pool, where the next
  // line finds it.
  expect(PoolManager.updateSkeleton(again, 'res/skeleton/2.sk')).not.toBe(again);
  expect(PoolManager.getSkeleton('res/skeleton/1.sk')).toBe(again);
});

test('a movie-clip hero plays the frame range of each action', async () => {
  withFiles();
  const clip = PoolManager.getSkeleton({
    url: 'res/heroswf/901028/901028.swf',
    atlas: 'x',
    resID: 901028,
  }) as MovieClip;
  await settle();
  let stops = 0;
  clip.on('stopped', clip, () => stops++);
  HeroAnimation.play(clip, HeroAction.RUN);
  frames(60);
  // RUN stops once, on frame 44 of the film's 175.
  expect([clip.index, stops]).toEqual([44, 1]);
  HeroAnimation.play(clip, HeroAction.IDLE3);
  frames(60);
  // IDLE3 leaves this clip on the last frame of RUN and causes no further stop.
  expect([clip.index, stops]).toEqual([44, 1]);
});

test('with skeletons off, heroes and the listed exceptions still load', async () => {
  withFiles();
  GameTool.EnableSkeleton = false;
  const urls = ['res/skeleton/901003.sk', 'res/uieffect/skeleton/reqiqiu.sk', 'res/uieffect/skeleton/victory.sk'];
  const figures = urls.map(url => PoolManager.getSkeleton(url));
  // Switched back before the loads settle, so the outcome rests on the flag's value when each
  // figure was requested.
  GameTool.EnableSkeleton = true;
  await settle();
  expect(figures.map(figure => figure.isLoaded)).toEqual([true, true, false]);
});
