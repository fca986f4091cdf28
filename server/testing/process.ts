// A server in a process of its own, for figures that its clients must not distort, and for killing.
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import type { ServerOptions } from '../main.ts';

export interface TestServer {
  port: number;
  process: ChildProcess;
}

export async function spawnServer(options: ServerOptions): Promise<TestServer> {
  const script = `
    const { startServer } = await import('./server/main.ts');
    console.log((await startServer(${JSON.stringify(options)})).port);
  `;
  const args = ['--import', 'tsx', '--input-type=module', '--eval', script];
  const child = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit'] });
  const [printed] = await once(child.stdout, 'data');
  return { port: Number(printed), process: child };
}

export async function kill(server: TestServer): Promise<void> {
  const exit = once(server.process, 'exit');
  server.process.kill('SIGKILL');
  await exit;
}
