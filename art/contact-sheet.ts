// Contact sheets, to look at what was built: `npx tsx art/contact-sheet.ts common/icon skeleton/901001 scenebg` writes
// build/art/sheets/<name>.png: an atlas with its names, a figure's clips as strips of film, or a folder
// of single pictures.
import { existsSync, mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp, { type OverlayOptions } from 'sharp';
import type { MovieFile, Part, Property, SkeletonFile } from '../client/engine/anim/formats.ts';
import { valueAt } from '../client/engine/anim/keyframes.ts';
import type { AtlasFile } from '../client/engine/load/atlas-format.ts';
import { text } from './kit/text.ts';

process.chdir(join(import.meta.dirname, '..'));
const OUT = 'build/art/sheets';
mkdirSync(OUT, { recursive: true });

const [GAP, LABEL] = [14, 20];
/** Wide enough for the whole to be about square. */
const widthFor = (found: readonly Cell[]) => {
  const area = found.reduce((sum, { width, height }) => sum + (width + GAP) * (height + LABEL + GAP), 0);
  return Math.max(700, Math.ceil(Math.sqrt(area) * 1.2), ...found.map(({ width }) => width + 2 * GAP));
};
const GROUND = '#9fd0d6';
/** In a strip of film. */
const MOMENTS = 8;
const read = (file: string) => JSON.parse(readFileSync(file, 'utf8'));
const label = (x: number, y: number, words: string) =>
  text(x, y, words, 14, { anchor: 'start', outline: 0, fill: '#24404a' });

for (const name of process.argv.slice(2)) {
  const file = `${OUT}/${name.replaceAll('/', '-')}.png`;
  if (existsSync(`res/${name}.sk`)) await film(read(`res/${name}.sk`), read(`res/${name}.atlas`), file);
  else if (existsSync(`res/${name}.swf`)) {
    const { parts, tracks, frameCount }: MovieFile = read(`res/${name}.swf`);
    const clips = [{ name: 'frames', duration: frameCount, tracks }];
    await film({ parts, clips }, read(`res/atlas/res/${dirname(name)}.atlas`), file, 40);
  } else await cells(existsSync(`res/atlas/res/${name}.atlas`) ? await pieces(name) : await singles(name), file);
  console.log(file);
}

interface Cell {
  name: string;
  image: Buffer;
  width: number;
  height: number;
}

async function pieces(folder: string) {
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

async function singles(folder: string) {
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

/** Row by row, with their names. */
async function cells(found: readonly Cell[], file: string) {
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
  const ground = `<svg xmlns="http://www.w3.org/2000/svg" width="${sheet}" height="${height}"><rect width="100%" height="100%" fill="${GROUND}"/>${labels}</svg>`;
  await sharp(Buffer.from(ground)).composite(layers).png().toFile(file);
}

/** Eight moments of each clip, or more. */
async function film({ parts, clips }: SkeletonFile, atlas: AtlasFile, file: string, moments = MOMENTS) {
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
    for (let i = 0; i < moments; i++) {
      const at = (duration * i) / moments;
      const moved = (part: number, property: Property, rest: number) => {
        const track = tracks.find(each => each.part === part && each.property === property);
        return track ? valueAt(track.keys, at) : rest;
      };
      const [x, y] = [(i % MOMENTS) * step + step / 2, (line + Math.floor(i / MOMENTS)) * row + 250];
      drawn += `<g transform="translate(${x},${y}) scale(.6)">${pose(parts, images, moved)}</g>`;
    }
  }
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${step * MOMENTS}" height="${(row * clips.length * moments) / MOMENTS}"><rect width="100%" height="100%" fill="${GROUND}"/>${drawn}</svg>`;
  await sharp(Buffer.from(svg), { unlimited: true }).png().toFile(file);
}

type Moved = (part: number, property: Property, rest: number) => number;

function pose(parts: readonly Part[], images: ReadonlyMap<string, string>, moved: Moved) {
  const matrices: string[] = [];
  const alphas: number[] = [];
  let drawn = '';
  for (const [i, part] of parts.entries()) {
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, alpha = 1, pivotX = 0, pivotY = 0 } = part;
    const own = `translate(${moved(i, 'x', x)},${moved(i, 'y', y)}) rotate(${moved(i, 'rotation', rotation)}) scale(${moved(i, 'scaleX', scaleX)},${moved(i, 'scaleY', scaleY)})`;
    matrices[i] = part.parent === undefined ? own : `${matrices[part.parent]} ${own}`;
    alphas[i] = moved(i, 'alpha', alpha) * (part.parent === undefined ? 1 : alphas[part.parent]!);
    if (!part.picture || !alphas[i]) continue;
    drawn += `<g transform="${matrices[i]} translate(${-pivotX},${-pivotY})" opacity="${alphas[i]}">${images.get(part.picture) ?? ''}</g>`;
  }
  return drawn;
}
