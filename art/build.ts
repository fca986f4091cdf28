// Makes the pictures, animations, fonts and sounds: `npx tsx art/build.ts` renders what changed into res/.
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { dirname, join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { GROUPS, type GroupName, gather } from './groups.ts';
import type { Product } from './kit/product.ts';
import { writeManifests } from './manifest.ts';
import type { RenderJob, RenderResult } from './worker.ts';

process.chdir(join(import.meta.dirname, '..'));

const STATE = 'build/art/state.json';
interface State {
  /** By each product's first path: the hash of its inputs, the files that it wrote, and its warnings. */
  products: Record<string, { key: string; paths: readonly string[]; warnings?: readonly string[] }>;
}
const before: State = existsSync(STATE) ? JSON.parse(readFileSync(STATE, 'utf8')) : { products: {} };

const isOnDisk = ({ paths }: { paths: readonly string[] }) => paths.every(path => existsSync(path));

await build();
writeManifests();

async function build() {
  const started = performance.now();
  const names = Object.keys(GROUPS) as GroupName[];
  const made = (
    await Promise.all(names.map(async group => (await gather(group)).map(product => ({ group, product }))))
  ).flat();
  refuseDuplicatePaths(made.map(({ product }) => product));

  const state: State = { products: {} };
  const stale: (RenderJob & { product: Product })[] = [];
  for (const { group, product } of made) {
    const [path] = product.paths;
    const old = before.products[path];
    if (old?.key === product.key && isOnDisk(product)) state.products[path] = old;
    else stale.push({ group, path, product });
  }
  const failed = await render(stale, ({ key, paths }, warnings) => {
    state.products[paths[0]] = { key, paths, ...(warnings.length && { warnings }) };
  });

  const kept = new Set(made.flatMap(({ product }) => product.paths));
  for (const path of Object.values(before.products).flatMap(({ paths }) => paths)) {
    if (!kept.has(path)) rmSync(path, { force: true });
  }
  for (const { path, error } of failed) console.error(`${path}: ${error}`);
  mkdirSync(dirname(STATE), { recursive: true });
  writeFileSync(STATE, JSON.stringify(state));
  console.log(
    `Art: ${stale.length - failed.length} of ${made.length} made in ${((performance.now() - started) / 1000).toFixed(1)} s`,
  );
  for (const { warnings = [] } of Object.values(state.products)) for (const warning of warnings) console.warn(warning);
  if (failed.length) process.exit(1);
}

function refuseDuplicatePaths(products: readonly Product[]) {
  const seen = new Set<string>();
  for (const path of products.flatMap(({ paths }) => paths)) {
    if (seen.has(path)) throw new Error(`Two products write ${path}.`);
    seen.add(path);
  }
}

/**
 * Renders the products on worker threads, the slowest first, and returns the reports of those that failed. A thread stays
 * with its group while there is work in it, because loading another one takes up to a second.
 */
async function render(
  stale: readonly (RenderJob & { product: Product })[],
  done: (product: Product, warnings: readonly string[]) => void,
) {
  const queue = [...stale].sort((a, b) => (b.product.weight ?? 1) - (a.product.weight ?? 1));
  const failed: RenderResult[] = [];
  // A thread doesn't inherit the TypeScript loader.
  const file = JSON.stringify(new URL('./worker.ts', import.meta.url));
  const thread = `import('tsx/esm/api').then(tsx => { tsx.register(); return import(${file}); })`;
  const run = () =>
    new Promise<void>((resolve, reject) => {
      const worker = new Worker(thread, { eval: true });
      let group: GroupName | undefined;
      let current: Product | undefined;
      const next = () => {
        const sameGroup = queue.findIndex(job => job.group === group);
        const [job] = queue.splice(Math.max(0, sameGroup), 1);
        group = job?.group;
        current = job?.product;
        if (job) worker.postMessage({ group: job.group, path: job.path } satisfies RenderJob);
        else worker.terminate().then(() => resolve(), reject);
      };
      worker.on('error', reject).on('message', (report: RenderResult) => {
        if (report.error) failed.push(report);
        else done(current!, report.warnings);
        next();
      });
      next();
    });
  await Promise.all(Array.from({ length: Math.min(queue.length, availableParallelism()) }, run));
  return failed;
}
