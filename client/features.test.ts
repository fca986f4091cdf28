/*
 * Compares the screen names declared in the source text with the screens registered at run time.
 * Interfaces do not exist at run time, so the names are read from the files with patterns, which
 * depend on their indentation.
 */
import { readdirSync, readFileSync } from 'node:fs';
import '../tests/browserless.ts';
import { expect, test } from 'vitest';
import { welfarePages } from './features/welfare/pages.ts';
import { features } from './features.ts';

/** The names in every `interface Screens`, which are all that the compiler lets `UIManager.startup` take. */
function declaredScreens(): string[] {
  // The paths are relative to the working directory, so the tests must run from the folder that
  // contains `client`.
  const sources = readdirSync('client', { recursive: true, encoding: 'utf8' })
    .filter(path => path.endsWith('.ts') && !/\.test\.ts$|testing\.ts$/.test(path))
    .map(path => readFileSync(`client/${path}`, 'utf8'));
  // A block ends at the brace with the same indentation as its `interface`, and its members are
  // the `name:` lines exactly two spaces deeper.
  return sources
    .flatMap(source => [...source.matchAll(/^( *)(?:export )?interface Screens\b.*\{\n([\s\S]*?)^\1\}/gm)])
    .flatMap(([, indent, members]) => [...members!.matchAll(new RegExp(`^${indent}  (\\w+):`, 'gm'))])
    .map(([, name]) => name!);
}

const screens = features.flatMap(({ screens = [] }) => screens);

test('every screen name has a registered screen', () => {
  const registered = screens.map(({ view }) => view.name);
  const declared = declaredScreens();
  // Guards against a pattern that finds nothing, since an empty list would pass the next check.
  expect(declared).toEqual(expect.arrayContaining(['AlertView', 'HomeView']));
  expect(declared.filter(name => !registered.includes(name))).toEqual([]);
});

test('every page of the welfare hub opens inside the hub, wherever it is opened from', () => {
  const isInHub = (name: string) =>
    screens.some(({ view, layer, detour }) => view.name === name && layer === 'activityLayer' && detour);
  expect(welfarePages.map(({ view }) => view).filter(name => !isInHub(name))).toEqual([]);
});
