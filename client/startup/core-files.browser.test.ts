/*
 * Loads the core data files in each of the four formats and checks that all give the same tables
 * and word filter, and that a damaged file is named in the error. The files are built in memory
 * from the real content, and a mocked loader hands them out.
 */
import { strToU8, zipSync } from 'fflate';
import { expect, test, vi } from 'vitest';
import { DATA_FOLDER } from '../../common/data-files.ts';
import { checkedTables } from '../../content/check.ts';
import { allFiles } from '../../content/files.ts';
import { GameTool } from '../app/GameTool.ts';
import { loader } from '../engine/load/loader.ts';
import { coreFiles, takeCoreFiles } from './core-files.ts';

const { documents, tables } = checkedTables();
const built = allFiles(documents);

function take(JSON_DATA: boolean, IsZipData: boolean, damaged: typeof built = {}) {
  Object.assign(GameTool, { JSON_DATA, IsZipData });
  const files = { ...built, ...damaged };
  // The list depends on the two settings, so they are assigned first. A path outside it gets false
  // instead of bytes, so loading cannot quietly rely on a file of another format.
  const served = new Set(coreFiles().map(({ url }) => url));
  vi.spyOn(loader, 'get').mockImplementation(path => served.has(path) && files[path.replace(DATA_FOLDER, '')]);
  return takeCoreFiles(() => {});
}

/** Compares far more quickly than a deep equality of all tables. */
const flatten = (value: unknown) => JSON.stringify(value, (_, each) => (each instanceof Map ? [...each] : each));

test.each([
  ['single JSON files', true, false],
  ['a JSON archive', true, true],
  ['single XML files', false, false],
  ['an XML archive', false, true],
])('%s: the same records and banned words', (_, isJSON, isZip) => {
  const taken = take(isJSON, isZip);
  // Comparing to a boolean keeps a failure from printing all the tables.
  expect(flatten(taken.tables) === flatten(tables)).toBe(true);
  // Each banned character becomes one asterisk.
  expect(taken.filter.replaceSensitiveWord('大混蛋猫')).toBe('大**猫');
});

// The damage is of three kinds: files cut off after 500 bytes, valid JSON without records, and an
// archive without entries.
test.each([
  ['hero.json', true, false, built['hero.json']!.slice(0, 500)],
  ['items.json', true, false, strToU8('{"root":{}}')],
  ['hero.xml', false, false, built['hero.xml']!.slice(0, 500)],
  ['data.zip', true, true, built['data.zip']!.slice(0, 500)],
  ['data_xml.zip', false, true, zipSync({})],
])('a damaged %s is named', (name, isJSON, isZip, bytes) => {
  expect(() => take(isJSON, isZip, { [name]: bytes })).toThrow(name);
});
