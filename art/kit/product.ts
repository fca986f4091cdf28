// What the art build makes. A group (art/<name>/index.ts) exports its products; art/build.ts renders the changed ones.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

/** One render and the files it writes. */
export interface Product {
  /** Logical paths ("res/sound/mp3/click.mp3"). The first one names the product. */
  readonly paths: readonly [string, ...string[]];
  /** Everything that decides the bytes, as text. While it stays the same, the files are left as they are. */
  readonly key: string;
  /**
   * The bytes of each path, in their order. Runs in a worker thread, which may gather the group again and finds the
   * product by name.
   */
  readonly render: () => Rendered | Promise<Rendered>;
  /** How long rendering takes compared with others, so that the slowest start first. A small picture is 1. */
  readonly weight?: number;
}
export type Rendered = readonly Uint8Array[];

/** What `art/<group>/index.ts` exports as `products`. Several threads may call it: keep it quick, render late. */
export type Products = () => readonly Product[] | Promise<readonly Product[]>;

export const hash = (...parts: readonly (string | Uint8Array)[]) => {
  const sum = createHash('sha1');
  for (const part of parts) sum.update(part).update('\0');
  return sum.digest('hex');
};

/** Stands in a key for code: changes with any source file of the folders and files named (`import.meta.dirname`). */
export function sourceKey(...places: readonly string[]): string {
  const files = (place: string): string[] =>
    statSync(place).isDirectory()
      ? readdirSync(place, { recursive: true, encoding: 'utf8' }).map(name => join(place, name))
      : [place];
  return hash(
    ...places
      .flatMap(files)
      .filter(file => /(?<!\.test)\.(ts|json)$/.test(file))
      .sort()
      .map(file => readFileSync(file)),
  );
}
