// Remembers the sign-in, so that the player need not type the password again.
//
// The password's digest is stored in IndexedDB, encrypted with a non-extractable key. That takes Web Crypto, which
// exists only under https and on localhost. Over plain http, as on a home network, the tab keeps account and digest in
// `sessionStorage` instead: they survive a reload, and end with the tab or the return to the sign-in screen.

const STORE = 'credential';
const RECORD_KEY = 'kept';
const SESSION_KEY = 'signIn';

/** IndexedDB requests sometimes never finish in some browsers, so they time out. */
const TIMEOUT_MS = 3000;

interface StoredCredential {
  readonly key: CryptoKey;
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly secret: ArrayBuffer;
}

/** The sign-in of this tab. It names its account, because another tab may have signed in with a different one since. */
interface SessionSignIn {
  readonly account: string;
  readonly credential: string;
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

export async function rememberCredential(account: string, credential: string): Promise<void> {
  try {
    if (!isSecureContext) {
      sessionStorage.setItem(SESSION_KEY, JSON.stringify({ account, credential } satisfies SessionSignIn));
      return;
    }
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

/** What this tab has stored, over plain http only. */
export function recallSession(): SessionSignIn | null {
  try {
    return JSON.parse(sessionStorage.getItem(SESSION_KEY)!);
  } catch {
    return null;
  }
}

export function forgetSession(): void {
  try {
    sessionStorage.removeItem(SESSION_KEY);
  } catch {
    // Storage is unavailable, so there is nothing to remove.
  }
}
