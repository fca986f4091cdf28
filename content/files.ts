// The data folder's files: every table as JSON and as XML, the banned words, and an archive for each format.
import { strToU8, zipSync } from 'fflate';
import { ARCHIVE_FILES, BANNED_WORDS_FILE, type TableFormat } from '../common/data-files.ts';
import { bannedWords } from './banned-words.ts';
import type { WrittenElement } from './write.ts';

type Documents = Readonly<Record<string, { root: WrittenElement }>>;
type Files = Record<string, Uint8Array>;

/** A fixed date keeps an archive's bytes, and so its cached copies, as long as the tables stay the same. */
const ARCHIVE_DATE = new Date(2020, 0, 1);

const escapeXML = (value: string) => value.replace(/[&<"\t\r\n]/g, sign => `&#${sign.charCodeAt(0)};`);

function toXML(tag: string, { $ = {}, ...members }: WrittenElement): string {
  const attributes = Object.entries($).map(([name, value]) => ` ${name}="${escapeXML(value)}"`);
  const children = Object.entries(members).flatMap(([childTag, elements]) =>
    (elements as WrittenElement[]).map(element => toXML(childTag, element)),
  );
  return `<${tag}${attributes.join('')}${children.length ? `>${children.join('')}</${tag}>` : '/>'}`;
}

/** What a client loads that takes its tables in this format, by file name. */
export function singleFiles(documents: Documents, format: TableFormat): Files {
  const files: Files = { [BANNED_WORDS_FILE]: strToU8(bannedWords.join('\r\n')) };
  for (const [name, document] of Object.entries(documents)) {
    files[`${name}.${format}`] = strToU8(format === 'json' ? JSON.stringify(document) : toXML('root', document.root));
  }
  return files;
}

export function allFiles(documents: Documents): Files {
  const files: Files = {};
  for (const format of ['json', 'xml'] as const) {
    const singles = singleFiles(documents, format);
    Object.assign(files, singles, { [ARCHIVE_FILES[format]]: zipSync(singles, { mtime: ARCHIVE_DATE }) });
  }
  return files;
}
