import { spawnSync } from 'node:child_process';
import { mkdirSync, symlinkSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { expect, test } from 'vitest';
import { tempFolder } from '../server/testing/data-folders.ts';

/** Builds a project of one step, which runs this script, and returns what the user is told. */
function build(script: string): string {
  const project = tempFolder();
  for (const path of ['tools', 'common', 'res/protobuf']) mkdirSync(join(project, path), { recursive: true });
  symlinkSync(resolve('node_modules'), join(project, 'node_modules'), 'junction');
  writeFileSync(join(project, 'common/wire.ts'), '');
  writeFileSync(join(project, 'tools/schema.ts'), script);
  const builder = pathToFileURL(resolve('tools/build.ts'));
  const command = `const { build } = await import('${builder}'); await build('schema').catch(error => console.log(error.message));`;
  const args = ['--import', 'tsx', '--input-type=module', '--eval', command];
  return spawnSync(process.execPath, args, { cwd: project, encoding: 'utf8' }).stdout;
}

test('a build that fails points to the message above', () => {
  expect(build('process.exit(1)')).toContain('"schema" failed: see the message above');
});

// Windows has no signals.
test.skipIf(process.platform === 'win32')('a build that the system ends names memory as the likely cause', () => {
  expect(build('process.kill(process.pid, "SIGKILL")')).toMatch(/"schema" \(SIGKILL\), most likely .* memory ran out/);
});
