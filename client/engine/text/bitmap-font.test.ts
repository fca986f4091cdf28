/*
 * Parses a small font text with two glyphs and compares its measurements with numbers worked out
 * by hand. No page image is loaded, because measuring needs only the metrics. The last test adds
 * its font to the shared `fonts` registry, so it compares versions by difference.
 */
import { expect, test } from 'vitest';
import { BitmapFace, BitmapFont, getFont, parseBitmapFont } from './bitmap-font.ts';
import { fonts } from './fonts.ts';

const FILE = `info face="small" size=-40 bold=0
common lineHeight=45 base=37 scaleW=90 scaleH=57 pages=1 packed=0
page id=0 file="small $1.png"
chars count=2
char id=49 x=0 y=1 width=39 height=57 xoffset=-6 yoffset=-5 xadvance=30 page=0 chnl=15
char id=21517   x=40    y=0     width=46    height=57    xoffset=-6    yoffset=-6    xadvance=40    page=0  chnl=15
`;

test('a font file is parsed and its texts are measured', () => {
  const file = parseBitmapFont(FILE);
  expect([file.size, file.page]).toEqual([40, 'small $1.png']);
  expect(file.glyphs.get('1')).toEqual({ x: 0, y: 1, width: 39, height: 57, offsetX: -6, offsetY: -5, advance: 30 });
  const font = new BitmapFont('small', file);
  expect(['1 名\n1', '2名'].map(text => font.covers(text))).toEqual([true, false]);
  const half = new BitmapFace(font, { fontSize: 20, letterSpacing: 0, color: '' });
  // The scale is 20 / 40 = 0.5. The advances 30 and 40 and the blank's 40 / 4 = 10 make 80, halved
  // to 40.
  expect([half.widthOf('1名 '), half.ascent, half.descent]).toEqual([40, 18.5, 4]);
});

test('a broken font file reports what it lacks', () => {
  expect(() => parseBitmapFont('<html>')).toThrow('"common"');
  expect(() => parseBitmapFont(FILE.replace('xadvance=30', ''))).toThrow('"xadvance"');
});

test("a font's letter spacing applies to its labels, and setting it on a missing font does nothing", () => {
  const font = new BitmapFont('small', parseBitmapFont(FILE));
  fonts.add(font);
  const { version } = fonts;
  getFont('small').letterSpacing = 5;
  getFont('small').letterSpacing = 5;
  getFont('none').letterSpacing = 5;
  // Only the first assignment of 5 raises the version. The width is 2 × (30 + 5 + 1) = 72.
  expect([
    fonts.version - version,
    new BitmapFace(font, { fontSize: 40, letterSpacing: 1, color: '' }).widthOf('11'),
  ]).toEqual([1, 72]);
});
