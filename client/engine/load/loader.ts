// Brings files, keeps them by logical path, and tells when a list of them is there.
import { clock } from '../core/clock.ts';
import { Emitter } from '../core/emitter.ts';
import { type Callback, call } from '../core/handler.ts';
import { guard, log } from '../core/log.ts';
import { manifest } from './manifest.ts';
import { extensionOf } from './path.ts';

/** What can be made of a file. */
export interface Kind<T> {
  /** The extensions that mean this kind when a request names none. */
  extensions: readonly string[];
  load(path: string): Promise<T>;
  /** Frees what the file held beyond plain memory. */
  release?(value: T, path: string): void;
}

export interface Request {
  url: string;
  type?: string;
}

type Listed = string | Request;

const PARALLEL = 4;

/** Ends all that is on its way, so that a line that hangs is free for the next try. */
let aborter = new AbortController();

export async function fetchFile(path: string): Promise<Response> {
  const url = manifest.resolve(path);
  // Pictures from elsewhere, such as avatars, learn nothing of the player.
  const answer = await fetch(url, { credentials: 'same-origin', signal: aborter.signal });
  if (!answer.ok) throw new Error(`${answer.status} for ${path}`);
  return answer;
}

class Loader extends Emitter {
  private readonly kinds = new Map<string, Kind<unknown>>();
  private readonly files = new Map<string, { value: unknown; kind: Kind<unknown> }>();
  private readonly running = new Map<string, Promise<boolean>>();
  private readonly queue: (() => void)[] = [];
  private active = 0;
  /** Raised by `abort`: whoever asked before is not told any more. */
  private era = 0;

  define<T>(type: string, kind: Kind<T>): void {
    this.kinds.set(type, kind as Kind<unknown>);
  }

  /** Files are on their way. */
  get isBusy(): boolean {
    return this.running.size > 0;
  }

  has(path: string): boolean {
    return this.files.has(path);
  }

  get<T>(path: string): T | undefined {
    return this.files.get(path)?.value as T | undefined;
  }

  /** `done` hears once whether all arrived, and never within this call. Each failure raises 'error' with path and cause. */
  load(
    list: Listed | readonly Listed[],
    done?: Callback<[boolean]> | null,
    progress?: Callback<[number]> | null,
  ): void {
    const requests = [list].flat() as Listed[];
    const { era } = this;
    let arrived = 0;
    const each = requests.map(async request => {
      const good = await this.bring(typeof request === 'string' ? { url: request } : request);
      if (era === this.era) guard(() => call(progress, ++arrived / requests.length));
      return good;
    });
    void Promise.all(each).then(all => {
      const finish = () => {
        if (era === this.era) call(done, all.every(Boolean));
      };
      // On the clock, so that an answer comes neither within the asking call nor in the middle of a frame.
      clock.after(0, this, finish, [], false);
    });
  }

  /** The file, or nothing when it can't be had. */
  async file<T>(path: string, type?: string): Promise<T | undefined> {
    await this.bring({ url: path, type });
    return this.get<T>(path);
  }

  /** Tells 'release', for those who still use the file. */
  release(path: string): void {
    const file = this.files.get(path);
    if (!file) return;
    this.files.delete(path);
    file.kind.release?.(file.value, path);
    this.emit('release', path);
  }

  /** Drops all that is not here yet. Nobody is told; the files can be asked for again. */
  abort(): void {
    this.era++;
    this.active = 0;
    this.running.clear();
    aborter.abort();
    aborter = new AbortController();
    for (const next of this.queue.splice(0)) next();
  }

  private bring({ url, type }: Request): Promise<boolean> {
    if (this.files.has(url)) return Promise.resolve(true);
    const known = this.running.get(url);
    if (known) return known;
    const loading = this.fetch(url, type);
    this.running.set(url, loading);
    return loading;
  }

  private async fetch(path: string, type?: string): Promise<boolean> {
    const { era } = this;
    const kind = type ? this.kinds.get(type) : this.kindOf(path);
    if (this.active >= PARALLEL) await new Promise<void>(next => this.queue.push(next));
    if (era !== this.era) return false;
    this.active++;
    try {
      if (!kind) throw new Error(`nothing loads ${type ?? extensionOf(path)} files`);
      const value = await kind.load(path);
      if (era !== this.era) {
        kind.release?.(value, path);
        return false;
      }
      this.files.set(path, { value, kind });
      return true;
    } catch (error) {
      if (era === this.era && !this.emit('error', [path, error])) log.error('[LoadError]', path, error);
      return false;
    } finally {
      if (era === this.era) {
        this.active--;
        this.running.delete(path);
        this.queue.shift()?.();
      }
    }
  }

  private kindOf(path: string): Kind<unknown> | undefined {
    const extension = extensionOf(path);
    return [...this.kinds.values()].find(kind => kind.extensions.includes(extension));
  }
}

export const loader = new Loader();

loader.define('text', { extensions: ['txt', 'proto', 'utf8'], load: async path => (await fetchFile(path)).text() });
loader.define('json', { extensions: ['json'], load: async path => (await fetchFile(path)).json() as Promise<unknown> });
loader.define('bytes', { extensions: ['zip', 'bin'], load: async path => (await fetchFile(path)).arrayBuffer() });
