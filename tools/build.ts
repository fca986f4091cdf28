// Makes what the repository doesn't keep: message types, data, pictures and sounds, the client.
// A step runs again only when a file that it reads has changed.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { setTimeout as sleep } from 'node:timers/promises';

interface Step {
  /** What Node runs. */
  run: string[];
  reads: string[];
  makes: string;
}

const vite = (mode: string) => ['node_modules/vite/bin/vite.js', 'build', '--mode', mode, '--logLevel', 'warn'];
const clientFiles = ['client', 'common', 'index.html', 'vite.config.ts', 'package-lock.json'];

const steps = {
  /** The types of the messages: all others rest on them. */
  schema: {
    run: ['tools/schema.ts'],
    reads: ['tools/schema.ts', 'common/wire.ts', 'res/protobuf'],
    makes: 'common/messages.ts',
  },
  content: { run: ['content/build.ts'], reads: ['content', 'common'], makes: 'res/data' },
  art: { run: ['art/build.ts'], reads: ['art', 'content', 'package-lock.json'], makes: 'res/atlas' },
  client: { run: vite('production'), reads: clientFiles, makes: 'build/client' },
  /** The client with the probe that the test driver looks through. */
  driver: { run: vite('driver'), reads: [...clientFiles, 'tests/probe.ts'], makes: 'build/driver' },
} satisfies Record<string, Step>;

export type StepName = keyof typeof steps;

const LOCK = 'build/lock';
const stampOf = (name: StepName) => `build/${name}.stamp`;

/** Brings the message types and the named steps up to date. */
export async function build(...names: StepName[]): Promise<void> {
  if (!isStale('schema') && !names.some(isStale)) return;
  await takeLock();
  try {
    const built = isStale('schema') ? [await run('schema')] : [];
    built.push(...(await Promise.all(names.filter(isStale).map(run))));
    if (built.includes(false)) throw new Error('A part of the game could not be built: see the messages above.');
  } finally {
    rmSync(LOCK);
  }
}

async function run(name: StepName): Promise<boolean> {
  console.log(`Building: ${name}…`);
  const start = performance.now();
  const print = fingerprint(steps[name].reads);
  rmSync(stampOf(name), { force: true });
  const code = await new Promise(done => {
    spawn(process.execPath, ['--import', 'tsx', ...steps[name].run], { stdio: 'inherit' }).on('exit', done);
  });
  if (code !== 0) return false;
  writeFileSync(stampOf(name), print);
  console.log(`Built: ${name} (${((performance.now() - start) / 1000).toFixed(1)} s)`);
  return true;
}

function isStale(name: StepName): boolean {
  const stamp = stampOf(name);
  return (
    !existsSync(steps[name].makes) ||
    !existsSync(stamp) ||
    readFileSync(stamp, 'utf8') !== fingerprint(steps[name].reads)
  );
}

/** Changes with any name or content below the paths, tests left out. */
function fingerprint(paths: string[]): string {
  const hash = createHash('sha1');
  const add = (path: string) => {
    if (statSync(path).isDirectory()) {
      for (const name of readdirSync(path).sort()) add(`${path}/${name}`);
    } else if (!/\.(test|bench)\.ts$/.test(path)) {
      hash.update(`${path}\n`).update(readFileSync(path));
    }
  };
  paths.forEach(add);
  return hash.digest('hex');
}

/** Commands started side by side (a game and its tests, say) build one after the other. */
async function takeLock(): Promise<void> {
  mkdirSync('build', { recursive: true });
  for (let told = false; ; await sleep(200)) {
    try {
      writeFileSync(LOCK, `${process.pid}`, { flag: 'wx' });
      return;
    } catch {
      const holder = existsSync(LOCK) && Number(readFileSync(LOCK, 'utf8'));
      if (holder && !isRunning(holder)) rmSync(LOCK, { force: true });
      else if (holder && !told) {
        console.log(`Waiting for another build to end (process ${holder})…`);
        told = true;
      }
    }
  }
}

function isRunning(id: number): boolean {
  try {
    return process.kill(id, 0);
  } catch {
    return false;
  }
}
