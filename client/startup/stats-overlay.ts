/*
 * Draws a small panel of frame statistics over the page, renewed about once a second. `measure`
 * runs on each clock move and adds to `panel`, which is also the key under which its callback is
 * cancelled.
 */
import { clock } from '../engine/core/clock.ts';
import { tweens } from '../engine/core/tween.ts';

const panel = { box: undefined as HTMLElement | undefined, frames: 0, since: 0, spent: 0 };

/** Shows or hides the debug overlay with the frame rate, frame time and tween count. */
export function showStatsOverlay(on: boolean): void {
  // Clearing first means that switching on twice leaves one panel and one callback.
  panel.box?.remove();
  clock.cancelAll(panel);
  if (!on) return;
  panel.box = document.createElement('pre');
  panel.box.style.cssText =
    'position: fixed; left: 0; top: 100px; margin: 0; padding: 4px 8px; background: #0009; color: #fff; pointer-events: none';
  document.body.append(panel.box);
  clock.eachMove(panel, measure);
}

function measure(): void {
  panel.frames++;
  panel.spent += clock.real - clock.now;
  const elapsed = clock.now - panel.since;
  if (elapsed < 1000) return;
  // For example, 60 frames in 1,200 ms read as 50 frames/s.
  const perSecond = (panel.frames * 1000) / elapsed;
  panel.box!.textContent = `${perSecond.toFixed(0)} frames/s\n${(panel.spent / panel.frames).toFixed(1)} ms a frame\n${tweens.count} tweens`;
  Object.assign(panel, { frames: 0, spent: 0, since: clock.now });
}
