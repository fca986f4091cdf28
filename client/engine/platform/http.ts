import { type Callback, call } from '../core/handler.ts';

export interface HttpRequest {
  url: string;
  method?: string;
  body?: string;
  /** Names and values in turn. */
  headers?: readonly string[];
  /** Ms. */
  timeout?: number;
  complete?: Callback<[text: string]>;
  error?: Callback<[message: string]>;
  /** 0 to 1, while the length is known. */
  progress?: Callback<[share: number]>;
}

/** Sends one request. Exactly one of `complete` and `error` hears of its end. */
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
