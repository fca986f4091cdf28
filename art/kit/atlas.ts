// Many pictures on few pages: trimmed, packed close, written as "x.atlas" with "x.png" beside it.
import { existsSync, readFileSync } from 'node:fs';
import { setImmediate as nextTurn } from 'node:timers/promises';
import sharp from 'sharp';
import type { AtlasFile, AtlasFrame, AtlasPage } from '../../client/engine/load/atlas-format.ts';
import { fromAfar, lookalikes } from './likeness.ts';
import { encode, inked, type Picture, type Pixels, RENDERER, rasterizeInked, toSvg } from './picture.ts';
import { hash, type Product } from './product.ts';

/** Page px per design px: what a phone of 1080 px shows of a stage 720 wide. */
export const SCALE = 1.5;
const PAGE = 2048;
/** Pages are shared out by area before anything is drawn, so a page may need a little more height than planned. */
const TALLEST = 4096;
/** How much of a page is filled. What is uploaded in the middle of play comes in smaller pieces. */
const FILLED = { usual: 0.98, onDemand: 0.49 };
/** Between pieces. Each halving of a page for smaller sizes brings neighbours nearer. */
const GAP = { usual: 2, mipmaps: 12 };

interface Piece {
  pixels: Pixels;
  /** Where the pixels lie on the picture. */
  left: number;
  top: number;
  /** What is left of them without their empty rim. */
  x: number;
  y: number;
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}

/** Places the pieces below a skyline, tall ones first; false when they do not fit a page of this width. */
function pack(pieces: readonly Piece[], pageWidth: number, gap: number) {
  let skyline = [{ x: 0, y: 0, width: pageWidth }];
  for (const piece of [...pieces].sort((a, b) => b.height - a.height || b.width - a.width)) {
    const [width, height] = [piece.width + gap, piece.height + gap];
    let best: { x: number; y: number } | undefined;
    for (const { x } of skyline) {
      if (x + width > pageWidth) continue;
      const y = Math.max(...skyline.filter(s => s.x < x + width && s.x + s.width > x).map(s => s.y));
      if (y + height <= TALLEST && (!best || y < best.y)) best = { x, y };
    }
    if (!best) return false;
    const { x, y } = best;
    piece.pageX = x + gap / 2;
    piece.pageY = y + gap / 2;
    skyline = skyline
      .flatMap(s => [
        { ...s, width: Math.min(s.width, x - s.x) },
        { x: Math.max(s.x, x + width), y: s.y, width: s.x + s.width - Math.max(s.x, x + width) },
      ])
      .filter(s => s.width > 0);
    skyline.push({ x, y: y + height, width });
    skyline.sort((a, b) => a.x - b.x);
  }
  return true;
}

/** Packs at the width whose page wastes least, and gives the page's size. */
function packed(pieces: readonly Piece[], gap: number) {
  const area = pieces.reduce((sum, piece) => sum + (piece.width + gap) * (piece.height + gap), 0);
  const widest = Math.max(...pieces.map(piece => piece.width + gap));
  const widths = [1, 1.25, 1.6, 2.2, 3, 99].map(k => Math.min(PAGE, Math.max(widest, Math.ceil(Math.sqrt(area) * k))));
  const foot = () => Math.max(...pieces.map(piece => piece.pageY + piece.height + gap / 2));
  let best = { width: 0, area: Number.POSITIVE_INFINITY };
  for (const width of new Set(widths)) {
    if (pack(pieces, width, gap) && width * foot() < best.area * 0.98) best = { width, area: width * foot() };
  }
  if (!pack(pieces, best.width, gap)) throw new Error('The pictures do not fit a page.');
  return { width: best.width, height: foot() };
}

