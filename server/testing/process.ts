// Runs a server in a child process, so that it can be killed, and measured apart from its clients.
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout as sleep } from 'node:timers/promises';
import type { ServerOptions } from '../main.ts';

export interface TestServer {
  port: number;
  process: ChildProcess;
}

export async function spawnServer(options: ServerOptions): Promise<TestServer> {
  const script = `
    const { startServer } = await import('./server/main.ts');
    const stalls = (await import('node:perf_hooks')).monitorEventLoopDelay({ resolution: 1 });
    process.on('message', () => {
      stalls.enable();
      // Buffers that one collection finds dead are still counted until the next.
      gc();
      gc();
      const { heapUsed, external } = process.memoryUsage();
      process.send({ longestStallMs: stalls.max / 1e6, memoryMB: (heapUsed + external) / 2 ** 20 });
      // The collection above is a stall too, and must not count in the next period.
      setTimeout(() => stalls.reset(), 20);
    });
    console.log((await startServer(${JSON.stringify(options)})).port);
  `;
  const args = ['--expose-gc', '--import', 'tsx', '--input-type=module', '--eval', script];
  const child = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit', 'ipc'] });
  const [printed] = await once(child.stdout!, 'data');
  return { port: Number(printed), process: child };
}

/** The memory that the server holds, and the longest time for which its event loop was blocked since the last call. */
export async function vitalSigns(server: TestServer): Promise<{ longestStallMs: number; memoryMB: number }> {
  server.process.send('measure');
  const [signs] = await once(server.process, 'message');
  await sleep(100);
  return signs;
}

export async function kill(server: TestServer): Promise<void> {
  const exit = once(server.process, 'exit');
  server.process.kill('SIGKILL');
  await exit;
}
