// Fonts of drawn letters: a page with every character, and a text that says where each stands.
import type { Texture } from 'pixi.js';
import { fonts } from './fonts.ts';
import type { Face } from './paragraph.ts';
import type { Look } from './pen.ts';

export interface Glyph {
  /** On the page. */
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** From where the character begins, at the top of its line. */
  readonly offsetX: number;
  readonly offsetY: number;
  /** To the next character. */
  readonly advance: number;
  /** Cut from the page once that is here. */
  picture?: Texture;
}

/** What the file says, in px of the page. */
export interface BitmapFontFile {
  /** The font size at which the page is shown px for px. */
  readonly size: number;
  readonly lineHeight: number;
  /** From the top of a line to the foot of its letters. */
  readonly base: number;
  /** The page's file, beside the font's own. */
  readonly page: string;
  readonly glyphs: ReadonlyMap<string, Glyph>;
}

export class BitmapFont {
  readonly name: string;
  readonly file: BitmapFontFile;
  private spacing = 0;

  constructor(name: string, file: BitmapFontFile) {
    this.name = name;
    this.file = file;
  }

  /** Between two characters, in px of the page. It holds for all labels of the font, at once. */
  get letterSpacing(): number {
    return this.spacing;
  }
  set letterSpacing(value: number) {
    if (value === this.spacing) return;
    this.spacing = value;
    fonts.changed();
  }

  /** Whether it can write all of the text. */
  covers(text: string): boolean {
    for (const character of text) if (!this.file.glyphs.has(character) && !/\s/.test(character)) return false;
    return true;
  }
}

/** The live font, or an object that nobody looks at while there is none of that name. */
export const getFont = (name: string): { letterSpacing: number } => fonts.find(name) ?? { letterSpacing: 0 };

/** A bitmap font at the size of a label. */
export class BitmapFace implements Face {
  /** Tints the drawn letters; empty leaves them as they are. */
  readonly color: string;
  readonly scale: number;
  readonly ascent: number;
  readonly descent: number;
  readonly spacing: number;
  private readonly file: BitmapFontFile;

  constructor(font: BitmapFont, look: Pick<Look, 'fontSize' | 'letterSpacing' | 'color'>) {
    const { file } = font;
    this.file = file;
    this.color = look.color;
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
    // A blank that was not drawn is a quarter of the size.
    for (const each of text) width += (this.glyph(each)?.advance ?? this.file.size / 4) * this.scale + this.spacing;
    return width;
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
