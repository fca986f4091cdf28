import { Mesh, MeshGeometry, type Texture } from 'pixi.js';
import { clamp } from '../core/geometry.ts';

const CORNERS = 40;
/** A fan of triangles around the first corner. */
const INDICES = new Uint32Array(Array.from({ length: CORNERS - 2 }, (_, i) => [0, i + 1, i + 2]).flat());

/** The circle inside a picture. Unlike a mask, it is drawn in one call with the sprites around it. */
export class Disc extends Mesh {
  constructor(texture: Texture) {
    const corners = cornersOf(texture);
    super({ texture, geometry: new MeshGeometry({ positions: corners, uvs: corners, indices: INDICES }) });
  }

  override setSize(width: number, height = width): void {
    this.scale.set(width, height);
  }

  override destroy(): void {
    const { geometry } = this;
    super.destroy();
    geometry.destroy(true);
  }
}

/** As shares of the picture's size. Where the atlas has trimmed the picture, its neighbours begin, so they stay inside. */
function cornersOf({ orig, trim }: Texture): Float32Array {
  const { left, right, top, bottom } = trim ?? orig;
  const corners = Array.from({ length: CORNERS }, (_, i) => {
    const angle = (2 * Math.PI * i) / CORNERS;
    return [
      clamp((1 + Math.cos(angle)) / 2, left / orig.width, right / orig.width),
      clamp((1 + Math.sin(angle)) / 2, top / orig.height, bottom / orig.height),
    ];
  });
  return new Float32Array(corners.flat());
}
