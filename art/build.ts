// Makes the pictures, animations, fonts and sounds: `npx tsx art/build.ts` renders what changed into res/.
import { once } from 'node:events';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism, totalmem } from 'node:os';
import { dirname, join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { GROUPS, type GroupName } from './groups.ts';
import { writeManifests } from './manifest.ts';
import { progress } from './progress.ts';
import type { ListedProduct, Reply, Request } from './worker.ts';

process.chdir(join(import.meta.dirname, '..'));

const STATE = 'build/art/state.json';
interface State {
  /** By each product's first path: the hash of its inputs, the files that it wrote, and its warnings. */
  products: Record<string, { key: string; paths: readonly string[]; warnings?: readonly string[] }>;
}
const before: State = existsSync(STATE) ? JSON.parse(readFileSync(STATE, 'utf8')) : { products: {} };

type StaleProduct = ListedProduct & { readonly group: GroupName };

/**
 * A thread does one thing at a time. It has a worker for each group, one after the other: what a group's drawings and
 * encoders have taken of the memory is only given back when their worker ends.
 */
class Thread {
  /** The group of its last request. */
  group: GroupName | undefined;
  #worker: Worker | undefined;

  async ask(request: Request): Promise<Reply> {
    if (request.group !== this.group) {
      await this.end();
      this.#worker = startWorker();
      this.group = request.group;
    }
    this.#worker!.postMessage(request);
    const [reply] = await once(this.#worker!, 'message');
    return reply;
  }

  async end() {
    await this.#worker?.terminate();
  }
}

function startWorker() {
  // A worker doesn't inherit the TypeScript loader.
  const file = JSON.stringify(new URL('./worker.ts', import.meta.url));
  const code = `import('tsx/esm/api').then(tsx => { tsx.register(); return import(${file}); })`;
  return new Worker(code, { eval: true });
}

/**
 * What each thread needs for itself, three times over: the system, other programs and the first thread's long film need
 * memory too. The free memory would tell less, because a system counts as used what it gives away when asked.
 */
const THREAD_BYTES = 600 * 1024 * 1024;
function countThreads() {
  // A container may have less memory than its machine; 0 stands for no limit.
  const memory = Math.min(totalmem(), process.constrainedMemory() || Number.POSITIVE_INFINITY);
  return Math.max(1, Math.min(availableParallelism(), Math.floor(memory / THREAD_BYTES)));
}

const isOnDisk = ({ paths }: { paths: readonly string[] }) => paths.every(path => existsSync(path));

await build();
writeManifests();

async function build() {
  const started = performance.now();
  const threads = Array.from({ length: countThreads() }, () => new Thread());
  const listed: StaleProduct[] = [];
  const groups = (Object.keys(GROUPS) as GroupName[]).values();
  await Promise.all(
    threads.map(async thread => {
      for (const group of groups) {
        const { products = [], error } = await thread.ask({ group });
        if (error) throw new Error(error);
        listed.push(...products.map(product => ({ ...product, group })));
      }
    }),
  );
  refuseDuplicatePaths(listed);

  const state: State = { products: {} };
  const stale: StaleProduct[] = [];
  for (const product of listed) {
    const [path] = product.paths;
    const old = before.products[path];
    if (old?.key === product.key && isOnDisk(product)) state.products[path] = old;
    else stale.push(product);
  }
  let failed = 0;
  const showProgress = progress(stale.length);
  await render(threads, stale, ({ key, paths }, { warnings, error }) => {
    showProgress();
    if (error) {
      failed++;
      console.error(`${paths[0]}: ${error}`);
    } else state.products[paths[0]] = { key, paths, ...(warnings.length && { warnings }) };
  });

  const kept = new Set(listed.flatMap(({ paths }) => paths));
  for (const path of Object.values(before.products).flatMap(({ paths }) => paths)) {
    if (!kept.has(path)) rmSync(path, { force: true });
  }
  mkdirSync(dirname(STATE), { recursive: true });
  writeFileSync(STATE, JSON.stringify(state));
  console.log(
    `Art: ${stale.length - failed} of ${listed.length} made in ${((performance.now() - started) / 1000).toFixed(1)} s`,
  );
  for (const { warnings = [] } of Object.values(state.products)) for (const warning of warnings) console.warn(warning);
  if (failed) process.exit(1);
}

function refuseDuplicatePaths(products: readonly ListedProduct[]) {
  const seen = new Set<string>();
  for (const path of products.flatMap(({ paths }) => paths)) {
    if (seen.has(path)) throw new Error(`Two products write ${path}.`);
    seen.add(path);
  }
}

/**
 * Renders the products, the slowest of each group first. A thread stays with its group while there is work in it, because
 * gathering another one takes up to two seconds. Then it helps where most is left.
 */
async function render(
  threads: readonly Thread[],
  stale: readonly StaleProduct[],
  done: (product: StaleProduct, reply: Reply) => void,
) {
  const slowestFirst = [...stale].sort((a, b) => (b.weight ?? 1) - (a.weight ?? 1));
  const queues = Object.keys(GROUPS).map(name => slowestFirst.filter(({ group }) => group === name));
  const longest = () => queues.reduce((one, other) => (other.length > one.length ? other : one));
  await Promise.all(
    threads.map(async thread => {
      for (;;) {
        const own = queues.find(([next]) => next && next.group === thread.group);
        const product = (own ?? longest()).shift();
        if (!product) break;
        done(product, await thread.ask({ group: product.group, path: product.paths[0] }));
      }
      await thread.end();
    }),
  );
}
