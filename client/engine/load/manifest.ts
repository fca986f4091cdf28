// Maps logical paths to content-hashed file names, which browsers may cache for ever.
import { isRemote } from './path.ts';

const versions = new Map<string, string>();

export const manifest = {
  /** The prefix of relative paths; empty for the page's own location. */
  basePath: '',

  /** Takes over the hashed names by logical path, in place of earlier ones. */
  add(names: Readonly<Record<string, string>>): void {
    for (const [path, version] of Object.entries(names)) versions.set(path, version);
  },

  lists(path: string): boolean {
    return versions.has(path);
  },

  /** The URL of a logical path, with spaces and other special characters escaped. */
  resolve(path: string): string {
    const real = versions.get(path) ?? path;
    return isRemote(real) ? real : encodeURI(manifest.basePath + real).replace(/[#?]/g, encodeURIComponent);
  },
};
