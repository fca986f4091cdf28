// Writes the data tables to res/data/. A table with a fault is named with its row, and then nothing is written at all.
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { DATA_FOLDER, PUBLISH_CREDENTIAL } from '../common/data-files.ts';
import { checkedTables } from './check.ts';
import { allFiles } from './files.ts';

/** Leaves an unchanged file alone, and tells whether it wrote. */
function writeChanged(projectPath: string, bytes: Uint8Array): boolean {
  const path = join(import.meta.dirname, '..', projectPath);
  if (existsSync(path) && readFileSync(path).equals(bytes)) return false;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, bytes);
  return true;
}

const { documents, faults } = checkedTables();
if (faults.length > 0) {
  console.error(`${faults.length} faults in the data tables, nothing written:\n  ${faults.join('\n  ')}`);
  process.exit(1);
}

writeChanged(PUBLISH_CREDENTIAL.path, Buffer.from(PUBLISH_CREDENTIAL.text));
const files = Object.entries(allFiles(documents));
const changed = files.filter(([name, bytes]) => writeChanged(DATA_FOLDER + name, bytes)).length;
console.log(`data files: ${changed} of ${files.length} written`);
