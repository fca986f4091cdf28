import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import fs, { readdirSync, readFileSync, truncateSync, writeFileSync } from 'node:fs';
import { syncBuiltinESMExports } from 'node:module';
import { join } from 'node:path';
import { open } from 'lmdb';
import { expect, test, vi } from 'vitest';
import { SystemID } from '../../common/ids.ts';
import { itemCount } from '../../common/rules/items.ts';
import { MINUTE } from '../../common/time.ts';
import { features } from '../features.ts';
import { copyOldFolder, tempFolder, withGame } from '../testing/data-folders.ts';
import { TestPlayer } from '../testing/player.ts';
import { kill, spawnServer } from '../testing/process.ts';
import { playerOf } from './accounts.ts';
import { backUp, type Database, openDatabase, removeInterruptedBackups } from './data-folder.ts';

/** Runs a script that has the `Store` class and the name of a data folder at hand. */
function storeScript(folder: string, script: string): string[] {
  const setUp = `import { Store } from './server/core/store.ts'; const folder = ${JSON.stringify(folder)};`;
  return [process.execPath, '--import', 'tsx', '--input-type=module', '--eval', setUp + script];
}

test('a folder serves one server at a time, and is free again after a kill', async () => {
  const dataDir = tempFolder();
  const first = await spawnServer({ port: 0, dataDir });
  try {
    await expect(withGame(dataDir, [])).rejects.toThrow(`(process ${first.process.pid}) is using it`);
  } finally {
    await kill(first);
  }
  await withGame(dataDir, [], () => expect(withGame(dataDir, [])).rejects.toThrow('another server'));
});

const inNewContainer = ['--map-root-user', '--mount', '--pid', '--fork', '--kill-child'];
const hasContainers = spawnSync('unshare', [...inNewContainer, 'true']).status === 0;

test.runIf(hasContainers)('a folder serves one container, although its processes have the same numbers', async () => {
  const args = [...inNewContainer, ...storeScript(tempFolder(), 'new Store(folder); console.log(process.pid);')];
  const first = spawn('unshare', [...args.slice(0, -1), `${args.at(-1)} setInterval(() => {}, 1000);`]);
  try {
    expect(String((await once(first.stdout, 'data'))[0])).toBe('1\n');
    expect(spawnSync('unshare', args, { encoding: 'utf8' }).stderr).toContain('(process 1) is using it');
  } finally {
    first.kill('SIGKILL');
    await once(first, 'exit');
  }
});

test.runIf(hasContainers)('a sound database on a read-only disk is not called damaged', () => {
  const [old, disk] = [tempFolder(), tempFolder()];
  copyOldFolder(old);
  const script = `
    import { backUp } from './server/core/data-folder.ts';
    try { new Store(folder); } catch (error) { console.log(error.message); }
    await backUp(folder, folder + '-copy').catch(error => console.log(error.message));
  `;
  const mount = `mount -t tmpfs tmpfs ${disk} && cp ${old}/game.mdb ${disk} && mount -o remount,bind,ro ${disk} && exec "$@"`;
  const args = [...inNewContainer, 'sh', '-c', mount, 'sh', ...storeScript(disk, script)];
  const { stdout } = spawnSync('unshare', args, { encoding: 'utf8' });
  expect(stdout).toMatch(/^Cannot open .*game\.mdb: EROFS: .*\nCannot back up .*game\.mdb: EROFS: .*\n$/);
});

test('backups of a busy server start, and hold every player with all that was answered before', async () => {
  const [dataDir, copies] = [tempFolder(), tempFolder()];
  const server = await spawnServer({ port: 0, dataDir, dev: true });
  const accounts = Array.from({ length: 5 }, (_, index) => `player${index}`);
  const players = accounts.map(account => new TestPlayer(server.port, account));
  for (const player of players) expect([await player.register(), await player.signIn()]).toEqual([0, 0]);
  /** How many horns each player has been granted. */
  const granted = accounts.map(() => 0);
  let isOver = false;
  const play = players.map(async (player, index) => {
    const order = { name: 'add_item', arg: `${SystemID.HORN} 1` };
    for (; !isOver; granted[index]!++) expect((await player.ask('c2s_gm_command_request', order)).result).toBe(0);
  });
  try {
    for (const name of ['first', 'second', 'third']) {
      const before = [...granted];
      await backUp(dataDir, join(copies, name));
      const stored = await withGame(join(copies, name), features, game =>
        game.inspect(transaction =>
          accounts.map(account =>
            itemCount(transaction.player(playerOf(transaction, account)!)!.record, SystemID.HORN),
          ),
        ),
      );
      for (const [index, count] of stored!.entries()) expect(count).toBeGreaterThanOrEqual(before[index]!);
    }
  } finally {
    isOver = true;
    await Promise.all(play);
    await kill(server);
  }
});

