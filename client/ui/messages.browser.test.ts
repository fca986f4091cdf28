/*
 * Checks the short-lived messages of the screen manager: toasts, the busy overlay and tooltips.
 * The tests call the manager as a screen would and then read the children of the layer concerned.
 * They share these layers, so each test starts only after the cleanup has closed all layers and
 * waited. The exact waits matter, because toasts appear and vanish on a timetable.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { Node } from '../engine/display/node.ts';
import { stage } from '../engine/display/stage.ts';
import type { Label } from '../engine/text/label.ts';
import { tap } from '../engine/widgets/testing.ts';
import { common } from './common/index.ts';
import { advanceTime, startTestScreens } from './testing.ts';
import { UIManager } from './UIManager.ts';

beforeAll(() => {
  startTestScreens();
  for (const entry of common.screens!) UIManager.registerViewData(entry);
});
// The long wait lets toasts that are still queued or shown run out before the next test.
afterEach(async () => {
  UIManager.closeLayer(UIManager.allLayers);
  await advanceTime(3000);
});

const toasts = () =>
  UIManager.toastLayer.children.map(view => (view as unknown as { lab_content: Label }).lab_content.text);

test('toasts appear one by one without duplicates, eight at most, and queued ones take freed slots', async () => {
  // The string has eleven characters, and the last repeats the first, so there are ten different
  // toasts.
  for (const text of [...'一二三四五六七八九十一']) UIManager.showToast(text);
  await advanceTime(50);
  expect(toasts()).toEqual(['一']);
  await advanceTime(150);
  // This text is still on show, so the call adds nothing.
  UIManager.showToast('一');
  expect(toasts()).toHaveLength(2);
  await advanceTime(800);
  expect(toasts()).toEqual([...'一二三四五六七八']);
  await advanceTime(1200);
  expect(toasts()).toContain('九');
  const [fifth, ninth] = ['五', '九'].map(text => UIManager.toastLayer.children[toasts().indexOf(text)]);
  const place = (view: unknown) => (view as { box_text: Node }).box_text.y;
  // The ninth toast took the slot that the first one had left, four slots of 54 pixels above the
  // fifth.
  expect(place(fifth) - place(ninth)).toBe(4 * 54);
  await advanceTime(3000);
  expect(toasts()).toEqual([]);
});

test('a toast of two lines stays within its strip, and the next one stands below it', async () => {
  UIManager.showToast('未知错误\n喵星代号9');
  UIManager.showToast('喵');
  await advanceTime(500);
  const [tall, next] = UIManager.toastLayer.children as unknown as { box_text: Node; lab_content: Label }[];
  expect(tall!.box_text.height).toBeGreaterThan(tall!.lab_content.height);
  expect(next!.box_text.y).toBeGreaterThanOrEqual(tall!.box_text.y + tall!.box_text.height);
});

test('the busy overlay stays until every caller has released it, and closes no alert', async () => {
  const { loadingLayer, alertLayer } = UIManager;
  UIManager.showAlert('喵');
  const states: number[] = [];
  // The second flag resets the count to one hold. The sixth step holds once, the seventh would
  // make it two but resets it to one, so the last release closes the overlay. The surplus release
  // in the fifth step must not push the count below zero, or the sixth would show nothing.
  const steps: [boolean, boolean?][] = [[true], [true], [false], [false], [false], [true], [true, true], [false]];
  for (const [isHeld, isReset] of steps) {
    UIManager.toggleSimpleLoading(isHeld, { content: '喵' }, isReset);
    await advanceTime(50);
    states.push(loadingLayer.numChildren);
  }
  expect([states, alertLayer.numChildren]).toEqual([[1, 1, 1, 0, 0, 1, 1, 0], 1]);

  const end = UIManager.startSimpleLoading('喵');
  UIManager.toggleSimpleLoading(true, null, true);
  // The reset has discarded the hold that `end` belongs to, so this call must not release the new
  // one.
  end();
  await advanceTime(50);
  expect(loadingLayer.numChildren).toBe(1);
  UIManager.toggleSimpleLoading(false);
});

test('a control shows its tooltip when tapped, until its screen closes', async () => {
  const { secondLayer, tipLayer } = UIManager;
  const bag = secondLayer.addChild(new Node());
  const icon = bag.addChild(Object.assign(new Node(), { width: 50, height: 50 }));
  UIManager.addTipText(icon, '攻击');
  // Replaces the first text, so a tap opens one tooltip and not two.
  UIManager.addTipText(icon, '防御');
  tap(20, 20);
  await advanceTime(50);
  const [tip] = tipLayer.children as unknown as [{ lab_content: Label }];
  expect([tipLayer.numChildren, tip.lab_content.text]).toEqual([1, '防御']);
  tap(20, 20);
  await advanceTime(50);
  // The second tap puts a new tooltip in place of the old one.
  expect([tipLayer.numChildren, tipLayer.children[0] === (tip as unknown)]).toEqual([1, false]);
  stage.input.press(600, 600);
  await advanceTime(50);
  expect(tipLayer.numChildren).toBe(0);
  // Removing by the parent also covers the icon inside it.
  UIManager.removeTip(bag);
  tap(20, 20);
  await advanceTime(50);
  expect(tipLayer.numChildren).toBe(0);
});
