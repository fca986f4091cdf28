import { Container, Sprite } from 'pixi.js';
import { BitmapFace } from './bitmap-font.ts';
import type { Line } from './paragraph.ts';

/** Renders bitmap-font text with one sprite per character. It needs no texture upload, so changing it is cheap. */
export class Glyphs extends Container {
  private readonly sprites: Sprite[] = [];
  private color = '';

  write(lines: readonly Line[], blockWidth: number, share: number): void {
    let used = 0;
    for (const line of lines) {
      for (const span of line.spans) {
        const { face } = span.run;
        if (!(face instanceof BitmapFace)) continue;
        this.setColor(face.color);
        let x = (blockWidth - line.width) * share + span.x;
        for (const character of span.text) {
          const glyph = face.glyph(character);
          if (glyph?.picture) {
            const sprite = this.sprite(used++);
            sprite.texture = glyph.picture;
            sprite.scale.set(face.scale);
            sprite.position.set(x + glyph.offsetX * face.scale, line.base - face.ascent + glyph.offsetY * face.scale);
          }
          x += face.advanceOf(glyph);
        }
      }
    }
    for (let i = used; i < this.sprites.length; i++) this.sprites[i]!.visible = false;
  }

  /** Parsing a colour is slow, and a label seldom changes its own. */
  private setColor(color: string): void {
    if (color === this.color) return;
    this.color = color;
    this.tint = color || 0xffffff;
  }

  private sprite(index: number): Sprite {
    this.sprites[index] ??= this.addChild(new Sprite());
    const sprite = this.sprites[index];
    sprite.visible = true;
    return sprite;
  }
}
