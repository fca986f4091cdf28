// HTTP lets a client send requests before the first is answered. Browsers and proxies do not make use of that, so here
// the requests of a connection are served one after the other, and a connection with more than a few of them is cut.
// All of them share one part of the server's time (see request-queue.ts).
import type { RequestListener, Server } from 'node:http';
import type { Socket } from 'node:net';
import { ClientLog } from './address-limits.ts';
import { clientAddress, keepAddress } from './client-address.ts';
import { readInPieces } from './read-in-pieces.ts';
import { TimeShare } from './request-queue.ts';

const MAX_UNANSWERED = 4;

/** Has `serve` answer the requests of a server. */
export function serveInOrder(http: Server, serve: RequestListener): void {
  const unanswered = new WeakMap<Socket, (() => void)[]>();
  const cuts = new ClientLog();
  const share = new TimeShare();

  http.on('connection', keepAddress);
  http.on('connection', readInPieces);
  // Without this, Node answers requests with an unknown "Expect" by itself, however many there are.
  http.on('checkExpectation', (request, response) => http.emit('request', request, response));
  http.on('request', (request, response) => {
    const { socket } = request;
    // This came together with the request that was too many.
    if (socket.destroyed) return;
    const queue = unanswered.get(socket) ?? [];
    unanswered.set(socket, queue);
    if (queue.length === MAX_UNANSWERED) {
      const client = clientAddress(request, []);
      cuts.warn(client, `Cut ${client}: it sends HTTP requests without waiting for the answers`);
      socket.destroy();
      return;
    }
    queue.push(() => share.add(() => socket.destroyed || serve(request, response)));
    response.on('close', () => {
      queue.shift();
      if (!socket.destroyed) queue[0]?.();
    });
    if (queue.length === 1) queue[0]!();
  });
}
