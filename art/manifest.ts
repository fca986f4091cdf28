// The version manifests: logical path to the path that is fetched (common/versioned-path.ts says how they differ).
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { withTag } from '../common/versioned-path.ts';
import { hash } from './kit/product.ts';

/** What the sign-in screens need: small enough to be there at once. All else waits until someone signs in. */
const CORE = new RegExp(
  `^res/(${[
    'atlas/res/(alert|announcement|loading|loadingmini|login|register|serverlist|toast|useragreement)(_\\d+)?\\.',
    'data/user_agreement\\.json$',
    'font/fzcy',
    'scenebg/(loading2\\.jpg|splashscreen\\.png)$',
    'sound/',
  ].join('|')})`,
);
/** Not in them: the page shows the game's name before it has read them, and the game then finds it loaded. */
const PLAIN = /^res\/(manifest(_core)?\.json|scenebg\/logo_03\.png)$/;
const TAGS = 'build/art/tags.json';

/** Covers all of res/, whoever wrote it; run it after the data tables are built. */
export function writeManifests() {
  const known: Record<string, { at: string; tag: string }> = existsSync(TAGS)
    ? JSON.parse(readFileSync(TAGS, 'utf8'))
    : {};
  const tags: typeof known = {};
  const core: Record<string, string> = {};
  const rest: Record<string, string> = {};
  for (const name of readdirSync('res', { recursive: true, encoding: 'utf8' }).sort()) {
    // Windows lists "data\items.json", but the game asks for "res/data/items.json" on every system.
    const path = `res/${name.replaceAll('\\', '/')}`;
    const stat = statSync(path);
    if (!stat.isFile() || PLAIN.test(path)) continue;
    const at = `${stat.mtimeMs} ${stat.size}`;
    const tag = known[path]?.at === at ? known[path].tag : hash(readFileSync(path)).slice(0, 10);
    tags[path] = { at, tag };
    (CORE.test(path) ? core : rest)[path] = withTag(path, tag);
  }
  writeChanged('res/manifest_core.json', core);
  writeChanged('res/manifest.json', rest);
  writeChanged(TAGS, tags);
}

function writeChanged(file: string, content: object) {
  const text = JSON.stringify(content);
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}
