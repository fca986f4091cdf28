// Runs tools/dev.ts again whenever the server, what it imports, or the sources of data and pictures change.
import { spawn } from 'node:child_process';

const sources = ['content/**/*', 'art/**/*', 'res/protobuf/*'].flatMap(files => ['--include', files]);
const child = spawn(
  process.execPath,
  ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', ...sources, 'tools/dev.ts'],
  { stdio: 'inherit' },
);
child.on('exit', () => process.exit());
// Stop the child on exit, or it would keep the port.
process.on('exit', () => child.kill());
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit());
