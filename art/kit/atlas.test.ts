import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import sharp from 'sharp';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import type { AtlasFile } from '../../client/engine/load/atlas-format.ts';
import { atlas, type Pictures } from './atlas.ts';
import { flat, oval, solid, star } from './draw.ts';
import { centred, rasterize, standing, toSvg } from './picture.ts';
import type { Product } from './product.ts';
import { caption } from './text.ts';

const warnings = vi.spyOn(console, 'warn').mockReturnValue();
beforeEach(() => void warnings.mockClear());

interface Seen {
  width: number;
  height: number;
  /** Of the pixels that show, as text to compare. */
  colors: (x: number, y: number) => string;
}
const seen = ({ width, height, data }: { width: number; height: number; data: Buffer }): Seen => ({
  width,
  height,
  colors: (x, y) => {
    const at = (y * width + x) * 4;
    return data[at + 3] ? data.subarray(at, at + 4).toString('hex') : '';
  },
});

/** Reads an atlas as the game does: each picture's place, and what stands there. */
async function read({ render }: Product) {
  const [json, ...images] = await render();
  const { pages } = JSON.parse(Buffer.from(json!).toString()) as AtlasFile;
  const sheets = await Promise.all(
    images.map(async bytes => {
      const { data, info } = await sharp(bytes).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
      return seen({ ...info, data });
    }),
  );
  return pages.flatMap(({ frames }, i) =>
    Object.entries(frames).map(
      ([name, [x, y, width, height, left = 0, top = 0, fullWidth = width, fullHeight = height]]) => ({
        name,
        place: `${i} ${x} ${y}`,
        width: fullWidth,
        height: fullHeight,
        colors: (atX: number, atY: number) => {
          const isIn = atX >= left && atX < left + width && atY >= top && atY < top + height;
          return isIn ? sheets[i]!.colors(x + atX - left, y + atY - top) : '';
        },
      }),
    ),
  );
}

test('an atlas gives back every picture as it was drawn, in order, and stores equal ones once', async () => {
  const pictures: Pictures = Object.fromEntries(
    Array.from({ length: 60 }, (_, i) => {
      const [width, height] = [20 + ((i * 34) % 180), 20 + ((i * 58) % 140)];
      const color = `#${(0x335577 + i * 40503).toString(16).slice(-6)}`;
      const drawing = i % 3 ? solid(star(0, 0, height / 2.4, height / 5), color) : flat(oval(width / 5, 0, 8), color);
      return [`p${(i * 7) % 60}`, centred(width, height, drawing)];
    }),
  );
  const found = await read(atlas('test', { ...pictures, twin: pictures.p7! }));
  expect(found.map(({ name }) => name)).toEqual([...Object.keys(pictures), 'twin'].map(name => `${name}.png`));
  expect(found.at(-1)!.place).toBe(found.find(({ name }) => name === 'p7.png')!.place);
  expect(new Set(found.map(({ place }) => place)).size).toBe(60);

  for (const { name, width, height, colors } of found.slice(0, -1)) {
    const drawn = seen(rasterize(toSvg(pictures[name.slice(0, -4)]!, 1.5)));
    expect([width, height]).toEqual([drawn.width, drawn.height]);
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++)
        if (colors(x, y) !== drawn.colors(x, y)) expect.fail(`${name} differs at ${x}, ${y}`);
    }
  }
});

test('a painted file takes the place of a drawing, at its size', async () => {
  const files = join(import.meta.dirname, '../files/res');
  mkdirSync(files, { recursive: true });
  const folder = mkdtempSync(join(files, 'test-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const drawn = atlas(basename(folder), { a: centred(20, 20, flat(oval(0, 0, 8), '#0000ff')) });
  const painting = sharp({ create: { width: 90, height: 90, channels: 4, background: '#ff0000' } });
  writeFileSync(join(folder, 'a.png'), await painting.png().toBuffer());
  const painted = atlas(basename(folder), { a: centred(20, 20, flat(oval(0, 0, 8), '#0000ff')) });

  expect(painted.key).not.toBe(drawn.key);
  const [picture] = await read(painted);
  expect([picture!.width, picture!.height, picture!.colors(0, 0)]).toEqual([30, 30, 'ff0000ff']);
});

test('the build names what is cut at its frame, and icons that look alike', async () => {
  const ball = (x: number, color: string) => flat(oval(x, 0, 20), color);
  const icons = {
    red: centred(80, 80, ball(0, '#ff0000')),
    cut: centred(80, 80, ball(30, '#00a000')),
    moved: standing(ball(300, '#0000ff'), 80),
    alsoRed: centred(80, 80, ball(0, '#f80000')),
  };
  await atlas('test', icons, { distinct: true }).render();
  expect(warnings.mock.calls.flat()).toEqual([
    'res/test/cut.png is cut at the edge of its frame.',
    'res/test/red.png looks like alsoRed.png.',
  ]);
});

test('no picture is built with a character missing from its text', () => {
  expect(() => caption(0, 0, '喵﷽', 30)).toThrow('No face has "﷽"');
});
