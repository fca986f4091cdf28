import { Mesh, MeshGeometry, Texture } from 'pixi.js';
import { BitmapFace } from './bitmap-font.ts';
import type { Line } from './paragraph.ts';

/** One character of the text, in the coordinates of the `Glyphs`. */
export interface Letter {
  readonly picture: Texture;
  readonly x: number;
  readonly y: number;
  readonly scale: number;
}

/**
 * Renders bitmap-font text. It needs no texture upload, so changing it is cheap. All characters are one mesh, so that
 * PixiJS has a single object to move with each of the numbers that fly in a fight.
 */
export class Glyphs extends Mesh<MeshGeometry> {
  letters: readonly Letter[] = [];
  private color = '';

  constructor() {
    super({ geometry: new MeshGeometry({ positions: new Float32Array(), indices: new Uint32Array() }) });
    this.geometry.batchMode = 'batch';
  }

  write(lines: readonly Line[], blockWidth: number, share: number): void {
    const letters: Letter[] = [];
    for (const line of lines) {
      for (const span of line.spans) {
        const { face } = span.run;
        if (!(face instanceof BitmapFace)) continue;
        this.setColor(face.color);
        this.texture = face.page ?? Texture.EMPTY;
        const { scale } = face;
        let x = (blockWidth - line.width) * share + span.x;
        for (const character of span.text) {
          const glyph = face.glyph(character);
          if (glyph?.picture) {
            const y = line.base - face.ascent + glyph.offsetY * scale;
            letters.push({ picture: glyph.picture, x: x + glyph.offsetX * scale, y, scale });
          }
          x += face.advanceOf(glyph);
        }
      }
    }
    this.letters = letters;
    this.buildMesh();
  }

  /** Parsing a colour is slow, and a label seldom changes its own. */
  private setColor(color: string): void {
    if (color === this.color) return;
    this.color = color;
    this.tint = color || 0xffffff;
  }

  private buildMesh(): void {
    const { geometry, letters } = this;
    // A counting number keeps its length for many frames.
    if (geometry.positions.length !== letters.length * 8) {
      geometry.positions = new Float32Array(letters.length * 8);
      geometry.uvs = new Float32Array(letters.length * 8);
      geometry.indices = trianglesOf(letters.length);
    }
    const { positions, uvs } = geometry;
    let at = 0;
    for (const { picture, x, y, scale } of letters) {
      positions[at] = positions[at + 6] = x;
      positions[at + 1] = positions[at + 3] = y;
      positions[at + 2] = positions[at + 4] = x + picture.width * scale;
      positions[at + 5] = positions[at + 7] = y + picture.height * scale;
      const { x0, y0, x2, y2 } = picture.uvs;
      uvs[at] = uvs[at + 6] = x0;
      uvs[at + 1] = uvs[at + 3] = y0;
      uvs[at + 2] = uvs[at + 4] = x2;
      uvs[at + 5] = uvs[at + 7] = y2;
      at += 8;
    }
    geometry.getBuffer('aPosition').update();
  }
}

const CORNERS = [0, 1, 2, 0, 2, 3];
/** The corners of the two triangles of each letter, which has four corners in the mesh. */
const trianglesOf = (letters: number) =>
  Uint32Array.from({ length: letters * 6 }, (_, i) => CORNERS[i % 6]! + 4 * Math.floor(i / 6));
