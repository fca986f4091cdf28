// Text drawn into pictures, as outlines: hanzi in one face, digits and letters in a rounder, heavier one.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import opentype, { type Font } from 'opentype.js';
import { INK, newId, round } from './draw.ts';

const load = (file: string) => {
  const bytes = readFileSync(createRequire(import.meta.url).resolve(file));
  const buffer = bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.length) as ArrayBuffer;
  // With `lowMemory` it reads a glyph when it is asked for, instead of all thousands at once.
  return opentype.parse(buffer, { lowMemory: true });
};
let faces: { hanzi: Font; latin: Font } | undefined;
const loaded = () => {
  faces ??= {
    hanzi: load('@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf'),
    latin: load('@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf'),
  };
  return faces;
};

/** Outlines of one character at size 100, and its width. */
const glyphs = new Map<string, { commands: readonly Record<string, number | string>[]; width: number }>();
function glyph(character: string, text: string) {
  let known = glyphs.get(character);
  if (!known) {
    const isLatin = character <= '~';
    const font = isLatin ? loaded().latin : loaded().hanzi;
    const found = font.charToGlyph(character);
    if (found.index === 0) throw new Error(`No face has "${character}", which a picture writes in "${text}".`);
    const size = isLatin ? 108 : 100;
    known = {
      commands: found.getPath(0, isLatin ? -1 : 0, size).commands as unknown as Record<string, number | string>[],
      width: (found.advanceWidth! / font.unitsPerEm) * size,
    };
    glyphs.set(character, known);
  }
  return known;
}

function layout(text: string, size: number, track: number) {
  const k = size / 100;
  let x = 0;
  let path = '';
  for (const character of text) {
    const { commands, width } = glyph(character, text);
    for (const command of commands) {
      path += command.type;
      for (const axis of ['x1', 'y1', 'x2', 'y2', 'x', 'y'] as const) {
        const value = command[axis];
        if (value !== undefined) path += `${round((value as number) * k + (axis[0] === 'x' ? x : 0))} `;
      }
    }
    x += width * k + track;
  }
  return { path, width: Math.max(0, x - track) };
}
export const textWidth = (text: string, size: number) => layout(text, size, 0).width;

export interface Lettering {
  fill?: string;
  /** A lighter colour for the upper part of the letters. */
  top?: string;
  /** Outline: a fifth of the size on colour, 0 on paper. */
  outline?: number;
  ink?: string;
  anchor?: 'start' | 'middle' | 'end';
  /** Additional space between two characters. */
  track?: number;
  /** How far the outline is repeated below, as a foot. */
  drop?: number;
  dropColor?: string;
  turn?: number;
  /** How much thicker the strokes are drawn. */
  fat?: number;
}

/** Outlined hanzi up to this size keep their own strokes, because thicker ones run together on a phone. */
const LARGEST_PLAIN_HANZI = 52;
const defaultFat = (words: string, size: number, outline: number) => {
  if (!outline) return size * 0.02;
  return size <= LARGEST_PLAIN_HANZI && /\p{Script=Han}/u.test(words) ? 0 : size * 0.035;
};

export function text(x: number, y: number, words: string | number, size: number, style: Lettering = {}) {
  const { fill = '#ffffff', top, outline = size * 0.2, ink = INK, anchor = 'middle', track = 0, turn = 0 } = style;
  const { drop = 0, dropColor = ink, fat = defaultFat(String(words), size, outline) } = style;
  const { path, width } = layout(String(words), size, track);
  const left = x - (anchor === 'middle' ? width / 2 : anchor === 'end' ? width : 0);
  const draw = (color: string, thick: number, dy = 0) =>
    `<path d="${path}" transform="translate(0,${round(dy)})" fill="${color}" stroke="${color}" stroke-width="${round(thick)}" stroke-linejoin="round"/>`;
  const id = newId();
  return (
    `<g transform="translate(${round(left)},${round(y)})${turn ? ` rotate(${turn},${round(width / 2)},${round(-size / 3)})` : ''}">` +
    (outline ? (drop ? draw(dropColor, outline + fat, drop) : '') + draw(ink, outline + fat) : '') +
    draw(fill, fat) +
    (top
      ? `<clipPath id="${id}"><rect x="-20" y="${round(-size)}" width="${round(width + 40)}" height="${round(size * 0.62)}"/></clipPath><g clip-path="url(#${id})">${draw(top, fat)}</g>`
      : '') +
    '</g>'
  );
}
/** Text whose middle is at a point. `text` stands on the point instead. */
export const caption = (x: number, y: number, words: string | number, size: number, style?: Lettering) =>
  text(x, y + size * 0.36, words, size, style);
