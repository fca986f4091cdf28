// Finds and configures the browser for tests and benchmarks.
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import type { LaunchOptions } from 'playwright';
import { UserError } from './setup.mjs';

/** The headless shell comes first: without a window's machinery it takes far less processor time. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

function findBrowser(): string {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const found = NAMES.flatMap(name => folders.map(folder => join(folder, name))).find(isProgram);
  if (!found) {
    throw new UserError(
      'No browser found for the tests. Install one with "apt-get install chromium", or name its program in CHROMIUM.',
    );
  }
  return found;
}

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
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
