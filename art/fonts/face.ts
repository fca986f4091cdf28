// The game's own face: hanzi of one font and letters of another, joined on one baseline.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { createFont, type TTF, woff2 } from 'fonteditor-core';

const SOURCES = {
  hanzi: '@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf',
  latin: '@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf',
};

/** Hanzi of few strokes are drawn too thin for a screen: how far their edges move outwards, in thousandths of the size. Dense ones would clog. */
const growth = (outline: number) => Math.max(0, 13.5 - outline / 900);
/** Letters as tall as the hanzi feel beside them. Pictures write with the same figures. */
const LATIN_SCALE = 1.08;
const LATIN_RISE = 10;
/** Half of the line above and half below the middle of a hanzi, so that a centred text looks centred. */
const ASCENT = 930;
const DESCENT = -210;

/** Browsers hide a password behind one of these, and the game draws the first. They look the same, whichever it is. */
const PASSWORD_DOTS = [0x2022, 0x25cf];
/** ¥ and ￥. The font of the hanzi draws both so small that a price is hard to read, so both get the sign of the letters. */
const YUAN_SIGNS = [0xa5, 0xffe5];
const SHARED_GLYPHS = [PASSWORD_DOTS, YUAN_SIGNS];

const isLatin = (code: number) => code < 0x7f || (code >= 0xc0 && code < 0x250) || YUAN_SIGNS.includes(code);

function glyphsOf(source: keyof typeof SOURCES, wanted?: ReadonlySet<number>) {
  const bytes = readFileSync(createRequire(import.meta.url).resolve(SOURCES[source]));
  const font = createFont(bytes, { type: 'ttf', compound2simple: true, ...(wanted && { subset: [...wanted] }) });
  const data = font.get();
  const [blank, ...glyphs] = data.glyf;
  const kept = glyphs.flatMap(glyph => {
    const unicode = (glyph.unicode ?? []).filter(
      code => isLatin(code) === (source === 'latin') && (!wanted || wanted.has(code)),
    );
    const shared = SHARED_GLYPHS.find(([first]) => unicode.includes(first!));
    return unicode.length ? [{ ...glyph, unicode: shared ?? unicode }] : [];
  });
  return { font, data, blank: blank!, glyphs: kept };
}

/** Moves every point outwards along the middle of its two edges: ink stands to the right of an outline's way. */
function grow(contour: TTF.Contour, by: number): TTF.Contour {
  const points = contour.filter((point, i) => {
    const next = contour[(i + 1) % contour.length]!;
    return point.x !== next.x || point.y !== next.y;
  });
  return points.map((point, i) => {
    const before = points[(i + points.length - 1) % points.length]!;
    const after = points[(i + 1) % points.length]!;
    const [inX, inY] = unit(point.x - before.x, point.y - before.y);
    const [outX, outY] = unit(after.x - point.x, after.y - point.y);
    // A sharp corner would run away; it stops at twice the distance.
    const reach = by / Math.max(0.5, 1 + inX * outX + inY * outY);
    return { ...point, x: Math.round(point.x - (inY + outY) * reach), y: Math.round(point.y + (inX + outX) * reach) };
  });
}
const around = (contour: TTF.Contour) =>
  contour.reduce((sum, point, i) => {
    const next = contour[(i + 1) % contour.length]!;
    return sum + Math.hypot(next.x - point.x, next.y - point.y);
  }, 0);
function unit(x: number, y: number): [number, number] {
  const length = Math.hypot(x, y) || 1;
  return [x / length, y / length];
}

function reshape(glyph: TTF.Glyph, change: (contour: TTF.Contour) => TTF.Contour, widen = 1): TTF.Glyph {
  const contours = (glyph.contours ?? []).map(change);
  const xs = contours.flat().map(point => point.x);
  const ys = contours.flat().map(point => point.y);
  const xMin = xs.length ? Math.min(...xs) : 0;
  return {
    ...glyph,
    contours,
    xMin,
    leftSideBearing: xMin,
    xMax: xs.length ? Math.max(...xs) : 0,
    yMin: ys.length ? Math.min(...ys) : 0,
    yMax: ys.length ? Math.max(...ys) : 0,
    advanceWidth: Math.round(glyph.advanceWidth * widen),
  };
}

/** A web font (woff2) of the wanted code points, or of all there are. */
export async function joinFace(wanted?: ReadonlySet<number>) {
  const hanzi = glyphsOf('hanzi', wanted);
  const latin = glyphsOf('latin', wanted);
  const { data, font } = hanzi;
  data.glyf = [
    hanzi.blank,
    ...hanzi.glyphs.map(glyph => {
      const by = growth((glyph.contours ?? []).reduce((sum, contour) => sum + around(contour), 0));
      return reshape(glyph, contour => grow(contour, by));
    }),
    ...latin.glyphs.map(glyph =>
      reshape(
        glyph,
        contour =>
          contour.map(point => ({
            ...point,
            x: Math.round(point.x * LATIN_SCALE),
            y: Math.round(point.y * LATIN_SCALE) + LATIN_RISE,
          })),
        LATIN_SCALE,
      ),
    ),
  ];
  data.name = {
    ...data.name,
    copyright: `${data.name.copyright}; ${latin.data.name.copyright}`,
    fontFamily: 'fzcy',
    fontSubFamily: 'Regular',
    uniqueSubFamily: 'fzcy',
    fullName: 'fzcy',
    postScriptName: 'fzcy',
  };
  Object.assign(data.hhea, { ascent: ASCENT, descent: DESCENT, lineGap: 0 });
  Object.assign(data['OS/2'], {
    sTypoAscender: ASCENT,
    sTypoDescender: DESCENT,
    sTypoLineGap: 0,
    usWinAscent: ASCENT,
    usWinDescent: -DESCENT,
  });
  font.set(data);
  await woff2.init();
  return new Uint8Array(font.write({ type: 'woff2', toBuffer: true }) as Buffer);
}
