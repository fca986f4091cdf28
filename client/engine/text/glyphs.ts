import { Container, Sprite } from 'pixi.js';
import { BitmapFace } from './bitmap-font.ts';
import type { Line } from './paragraph.ts';

/** Renders bitmap-font text with one sprite per character. It needs no texture upload, so changing it is cheap. */
export class Glyphs extends Container {
  private readonly sprites: Sprite[] = [];

  write(lines: readonly Line[], blockWidth: number, share: number): void {
    let used = 0;
    for (const line of lines) {
      for (const span of line.spans) {
        const { face } = span.run;
        if (!(face instanceof BitmapFace)) continue;
        let x = (blockWidth - line.width) * share + span.x;
        for (const character of span.text) {
          const glyph = face.glyph(character);
          if (glyph?.picture) {
            const sprite = this.sprite(used++);
            sprite.texture = glyph.picture;
            sprite.tint = face.color || 0xffffff;
            sprite.scale.set(face.scale);
            sprite.position.set(x + glyph.offsetX * face.scale, line.base - face.ascent + glyph.offsetY * face.scale);
          }
          x += face.widthOf(character);
        }
      }
    }
    for (let i = used; i < this.sprites.length; i++) this.sprites[i]!.visible = false;
  }

  private sprite(index: number): Sprite {
    this.sprites[index] ??= this.addChild(new Sprite());
    const sprite = this.sprites[index];
    sprite.visible = true;
    return sprite;
  }
}
