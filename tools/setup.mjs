// The bootstrap of every npm script. It runs on a fresh clone, so it may use only Node's built-in modules.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/** An error that the user can fix. Only its message is printed, without a stack trace. */
export class UserError extends Error {}

/** Checks Node, brings the packages up to date and runs a TypeScript file of this folder. @param {string} file */
export async function run(file) {
  try {
    process.chdir(fileURLToPath(new URL('..', import.meta.url)));
    checkNode();
    checkFolder();
    endWithNpm();
    if (!isInstalled()) install();
    const { register } = await import('tsx/esm/api');
    register();
    await import(file);
  } catch (error) {
    console.error(error instanceof UserError ? error.message : error);
    process.exit(1);
  }
}

function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19) || major === 21 || (major === 22 && minor < 12)) {
    throw new UserError(`Node ${process.versions.node} can't run this game: install Node 20.19, 22.12 or newer.`);
  }
}

/** The addresses of modules are URLs, in which a path ends before these characters. */
function checkFolder() {
  const folder = process.cwd();
  if (/[#?]/.test(folder))
    throw new UserError(`The game can't run in a folder with "#" or "?" in its path: rename "${folder}".`);
}

/** Exits when npm does. A signal to npm does not reach this process, which would otherwise keep the port. */
function endWithNpm() {
  const parent = process.ppid;
  if (process.env.npm_lifecycle_event) setInterval(() => process.ppid === parent || process.exit(), 500).unref();
}

function install() {
  console.log('Installing the packages…');
  // On Windows, npm is a script, which only a shell can run.
  const { status } = spawnSync('npm ci --include=dev --no-audit --no-fund --loglevel=error', {
    stdio: 'inherit',
    shell: true,
  });
  if (status !== 0) throw new UserError('The packages could not be installed: see the message above.');
}

/** Whether node_modules holds what the lock file names, packages for other systems left out. */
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
