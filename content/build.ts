// Writes the data tables to res/data/. A table with a fault is named with its row, and then nothing is written at all.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { checkedTables } from './check.ts';

const folder = fileURLToPath(new URL('../res/data/', import.meta.url));

function writeChanged(name: string, text: string): boolean {
  const path = `${folder}${name}`;
  try {
    if (readFileSync(path, 'utf8') === text) return false;
  } catch {
    // Not there yet.
  }
  writeFileSync(path, text);
  return true;
}

const { documents, faults } = checkedTables();
if (faults.length > 0) {
  console.error(`${faults.length} faults in the data tables, nothing written:\n  ${faults.join('\n  ')}`);
  process.exit(1);
}

mkdirSync(folder, { recursive: true });
const files = Object.entries(documents).map(([name, document]) => [`${name}.json`, JSON.stringify(document)] as const);
const changed = files.filter(([name, text]) => writeChanged(name, text)).length;
console.log(`data tables: ${changed} of ${files.length} written`);
