// Repository rules that types and lint cannot check: which folders may import which, no registry addresses, and a
// control for each step of the tutorial.
import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { posix } from 'node:path';
import { guideSteps } from '../common/enums/guide.ts';

/** The client's layers, the lowest first. A layer may import the layers before it, and a feature all of them. */
const LAYERS = ['engine', 'facade', 'app', 'net', 'platform', 'model', 'ui', 'startup'].map(name => `client/${name}`);

/** What each area may import besides itself. Areas that are not named here, tests, benchmarks and gallery files may import anything. */
const ALLOWED: Record<string, string[]> = {
  ...Object.fromEntries(LAYERS.map((layer, index) => [layer, ['common', ...LAYERS.slice(0, index)]])),
  'client/engine': [],
  'client/facade': ['client/engine'],
  common: [],
  server: ['common'],
  content: ['common'],
  // Art writes files in the engine's formats, and checks the screens' resource lists for missing pictures.
  art: ['common', 'content', 'client/engine', 'client/ui'],
};
const ALLOWED_TO_FEATURES = ['common', ...LAYERS];

/** The layers below `ui` call the screens through their interface and look up resource paths, but know no view. */
const UI_CONTRACT = /^client\/ui\/(UIManager\.ts|res\/)/;
const BELOW_UI = LAYERS.slice(LAYERS.indexOf('client/app'), LAYERS.indexOf('client/ui'));

const IMPORT = /\b(?:from|import)\s*\(?\s*(['"])(\.[^'"]+)\1/g;

/** All files that are tracked by git, or new and not ignored. */
export function ownFiles(): string[] {
  const listed = execFileSync('git', ['ls-files', '-z', '-co', '--exclude-standard'], { encoding: 'utf8' });
  return listed.split('\0').filter(existsSync);
}

export function wrongImports(file: string, text: string): string[] {
  const from = areaOf(file);
  const isFeature = from.startsWith('client/features/');
  const allowed = isFeature ? ALLOWED_TO_FEATURES : ALLOWED[from];
  if (!allowed || !/\.m?ts$/.test(file) || /(\.test|\.bench|\/gallery)\.ts$/.test(file)) return [];
  return [...text.matchAll(IMPORT)].flatMap(([, , path]) => {
    const target = posix.join(posix.dirname(file), path);
    const to = areaOf(target);
    if (to === from || allowed.includes(to)) return [];
    // Of another feature, a feature sees only the proxies. It opens that feature's screens by name.
    if (isFeature && to.startsWith('client/features/') && target.endsWith('Proxy.ts')) return [];
    if (BELOW_UI.includes(from) && UI_CONTRACT.test(target)) return [];
    return [`${file} imports ${target}: ${from} may import only ${['itself', ...allowed].join(', ')}`];
  });
}

/** The folder whose rules a file falls under: "client/features/bag", "client/ui" or "server". */
function areaOf(path: string): string {
  const folders = path.split('/').slice(0, -1);
  const depth = folders[0] !== 'client' ? 1 : folders[1] === 'features' ? 3 : 2;
  return folders.slice(0, depth).join('/');
}

/** Finds registry addresses in a file. Committing one would override the registry that each machine is set up with. */
export function registryHosts(file: string, text: string): string[] {
  const found = text.match(/"resolved":\s"http[^"]*|https?:\/\/[\w.-]*(registry|npm|nexus|artifactory)[\w-]*\.[\w.-]+/);
  return found ? [`${file} names a package registry: ${found[0]}`] : [];
}

/** Finds the tutorial's steps that no screen names, and so binds no control to. `sources` are all files by their paths. */
export function unboundGuideSteps(sources: ReadonlyMap<string, string>): string[] {
  const screens = [...sources].filter(([file]) => /^client\/(?!.*(\.test|\/gallery)\.ts$)/.test(file));
  return [...new Set(Object.values(guideSteps).flat())]
    .filter(step => !screens.some(([, text]) => text.includes(`'${step}'`)))
    .map(step => `No screen binds a control to the tutorial's step '${step}' with registerGuide`);
}
