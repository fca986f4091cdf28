// HTTP lets a client send requests before the first is answered. Browsers and proxies do not make use of that, so here
// the requests of a connection are served one after the other, and a connection with more than a few of them is cut.
// By then Node has read a packet full of requests, which takes a while. To keep a client from occupying the server by
// connecting again and again, further connections from its address are read one by one, with pauses between them.
import type { RequestListener, Server } from 'node:http';
import type { Socket } from 'node:net';
import { CutLog } from './address-limits.ts';
import { clientAddress } from './client-address.ts';

const MAX_UNANSWERED = 4;
const PAUSE_MS = 1000;
/** The longest that a connection waits to be read, because others may share the address. */
const MAX_WAIT_MS = 5000;

/** Has `serve` answer the requests of a server. */
export function serveInOrder(http: Server, serve: RequestListener): void {
  const unanswered = new WeakMap<Socket, (() => void)[]>();
  /** When the next connection is read, for the addresses that were cut lately. */
  const nextReads = new Map<string, number>();
  const cuts = new CutLog();

  http.on('connection', (socket: Socket) => {
    const address = `${socket.remoteAddress}`;
    const now = performance.now();
    const next = nextReads.get(address) ?? now;
    if (next <= now) {
      nextReads.delete(address);
      return;
    }
    nextReads.set(address, Math.min(next + PAUSE_MS, now + MAX_WAIT_MS));
    // Node starts to read in the next tick.
    process.nextTick(() => socket.pause());
    setTimeout(() => socket.resume(), next - now).unref();
  });

  http.on('request', (request, response) => {
    const { socket } = request;
    // These came in one packet with the request that was too many.
    if (socket.destroyed) return;
    const queue = unanswered.get(socket) ?? [];
    unanswered.set(socket, queue);
    if (queue.length === MAX_UNANSWERED) {
      cuts.add(clientAddress(request, []), 'it sends HTTP requests without waiting for the answers');
      const address = `${socket.remoteAddress}`;
      nextReads.set(address, Math.max(nextReads.get(address) ?? 0, performance.now() + PAUSE_MS));
      cut(socket);
      return;
    }
    queue.push(() => serve(request, response));
    response.on('close', () => {
      queue.shift();
      if (!socket.destroyed) queue[0]?.();
    });
    if (queue.length === 1) queue[0]!();
  });
}

/**
 * Closes a connection with many unanswered requests. Node then creates an error for each of them. Without their stack
 * traces that takes a few milliseconds instead of forty.
 */
function cut(socket: Socket): void {
  const { stackTraceLimit } = Error;
  // Node's own listener, which creates the errors, runs between these two.
  socket.prependOnceListener('close', () => {
    Error.stackTraceLimit = 0;
  });
  socket.once('close', () => {
    Error.stackTraceLimit = stackTraceLimit;
  });
  socket.destroy();
}
