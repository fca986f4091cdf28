// The server's entry point. One port serves the built client over HTTP and the game over WebSocket.
// To run it without building first: `npx tsx server/main.ts`; `--help` lists the settings.
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { pathToFileURL } from 'node:url';
import { WebSocketServer } from 'ws';
import { SECOND } from '../common/time.ts';
import { ClientLog } from './core/address-limits.ts';
import { Connection } from './core/connection.ts';
import { CONTROLS_PATH, type ControlledServer, Controls } from './core/controls.ts';
import { fileServer } from './core/files.ts';
import { Game } from './core/game.ts';
import { ClockBehind } from './core/game-clock.ts';
import { serveInOrder } from './core/pipelining.ts';
import { readSettings, type Settings, settingsHelp } from './core/settings.ts';
import { StartError } from './core/start-error.ts';
import { servePlatform } from './features/login/platform-api.ts';
import { features } from './features.ts';

export interface ServerOptions extends Partial<Settings> {
  /** Development mode: operator commands, and the controls of the test driver. */
  dev?: boolean;
  /** The folder of the built client. */
  client?: string;
  /** Serves the client instead of the `client` folder: the bundler's middleware, under `npm run dev`. */
  middleware?: (request: IncomingMessage, response: ServerResponse, next: () => void) => void;
  /** An HTTP server to use instead of a new one, so that the bundler can share the port. */
  http?: Server;
}

export interface GameServer {
  port: number;
  /** The running game, for benchmarks that read its records; undefined while the controls have stopped it. */
  readonly game: Game | undefined;
  /** Ends all connections; resolves once everything is stored. */
  close(): Promise<void>;
}

/** The largest WebSocket frame that is accepted; real requests are far smaller. */
const MAX_FRAME_BYTES = 64 * 1024;
/** Browsers send a message in one frame. Each fragment takes far more memory than its bytes until the last one has come. */
const MAX_FRAGMENTS = 16;
/** The same holds for the pieces in which a frame arrives. The largest comes in 400 at most (see read-in-pieces.ts). */
const MAX_PIECES = 512;
/** Proxies use a connection again for up to two minutes. If the server closed it earlier, a request could just miss it. */
const KEEP_ALIVE_MS = 125 * SECOND;

export async function startServer(options: ServerOptions = {}): Promise<GameServer> {
  const settings = { ...readSettings(process.env), ...options };
  const { client = 'build/client', middleware, http = createServer(), dev } = options;

  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: MAX_FRAME_BYTES,
    maxFragments: MAX_FRAGMENTS,
    maxBufferedChunks: MAX_PIECES,
    autoPong: false,
  });
  const server: ControlledServer = {
    game: undefined,
    start() {
      server.game ??= new Game(settings, features, controls);
    },
    async stop() {
      const { game } = server;
      server.game = undefined;
      // End the sockets first, so that no request reaches a game that is closing.
      for (const socket of sockets.clients) socket.terminate();
      await game?.close();
    },
  };
  const controls = dev ? new Controls(server) : undefined;
  const serveFile = fileServer(client, 'res');
  const failures = new ClientLog();

  http.keepAliveTimeout = KEEP_ALIVE_MS;
  serveInOrder(http, (request, response) => {
    const serve = () =>
      serveFile(request, response).catch(error => {
        // A download that the browser cancels is not an error of the server.
        if (error.code !== 'ERR_STREAM_PREMATURE_CLOSE')
          failures.warn(error.code ?? error.message, `${request.url} could not be served: ${error.stack}`);
        response.destroy();
      });
    if (servePlatform(request, response)) return;
    if (controls && request.url?.startsWith(CONTROLS_PATH)) controls.serve(request, response);
    else if (middleware && !request.url?.startsWith('/res/')) middleware(request, response, serve);
    else serve();
  });
  http.on('upgrade', (request, socket, head) => {
    // Leave the bundler's hot-reload socket alone: it names a subprotocol, and the game's socket does not.
    if (options.http && request.headers['sec-websocket-protocol']) return;
    const { game } = server;
    if (!game) socket.destroy();
    else sockets.handleUpgrade(request, socket, head, webSocket => new Connection(game, webSocket, request));
  });

  await new Promise<void>((done, failed) => http.once('error', failed).listen(settings.port, done));
  try {
    await startOnTime(server);
  } catch (error) {
    http.close();
    throw error;
  }
  return {
    port: (http.address() as AddressInfo).port,
    get game() {
      return server.game;
    },
    async close() {
      await server.stop();
      http.closeAllConnections();
      await new Promise(done => http.close(done));
    },
  };
}

/** Starts the game, once the machine's clock is set: with an earlier time, everything would be paid and claimed again. */
async function startOnTime(server: ControlledServer): Promise<void> {
  try {
    server.start();
  } catch (error) {
    if (!(error instanceof ClockBehind)) throw error;
    console.warn(error.message);
    do await sleep(SECOND);
    while (Date.now() < error.startsAt);
    await startOnTime(server);
  }
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  if (process.argv.includes('--help')) {
    console.log(settingsHelp());
  } else {
    const { port } = await startServer().catch(error => {
      console.error(error instanceof StartError ? error.message : error);
      process.exit(1);
    });
    console.log(`http://localhost:${port}`);
  }
}
