// Draws what has changed and writes contact sheets of it: `npx tsx tools/picture-sheets.ts common/icon skeleton/901001`
// makes build/art/sheets/<name>.png of an atlas with its names, a figure's clips frame by frame, or a folder of single
// pictures such as scenebg.
import { existsSync, mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp, { type OverlayOptions } from 'sharp';
import { text } from '../art/kit/text.ts';
import type { MovieFile, Part, Property, SkeletonFile } from '../client/engine/anim/formats.ts';
import { valueAt } from '../client/engine/anim/keyframes.ts';
import type { AtlasFile } from '../client/engine/load/atlas-format.ts';
import { build } from './build.ts';

process.chdir(join(import.meta.dirname, '..'));
const OUT = 'build/art/sheets';
await build('drawings');
mkdirSync(OUT, { recursive: true });

const [GAP, LABEL] = [14, 20];
/** Wide enough for the whole to be about square. */
const widthFor = (found: readonly Cell[]) => {
  const area = found.reduce((sum, { width, height }) => sum + (width + GAP) * (height + LABEL + GAP), 0);
  return Math.max(700, Math.ceil(Math.sqrt(area) * 1.2), ...found.map(({ width }) => width + 2 * GAP));
};
const BACKGROUND = '#9fd0d6';
/** How many frames of a clip are shown in a row. */
const CLIP_FRAMES = 8;
const read = (file: string) => JSON.parse(readFileSync(file, 'utf8'));
const label = (x: number, y: number, words: string) =>
  text(x, y, words, 14, { anchor: 'start', outline: 0, fill: '#24404a' });

for (const name of process.argv.slice(2)) {
  const file = `${OUT}/${name.replaceAll('/', '-')}.png`;
  if (existsSync(`res/${name}.sk`)) await drawClips(read(`res/${name}.sk`), read(`res/${name}.atlas`), file);
  else if (existsSync(`res/${name}.swf`)) {
    const { parts, tracks, frameCount }: MovieFile = read(`res/${name}.swf`);
    const clips = [{ name: 'frames', duration: frameCount, tracks }];
    await drawClips({ parts, clips }, read(`res/atlas/res/${dirname(name)}.atlas`), file, 40);
  } else
    await drawGrid(
      existsSync(`res/atlas/res/${name}.atlas`) ? await atlasPictures(name) : await folderPictures(name),
      file,
    );
  console.log(file);
}

interface Cell {
  name: string;
  image: Buffer;
  width: number;
  height: number;
}

async function atlasPictures(folder: string) {
  const atlas: AtlasFile = read(`res/atlas/res/${folder}.atlas`);
  const found: Cell[] = [];
  for (const { image, frames } of atlas.pages) {
    for (const [name, [left, top, width, height]] of Object.entries(frames)) {
      const piece = await sharp(image).extract({ left, top, width, height }).png().toBuffer();
      found.push({ name: name.replace('.png', ''), image: piece, width, height });
    }
  }
  return found;
}

async function folderPictures(folder: string) {
  const found: Cell[] = [];
  for (const name of readdirSync(`res/${folder}`)) {
    const { data, info } = await sharp(`res/${folder}/${name}`)
      .resize({ height: 560, withoutEnlargement: true })
      .png()
      .toBuffer({ resolveWithObject: true });
    found.push({ name, image: data, width: info.width, height: info.height });
  }
  return found;
}

/** Draws pictures in rows, with their names. */
async function drawGrid(found: readonly Cell[], file: string) {
  const sheet = widthFor(found);
  const layers: OverlayOptions[] = [];
  let labels = '';
  let [x, y, row] = [GAP, GAP, 0];
  for (const { name, image, width, height } of found) {
    const room = Math.max(width, 8 * name.length);
    if (x + room + GAP > sheet && x > GAP) [x, y, row] = [GAP, y + row + LABEL + GAP, 0];
    layers.push({ input: image, left: x, top: y });
    labels += label(x, y + height + 14, name);
    x += room + GAP;
    row = Math.max(row, height);
  }
  const height = y + row + LABEL + GAP;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${sheet}" height="${height}"><rect width="100%" height="100%" fill="${BACKGROUND}"/>${labels}</svg>`;
  await sharp(Buffer.from(svg)).composite(layers).png().toFile(file);
}

/** Draws a row of frames for each clip. */
async function drawClips({ parts, clips }: SkeletonFile, atlas: AtlasFile, file: string, frames = CLIP_FRAMES) {
  const images = new Map<string, string>();
  for (const [picture, [left, top, width, height, x = 0, y = 0]] of Object.entries(atlas.pages[0]!.frames)) {
    const piece = await sharp(atlas.pages[0]!.image).extract({ left, top, width, height }).png().toBuffer();
    const k = 1 / atlas.scale;
    images.set(
      picture,
      `<image x="${x * k}" y="${y * k}" width="${width * k}" height="${height * k}" href="data:image/png;base64,${piece.toString('base64')}"/>`,
    );
  }
  const [step, row] = [250, 270];
  let drawn = '';
  for (const [line, { duration, tracks, name: clip }] of clips.entries()) {
    drawn += label(6, line * row + 16, `${clip} ${duration}`);
    for (let i = 0; i < frames; i++) {
      const at = (duration * i) / frames;
      const animated = (part: number, property: Property, rest: number) => {
        const track = tracks.find(each => each.part === part && each.property === property);
        return track ? valueAt(track.keys, at) : rest;
      };
      const [x, y] = [(i % CLIP_FRAMES) * step + step / 2, (line + Math.floor(i / CLIP_FRAMES)) * row + 250];
      drawn += `<g transform="translate(${x},${y}) scale(.6)">${pose(parts, images, animated)}</g>`;
    }
  }
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${step * CLIP_FRAMES}" height="${(row * clips.length * frames) / CLIP_FRAMES}"><rect width="100%" height="100%" fill="${BACKGROUND}"/>${drawn}</svg>`;
  await sharp(Buffer.from(svg), { unlimited: true }).png().toFile(file);
}

type Animated = (part: number, property: Property, rest: number) => number;

function pose(parts: readonly Part[], images: ReadonlyMap<string, string>, animated: Animated) {
  const matrices: string[] = [];
  const alphas: number[] = [];
  let drawn = '';
  for (const [i, part] of parts.entries()) {
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, alpha = 1, pivotX = 0, pivotY = 0 } = part;
    const own = `translate(${animated(i, 'x', x)},${animated(i, 'y', y)}) rotate(${animated(i, 'rotation', rotation)}) scale(${animated(i, 'scaleX', scaleX)},${animated(i, 'scaleY', scaleY)})`;
    matrices[i] = part.parent === undefined ? own : `${matrices[part.parent]} ${own}`;
    alphas[i] = animated(i, 'alpha', alpha) * (part.parent === undefined ? 1 : alphas[part.parent]!);
    if (!part.picture || !alphas[i]) continue;
    drawn += `<g transform="${matrices[i]} translate(${-pivotX},${-pivotY})" opacity="${alphas[i]}">${images.get(part.picture) ?? ''}</g>`;
  }
  return drawn;
}