/** Copies a piece with a rim of its own edge, so that a stretched picture draws in nothing of its neighbour. */
function paste(page: Pixels, { pixels, x, y, width, height, pageX, pageY }: Piece) {
  const clamp = (value: number, end: number) => Math.min(end - 1, Math.max(0, value));
  for (let row = -1; row <= height; row++) {
    const from = clamp(y + row, pixels.height) * pixels.width;
    const to = (pageY + row) * page.width + pageX;
    const copy = (column: number, count: number) => {
      const source = (from + clamp(x + column, pixels.width)) * 4;
      pixels.data.copy(page.data, (to + column) * 4, source, source + count * 4);
    };
    copy(-1, 1);
    copy(0, width);
    copy(width, 1);
  }
}

export interface AtlasOptions {
  scale?: number;
  /** 1 to 100, for pages that lose little and shrink a lot by it. */
  quality?: number;
  /** For pictures on canvases far larger than what is drawn on them. */
  onePage?: boolean;
  /** For figures and icons that are shown in many sizes, small ones among them. */
  mipmaps?: boolean;
  /** For icons that players tell things apart by: the build names those that look alike. */
  distinct?: boolean;
  /**
   * For figures, and for large collections that stay loaded: a page is only in graphics memory while something shows it,
   * and for a while afterwards.
   */
  onDemand?: boolean;
}
/** Pictures by the name of their atlas. */
export type Atlases = Readonly<Record<string, Pictures>>;

export type Pictures = Readonly<Record<string, Picture>>;

/** The pictures of "res/<folder>/", by name and in playing order, as the atlas "res/atlas/res/<folder>.atlas". */
export const atlas = (folder: string, pictures: Pictures, options?: AtlasOptions) =>
  atlasAt(`res/atlas/res/${folder}.atlas`, `res/${folder}`, pictures, options);

/** The same at a path of its own. A file "art/files/<folder>/<name>.png" takes a drawing's place. */
export function atlasAt(path: string, folder: string, pictures: Pictures, options: AtlasOptions = {}): Product {
  const { scale = SCALE, quality = 90, onePage = false, mipmaps = false, distinct = false, onDemand = false } = options;
  const gap = mipmaps ? GAP.mipmaps : GAP.usual;
  const named = Object.entries(pictures).map(([name, image]) => {
    const file = new URL(`../files/${folder}/${name}.png`, import.meta.url);
    const painted = existsSync(file) ? readFileSync(file) : undefined;
    return { name, image, svg: toSvg(image, scale), painted };
  });
  const look = ({ svg, painted }: (typeof named)[number]) => (painted ? hash(painted) : svg);
  // Equal pictures are drawn once and share their place.
  const sources = [...new Map(named.map(source => [look(source), source])).values()];
  const pages = onePage ? [sources] : sharedOut(sources, scale, gap, onDemand ? FILLED.onDemand : FILLED.usual);
  const images = pages.map((_, i) => path.replace(/\.\w+$/, `${i ? `_${i}` : ''}.png`));
  return {
    paths: [path, ...images],
    key: hash(
      `${RENDERER} ${scale} ${quality} ${mipmaps} ${onDemand}`,
      ...named.flatMap(source => [`${source.name} ${source.image.width} ${source.image.height}`, look(source)]),
    ),
    weight: pages.flat().reduce((sum, { image }) => sum + image.width * image.height, 0) / 1e4,
    async render() {
      const file = {
        scale,
        ...(mipmaps && { mipmaps }),
        pages: [] as AtlasPage[],
      } satisfies AtlasFile;
      const bytes: Uint8Array[] = [];
      const icons = new Map<string, Float32Array>();
      for (const [i, page] of pages.entries()) {
        const pieces = new Map<string, Piece>();
        for (const source of page) {
          const { image, svg, painted } = source;
          // The memory of the last picture's renderer is only given back between two turns of the event loop.
          await nextTurn();
          const { pixels, x, y } = painted ? await fitted(painted, image, scale) : rasterizeInked(svg, image, scale);
          const piece = { pixels, left: x, top: y, ...inked(pixels), pageX: 0, pageY: 0 };
          pieces.set(look(source), piece);
          if (!painted && isCut(piece, image, scale))
            console.warn(`${folder}/${source.name}.png is cut at the edge of its frame.`);
        }
        const { width, height } = packed([...pieces.values()], gap);
        const sheet: Pixels = { width, height, data: Buffer.alloc(width * height * 4) };
        for (const piece of pieces.values()) paste(sheet, piece);
        bytes.push(await smaller(sheet, quality));
        const frames: Record<string, AtlasFrame> = {};
        for (const source of named) {
          const piece = pieces.get(look(source));
          if (!piece) continue;
          const { width, height } = source.image;
          frames[`${source.name}.png`] = frame(piece, source.image, scale);
          if (distinct) {
            icons.set(source.name, fromAfar(piece.pixels, piece.left, piece.top, width * scale, height * scale));
          }
        }
        file.pages.push({ image: images[i]!, ...(onDemand && { size: [width, height] }), frames });
      }
      for (const [one, other] of lookalikes(icons)) console.warn(`${folder}/${one}.png looks like ${other}.png.`);
      return [new TextEncoder().encode(JSON.stringify(file)), ...bytes];
    },
  };
}

