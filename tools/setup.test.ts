import { spawnSync } from 'node:child_process';
import { cpSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { tempFolder } from '../server/testing/data-folders.ts';

test('in a folder whose name breaks the addresses of modules, a command says so before it installs anything', () => {
  const folder = join(tempFolder(), 'cats #1');
  cpSync('tools', join(folder, 'tools'), { recursive: true });
  const { stdout, stderr, status } = spawnSync(process.execPath, ['tools/start.mjs'], {
    cwd: folder,
    encoding: 'utf8',
  });
  expect([stdout, stderr, status]).toEqual(['', expect.stringContaining('cats #1"'), 1]);
});
