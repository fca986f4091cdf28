// Keeps two commands from running the same build step at once. A lock is an empty file whose name tells the step, a
// process that runs it and the lock's id, e.g. "art.4711.0b9c….lock", and which counts while that process runs. So
// neither a kill nor a full disk leaves anything that would stop the next build.
import { randomUUID } from 'node:crypto';
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

export class BuildLock {
  readonly #folder: string;
  readonly #step: string;
  readonly #id = randomUUID();

  constructor(folder: string, step: string) {
    this.#folder = folder;
    this.#step = step;
  }

  /** Waits until nobody else runs the step. */
  async acquire(): Promise<void> {
    mkdirSync(this.#folder, { recursive: true });
    for (let hasLogged = false; ; await sleep(100 + 200 * Math.random())) {
      // The file comes before the look: of two processes that begin together, at least one sees the other and withdraws.
      this.share(process.pid);
      const holder = this.#files().find(({ id }) => id !== this.#id)?.pid;
      if (!holder) return;
      this.release();
      if (!hasLogged) console.log(`Waiting for another build to end (process ${holder})…`);
      hasLogged = true;
    }
  }

  /** Lets a child process hold the lock too, so that it stays valid if this process is killed. */
  share(pid: number): void {
    writeFileSync(join(this.#folder, `${this.#step}.${pid}.${this.#id}.lock`), '');
  }

  release(): void {
    for (const { id, path } of this.#files()) if (id === this.#id) rmSync(path, { force: true });
  }

  /** The step's valid lock files. Those of processes that have ended are removed. */
  #files(): { path: string; pid: number; id: string }[] {
    return readdirSync(this.#folder).flatMap(file => {
      const [, step, pid, id] = file.match(/^(\w+)\.(\d+)\.([\w-]+)\.lock$/) ?? [];
      if (step !== this.#step || !id) return [];
      const path = join(this.#folder, file);
      if (isRunning(Number(pid))) return [{ path, pid: Number(pid), id }];
      rmSync(path, { force: true });
      return [];
    });
  }
}

function isRunning(pid: number): boolean {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}
