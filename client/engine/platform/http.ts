import { type Callback, call } from '../core/handler.ts';

export interface HttpRequest {
  url: string;
  method?: string;
  body?: string;
  /** Header names and values, alternating. */
  headers?: readonly string[];
  /** The time-out in ms. */
  timeout?: number;
  complete?: Callback<[text: string]>;
  error?: Callback<[message: string]>;
  /** Called with the progress from 0 to 1, if the reply's length is known. */
  progress?: Callback<[share: number]>;
}

/** Sends an HTTP request, and calls exactly one of `complete` and `error`. */
export async function request({ url, method = 'GET', body, headers = [], timeout = 10_000, ...told }: HttpRequest) {
  let text: string;
  try {
    const pairs = headers.flatMap((name, i): [string, string][] => (i % 2 ? [] : [[name, headers[i + 1] ?? '']]));
    const answer = await fetch(url, { method, body, headers: pairs, signal: AbortSignal.timeout(timeout) });
    if (!answer.ok) throw new Error(`${answer.status} ${answer.statusText}`);
    text = await read(answer, told.progress);
  } catch (error) {
    call(told.error, error instanceof Error ? error.message : String(error));
    return;
  }
  call(told.complete, text);
}

async function read(answer: Response, progress: HttpRequest['progress']): Promise<string> {
  const length = Number(answer.headers.get('content-length'));
  if (!progress || !length || !answer.body) return answer.text();
  const decoder = new TextDecoder();
  const reader = answer.body.getReader();
  let text = '';
  let got = 0;
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
    got += piece.value.byteLength;
    text += decoder.decode(piece.value, { stream: true });
    call(progress, Math.min(1, got / length));
  }
  return text + decoder.decode();
}
