import { expect, test } from 'vitest';
import { recallCredential, rememberCredential } from './credential.ts';

test('the credential can be recalled and is not stored in the clear', async () => {
  await rememberCredential('abc123', '0123456789abcdef');
  await rememberCredential('abc123', 'fedcba9876543210');
  expect(await recallCredential()).toBe('fedcba9876543210');

  const opening = indexedDB.open('credential');
  await new Promise(done => {
    opening.onsuccess = done;
  });
  const reading = opening.result.transaction('credential').objectStore('credential').getAll();
  await new Promise(done => {
    reading.onsuccess = done;
  });
  const [kept] = reading.result as { key: CryptoKey; secret: ArrayBuffer }[];
  expect(reading.result).toHaveLength(1);
  expect(kept!.key.extractable).toBe(false);
  expect(new TextDecoder().decode(kept!.secret)).not.toContain('fedc');
  opening.result.close();
});
