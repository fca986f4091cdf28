// The incremental build of everything that is not committed: message types, data tables, art and the client.
//
// Each step lists the paths that it reads. A hash of those files is stored in build/<step>.stamp after a successful
// run, and the step is skipped while the hash still matches. Independent steps run in parallel.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { gameCharacters } from '../art/fonts/characters.ts';
import { BuildLock } from './build-lock.ts';
import { UserError } from './setup.mjs';

interface Step {
  /** The arguments to run Node with. */
  run: string[];
  reads: string[];
  /** Any other input, as a text that changes with it. */
  alsoDependsOn?: () => string;
  makes: string;
  after?: StepName;
}

export type StepName = 'schema' | 'content' | 'drawings' | 'art' | 'client' | 'driver' | 'gallery';

const vite = (mode: string) => ['node_modules/vite/bin/vite.js', 'build', '--mode', mode, '--logLevel', 'warn'];
const clientFiles = ['client', 'common', 'index.html', 'vite.config.ts', 'package-lock.json'];

const STEPS: Record<StepName, Step> = {
  /** Generates the TypeScript types of the messages. */
  schema: {
    run: ['tools/schema.ts'],
    reads: ['tools/schema.ts', 'common/wire.ts', 'res/protobuf'],
    makes: 'common/messages.ts',
  },
  /** Writes the data tables. */
  content: { run: ['content/build.ts'], reads: ['content', 'common'], makes: 'res/data', after: 'schema' },
  /** Renders the pictures, animations, fonts and sounds. */
  drawings: {
    run: ['art/build.ts'],
    reads: ['art', 'common', 'content', 'package-lock.json'],
    // Of the game's code, only the characters that its font needs matter here.
    alsoDependsOn: () => [...gameCharacters()].join(),
    makes: 'res/atlas',
    after: 'content',
  },
  /** Checks the drawings: fails when the client or a table names a file that nobody draws. */
  art: { run: ['art/check-missing.ts'], reads: ['art', 'client', 'content'], makes: 'res/atlas', after: 'drawings' },
  client: { run: vite('production'), reads: clientFiles, makes: 'build/client', after: 'schema' },
  /** Builds the client with the probe through which the test driver inspects it. */
  driver: { run: vite('driver'), reads: [...clientFiles, 'tests/probe.ts'], makes: 'build/driver', after: 'schema' },
  /** Builds the client with the features' gallery files. */
  gallery: {
    run: vite('gallery'),
    reads: [...clientFiles, 'tests/probe.ts', 'tests/gallery', 'server/dev-client.ts', 'server/core/dice.ts'],
    makes: 'build/gallery',
    after: 'schema',
  },
};

/** The steps that this process is bringing up to date. */
const running = new Map<StepName, Promise<void>>();

/** Brings the named steps and their prerequisites up to date. */
export async function build(...names: StepName[]): Promise<void> {
  const ends = await Promise.allSettled(names.map(update));
  const failed = ends.find(end => end.status === 'rejected');
  // A file that cannot be written, because the disk is full or the folder belongs to another user.
  if (failed?.reason.syscall) throw new UserError(`The build failed: ${failed.reason.message}.`);
  if (failed) throw failed.reason;
}

function update(name: StepName): Promise<void> {
  const { after } = STEPS[name];
  const step =
    running.get(name) ??
    Promise.resolve(after && update(after))
      .then(() => runIfStale(name))
      .finally(() => running.delete(name));
  running.set(name, step);
  return step;
}

/** Runs a step if it is stale. Under the lock it checks again, because another command may just have run it. */
async function runIfStale(name: StepName): Promise<void> {
  if (!isStale(name)) return;
  const lock = new BuildLock('build', name);
  await lock.acquire();
  try {
    if (isStale(name)) await run(name, lock);
  } finally {
    lock.release();
  }
}

const stampOf = (name: StepName) => `build/${name}.stamp`;

async function run(name: StepName, lock: BuildLock): Promise<void> {
  console.log(`Building: ${name}…`);
  const start = performance.now();
  const inputs = fingerprint(STEPS[name]);
  // A test that builds has NODE_ENV "test", which would give Vite's builds the debug settings.
  // Pictures are encoded in Node's own pool, whose four threads would keep the other cores waiting.
  // With fewer of malloc's arenas, drawing takes up to half less memory and no more time.
  const env = {
    ...process.env,
    NODE_ENV: 'production',
    UV_THREADPOOL_SIZE: `${availableParallelism()}`,
    MALLOC_ARENA_MAX: '2',
  };
  const child = spawn(process.execPath, ['--import', 'tsx', ...STEPS[name].run], { stdio: 'inherit', env });
  lock.share(child.pid!);
  const [code, signal] = await once(child, 'exit');
  if (signal) {
    throw new UserError(`The system ended the build step "${name}" (${signal}), most likely because memory ran out.`);
  }
  if (code !== 0) throw new UserError(`The build step "${name}" failed: see the message above.`);
  writeFileSync(stampOf(name), inputs);
  console.log(`Built: ${name} (${((performance.now() - start) / 1000).toFixed(1)} s)`);
}

function isStale(name: StepName): boolean {
  const step = STEPS[name];
  const stamp = stampOf(name);
  return !existsSync(step.makes) || !existsSync(stamp) || readFileSync(stamp, 'utf8') !== fingerprint(step);
}

/** A hash of the names and contents of all files that a step reads, except tests and benchmarks. */
function fingerprint({ reads, alsoDependsOn }: Step): string {
  const hash = createHash('sha1').update(alsoDependsOn?.() ?? '');
  const add = (path: string) => {
    if (statSync(path).isDirectory()) {
      for (const name of readdirSync(path).sort()) add(`${path}/${name}`);
    } else if (!/\.(test|bench)\.ts$/.test(path)) {
      hash.update(`${path}\n`).update(readFileSync(path));
    }
  };
  reads.forEach(add);
  return hash.digest('hex');
}
