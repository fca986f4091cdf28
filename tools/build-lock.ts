// Keeps two commands from running the same build step at once. A lock is an empty file whose name tells the step and a
// process that runs it, e.g. "art.4711.lock", and which counts while that process runs. So neither a kill nor a full disk
// leaves anything that would stop the next build.
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { isRunning } from '../server/core/is-running.ts';

export class BuildLock {
  readonly #folder: string;
  readonly #step: string;
  /** The processes that hold this lock: the own one, and a child. */
  readonly #holders = new Set<number>();

  constructor(folder: string, step: string) {
    this.#folder = folder;
    this.#step = step;
  }

  /** Waits until no other process runs the step. */
  async acquire(): Promise<void> {
    mkdirSync(this.#folder, { recursive: true });
    for (let hasLogged = false; ; await sleep(100 + 200 * Math.random())) {
      // The file comes before the look: of two processes that begin together, at least one sees the other and withdraws.
      this.share(process.pid);
      const other = this.#findOther();
      if (!other) return;
      this.release();
      // After a power cut, another program can have the number of a build that was running.
      const remedy = `If process ${other} is no build, delete ${this.#fileOf(other)}.`;
      if (!hasLogged) console.log(`Waiting for another build to end. ${remedy}`);
      hasLogged = true;
    }
  }

  /** Lets a child process hold the lock too, so that it stays valid if this process is killed. */
  share(pid: number): void {
    this.#holders.add(pid);
    writeFileSync(this.#fileOf(pid), '');
  }

  release(): void {
    for (const pid of this.#holders) rmSync(this.#fileOf(pid), { force: true });
    this.#holders.clear();
  }

  #fileOf(pid: number): string {
    return join(this.#folder, `${this.#step}.${pid}.lock`);
  }

  /** Another process that runs the step. The files of processes that have ended are removed. */
  #findOther(): number | undefined {
    for (const file of readdirSync(this.#folder)) {
      const [, step, id] = file.match(/^(\w+)\.(\d+)\.lock$/) ?? [];
      const pid = Number(id);
      if (step !== this.#step || this.#holders.has(pid)) continue;
      if (isRunning(pid)) return pid;
      rmSync(this.#fileOf(pid), { force: true });
    }
    return undefined;
  }
}
