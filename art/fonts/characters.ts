// Which characters the game writes: those of its tables and source texts, and the common ones for all else.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { readTables } from '../../common/tables.ts';
import { COMMON_HANZI } from './common.ts';

const ASCII = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('');
const MARKS = '，。、；：？！…—～·“”‘’（）《》【】「」％＋－×／';

const SOURCES = ['client', 'common', 'server', 'content'];
const TABLES = 'res/data';

const files = (folder: string, ending: RegExp) =>
  existsSync(folder)
    ? readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter(name => ending.test(name))
        .map(name => join(folder, name))
    : [];

/** Code points, in order. */
export function gameCharacters(): ReadonlySet<number> {
  const used = new Set(COMMON_HANZI + ASCII + MARKS);
  for (const file of [...SOURCES.flatMap(folder => files(folder, /(?<!test)\.ts$/)), ...files(TABLES, /\.json$/)]) {
    for (const [character] of readFileSync(file, 'utf8').matchAll(/[^\0-\x7f]/gu)) used.add(character);
  }
  return new Set(Array.from(used, character => character.codePointAt(0)!).sort((a, b) => a - b));
}

/** The characters in the names of the items of a quality, 1 to 5. */
export function itemNameCharacters(quality: number): string {
  if (!existsSync(`${TABLES}/items.json`)) return '';
  const { items } = readTables(name => JSON.parse(readFileSync(`${TABLES}/${name}.json`, 'utf8'))).items;
  const names = Array.from(items.values(), ({ star, name }) => (star === quality ? name : '')).join('');
  return [...new Set(names)].sort().join('');
}
