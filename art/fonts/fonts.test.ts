/*
 * Checks the fonts by their finished output, not by the steps that make them. The tests of the
 * joined face write a small woff2 and parse it back, so `woff2.init` has to finish before
 * `createFont` reads the bytes. The test of the bitmap font takes the places of its cells from the
 * rendered description.
 */
import { createFont, woff2 } from 'fonteditor-core';
import { expect, test } from 'vitest';
import { bitmapFont } from './bitmap.ts';
import { joinFace } from './face.ts';

test('the joined face holds each wanted character once, hanzi and letters on one scale', async () => {
  const wanted = '喵一×A9g,é';
  // The cat emoji is asked for as well but left out of `wanted`: a character that neither source
  // font has must simply be missing from the result.
  const bytes = await joinFace(new Set(Array.from(`${wanted}\u{1f63a}`, character => character.codePointAt(0)!)));
  await woff2.init();
  const { glyf, hhea } = createFont(Buffer.from(bytes), { type: 'woff2' }).get();
  const glyphs = new Map(glyf.flatMap(glyph => (glyph.unicode ?? []).map(code => [String.fromCodePoint(code), glyph])));
  expect([...glyphs.keys()].sort()).toEqual([...wanted].sort());
  expect(glyf.filter(glyph => glyph.unicode?.length)).toHaveLength(wanted.length);

  const [cat, capital] = [glyphs.get('喵')!, glyphs.get('A')!];
  // With one decimal, `toBeCloseTo` allows a difference of less than 0.05, so roughly 0.82 to 0.92
  // passes.
  expect(capital.yMax / cat.yMax).toBeCloseTo(0.87, 1);
  // Nothing drawn stands out of its line, or the picture of a text would cut it off.
  for (const { yMin, yMax } of glyphs.values()) {
    expect(yMin).toBeGreaterThan(hhea.descent);
    expect(yMax).toBeLessThan(hhea.ascent);
  }
});

test.each([
  ['both signs that browsers hide a password behind look like the dot of the game', 0x2022, 0x25cf],
  ['both yuan signs look the same', 0xa5, 0xffe5],
])('%s', async (_, first, second) => {
  await woff2.init();
  const { cmap } = createFont(Buffer.from(await joinFace(new Set([first, second]))), { type: 'woff2' }).get();
  expect(cmap[second]).toBeGreaterThan(0);
  // Equal numbers in `cmap` mean one shared glyph, not two that look alike.
  expect(cmap[second]).toBe(cmap[first]);
});

test('a yuan sign is as tall as the digits of its price', async () => {
  await woff2.init();
  const { cmap, glyf } = createFont(Buffer.from(await joinFace(new Set([0xa5, 0x36]))), { type: 'woff2' }).get();
  expect(glyf[cmap[0xa5]!]!.yMax / glyf[cmap[0x36]!]!.yMax).toBeCloseTo(1, 1);
});

test('the cells of a bitmap font lie apart on the page, and its digits are equally wide', async () => {
  const { render } = bitmapFont('x', {
    size: 40,
    characters: `0123456789主人快点击解救喵名关级阶步数`,
    outline: 8,
  });
  const description = Buffer.from((await render())[0]!).toString();
  const [, pageWidth, pageHeight] = description.match(/scaleW=(\d+) scaleH=(\d+)/)!.map(Number);
  const cells = Array.from(
    description.matchAll(/x=(\d+) y=(\d+) width=(\d+) height=(\d+) .*xadvance=(\d+)/g),
    match => {
      const [x, y, width, height, advance] = match.slice(1).map(Number) as [number, number, number, number, number];
      return { x, y, right: x + width, bottom: y + height, advance };
    },
  );
  // Ten digits and fourteen hanzi.
  expect(cells).toHaveLength(24);
  for (const [i, a] of cells.entries()) {
    expect(a.right <= pageWidth! && a.bottom <= pageHeight!).toBe(true);
    for (const b of cells.slice(i + 1))
      expect(a.right <= b.x || b.right <= a.x || a.bottom <= b.y || b.bottom <= a.y).toBe(true);
  }
  // Cells keep the order of `characters`, so the first ten are the digits.
  expect(new Set(cells.slice(0, 10).map(cell => cell.advance)).size).toBe(1);
});
