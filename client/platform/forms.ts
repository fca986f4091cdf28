// Posts forms to the platform's service, signed with the edition's key.
import { GameTool } from '../app/GameTool.ts';
import { HttpManager, type HttpReply } from '../net/HttpManager.ts';
import { md5 } from '../net/md5.ts';

export type Form = Readonly<Record<string, string | number>>;

/** A form's signature: the MD5 of its sorted fields and the key. The key itself is never sent. */
function signatureOf(form: Form, key: string): string {
  const names = Object.keys(form).sort();
  return md5([...names.map(name => `${name}=${form[name]}`), `key=${key}`].join('&')).toUpperCase();
}

export function postSigned(path: string, form: Form): Promise<HttpReply> {
  return HttpManager.postForm(path, { ...form, sign: signatureOf(form, GameTool.SDKKey) });
}
