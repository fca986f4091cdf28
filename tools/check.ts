// `npm run check`: checks types, lint, formatting and the import rules.
import { spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { build } from './build.ts';
import { ownFiles, registryHosts, unboundGuideSteps, wrongImports } from './import-rules.ts';

await build('schema');
const passed = await Promise.all([
  succeeds('typescript/lib/tsc.js', '--noEmit'),
  succeeds('@biomejs/biome/bin/biome', 'check'),
  checkRepositoryRules(),
]);
if (passed.includes(false)) process.exit(1);
console.log('All is in order.');

function succeeds(program: string, ...options: string[]): Promise<boolean> {
  return new Promise(done => {
    const child = spawn(process.execPath, [`node_modules/${program}`, ...options], { stdio: 'inherit' });
    child.on('exit', code => done(code === 0));
  });
}

function checkRepositoryRules(): boolean {
  const sources = new Map(ownFiles().map(file => [file, readFileSync(file, 'utf8')]));
  const faults = [...sources].flatMap(([file, text]) => [...wrongImports(file, text), ...registryHosts(file, text)]);
  faults.push(...unboundGuideSteps(sources));
  for (const fault of faults) console.error(fault);
  return faults.length === 0;
}
