import { Mesh, MeshGeometry, Texture, type TextureSource } from 'pixi.js';
import { Node } from './node.ts';

/** A picture in the coordinates of its `Quads`. */
export interface Quad {
  readonly picture: Texture;
  readonly x: number;
  readonly y: number;
  readonly scale: number;
  /** The cosine and sine of the picture's rotation. */
  readonly cos: number;
  readonly sin: number;
}

/**
 * Draws many pictures of one atlas page as a single mesh. PixiJS then has one object to sort, move and draw, where a
 * container for each picture would cost more than the picture itself.
 */
export class Quads extends Mesh<MeshGeometry> {
  quads: readonly Quad[] = [];
  /** The point of a picture that stands at its position, as a share of the picture's size. */
  readonly anchor: number;

  constructor(anchor: number) {
    super({ geometry: new MeshGeometry({ positions: new Float32Array(), indices: new Uint32Array() }) });
    this.geometry.batchMode = 'batch';
    this.anchor = anchor;
  }

  /** Shows these pictures, the last in front. The array and its elements may be changed and shown again. */
  show(quads: readonly Quad[]): void {
    this.quads = quads;
    if (quads[0]) this.texture = pageOf(quads[0].picture.source);
    const { geometry } = this;
    this.makeRoom(quads.length);
    for (let i = 0; i < quads.length; i++) this.place(i * 8, quads[i]!);
    geometry.positions.fill(0, quads.length * 8);
    geometry.getBuffer('aPosition').update();
  }

  /** PixiJS rebuilds its draw list when a mesh changes its size, so the mesh never shrinks. */
  makeRoom(quads: number): void {
    const { geometry } = this;
    if (geometry.positions.length >= quads * 8) return;
    geometry.positions = new Float32Array(quads * 8);
    geometry.uvs = new Float32Array(quads * 8);
    geometry.indices = trianglesOf(quads);
  }

  private place(at: number, quad: Quad): void {
    const { picture, x, y, scale } = quad;
    const { orig, trim, uvs: corners } = picture;
    const { positions, uvs } = this.geometry;
    const left = (trim?.x ?? 0) - orig.width * this.anchor;
    const top = (trim?.y ?? 0) - orig.height * this.anchor;
    const right = left + (trim ?? orig).width;
    const bottom = top + (trim ?? orig).height;
    const cos = quad.cos * scale;
    const sin = quad.sin * scale;
    positions[at] = x + left * cos - top * sin;
    positions[at + 1] = y + left * sin + top * cos;
    positions[at + 2] = x + right * cos - top * sin;
    positions[at + 3] = y + right * sin + top * cos;
    positions[at + 4] = x + right * cos - bottom * sin;
    positions[at + 5] = y + right * sin + bottom * cos;
    positions[at + 6] = x + left * cos - bottom * sin;
    positions[at + 7] = y + left * sin + bottom * cos;
    uvs[at] = uvs[at + 6] = corners.x0;
    uvs[at + 1] = uvs[at + 3] = corners.y0;
    uvs[at + 2] = uvs[at + 4] = corners.x2;
    uvs[at + 5] = uvs[at + 7] = corners.y2;
  }
}

/** The corners of two triangles for each picture, which has four corners in the mesh. */
function trianglesOf(quads: number): Uint32Array {
  const triangles = new Uint32Array(quads * 6);
  for (let i = 0; i < quads; i++) {
    const corner = 4 * i;
    triangles.set([corner, corner + 1, corner + 2, corner, corner + 2, corner + 3], 6 * i);
  }
  return triangles;
}

const pages = new WeakMap<TextureSource, Texture>();

function pageOf(source: TextureSource): Texture {
  const page = pages.get(source) ?? new Texture({ source });
  pages.set(source, page);
  return page;
}

/** Shows small pictures that fly about on their own. Each turns and grows around its middle, where its position is. */
export class Particles extends Node {
  private readonly mesh = new Quads(0.5);

  constructor() {
    super();
    this.draw(this.mesh);
  }

  /** Prepares for this many particles. More may be shown, but each new record costs time. */
  makeRoom(particles: number): void {
    this.mesh.makeRoom(particles);
  }

  /** Draws the particles as they stand now, the last in front. All pictures must be on one atlas page. */
  show(particles: readonly Quad[]): void {
    this.mesh.show(particles);
  }
}
