// Finds, installs and configures the browser for tests and benchmarks.
import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import type { LaunchOptions } from 'playwright';
import { UserError } from './setup.mjs';

/** The headless shell comes first: without a window's machinery it takes far less processor time. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/** The program of a browser on this machine. Without one, Playwright looks for the one that it has installed itself. */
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

/** Installs a browser if there is none: Debian's where no password is needed, elsewhere Playwright's own. */
export function installBrowser(): void {
  if (findBrowser()) return;
  const run = (program: string, ...args: string[]) => spawnSync(program, args, { stdio: 'inherit' }).status === 0;
  const fromDebian = 'apt-get update -q && apt-get install -qy --no-install-recommends chromium-headless-shell';
  if (process.getuid?.() === 0 && run('sh', '-c', fromDebian)) return;
  if (run(process.execPath, 'node_modules/playwright/cli.js', 'install', '--only-shell', 'chromium')) return;
  throw new UserError('The tests need a browser: install Chromium or Chrome, or name its program in CHROMIUM.');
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
