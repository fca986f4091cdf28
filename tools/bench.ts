// Prints the figures of the game, all or those whose path holds a given word: `npm run bench -- list`.
// A benchmark is a file `x.bench.ts`, for Node, or `x.browser.bench.ts`, whose default export measures and returns its
// figures (see figures.ts). The run fails when a figure misses its limit or a benchmark throws.
import { spawnSync } from 'node:child_process';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { chromium, type Page } from 'playwright';
import { createServer } from 'vite';
import { browserOptions, prepareBrowser } from './browser.ts';
import { build } from './build.ts';
import type { Figure } from './figures.ts';
import { ownFiles } from './import-rules.ts';
import { versionedFiles } from './versioned-files.ts';

const BLANK = '<!doctype html><link rel="icon" href="data:,"><style>html, body { height: 100%; margin: 0 }</style>';

await prepareBrowser();
await build('content', 'art');
const words = process.argv.slice(2);
const files = ownFiles().filter(
  file => file.endsWith('.bench.ts') && (words.length === 0 || words.some(word => file.includes(word))),
);
const failedFiles = new Set<string>();
const isForBrowser = (file: string) => file.endsWith('.browser.bench.ts');

for (const file of files.filter(file => !isForBrowser(file))) {
  if (files.length === 1) await report(file, async () => (await import(pathToFileURL(resolve(file)).href)).default());
  // Each gets a process of its own: a game that one has started would slow down the next.
  else if (spawnSync(process.execPath, ['tools/bench.mjs', file], { stdio: 'inherit' }).status) failedFiles.add(file);
}
const browserFiles = files.filter(isForBrowser);
if (browserFiles.length > 0) {
  const vite = await createServer({
    // Use a separate cache, so that a running `npm run dev` is not disturbed.
    cacheDir: 'build/bench',
    plugins: [versionedFiles],
    server: { host: '127.0.0.1', port: 0, hmr: false },
    logLevel: 'warn',
  });
  await vite.listen();
  // Memory benchmarks need to force garbage collection before they measure.
  const browser = await chromium.launch(browserOptions('--js-flags=--expose-gc', '--enable-precise-memory-info'));
  for (const file of browserFiles) {
    const page = await browser.newPage({ viewport: { width: 720, height: 1280 } });
    page.on('console', message => message.type() === 'error' && console.error(message.text(), message.location().url));
    await report(file, () => measureIn(page, vite.resolvedUrls!.local[0]!, file));
    await page.close();
  }
  await browser.close();
  await vite.close();
}
if (failedFiles.size > 0) {
  console.error(`\nFailed: ${[...failedFiles].join(', ')}`);
  process.exit(1);
}

/** Runs a browser benchmark on a blank page. */
async function measureIn(page: Page, address: string, file: string): Promise<Figure[]> {
  await page.route(`${address}bench`, route => route.fulfill({ contentType: 'text/html', body: BLANK }));
  await page.goto(`${address}bench`);
  return page.evaluate(async path => (await import(path)).default(), `/${file}`);
}

async function report(file: string, measure: () => Promise<Figure[]>): Promise<void> {
  console.log(`\n${file}`);
  const figures = await measure().catch((error: Error) => [{ text: error.stack ?? `${error}`, isMissed: true }]);
  for (const figure of figures) {
    const { text, isMissed } = typeof figure === 'string' ? { text: figure, isMissed: false } : figure;
    console.log(`  ${isMissed ? 'MISSED ' : ''}${text}`);
    if (isMissed) failedFiles.add(file);
  }
}
