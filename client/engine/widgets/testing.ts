// Test helpers that step frames and simulate a finger on a stage without a page.
import { clock } from '../core/clock.ts';
import { placeAll } from '../display/placement.ts';
import { stage } from '../display/stage.ts';

const FRAME = 1000 / 60;
const PAUSE_MS = 800;

export function frames(count = 1): void {
  for (let i = 0; i < count; i++) {
    clock.step(clock.now + FRAME);
    placeAll();
  }
}

/** Lets so much time pass that the next tap does not count as a hasty one. */
export function pause(): void {
  clock.step(clock.now + PAUSE_MS);
}

export function tap(x: number, y: number): void {
  stage.input.press(x, y);
  stage.input.release(x, y);
}

/** Presses at a point and makes one move each frame, without releasing. */
export function drag(x: number, y: number, ...moves: [x: number, y: number][]): void {
  stage.input.press(x, y);
  for (const [dx, dy] of moves) {
    stage.input.move(stage.input.at.x + dx, stage.input.at.y + dy);
    frames();
  }
}

export function lift(): void {
  stage.input.release(stage.input.at.x, stage.input.at.y);
}

export function clearStage(): void {
  for (const child of [...stage.children]) child.destroy();
  stage.size(720, 1280);
  stage.factor = 1;
  pause();
}