test('after a backup was killed, the game soon uses freed pages again', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const folder = tempFolder();
  copyOldFolder(folder);
  const { file, db, close } = openDatabase(folder);
  try {
    const script = `
      const db = require('lmdb').open({ path: ${JSON.stringify(file)}, encoding: 'binary', readOnly: true });
      for (const _ of db.getRange()) process.kill(process.pid, 'SIGKILL');
    `;
    const { pid } = spawnSync(process.execPath, ['--eval', script]);
    expect(db.readerList()).toContain(` ${pid} `);
    vi.advanceTimersByTime(MINUTE);
    expect(db.readerList()).not.toContain(` ${pid} `);
  } finally {
    vi.useRealTimers();
    await close();
  }
});

test('what killed backups have left is removed, and no other folder', () => {
  const [folder, copies] = [tempFolder(), tempFolder()];
  copyOldFolder(folder);
  const killed = `
    import fs from 'node:fs';
    import { syncBuiltinESMExports } from 'node:module';
    import { backUp } from './server/core/data-folder.ts';
    fs.renameSync = () => process.kill(process.pid, 'SIGKILL');
    syncBuiltinESMExports();
    await backUp(folder, ${JSON.stringify(join(copies, '2026-12-01_12-00-00'))});
  `;
  const [node, ...args] = storeScript(folder, killed);
  spawnSync(node!, args);
  expect(readdirSync(copies)).toHaveLength(1);
  const kept = ['2026-12-02_12-00-00', `2026-12-03_12-00-00.${process.ppid}.part`, 'film.part'];
  for (const name of [...kept, '2026-12-04_12-00-00.part']) fs.mkdirSync(join(copies, name));
  removeInterruptedBackups(copies);
  expect(readdirSync(copies).sort()).toEqual(kept);
});

test('a missing database is not backed up', async () => {
  await expect(backUp(tempFolder(), tempFolder())).rejects.toThrow('there is no such file');
});

test('of two backups that begin within a second, one fails, and the other is whole', async () => {
  const [folder, copies] = [tempFolder(), tempFolder()];
  copyOldFolder(folder);
  const copy = join(copies, 'new');
  const ends = await Promise.allSettled([backUp(folder, copy), backUp(folder, copy)]);
  expect(ends.map(end => end.status).sort()).toEqual(['fulfilled', 'rejected']);
  await expect(backUp(folder, copy)).rejects.toThrow();
  expect(readdirSync(copies)).toEqual(['new']);
  expect(await withGame(copy, [], game => game.store.keys('player/').size)).toBe(201);
});

