import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { log } from '../core/log.ts';
import { Node } from '../display/node.ts';
import { Particles } from '../display/quads.ts';
import { stage } from '../display/stage.ts';
import type { AtlasFile } from '../load/atlas-format.ts';
import { loader } from '../load/loader.ts';
import { findPicture, singlePictures } from '../load/pictures.ts';
import { stubServer } from '../load/testing.ts';
import { Button } from './button.ts';
import { Image } from './image.ts';

/** The files of a fake server. */
const files: Record<string, BodyInit> = {};
const held = new Map<string, () => void>();

/** An image of coloured stripes, each 20 px wide and 10 px high. */
async function stripes(...colors: string[]): Promise<Blob> {
  const canvas = new OffscreenCanvas(20, 10 * colors.length);
  const pen = canvas.getContext('2d')!;
  for (const [i, color] of colors.entries()) {
    pen.fillStyle = color;
    pen.fillRect(0, 10 * i, 20, 10);
  }
  return canvas.convertToBlob();
}

beforeAll(async () => {
  const host = document.body.appendChild(document.createElement('div'));
  host.style.cssText = 'position: fixed; left: 0; top: 0; width: 720px; height: 1280px';
  await stage.start({ width: 720, height: 1280, host });
  loader.on('error', files, () => {});
  const page = { image: 'x/page.png', frames: { 'blue.png': [0, 10, 20, 10] } } as const;
  const atlas: AtlasFile = { scale: 1, pages: [page] };
  const onDemand: AtlasFile = { scale: 1, mipmaps: true, pages: [{ ...page, size: [20, 20] }] };
  const huge: AtlasFile = { scale: 1, pages: [{ ...page, size: [6000, 6000] }] };
  Object.assign(files, {
    'x/red.png': await stripes('red'),
    'x/green.png': await stripes('lime'),
    'x/states.png': await stripes('lime', 'blue'),
    'x/page.png': await stripes('red', 'blue'),
    'res/atlas/y.atlas': JSON.stringify(atlas),
    'res/atlas/z.atlas': JSON.stringify(onDemand),
    'res/atlas/huge.atlas': JSON.stringify(huge),
  });
  stubServer(async path => {
    if (held.has(path)) await new Promise<void>(go => held.set(path, go));
    return new Response(files[path] ?? null, { status: files[path] ? 200 : 404 });
  });
  singlePictures.has = path => !/^(y|z|huge)\//.test(path);
});
afterEach(() => {
  for (const child of [...stage.children]) child.destroy();
  for (const path of Object.keys(files)) loader.release(path);
});

const show = <I extends Image>(image: I, props: Partial<I>): I => stage.addChild(Object.assign(image, props));

const names: Record<string, string> = { '255,0,0': 'red', '0,255,0': 'green', '0,0,255': 'blue', '0,0,0': 'nothing' };