/** Bytes per pixel. What is smaller than this without loss would not shrink by it, so nobody needs to try. */
const FLAT = 0.06;
/** Flat drawings are smaller and sharper without loss. Where loss saves much, there is soft light or fine fur. */
async function smaller(sheet: Pixels, quality: number) {
  const whole = await encode(sheet);
  if (whole.length < FLAT * sheet.width * sheet.height) return whole;
  const lossy = await encode(sheet, quality);
  return lossy.length < whole.length * 0.85 ? lossy : whole;
}

function sharedOut<S extends { image: Picture }>(sources: readonly S[], scale: number, gap: number, filled: number) {
  const pages: S[][] = [[]];
  let room = PAGE * PAGE * filled;
  for (const source of sources) {
    const area = (source.image.width * scale + gap) * (source.image.height * scale + gap);
    if (area > room && pages.at(-1)!.length) {
      pages.push([]);
      room = PAGE * PAGE * filled;
    }
    room -= area;
    pages.at(-1)!.push(source);
  }
  return pages;
}

/** What is drawn from its corner may fill its frame. What is drawn round a point of its own stands free in it. */
function isCut({ pixels, left, top }: Piece, image: Picture, scale: number) {
  if (image.originX === undefined) return false;
  const isSolid = (x: number, y: number) =>
    x >= 0 && y >= 0 && x < pixels.width && y < pixels.height && pixels.data[(y * pixels.width + x) * 4 + 3]! > 127;
  const sides = [-left, Math.floor(image.width * scale) - 1 - left];
  const ends = [-top, Math.floor(image.height * scale) - 1 - top];
  const along = (length: number, isEdge: (at: number) => boolean) => Array.from({ length }, (_, at) => at).some(isEdge);
  return (
    along(pixels.height, y => sides.some(x => isSolid(x, y))) || along(pixels.width, x => ends.some(y => isSolid(x, y)))
  );
}

function frame(piece: Piece, image: Picture, scale: number): AtlasFrame {
  const { width, height, pageX, pageY } = piece;
  const [x, y] = [piece.left + piece.x, piece.top + piece.y];
  const [sourceWidth, sourceHeight] = [image.width * scale, image.height * scale];
  const whole = !x && !y && width === sourceWidth && height === sourceHeight;
  return whole ? [pageX, pageY, width, height] : [pageX, pageY, width, height, x, y, sourceWidth, sourceHeight];
}

/** A painted file, at any resolution, takes the size of the drawing it replaces. */
async function fitted(painted: Buffer, image: Picture, scale: number) {
  const [width, height] = [Math.ceil(image.width * scale), Math.ceil(image.height * scale)];
  const data = await sharp(painted).resize(width, height, { fit: 'fill' }).ensureAlpha().raw().toBuffer();
  return { pixels: { width, height, data }, x: 0, y: 0 };
}
