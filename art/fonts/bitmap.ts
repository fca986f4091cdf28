// Bitmap fonts for coloured and outlined numbers: a picture with all characters, and a file with their places.

import { encode, picture, rasterize, toSvg } from '../kit/picture.ts';
import type { Product } from '../kit/product.ts';
import { type Lettering, text, textWidth } from '../kit/text.ts';

export interface BitmapFont extends Lettering {
  /** Px of the page for a label of this font size. Labels are shown smaller, on dense screens up to this size. */
  size: number;
  characters: string;
  /** More or less room between two characters, in px of the page. */
  gap?: number;
}

const PAGE = 1024;
const DIGITS = '0123456789';

/** Rows of characters, left to right, with room for outline and foot round each. */
function arrange({ size, characters, outline = 0, drop = 0, gap = 0 }: BitmapFont) {
  const rim = Math.ceil(outline / 2 + size * 0.04);
  // A character's outline must not bite into the one before it.
  const apart = outline * 0.4 - size * 0.03 + gap;
  const height = Math.ceil(size * 1.12) + 2 * rim + drop;
  // Digits are as wide as each other, or a rolling number trembles.
  const digit = Math.max(...[...DIGITS].map(character => textWidth(character, size)));
  let [x, y] = [0, 0];
  const glyphs = [...characters].map(character => {
    const ink = textWidth(character, size);
    const advance = DIGITS.includes(character) ? digit : ink;
    const width = Math.ceil(advance) + 2 * rim;
    if (x + width > PAGE) [x, y] = [0, y + height + 1];
    const glyph = { character, x, y, width, advance: Math.round(advance + apart) };
    x += width + 1;
    return glyph;
  });
  return { glyphs, rim, height, pageHeight: y + height, pageWidth: y ? PAGE : x };
}

/** "res/font/<name>.fnt" with its page beside it. */
export function bitmapFont(name: string, font: BitmapFont): Product {
  const { size } = font;
  const { glyphs, rim, height, pageWidth, pageHeight } = arrange(font);
  const base = Math.round(size * 0.92);
  const drawing = glyphs
    .map(({ character, x, y, width }) => text(x + width / 2, y + rim + base, character, size, font))
    .join('');
  const description = [
    `info face="${name}" size=${size} bold=0 italic=0 charset="" unicode=1 stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing=1,1 outline=0`,
    `common lineHeight=${Math.round(size * 1.12)} base=${base} scaleW=${pageWidth} scaleH=${pageHeight} pages=1 packed=0`,
    `page id=0 file="${name}.png"`,
    `chars count=${glyphs.length}`,
    ...glyphs.map(
      ({ character, x, y, width, advance }) =>
        `char id=${character.codePointAt(0)} x=${x} y=${y} width=${width} height=${height} xoffset=${-rim} yoffset=${-rim} xadvance=${advance} page=0 chnl=15`,
    ),
    '',
  ].join('\n');
  const svg = toSvg(picture(pageWidth, pageHeight, drawing));
  return {
    paths: [`res/font/${name}.fnt`, `res/font/${name}.png`],
    key: description + svg,
    weight: (pageWidth * pageHeight) / 1e4,
    render: async () => [Buffer.from(description), await encode(rasterize(svg))],
  };
}
