// The rules of the house that types and lint don't know.
import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { posix } from 'node:path';

/** What each part may import besides itself. Parts that are not named here, tests and figures may import anything. */
const REACH: Record<string, string[]> = {
  'client/engine': [],
  'client/facade': ['client/engine'],
  common: [],
  server: ['common'],
  content: ['common'],
  // The files that the engine reads are written to its own types, and the screens' list of resources says what is missing.
  art: ['common', 'content', 'client/engine', 'client/ui'],
};

/** What every feature of the client may import. Of another feature it sees the proxy only, and opens its screens by name. */
const FRAME = [
  'common',
  ...['engine', 'facade', 'app', 'net', 'ui', 'platform', 'model'].map(part => `client/${part}`),
];

const IMPORT = /\b(?:from|import)\s*\(?\s*(['"])(\.[^'"]+)\1/g;

/** All files that are ours: committed, or about to be. */
export function ownFiles(): string[] {
  const listed = execFileSync('git', ['ls-files', '-z', '-co', '--exclude-standard'], { encoding: 'utf8' });
  return listed.split('\0').filter(existsSync);
}

export function wrongImports(file: string, text: string): string[] {
  const from = partOf(file);
  const reach = REACH[from] ?? (from.startsWith('client/') ? FRAME : undefined);
  if (!reach || !/\.m?ts$/.test(file) || /\.(test|bench)\.ts$/.test(file)) return [];
  return [...text.matchAll(IMPORT)].flatMap(([, , path]) => {
    const target = posix.join(posix.dirname(file), path);
    const to = partOf(target);
    if (to === from || reach.includes(to) || (reach === FRAME && /Proxy\.ts$/.test(target))) return [];
    return [`${file} imports ${target}: ${from} may import only ${['itself', ...reach].join(', ')}`];
  });
}

/** "client/bag" for all below it, else the first folder. */
function partOf(path: string): string {
  const [first, second, third] = path.split('/');
  return first === 'client' && third ? `${first}/${second}` : first;
}

/** Packages come from wherever the machine at hand takes them: a committed address would break that. */
export function registryHosts(file: string, text: string): string[] {
  const found = text.match(/"resolved":\s"http[^"]*|https?:\/\/[\w.-]*(registry|npm|nexus|artifactory)[\w-]*\.[\w.-]+/);
  return found ? [`${file} names a package registry: ${found[0]}`] : [];
}
