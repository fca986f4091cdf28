// The key-value store of all records, in one LMDB file. The changes of one `write` reach the disk together or not at all.
// They can be read back at once from memory, while a background loop commits them in batches. The `stored` callbacks
// run in the order of the writes, each once its changes are flushed and would survive a kill or a power cut.
import { checkFreeSpace, type Database, openDatabase, REMEDY } from './data-folder.ts';
import { deepFreeze, unpack } from './records.ts';

/** Packed records by key; `undefined` deletes a key. */
export type Changes = ReadonlyMap<string, Buffer | undefined>;

const MAX_CACHED_RECORDS = 2000;

export class Store {
  readonly #database: Database;
  readonly #db: Database['db'];
  /** Changes that are written but not yet committed. */
  readonly #pending = new Map<string, Buffer | undefined>();
  readonly #unpacked = new Map<string, object>();
  readonly #derived = new Map<string, unknown>();
  #queue: { changes: Changes; stored: () => void }[] = [];
  #writing: Promise<void> | undefined;

  constructor(folder: string) {
    this.#database = openDatabase(folder);
    this.#db = this.#database.db;
  }

  read(key: string): Buffer | undefined {
    return this.#pending.has(key) ? this.#pending.get(key) : this.#readDisk(() => this.#db.get(key));
  }

  /** A record unpacked and frozen, cached until it is written again. */
  readUnpacked(key: string): object | undefined {
    let record = this.#unpacked.get(key);
    if (!record) {
      const packed = this.read(key);
      if (!packed) return undefined;
      record = deepFreeze(unpack(key, packed));
      if (this.#unpacked.size >= MAX_CACHED_RECORDS) this.#unpacked.clear();
      this.#unpacked.set(key, record);
    }
    return record;
  }

  /** The keys that start with a prefix, in no particular order. */
  keys(prefix: string): Set<string> {
    const keys = this.#readDisk(() => new Set(this.#db.getKeys({ start: prefix, end: `${prefix}\u{10ffff}` })));
    for (const [key, record] of this.#pending) {
      if (!record) keys.delete(key);
      else if (key.startsWith(prefix)) keys.add(key);
    }
    return keys;
  }

  /** Caches a value computed from a record until that record is written again. Each key has room for one such value. */
  derive<T>(key: string, compute: () => T): T {
    const cached = this.#derived.get(key) as T | undefined;
    if (cached !== undefined) return cached;
    const value = compute();
    if (value !== undefined) this.#derived.set(key, value);
    return value;
  }

  write(changes: Changes, stored: () => void): void {
    if (changes.size === 0 && !this.#writing) {
      stored();
      return;
    }
    for (const [key, record] of changes) {
      this.#pending.set(key, record);
      this.#unpacked.delete(key);
      this.#derived.delete(key);
    }
    this.#queue.push({ changes, stored });
    this.#writing ??= this.#writeAll();
  }

  async close(): Promise<void> {
    await this.#writing;
    await this.#database.close();
  }

  /** A damaged database ends the process: what cannot be read would be taken for missing, and written anew. */
  #readDisk<T>(read: () => T): T {
    try {
      return read();
    } catch (error) {
      // Only LMDB's own errors have a number. Others, such as a key that is too long, are the caller's.
      if (typeof (error as { code?: unknown }).code !== 'number') throw error;
      console.error(`Cannot read ${this.#database.file}: ${(error as Error).message}. ${REMEDY}.`);
      process.exit(1);
    }
  }

  /** Writes that arrive while the disk is busy are committed together in the next batch. */
  async #writeAll(): Promise<void> {
    while (this.#queue.length > 0) {
      const writes = this.#queue;
      this.#queue = [];
      const batch = new Map(writes.flatMap(write => [...write.changes]));
      if (batch.size > 0) await this.#commit(batch);
      const rewritten = new Set(this.#queue.flatMap(write => [...write.changes.keys()]));
      for (const key of batch.keys()) if (!rewritten.has(key)) this.#pending.delete(key);
      for (const { stored } of writes) stored();
    }
    this.#writing = undefined;
  }

  /** A failed commit ends the process: the game in memory is then ahead of the disk, and must answer nobody. */
  async #commit(batch: Changes): Promise<void> {
    try {
      const bytes = [...batch.values()].reduce((sum, record) => sum + (record?.length ?? 0), 0);
      checkFreeSpace(this.#database.file, bytes);
      await this.#db.transaction(() => {
        for (const [key, record] of batch) {
          if (record) this.#db.put(key, record);
          else this.#db.remove(key);
        }
      });
      await this.#db.flushed;
    } catch (error) {
      const { commitError } = error as { commitError?: Promise<never> };
      const cause = (await commitError?.catch(cause => cause)) ?? error;
      console.error(`Cannot write ${this.#database.file}: ${cause.message}. All that was answered is stored.`);
      process.exit(1);
    }
  }
}
