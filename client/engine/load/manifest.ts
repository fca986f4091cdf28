// Maps logical paths to content-hashed file names, which browsers may cache for ever.
import { type Callback, call } from '../core/handler.ts';
import { log } from '../core/log.ts';
import { isRemote } from './path.ts';

const versions = new Map<string, string>();

/** The game works without a manifest, so it does not wait longer than this for one. */
const TIMEOUT_MS = 10_000;

export const manifest = {
  /** The prefix of relative paths; empty for the page's own location. */
  basePath: '',

  /** Loads a manifest file, overriding earlier entries. If the file is missing, plain paths keep working. */
  async enable(file: string, done?: Callback): Promise<void> {
    try {
      const answer = await fetch(manifest.basePath + file, { signal: AbortSignal.timeout(TIMEOUT_MS) });
      if (!answer.ok) throw new Error(`${answer.status}`);
      for (const [path, version] of Object.entries((await answer.json()) as Record<string, string>)) {
        versions.set(path, version);
      }
    } catch {
      log.warn('资源版本清单文件不存在，不使用资源版本管理。忽略ERR_FILE_NOT_FOUND错误。');
    }
    call(done);
  },

  lists(path: string): boolean {
    return versions.has(path);
  },

  /** The URL of a logical path, with spaces and other special characters escaped. */
  resolve(path: string): string {
    const real = versions.get(path) ?? path;
    return isRemote(real) ? real : encodeURI(manifest.basePath + real).replace(/[#?]/g, encodeURIComponent);
  },
};
