// Bitmap fonts: an image (the page) with every character, and a text file that gives each one's rectangle.
import type { Texture } from 'pixi.js';
import { fonts } from './fonts.ts';
import type { Face } from './paragraph.ts';
import type { Look } from './pen.ts';

export interface Glyph {
  /** The glyph's rectangle on the page. */
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** The glyph's offset from the pen position at the top of the line. */
  readonly offsetX: number;
  readonly offsetY: number;
  /** The distance to the next character's pen position. */
  readonly advance: number;
  /** The glyph's texture, set once the page has loaded. */
  picture?: Texture;
}

/** The content of a ".fnt" file, in px of the page. */
export interface BitmapFontFile {
  /** The font size at which the glyphs are shown unscaled. */
  readonly size: number;
  readonly lineHeight: number;
  /** The distance from the top of a line to the baseline. */
  readonly base: number;
  /** The file name of the page, relative to the font file. */
  readonly page: string;
  readonly glyphs: ReadonlyMap<string, Glyph>;
}

export class BitmapFont {
  readonly name: string;
  readonly file: BitmapFontFile;
  /** The texture of the whole page, set once it has loaded. */
  page?: Texture;
  private spacing = 0;

  constructor(name: string, file: BitmapFontFile) {
    this.name = name;
    this.file = file;
  }

  /** The extra space between characters, in px of the page. Changing it updates all labels of this font. */
  get letterSpacing(): number {
    return this.spacing;
  }
  set letterSpacing(value: number) {
    if (value === this.spacing) return;
    this.spacing = value;
    fonts.changed();
  }

  /** Whether the font has a glyph for every character of the text, apart from whitespace. */
  covers(text: string): boolean {
    for (const character of text) if (!this.file.glyphs.has(character) && !/\s/.test(character)) return false;
    return true;
  }
}

/** A loaded bitmap font, for setting its spacing. A throwaway object if none has that name. */
export const getFont = (name: string): { letterSpacing: number } => fonts.find(name) ?? { letterSpacing: 0 };

/** A bitmap font at the size of a label. */
export class BitmapFace implements Face {
  /** The tint of the glyphs; empty keeps their own colours. */
  readonly color: string;
  readonly page: Texture | undefined;
  readonly scale: number;
  readonly ascent: number;
  readonly descent: number;
  readonly spacing: number;
  private readonly file: BitmapFontFile;

  constructor(font: BitmapFont, look: Pick<Look, 'fontSize' | 'letterSpacing' | 'color'>) {
    const { file } = font;
    this.file = file;
    this.color = look.color;
    this.page = font.page;
    this.scale = look.fontSize / file.size;
    this.ascent = file.base * this.scale;
    this.descent = (file.lineHeight - file.base) * this.scale;
    this.spacing = font.letterSpacing * this.scale + look.letterSpacing;
  }

  glyph(character: string): Glyph | undefined {
    return this.file.glyphs.get(character);
  }

  widthOf(text: string): number {
    let width = 0;
    for (const each of text) width += this.advanceOf(this.glyph(each));
    return width;
  }

  /** A space without a glyph is a quarter of the font size wide. */
  advanceOf(glyph: Glyph | undefined): number {
    return (glyph?.advance ?? this.file.size / 4) * this.scale + this.spacing;
  }
}

type Fields = Readonly<Record<string, string>>;

/** Reads a ".fnt" file in its text form. */
export function parseBitmapFont(text: string): BitmapFontFile {
  const lines = text.split('\n').map((line): [string, Fields] => {
    const fields = line.matchAll(/(\w+)=(?:"([^"]*)"|(\S+))/g);
    return [line.split(' ', 1)[0]!, Object.fromEntries(Array.from(fields, ([, key, a, b]) => [key, a ?? b]))];
  });
  const only = (kind: string): Fields => {
    const found = lines.filter(line => line[0] === kind);
    if (found.length !== 1) throw new Error(`a bitmap font needs one line "${kind}", not ${found.length}`);
    return found[0]![1];
  };
  const number = (fields: Fields, key: string): number => {
    const value = Number(fields[key] ?? Number.NaN);
    if (Number.isNaN(value)) throw new Error(`a bitmap font lacks the number "${key}"`);
    return value;
  };
  const common = only('common');
  const chars = lines.filter(([kind]) => kind === 'char');
  return {
    size: Math.abs(number(only('info'), 'size')),
    lineHeight: number(common, 'lineHeight'),
    base: number(common, 'base'),
    page: only('page').file ?? '',
    glyphs: new Map(
      chars.map(([, fields]) => [
        String.fromCodePoint(number(fields, 'id')),
        {
          x: number(fields, 'x'),
          y: number(fields, 'y'),
          width: number(fields, 'width'),
          height: number(fields, 'height'),
          offsetX: number(fields, 'xoffset'),
          offsetY: number(fields, 'yoffset'),
          advance: number(fields, 'xadvance'),
        },
      ]),
    ),
  };
}
