// The file loader and cache.
//
// Files are cached by logical path and decoded by the `Kind` that is registered for their extension. Requests for the
// same file share one fetch, and at most four fetches run at once. `load` always calls back from a later frame, also
// when files failed.
import { clock } from '../core/clock.ts';
import { Emitter } from '../core/emitter.ts';
import { type Callback, call } from '../core/handler.ts';
import { guard, log } from '../core/log.ts';
import { fetchFile, LineError } from './fetch-file.ts';
import { manifest } from './manifest.ts';
import { extensionOf } from './path.ts';

/** Loads and releases one type of file. */
export interface Kind<T> {
  /** The extensions that select this kind when a request gives no `type`. */
  extensions: readonly string[];
  load(path: string): Promise<T>;
  /** Frees resources that the garbage collector does not, such as textures. */
  release?(value: T, path: string): void;
}

export interface Request {
  url: string;
  type?: string;
}

type Listed = string | Request;

const MAX_PARALLEL_FETCHES = 4;
/** How long a patient caller pauses after a file found no connection. Each further pause is twice as long, up to a limit. */
const FIRST_RETRY_MS = 1000;
const MAX_RETRY_MS = 8000;

class Loader extends Emitter {
  private readonly kinds = new Map<string, Kind<unknown>>();
  private readonly files = new Map<string, { value: unknown; kind: Kind<unknown> }>();
  private readonly running = new Map<string, Promise<boolean>>();
  /** The files whose last download found no connection. Any other failure is final. */
  private readonly cutOff = new Set<string>();
  /** Loads that wait for a free slot. One that is given an error fails with it. */
  private readonly queue: ((failure?: Error) => void)[] = [];
  private active = 0;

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

  /**
   * Loads files and tells `done`, asynchronously, whether all succeeded. Each failure emits 'error' with path and
   * cause.
   */
  load(
    list: Listed | readonly Listed[],
    done?: Callback<[boolean]> | null,
    progress?: Callback<[number]> | null,
  ): void {
    const requests = [list].flat() as Listed[];
    let arrived = 0;
    const each = requests.map(async request => {
      const good = await this.ensureLoaded(typeof request === 'string' ? { url: request } : request);
      guard(() => call(progress, ++arrived / requests.length));
      return good;
    });
    void Promise.all(each).then(all => {
      const finish = () => call(done, all.every(Boolean));
      // Call back from a timer, so that it happens neither synchronously nor between frames.
      clock.after(0, this, finish, [], false);
    });
  }

  /** Loads one file. Resolves to undefined if that fails. With `isPatient`, it first waits for a lost connection. */
  async file<T>(path: string, type?: string, isPatient = false): Promise<T | undefined> {
    let pause = FIRST_RETRY_MS;
    while (!(await this.ensureLoaded({ url: path, type })) && isPatient && this.cutOff.has(path)) {
      await new Promise<void>(done => clock.after(pause, this, done));
      pause = Math.min(2 * pause, MAX_RETRY_MS);
    }
    return this.get<T>(path);
  }

  /** Removes a file from the cache and emits 'release', so that nodes still showing it can reload it. */
  release(path: string): void {
    const file = this.files.get(path);
    if (!file) return;
    this.files.delete(path);
    file.kind.release?.(file.value, path);
    this.emit('release', path);
  }

  private ensureLoaded({ url, type }: Request): Promise<boolean> {
    if (this.files.has(url)) return Promise.resolve(true);
    const known = this.running.get(url);
    if (known) return known;
    const loading = this.fetch(url, type);
    this.running.set(url, loading);
    return loading;
  }

  private async fetch(path: string, type?: string): Promise<boolean> {
    const kind = type ? this.kinds.get(type) : this.kindOf(path);
    this.cutOff.delete(path);
    const failure =
      this.active >= MAX_PARALLEL_FETCHES && (await new Promise<Error | undefined>(next => this.queue.push(next)));
    this.active++;
    try {
      if (failure) throw failure;
      if (!kind) throw new Error(`nothing loads ${type ?? extensionOf(path)} files`);
      this.files.set(path, { value: await kind.load(path), kind });
      return true;
    } catch (error) {
      if (error instanceof LineError) {
        this.cutOff.add(path);
        // On a dead line each waiting file would take the whole time-out again.
        if (error.isLineDead) for (const next of this.queue.splice(0)) next(error);
      }
      if (!this.emit('error', [path, error])) log.error('[LoadError]', path, error);
      return false;
    } finally {
      this.active--;
      this.running.delete(path);
      this.queue.shift()?.();
    }
  }

  private kindOf(path: string): Kind<unknown> | undefined {
    const extension = extensionOf(path);
    return [...this.kinds.values()].find(kind => kind.extensions.includes(extension));
  }
}

export const loader = new Loader();

/** Loads a manifest file. Without it, plain paths keep working. */
export async function loadManifest(path: string): Promise<void> {
  try {
    manifest.add(JSON.parse(await fetchFile(path, 'text')));
  } catch {
    log.warn('资源版本清单文件不存在，不使用资源版本管理。忽略ERR_FILE_NOT_FOUND错误。');
  }
}

loader.define('text', { extensions: ['txt', 'proto', 'utf8'], load: path => fetchFile(path, 'text') });
loader.define('json', {
  extensions: ['json'],
  load: async path => JSON.parse(await fetchFile(path, 'text')) as unknown,
});
loader.define('bytes', { extensions: ['zip', 'bin'], load: path => fetchFile(path, 'arraybuffer') });
