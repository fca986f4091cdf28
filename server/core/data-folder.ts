// Opens the database in a data folder, after making sure that it is whole and that no other server uses it, and backs
// it up. LMDB maps its file into memory: a truncated or damaged file can kill the process without a message, and an
// empty one would be taken for a new database. So the file is checked first: its header with ordinary reads, and the
// rest by a process of its own.
import { spawnSync } from 'node:child_process';
import {
  accessSync,
  chmodSync,
  closeSync,
  constants,
  existsSync,
  mkdirSync,
  openSync,
  readSync,
  realpathSync,
  renameSync,
  rmSync,
  statfsSync,
  statSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { open, type RootDatabase } from 'lmdb';
import { StartError } from './start-error.ts';

/** Its message is one line that names the file and the cause. */
export class DataFolderError extends StartError {}

export interface Database {
  readonly file: string;
  readonly db: RootDatabase<Buffer, string>;
  close(): Promise<void>;
}

/** Byte offsets in each of the two header pages of a 64-bit LMDB file. */
const HEADER = { magic: 24, pageSize: 48, lastPage: 144, end: 152 } as const;
const MAGIC = 0xbeefc0de;
/** Room for the index pages that a commit writes besides its records. */
const DISK_RESERVE_BYTES = 4 * 1024 * 1024;

/** What a backup leaves free for a running game. */
const BACKUP_RESERVE_BYTES = 8 * 1024 * 1024;

const FILE_NAME = 'game.mdb';
/** Where `npm run backup` puts its copies. */
export const BACKUP_FOLDER = 'backups';
/** What to do about a damaged database. */
export const REMEDY = `Restore a copy from ${BACKUP_FOLDER}/, or delete the file to start a new world`;

/** The files that servers in this process have open. */
const openFiles = new Set<string>();

export function openDatabase(folder: string): Database {
  let file = join(folder, FILE_NAME);
  try {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    file = join(realpathSync(folder), FILE_NAME);
    if (openFiles.has(file)) throw new Error('another server in this process is using it');
    checkFreeSpace(folder);
    // What may not be written would be taken for damaged.
    for (const path of [folder, file, `${file}-lock`].filter(existsSync))
      accessSync(path, constants.R_OK | constants.W_OK);
    const damage = existsSync(file) && findDamage(file);
    if (damage) throw new Error(`${damage}. ${REMEDY}`);
    return openExclusively(file);
  } catch (error) {
    throw new DataFolderError(`Cannot open ${file}: ${(error as Error).message}.`);
  }
}

/** Copies a folder's database into a new folder, as it is at this moment, also while a server is using it. */
export async function backUp(folder: string, target: string): Promise<void> {
  const file = join(folder, FILE_NAME);
  const copy = join(target, FILE_NAME);
  // The copy gets its name when it is complete, so that half of one is never taken for a backup.
  const part = `${copy}.part`;
  try {
    if (!existsSync(file)) throw new Error('there is no such file');
    const damage = findDamage(file);
    if (damage) throw new Error(damage);
    mkdirSync(target, { recursive: true, mode: 0o700 });
    // A running game ends when the disk is full.
    checkFreeSpace(target, statSync(file).size + BACKUP_RESERVE_BYTES);
    const db = open({ path: file, readOnly: true });
    // A compacted copy stands alone. A plain one could, on another machine, be opened at an older, overwritten state.
    await db.backup(part, true).finally(() => db.close());
    chmodSync(part, 0o600);
    renameSync(part, copy);
  } catch (error) {
    rmSync(part, { force: true });
    throw new DataFolderError(`Cannot back up ${file}: ${(error as Error).message}.`);
  }
}

/** Throws if the disk is nearly full. LMDB itself would only notice in mid-write, and print a stack trace. */
export function checkFreeSpace(path: string, neededBytes = 0): void {
  const { blocks, bavail, bsize } = statfsSync(path);
  // Some network file systems report no size at all.
  if (blocks > 0 && bavail * bsize < neededBytes + DISK_RESERVE_BYTES) throw new Error('the disk is full');
}

/**
 * LMDB lists the processes that have read a database, and drops those that have died, however they died. That list
 * serves as the lock. Reading comes first, so that two servers that start at the same moment see each other.
 */
function openExclusively(file: string): Database {
  const db = open<Buffer, string>({ path: file, encoding: 'binary' });
  const readers = () => Array.from(db.readerList().matchAll(/^\s*(\d+) /gm), ([, pid]) => Number(pid));
  // Processes in two containers can have the same number. This one has read nothing yet, so it is not in the list.
  let other = readers().find(pid => pid === process.pid);
  if (!other) {
    db.get('lock');
    db.readerCheck();
    other = readers().find(pid => pid !== process.pid);
  }
  if (other) {
    void db.close();
    throw new Error(`another server (process ${other}) is using it. End that one, or choose another DATA_DIR`);
  }
  // The file holds the players' credentials, so only its owner may read it.
  for (const path of [file, `${file}-lock`]) chmodSync(path, 0o600);
  openFiles.add(file);
  return { file, db, close: () => db.close().finally(() => openFiles.delete(file)) };
}

function findDamage(file: string): string | undefined {
  const { size } = statSync(file);
  if (size === 0) return 'the file is empty';
  const first = readHeader(file, 0);
  const second = first && readHeader(file, first.pageSize);
  if (!first || !second) return 'the file is truncated or is not a game database';
  if (isReadable(file)) return undefined;
  // A sound file can be short too, if its last pages were freed before they were ever written.
  const expected = (Math.max(first.lastPage, second.lastPage) + 1) * first.pageSize;
  return size < expected ? `the file is truncated (${size} of ${expected} bytes)` : 'the file is damaged';
}

function readHeader(file: string, position: number): { pageSize: number; lastPage: number } | undefined {
  const header = Buffer.alloc(HEADER.end);
  const descriptor = openSync(file, 'r');
  const length = readSync(descriptor, header, 0, header.length, position);
  closeSync(descriptor);
  if (length < header.length || header.readUInt32LE(HEADER.magic) !== MAGIC) return undefined;
  return { pageSize: header.readUInt32LE(HEADER.pageSize), lastPage: Number(header.readBigUInt64LE(HEADER.lastPage)) };
}

/**
 * Reads every record, and the list of free pages by a write that is rolled back, in a process that may crash on it.
 * LMDB takes some damaged pages for the end of the records, or for a write that has succeeded.
 */
function isReadable(file: string): boolean {
  const script = `
    const { open, ABORT } = require(process.argv[1]);
    const db = open({ path: process.argv[2], encoding: 'binary' });
    let count = 0;
    db.getRange().forEach(() => count++);
    if (count !== db.getStats().entryCount) process.exit(1);
    db.transactionSync(() => {
      db.putSync('probe', Buffer.alloc(1));
      if (!db.get('probe')) process.exit(1);
      return ABORT;
    });
  `;
  const library = createRequire(import.meta.url).resolve('lmdb');
  return spawnSync(process.execPath, ['--eval', script, library, file], { stdio: 'ignore' }).status === 0;
}
