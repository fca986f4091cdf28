// The gallery steps the game's frames itself and draws none of them. Game time runs in large steps, and all but stands
// still while files or answers are on their way, so that a busy machine changes nothing about what a picture shows.
import { clock } from '../../client/engine/core/clock.ts';
import { placeAll } from '../../client/engine/display/placement.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { loader } from '../../client/engine/load/loader.ts';
import { isUploading } from '../../client/engine/load/picture-source.ts';
import { SocketManager } from '../../client/net/SocketManager.ts';
import { elapsedMs } from '../../tools/figures.ts';

const FRAME_MS = 50;
/** The time after which a file, an answer or a screen counts as lost. */
const STUCK_MS = 30_000;
/** Game time that `until` waits: longer than a fight. */
const UNTIL_LIMIT_MS = 180_000;

/** The script time of the slowest frame or opening call, for the benchmark, which resets it. */
export const frameTimes = { slowestMs: 0 };

export function takeOverFrames(): void {
  stage.frame = () => {};
  Object.defineProperty(clock, 'real', { get: () => clock.now });
}

const GRAPHICS_CALLS = [
  'clear',
  'drawArrays',
  'drawElements',
  'texImage2D',
  'texSubImage2D',
  'generateMipmap',
  'blitFramebuffer',
];

/** From now on drawing runs all of its script, but the graphics calls do nothing. */
export function skipGraphicsCalls(): void {
  const { gl } = stage.renderer as unknown as { gl: Record<string, unknown> };
  for (const name of GRAPHICS_CALLS) gl[name] = () => {};
}

const channel = new MessageChannel();
/** Lets the page handle what has arrived, without the 4 ms that a timer would take. */
const nextTask = () =>
  new Promise(done => {
    channel.port1.onmessage = done;
    channel.port2.postMessage(0);
  });

export function timed(run: () => void): void {
  frameTimes.slowestMs = Math.max(frameTimes.slowestMs, elapsedMs(run));
}

/** Runs one frame. Nothing arrives from the server before it. */
export function step(ms: number): void {
  timed(() => {
    clock.step(clock.now + ms);
    placeAll();
  });
}

const isWaiting = () => loader.isBusy || isUploading() || SocketManager.getReqNumber() > 0;

async function waitWhile(isBusy: () => boolean): Promise<void> {
  for (const end = performance.now() + STUCK_MS; isBusy(); step(0.01)) {
    if (performance.now() > end)
      throw new Error(loader.isBusy ? 'a file does not arrive' : 'an answer does not arrive');
    await new Promise(done => setTimeout(done, 4));
  }
}

async function frame(): Promise<void> {
  await nextTask();
  await waitWhile(isWaiting);
  step(FRAME_MS);
}

/** Until the game has heard all that the server has sent so far. */
export async function catchUp(): Promise<void> {
  let isAnswered = false;
  SocketManager.sendMsg('c2s_heartbeat_req', {}, () => {
    isAnswered = true;
  });
  await waitWhile(() => !isAnswered);
}

export async function wait(ms: number): Promise<void> {
  for (let passed = 0; passed < ms; passed += FRAME_MS) await frame();
  await waitWhile(isWaiting);
  step(0);
}

/** `obstacle` tells what is not yet as it should be, and nothing once all is. */
export async function until(obstacle: () => string | undefined): Promise<void> {
  const gameEnd = clock.now + UNTIL_LIMIT_MS;
  for (let reason = obstacle(); reason; reason = obstacle()) {
    if (clock.now > gameEnd) throw new Error(reason);
    await frame();
  }
}

/**
 * For the sign-in, whose steps the game does not count as requests: game time runs no faster than real time. The limit
 * is game time too, so that a busy machine has longer.
 */
export async function untilInRealTime(isDone: () => boolean, what: string): Promise<void> {
  for (const end = clock.now + STUCK_MS; !isDone(); step(10)) {
    if (clock.now > end) throw new Error(`${what} does not come`);
    await new Promise(done => setTimeout(done, 10));
  }
}
