// Names what the game asks for and nobody made: every path that client code writes out must be a file or a piece of an atlas.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { AtlasFile } from '../client/engine/load/atlas-format.ts';

const PATH = /['"`](res\/[^'"`$<>{}]*?(?:\$bar)?\.(?:png|jpg|atlas|sk|swf|fnt|ttf|mp3|json))['"`]/g;

export function missingPaths(): string[] {
  const asked = new Set<string>();
  for (const name of readdirSync('client', { recursive: true, encoding: 'utf8' })) {
    if (!name.endsWith('.ts') || /\.(test|bench)\.ts$/.test(name) || name.startsWith('engine')) continue;
    for (const [, path] of readFileSync(join('client', name), 'utf8').matchAll(PATH)) asked.add(path!);
  }
  const atlases = new Map<string, ReadonlySet<string>>();
  const piecesOf = (folder: string) => {
    let pieces = atlases.get(folder);
    if (!pieces) {
      const file = `res/atlas/${folder}.atlas`;
      const pages = existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as AtlasFile).pages : [];
      pieces = new Set(pages.flatMap(({ frames }) => Object.keys(frames)));
      atlases.set(folder, pieces);
    }
    return pieces;
  };
  const isThere = (path: string) => {
    const slash = path.lastIndexOf('/');
    return existsSync(path) || piecesOf(path.slice(0, slash)).has(path.slice(slash + 1));
  };
  return [...asked].filter(path => !isThere(path)).sort();
}
