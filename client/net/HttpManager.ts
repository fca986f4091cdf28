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

/** Posts forms to HTTP services other than the game server. */
export const HttpManager = {
  async send(url: string, form: Form): Promise<HttpReply> {
    GameTool.log('[HTTP]', url, form);
    const reply = await post(url, encode(form)).then(read, fail);
    GameTool.log('[HTTP]', reply);
    return reply;
  },
};

const post = (url: string, body: string) =>
  new Promise<string>((complete, error) =>
    request({
      url,
      method: 'POST',
      body,
      headers: ['Content-Type', 'application/x-www-form-urlencoded'],
      complete,
      error,
    }),
  );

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
