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
  mkdirSync,
  openSync,
  readdirSync,
  readSync,
  realpathSync,
  renameSync,
  rmSync,
  statfsSync,
  statSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { open, type RootDatabase } from 'lmdb';
import { MINUTE } from '../../common/time.ts';
import { isRunning } from './is-running.ts';
import { StartError } from './start-error.ts';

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
/** What a backup leaves free. A running game needs room to grow, and ends when the disk is full. */
const BACKUP_RESERVE_MB = 64;
const BACKUP_BATCH_BYTES = 1024 * 1024;

const FILE_NAME = 'game.mdb';
/** Where `npm run backup` puts its copies. */
export const BACKUP_FOLDER = 'backups';
/** What to do about a damaged database. */
export const REMEDY = `Restore a copy from ${BACKUP_FOLDER}/, or delete the file to start a new world`;

/**
 * LMDB also takes up writes that it had not flushed, as long as the machine has not been restarted. If only the disk was
 * gone meanwhile, they are incomplete, and the file would seem damaged. `safeRestore`, which the library's types lack,
 * has it take up the last flushed one. Nothing later was ever answered.
 */
const OPTIONS = { encoding: 'binary', safeRestore: true } as const;

/** The files that servers in this process have open. */
const openFiles = new Set<string>();

export function openDatabase(folder: string): Database {
  let file = join(folder, FILE_NAME);
  try {
    makeFolder(folder);
    file = join(realpathSync(folder), FILE_NAME);
    if (openFiles.has(file)) throw new Error('another server in this process is using it');
    checkAccess(file);
    checkFreeSpace(folder);
    const damage = exists(file) && findDamage(file);
    if (damage) throw new Error(`${damage}. ${REMEDY}`);
    return openExclusively(file);
  } catch (error) {
    throw new StartError(`Cannot open ${file}: ${(error as Error).message}.`);
  }
}

/** Copies a folder's database into a new folder, as it is at this moment, also while a server is using it. */
export async function backUp(folder: string, target: string): Promise<void> {
  const file = join(folder, FILE_NAME);
  // The folder gets its name when the copy is complete, so that half of one is never taken for a backup. Until then it
  // has the number of this process too, which tells the next backup whether this one still runs.
  const part = `${target}.${process.pid}.part`;
  try {
    if (!exists(file)) throw new Error('there is no such file');
    checkAccess(file);
    const damage = findDamage(file);
    if (damage) throw new Error(damage);
    makeFolder(dirname(part));
    checkRoomForBackup(dirname(part), statSync(file).size);
    mkdirSync(part, { mode: 0o700 });
    try {
      const copy = join(part, FILE_NAME);
      await copyRecords(file, copy);
      chmodSync(copy, 0o600);
      rmSync(`${copy}-lock`);
      // Fails if it exists: a backup that began within the same second must not replace another.
      renameSync(part, target);
    } finally {
      rmSync(part, { recursive: true, force: true });
    }
  } catch (error) {
    throw new StartError(`Cannot back up ${file}: ${(error as Error).message}.`);
  }
}

/** Removes the copies that killed backups have left in a folder. To be called before `backUp`. */
export function removeInterruptedBackups(folder: string): void {
  for (const name of exists(folder) ? readdirSync(folder) : []) {
    // Earlier versions gave these folders no number. In a new container, processes get the same numbers again.
    const [part, pid] = /^[\d_-]+(?:\.(\d+))?\.part$/.exec(name) ?? [];
    if (!part || (Number(pid) !== process.pid && isRunning(Number(pid)))) continue;
    try {
      rmSync(join(folder, part), { recursive: true });
    } catch (error) {
      // It may belong to another user, which must not stop the new backup.
      console.warn(`The interrupted backup ${part} cannot be removed: ${(error as Error).message}`);
    }
  }
}

/** LMDB's own backup would go on until the disk is full, if the game or anything else grows in the meantime. */
async function copyRecords(file: string, target: string): Promise<void> {
  const source = open<Buffer, string>({ path: file, ...OPTIONS, readOnly: true });
  const copy = open<Buffer, string>({ path: target, ...OPTIONS });
  try {
    let batch: { key: string; value: Buffer }[] = [];
    let batchBytes = 0;
    const write = () => {
      checkRoomForBackup(target, batchBytes);
      copy.transactionSync(() => {
        for (const { key, value } of batch) copy.putSync(key, value, { append: true });
      });
      batch = [];
      batchBytes = 0;
    };
    for (const record of source.getRange()) {
      batch.push(record);
      batchBytes += record.value.length;
      if (batchBytes > BACKUP_BATCH_BYTES) write();
    }
    write();
    await copy.flushed;
  } finally {
    await Promise.all([source.close(), copy.close()]);
  }
}

