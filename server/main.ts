// One process, one port: the built game over HTTP, and its players over WebSocket.
// By hand: `npx tsx server/main.ts`, with `--help` for the settings.
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { pathToFileURL } from 'node:url';
import { fileServer } from './files.ts';
import { readSettings, type Settings, settingsHelp } from './settings.ts';

export interface ServerOptions extends Partial<Settings> {
  /** Development mode: operator commands, and the controls of the test driver. */
  dev?: boolean;
  /** The folder of the built client. */
  client?: string;
  /** Serves the client in the folder's place, as a bundler does that reloads what is being worked on. */
  middleware?: (request: IncomingMessage, response: ServerResponse, next: () => void) => void;
}

export interface GameServer {
  port: number;
  /** Ends all connections; resolves once everything is stored. */
  close(): Promise<void>;
}

export async function startServer(options: ServerOptions = {}): Promise<GameServer> {
  const settings = { ...readSettings(process.env), ...options };
  const { client = 'build/client', middleware } = options;

  const serveFile = fileServer(client, 'res');
  const http = createServer((request, response) => {
    const serve = () =>
      serveFile(request, response).catch(error => {
        // A browser that stops listening half-way is none of our trouble.
        if (error.code !== 'ERR_STREAM_PREMATURE_CLOSE') console.error(`${request.url} could not be served:`, error);
        response.destroy();
      });
    if (middleware && !request.url?.startsWith('/res/')) middleware(request, response, serve);
    else serve();
  });
  await new Promise<void>((done, failed) => http.once('error', failed).listen(settings.port, done));

  return {
    port: (http.address() as AddressInfo).port,
    async close() {
      http.closeAllConnections();
      await new Promise(done => http.close(done));
    },
  };
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  if (process.argv.includes('--help')) {
    console.log(settingsHelp());
  } else {
    const { port } = await startServer();
    console.log(`http://localhost:${port}`);
  }
}
