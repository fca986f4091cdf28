import { type Quad, Quads } from '../display/quads.ts';
import { BitmapFace } from './bitmap-font.ts';
import type { Line } from './paragraph.ts';

/** Renders bitmap-font text. It needs no texture upload, so changing it is cheap. */
export class Glyphs extends Quads {
  private color = '';

  constructor() {
    super(0);
  }

  write(lines: readonly Line[], blockWidth: number, share: number): void {
    const letters: Quad[] = [];
    for (const line of lines) {
      for (const span of line.spans) {
        const { face } = span.run;
        if (!(face instanceof BitmapFace)) continue;
        this.setColor(face.color);
        const { scale } = face;
        let x = (blockWidth - line.width) * share + span.x;
        for (const character of span.text) {
          const glyph = face.glyph(character);
          if (glyph?.picture) {
            const y = line.base - face.ascent + glyph.offsetY * scale;
            letters.push({ picture: glyph.picture, x: x + glyph.offsetX * scale, y, scale, cos: 1, sin: 0 });
          }
          x += face.advanceOf(glyph);
        }
      }
    }
    this.show(letters);
  }

  /** Parsing a colour is slow, and a label seldom changes its own. */
  private setColor(color: string): void {
    if (color === this.color) return;
    this.color = color;
    this.tint = color || 0xffffff;
  }
}
