// HTTP lets a client send requests before the first is answered. Browsers and proxies do not make use of that, so here
// the requests of a connection are served one after the other, and a connection with more than a few of them is cut.
import type { RequestListener } from 'node:http';
import type { Socket } from 'node:net';
import { CutLog } from './address-limits.ts';
import { clientAddress } from './client-address.ts';

const MAX_UNANSWERED = 4;

export function serveInOrder(serve: RequestListener): RequestListener {
  const waiting = new WeakMap<Socket, (() => void)[]>();
  const cuts = new CutLog();
  return (request, response) => {
    const { socket } = request;
    // The requests that came in the same packet as the one that was too many.
    if (socket.destroyed) return;
    const queue = waiting.get(socket) ?? [];
    waiting.set(socket, queue);
    if (queue.length === MAX_UNANSWERED) {
      cuts.add(clientAddress(request, []), 'it sends HTTP requests without waiting for the answers');
      socket.destroy();
      return;
    }
    queue.push(() => serve(request, response));
    response.on('close', () => {
      queue.shift();
      if (!socket.destroyed) queue[0]?.();
    });
    if (queue.length === 1) queue[0]!();
  };
}