/** The red, green and blue of a point of the stage after the next frame. */
function colorAt(x: number, y: number): number[] {
  stage.frame(performance.now());
  const { gl, resolution } = stage.renderer as unknown as { gl: WebGL2RenderingContext; resolution: number };
  const scale = stage.factor * resolution;
  const pixel = new Uint8Array(4);
  gl.readPixels(x * scale, gl.drawingBufferHeight - y * scale, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return [...pixel.subarray(0, 3)];
}

/** The colour in the middle of an image. */
function seen(image: Image): string {
  const { x, y, width, height } = image.stageBounds();
  return names[colorAt(x + width / 2, y + height / 2).join()]!;
}

test('a picture that loads late never replaces a newer one', async () => {
  held.set('x/red.png', () => {});
  const image = show(new Image(), { skin: 'x/red.png' });
  image.skin = 'x/green.png';
  await expect.poll(() => seen(image)).toBe('green');
  held.get('x/red.png')!();
  held.delete('x/red.png');
  await expect.poll(() => loader.has('x/red.png')).toBe(true);
  expect([seen(image), image.isLoaded]).toEqual(['green', true]);
});

test('the default picture shows while the skin is loading or missing', async () => {
  const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
  const image = show(new Image(), { skin: 'x/none.png', defaultSkin: 'x/red.png' });
  await expect.poll(() => seen(image)).toBe('red');
  expect([warn.mock.calls, image.isLoaded]).toEqual([[['no picture x/none.png']], false]);
  // A skin that is already loaded replaces the default picture at once.
  await loader.file('x/green.png');
  image.defaultSkin = 'x/green.png';
  expect(seen(image)).toBe('green');
  image.skin = 'x/red.png';
  expect([seen(image), image.isLoaded]).toEqual(['red', true]);
  image.skin = '';
  expect(seen(image)).toBe('green');
  warn.mockRestore();
});

test('a picture that is released while shown disappears and reloads', async () => {
  await loader.file('res/atlas/y.atlas');
  const images = [
    show(new Image(), { skin: 'y/blue.png' }),
    show(new Button(), { skin: 'x/states.png', stateNum: 2, selected: true, y: 50 }),
    show(new Image(), { skin: 'x/red.png', sizeGrid: '2,2,2,2', width: 90, height: 40, y: 100 }),
  ];
  const all = () => images.map(seen);
  await expect.poll(all).toEqual(['blue', 'blue', 'red']);
  for (const path of ['x/red.png', 'x/states.png', 'res/atlas/y.atlas']) loader.release(path);
  expect([all(), images[1]!.width]).toEqual([['nothing', 'nothing', 'nothing'], 20]);
  await expect.poll(all).toEqual(['blue', 'blue', 'red']);
});

test('the last frame stays while a picture on demand is decoded, but not for long', async () => {
  await Promise.all(['x/red.png', 'res/atlas/z.atlas'].map(path => loader.file(path)));
  const pixels = await createImageBitmap(files['x/page.png'] as Blob);
  let finish!: (pixels: ImageBitmap) => void;
  const decoding = new Promise<ImageBitmap>(done => {
    finish = done;
  });
  const decode = vi.spyOn(globalThis, 'createImageBitmap').mockReturnValue(decoding);

  stage.frame(performance.now());
  // Time stands still until the first look, which may take long on a busy machine.
  const time = vi.spyOn(performance, 'now').mockReturnValue(performance.now());
  const images = ['x/red.png', 'z/blue.png'].map((skin, i) => show(new Image(), { skin, y: 50 * i }));
  const all = () => images.map(seen);
  expect(all()).toEqual(['nothing', 'nothing']);
  time.mockRestore();
  await expect.poll(all).toEqual(['red', 'nothing']);
  finish(pixels);
  await expect.poll(all).toEqual(['red', 'blue']);
  decode.mockRestore();
});

test('a picture on demand stays in graphics memory until others need the room', async () => {
  await Promise.all(['res/atlas/z.atlas', 'res/atlas/huge.atlas'].map(path => loader.file(path)));
  const decode = vi.spyOn(globalThis, 'createImageBitmap');
  const decoded: number[] = [];
  for (const [skin, color] of [
    ['z/blue.png', 'blue'],
    ['z/blue.png', 'blue'],
    ['huge/blue.png', 'red'],
    ['x/green.png', 'green'],
    ['z/blue.png', 'blue'],
  ] as const) {
    const image = show(new Image(), { skin });
    await expect.poll(() => seen(image)).toBe(color);
    image.destroy();
    decoded.push(decode.mock.calls.length);
  }
  decode.mockRestore();
  expect(decoded).toEqual([1, 1, 2, 3, 4]);
});

test('pictures come back after a lost WebGL context, also those that are decoded on demand', async () => {
  await Promise.all(['x/red.png', 'res/atlas/y.atlas', 'res/atlas/z.atlas'].map(path => loader.file(path)));
  const images = ['x/red.png', 'y/blue.png', 'z/blue.png'].map((skin, i) => show(new Image(), { skin, y: 50 * i }));
  const all = () => images.map(seen);
  await expect.poll(all).toEqual(['red', 'blue', 'blue']);

  const { gl, canvas } = stage.renderer as unknown as { gl: WebGL2RenderingContext; canvas: HTMLCanvasElement };
  const context = gl.getExtension('WEBGL_lose_context')!;
  const next = (event: string) => new Promise(done => canvas.addEventListener(event, done, { once: true }));
  const lost = next('webglcontextlost');
  context.loseContext();
  await lost;
  // A picture that arrives meanwhile is shown afterwards too.
  images.push(show(new Image(), { skin: 'x/green.png', y: 150 }));
  await expect.poll(() => loader.has('x/green.png')).toBe(true);
  const restored = next('webglcontextrestored');
  context.restoreContext();
  await restored;
  await expect.poll(all).toEqual(['red', 'blue', 'blue', 'green']);
});

test('an image that is hidden, shown again or added later keeps its place in the drawing order', async () => {
  await Promise.all(['x/red.png', 'x/green.png', 'res/atlas/y.atlas'].map(path => loader.file(path)));
  const pile = stage.addChild(new Node());
  const add = (skin: string, index = pile.numChildren) => pile.addChildAt(Object.assign(new Image(), { skin }), index);
  const [red, green] = [add('x/red.png'), add('x/green.png')];
  const order: string[] = [];
  for (const change of [
    () => (green.visible = red.visible = false),
    () => (green.visible = true),
    () => (red.visible = true),
    () => add('y/blue.png', 0),
    () => add('y/blue.png'),
    () => (red.zOrder = 1),
    () => add('x/green.png'),
  ]) {
    change();
    order.push(seen(red));
  }
  expect(order).toEqual(['nothing', 'green', 'green', 'green', 'blue', 'red', 'red']);
});

test('a round image leaves its corners empty', async () => {
  await loader.file('res/atlas/y.atlas');
  const round = show(new Image(), { skin: 'y/blue.png', width: 100, height: 100, isRound: true });
  const corner = show(new Image(), { width: 20, height: 20 });
  expect([seen(round), seen(corner)]).toEqual(['blue', 'nothing']);
});

test('the canvas covers a window whose width is no whole number', () => {
  const { canvas } = stage.renderer;
  const host = canvas.parentElement!;
  host.style.width = '411.4px';
  stage.fit();
  expect(canvas.getBoundingClientRect().width).toBeGreaterThanOrEqual(411.4);
  host.style.width = '720px';
  stage.fit();
});

test('a grey node is as sharp as a coloured one on a dense display', () => {
  vi.stubGlobal('devicePixelRatio', 2);
  stage.fit();
  const line = stage.addChild(Object.assign(new Node(), { gray: true }));
  line.graphics.rect(10, 10, 0.5, 20).fill(0xffffff);
  expect([colorAt(10, 20), colorAt(10.5, 20)]).toEqual([
    [255, 255, 255],
    [0, 0, 0],
  ]);
  vi.stubGlobal('devicePixelRatio', 1);
  stage.fit();
});

test('a layer keeps its picture when it gets and loses a draw list of its own', async () => {
  const layer = stage.addChild(Object.assign(new Node(), { x: 100, y: 50, scaleX: 2 }));
  await loader.file('x/red.png');
  const add = (y: number) => layer.addChild(Object.assign(new Image(), { skin: 'x/red.png', y }));
  const images = [add(0)];
  for (const [i, isOwn] of [true, false, true, false].entries()) {
    layer.hasOwnDrawList = isOwn;
    images.push(add(20 * (i + 1)));
    expect(images.map(seen)).toEqual(images.map(() => 'red'));
    expect(names[colorAt(10, 5).join()]).toBe('nothing');
  }
});

test('particles turn and grow around their positions, and vanish when they are shown no more', async () => {
  await loader.file('res/atlas/y.atlas');
  const particles = stage.addChild(Object.assign(new Particles(), { x: 100 }));
  const picture = findPicture('y/blue.png')!;
  // The picture is 20 by 10 px: one lies as it is, the other stands upright at twice its size.
  const lying = { picture, x: 0, y: 100, scale: 1, cos: 1, sin: 0 };
  const upright = { picture, x: 100, y: 100, scale: 2, cos: 0, sin: 1 };
  const at = (...points: [number, number][]) => points.map(([x, y]) => names[colorAt(x, y).join()]);
  particles.show([lying, upright]);
  expect(at([108, 100], [100, 108], [200, 118], [218, 100])).toEqual(['blue', 'nothing', 'blue', 'nothing']);
  particles.show([lying]);
  expect(at([108, 100], [200, 118])).toEqual(['blue', 'nothing']);
});
