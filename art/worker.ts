// Renders products in a thread of its own: gets a group and a path, writes the files.
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { parentPort } from 'node:worker_threads';
import { type GroupName, gather } from './groups.ts';
import type { Product } from './kit/product.ts';

/** Names a product to render. */
export interface RenderJob {
  group: GroupName;
  path: string;
}
export interface RenderResult extends RenderJob {
  error?: string;
  /** The build stores these, and shows them again until the drawing is mended. */
  warnings: readonly string[];
}

let warnings: string[] = [];
console.warn = (warning: string) => warnings.push(warning);

const groups = new Map<GroupName, Promise<ReadonlyMap<string, Product>>>();
const find = (group: GroupName) => {
  let products = groups.get(group);
  if (!products) {
    products = gather(group).then(list => new Map(list.map(product => [product.paths[0], product])));
    groups.set(group, products);
  }
  return products;
};

async function render({ group, path }: RenderJob) {
  const { paths, render } = (await find(group)).get(path)!;
  const files = await render();
  for (const [i, name] of paths.entries()) {
    mkdirSync(dirname(name), { recursive: true });
    writeFileSync(name, files[i]!);
  }
}

const report = (job: RenderJob, error?: string) => {
  parentPort!.postMessage({ ...job, warnings, error } satisfies RenderResult);
  warnings = [];
};
parentPort!.on('message', (job: RenderJob) =>
  render(job).then(
    () => report(job),
    error => report(job, error?.stack ?? String(error)),
  ),
);