function checkRoomForBackup(path: string, neededBytes: number): void {
  if (freeBytes(path) >= neededBytes + BACKUP_RESERVE_MB * 1024 * 1024) return;
  throw new Error(`the disk has too little room for a copy that leaves ${BACKUP_RESERVE_MB} MB free`);
}

/** Throws if the disk is nearly full. LMDB itself would only notice in mid-write, and print a stack trace. */
export function checkFreeSpace(path: string, neededBytes = 0): void {
  if (freeBytes(path) < neededBytes + DISK_RESERVE_BYTES) throw new Error('the disk is full');
}

function freeBytes(path: string): number {
  const { blocks, bavail, bsize } = statfsSync(path);
  // Some network file systems report no size at all.
  return blocks > 0 ? bavail * bsize : Number.POSITIVE_INFINITY;
}

/** Makes a folder, with those above it. */
function makeFolder(path: string): void {
  let parent = path;
  // On Windows even the topmost folder can be missing: the root of a drive that is not plugged in.
  while (!exists(parent) && parent !== dirname(parent)) parent = dirname(parent);
  // On a read-only disk, `mkdirSync` would say that there is no such folder.
  if (parent !== path) accessSync(parent, constants.W_OK);
  mkdirSync(path, { recursive: true, mode: 0o700 });
}

/** Throws the cause if LMDB could not open the database or its lock. A sound database would be taken for damaged. */
function checkAccess(file: string): void {
  const lock = `${file}-lock`;
  for (const path of [file, lock]) accessSync(exists(path) ? path : dirname(path), constants.R_OK | constants.W_OK);
  if (!exists(lock)) checkFreeSpace(dirname(lock));
}

/** Unlike `existsSync`, it throws if the folder may not be searched. */
const exists = (path: string) => statSync(path, { throwIfNoEntry: false }) !== undefined;

/**
 * LMDB lists the processes that have read a database, and drops those that have died, however they died. That list
 * serves as the lock. Reading comes first, so that two servers that start at the same moment see each other.
 */
function openExclusively(file: string): Database {
  const db = open<Buffer, string>({ path: file, ...OPTIONS });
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
    const remedy = 'A backup ends by itself; otherwise end that server, or choose another DATA_DIR';
    throw new Error(`another server or a backup (process ${other}) is using it. ${remedy}`);
  }
  // If LMDB has to fall back to the empty beginning of a file, it flushes no later write (see `isReadable`). So a new
  // file begins with a write of its own, which is flushed before it counts.
  if ((db.getStats() as { lastTxnId: number }).lastTxnId === 0) {
    db.transactionSync(() => {
      db.putSync('first write', Buffer.alloc(1));
      db.removeSync('first write');
    });
  }
  // The file holds the players' credentials, so only its owner may read it.
  for (const path of [file, `${file}-lock`]) chmodSync(path, 0o600);
  openFiles.add(file);
  // A backup that was killed stays in that list, and LMDB keeps all records as they were for it: the file would grow
  // with every write, until the disk is full.
  const cleanUps = setInterval(() => db.readerCheck(), MINUTE).unref();
  const close = () => {
    clearInterval(cleanUps);
    return db.close().finally(() => openFiles.delete(file));
  };
  return { file, db, close };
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
    const db = open({ path: process.argv[2], ...${JSON.stringify(OPTIONS)} });
    let count = 0;
    db.getRange().forEach(() => count++);
    const { entryCount, lastTxnId } = db.getStats();
    // No write was ever flushed. LMDB has now counted back below 0, and would not flush any later one either.
    const isUnusable = count === 0 && lastTxnId > Number.MAX_SAFE_INTEGER;
    if (count !== entryCount || isUnusable) process.exit(1);
    db.transactionSync(() => {
      db.putSync('probe', Buffer.alloc(1));
      if (!db.get('probe')) process.exit(1);
      return ABORT;
    });
  `;
  const library = createRequire(import.meta.url).resolve('lmdb');
  return spawnSync(process.execPath, ['--eval', script, library, file], { stdio: 'ignore' }).status === 0;
}
