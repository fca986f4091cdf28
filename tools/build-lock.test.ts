import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { tempFolder } from '../server/testing/data-folders.ts';

test('processes that begin together run a step one after the other, also after one of them was killed', async () => {
  const folder = tempFolder();
  const log = join(folder, 'log.txt');
  writeFileSync(log, '');
  const script = `
    import { appendFileSync } from 'node:fs';
    import { setTimeout as sleep } from 'node:timers/promises';
    import { BuildLock } from './tools/build-lock.ts';
    const lock = new BuildLock(${JSON.stringify(folder)}, 'art');
    await lock.acquire();
    const log = text => appendFileSync(${JSON.stringify(log)}, text);
    log('begin ');
    if (process.argv[1] === 'hang') await sleep(1e6, console.log('hangs'));
    await sleep(50);
    log('end ');
    lock.release();
  `;
  const start = (...args: string[]) =>
    spawn(process.execPath, ['--import', 'tsx', '--input-type=module', '--eval', script, ...args], {
      stdio: ['ignore', 'pipe', 'inherit'],
    });
  const killed = start('hang');
  await once(killed.stdout, 'data');
  const others = Array.from({ length: 4 }, () => start());
  await once(others[0]!.stdout, 'data');
  expect(readFileSync(log, 'utf8')).toBe('begin ');
  killed.kill('SIGKILL');
  await Promise.all(others.map(other => once(other, 'exit')));
  expect(readFileSync(log, 'utf8')).toBe(`begin ${'begin end '.repeat(4)}`);
});
