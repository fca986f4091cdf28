// Finds, installs and configures the browser for tests and benchmarks.
import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium, type LaunchOptions } from 'playwright';
import { UserError } from './setup.mjs';

/** The headless shell comes first: without a window's machinery it takes far less processor time. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/** The program of a browser on this machine. Without one, Playwright starts the one that it has installed itself. */
function findBrowser(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return NAMES.flatMap(name => folders.map(folder => join(folder, name))).find(isProgram);
}

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** Makes sure that there is a browser that starts, and installs one if there is none. */
export async function prepareBrowser(): Promise<void> {
  let fault = await findFault();
  if (fault && !findBrowser()) {
    installBrowser();
    fault = await findFault();
  }
  if (!fault) return;
  const libraries = 'If a library is missing, "npx playwright install-deps chromium" installs it.';
  throw new UserError(
    `The browser for the tests does not start: ${fault}\n${libraries} Or install Chromium or Chrome, or name its program in CHROMIUM.`,
  );
}

/** Why the browser does not start: its own first words, or Playwright's if there is no such program. */
async function findFault(): Promise<string | undefined> {
  try {
    const browser = await chromium.launch(browserOptions());
    await browser.close();
    return undefined;
  } catch (error) {
    const { message } = error as Error;
    return message.match(/\[err\] (.*)/)?.[1] ?? message.split('\n')[0]!;
  }
}

/** Installs Debian's browser where that needs no password, elsewhere Playwright's own. */
function installBrowser(): void {
  console.log('Installing a browser for the tests…');
  const run = (command: string) => spawnSync(command, { stdio: 'inherit', shell: true }).status === 0;
  const playwright = `"${process.execPath}" node_modules/playwright/cli.js`;
  const asRoot = process.getuid?.() === 0 ? '' : 'sudo -n ';
  if (process.platform === 'linux' && run(`${asRoot}true 2>/dev/null`)) {
    const install = `${asRoot}apt-get install -qy --no-install-recommends chromium-headless-shell`;
    if (run(`${asRoot}apt-get update -q && ${install}`)) return;
    run(`${playwright} install-deps chromium`);
  }
  run(`${playwright} install --only-shell chromium`);
}

/** The browser's launch options. It renders in software, so that it works and looks the same on every machine. */
export function browserOptions(...more: string[]): LaunchOptions {
  return {
    executablePath: findBrowser(),
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', ...more],
    // A busy machine may need more than the usual half a minute.
    timeout: 150_000,
  };
}
