import { readFileSync } from 'node:fs';
import { readTables } from '../../common/tables.ts';

/** The tables that the server reads, for tests that need a figure from them. */
export const builtTables = readTables(name => JSON.parse(readFileSync(`res/data/${name}.json`, 'utf8')));
