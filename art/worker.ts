// A worker of the art build, for one group: lists its products, or renders one of them and writes its files.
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

let gathered: Promise<readonly Product[]> | undefined;

async function answer({ group, path }: Request): Promise<readonly ListedProduct[] | undefined> {
  gathered ??= gather(group);
  const products = await gathered;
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
