import { spawnSync } from 'node:child_process';
import { readFileSync, truncateSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { copyOldFolder, tempFolder, withGame } from '../testing/data-folders.ts';
import { kill, spawnServer } from '../testing/process.ts';

test('a folder serves one server at a time, and is free again after a kill', async () => {
  const dataDir = tempFolder();
  const first = await spawnServer({ port: 0, dataDir });
  try {
    await expect(withGame(dataDir, [])).rejects.toThrow(`another server (process ${first.process.pid}) is using it`);
  } finally {
    await kill(first);
  }
  await withGame(dataDir, [], () => expect(withGame(dataDir, [])).rejects.toThrow('another server'));
});

test.each([
  [0, 'empty'],
  [100, 'truncated'],
  [150_000, 'truncated'],
])('a database cut to %d bytes is named as %s, and left as it is', async (size, cause) => {
  const folder = tempFolder();
  const file = join(folder, 'game.mdb');
  copyOldFolder(folder);
  truncateSync(file, size);
  const before = readFileSync(file);
  await expect(withGame(folder, [])).rejects.toThrow(`game.mdb: the file is ${cause}`);
  expect(readFileSync(file).equals(before)).toBe(true);
});

test('a disk that fills up ends the server with one line, and nothing is answered or damaged', async () => {
  const folder = tempFolder();
  copyOldFolder(folder);
  const script = `
    import fs from 'node:fs';
    import { syncBuiltinESMExports } from 'node:module';
    import { Store } from './server/core/store.ts';
    const store = new Store(process.argv[1]);
    fs.statfsSync = () => ({ blocks: 1000, bavail: 1, bsize: 4096 });
    syncBuiltinESMExports();
    store.write(new Map([['player/1', Buffer.alloc(100)]]), () => console.log('answered'));
  `;
  const args = ['--import', 'tsx', '--input-type=module', '--eval', script, folder];
  const { status, stdout, stderr } = spawnSync(process.execPath, args, { encoding: 'utf8' });
  expect([status, stdout]).toEqual([1, '']);
  expect(stderr).toMatch(/^Cannot write .*game\.mdb: the disk is full.*\n$/);
  expect(await withGame(folder, [], game => game.store.keys('player/').size)).toBe(201);
});