test.each([
  ['before it looks at the database', 0, 'the disk is full'],
  ['before the copy', 1, 'the disk has too little room for a copy'],
  ['during the copy', 2, 'the disk has too little room for a copy'],
])('a backup that finds too little room %s says so, and leaves nothing behind', async (_, goodLooks, cause) => {
  const [folder, copies] = [tempFolder(), tempFolder()];
  copyOldFolder(folder);
  const free = (bytes: number) => ({ blocks: 1e9, bavail: bytes, bsize: 1 }) as fs.StatsFs;
  const look = vi.spyOn(fs, 'statfsSync').mockReturnValue(free(1e6));
  for (let i = 0; i < goodLooks; i++) look.mockReturnValueOnce(free(1e9));
  syncBuiltinESMExports();
  try {
    await expect(backUp(folder, join(copies, 'new'))).rejects.toThrow(cause);
    expect(look).toHaveBeenCalledTimes(goodLooks + 1);
  } finally {
    look.mockRestore();
    syncBuiltinESMExports();
  }
  expect(readdirSync(copies)).toEqual([]);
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

test.each([
  ['the first write', []],
  ['a later write', ['x', 'y', 'z']],
])(
  'when the disk was gone during %s, the game goes on from what had reached it, and loses nothing later',
  async (_, kept) => {
    const write = async ({ db }: Database, ...keys: string[]) => {
      for (const key of keys) {
        await db.put(key, Buffer.alloc(10_000));
        await db.flushed;
      }
    };
    const first = openDatabase(tempFolder());
    await write(first, ...kept);
    const onDisk = readFileSync(first.file);
    await write(first, 'lost');
    // Of this write, only the headers arrive, in the first half of a page each. The other half tells what was flushed.
    for (const page of [0, 4096]) readFileSync(first.file).copy(onDisk, page, page, page + 2048);
    await first.close();
    const folder = tempFolder();
    writeFileSync(join(folder, 'game.mdb'), onDisk);

    const second = openDatabase(folder);
    expect([...second.db.getKeys()]).toEqual(kept);
    await write(second, 'a', 'b', 'c');
    await second.close();
    const third = openDatabase(folder);
    expect([...third.db.getKeys()]).toEqual(['a', 'b', 'c', ...kept]);
    await third.close();
  },
);

test('a file of an earlier version that was killed in its first write is refused before it can lose a later one', async () => {
  const [old, folder] = [tempFolder(), tempFolder()];
  const db = open({ path: join(old, 'game.mdb') });
  await db.put('first', 1);
  await db.flushed;
  // The second half of the first page tells what was flushed.
  writeFileSync(join(folder, 'game.mdb'), readFileSync(join(old, 'game.mdb')).fill(0, 2048, 4096));
  await db.close();
  expect(() => openDatabase(folder)).toThrow('delete the file to start a new world');
});

test('damage that would hide half of the players stops the start and the backup', async () => {
  const folder = tempFolder();
  copyOldFolder(folder);
  const file = join(folder, 'game.mdb');
  const damaged = readFileSync(file).fill(0xff, 4 * 4096, 5 * 4096);
  writeFileSync(file, damaged);
  await expect(withGame(folder, [])).rejects.toThrow(/game\.mdb: the file is damaged\. Restore a copy from backups\//);
  await expect(backUp(folder, tempFolder())).rejects.toThrow('the file is damaged');
  expect(readFileSync(file).equals(damaged)).toBe(true);
});

test('a server that can no longer read its database ends, and says why', () => {
  const folder = tempFolder();
  copyOldFolder(folder);
  const script = `
    import { statSync, writeFileSync } from 'node:fs';
    const store = new Store(folder);
    const file = folder + '/game.mdb';
    writeFileSync(file, Buffer.alloc(statSync(file).size), { flag: 'r+' });
    console.log(store.read('player/1'));
  `;
  const [node, ...args] = storeScript(folder, script);
  const { status, stdout, stderr } = spawnSync(node!, args, { encoding: 'utf8' });
  expect([status, stdout]).toEqual([1, '']);
  expect(stderr).toMatch(/^Cannot read .*game\.mdb: .*backups\/.*\n/m);
});

test('a disk that fills up ends the server with one line, and nothing is answered or damaged', async () => {
  const folder = tempFolder();
  copyOldFolder(folder);
  const script = `
    import fs from 'node:fs';
    import { syncBuiltinESMExports } from 'node:module';
    const store = new Store(folder);
    fs.statfsSync = () => ({ blocks: 1000, bavail: 1, bsize: 4096 });
    syncBuiltinESMExports();
    store.write(new Map([['player/1', Buffer.alloc(100)]]), () => console.log('answered'));
  `;
  const [node, ...args] = storeScript(folder, script);
  const { status, stdout, stderr } = spawnSync(node!, args, { encoding: 'utf8' });
  expect([status, stdout]).toEqual([1, '']);
  expect(stderr).toMatch(/^Cannot write .*game\.mdb: the disk is full.*\n$/);
  expect(await withGame(folder, [], game => game.store.keys('player/').size)).toBe(201);
});
