// Contact sheets, to look at what was built: `npx tsx art/sheet.ts common/icon items` writes build/art/sheets/<name>.png.
import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp, { type OverlayOptions } from 'sharp';
import type { AtlasFile } from '../client/engine/load/atlas-format.ts';
import { text } from './kit/text.ts';

process.chdir(join(import.meta.dirname, '..'));
const OUT = 'build/art/sheets';
mkdirSync(OUT, { recursive: true });

const [WIDTH, GAP, LABEL] = [1500, 14, 20];
for (const folder of process.argv.slice(2)) await sheet(folder);

/** All pictures of an atlas at half the size of a phone's pixels and up, row by row, with their names. */
async function sheet(folder: string) {
  const atlas: AtlasFile = JSON.parse(readFileSync(`res/atlas/res/${folder}.atlas`, 'utf8'));
  const cells: { name: string; image: Buffer; width: number; height: number }[] = [];
  for (const { image, frames } of atlas.pages) {
    for (const [name, [left, top, width, height]] of Object.entries(frames)) {
      const piece = await sharp(image).extract({ left, top, width, height }).png().toBuffer();
      cells.push({ name: name.replace('.png', ''), image: piece, width, height });
    }
  }
  const layers: OverlayOptions[] = [];
  let labels = '';
  let [x, y, row] = [GAP, GAP, 0];
  for (const { name, image, width, height } of cells) {
    const room = Math.max(width, 8 * name.length);
    if (x + room + GAP > WIDTH) [x, y, row] = [GAP, y + row + LABEL + GAP, 0];
    layers.push({ input: image, left: x, top: y });
    labels += text(x, y + height + 14, name, 14, { anchor: 'start', outline: 0, fill: '#24404a' });
    x += room + GAP;
    row = Math.max(row, height);
  }
  const height = y + row + LABEL + GAP;
  const ground = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${height}"><rect width="100%" height="100%" fill="#9fd0d6"/>${labels}</svg>`;
  const file = `${OUT}/${folder.replaceAll('/', '-')}.png`;
  await sharp(Buffer.from(ground)).composite(layers.filter(fitting)).png().toFile(file);
  console.log(file);
}

function fitting({ left }: OverlayOptions) {
  return left! < WIDTH;
}
