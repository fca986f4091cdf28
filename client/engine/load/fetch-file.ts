// Downloads one file. A slow download may take as long as it needs; one that receives nothing for a while fails.
import { manifest } from './manifest.ts';

export const STALL_TIMEOUT_MS = 15_000;

/** Counts what all downloads have received, to tell one hanging file from a dead line. */
let receivedChunks = 0;

export class StallError extends Error {
  /** No other download received anything meanwhile either. */
  readonly isLineDead: boolean;

  constructor(path: string, isLineDead: boolean) {
    super(`no progress for ${path}`);
    this.isLineDead = isLineDead;
  }
}

/** Resolves when the whole body has arrived. */
export async function fetchFile(path: string): Promise<Response> {
  const aborter = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const restartTimer = () => {
    clearTimeout(timer);
    const before = receivedChunks;
    timer = setTimeout(() => aborter.abort(new StallError(path, receivedChunks === before)), STALL_TIMEOUT_MS);
  };
  try {
    restartTimer();
    // Pictures from other hosts, such as avatars, get no cookies.
    const answer = await fetch(manifest.resolve(path), { credentials: 'same-origin', signal: aborter.signal });
    if (!answer.ok) throw new Error(`${answer.status} for ${path}`);
    const chunks: Uint8Array<ArrayBuffer>[] = [];
    const reader = answer.body!.getReader();
    for (let read = await reader.read(); !read.done; read = await reader.read()) {
      chunks.push(read.value);
      receivedChunks++;
      restartTimer();
    }
    return new Response(new Blob(chunks), { headers: answer.headers });
  } catch (error) {
    throw aborter.signal.reason ?? error;
  } finally {
    clearTimeout(timer);
  }
}
