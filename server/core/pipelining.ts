// HTTP lets a client send requests before the first is answered. Browsers and proxies do not make use of that, so here
// the requests of a connection are served one after the other, and a connection with more than a few of them is cut.
// All of them share one part of the server's time (see request-queue.ts).
import type { RequestListener, Server } from 'node:http';
import type { Socket } from 'node:net';
import { CutLog } from './address-limits.ts';
import { clientAddress } from './client-address.ts';
import { TimeShare } from './request-queue.ts';

const MAX_UNANSWERED = 4;
const PIECE_BYTES = 1024;

/** Has `serve` answer the requests of a server. */
export function serveInOrder(http: Server, serve: RequestListener): void {
  const unanswered = new WeakMap<Socket, (() => void)[]>();
  const pieces = new WeakMap<Socket, (data: Buffer) => void>();
  const upgraded = new WeakSet<Socket>();
  const cuts = new CutLog();
  const share = new TimeShare();

  http.on('connection', (socket: Socket) => {
    // Node parses all requests of a packet at once, also when the first ones end the connection. So it gets small pieces.
    const [parse] = socket.listeners('data') as ((data: Buffer) => void)[];
    const parsePieces = (data: Buffer) => {
      for (let start = 0; start < data.length && !socket.destroyed; start += PIECE_BYTES) {
        // No client sends anything after the request for a WebSocket before that is answered.
        if (upgraded.has(socket)) socket.destroy();
        else parse!(data.subarray(start, start + PIECE_BYTES));
      }
    };
    socket.off('data', parse!).on('data', parsePieces);
    pieces.set(socket, parsePieces);
  });
  http.prependListener('upgrade', ({ socket }) => {
    upgraded.add(socket);
    socket.off('data', pieces.get(socket)!);
  });

  http.on('request', (request, response) => {
    const { socket } = request;
    // These came in one packet with the request that was too many.
    if (socket.destroyed) return;
    const queue = unanswered.get(socket) ?? [];
    unanswered.set(socket, queue);
    if (queue.length === MAX_UNANSWERED) {
      cuts.add(clientAddress(request, []), 'it sends HTTP requests without waiting for the answers');
      cut(socket);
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
