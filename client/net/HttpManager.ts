import { RESULT_FIELDS } from '../../common/wire.ts';
import { GameTool } from '../app/GameTool.ts';
import { request } from '../engine/platform/http.ts';

/** `result` is 0 for success. It is -1 if there was no readable reply, and then `msg` says why. */
export interface HttpReply {
  result?: number;
  msg?: string;
  readonly [field: string]: unknown;
}

type Form = Readonly<Record<string, string | number>>;

const encode = (form: Form) =>
  Object.entries(form)
    .map(pair => pair.map(encodeURIComponent).join('='))
    .join('&');

export interface HttpOptions {
  /** "GET" unless given, in any case. A GET has no body, so its parameters go into the query. */
  readonly method?: string;
  /** "text" and "json" are parsed as JSON. An "arraybuffer" reply is `{ result: 0, data }`. */
  readonly responseType?: 'text' | 'json' | 'arraybuffer';
  /** Names and values in turn. */
  readonly headers?: readonly string[];
}

const FORM_HEADERS = ['Content-Type', 'application/x-www-form-urlencoded'];

/** Requests to HTTP services other than the game server. Every outcome is a reply; nothing throws. */
export const HttpManager = {
  /** A record of parameters is sent form-encoded, a text as it is. */
  async send(url: string, params: Form | string = '', options: HttpOptions = {}): Promise<HttpReply> {
    GameTool.log('[HTTP]', url, params);
    const { responseType, headers } = options;
    const method = options.method?.toUpperCase() ?? 'GET';
    const text = typeof params === 'string' ? params : encode(params);
    const query = text && `${url.includes('?') ? '&' : '?'}${text}`;
    const target = method === 'GET' ? { url: url + query } : { url, body: text };
    const progress = (share: number) => GameTool.log('[HTTP]', share);
    const reply = await new Promise<Uint8Array>((complete, error) =>
      request({ ...target, method, headers, complete, error, progress }),
    ).then(
      bytes =>
        responseType === 'arraybuffer' ? { result: 0, data: bytes.buffer } : read(new TextDecoder().decode(bytes)),
      fail,
    );
    GameTool.log('[HTTP]', reply);
    return reply;
  },

  postForm(url: string, form: Form): Promise<HttpReply> {
    return HttpManager.send(url, form, { method: 'POST', headers: FORM_HEADERS });
  },
};

function read(text: string): HttpReply {
  try {
    const reply = JSON.parse(text) as HttpReply;
    const field = RESULT_FIELDS.find(name => (reply[name] ?? undefined) !== undefined);
    return field ? { ...reply, result: reply[field] as number } : reply;
  } catch (error) {
    return fail((error as Error).message);
  }
}

function fail(msg: string): HttpReply {
  return { result: -1, msg };
}
