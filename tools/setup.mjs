// The first step of every command. It runs on a bare clone, so it may use nothing but Node itself.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/** Checks Node, brings the packages up to date, and lets Node read TypeScript from here on. */
export async function setUp() {
  process.chdir(fileURLToPath(new URL('..', import.meta.url)));

  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19) || major === 21 || (major === 22 && minor < 12)) {
    stop(`Node ${process.versions.node} is too old for this game: install Node 20.19, 22.12 or newer, then try again.`);
  }

  if (!isInstalled()) {
    console.log('Installing the packages…');
    const { status } = spawnSync('npm', ['ci', '--include=dev', '--no-audit', '--no-fund'], {
      stdio: 'inherit',
      shell: process.platform === 'win32',
    });
    if (status !== 0) stop("The packages could not be installed: see npm's message above.");
  }

  const { register } = await import('tsx/esm/api');
  register();
}

/** Whether node_modules holds what the lock file names, leaving out packages made for other systems. */
function isInstalled() {
  try {
    const wanted = packages('package-lock.json');
    const present = packages('node_modules/.package-lock.json');
    return Object.keys(wanted).every(
      path => path === '' || (present[path] ? present[path].version === wanted[path].version : wanted[path].optional),
    );
  } catch {
    return false;
  }
}

/** @param {string} file @returns {Record<string, { version: string, optional?: boolean }>} */
function packages(file) {
  return JSON.parse(readFileSync(file, 'utf8')).packages;
}

/** @param {string} message @returns {never} */
function stop(message) {
  console.error(message);
  process.exit(1);
}
