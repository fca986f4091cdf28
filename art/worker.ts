// Renders products in a thread of its own: gets a group and a path, writes the files.
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { parentPort } from 'node:worker_threads';
import { type GroupName, gather } from './groups.ts';
import type { Product } from './kit/product.ts';

export interface Order {
  group: GroupName;
  path: string;
}
export interface Report extends Order {
  error?: string;
  /** What was warned about. The build keeps it, and tells it until the drawing is mended. */
  remarks: readonly string[];
}

let remarks: string[] = [];
console.warn = (remark: string) => remarks.push(remark);

const groups = new Map<GroupName, Promise<ReadonlyMap<string, Product>>>();
const find = (group: GroupName) => {
  let products = groups.get(group);
  if (!products) {
    products = gather(group).then(list => new Map(list.map(product => [product.paths[0], product])));
    groups.set(group, products);
  }
  return products;
};

async function render({ group, path }: Order) {
  const { paths, render } = (await find(group)).get(path)!;
  const files = await render();
  for (const [i, name] of paths.entries()) {
    mkdirSync(dirname(name), { recursive: true });
    writeFileSync(name, files[i]!);
  }
}

const report = (order: Order, error?: string) => {
  parentPort!.postMessage({ ...order, remarks, error } satisfies Report);
  remarks = [];
};
parentPort!.on('message', (order: Order) =>
  render(order).then(
    () => report(order),
    error => report(order, error?.stack ?? String(error)),
  ),
);
