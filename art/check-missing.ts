// Fails the build when the game asks for a file that the art build lacks. It sees the paths that client code spells out
// and those that the tables lead to; paths that are put together at run time are left to the screen gallery.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { AtlasFile } from '../client/engine/load/atlas-format.ts';
import { ResManifest } from '../client/ui/res/manifest.ts';
import { isSinglePicture } from '../common/picture-scale.ts';
import { drafts } from '../content/tables.ts';

const PATH = /['"`](res\/[^'"`$<>{}]*?(?:\$bar)?\.(?:png|jpg|atlas|sk|swf|fnt|ttf|mp3|json))['"`]/g;

/** Every path that the tables' ids and icons are turned into. */
function* askedByTables(): Generator<string> {
  const {
    items,
    equipment_basics,
    magic_equip,
    pet_equip,
    hero,
    monster,
    skill,
    effect_times,
    chapter,
    mine_grabbing,
  } = drafts;
  for (const { id } of items.items ?? []) yield `res/items/${id}.png`;
  for (const { icon } of equipment_basics.templates ?? []) yield `res/items/${icon}.png`;
  for (const [table, folder] of [
    [magic_equip, 'magicequip'],
    [pet_equip, 'petimg'],
  ] as const) {
    for (const { icon } of table.templates ?? []) yield* [`res/items/${icon}.png`, `res/${folder}/${icon}.png`];
  }
  for (const { res_id } of [...(hero.information ?? []), ...(monster.information ?? [])]) {
    yield* [`res/portrait/${res_id}.png`, `res/avatar/${res_id}.png`];
  }
  for (const { icon } of skill.skills ?? []) if (icon) yield* [`res/skill/${icon}.png`, `res/battletxt/${icon}.png`];
  for (const { effectId } of effect_times.effectTplDic ?? []) yield `res/atlas/res/skilleffect/${effectId}.atlas`;
  for (const { checkPoint } of chapter.dungeons ?? []) {
    for (const { icon, mapID } of checkPoint ?? []) {
      yield `res/scenebg/${mapID}.jpg`;
      if (icon?.startsWith('fuben')) yield `res/checkpointbg/${icon}.png`;
    }
  }
  for (const [, mines = []] of mine_grabbing.mineType ?? []) {
    for (const { mineIcon, mapId } of mines) yield* [`res/grabbingmine/${mineIcon}.png`, `res/scenebg/${mapId}.jpg`];
  }
}

function* askedByCode(): Generator<string> {
  yield* JSON.stringify(ResManifest).match(/(?<=")res\/[^"]+\.(?!txt)\w+(?=")/g) ?? [];
  for (const name of readdirSync('client', { recursive: true, encoding: 'utf8' })) {
    if (!name.endsWith('.ts') || /\.(test|bench)\.ts$/.test(name) || name.startsWith('engine')) continue;
    for (const [, path] of readFileSync(join('client', name), 'utf8').matchAll(PATH)) yield path!;
  }
}

function missingPaths(): string[] {
  const atlases = new Map<string, ReadonlySet<string>>();
  const piecesOf = (folder: string) => {
    let pieces = atlases.get(folder);
    if (!pieces) {
      const file = `res/atlas/${folder}.atlas`;
      const pages = existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as AtlasFile).pages : [];
      pieces = new Set(pages.flatMap(({ frames }) => Object.keys(frames)));
      atlases.set(folder, pieces);
    }
    return pieces;
  };
  const isThere = (path: string) => {
    if (!/\.(png|jpg)$/.test(path) || isSinglePicture(path)) return existsSync(path);
    const slash = path.lastIndexOf('/');
    return piecesOf(path.slice(0, slash)).has(path.slice(slash + 1));
  };
  return [...new Set([...askedByCode(), ...askedByTables()])].filter(path => !isThere(path)).sort();
}

const missing = missingPaths();
if (missing.length) {
  console.error(`The game asks for files that nothing in art/ makes:\n  ${missing.join('\n  ')}`);
  process.exit(1);
}
