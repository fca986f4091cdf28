// The groups of the art build. Each is a folder whose index exports `products`: the files that it makes.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { hash, type Product, type Products } from './kit/product.ts';

export const GROUPS = {
  fonts: () => import('./fonts/index.ts'),
  sounds: () => import('./sounds/index.ts'),
  interface: () => import('./interface/index.ts'),
  heroes: () => import('./heroes/index.ts'),
  items: () => import('./items/index.ts'),
  effects: () => import('./effects/index.ts'),
  skills: () => import('./skills/index.ts'),
  scenes: () => import('./scenes/index.ts'),
  story: () => import('./story/index.ts'),
} satisfies Record<string, () => Promise<{ products: Products }>>;

export type GroupName = keyof typeof GROUPS;

export const gather = async (name: GroupName) => (await (await GROUPS[name]()).products()).map(withOwnFiles);

/**
 * A file under `art/files/` with the same logical path is taken as it stands, so that an artist can replace anything.
 */
function withOwnFiles(product: Product): Product {
  const own = new Map(
    product.paths.map((path, i) => [i, join('art/files', path)] as const).filter(([, file]) => existsSync(file)),
  );
  if (!own.size) return product;
  return {
    ...product,
    key: hash(product.key, ...Array.from(own.values(), file => readFileSync(file))),
    render: async () => (await product.render()).map((bytes, i) => (own.has(i) ? readFileSync(own.get(i)!) : bytes)),
  };
}
