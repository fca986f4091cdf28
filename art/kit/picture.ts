// A picture: a drawing with its frame, turned into pixels and into files.

import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { pictureScale } from '../../common/picture-scale.ts';
import { place, silhouette } from './draw.ts';
import { hash, type Product, sourceKey } from './product.ts';

/** Part of every picture's key: how drawings are turned into files. */
export const RENDERER = sourceKey(...['picture.ts', 'atlas.ts'].map(file => join(import.meta.dirname, file)));

export interface Picture {
  drawing: string;
  /** Design px. */
  width: number;
  height: number;
  /** Where the drawing's own origin lies, from the left top. */
  originX?: number;
  originY?: number;
}
/** Drawn from its left top. */
export const picture = (width: number, height: number, drawing: string): Picture => ({ width, height, drawing });
/** Drawn round its middle. */
export const centred = (width: number, height: number, drawing: string): Picture => ({
  width,
  height,
  drawing,
  originX: width / 2,
  originY: height / 2,
});

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Room that a thing keeps to the edges of its frame: lines have soft rims, and a cut outline shows at any size. */
export const MARGIN = 2;
/** A thing alone in a square frame: in the middle, as large as the frame lets it be, up to the scale given. */
export function standing(drawing: string, size: number, largest = Number.POSITIVE_INFINITY): Picture {
  const { x, y, width, height } = extent(drawing);
  const scale = Math.min(largest, (size - 2 * MARGIN) / Math.max(width, height));
  return centred(size, size, place(-scale * (x + width / 2), -scale * (y + height / 2), drawing, { scale }));
}

/** The picture as an SVG document, the same text for the same drawing whatever was drawn before. */
export function toSvg(image: Picture, scale = 1) {
  const names = new Map<string, string>();
  const body = image.drawing
    .replace(/<!--\/?i-->/g, '')
    .replace(/(id="|url\(#)(i\d+)/g, (_, before: string, name: string) => {
      if (!names.has(name)) names.set(name, `n${names.size}`);
      return before + names.get(name);
    });
  return framed(body, image, scale, { x: 0, y: 0, width: image.width * scale, height: image.height * scale });
}

/** A drawing seen through an area given in page px. */
function framed(body: string, { originX = 0, originY = 0 }: Picture, scale: number, area: Area) {
  const [width, height] = [Math.ceil(area.width), Math.ceil(area.height)];
  const view = [area.x / scale - originX, area.y / scale - originY, width / scale, height / scale];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${view.join(' ')}">${body}</svg>`;
}

export interface Pixels {
  width: number;
  height: number;
  /** RGBA, colour not multiplied by alpha. */
  data: Buffer;
}
export function rasterize(svg: string): Pixels {
  const image = new Resvg(svg, { font: { loadSystemFonts: false } }).render();
  const data = image.pixels;
  for (let i = 0; i < data.length; i += 4) {
    const alpha = data[i + 3]!;
    if (alpha === 0 || alpha === 255) continue;
    for (let c = i; c < i + 3; c++) data[c] = Math.min(255, Math.round((data[c]! * 255) / alpha));
  }
  return { width: image.width, height: image.height, data };
}

/** The part of the pixels that is not empty. */
export function inked({ width, height, data }: Pixels): Area {
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (!data[(y * width + x) * 4 + 3]) continue;
      if (x < left) left = x;
      if (x >= right) right = x + 1;
      if (y < top) top = y;
      bottom = y + 1;
    }
  }
  return right ? { x: left, y: top, width: right - left, height: bottom - top } : { x: 0, y: 0, width: 1, height: 1 };
}

/** How far a drawing may reach from its origin, and how many px a look at it is wide. */
const [REACH, LOOK] = [480, 120];
/** Where a drawing has ink, in its own px: found from afar, then looked at closely. */
export function extent(drawing: string): Area {
  const look = ({ x, y, width, height }: Area): Area => {
    const scale = LOOK / Math.max(width, height);
    const found = inked(rasterize(toSvg({ drawing, width, height, originX: -x, originY: -y }, scale)));
    return { x: x + found.x / scale, y: y + found.y / scale, width: found.width / scale, height: found.height / scale };
  };
  const { x, y, width, height } = look({ x: -REACH, y: -REACH, width: 2 * REACH, height: 2 * REACH });
  const rim = (2 * REACH) / LOOK;
  return look({ x: x - rim, y: y - rim, width: width + 2 * rim, height: height + 2 * rim });
}

const COARSE = 8;
/** Draws only where a look from afar finds something: figures' parts lie on canvases far larger than they are. */
export function rasterizeInked(svg: string, image: Picture, scale: number): { pixels: Pixels; x: number; y: number } {
  const body = svg.slice(svg.indexOf('>') + 1, -'</svg>'.length);
  const whole = { x: 0, y: 0, width: image.width * scale, height: image.height * scale };
  // Seen from afar a thin line is nothing: it is drawn as wide as a pixel.
  const far = framed(silhouette(image.drawing, COARSE / scale / 2), image, scale / COARSE, {
    ...whole,
    width: whole.width / COARSE,
    height: whole.height / COARSE,
  });
  const seen = inked(rasterize(far));
  const x = Math.max(0, (seen.x - 1) * COARSE);
  const y = Math.max(0, (seen.y - 1) * COARSE);
  const width = Math.min(whole.width - x, (seen.width + 2) * COARSE);
  const height = Math.min(whole.height - y, (seen.height + 2) * COARSE);
  return { pixels: rasterize(framed(body, image, scale, { x, y, width, height })), x, y };
}

/**
 * Every picture is WebP inside, whatever its logical path ends in: a third of the bytes, and browsers go by content.
 * With a quality, from 1 to 100, it loses a little and is far smaller if there are skies and mists in it.
 */
export const encode = ({ width, height, data }: Pixels, quality?: number) =>
  sharp(data, { raw: { width, height, channels: 4 } })
    .webp(quality ? { quality, alphaQuality: 80, smartSubsample: true, effort: 4 } : { lossless: true, effort: 3 })
    .toBuffer();

/** A picture that is a file of its own. */
export function file(path: string, image: Picture, quality?: number): Product {
  const svg = toSvg(image, pictureScale(path));
  return {
    paths: [path],
    key: hash(`${RENDERER} ${quality}`, svg),
    weight: (image.width * image.height) / 1e4,
    render: async () => [await encode(rasterize(svg), quality)],
  };
}

/** A part of a picture as a file. The whole is drawn first: the renderer breaks on shapes that lie just outside. */
export function cutFile(path: string, image: Picture, area: Area, quality?: number): Product {
  const scale = pictureScale(path);
  const svg = toSvg(image, scale);
  const cut = { left: area.x, top: area.y, width: area.width, height: area.height };
  return {
    paths: [path],
    key: hash(`${RENDERER} ${quality} ${JSON.stringify(cut)}`, svg),
    weight: (image.width * image.height) / 1e4,
    async render() {
      const { width, height, data } = rasterize(svg);
      const window = Object.fromEntries(
        Object.entries(cut).map(([side, px]) => [side, Math.round(px * scale)]),
      ) as typeof cut;
      const part = await sharp(data, { raw: { width, height, channels: 4 } })
        .extract(window)
        .raw()
        .toBuffer();
      return [await encode({ width: window.width, height: window.height, data: part }, quality)];
    },
  };
}
