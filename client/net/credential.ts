// Remembers the password digest so that the player need not type the password again. It is stored in IndexedDB,
// encrypted with a non-extractable key. Browsers without Web Crypto store nothing.

const STORE = 'credential';
const RECORD_KEY = 'kept';

/** IndexedDB requests sometimes never finish in some browsers, so they time out. */
const TIMEOUT_MS = 3000;

interface StoredCredential {
  readonly key: CryptoKey;
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly secret: ArrayBuffer;
}

/** Runs one request on the credential store. Rejects if IndexedDB is unavailable. */
async function withStore<T>(mode: IDBTransactionMode, run: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  const opening = indexedDB.open(STORE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(STORE);
  const database = await resultOf(opening);
  try {
    return await resultOf(run(database.transaction(STORE, mode).objectStore(STORE)));
  } finally {
    database.close();
  }
}

function resultOf<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((done, failed) => {
    request.onsuccess = () => done(request.result);
    request.onerror = () => failed(request.error);
    setTimeout(failed, TIMEOUT_MS);
  });
}

export async function rememberCredential(credential: string): Promise<void> {
  try {
    const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const secret = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(credential));
    await withStore('readwrite', store => store.put({ key, iv, secret } satisfies StoredCredential, RECORD_KEY));
  } catch {
    // The credential cannot be stored here, so the player will type the password again next time.
  }
}

/** The stored credential, or an empty string if there is none. */
export async function recallCredential(): Promise<string> {
  try {
    const { key, iv, secret } = (await withStore('readonly', store => store.get(RECORD_KEY))) as StoredCredential;
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, secret));
  } catch {
    return '';
  }
}
