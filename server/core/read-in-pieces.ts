// A socket hands on up to 64 KB at once. That can hold thousands of requests, and Node's HTTP parser and the WebSocket
// library read all of them before anybody can pause or end the connection. In small pieces they come a few at a time,
// a piece of each connection in a round of the event loop, and other work has its turn in between.
import type { Socket } from 'node:net';
import { TimeShare } from './request-queue.ts';

/** A browser's request is a few of these, a message of the game mostly one. */
const PIECE_BYTES = 256;
/** Node's HTTP server may read on while pieces wait. A client that gets further ahead than this floods the server. */
const MAX_WAITING = (64 * 1024) / PIECE_BYTES;

/** All connections share the time for what goes beyond their first piece. */
const share = new TimeShare();

/** Has a new connection of an HTTP server hand on its data in small pieces, also after it has become a WebSocket. */
export function readInPieces(socket: Socket): void {
  const push = socket.push.bind(socket);
  const read = socket._read.bind(socket);
  /** What the socket has received but not handed on; null is the end. */
  const waiting: (Buffer | null)[] = [];

  const handOn = (): boolean => {
    const wantsMore = push(waiting.shift());
    if (waiting.length === 0) return wantsMore;
    setImmediate(() => share.add(handOnNext));
    return false;
  };
  const handOnNext = () => {
    if (socket.destroyed) waiting.length = 0;
    else if (!socket.readableFlowing) socket.once('resume', handOn);
    else handOn();
  };

  socket.push = (data: Buffer | null) => {
    const isFirst = waiting.length === 0;
    if (waiting.length > MAX_WAITING) socket.destroy();
    else if (!data) waiting.push(data);
    else for (let at = 0; at < data.length; at += PIECE_BYTES) waiting.push(data.subarray(at, at + PIECE_BYTES));
    return isFirst && handOn();
  };
  socket._read = size => {
    if (waiting.length === 0) read(size);
  };
  // Without a listener for data, Node's HTTP parser bypasses `push`.
  socket.on('data', () => {});
}
