// A thread of the art build: lists the products of a group, or renders one of them and writes its files.
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { parentPort } from 'node:worker_threads';
import { type GroupName, gather } from './groups.ts';
import type { Product } from './kit/product.ts';

/** Asks for a group's products, or with a path for the rendering of one. */
export interface Request {
  group: GroupName;
  path?: string;
}
export type ListedProduct = Pick<Product, 'paths' | 'key' | 'weight'>;
export interface Reply {
  products?: readonly ListedProduct[];
  error?: string;
  /** The build stores these, and shows them again until the drawing is mended. */
  warnings: readonly string[];
}

let warnings: string[] = [];
console.warn = (warning: string) => warnings.push(warning);

const groups = new Map<GroupName, Promise<readonly Product[]>>();
const productsOf = (group: GroupName) => {
  const products = groups.get(group) ?? gather(group);
  groups.set(group, products);
  return products;
};

async function answer({ group, path }: Request): Promise<readonly ListedProduct[] | undefined> {
  const products = await productsOf(group);
  if (!path) return products.map(({ paths, key, weight }) => ({ paths, key, weight }));
  const { paths, render } = products.find(({ paths }) => paths[0] === path)!;
  const files = await render();
  for (const [i, name] of paths.entries()) {
    mkdirSync(dirname(name), { recursive: true });
    writeFileSync(name, files[i]!);
  }
}

parentPort!.on('message', async (request: Request) => {
  const reply: Reply = { warnings };
  try {
    reply.products = await answer(request);
  } catch (error) {
    reply.error = (error as Error).stack ?? String(error);
  }
  parentPort!.postMessage(reply);
  warnings = [];
});
