// A picture: a drawing with its frame, turned into pixels and into files.
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import type { Product } from './product.ts';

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

/** The picture as an SVG document, the same text for the same drawing whatever was drawn before. */
export function toSvg({ drawing, width, height, originX = 0, originY = 0 }: Picture, scale = 1) {
  const names = new Map<string, string>();
  const body = drawing
    .replace(/<!--\/?i-->/g, '')
    .replace(/(id="|url\(#)(i\d+)/g, (_, before: string, name: string) => {
      if (!names.has(name)) names.set(name, `n${names.size}`);
      return before + names.get(name);
    });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.ceil(width * scale)}" height="${Math.ceil(height * scale)}" viewBox="${-originX} ${-originY} ${Math.ceil(width * scale) / scale} ${Math.ceil(height * scale) / scale}">${body}</svg>`;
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

/**
 * Every picture is WebP inside, whatever its logical path ends in: a third of the bytes, and browsers go by content.
 * Flat drawings are smaller and sharper without loss; scenes with skies and mists are far smaller with it.
 */
export const encode = ({ width, height, data }: Pixels, quality?: number) =>
  sharp(data, { raw: { width, height, channels: 4 } })
    .webp(quality ? { quality, smartSubsample: true, effort: 4 } : { lossless: true, effort: 4 })
    .toBuffer();

/** A picture that is a file of its own. */
export function file(
  path: string,
  image: Picture,
  { quality, scale = 1 }: { quality?: number; scale?: number } = {},
): Product {
  const svg = toSvg(image, scale);
  return {
    paths: [path],
    key: `${quality} ${svg}`,
    weight: (image.width * image.height) / 1e4,
    render: async () => [await encode(rasterize(svg), quality)],
  };
}
