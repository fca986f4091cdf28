import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type IncomingMessage, request, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { fileServer } from './files.ts';

const folder = mkdtempSync(join(tmpdir(), 'files-'));
let http: Server;

beforeAll(async () => {
  for (const path of ['client/assets', 'res/common']) mkdirSync(join(folder, path), { recursive: true });
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  writeFileSync(join(folder, 'client/index.html'), '<p>hello');
  writeFileSync(join(folder, 'client/.env'), 'secret');
  writeFileSync(join(folder, 'client/assets/main-Bq3x.js'), 'x'.repeat(5000));
  writeFileSync(join(folder, 'res/common/cat.png'), '0123456789');
  const serve = fileServer(join(folder, 'client'), join(folder, 'res'));
  http = createServer(serve);
  await new Promise<void>(done => http.listen(0, done));
});

afterAll(async () => {
  http.close();
  rmSync(folder, { recursive: true });
});

/** Requests a path exactly as written; `fetch` would normalise it first. */
async function get(path: string, headers: Record<string, string> = {}) {
  const { port } = http.address() as AddressInfo;
  const response = await new Promise<IncomingMessage>((done, failed) =>
    request({ port, path, headers }, done).on('error', failed).end(),
  );
  return { status: response.statusCode, headers: response.headers, body: await text(response) };
}

test.each([
  ['/', {}, 200, '<p>hello'],
  ['/?account=a', {}, 200, '<p>hello'],
  ['/res/common/cat.png', {}, 200, '0123456789'],
  ['/res/common/cat-0123456789.png', {}, 200, '0123456789'],
  ['/res/common/cat.png', { range: 'bytes=2-4' }, 206, '234'],
  ['/res/common/cat.png', { range: 'bytes=-3' }, 206, '789'],
  ['/res/common/cat.png', { range: 'bytes=7-' }, 206, '789'],
  ['/res/common/cat.png', { range: 'bytes=10-' }, 416, ''],
  ['/res/common/cat.png', { range: 'bytes=2-4', 'if-range': '"old"' }, 200, '0123456789'],
  ['/res/common', {}, 404, 'Not found'],
  ['/res/../secret.txt', {}, 404, 'Not found'],
  ['/res/%2e%2e/secret.txt', {}, 404, 'Not found'],
  ['/..%2fsecret.txt', {}, 404, 'Not found'],
  ['/res/..%5csecret.txt', {}, 404, 'Not found'],
  ['/.env', {}, 404, 'Not found'],
  ['/%zz', {}, 404, 'Not found'],
])('%s %o gives %i', async (path, headers, status, body) => {
  expect(await get(path, headers)).toMatchObject({ status, body });
});

test('versioned files are cached for good, and the others are revalidated', async () => {
  const lasting = 'public, max-age=31536000, immutable';
  expect((await get('/assets/main-Bq3x.js')).headers['cache-control']).toBe(lasting);
  expect((await get('/res/common/cat-0123456789.png')).headers['cache-control']).toBe(lasting);
  const { headers } = await get('/');
  expect(headers['cache-control']).toBe('no-cache');
  const revalidate = async (tags: string) => (await get('/', { 'if-none-match': tags })).status;
  for (const tags of [headers.etag!, `W/${headers.etag}`, `"old", W/${headers.etag}`, '*'])
    expect(await revalidate(tags), tags).toBe(304);
  for (const tags of ['"old"', 'W/"old"', '']) expect(await revalidate(tags), tags).toBe(200);
});

test('long text files are sent compressed', async () => {
  const packed = await get('/assets/main-Bq3x.js', { 'accept-encoding': 'gzip, br' });
  expect(packed.headers['content-encoding']).toBe('br');
  expect(Number(packed.headers['content-length'])).toBeLessThan(100);
  const plain = await get('/assets/main-Bq3x.js', { 'accept-encoding': 'br;q=0' });
  expect(plain.body).toHaveLength(5000);
});
