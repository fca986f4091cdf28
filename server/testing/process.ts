// Runs a server in a child process, so that it can be killed, and measured apart from its clients.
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
    const stalls = (await import('node:perf_hooks')).monitorEventLoopDelay({ resolution: 1 });
    stalls.enable();
    const measures = {
      memoryMB() {
        // Buffers that one collection finds dead are still counted until the next.
        gc();
        gc();
        const { heapUsed, external } = process.memoryUsage();
        return (heapUsed + external) / 2 ** 20;
      },
      longestStallMs() {
        const longest = stalls.max / 1e6;
        stalls.reset();
        return longest;
      },
    };
    process.on('message', name => process.send(measures[name]()));
    console.log((await startServer(${JSON.stringify(options)})).port);
  `;
  const args = ['--expose-gc', '--import', 'tsx', '--input-type=module', '--eval', script];
  const child = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit', 'ipc'] });
  const [printed] = await once(child.stdout!, 'data');
  return { port: Number(printed), process: child };
}

async function measure(server: TestServer, name: 'memoryMB' | 'longestStallMs'): Promise<number> {
  server.process.send(name);
  const [result] = await once(server.process, 'message');
  return result;
}

/** The memory that the server holds. It is collected first, which holds the server for a moment. */
export const memoryMB = (server: TestServer) => measure(server, 'memoryMB');

/** The longest time for which the server's event loop was blocked since the last call. */
export const longestStallMs = (server: TestServer) => measure(server, 'longestStallMs');

export async function kill(server: TestServer): Promise<void> {
  const exit = once(server.process, 'exit');
  server.process.kill('SIGKILL');
  await exit;
}
