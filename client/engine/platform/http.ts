import { type Callback, call } from '../core/handler.ts';

export interface HttpRequest {
  url: string;
  method?: string;
  body?: string;
  /** Header names and values, alternating. */
  headers?: readonly string[];
  /** The time-out in ms. */
  timeout?: number;
  complete?: Callback<[body: Uint8Array]>;
  error?: Callback<[message: string]>;
  /** Called with the progress from 0 to 1, if the reply's length is known. */
  progress?: Callback<[share: number]>;
}

/** Sends an HTTP request, and calls exactly one of `complete` and `error`. */
export async function request({
  url,
  method = 'GET',
  body,
  headers = [],
  timeout = 10_000,
  ...callbacks
}: HttpRequest) {
  let bytes: Uint8Array;
  try {
    const pairs = headers.flatMap((name, i): [string, string][] => (i % 2 ? [] : [[name, headers[i + 1] ?? '']]));
    const answer = await fetch(url, { method, body, headers: pairs, signal: AbortSignal.timeout(timeout) });
    if (!answer.ok) throw new Error(`${answer.status} ${answer.statusText}`);
    bytes = await read(answer, callbacks.progress);
  } catch (error) {
    call(callbacks.error, error instanceof Error ? error.message : String(error));
    return;
  }
  call(callbacks.complete, bytes);
}

async function read(answer: Response, progress: HttpRequest['progress']): Promise<Uint8Array> {
  const length = Number(answer.headers.get('content-length'));
  const reader = answer.body?.getReader();
  const chunks: Uint8Array<ArrayBuffer>[] = [];
  let received = 0;
  for (let chunk = await reader?.read(); chunk?.value; chunk = await reader?.read()) {
    chunks.push(chunk.value);
    received += chunk.value.byteLength;
    if (length) call(progress, Math.min(1, received / length));
  }
  return new Uint8Array(await new Blob(chunks).arrayBuffer());
}
