// Where accounts and players are kept: packed records by key, in a database of one file. What is written together is
// stored together, and reads back at once; `stored` runs, in the order of the writes, once they would outlive the server.
import { chmodSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { open } from 'lmdb';

/** New records by key. */
export type Changes = ReadonlyMap<string, Buffer>;

export class Store {
  readonly #db;
  /** What is on its way to the disk. */
  readonly #fresh = new Map<string, Buffer>();
  readonly #derived = new Map<string, unknown>();
  #waiting: { changes: Changes; stored: () => void }[] = [];
  #writing: Promise<void> | undefined;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    const file = join(folder, 'game.mdb');
    this.#db = open<Buffer, string>({ path: file, encoding: 'binary', separateFlushed: true });
    // It holds what players sign in with.
    for (const path of [file, `${file}-lock`]) chmodSync(path, 0o600);
  }

  read(key: string): Buffer | undefined {
    return this.#fresh.get(key) ?? this.#db.get(key);
  }

  /** What `make` works out of a record, remembered until the record is written again. One kind of thing for each key. */
  derive<T>(key: string, make: () => T): T {
    const known = this.#derived.get(key) as T | undefined;
    if (known !== undefined) return known;
    const made = make();
    if (made !== undefined) this.#derived.set(key, made);
    return made;
  }

  write(changes: Changes, stored: () => void): void {
    if (changes.size === 0 && !this.#writing) {
      stored();
      return;
    }
    for (const [key, record] of changes) {
      this.#fresh.set(key, record);
      this.#derived.delete(key);
    }
    this.#waiting.push({ changes, stored });
    this.#writing ??= this.#writeAll();
  }

  async close(): Promise<void> {
    await this.#writing;
    await this.#db.close();
  }

  /** Writes that come in while the disk is busy share its next turn. A disk that fails ends the server. */
  async #writeAll(): Promise<void> {
    while (this.#waiting.length > 0) {
      const writes = this.#waiting;
      this.#waiting = [];
      const changes = writes.flatMap(write => [...write.changes]);
      if (changes.length > 0) {
        await this.#db.transaction(() => {
          for (const [key, record] of changes) this.#db.put(key, record);
        });
      }
      for (const [key, record] of changes) if (this.#fresh.get(key) === record) this.#fresh.delete(key);
      for (const { stored } of writes) stored();
    }
    this.#writing = undefined;
  }
}
