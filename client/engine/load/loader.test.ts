import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../core/clock.ts';
import { STALL_TIMEOUT_MS } from './fetch-file.ts';
import { loader, loadManifest } from './loader.ts';
import { manifest } from './manifest.ts';
import { extensionOf } from './path.ts';
import { stubServer } from './testing.ts';

/** The files of a fake server. Any other path fails. */
const files: Record<string, string> = {};
let asked: string[];
let atOnce = 0;
let most = 0;

async function answer(url: string): Promise<Response> {
  asked.push(url);
  most = Math.max(most, ++atOnce);
  await new Promise(resolve => setTimeout(resolve, 1));
  atOnce--;
  const text = files[decodeURIComponent(url)];
  return new Response(text ?? 'none', { status: text === undefined ? 404 : 200 });
}

beforeEach(() => {
  asked = [];
  most = 0;
  stubServer(answer);
  loader.on('error', asked, path => asked.push(`lost ${path}`));
});
afterEach(() => {
  vi.unstubAllGlobals();
  loader.removeAllListeners();
  for (const path of Object.keys(files)) loader.release(path);
});

const load = async (list: string[]) => {
  const heard: unknown[] = [];
  loader.load(
    list,
    all => heard.push(all),
    share => heard.push(share),
  );
  await settle();
  return heard;
};
const settle = async () => {
  for (let i = 0; i < 20; i++) {
    await new Promise(resolve => setTimeout(resolve, 1));
    clock.step(clock.now + 1);
  }
};

test('a list completes once even with failures, and each file is fetched only once', async () => {
  Object.assign(files, { 'x/a.txt': 'A', 'x/b.json': '{"b":1}', 'x/c.json': 'broken' });
  const [first, second] = await Promise.all([load(['x/a.txt', 'x/b.json', 'x/c.json']), load(['x/a.txt'])]);
  expect(first.at(-1)).toBe(false);
  expect(first.slice(0, -1)).toEqual([1 / 3, 2 / 3, 1]);
  expect(second).toEqual([1, true]);
  expect(asked.filter(url => url === 'x/a.txt')).toHaveLength(1);
  expect(loader.get('x/a.txt')).toBe('A');
  expect(await load([])).toEqual([true]);
});

test('the callback is never synchronous, even for a cached file', async () => {
  files['x/a.txt'] = 'A';
  await load(['x/a.txt']);
  const heard: boolean[] = [];
  loader.load('x/a.txt', all => heard.push(all));
  expect(heard).toEqual([]);
  await settle();
  expect(heard).toEqual([true]);
});

test('at most four files load at a time', async () => {
  const list = Array.from({ length: 12 }, (_, i) => `${i}/file.txt`);
  await load(list);
  expect([most, asked.filter(each => each.startsWith('lost')).length]).toEqual([4, 12]);
});

test('on a line that hangs all files fail after one time-out, and can be asked for again', async () => {
  vi.useFakeTimers();
  stubServer(() => new Promise(() => {}));
  const heard: unknown[] = [];
  for (let i = 0; i < 9; i++) void loader.file(`${i}/late.txt`).then(file => heard.push(file));
  await vi.advanceTimersByTimeAsync(STALL_TIMEOUT_MS - 1);
  const early = heard.length;
  await vi.advanceTimersByTimeAsync(1);
  vi.useRealTimers();
  expect([early, heard.length]).toEqual([0, 9]);
  stubServer(answer);
  files['8/late.txt'] = 'late';
  expect(await loader.file('8/late.txt')).toBe('late');
});

test.each([
  ['without a connection', () => Promise.reject()],
  ['whose server a proxy does not reach', async () => new Response('Bad gateway', { status: 502 })],
])('a file %s is asked for again, and then all fail but those for which somebody waits', async (_, lose) => {
  vi.useFakeTimers();
  let isCut = true;
  stubServer(url => (isCut ? lose() : answer(url)));
  Object.assign(files, { 'x/soon.txt': 'soon', 'x/later.txt': 'later' });
  const soon = loader.file('x/soon.txt');
  await vi.advanceTimersByTimeAsync(400);
  isCut = false;
  await vi.advanceTimersByTimeAsync(200);
  expect(await soon).toBe('soon');

  isCut = true;
  const later = loader.file('x/later.txt', 'text', true);
  const heard: unknown[] = [];
  for (let i = 0; i < 9; i++) void loader.file(`${i}/lost.txt`).then(file => heard.push(file));
  await vi.advanceTimersByTimeAsync(2000);
  expect(heard).toHaveLength(9);
  isCut = false;
  vi.useRealTimers();
  clock.step(clock.now + 2000);
  expect(await later).toBe('later');
});

test('a slow download may take as long as it needs', async () => {
  vi.useFakeTimers();
  const pieces = ['s', 'l', 'o', 'w'].values();
  const pull = async (body: ReadableStreamDefaultController) => {
    await new Promise(resolve => setTimeout(resolve, STALL_TIMEOUT_MS - 1));
    const { value, done } = pieces.next();
    if (done) body.close();
    else body.enqueue(new TextEncoder().encode(value));
  };
  stubServer(async () => new Response(new ReadableStream({ pull })));
  const file = loader.file('x/slow.txt');
  for (let i = 0; i < 5; i++) await vi.advanceTimersByTimeAsync(STALL_TIMEOUT_MS - 1);
  vi.useRealTimers();
  expect(await file).toBe('slow');
  loader.release('x/slow.txt');
});

test('a later manifest overrides an earlier one, a missing one is ignored, and special characters are escaped', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  Object.assign(files, {
    'one.json': '{"res/a b$.png":"res/a b$-1.png","res/c.png":"res/c-1.png"}',
    'two.json': '{"res/c.png":"https://cats.example/c.png"}',
  });
  // In a bad moment a manifest is asked for again, like any other file.
  const badMoment = vi.fn(answer).mockResolvedValueOnce(new Response('Bad gateway', { status: 502 }));
  stubServer(badMoment);
  for (const file of ['one.json', 'two.json', 'none.json']) await loadManifest(file);
  expect(['res/a b$.png', 'res/c.png', 'res/d#1.png'].map(manifest.resolve)).toEqual([
    'res/a%20b$-1.png',
    'https://cats.example/c.png',
    'res/d%231.png',
  ]);
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});

test('an extension is everything after the first dot of the last segment', () => {
  const cases = { 'res/a.b/c.D.png': 'd.png', 'res/cat': '', 'cat.png': '', '/cat.PNG': 'png' };
  expect(Object.keys(cases).map(extensionOf)).toEqual(Object.values(cases));
});
