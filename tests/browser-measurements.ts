// What the browser benchmarks measure with: the script time of a frame, its draw calls, and the memory in use.
import { type Container, Sprite, type Texture } from 'pixi.js';
import { stage } from '../client/engine/display/stage.ts';
import { median } from '../tools/figures.ts';

const FRAMES = 30_000;
/** The first frames run before the browser has optimised the code, and are not counted. */
const WARM_UP_FRAMES = 18_000;
export const BYTES_PER_PIXEL = 4;

type Scene = (frame: number) => void;
/** What one frame of a scene costs. */
interface Cost {
  ms: number;
  calls: number;
  /** The time as a multiple of the second scene's, compared round by round so that load affects both alike. */
  ratio: number;
}

/** Copies what is shown as bare sprites: the same pictures at the same places. */
export function copySprites(from: readonly Container[], into: Container): Sprite[] {
  const found: Sprite[] = [];
  const visit = (each: Container) => {
    if (!each.visible) return;
    const { texture } = each as { texture?: Texture };
    if (texture) {
      const copy = into.addChild(new Sprite(texture));
      copy.setFromMatrix(each.worldTransform);
      found.push(copy);
    }
    each.children.forEach(visit);
  };
  from.forEach(visit);
  return found;
}

/**
 * Script time only: the graphics card gets nothing to do. The clock is too coarse for single frames, and the
 * machine's load varies: rounds alternate, and the median of each is taken. A round must be long enough to hold all that
 * happens in the scenes. Promises settle between the frames, because a scene waits on one even for a file that is loaded.
 */
export async function compare(scenes: [Scene, Scene], roundFrames = 200): Promise<[Cost, Cost]> {
  const costs = scenes.map(draw => {
    // Once for real, so that all textures and programs are there.
    draw(0);
    return { times: [] as number[], calls: 0 };
  });
  await withoutDrawing(async drawCalls => {
    // What the preparations have left behind, such as a long film, is not the scenes' garbage.
    collectGarbage();
    for (let round = 0; round < FRAMES / roundFrames; round++) {
      for (const [i, draw] of scenes.entries()) {
        drawCalls.count = 0;
        const start = performance.now();
        for (let frame = 0; frame < roundFrames; frame++) await draw(round * roundFrames + frame);
        costs[i]!.times.push((performance.now() - start) / roundFrames);
        costs[i]!.calls = Math.round(drawCalls.count / roundFrames);
      }
    }
  });
  const warmUpRounds = WARM_UP_FRAMES / roundFrames;
  return costs.map(({ times, calls }) => ({
    ms: median(times.slice(warmUpRounds)),
    calls,
    ratio: median(times.map((ms, round) => ms / costs[1]!.times[round]!).slice(warmUpRounds)),
  })) as [Cost, Cost];
}

/**
 * Runs `work` while all WebGL functions do nothing, and counts the draw calls for it. Only those that create an object
 * still do, or PixiJS would try again in each frame.
 */
export async function withoutDrawing<T>(work: (drawCalls: { count: number }) => Promise<T>): Promise<T> {
  const { gl } = stage.renderer as unknown as { gl: WebGL2RenderingContext };
  const drawCalls = { count: 0 };
  const silent = gl as unknown as Record<string, unknown>;
  for (const name in gl)
    if (typeof silent[name] === 'function' && !name.startsWith('create')) silent[name] = () => null;
  gl.drawElements = () => {
    drawCalls.count++;
  };
  const result = await work(drawCalls);
  // Remove the stand-ins, so that the context's real functions apply again.
  for (const name in gl) if (Object.hasOwn(gl, name)) delete silent[name];
  return result;
}

export const collectGarbage = () => (window as unknown as { gc(): void }).gc();

/**
 * The bytes of the heap without any garbage. A forced collection may only finish one that the browser has already begun,
 * which keeps whatever was allocated since then, so collections are repeated until one frees nothing.
 */
function liveHeapBytes(): number {
  const collect = () => {
    collectGarbage();
    return (performance as unknown as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize;
  };
  let least = collect();
  for (let bytes = collect(); bytes < least; bytes = collect()) least = bytes;
  return least;
}

/** The bytes of the heap, after a full garbage collection, and of the textures. */
export function memoryUse(): { heap: number; textures: number } {
  const { managedTextures } = stage.renderer.texture as unknown as {
    managedTextures: readonly (Texture['source'] | null)[];
  };
  return {
    heap: liveHeapBytes(),
    textures: managedTextures.reduce(
      (sum, source) => sum + (source ? source.pixelWidth * source.pixelHeight * BYTES_PER_PIXEL : 0),
      0,
    ),
  };
}
