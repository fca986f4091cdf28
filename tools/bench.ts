// Prints the figures of the game, all or those whose path holds a given word: `npm run bench -- list`.
// A figure is a file `x.bench.ts`, for Node, or `x.browser.bench.ts`, whose default export measures and returns them.
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { chromium, type Page } from 'playwright';
import { createServer } from 'vite';
import { browserOptions } from './browser.ts';
import { build } from './build.ts';
import { ownFiles } from './import-rules.ts';
import { versionedFiles } from './versioned-files.ts';

type Figures = string[] | Record<string, string | number>;

const BLANK = '<!doctype html><link rel="icon" href="data:,"><style>html, body { height: 100%; margin: 0 }</style>';

await build('content', 'art');
const words = process.argv.slice(2);
const files = ownFiles().filter(
  file => file.endsWith('.bench.ts') && (words.length === 0 || words.some(word => file.includes(word))),
);
const isForBrowser = (file: string) => file.endsWith('.browser.bench.ts');

for (const file of files.filter(file => !isForBrowser(file))) {
  const { default: measure } = await import(pathToFileURL(resolve(file)).href);
  print(file, await measure());
}
const browserFiles = files.filter(isForBrowser);
if (browserFiles.length > 0) {
  const vite = await createServer({
    // Apart from a game that is being worked on, which prepares the same packages.
    cacheDir: 'build/bench',
    plugins: [versionedFiles],
    server: { host: '127.0.0.1', port: 0, hmr: false },
    logLevel: 'warn',
  });
  await vite.listen();
  // Memory can be measured only when it can be tidied first.
  const browser = await chromium.launch(browserOptions('--js-flags=--expose-gc', '--enable-precise-memory-info'));
  for (const file of browserFiles) {
    const page = await browser.newPage({ viewport: { width: 720, height: 1280 } });
    page.on('console', message => message.type() === 'error' && console.error(message.text(), message.location().url));
    print(file, await measureIn(page, vite.resolvedUrls!.local[0]!, file));
    await page.close();
  }
  await browser.close();
  await vite.close();
}

/** On an empty page of its own. */
async function measureIn(page: Page, address: string, file: string): Promise<Figures> {
  await page.route(`${address}bench`, route => route.fulfill({ contentType: 'text/html', body: BLANK }));
  await page.goto(`${address}bench`);
  return page.evaluate(async path => (await import(path)).default(), `/${file}`);
}

function print(file: string, figures: Figures) {
  console.log(`\n${file}`);
  const lines = Array.isArray(figures) ? figures : Object.entries(figures).map(([name, value]) => `${name}: ${value}`);
  for (const line of lines) console.log(`  ${line}`);
}
