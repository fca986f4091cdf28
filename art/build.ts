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
 * A thread takes a third of this. The rest is for the story's film, which takes more, for the system and for other
 * programs.
 */
const MEMORY_PER_THREAD = 600 * 1024 * 1024;
/**
 * The memory of the machine, or of a container with a limit. What is free of it says little, as systems fill it with
 * copies of files.
 */
const memory = Math.min(totalmem(), process.constrainedMemory() || Number.POSITIVE_INFINITY);
const threadsInMemory = Math.max(1, Math.floor(memory / MEMORY_PER_THREAD));
const isShortOfMemory = threadsInMemory <= availableParallelism();

/** Does one thing at a time, in a worker thread. */
class Thread {
  /** The group of its last request. */
  group: GroupName | undefined;
  #worker = startWorker();

  async ask(request: Request): Promise<Reply> {
    if (isShortOfMemory && this.group && this.group !== request.group) {
      // Only the end of a worker gives back all memory that a group's drawings and encoders took. A new one costs a second
      // or two, so it is not worth it elsewhere.
      await this.end();
      this.#worker = startWorker();
    }
    this.group = request.group;
    this.#worker.postMessage(request);
    const [reply] = await once(this.#worker, 'message');
    return reply;
  }

  end = () => this.#worker.terminate();
}

function startWorker() {
  // A worker thread doesn't inherit the TypeScript loader.
  const file = JSON.stringify(new URL('./worker.ts', import.meta.url));
  const code = `import('tsx/esm/api').then(tsx => { tsx.register(); return import(${file}); })`;
  return new Worker(code, { eval: true });
}

const isOnDisk = ({ paths }: { paths: readonly string[] }) => paths.every(path => existsSync(path));

await build();
writeManifests();

async function build() {
  const started = performance.now();
  const threads = Array.from({ length: Math.min(threadsInMemory, availableParallelism()) }, () => new Thread());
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
 * Renders the products, the slowest first. A thread stays with its group while there is work in it, because gathering
 * another one takes up to two seconds.
 */
async function render(
  threads: readonly Thread[],
  stale: readonly StaleProduct[],
  done: (product: StaleProduct, reply: Reply) => void,
) {
  const queue = [...stale].sort((a, b) => (b.weight ?? 1) - (a.weight ?? 1));
  await Promise.all(
    threads.map(async thread => {
      while (queue.length) {
        const sameGroup = queue.findIndex(({ group }) => group === thread.group);
        const [product] = queue.splice(Math.max(0, sameGroup), 1);
        done(product!, await thread.ask({ group: product!.group, path: product!.paths[0] }));
      }
      await thread.end();
    }),
  );
}
