// Data folders for tests of the server's core, which run a `Game` with features of their own and without a network.
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gunzipSync } from 'node:zlib';
import { onTestFinished } from 'vitest';
import type { Feature } from '../core/feature.ts';
import { Game } from '../core/game.ts';
import { readSettings } from '../core/settings.ts';

/** An empty folder that is removed when the running test ends. */
export function tempFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'game-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
}

/** Puts a database into a folder as the server wrote it before stored data had a version. Never regenerate it. */
export function copyOldFolder(folder: string): void {
  writeFileSync(join(folder, 'game.mdb'), gunzipSync(readFileSync('server/testing/unversioned-game.mdb.gz')));
}

/** Starts a game on a folder, lets `use` work with it, and closes it. */
export async function withGame<T>(dataDir: string, features: readonly Feature[], use?: (game: Game) => T) {
  const game = new Game({ ...readSettings({}), dataDir }, features);
  try {
    return await use?.(game);
  } finally {
    await game.close();
  }
}
