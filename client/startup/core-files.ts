// What the game cannot start without: the message schema, the data tables and the banned words. Tables come as JSON or
// XML (`JSON_DATA`), as single files or in one archive (`IsZipData`); every way gives the same records. They are loaded
// as bytes and parsed here, so that a damaged file is told apart from one that did not arrive.
import { unzipSync } from 'fflate';
import { ARCHIVE_FILES, BANNED_WORDS_FILE, DATA_FOLDER, type TableFormat } from '../../common/data-files.ts';
import { SensitiveWordFilter } from '../../common/SensitiveWordFilter.ts';
import type { TableElement } from '../../common/tables/form.ts';
import { readTables, type Tables, tableNames } from '../../common/tables.ts';
import { GameTool } from '../app/GameTool.ts';
import { loader, type Request } from '../engine/load/loader.ts';

const SCHEMA_PATH = 'res/protobuf/client_message.proto';

const tableFormat = (): TableFormat => (GameTool.JSON_DATA ? 'json' : 'xml');

export function coreFiles(): Request[] {
  const format = tableFormat();
  const names = GameTool.IsZipData
    ? [ARCHIVE_FILES[format]]
    : [BANNED_WORDS_FILE, ...tableNames.map(name => `${name}.${format}`)];
  return [SCHEMA_PATH, ...names.map(name => DATA_FOLDER + name)].map(url => ({ url, type: 'bytes' }));
}

/**
 * Reads the loaded core files, and releases them so that the next sign-in loads them anew. The message of a thrown error
 * is the path of the damaged file.
 */
export function takeCoreFiles(takeSchema: (schema: string) => void): { tables: Tables; filter: SensitiveWordFilter } {
  try {
    blame(SCHEMA_PATH, () => takeSchema(decode(loadedBytes(SCHEMA_PATH))));
    const format = tableFormat();
    const archivePath = DATA_FOLDER + ARCHIVE_FILES[format];
    const archive = GameTool.IsZipData ? blame(archivePath, () => unzipSync(loadedBytes(archivePath))) : undefined;
    const read = <T>(name: string, parse: (text: string) => T) =>
      archive
        ? blame(`${archivePath}/${name}`, () => parse(decode(archive[name])))
        : blame(DATA_FOLDER + name, () => parse(decode(loadedBytes(DATA_FOLDER + name))));

    const documents = new Map(
      tableNames.map(name => [name, read(`${name}.${format}`, text => parseTable(text, format))]),
    );
    return {
      tables: readTables(name => documents.get(name)),
      filter: read(BANNED_WORDS_FILE, SensitiveWordFilter.fromLines),
    };
  } finally {
    for (const { url } of coreFiles()) loader.release(url);
  }
}

function blame<T>(path: string, read: () => T): T {
  try {
    return read();
  } catch (cause) {
    throw new Error(path, { cause });
  }
}

const loadedBytes = (path: string) => new Uint8Array(loader.get<ArrayBuffer>(path)!);

function decode(bytes: Uint8Array | undefined): string {
  if (!bytes) throw new Error('the archive lacks this file');
  return new TextDecoder().decode(bytes);
}

function parseTable(text: string, format: TableFormat): { root: TableElement } {
  const root: unknown = format === 'json' ? JSON.parse(text).root : parseXML(text);
  if (!root || typeof root !== 'object' || !Object.keys(root).length) throw new Error('the table is empty');
  return { root: root as TableElement };
}

function parseXML(text: string): TableElement {
  const document = new DOMParser().parseFromString(text, 'text/xml');
  if (document.querySelector('parsererror')) throw new Error('malformed XML');
  return toTableElement(document.documentElement);
}

function toTableElement({ attributes, children }: Element): TableElement {
  const members: Record<string, TableElement[]> = {};
  for (const child of children) {
    members[child.tagName] ??= [];
    members[child.tagName]!.push(toTableElement(child));
  }
  if (!attributes.length) return members;
  return { $: Object.fromEntries(Array.from(attributes, ({ name, value }) => [name, value])), ...members };
}
