// The password digest that the player is spared from typing again. It is kept encrypted under a key that the browser
// uses but never gives out; where a browser has no such keys, nothing is kept.

const STORE = 'credential';
const KEPT = 'kept';

/** In ms. Some browsers' databases never answer at times. */
const PATIENCE = 3000;

interface Kept {
  readonly key: CryptoKey;
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly secret: ArrayBuffer;
}

/** One step on the browser's database; it fails where there is none. */
async function withStore<T>(mode: IDBTransactionMode, run: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  const opening = indexedDB.open(STORE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(STORE);
  const database = await answerOf(opening);
  try {
    return await answerOf(run(database.transaction(STORE, mode).objectStore(STORE)));
  } finally {
    database.close();
  }
}

function answerOf<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((done, failed) => {
    request.onsuccess = () => done(request.result);
    request.onerror = () => failed(request.error);
    setTimeout(failed, PATIENCE);
  });
}

export async function rememberCredential(credential: string): Promise<void> {
  try {
    const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const secret = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(credential));
    await withStore('readwrite', store => store.put({ key, iv, secret } satisfies Kept, KEPT));
  } catch {
    // The player types it again.
  }
}

/** Empty when there is none. */
export async function recallCredential(): Promise<string> {
  try {
    const { key, iv, secret } = (await withStore('readonly', store => store.get(KEPT))) as Kept;
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, secret));
  } catch {
    return '';
  }
}
