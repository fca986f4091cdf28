// Which file stands behind a logical path. Files under versioned names may be cached for good.
import { type Callback, call } from '../core/handler.ts';
import { log } from '../core/log.ts';
import { isRemote } from './path.ts';

const versions = new Map<string, string>();

/** In ms. The game can do without, so a line that hangs doesn't keep it waiting. */
const PATIENCE = 10_000;

export const manifest = {
  /** Where relative paths start; the page's own place unless set. */
  basePath: '',

  /** Adds the entries of a manifest file to those known, the later winning. Without the file all goes on as before. */
  async enable(file: string, done?: Callback): Promise<void> {
    try {
      const answer = await fetch(manifest.basePath + file, { signal: AbortSignal.timeout(PATIENCE) });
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

  /** The address to fetch. Blanks and other signs may stand in names. */
  resolve(path: string): string {
    const real = versions.get(path) ?? path;
    return isRemote(real) ? real : encodeURI(manifest.basePath + real).replace(/[#?]/g, encodeURIComponent);
  },
};
